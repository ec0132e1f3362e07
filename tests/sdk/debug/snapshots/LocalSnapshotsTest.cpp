/*
 * Checks that a local snapshot replaces the saved game completely or leaves it as it was. A
 * typical test saves a recognisable state with `Play`, copies it with `Store`, changes the game,
 * then calls `Load` and compares `Game()` with the state it expects. Harder cases disturb a step
 * on purpose, with writes that throw, disk copies taken between two moves, or names that are
 * paths. The last test reaches the same features through the debug console, where the rows of the
 * list take the place of `said`.
 */
#include "sdk/core/save/Indicators.h"
#include "sdk/core/save/Workplace.h"
#include "tests/sdk/debug/snapshots/SnapshotRun.h"

using Harbleck::SavedDataManager::Workplace;
using LocalSnapshotsTest = SnapshotRun;

// The second `Store("one")` has to replace the first one entirely. A merge of both would bring
// back gone.txt, which existed only during the first, and keeping the old copy would give "first"
// instead of "second".
TEST_F(LocalSnapshotsTest, LoadingASnapshotReplacesTheWholeSavedGame) {
    Play("first");
    Files::Write(File("gone.txt"), "");
    Store("one");
    Files::Delete(File("gone.txt"));
    Play("second");
    Store("one");
    Play("third");
    SavedData::SetInt("Later", 1);
    Files::Write(File("Picture1.png"), "later");
    IndicatorManager::GetController(IndicatorType::Music).SetValue(false);

    Load("one");
    EXPECT_EQ(said, "Loaded 'one'");
    // Checked before `ComeBack`, so the controller in memory has to follow the loaded data at once
    // and not only after the next start.
    EXPECT_TRUE(IndicatorManager::GetController(IndicatorType::Music).Value());
    ComeBack();
    EXPECT_EQ(Game(), "second");
    EXPECT_FALSE(SavedData::HasKey("Later") || Exists("Picture1.png") || Exists("gone.txt") || HasLeftovers());
}

TEST_F(LocalSnapshotsTest, SnapshotIncludesProgressRecoveredAfterDataLoss) {
    Play("first");
    ComeBack([this] {
        // With all three save files deleted, "first" can only come from another copy. `Store` then
        // has to pick up this recovered state.
        for (const char* file : {SavedDataFile::MAIN, SavedDataFile::TEMPORARY, SavedDataFile::BACKUP})
            Files::Delete(File(file));
        Snapshots::sceneAfterExchange = [] { return "Intro"; };
    });
    Store("one");
    Play("second");
    Load("one");
    EXPECT_EQ(Game(), "first");
}

TEST_F(LocalSnapshotsTest, ExcludedFilesAreNeitherStoredNorDeleted) {
    Files::SetHome(home / "cache");
    const char* excluded[] = {"app_config.xml", "webcache/a", "no_backup/b", "deep/.DS_Store"};
    for (const char* file : excluded) Files::Write(Files::DataFolder() / file, "");
    Play("first");
    Store("one");
    Snapshots::ResetSavedData();
    Advance(0);
    EXPECT_EQ(said, "Saved data resetted");
    // Key and picture are both gone. Two empty strings count as equal in `Game`, so a reset game
    // reads as "" and not as "torn".
    EXPECT_EQ(Game(), "");
    for (const char* file : excluded) {
        // The files are empty, so both checks ask whether `Read` found a file at all, not what it
        // contains.
        EXPECT_TRUE(Files::Read(Files::DataFolder() / file)) << file;
        EXPECT_FALSE(Files::Read(Path(Snapshots::GetLocalSnapshot("one")->path) / file)) << file;
    }
    Load("one");
    EXPECT_EQ(Game(), "first");
}

TEST_F(LocalSnapshotsTest, SnapshotNamesCannotBeFilePaths) {
    Play("first");
    Store("one");
    Play("second");
    // The explicit length 5 keeps the null character inside the name. Without it the string would
    // end there and become "one", which is a valid name. The last entry is longer than the 255
    // bytes that common file systems allow.
    for (const std::string& name : std::vector<std::string>{"", ".", "..", "../..", "one/..", "a\\b", home,
                                                            std::string("one\0x", 5), std::string(300, 'n')}) {
        said.clear();
        Store(name);
        EXPECT_THAT(said, HasSubstr("cannot be the name")) << name;
        Load(name);
        EXPECT_THAT(said, HasSubstr("Path doesn't exist.")) << name;
        // The path given here is the home folder. A removal that followed it instead of checking
        // the name would delete the whole saved game.
        Snapshots::RemoveSnapshot({SnapshotStorageType::Local, {}, name, home});
        EXPECT_THAT(said, StartsWith("Failed removing")) << name;
        EXPECT_EQ(Game(), "second") << name;
        EXPECT_EQ(Snapshots::GetLocalSnapshots().size(), 1u) << name;
    }
}

