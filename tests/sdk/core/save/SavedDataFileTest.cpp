// The files of a saved game. Whatever happens to them, the game must find the newest complete copy.
#include "sdk/core/save/SavedDataFile.h"

#include <sqlite3.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>
#include <random>
#include <thread>

#include "engine/system/MainThread.h"
#include "engine/system/Preferences.h"
#include "engine/system/Text.h"
#include "tests/sdk/core/save/SavedRuns.h"

namespace {
class SavedDataFileTest : public SavedRuns {
protected:
    // Starts a new game on a RAM disk, which makes hundreds of saves fast.
    void BeginOnFastDisk() {
        Frame::EndRun();
        Files::Delete(home);
        home = "/dev/shm" / home.filename();
        Begin();
    }
};

SavedPairs Pairs(std::string_view coins) {
    SavedPairs pairs;
    pairs.Set("coins", coins);
    return pairs;
}

TEST_F(SavedDataFileTest, FileHasTheFormatOfExistingSavedGames) {
    EXPECT_EQ(SavedPairs().Text(), "{\n\t\"pairs\":[\n\t]\n}");
    SavedPairs pairs = Pairs("3");
    pairs.Set("b", "\"\\\n\x1f/é");
    pairs.Set("gone", "");
    pairs.Set("a", "");
    pairs.Remove("gone");
    pairs.Set("coins", "4");
    EXPECT_EQ(pairs.Text(),
              "{\n\t\"pairs\":[\n\t\t{\n\t\t\t\"k\":\"coins\",\n\t\t\t\"v\":\"4\"\n\t\t},"
              "\n\t\t{\n\t\t\t\"k\":\"b\",\n\t\t\t\"v\":\"\\\"\\\\\\n\\u001f/é\"\n\t\t},"
              "\n\t\t{\n\t\t\t\"k\":\"a\",\n\t\t\t\"v\":\"\"\n\t\t}\n\t]\n}");
}

// The minimum length is counted in UTF-16 units, of which a unicorn emoji needs two.
TEST_F(SavedDataFileTest, FileIsPaddedToItsMinimumLength) {
    const size_t frame = Pairs("").Text().size();
    struct Case {
        size_t length, padded;
        const char* filler;
    };
    for (const auto& [length, padded, filler] :
         {Case{frame, 100'000, ""}, Case{99'999, 100'000, "x"}, Case{100'000, 100'000, "x"},
          Case{100'001, 100'001, "x"}, Case{frame + 2, 100'000, "🦄"}}) {
        std::string value;
        for (size_t left = length - frame; left > 0; left -= Text::Length16(filler)) value += filler;
        const std::string text = Pairs(value).Text();
        SavedDataFile::SaveToFile(text, "lengths").Wait();
        const std::string written = *Files::Read(File("lengths/saved_data.json"));
        EXPECT_EQ(Text::Length16(written), padded);
        EXPECT_TRUE(written.starts_with(text));
        const std::string rest = written.substr(text.size());
        EXPECT_EQ(rest.find_first_not_of(' ', 1), rest.npos);
        EXPECT_TRUE(rest.empty() || rest[0] == '\n');
    }
}

TEST_F(SavedDataFileTest, PreviousSaveIsKeptAsABackup) {
    const auto exist = [&] {
        return std::tuple(Exists("a/saved_data.json"), Exists("a/saved_data_temp.json"),
                          Exists("a/saved_data_backup.json"));
    };
    SavedDataFile::SaveToFile(Pairs("1").Text(), "a").Wait();
    EXPECT_EQ(exist(), std::tuple(true, true, false));
    SavedDataFile::SaveToFile(Pairs("2").Text(), "a");
    SavedDataFile::SaveToFile(Pairs("3").Text(), "a");
    SavedDataFile::WaitForWrites();
    EXPECT_EQ(exist(), std::tuple(true, false, true));
    EXPECT_NE(Files::Read(File("a/saved_data.json"))->find("\"3\""), std::string::npos);
    EXPECT_NE(Files::Read(File("a/saved_data_backup.json"))->find("\"2\""), std::string::npos);
}

TEST_F(SavedDataFileTest, FirstReadableCopyIsUsed) {
    SavedDataFile::WaitForWrites();
    const char* const names[] = {"saved_data.json", "saved_data_temp.json", "saved_data_backup.json"};
    enum State { Whole, CutShort, Emptied, Noise, Missing, STATES };
    const auto make = [&](const char* name, int state) {
        std::string text = Pairs(name).Text();
        if (state == Missing) return Files::Delete(File(name));
        if (state == CutShort) text.resize(text.size() - 3);
        if (state == Emptied) text.clear();
        if (state == Noise)
            std::ranges::generate(text, [random = std::mt19937(1)]() mutable { return char(random()); });
        // Don't use `Files::Write`, which waits for the disk each time and would make these 125 cases slow.
        std::ofstream(File(name), std::ios::trunc) << text;
    };
    for (int mixture = 0; mixture < STATES * STATES * STATES; mixture++) {
        const int states[] = {mixture / STATES / STATES, mixture / STATES % STATES, mixture % STATES};
        SCOPED_TRACE(testing::PrintToString(states));
        for (int i = 0; i < 3; i++) make(names[i], states[i]);
        lines.clear();
        const SavedPairs found = SavedDataFile::GetSavedData();

        const auto whole = std::ranges::find(states, Whole);
        const int place = int(whole - states);
        const std::string* coins = found.Find("coins");
        ASSERT_EQ(coins ? *coins : "nothing", place < 3 ? names[place] : "nothing");
        // The log must name each damaged file and the copy that was used instead.
        const auto damaged = std::count_if(states, whole, [](int state) { return state != Missing; });
        EXPECT_EQ(Count("SavedData::GetSavedData: Failed To read saved_data"), damaged);
        EXPECT_EQ(Count("Saved data taken from"), place == 1 || place == 2);
    }
}

TEST_F(SavedDataFileTest, JsonWithoutSavedDataCountsAsDamaged) {
    SavedDataFile::WaitForWrites();
    Files::Delete(File("saved_data_temp.json"));
    Files::Write(File("saved_data_backup.json"), Pairs("3").Text());
    for (const char* text : {"{}", R"({"pairs":7})", R"({"pairs":[]})", R"({"pairs":[7]})", "[]"}) {
        Files::Write(File("saved_data.json"), text);
        EXPECT_TRUE(SavedDataFile::GetSavedData().Find("coins")) << text;
    }
}

// A write may fail at any step of a save, for example because the disk is full. The previous state must be kept, and
// the next save, a second later, must succeed.
TEST_F(SavedDataFileTest, FailedSaveKeepsTheOldStateAndIsRepeated) {
    SavedData::SetString("coins", "old");
    SavedData::Save();
    SavedDataFile::WaitForWrites();
    bool hasFailed = true;
    for (int failing = 0; hasFailed; failing++) {
        std::atomic<int> step = 0;
        Files::SetFaults([&](std::string_view, const Path&) {
            if (step++ == failing) throw FileError("the disk is full");
        });
        const std::string before = SavedData::GetString("coins"), after = std::to_string(failing);
        SavedData::SetString("coins", after);
        SavedData::Save();
        SavedDataFile::WaitForWrites();
        hasFailed = step > failing;
        EXPECT_EQ(*SavedDataFile::GetSavedData().Find("coins"), hasFailed ? before : after)
            << "disk full in write step " << failing;
        Advance(1.1);
        SavedDataFile::WaitForWrites();
        EXPECT_EQ(*SavedDataFile::GetSavedData().Find("coins"), after)
            << "the save was not repeated after the disk was full in write step " << failing;
        ASSERT_LT(failing, 50);
    }
    EXPECT_GE(Count("Failed saving data. the disk is full"), 1);

    // While quitting, a failed save must be repeated immediately, because no later save follows.
    std::atomic<int> step = 0;
    Files::SetFaults([&](std::string_view, const Path&) {
        if (step++ == 0) throw FileError("the disk is full");
    });
    SavedData::SetString("coins", "last");
    StartAgain();
    EXPECT_EQ(SavedData::GetString("coins"), "last");
}

// --- Interrupted and failed saves

constexpr int PETS = 40;

// Sets the values of all pets and of the music to the number `state`. If `state` is even, also sets an egg and a gift,
// else deletes them, so that the test notices a mixture of two saves. Music and gift are set directly in the
// preferences, as the game does with a few values.
void SetAll(int state) {
    for (int pet = 0; pet < PETS; pet++) SavedData::SetInt("pet " + std::to_string(pet), state);
    Preferences::SetInt("Music", state);
    if (state % 2 == 0) {
        SavedData::SetInt("egg", 1);
        Preferences::SetInt("gift", 1);
    } else {
        SavedData::DeleteKey("egg");
        Preferences::Delete("gift");
    }
}

// Returns the number that was passed to `SetAll`, or -1 if the values come from several saves.
int GetAll() {
    const int state = Preferences::GetInt("Music", -1);
    bool isWhole = SavedData::HasKey("egg") == (state % 2 == 0) && Preferences::Has("gift") == (state % 2 == 0);
    for (int pet = 0; pet < PETS; pet++) isWhole &= SavedData::GetInt("pet " + std::to_string(pet), -1) == state;
    return isWhole ? state : -1;
}

void RefusePreferences(const Path& home, bool refuse) {
    sqlite3* database = nullptr;
    sqlite3_open((home / "preferences.sqlite").c_str(), &database);
    const char* change = refuse ? "CREATE TRIGGER full BEFORE INSERT ON preferences BEGIN SELECT RAISE(ABORT, ''); END"
                                : "DROP TRIGGER IF EXISTS full";
    EXPECT_EQ(sqlite3_exec(database, change, nullptr, nullptr, nullptr), SQLITE_OK) << sqlite3_errmsg(database);
    sqlite3_close(database);
}

// In each run, the files, the preferences or both can't be written, and sometimes the main file is damaged afterwards.
TEST_F(SavedDataFileTest, NewestSaveIsLoadedWhole) {
    BeginOnFastDisk();
    std::mt19937 random(1);
    int inFiles = 0, inPreferences = 0;
    SetAll(0);
    for (int state = 1; state <= 80; state++) {
        Frame::EndRun();
        RefusePreferences(home, false);
        const bool isDamaged = random() % 4 == 0, refusesFiles = random() % 2, refusesPreferences = random() % 2;
        if (isDamaged) Files::Write(File(SavedDataFile::MAIN), "noise");
        if (refusesPreferences) RefusePreferences(home, true);
        BeginWithoutScene();
        Files::SetFaults([=](std::string_view, const Path&) {
            if (refusesFiles) throw FileError("the disk is full");
        });
        BuildScene();
        ASSERT_EQ(GetAll(), std::max(inFiles, inPreferences))
            << "files: " << inFiles << (isDamaged ? ", damaged" : "") << "; preferences: " << inPreferences;
        SetAll(state);
        SavedData::Save();
        if (!refusesFiles) inFiles = state;
        if (!refusesPreferences) inPreferences = state;
    }
}

// Memory shared by this test and the game's process, which is killed at random moments.
struct Witness {
    // The game saves the numbers 1, 2, 3 and so on. `asked` is the last number that it began to save, `saved` the last
    // one that it finished saving.
    std::atomic<int> saved, asked;
    std::atomic<int> starts, wrong;
    std::atomic<bool> isReady;
};

// Called in a forked process, which the test kills at a random moment. First checks that the previously killed process
// has left a complete saved game.
void PlayUntilKilled(const Path& home, Witness& witness) {
    Frame::BeginRun();
    Files::SetHome(home);
    SavedData::Init();
    int state = GetAll();
    const bool isRight = state == witness.saved || state == witness.asked;
    witness.wrong += !isRight || SavedData::FirstRun();
    witness.saved = witness.asked = state;
    witness.starts++;
    witness.isReady = true;
    while (true) {
        witness.asked = ++state;
        SetAll(state);
        SavedData::Save();
        SavedDataFile::WaitForWrites();
        witness.saved = state;
        MainThread::RunPosted();
    }
}

TEST_F(SavedDataFileTest, SavedStateIsCompleteWheneverTheGameIsKilled) {
    // A real disk isn't needed: the test only kills the game's process, and what the process has already written
    // survives that.
    BeginOnFastDisk();
    SetAll(0);
    SavedData::Save();
    SavedDataFile::WaitForWrites();
    const auto begin = std::chrono::steady_clock::now();
    SavedData::Save();
    SavedDataFile::WaitForWrites();
    const std::chrono::duration<double> oneSave = std::chrono::steady_clock::now() - begin;
    Frame::EndRun();  // no other threads may be running when the test calls `fork`

    void* memory = mmap(nullptr, sizeof(Witness), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    Witness& witness = *new (memory) Witness{};
    std::mt19937 random(1);
    constexpr int KILLS = 300;
    for (int i = 0; i < KILLS; i++) {
        witness.isReady = false;
        const int savedBefore = witness.saved;
        const pid_t game = fork();
        if (game == 0) {
            freopen("/dev/null", "w", stdout);
            freopen("/dev/null", "w", stderr);
            PlayUntilKilled(home, witness);
        }
        // Kill the game at different moments, usually during a save. Every fifth kill may hit the game while it starts.
        // Another fifth waits for a complete save, since a busy machine might otherwise never complete one.
        const bool whileStarting = i % 5 == 0, afterASave = i % 5 == 1;
        const auto isTime = [&] { return witness.isReady && (!afterASave || witness.saved > savedBefore); };
        while (!whileStarting && !isTime() && waitpid(game, nullptr, WNOHANG) == 0)
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        std::this_thread::sleep_for(oneSave * std::uniform_real_distribution<>(0, 4)(random));
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
    }
    EXPECT_EQ(witness.wrong, 0);
    EXPECT_GE(witness.starts, KILLS * 4 / 5);
    EXPECT_GT(witness.saved, KILLS / 10);
    munmap(memory, sizeof(Witness));
}
}  // namespace
