// The saved game: whatever the player has done must be there at the next start.
#include "sdk/core/save/SavedData.h"

#include <atomic>

#include "engine/app/App.h"
#include "engine/system/Background.h"
#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "engine/system/Http.h"
#include "engine/system/Preferences.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"
#include "sdk/core/save/SaveLater.h"
#include "tests/sdk/core/save/SavedRuns.h"

using testing::ElementsAre;
using testing::MatchesRegex;

namespace {
// Runs the game again and again on one home folder, changes values through `SavedData`, and checks
// what a later run reads back. The values live twice, in the files of the data folder and in the
// preferences, so many tests damage one side and expect the other to fill the gap. Such a test
// first ends the run, then changes the disk, then begins a new run, or else the save made while
// quitting would replace the change. Files are written in the background, so a test waits for the
// writes before it looks at the disk of a running game.
class SavedDataTest : public SavedRuns {
protected:
    // Call this between two runs. SQLite can keep recent changes in the "-wal" file, so all three
    // files have to go together.
    void LosePreferences() const {
        for (const char* file : {"preferences.sqlite", "preferences.sqlite-wal", "preferences.sqlite-shm"})
            Files::Delete(home / file);
    }
    // Runs the game for this many seconds, and returns how often it has written its files.
    static int SavesWithin(double seconds) {
        // Atomic, because the hook below can be called by a background thread while this one goes
        // on.
        std::atomic<int> saves = 0;
        // Writes that were started earlier finish before the hook is set, so they don't count.
        Background::WaitForAll();
        // The hook only counts and never throws, so saving works as usual. It looks at a single
        // step on the temporary file, so that a save that touches several files still counts once.
        Files::SetFaults([&](std::string_view step, const Path& file) {
            saves += step == "write" && file.filename() == SavedDataFile::TEMPORARY;
        });
        Advance(seconds);
        // A write started by the last frame may still be under way, and it belongs to the result.
        Background::WaitForAll();
        // The hook refers to the local counter, so it must be gone before this method returns.
        Files::SetFaults({});
        return saves;
    }
    // Turns the saved game into one of an earlier version.
    void RemoveSaveNumbers() const {
        // The key is renamed rather than removed, so that the file stays well-formed and its other
        // values are untouched. Call this between two runs.
        const std::string text = *Files::Read(File(SavedDataFile::MAIN));
        Files::Write(File(SavedDataFile::MAIN), Text::Replace(text, "save_num", "other"));
        // This run builds no scene. It only gives access to the preferences of this home folder,
        // where the numbers are deleted as well.
        Frame::BeginRun();
        Files::SetHome(home);
        for (const char* key : {"save_num", "PlayerPref_file_num"}) Preferences::Delete(key);
        Frame::EndRun();
    }
};

// Saves a value in each of its handlers, even in those that are called while the game quits.
class LateSaver : public Component {
    AUTHORED(Component)
    void OnPause(bool) override { SavedData::SetInt("paused", 1); }
    void OnQuit() override { SavedData::SetInt("quit", 1); }
    void OnDestroy() override { SavedData::SetInt("destroyed", 1); }
};

// Plays two runs with different versions, to tell apart what is fixed at the first start, what
// grows, and what follows the current version.
TEST_F(SavedDataTest, PlayerIdIsKeptAndSessionsAreCounted) {
    EXPECT_TRUE(SavedData::FirstRun());
    EXPECT_EQ(SavedData::SessionNum(), 1);
    const std::string player = SavedData::PlayerId();
    EXPECT_THAT(player, MatchesRegex("[0-9][0-9][0-9][0-9A-Z]+"));
    EXPECT_EQ(player.size(), 16u);
    // Each part of the version takes three digits: "1.2.3" becomes 1 * 1,000,000 + 2 * 1,000 + 3 =
    // 1,002,003.
    EXPECT_EQ(SavedData::FirstLaunchVersionCode(), 1'002'003);
    EXPECT_EQ(SavedData::LastLaunchVersionCode(), 1'002'003);
    const double firstLaunch = SavedData::FirstLaunchTimestamp();
    EXPECT_NEAR(firstLaunch, Clock::UtcNow().ToUnix(), 100);
    Advance(3);

    // The new version takes effect in `BeginWithoutScene`, so it has to be set before the restart.
    version = "1.3.0";
    StartAgain();
    EXPECT_FALSE(SavedData::FirstRun());
    EXPECT_EQ(SavedData::SessionNum(), 2);
    EXPECT_EQ(SavedData::PlayerId(), player);
    // These are the three seconds that the first run advanced by.
    EXPECT_EQ(SavedData::TotalPlayTime(), 3);
    EXPECT_EQ(SavedData::FirstLaunchTimestamp(), firstLaunch);
    EXPECT_EQ(SavedData::FirstLaunchVersionCode(), 1'002'003);
    // `LastLaunchVersionCode` is still the version of the previous run, so that the game can detect an update.
    EXPECT_EQ(SavedData::LastLaunchVersionCode(), 1'002'003);
    // The stored value is already that of version 1.3.0, while the accessor above still returns
    // the one of the run before.
    EXPECT_EQ(SavedData::GetInt("last_launch_version_code"), 1'003'000);
    EXPECT_THAT(Recoveries(), ElementsAre());
}

// 2147483647 is the largest 32-bit signed number. Starting a session or adding play time would
// take it past the end, and a wrapped value would be negative.
TEST_F(SavedDataTest, LargestSavedNumbersDoNotOverflow) {
    SavedPairs pairs;
    for (const char* key : {"player_id", "session_num", "total_play_time", "first_launch_version_code"})
        pairs.Set(key, "2147483647");
    // This is a valid floating-point number, but far too large for a date, and is expected to be
    // read as 0.
    pairs.Set("first_launch_timestamp", "1e300");
    // The file must be complete before `Init` reads it in the next line.
    SavedDataFile::SaveToFile(pairs.Text()).Wait();
    SavedData::Init(true);
    // Gives the play time three seconds to add to a number that is already at its limit.
    Advance(3);
    SavedData::Save();
    EXPECT_GT(SavedData::SessionNum(), 0);
    EXPECT_GT(SavedData::GetInt("total_play_time"), 0);
    EXPECT_EQ(SavedData::FirstLaunchTimestamp(), 0);
}

// Writes in one culture and reads in another, with texts that are awkward to store as JSON: empty,
// quoted, with control characters, beyond ASCII, or looking like JSON themselves. Each text is
// also part of its own key, so keys are tested in the same way.
TEST_F(SavedDataTest, ValuesAreReadBackUnchanged) {
    const std::string texts[] = {"",      "plain", "\"quoted\" \\ and\n\tbroken\x01", "Zoë 🦄", "{\"a\":[1,\"b\"]}",
                                 "[\\\"]"};
    // German numbers have a decimal comma. The value that `GetString` returns below shows it, yet
    // the number must survive a restart in a culture with a decimal point.
    Culture::SetCurrent("de-DE");
    for (const std::string& text : texts) SavedData::SetString("text" + text, text);
    SavedData::SetJSON("json", texts[4]);
    SavedData::SetInt("int", -2'000'000'000);
    SavedData::SetDouble("double", 1234.5678);
    // The length is 3, so the text ends with the first byte of a two-byte UTF-8 character. Only
    // "Zo" is compared after the restart, which leaves open what becomes of the broken byte.
    SavedData::SetString("cut", std::string("Zo\xc3", 3));  // cut in the middle of a character
    SavedData::SetInt("gone", 1);
    SavedData::DeleteKey("gone");
    EXPECT_EQ(SavedData::GetString("double"), "1234,5678");

    StartAgain();
    Culture::SetCurrent("en-US");
    // The default "missing" tells a saved empty text from a key that was lost.
    for (const std::string& text : texts) EXPECT_EQ(SavedData::GetString("text" + text, "missing"), text);
    EXPECT_EQ(SavedData::GetJSON("json"), texts[4]);
    EXPECT_EQ(SavedData::GetInt("int"), -2'000'000'000);
    EXPECT_EQ(SavedData::GetDouble("double"), 1234.5678);
    EXPECT_EQ(SavedData::GetString("cut").substr(0, 2), "Zo");
    EXPECT_FALSE(SavedData::HasKey("gone"));
    EXPECT_EQ(SavedData::GetString("gone", "default"), "default");
}

// A value that is no number gives the caller's default, but the text itself is kept.
TEST_F(SavedDataTest, InvalidNumberCountsAsMissing) {
    SavedData::SetString("coins", "many");
    EXPECT_EQ(SavedData::GetInt("coins", 5), 5);
    EXPECT_EQ(SavedData::GetDouble("coins", 0.5), 0.5);
    Frame::EndRun();

    std::string text = *Files::Read(File("saved_data.json"));
    // The search texts include the line break and tabs between key and value, so they depend on
    // the exact layout of the file. The "x" goes right after the opening quote, which turns a
    // value such as "1" into "x1".
    for (const char* number :
         {"\"k\":\"session_num\",\n\t\t\t\"v\":\"", "\"k\":\"first_launch_timestamp\",\n\t\t\t\"v\":\""})
        text.insert(text.find(number) + std::string_view(number).size(), "x");
    Files::Write(File("saved_data.json"), text);
    Begin();
    EXPECT_TRUE(SavedData::Initialized());
    // The count starts afresh at 1 instead of going on to 2, while the other values of the file,
    // such as the coins, are still loaded.
    EXPECT_EQ(SavedData::SessionNum(), 1);
    EXPECT_EQ(SavedData::GetString("coins"), "many");
    EXPECT_EQ(Count("session_num holds no whole number"), 1);
}

TEST_F(SavedDataTest, ChangesAreWrittenAtMostOnceASecond) {
    EXPECT_EQ(SavesWithin(3), 0);
    // Six changes, 0.15 seconds apart, take 0.9 seconds without a save. The next 0.2 seconds pass
    // the one-second mark, counted from the first change, and write all of them at once. If each
    // change restarted the wait, nothing would be written there.
    for (int i = 0; i < 6; i++) {
        SavedData::SetInt("coins", i);
        EXPECT_EQ(SavesWithin(0.15), 0);
    }
    EXPECT_EQ(SavesWithin(0.2), 1);
    EXPECT_EQ(SavesWithin(3), 0);
    SavedData::SetInt("coins", 5);  // the same value again, so nothing needs to be written
    EXPECT_EQ(SavesWithin(3), 0);
    // With autosave off, even a real change isn't written as time passes.
    SavedData::SetAutosaveState(false);
    SavedData::SetInt("coins", 6);
    EXPECT_EQ(SavesWithin(3), 0);
}

TEST_F(SavedDataTest, UnimportantChangesWaitForHalfAMinuteOrForAnotherChange) {
    int step = 0;
    // The `SaveLater` object lives until the end of the lambda, so the change is made while it
    // exists. That is what marks the change as unimportant.
    const auto walk = [&] {
        const SaveLater later;
        SavedData::SetInt("place", ++step);
    };
    walk();
    EXPECT_EQ(SavesWithin(15), 0);
    // The second step doesn't restart the wait: 15 + 14.9 = 29.9 seconds pass without a save, and
    // the next 0.2 seconds reach the half minute after the first step.
    walk();
    EXPECT_EQ(SavesWithin(14.9), 0);
    EXPECT_EQ(SavesWithin(0.2), 1);

    walk();
    EXPECT_EQ(SavesWithin(10), 0);
    // An ordinary change cuts the wait down to a second, and the unimportant one after it doesn't
    // make it longer again. The save then holds both, including the fourth step.
    SavedData::SetInt("coins", 1);
    walk();
    EXPECT_EQ(SavesWithin(0.9), 0);
    EXPECT_EQ(SavesWithin(0.2), 1);
    EXPECT_EQ(*SavedDataFile::GetSavedData().Find("place"), "4");

    walk();
    // Minimising saves the waiting change at once, without any time passing.
    App::SetMinimised(true);
    SavedDataFile::WaitForWrites();
    EXPECT_EQ(*SavedDataFile::GetSavedData().Find("place"), "5");
    App::SetMinimised(false);
    walk();
    // Quitting saves a waiting change too, here the sixth step.
    StartAgain();
    EXPECT_EQ(SavedData::GetInt("place"), 6);
}

// The last save of a run has to include what components set in their `OnQuit` and `OnDestroy`
// handlers.
TEST_F(SavedDataTest, ValuesSetWhileQuittingAreSaved) {
    SceneObject::Make("late")->Add<LateSaver>();
    StartAgain();
    EXPECT_EQ(SavedData::GetInt("quit"), 1);
    EXPECT_EQ(SavedData::GetInt("destroyed"), 1);
}

TEST_F(SavedDataTest, ClearingAlsoErasesDataThatIsStillBeingWritten) {
    // Set without `SavedData`, to show that clearing erases the preferences that the game wrote
    // itself as well.
    Preferences::SetInt("game's own", 1);
    // Starts several saves in a row, so that some may still be running when `Clear` is called. A
    // write that finished after it would bring the files back.
    for (int i = 0; i < 5; i++) {
        SavedData::SetInt("coins", i);
        SavedData::Save();
    }
    SavedData::Clear();
    EXPECT_FALSE(Exists("saved_data.json") || Exists("saved_data_temp.json") || Exists("saved_data_backup.json"));
    EXPECT_EQ(Count("Data cleared from saved_data.json"), 1);
    EXPECT_FALSE(SavedData::HasKey("coins"));
    // Read after clearing: the id that the game has from then on must be the one that the next run
    // finds.
    const std::string player = SavedData::PlayerId();
    StartAgain();
    EXPECT_FALSE(SavedData::HasKey("coins"));
    EXPECT_FALSE(Preferences::Has("game's own"));
    EXPECT_EQ(SavedData::PlayerId(), player);
}

TEST_F(SavedDataTest, RestoredFilesAreNotOverwrittenByALateSave) {
    SavedData::SetInt("coins", 1);
    // The exported copy lies in a folder inside the data folder and holds one coin.
    SavedData::Export("snapshot");
    for (int i = 2; i < 6; i++) {
        SavedData::SetInt("coins", i);
        SavedData::Save();
    }
    // Saves under way must end before the copy, or they could replace the restored file.
    SavedDataFile::WaitForWrites();
    Files::Copy(File("snapshot/saved_data.json"), File("saved_data.json"), true);
    // Loads the data again within the same run. The one coin of the file must win over the five
    // that the run has had until now, and quitting afterwards must not save the five again.
    SavedData::Init(true);
    EXPECT_EQ(SavedData::GetInt("coins"), 1);
    StartAgain();
    EXPECT_EQ(SavedData::GetInt("coins"), 1);
}

TEST_F(SavedDataTest, SavingWithoutAPlayerIdFails) {
    SavedPairs pairs;
    // The set lacks the player id and the other values that a save needs, so it is refused and
    // both messages are logged.
    pairs.Set("coins", "12");
    EXPECT_FALSE(SavedData::Save(pairs));
    EXPECT_EQ(Count("Failed parsing save parameters") + Count("Failed saving data."), 2);
    for (const char* key : {"session_num", "total_play_time", "first_launch_timestamp", "first_launch_version_code"})
        pairs.Set(key, "7");
    pairs.Set("player_id", "000ANNA");
    EXPECT_TRUE(SavedData::Save(pairs));
    // Saving a whole set of pairs also replaces the values of the running game.
    EXPECT_EQ(SavedData::PlayerId(), "000ANNA");
    SavedDataFile::WaitForWrites();
    EXPECT_EQ(*SavedDataFile::GetSavedData().Find("coins"), "12");
    // `Kill` throws away what quitting would save, so the coins must come from the save above.
    Kill();
    EXPECT_EQ(SavedData::GetInt("coins"), 12);
}

// --- When files are lost

TEST_F(SavedDataTest, GameRestoresLostSaveFilesFromTheCopyInThePreferences) {
    SavedData::SetInt("coins", 12);
    Frame::EndRun();
    // Removes the main file together with any other copy in the folder, so only the preferences
    // are left.
    Files::Delete(home / "data");
    Begin();
    EXPECT_FALSE(SavedData::FirstRun());
    // A lost folder doesn't make this a new game: the session count goes on.
    EXPECT_EQ(SavedData::SessionNum(), 2);
    EXPECT_EQ(SavedData::GetInt("coins"), 12);
    EXPECT_TRUE(SavedData::HasKey("coins"));
    EXPECT_THAT(Recoveries(), ElementsAre("file_does_not_exist"));

    Frame::EndRun();
    Files::Delete(home / "data");
    // Now a main file exists but can't be parsed, which is reported as a different cause.
    Files::Write(File("saved_data.json"), "noise");
    Begin();
    EXPECT_EQ(SavedData::GetInt("coins"), 12);
    EXPECT_THAT(Recoveries(), ElementsAre("file_parse_failed"));
}

TEST_F(SavedDataTest, SavedGameIsRewrittenAfterItsFilesWereLost) {
    SavedData::SetInt("swing", 1);  // a value that never changes again, like that of a won toy
    Frame::EndRun();
    Files::Delete(home / "data");
    // This run has only the preferences to load from. It must write every value to the new files,
    // even those that it doesn't change, because the next run has only the files.
    Begin();
    Frame::EndRun();
    LosePreferences();
    Begin();
    EXPECT_EQ(SavedData::SessionNum(), 3);
    EXPECT_EQ(SavedData::GetInt("swing"), 1);
    EXPECT_EQ(Preferences::GetInt("swing"), 1);
}

TEST_F(SavedDataTest, ChangesMadeOnlyInThePreferencesReachTheSaveFiles) {
    // These values bypass `SavedData`, so it has to notice by itself that they were added, changed
    // or deleted.
    Preferences::SetInt("Music", 1);
    Preferences::SetInt("gone", 1);
    StartAgain();
    Preferences::SetInt("Music", 0);
    Preferences::Delete("gone");
    Frame::EndRun();
    LosePreferences();
    Begin();
    // The default is 1, so a lost value would not pass for the saved 0.
    EXPECT_EQ(Preferences::GetInt("Music", 1), 0);
    EXPECT_FALSE(Preferences::Has("gone"));
}

TEST_F(SavedDataTest, LostPreferencesAreRestoredFromTheSavedGameFiles) {
    SavedData::SetInt("coins", 12);
    Frame::EndRun();
    LosePreferences();
    Begin();
    EXPECT_EQ(SavedData::SessionNum(), 2);
    EXPECT_EQ(Preferences::GetInt("coins"), 12);
}

TEST_F(SavedDataTest, SavedGameIsFoundAfterItsFolderWasMoved) {
    SavedData::SetInt("coins", 12);
    StartAgain();
    Frame::EndRun();
    const Path moved = home.string() + "-moved";
    std::filesystem::rename(home, moved);
    // `File`, `Begin` and the destructor all use `home`, so it has to follow the folder.
    home = moved;
    // Change the number of coins in the file, to prove that the game reads it.
    const std::string text = *Files::Read(File("saved_data.json"));
    // The quotes are part of the search text, so longer values that merely contain 12 stay as they
    // are.
    Files::Write(File("saved_data.json"), Text::Replace(text, "\"v\":\"12\"", "\"v\":\"13\""));
    Begin();
    EXPECT_EQ(SavedData::GetInt("coins"), 13);
    EXPECT_THAT(Recoveries(), ElementsAre("data_path_changed"));
    // The move is reported once. The next run finds the folder where it was and has nothing to
    // recover.
    StartAgain();
    EXPECT_THAT(Recoveries(), ElementsAre());
}

// --- When the files and the preferences contain different saves

static void RefuseSaveFiles(std::string_view, const Path& file) {
    // Refuses each step on the temporary file, whatever it is. Files with other names are let
    // through, so the preferences can still change.
    if (file.filename() == SavedDataFile::TEMPORARY) throw FileError("The disk is full");
}

// On a nearly full disk, the small changes of the preferences may still fit when the files don't.
TEST_F(SavedDataTest, PurchasesAreKeptWhileTheSaveFilesCannotBeWritten) {
    const auto egg = [](int sitting) { return "egg " + std::to_string(sitting); };
    for (const bool hasNumbers : {true, false}) {
        SCOPED_TRACE(hasNumbers ? "" : "game of an earlier version, whose saves have no numbers");
        SavedData::SetInt("coins", 3);
        SavedData::SetInt(egg(0), 1);
        Frame::EndRun();
        if (!hasNumbers) RemoveSaveNumbers();
        for (int sitting = 1; sitting <= 3; sitting++) {
            BeginWithoutScene();
            // Set before the scene is built, so that the saves made during the start fail as well.
            Files::SetFaults(RefuseSaveFiles);
            BuildScene();
            // The files keep 3 coins and egg 0 all the time. After the third sitting, the
            // preferences hold 0 coins and only egg 3, and this newer state must win in the next
            // run.
            SavedData::SetInt("coins", 3 - sitting);
            SavedData::SetInt(egg(sitting), 1);
            SavedData::DeleteKey(egg(sitting - 1));  // it has hatched
            Frame::EndRun();
        }
        Begin();
        EXPECT_EQ(SavedData::GetInt("coins"), 0);
        for (int sitting = 0; sitting <= 3; sitting++) EXPECT_EQ(SavedData::HasKey(egg(sitting)), sitting == 3);
        EXPECT_THAT(Recoveries(), ElementsAre());
    }
}

TEST_F(SavedDataTest, InterruptedPurchaseInAnEarlierVersionIsUndone) {
    SavedData::SetInt("coins", 5);
    Frame::EndRun();
    RemoveSaveNumbers();
    BeginWithoutScene();
    // The preferences already show the purchase, with no coins left and a new egg, while the files
    // still have the 5 coins from before it. The egg is also listed as a new key, and here the
    // files win.
    for (const char* key : {"coins", "egg"}) Preferences::SetInt(key, 0);
    Preferences::SetText("PlayerPref_new_keys", "egg\n");
    BuildScene();
    // The second pass checks that the result was saved too and doesn't change at the next start.
    for (const bool again : {false, true}) {
        if (again) StartAgain();
        EXPECT_EQ(SavedData::GetInt("coins"), 5);
        EXPECT_FALSE(SavedData::HasKey("egg"));
    }
}

TEST_F(SavedDataTest, OldFilesThatWerePutBackAreLoadedUnchanged) {
    SavedData::SetInt("coins", 5);
    Frame::EndRun();
    const std::string old = *Files::Read(File(SavedDataFile::MAIN));
    Begin();
    SavedDataFile::WaitForWrites();
    Advance(0);
    // The same old save without its number, as a file from an earlier version would be.
    const std::string fromEarlierVersion = Text::Replace(old, "save_num", "other");
    for (const std::string& file : {old, fromEarlierVersion}) {
        SavedData::SetInt("coins", 0);
        SavedData::SetInt("egg", 1);
        Frame::EndRun();
        // Only the main file is put back. The preferences still have 0 coins and an egg, but must
        // give way, and the egg must not survive from them.
        Files::Write(File(SavedDataFile::MAIN), file);
        Begin();
        EXPECT_EQ(SavedData::GetInt("coins"), 5);
        EXPECT_EQ(Preferences::GetInt("coins"), 5);
        EXPECT_FALSE(SavedData::HasKey("egg"));
        SavedDataFile::WaitForWrites();
        Advance(0);
    }
}

TEST_F(SavedDataTest, DamagedMainFileLosesNothing) {
    // These values go into an older save. If the game fell back to it, there would be 95 coins and
    // an egg again instead of the latest state.
    SavedData::SetInt("coins", 95);
    SavedData::SetInt("egg", 1);
    StartAgain();
    SavedData::SetInt("coins", 777);
    SavedData::DeleteKey("egg");
    Frame::EndRun();
    Files::Write(File(SavedDataFile::MAIN), "noise");
    Begin();
    EXPECT_EQ(SavedData::GetInt("coins"), 777);
    EXPECT_FALSE(SavedData::HasKey("egg"));
}

// --- Error reports

TEST_F(SavedDataTest, ErrorReportsContainNeitherFoldersNorSavedValues) {
    std::vector<std::string> sent;
    Http::SetStandIn([&](const HttpRequest& request) {
        sent.push_back(request.url);
        return std::nullopt;
    });
    // No host is set yet, so the error isn't sent anywhere.
    SavedData::SendError("nobody to tell");
    EXPECT_TRUE(sent.empty());

    SettingBase::Set("event-host", "https://events.example/");
    // A late write by the game could otherwise replace the damaged files below.
    SavedDataFile::WaitForWrites();
    // The first text breaks off inside a value, and the second is valid JSON with a text in place
    // of a pair. Both contain a name that must appear neither in the report nor in the log.
    for (const char* damaged : {R"({"pairs":[{"k":"name","v":"Anna)", R"({"pairs":["Anna"]})"}) {
        Files::Write(File("saved_data.json"), damaged);
        SavedDataFile::GetSavedData();
    }
    ASSERT_EQ(sent.size(), 2u);
    EXPECT_EQ((sent[0] + sent[1]).find("Anna"), std::string::npos);
    EXPECT_EQ(Count("Anna"), 0);
    EXPECT_EQ(Count("line 1, column "), 1);
    EXPECT_TRUE(
        sent[0].starts_with("https://events.example/v3/insert/temp_event?title=test&bundle_id=zumbles.unicorns"
                            "&param1=saved_data_error_v2&param2=error_message&event_data=SavedData%3A%3AGet"));
    // The address is escaped, so the folder has to be searched for in its escaped form.
    EXPECT_EQ(sent[0].find(Http::Escape(home.string())), std::string::npos);
    // Of these ten errors only three are sent, after the two above, so a fault that repeats can't
    // flood the server.
    for (int i = 0; i < 10; i++) SavedData::SendError("again");
    EXPECT_EQ(sent.size(), 5u);
}

TEST_F(SavedDataTest, MinimisingTheGameWritesAllValuesToTheSaveFile) {
    SceneObject::Make("saver")->Add<LateSaver>();
    Advance(0);
    SavedData::SetInt("coins", 5);
    App::SetMinimised(true);
    SavedDataFile::WaitForWrites();
    // Reads the file itself, not the values in memory. The value that `OnPause` sets while the
    // game is being minimised must be in it too.
    const SavedPairs onDisk = SavedDataFile::GetSavedData();
    EXPECT_TRUE(onDisk.Find("coins"));
    EXPECT_TRUE(onDisk.Find("paused"));
}
}  // namespace
