// Preferences: small values that are kept from one run of the game to the next.
#include "engine/system/Preferences.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>

#include "engine/system/Files.h"
#include "engine/system/PerRun.h"

namespace {
class PreferencesTest : public testing::Test {
protected:
    // The folder is declared last in the class but is already there, since all members are
    // initialized before this body runs.
    PreferencesTest() { StartAgain(); }
    ~PreferencesTest() override {
        PerRunBase::ResetAll();
        Files::Delete(home);
    }
    // Acts as a new start of the game: what was held in memory is dropped, then the same folder is
    // set again, so only what reached the disk can be found.
    void StartAgain() {
        PerRunBase::ResetAll();
        Files::SetHome(home);
    }
    const Path home = Files::NewTemporaryFolder();
};

TEST_F(PreferencesTest, FlushedValuesAreThereAtTheNextStart) {
    Preferences::SetText("name", "Zoë \"the\" 'quick'");
    Preferences::SetInt("coins", -7);
    Preferences::SetNumber("x", 0.1);
    Preferences::SetText("gone", "");
    EXPECT_TRUE(Preferences::Has("gone"));
    // Nobody waits for this flush or the next one, so the restart must not lose writing that is
    // still under way.
    Preferences::Flush();
    Preferences::Delete("gone");
    // Replaces a value that was flushed before; after the restart the later one has to win.
    Preferences::SetInt("coins", 8);
    Preferences::Flush();
    Preferences::SetInt("unflushed", 1);
    StartAgain();
    EXPECT_EQ(Preferences::GetText("name"), "Zoë \"the\" 'quick'");
    EXPECT_EQ(Preferences::GetInt("coins"), 8);
    EXPECT_EQ(Preferences::GetNumber("x"), 0.1);
    // The stored value is a text, so asking for a number gives the default that was passed in.
    EXPECT_EQ(Preferences::GetInt("name", 5), 5);
    EXPECT_FALSE(Preferences::Has("gone"));
    EXPECT_FALSE(Preferences::Has("unflushed"));

    // The value set after this call must survive it, although both reach the disk with the same
    // flush.
    Preferences::DeleteAll();
    Preferences::SetInt("coins", 1);
    Preferences::Flush();
    StartAgain();
    EXPECT_FALSE(Preferences::Has("name"));
    EXPECT_EQ(Preferences::GetInt("coins"), 1);
}

TEST_F(PreferencesTest, ChangesThatDidNotFitOnTheDiskAreWrittenWithTheNextOnes) {
    Preferences::SetInt("old", 1);
    // Waits so that the old value is really on the disk before the limit is lowered.
    Preferences::Flush().Wait();
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before, small;
    getrlimit(RLIMIT_FSIZE, &before);
    small = before;
    // Leaves too little room for the text of 100,000 characters, so the whole flush fails,
    // including the deletion.
    small.rlim_cur = 20'000;
    setrlimit(RLIMIT_FSIZE, &small);
    Preferences::SetText("large", std::string(100'000, 'x'));
    Preferences::Delete("old");
    EXPECT_THROW(Preferences::Flush().Wait(), FileError);
    setrlimit(RLIMIT_FSIZE, &before);
    Preferences::SetInt("new", 1);
    // Has to write the changes of the failed flush together with the new one; otherwise the large
    // text would be missing and "old" would still be there after the restart.
    Preferences::Flush().Wait();
    StartAgain();
    EXPECT_EQ(Preferences::GetText("large").size(), 100'000u);
    EXPECT_FALSE(Preferences::Has("old"));
    EXPECT_TRUE(Preferences::Has("new"));
}

TEST_F(PreferencesTest, DamagedFileIsRenamedAndTheGameStarts) {
    const std::string damaged(8000, 'x');
    Files::Write(home / "preferences.sqlite", damaged);
    // The first access finds a file that is no database. It must not throw but start with empty
    // preferences, and the old file is kept under another name.
    EXPECT_FALSE(Preferences::Has("coins"));
    Preferences::SetInt("coins", 3);
    Preferences::Flush();
    StartAgain();
    EXPECT_EQ(Preferences::GetInt("coins"), 3);
    EXPECT_EQ(Files::Read(home / "preferences.damaged"), damaged);
}

TEST_F(PreferencesTest, SavedPreferencesSurviveAFullDiskWhenTheGameStarts) {
    Preferences::SetInt("coins", 7);
    Preferences::Flush();
    StartAgain();
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // With a soft limit of zero no file can grow, not even a helper file of the database.
    const rlimit none{0, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &none);
    // Read while the limit holds, as the first access after the restart, and compared only after
    // the limit is lifted.
    const int coins = Preferences::GetInt("coins");
    Preferences::SetInt("tunes", 1);
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_EQ(coins, 7);
    Preferences::Flush().Wait();

    StartAgain();
    EXPECT_EQ(Preferences::GetInt("coins"), 7);
    EXPECT_EQ(Preferences::GetInt("tunes"), 1);
    // A full disk must not be mistaken for a damaged file, as the player's values would then be
    // put aside.
    EXPECT_FALSE(std::filesystem::exists(home / "preferences.damaged"));
}
}  // namespace
