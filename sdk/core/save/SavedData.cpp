#include "sdk/core/save/SavedData.h"

#include <algorithm>
#include <atomic>
#include <cmath>

#include "engine/app/App.h"
#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "engine/system/Device.h"
#include "engine/system/Http.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"
#include "engine/system/Preferences.h"
#include "engine/system/Random.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"
#include "engine/system/Url.h"
#include "sdk/core/MathUtils.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/TimeUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/analytics/AnalyticsClient.h"
#include "sdk/core/save/SaveLater.h"
#include "sdk/core/save/SavedDataFile.h"

namespace {
// Keys in the preferences that aren't copied to the saved files. Don't rename them, since existing installations
// contain them.
constexpr const char* DATA_PATH = "android_persistentDataPath";
constexpr const char* HAS_MIRROR = "PlayerPref_has_backup";
// The number of the last save that was known to have reached the files.
constexpr const char* FILE_NUM = "PlayerPref_file_num";
// Only from earlier versions: the keys, one per line, that didn't exist before a save whose files may be missing.
constexpr const char* NEW_KEYS = "PlayerPref_new_keys";

constexpr const char* SAVE_NUM = "save_num";

constexpr int ERROR_LIMIT = 5;
// Saved numbers above these limits are damaged, and calculating with them could cause an overflow.
constexpr int LARGEST_COUNT = 1'000'000'000;
constexpr double LATEST_TIMESTAMP = 1e11;

struct Store {
    bool isThere = false;  // true from the start of loading; `isLoaded` becomes true when loading has ended
    bool isLoaded = false;
    SavedPairs pairs;
    std::string playerId;
    int sessionNum = 1;
    double totalPlayTime = 0;
    double firstLaunchTimestamp = 0;
    int firstLaunchVersionCode = 0, lastLaunchVersionCode = 0;
    bool hasChanged = false;
    bool mayWait = false;  // whether all changes since the last save were made during a `SaveLater`
    double secondsSinceChange = 0;
    bool isUrgent = false;  // save in the next frame, without the usual delay
    int fileNum = 0;        // the number of the last save that is known to have reached the files
    Work<void> lastWrite;
};
struct Autosave {
    bool isOn = true;
    double timeout = 1;
};
PerRun<Store> store;
PerRun<int> saveNum{0};  // the number of the last save
PerRun<Autosave> autosave;
PerRun<int> laters{0};  // the number of existing `SaveLater` objects
PerRun<bool> firstRun{false};
PerRun<std::atomic<int>> errorReports{0};
Setting<std::string> eventHost{"event-host", ""};

void MarkChanged() {
    const bool mayWait = laters > 0;
    if (store->hasChanged && (mayWait || !store->mayWait)) return;
    store->hasChanged = true;
    store->mayWait = mayWait;
    store->secondsSinceChange = 0;
}

std::optional<std::string> Find(std::string_view key) {
    if (!store->isThere) SavedData::Init();
    if (const std::string* value = store->pairs.Find(key)) return *value;
    if (Preferences::Has(key)) return Preferences::GetText(key);
    return std::nullopt;
}

void ReportRecovery(std::string_view cause) {
    AnalyticsClient::Current().LogEvent("saved_data_recovered", {{"error_cause", std::string(cause)}});
}

void NoticeMovedFolder() {
    const std::string folder = Files::DataFolder().string();
    if (Preferences::GetText(DATA_PATH, folder) != folder) ReportRecovery("data_path_changed");
    Preferences::SetText(DATA_PATH, folder);
}

std::string NewPlayerId() {
    constexpr std::string_view SIGNS = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    std::string id = Clock::UtcNow().Format("fff");
    while (id.size() < 16) id += SIGNS[size_t(Random::Shared().Int(0, int(SIGNS.size())))];
    return id;
}

void BeginNewPlayer(int versionCode) {
    firstRun = true;
    store->firstLaunchTimestamp = std::floor(Clock::UtcNow().ToUnix());
    store->firstLaunchVersionCode = store->lastLaunchVersionCode = versionCode;
    VemraLogger::Log("SavedData doesn't exist, creating new.");
    store->playerId = NewPlayerId();
}

void WelcomeBack() {
    firstRun = false;
    store->playerId = SavedData::GetString("player_id");
    store->sessionNum = std::clamp(SavedData::GetInt("session_num"), 0, LARGEST_COUNT) + 1;
    store->totalPlayTime = std::clamp(SavedData::GetInt("total_play_time"), 0, LARGEST_COUNT);
    const double firstLaunch = SavedData::GetDouble("first_launch_timestamp");
    store->firstLaunchTimestamp = firstLaunch > 0 && firstLaunch < LATEST_TIMESTAMP ? firstLaunch : 0;
    store->firstLaunchVersionCode = SavedData::GetInt("first_launch_version_code");
    store->lastLaunchVersionCode = SavedData::GetInt("last_launch_version_code");
}

bool StaysInPreferences(std::string_view key) {
    return key == DATA_PATH || key == HAS_MIRROR || key == FILE_NUM;
}

// Returns 0 if the number is missing or damaged.
int ReadSaveNum(std::string_view text) {
    const int number = Culture::Invariant().ReadInt(text).value_or(0);
    return number > 0 && number <= LARGEST_COUNT ? number : 0;
}

void AddPairsFromPreferences() {
    Preferences::Each([](const std::string& key, const std::string& value) {
        if (!StaysInPreferences(key) && !store->pairs.Find(key)) store->pairs.Set(key, value);
    });
}

// An earlier version of the game may have been killed after it had saved the preferences, but not the files. Then the
// preferences have a bought egg, and the files the coins that have paid for it.
void UndoInterruptedSave() {
    if (store->pairs.IsEmpty()) return;
    const std::string keys = Preferences::GetText(NEW_KEYS);
    for (const std::string_view key : Text::Split(keys, '\n'))
        if (!store->pairs.Find(key)) Preferences::Delete(key);
}

void DeleteOtherPreferences() {
    std::vector<std::string> others;
    Preferences::Each([&](const std::string& key, const std::string&) {
        if (!StaysInPreferences(key) && !store->pairs.Find(key)) others.push_back(key);
    });
    for (const std::string& key : others) Preferences::Delete(key);
}

// Chooses between the pairs that were read from the files and those in the preferences, and makes both the same.
//
// Each save has a number, one higher than the last, and is written to the preferences and to the files. A crash or a
// full disk can stop either of them. The newer one is then loaded as a whole, since a mixture of both could contain a
// bought egg and also the coins that have paid for it.
//
// So the preferences on the disk must always be those of one complete save. Two things ensure this: while the game
// runs, they are flushed only by `Write` and, when the game is minimised, right after a save. And changes that can't be
// written are kept and written together with the next ones.
void TakeNewestSave(bool isMainFile, bool filesWereReplaced) {
    const std::string* number = store->pairs.Find(SAVE_NUM);
    const int inFiles = ReadSaveNum(number ? *number : ""), inPreferences = ReadSaveNum(Preferences::GetText(SAVE_NUM));
    // A main file with a lower number is an old copy that somebody has put back. A backup may have any number: it is
    // read if the main file is damaged.
    const int lowestFile = isMainFile ? ReadSaveNum(Preferences::GetText(FILE_NUM)) : 0;

    if (lowestFile <= inFiles && inFiles < inPreferences && !filesWereReplaced) {
        // The preferences have a later state of the same game.
        store->pairs.Clear();
        AddPairsFromPreferences();
    } else if (inFiles > 0 || lowestFile > 0) {
        // The files are up to date, or they were put back.
        DeleteOtherPreferences();
    } else {
        // There are no files, or they come from an earlier version of the game, which didn't number its saves.
        UndoInterruptedSave();
        AddPairsFromPreferences();
    }
    for (const auto& pair : store->pairs) Preferences::SetText(pair.key, pair.value);
    saveNum = std::max({*saveNum, inFiles, inPreferences});
    store->fileNum = inFiles;
}

// Copies each change of the preferences to the saved data. The game sets some values, such as the sound switches, only
// in the preferences. Without this copy, the next start would restore their old values.
void TakeFromPreferences(std::string_view key, const std::string* value) {
    if (StaysInPreferences(key)) return;
    if (value ? store->pairs.Set(key, *value) : store->pairs.Remove(key)) MarkChanged();
}

void NumberSave() {
    // This must come before the new save begins.
    if (store->lastWrite.IsDone() && !store->lastWrite.HasFailed()) store->fileNum = saveNum;
    SavedData::SetInt(SAVE_NUM, ++*saveNum);
    Preferences::SetInt(FILE_NUM, store->fileNum);
}

void SetReservedValues() {
    NumberSave();
    SavedData::SetString("player_id", store->playerId);
    SavedData::SetInt("session_num", store->sessionNum);
    SavedData::SetInt("total_play_time", int(std::nearbyint(store->totalPlayTime)));
    SavedData::SetDouble("first_launch_timestamp", store->firstLaunchTimestamp);
    SavedData::SetInt("first_launch_version_code", store->firstLaunchVersionCode);
}

void Write(std::string text) {
    // Write the preferences first. If a power failure damages the new file, they have the same values.
    SavedDataFile::WriteAfter(Preferences::Flush());
    store->lastWrite = SavedDataFile::SaveToFile(std::move(text));
    store->lastWrite.Then([](const Work<void>& writing) {
        if (!writing.HasFailed()) return;
        // The disk may be full. The next autosave tries again.
        Log::ErrorOnce("Failed saving data. " + writing.Error());
        MarkChanged();
    });
    store->hasChanged = false;
}

bool HasArrived(const Work<void>& writing) {
    try {
        if (writing) writing.Wait();
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

// Reads the player's id and the session's values from `pairs`. Returns false if one of them is missing.
bool TakeReservedValues(const SavedPairs& pairs) {
    const auto read = [&](const char* key, auto method) {
        const std::string* text = pairs.Find(key);
        return text ? (Culture::Current().*method)(*text) : std::nullopt;
    };
    const std::string* playerId = pairs.Find("player_id");
    const auto sessionNum = read("session_num", &Culture::ReadInt);
    const auto totalPlayTime = read("total_play_time", &Culture::ReadInt);
    const std::string* timestamp = pairs.Find("first_launch_timestamp");
    const double firstLaunch = timestamp ? MathUtils::ParseDouble(*timestamp, NAN) : NAN;
    const auto versionCode = read("first_launch_version_code", &Culture::ReadInt);
    if (!playerId || !sessionNum || !totalPlayTime || std::isnan(firstLaunch) || !versionCode) return false;

    store->playerId = *playerId;
    store->sessionNum = *sessionNum;
    store->totalPlayTime = *totalPlayTime;
    store->firstLaunchTimestamp = firstLaunch;
    store->firstLaunchVersionCode = *versionCode;
    return true;
}
}  // namespace

// --- Values

bool SavedData::HasKey(std::string_view key) {
    return Find(key).has_value();
}

std::string SavedData::GetString(std::string_view key, std::string_view otherwise) {
    return Find(key).value_or(std::string(otherwise));
}

int SavedData::GetInt(std::string_view key, int otherwise) {
    const auto text = Find(key);
    if (!text) return otherwise;
    const auto number = Culture::Current().ReadInt(*text);
    if (!number) Log::ErrorOnce("SavedData: " + std::string(key) + " holds no whole number");
    return number.value_or(otherwise);
}

double SavedData::GetDouble(std::string_view key, double otherwise) {
    const auto text = Find(key);
    return text ? MathUtils::ParseDouble(*text, otherwise) : otherwise;
}

std::string SavedData::GetJSON(std::string_view key, std::string_view otherwise) {
    return Text::Replace(GetString(key, otherwise), "\\\"", "\"");
}

void SavedData::SetString(std::string_view key, std::string_view value) {
    // The observer `TakeFromPreferences` then copies the value to `store->pairs`.
    if (store->isThere) Preferences::SetText(key, value);
}

void SavedData::SetInt(std::string_view key, int value) {
    SetString(key, std::to_string(value));
}

void SavedData::SetDouble(std::string_view key, double value) {
    SetString(key, Culture::Current().Write(value));
}

void SavedData::SetJSON(std::string_view key, std::string_view value) {
    SetString(key, Text::Replace(value, "\"", "\\\""));
}

void SavedData::DeleteKey(std::string_view key) {
    if (!store->isThere) return;
    Preferences::Delete(key);
    store->pairs.Remove(key);  // `Preferences::Delete` changes `pairs` only if the preferences have the key
    MarkChanged();
}

// --- The player and this installation

const std::string& SavedData::PlayerId() {
    return store->playerId;
}
bool SavedData::FirstRun() {
    return firstRun;
}
int SavedData::SessionNum() {
    return store->sessionNum;
}
double SavedData::TotalPlayTime() {
    return store->totalPlayTime;
}
double SavedData::FirstLaunchTimestamp() {
    return store->firstLaunchTimestamp;
}
int SavedData::FirstLaunchVersionCode() {
    return store->firstLaunchVersionCode;
}
int SavedData::LastLaunchVersionCode() {
    return store->lastLaunchVersionCode;
}

// --- Loading and saving

void SavedData::Init(bool force) {
    if (store->isLoaded && !force) return;
    if (!store->isThere) {
        App::AtLast(Finish);
        App::AfterPause->Add([] {
            if (store->hasChanged) Save();
        });
        Preferences::SetObserver(TakeFromPreferences);
    }
    // Wait for earlier writes, since a late one could replace the files that are loaded now.
    SavedDataFile::WaitForWrites();
    *store = {};
    store->isThere = true;
    *errorReports = 0;

    NoticeMovedFolder();
    bool isMainFile = false;
    store->pairs = SavedDataFile::GetSavedData(&isMainFile);
    const bool hasFiles = !store->pairs.IsEmpty(), hasMirror = Preferences::GetText(HAS_MIRROR, "0") != "0";
    if (!hasFiles && hasMirror)
        ReportRecovery(SavedDataFile::MainExists() ? "file_parse_failed" : "file_does_not_exist");
    TakeNewestSave(isMainFile, force);

    const int versionCode = SystemUtils::ConvertVersionStringToCode(Device::This().version);
    hasFiles || hasMirror ? WelcomeBack() : BeginNewPlayer(versionCode);
    SetInt("last_launch_version_code", versionCode);
    Preferences::SetText(HAS_MIRROR, "1");
    Preferences::Delete(NEW_KEYS);
    Save();
    store->isLoaded = true;
}

bool SavedData::Initialized() {
    return store->isLoaded;
}

void SavedData::Save() {
    if (!store->isThere) Init();
    SetReservedValues();
    Write(store->pairs.Text());
}

void SavedData::SaveSoon() {
    store->isUrgent = true;
}

bool SavedData::Save(const SavedPairs& pairs) {
    if (!store->isThere) Init();
    if (!TakeReservedValues(pairs)) {
        VemraLogger::LogError("Failed parsing save parameters");
        VemraLogger::LogError("Failed saving data.");
        return false;
    }
    SetReservedValues();
    SavedPairs numbered = pairs;
    numbered.Set(SAVE_NUM, std::to_string(*saveNum));
    Write(numbered.Text());
    return true;
}

void SavedData::Export(const Path& folder) {
    SavedDataFile::SaveToFile(store->pairs.Text(), folder);
}

void SavedData::Clear() {
    // Wait for earlier writes, since a late one would restore the erased files. Delete the preferences too, since they
    // contain a copy of all values.
    SavedDataFile::WaitForWrites();
    Preferences::DeleteAll();
    HasArrived(Preferences::Flush());
    SavedDataFile::Delete();
    store->pairs.Clear();
}

void SavedData::SetAutosaveTimeout(double seconds) {
    autosave->timeout = seconds;
}
void SavedData::SetAutosaveState(bool enabled) {
    autosave->isOn = enabled;
}

void SavedData::Tick() {
    const double seconds = TimeUtils::CappedUnscaledDeltaTime();
    store->totalPlayTime += seconds;
    const bool isUrgent = std::exchange(store->isUrgent, false);
    if (!store->hasChanged) return;
    store->secondsSinceChange += seconds;
    constexpr double LONGEST_WAIT = 30;
    const double timeout = store->mayWait ? std::max(LONGEST_WAIT, autosave->timeout) : autosave->timeout;
    if (autosave->isOn && (isUrgent || store->secondsSinceChange >= timeout)) Save();
}

SaveLater::SaveLater() {
    ++*laters;
}
SaveLater::~SaveLater() {
    --*laters;
}

void SavedData::Finish() {
    if (store->hasChanged) Save();
    // Repeat a failed write, since no autosave will do so after the game has ended.
    if (!HasArrived(store->lastWrite)) Save();
    SavedDataFile::WaitForWrites();
}

void SavedData::SendError(const std::string& message) {
    const std::string host = eventHost;
    if (host.empty() || errorReports->fetch_add(1) >= ERROR_LIMIT) return;
    Http::Send(HttpRequest::Get(
        Url::On(host, "v3/insert/temp_event?title=test&bundle_id=") + Http::Escape(SystemUtils::GetBundleID()) +
        "&param1=saved_data_error_v2&param2=error_message&event_data=" + Http::Escape(message)));
}