TEST_F(LocalSnapshotsTest, FullDiskDamagesNeitherGameNorSnapshot) {
    for (const char* unwritable : {"Picture0.png", "saved_data"}) {
        Play("first");
        Store("one");
        Play("second");
        // Matches part of the file name, so a temporary file whose name contains the same text
        // fails as well.
        Files::SetFaults([=](std::string_view, const Path& file) {
            if (file.filename().string().find(unwritable) != std::string::npos) throw FileError("The disk is full");
        });
        Store("one");
        EXPECT_EQ(said, "Failed creating snapshot. Check console for details.");
        Load("one");
        EXPECT_EQ(said, "Failed to load 'one'");
        EXPECT_EQ(Game(), "second");
        EXPECT_FALSE(HasLeftovers());

        // Pending writes have to finish while the fault is still set. Afterwards "one" must still
        // hold "first", which shows that the failed `Store` didn't touch it.
        SavedDataFile::WaitForWrites();
        Files::SetFaults({});
        Load("one");
        EXPECT_EQ(Game(), "first");
    }
}

TEST_F(LocalSnapshotsTest, KillingTheGameWhileStoringOrLoadingDamagesNothing) {
    Play("first");
    Files::Write(File("notes/first.txt"), "");
    Store("one");
    Store("two");
    Files::Delete(File("notes"));
    // A file now has the name of a folder in snapshot "one", so loading can't simply copy over
    // what is there.
    Files::Write(File("notes"), "a file where the snapshot has a folder");
    Play("second");

    std::vector<Path> disks;
    // Each copy of the home folder is what a player's disk would hold if the game died right after
    // that move.
    Workplace::afterEachMove = [&] {
        disks.push_back(Files::NewTemporaryFolder());
        std::filesystem::copy(home, disks.back(), std::filesystem::copy_options::recursive);
    };
    Store("two");
    Load("one");
    ASSERT_GE(disks.size(), 8u);

    for (const Path& disk : disks) {
        SCOPED_TRACE(testing::Message() << "state at index " << &disk - disks.data());
        Frame::EndRun();
        Files::Delete(home);
        std::filesystem::rename(disk, home);
        BeginWithoutScene();
        Workplace::ClearUpAfterKill();
        EXPECT_TRUE(Exists(SavedDataFile::MAIN));
        // Even a state from the middle of `Load("one")` has to end as "second", so an interrupted
        // load is undone and not completed.
        EXPECT_EQ(Game(), "second");
        EXPECT_TRUE(std::filesystem::is_regular_file(File("notes")));
        EXPECT_EQ(Snapshots::GetLocalSnapshots().size(), 2u);
        EXPECT_FALSE(HasLeftovers());
    }
}

TEST_F(LocalSnapshotsTest, TesterCanCreateSortAndDeleteSnapshots) {
    Open("Saved Data");
    const auto create = [](const std::string& name) {
        if (!Aim::Find("SnapshotName")) Tap("Create");
        Enter(name, "SnapshotName");
        Tap("Save");
    };
    const auto names = [] {
        std::vector<std::string> found;
        for (const SceneObject* row : Aim::Find("Local")->Child("View/Rows")->Children())
            found.push_back(row->GetInChildren<Label>()->Text().substr(sizeof "2024-06-01 10:00:00"));
        return found;
    };
    // A refused name leaves the form open, so the next `create` types into the same form.
    for (const char* name : {"  ", "a/b", " .. "}) {
        create(name);
        EXPECT_TRUE(Aim::Find("SnapshotName")) << name;
    }
    for (const char* name : {" apple ", "Cherry", "banana"}) create(name);
    // The form doesn't offer the last name again, since a second snapshot with it would replace the first.
    Tap("Create");
    EXPECT_EQ(Aim::Find("SnapshotName")->Get<TextField>()->Text(), "");
    EXPECT_FALSE(Aim::Find("Save")->Get<Button>()->interactable);
    Tap("Cancel");
    Aim::Find("SortBy")->Get<DropDown>()->SetValue(0);
    // This is descending order without regard to case. A comparison by character code would put
    // "Cherry" last.
    EXPECT_THAT(names(), ElementsAre("Cherry", "banana", "apple"));
    Aim::Find("SortOrder")->Get<DropDown>()->SetValue(0);
    Advance(0);
    Tap(*Aim::Find("Local")->Child("View/Rows")->Children()[0]->Child("Delete"));
    // The row has to stay until the tester confirms.
    EXPECT_EQ(names().size(), 3u);
    Tap("Confirm");
    EXPECT_THAT(names(), ElementsAre("banana", "Cherry"));
    EXPECT_EQ(Aim::Find("Local")->Child("Message")->Get<Label>()->Text(), "Deleted 'apple' snapshot");

    // The name sorts before "banana", so the shortened label is in the first row.
    create("Apricot" + std::string(100, 'w'));
    EXPECT_THAT(names()[0], testing::EndsWith("w…"));
}
