// Files stay complete even if the disk is full or the process is killed.
#include "engine/system/Files.h"

#include <gmock/gmock.h>
#include <pwd.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "engine/system/PerRun.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Each test works with the same three paths. The files are created by the tests themselves,
// through Files::Write or through Save, so a test that needs an old version has to save at least
// once first.
class FilesTest : public testing::Test {
protected:
    ~FilesTest() override { PerRunBase::ResetAll(); }
    // Must stay declared before the paths in the next line, because members are initialized in the
    // order of their declaration and those paths are built from it.
    const Path folder = Files::DataFolder();
    const Path main = folder / "save.json", fresh = folder / "save_temp.json", backup = folder / "save_backup.json";

    // Writes a new file and then replaces the old one with it, as the game does.
    void Save(const std::string& text) const {
        // The main file is not written in place. A kill during this longer step can only damage
        // the temporary file, which the next save writes anew.
        Files::Write(fresh, text);
        Files::Replace(fresh, main, backup);
    }
};

// Repeats the same save in child processes and ends each one a step later than the last, until one
// gets through. This tries every point at which the fault hook is called, without the test having
// to know how many there are.
TEST_F(FilesTest, KillingTheProcessWhileSavingLeavesACompleteFile) {
    // Each text repeats a single character, so a file that was cut short or mixed from two saves
    // equals none of them.
    const std::string first(200'000, '1'), second(200'000, '2'), third(200'000, '3');
    int step = 0;
    for (bool finished = false; !finished; step++) {
        // Every round starts from the same state: after the two saves the main file holds the
        // second text and the backup the first.
        Files::Delete(folder);
        Save(first);
        Save(second);
        const pid_t child = fork();
        if (child == 0) {
            // The hook is set only in the child, whose memory is a copy, so the parent's own saves
            // run without faults. The counter lives in the hook: with step 2 its calls see 2, 1
            // and 0, and the third one ends the process.
            Files::SetFaults([left = step](std::string_view, const Path&) mutable {
                if (left-- == 0) _exit(1);
            });
            Save(third);
            // Leaves at once, without destructors or exit handlers. Otherwise the child would go
            // on with the parent's part of the test.
            _exit(0);
        }
        int status = 0;
        waitpid(child, &status, 0);
        // True only if the child came through the whole save, which means that step has passed the
        // last call of the hook.
        finished = WIFEXITED(status) && WEXITSTATUS(status) == 0;
        const auto text = Files::Read(main);
        ASSERT_TRUE(text) << "no main file after a kill in step " << step;
        EXPECT_TRUE(text == second || text == third) << "damaged main file after a kill in step " << step;
        EXPECT_TRUE(!finished || text == third);
        // Files left behind by the killed process must not prevent the next save.
        Save(first);
        EXPECT_EQ(Files::Read(main), first);
        // The backup holds whatever the main file held before this save: the text left by the
        // killed process, or the third one if it finished.
        EXPECT_EQ(Files::Read(backup), finished ? third : text);
        EXPECT_EQ(Files::List(folder).size(), 2u);
    }
    // The finished round is counted too, so 6 means five interrupted ones. If the hook were not
    // called at all, the loop would end after one round with step 1 and prove nothing.
    EXPECT_GT(step, 5);
}

// If the game was once started by root, its user can neither read the main file nor link to it.
TEST_F(FilesTest, UnreadableFileIsReplaced) {
    if (geteuid() != 0) GTEST_SKIP() << "only root can create files of another user";
    constexpr uid_t NOBODY = 65534;
    Save("first");
    Save("second");
    chmod(Files::Home().c_str(), 0755);
    // Only the folder changes hands; the files in it still belong to root. The owner of a folder
    // may rename and remove files in it even if they belong to someone else, and the save depends
    // on this.
    ASSERT_EQ(chown(folder.c_str(), NOBODY, NOBODY), 0);
    const pid_t child = fork();
    if (child == 0) {
        // Gives up root's rights for good, which is why this happens in a child. If the file can
        // still be read, the situation to be tested does not exist, and exit code 1 tells this
        // apart from a failed save, which gives 2.
        if (setuid(NOBODY) != 0 || access(main.c_str(), R_OK) == 0) _exit(1);
        try {
            Save("third");
        } catch (const FileError&) {
            _exit(2);
        }
        _exit(0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_EQ(WEXITSTATUS(status), 0);
    EXPECT_EQ(Files::Read(main), "third");
    EXPECT_TRUE(Files::Read(backup));
}

TEST_F(FilesTest, FullDiskIsReportedAndKeepsTheOldFile) {
    Files::Write(main, "old");
    Files::Append(backup, "one\n");
    // Simulate a full disk by limiting the size of files. Ignore the signal that would end the program at this limit.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before, small;
    getrlimit(RLIMIT_FSIZE, &before);
    small = before;
    // Lowers only the soft limit. The hard limit stays, so the process may raise the soft one
    // again below.
    small.rlim_cur = 1000;
    setrlimit(RLIMIT_FSIZE, &small);
    const std::string large(5000, 'x');
    EXPECT_THROW(Files::Write(main, large), FileError);
    EXPECT_THROW(Files::Append(backup, large), FileError);
    // Lifted before the checks. The expectations above do not leave the test when they fail, so
    // this line is reached in any case.
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_EQ(Files::Read(main), "old");
    // Of the 5000 bytes 996 would still fit below the limit, so an append that fails halfway must
    // also take back what it has written.
    EXPECT_EQ(Files::Read(backup), "one\n");
    EXPECT_EQ(Files::List(folder).size(), 2u);
}

TEST_F(FilesTest, ErrorMessagesNameAFileWithoutItsFolder) {
    try {
        Files::Write("/proc/people/anna/save.json", "");
        FAIL();
    } catch (const FileError& error) {
        EXPECT_THAT(error.what(), HasSubstr("save.json"));
        EXPECT_THAT(error.what(), Not(HasSubstr("anna")));
    }
    // A missing file is a normal result and gives an empty optional, while something that exists
    // but cannot be read as a file throws.
    EXPECT_EQ(Files::Read(folder / "nothing"), std::nullopt);
    EXPECT_THROW(Files::Read(folder), FileError);
}

TEST_F(FilesTest, HomeFolderIsFoundWithoutEnvironmentVariables) {
    // Copied into a string, because the pointer from getenv may become invalid once the variable
    // is changed.
    const std::string home = std::getenv("HOME") ? std::getenv("HOME") : "";
    unsetenv("XDG_DATA_HOME");
    const Path expected = Path(getpwuid(geteuid())->pw_dir) / ".local/share/Game";
    // An empty variable must count like a missing one; otherwise the path would start at the root
    // of the file system.
    setenv("HOME", "", 1);
    EXPECT_EQ(Files::UsersHome("Game"), expected);
    unsetenv("HOME");
    EXPECT_EQ(Files::UsersHome("Game"), expected);
    setenv("HOME", home.c_str(), 1);
}

TEST_F(FilesTest, FoldersAreListedBeforeTheirContents) {
    Files::Write(folder / "b/z.txt", "z");
    Files::Write(folder / "b/a/deep.txt", "deep");
    Files::Write(folder / "a.txt", "a");
    EXPECT_THAT(Files::List(folder), ElementsAre(folder / "a.txt", folder / "b", folder / "b/a",
                                                 folder / "b/a/deep.txt", folder / "b/z.txt"));
    // The target exists already, so copying fails unless the third argument allows overwriting.
    EXPECT_THROW(Files::Copy(folder / "a.txt", folder / "b/z.txt"), FileError);
    Files::Copy(folder / "a.txt", folder / "b/z.txt", true);
    EXPECT_EQ(Files::Read(folder / "b/z.txt"), "a");
    EXPECT_LT(std::abs(Files::CreationTime(folder / "b") - DateTime::FromUnix(double(time(nullptr)))), 60);
    Files::Delete(folder / "b");
    EXPECT_THAT(Files::List(folder), ElementsAre(folder / "a.txt"));
}

TEST_F(FilesTest, PathThatLeadsOutsideTheGivenFolderIsRejected) {
    for (const char* name : {"", ".", "..", "a/b", "a\\b", "/"}) EXPECT_FALSE(Files::CanBeName(name)) << name;
    // Two dots are refused only as the whole name, so "..a" is allowed.
    for (const char* name : {"before the party", "..a", "Ümläut ☃"}) EXPECT_TRUE(Files::CanBeName(name)) << name;
    for (const char* path : {"../x", "a/../../x", "/etc/passwd", ""})
        EXPECT_THROW(Files::Inside(folder, path), FileError);
    // Going up is allowed as long as the result stays inside: "a/../b/c" becomes "b/c", whereas
    // "a/../../x" above would end one level over the folder.
    EXPECT_EQ(Files::Inside(folder, "a/../b/c"), folder / "b/c");
}
}  // namespace
