// Runs the whole program, from the command line to the exit code, with a small game of two scenes that records its
// events.
#include "engine/app/Program.h"

#include <gmock/gmock.h>
#include <sys/wait.h>

#include <csignal>
#include <cstring>
#include <fstream>
#include <thread>

#include "engine/app/App.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Component.h"
#include "engine/system/Background.h"
#include "engine/system/Clock.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/system/Random.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Touches.h"

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

// The temporary stream is closed at the end of the statement. The line can therefore be read by
// another process at once, and it survives if the game is killed afterwards.
static void Note(const std::string& line) {
    std::ofstream(Files::Home() / "notes.txt", std::ios::app) << line << "\n";
}

// Records pause, focus and quit events.
class Chronicler : public Component {
public:
    std::string name;
    AUTHORED(Component, name)

protected:
    void OnCreate() override {
        // The quotation marks make an empty link visible in the notes.
        Note(name + " begins with \"" + App::LaunchLink() + "\"");
        App::OnLink->Add(this, [](const std::string& link) { Note("link " + link); });
    }
    void OnFocus(bool on) override { Note(on ? "focus" : "no focus"); }
    void OnPause(bool on) override { Note(on ? "pause" : "no pause"); }
    // Tells whether `App` already reports quitting when the handlers run. The tests expect "quit",
    // so the other text makes them fail.
    void OnQuit() override { Note(App::IsQuitting() ? "quit" : "quit too early"); }
    void OnDestroy() override {
        Note(name + " ends");
        // Counts ended scenes across runs, because the number is saved. Scripts read it as "ends".
        Preferences::SetInt("ends", Preferences::GetInt("ends") + 1);
        // Starts 50 ms of background work from an `AtLast` callback, so these runs also cover work
        // that begins while the game is shutting down.
        App::AtLast([] { Background::Run("last", [] { std::this_thread::sleep_for(50ms); }); });
    }
};

// Records touches and keys with their frame numbers.
class Lookout : public Component {
    AUTHORED(Component)

protected:
    void OnUpdate() override {
        if (App::BackPressed()) Note("back");
        for (const Touch& touch : Touches::All())
            if (touch.phase == TouchPhase::Began || touch.phase == TouchPhase::Ended)
                Note("finger " + std::to_string(touch.finger) + " " + std::string(NameOf(touch.phase)) +
                     (touch.cancelled ? ", cancelled" : ""));
    }
};

// Works for 200 ms on another thread, and records how many frames that took.
class Thinker : public Component {
    AUTHORED(Component)

protected:
    void OnStart() override {
        const int64_t begin = Clock::FrameNumber();
        const auto think = [] { std::this_thread::sleep_for(200ms); };
        // The callback copies `begin`, because it runs after `OnStart` has returned.
        Background::Run("thinking", think).Then([begin](const Work<void>&) {
            Note("thought for " + std::to_string(Clock::FrameNumber() - begin) + " frames");
        });
    }
};

// Moves at random, and saves how often it was touched.
class Ball : public Component {
    AUTHORED(Component)

protected:
    void OnUpdate() override {
        // Takes a random step in each frame, so the ball's path depends on the seed and on the
        // number of frames.
        const Vector2 step = Random::Shared().InCircle(0.3f);
        // Keeps the ball within 3 units of the origin on each axis, so that the camera can still
        // see it.
        Object()->SetPosition(glm::clamp(Object()->Position() + Vector3(step, 0), Vector3(-3), Vector3(3)));
        // Touches are measured in screen coordinates, so the ball's position is projected first. A
        // touch counts if it begins less than 50 units from there.
        const Vector2 place(Camera::Main()->ToScreen(Object()->Position()));
        for (const Touch& touch : Touches::All())
            if (touch.phase == TouchPhase::Began && glm::distance(touch.position, place) < 50)
                Preferences::SetInt("touches", Preferences::GetInt("touches") + 1);
    }
};

// Ignores the event, but having the handler makes the object something that a tap can reach. The
// scene Toys needs that.
class Toy : public Component, public IPointerDownHandler {
    AUTHORED(Component)

protected:
    void OnPointerDown(const PointerEvent&) override {}
};

class Thrower : public Component {
    AUTHORED(Component)

protected:
    void OnStart() override { throw std::runtime_error("thrown on purpose"); }
};

class Bomb : public Component {
    AUTHORED(Component)

protected:
    void OnUpdate() override {
        // The inner `volatile` keeps the compiler from dropping the write, and the outer one from
        // assuming that the pointer is null. The write then really raises SIGSEGV.
        volatile int* volatile nowhere = nullptr;
        *nowhere = 1;
    }
};

// When a test starts this program as a second process, that process runs the game and no tests.
class ProcessOfItsOwn : public testing::Environment {
public:
    static constexpr const char *CONTENT = "TEST_GAME_CONTENT", *HOME = "TEST_GAME_HOME", *LINK = "TEST_GAME_LINK";

    // GoogleTest calls this before the first test. In a process made by `StartProcess` the
    // variable is set, so the game runs here and `_exit` ends the process with its exit code
    // before a test can begin.
    void SetUp() override {
        if (!std::getenv(CONTENT)) return;
        const std::vector<const char*> words = {std::getenv(LINK), "--data", std::getenv(HOME)};
        _exit(RunProgram("Test", std::getenv(CONTENT), words));
    }
};
// GoogleTest takes ownership of the object. The variable exists only so that the registration runs
// before `main`.
[[maybe_unused]] static const auto processOfItsOwn = testing::AddGlobalTestEnvironment(new ProcessOfItsOwn);

class ProgramTest : public testing::Test {
protected:
    ProgramTest() {
        // Scenes are numbered from 0 in this order, so "--scene 1" opens Second. Ball and Toys
        // aren't listed, yet `--scene` finds them by name.
        Files::Write(content / "data/Scenes.json", R"({"scenes": ["First", "Second", "Broken"]})");
        Files::Write(content / "scenes/First.json",
                     R"({"objects": [{"name": "first", "Chronicler": {"name": "first"}, "Lookout": {}},
                                     {"name": "eye", "Camera": {}}]})");
        Files::Write(content / "scenes/Second.json",
                     R"({"objects": [{"name": "second", "Chronicler": {"name": "second"}, "Thinker": {}}]})");
        Files::Write(content / "scenes/Broken.json", R"({"name": "broken", "Thrower": {}})");
        Files::Write(content / "scenes/Ball.json",
                     R"({"objects": [{"name": "eye", "Camera": {"background": "#86B8FF"}},
                                     {"name": "ball", "Ball": {}, "Sprite": {"picture": "Ball"}}]})");
        // Lamp and pet share the same x and y but differ in depth, so a tap on the lamp reaches
        // the pet. The ear has no handler of its own, only its parent has one. The wall has none
        // at all.
        Files::Write(content / "scenes/Toys.json",
                     R"({"objects": [{"name": "eye", "Camera": {}}, {"name": "wall", "at": [3, 0, 0]},
                                     {"name": "lamp", "at": [0, 0, 1], "Toy": {}, "TouchBox": {"size": [2, 2]}},
                                     {"name": "pet", "Toy": {}, "TouchBox": {}, "children": [{"name": "ear"}]}]})");
        Files::Write(content / "pictures/Ball.svg",
                     R"(<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100">
                        <circle cx="50" cy="50" r="48" fill="#FF9ACB"/></svg>)");
    }
    ~ProgramTest() override { Files::Delete(folder); }

    // Runs the game inside the test's own process and returns its exit code. Runs within one test
    // share `home`, and so their notes and saved values, unless the test changes or deletes it.
    int Play(std::vector<std::string> words) {
        words.insert(words.end(), {"--data", home});
        // These pointers refer to the text in `words`, which must therefore stay unchanged until
        // the game has ended.
        std::vector<const char*> pointers;
        for (const std::string& word : words) pointers.push_back(word.c_str());
        return RunProgram("Test", content, pointers);
    }

    int PlayScript(const std::string& script, std::vector<std::string> words = {}) {
        Files::Write(folder / "script", script);
        words.insert(words.end(), {"--headless", "--script", folder / "script"});
        return Play(words);
    }

    // Starts the game in its own process, with an invisible window.
    pid_t StartProcess(const std::string& link) {
        // The parent returns at once with the child's id and has to collect the child later, for
        // example with `ExitCode`. The variables below are set in the child alone, so the tests'
        // own environment stays as it was.
        const pid_t process = fork();
        if (process != 0) return process;
        signal(SIGHUP, SIG_DFL);  // the tests themselves may run under nohup
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        setenv(ProcessOfItsOwn::CONTENT, content.c_str(), 1);
        setenv(ProcessOfItsOwn::HOME, home.c_str(), 1);
        setenv(ProcessOfItsOwn::LINK, link.c_str(), 1);
        // Without `execl`, the game could wait forever for locks that other threads held during `fork`.
        execl("/proc/self/exe", "game", nullptr);
        // Reached only if `execl` fails. `_exit` keeps the copied process from continuing with the
        // tests.
        _exit(127);
    }
    // Blocks until the process has ended. A process that was ended by a signal has no exit code
    // and gives -1.
    static int ExitCode(pid_t process) {
        int status = 0;
        waitpid(process, &status, 0);
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }

    std::vector<std::string> Notes() const {
        std::ifstream file(home / "notes.txt");
        std::vector<std::string> notes;
        for (std::string line; std::getline(file, line);) notes.push_back(line);
        return notes;
    }
    // Compares whole lines and gives up after 1000 attempts 10 ms apart, about ten seconds.
    // Polling is needed because another process writes the notes.
    bool WaitForNote(const std::string& line) const {
        for (int i = 0; i < 1000; i++) {
            if (std::ranges::count(Notes(), line)) return true;
            std::this_thread::sleep_for(10ms);
        }
        return false;
    }

    // Must be declared before `content` and `home`, which are initialised from it.
    Path folder = Files::NewTemporaryFolder();
    Path content = folder / "content", home = folder / "home";
};

TEST_F(ProgramTest, WrongCommandLineStartsNoGame) {
    // The mistake is in the second line, hence "misspelt:2" in the expected complaint.
    Files::Write(folder / "misspelt", "wait 1\ntapp Swing");
    const struct {
        std::vector<std::string> words;
        const char* complaint;
    } CASES[] = {
        {{"--fast"}, "Unknown option --fast"},
        {{"--scene", "Third"}, "There is no scene Third"},
        {{"--scene", "7"}, "There is no scene 7"},
        {{"--headless", "--script", folder / "none"}, "there is no such file"},
        {{"--headless", "--script", folder / "misspelt"}, "misspelt:2: there is no step \"tapp\""},
    };
    for (const auto& [words, complaint] : CASES) {
        testing::internal::CaptureStderr();
        // Exit code 2 stands for a wrong command line, whereas missing content gives 1 further
        // below.
        EXPECT_EQ(Play(words), 2) << complaint;
        EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr(complaint));
    }
    Files::Delete(content);
    testing::internal::CaptureStderr();
    EXPECT_EQ(Play({}), 1);
    EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr("scenes are missing in " + content.string()));
    // None of these starts has got as far as creating the data folder.
    EXPECT_FALSE(std::filesystem::exists(home));
}

TEST_F(ProgramTest, TerminationSignalEndsTheGameWithExitCode0) {
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) {
        // With a folder of its own, each game starts without notes. Otherwise `WaitForNote` could
        // find the line of the previous game and the signal would be sent too early.
        home = folder / std::to_string(signal);
        const pid_t game = StartProcess("link");
        ASSERT_TRUE(WaitForNote("first begins with \"link\""));
        kill(game, signal);
        EXPECT_EQ(ExitCode(game), 0) << strsignal(signal);
        // The scene's objects were destroyed in the normal way, so the signal didn't simply kill
        // the process.
        EXPECT_EQ(Notes().back(), "first ends") << strsignal(signal);
    }
}

TEST_F(ProgramTest, GameOpensItsFirstSceneAndSavesOnQuitting) {
    EXPECT_EQ(PlayScript("wait 0.1", {"hello", "--scene", "1"}), 0);
    // The first scene opens before "--scene 1" replaces it, so it ends without a quit note. The
    // 200 ms of work count as one frame, although they would fill twelve at 60 frames per second:
    // this run doesn't depend on the speed of the thread.
    EXPECT_THAT(Notes(), ElementsAre("first begins with \"hello\"", "first ends", "second begins with \"hello\"",
                                     "thought for 1 frames", "quit", "second ends"));
    // The previous run has counted the ended scenes and saved their number, 2, as "ends".
    EXPECT_EQ(PlayScript("until saved ends 2"), 0);
    EXPECT_THAT(Notes(), testing::Contains("first begins with \"\""));
}

TEST_F(ProgramTest, ScriptMaySetSavedValuesBeforeTheGameStarts) {
    // The value is given in the script's last line, through an included file, but still applies
    // before the first scene starts. Ending that scene raises 5 to 6, so the condition already
    // holds when the script checks it with no time to wait.
    std::ofstream(folder / "player") << "given ends 5";
    const std::string player = "include " + (folder / "player").string();
    EXPECT_EQ(PlayScript("until saved ends 6 within 0\n" + player, {"--scene", "1"}), 0);

    testing::internal::CaptureStderr();
    // Nothing lowers the number during this run, so the second step fails and its line is
    // reported.
    EXPECT_EQ(PlayScript("note ends\nuntil fallen ends within 0.1"), 1);
    EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr(":2: ends has not fallen"));
}

TEST_F(ProgramTest, MinimisingPausesButLosingTheFocusDoesNot) {
    EXPECT_EQ(PlayScript("finger 1 press 10 10\nwait 0.1\nunfocus\nwait 0.1\nfocus\nminimise\nwait 1\nrestore\n"
                         "wait 0.1\nminimise\nquit"),
              0);
    // Losing the focus cancels the finger that is still down but causes no pause. Minimising takes
    // the focus first and then pauses, and restoring undoes both in reverse order. Quitting while
    // minimised doesn't resume the game first.
    EXPECT_THAT(Notes(), ElementsAre("first begins with \"\"", "finger 1 Began", "no focus",
                                     "finger 1 Ended, cancelled", "focus", "no focus", "pause", "no pause", "focus",
                                     "no focus", "pause", "quit", "first ends"));
}

TEST_F(ProgramTest, ScriptCanTouchOpenLinksAndPressTheBackKey) {
    EXPECT_EQ(PlayScript("tap first\nback\nlink zumbles://room\nfinger 2 press 5 5\nfinger 0 tap 9 9\nfinger 2 lift"),
              0);
    // A script's tap uses finger 1 and lasts beyond the step itself, so its end is noted after the
    // link and the back key. The link comes before the key because its handler runs earlier than
    // the `OnUpdate` that notices the key.
    EXPECT_THAT(Notes(), ElementsAre("first begins with \"\"", "finger 1 Began", "link zumbles://room", "back",
                                     "finger 1 Ended", "finger 2 Began", "finger 0 Began", "finger 2 Ended",
                                     "finger 0 Ended", "quit", "first ends"));
}

TEST_F(ProgramTest, FailingScriptReportsItsLine) {
    // In the fourth script the taps on pet, ear and wall succeed, and only the lamp fails, because
    // the pet is in front of it. In the fifth, the exception from `Thrower` fails the script
    // during its first step, although both steps are correct.
    const struct {
        const char* script;
        const char* scene;
        const char* complaint;
    } CASES[] = {
        {"wait 1\ntap Swing", "0", "script:2: there is no Swing"},
        {"until shown Swing within 2", "0", "script:1: Swing is not shown"},
        {"until scene Second", "0", "script:1: the scene is not Second"},
        {"tap pet\ntap ear\ntap wall\ntap lamp", "Toys", "script:4: tap lamp reached pet"},
        {"wait 1\nwait 1", "Broken", "script:1: an error was logged: "},
        {"limit 0.1\nwait 1e9", "0", "script:2: the visit takes too long"},
    };
    for (const auto& [script, scene, complaint] : CASES) {
        testing::internal::CaptureStderr();
        EXPECT_EQ(PlayScript(script, {"--scene", scene}), 1) << complaint;
        EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr(complaint));
    }
    // The same exception is accepted once the script allows a part of its message.
    EXPECT_EQ(PlayScript("allow \"on purpose\"\nwait 1", {"--scene", "Broken"}), 0);
}

TEST_F(ProgramTest, SameSeedRepeatsTheRunExactly) {
    // Waiting for one saved touch proves that the tap hit the moving ball. The second tap follows
    // a change of size, so the place to touch must be worked out anew.
    const std::string visit = "wait 0.5\ntap ball\nuntil saved touches 1\nsize 640x480\npicture " +
                              (folder / "ball.png").string() + "\ntap ball";
    const auto play = [&](std::vector<std::string> more) {
        // Removes the saved touches of the previous run, so that all runs begin from the same
        // state.
        Files::Delete(home);
        more.insert(more.end(), {"--scene", "Ball", "--date", "2024-06-01"});
        EXPECT_EQ(PlayScript(visit, more), 0);
        // Compares complete files, the picture and the database of saved values, byte by byte.
        return std::pair(Files::Read(folder / "ball.png").value(), Files::Read(home / "preferences.sqlite").value());
    };
    const auto first = play({"--seed", "7"});
    EXPECT_TRUE(first == play({"--seed", "7"})) << "two runs with the same seed differ";
    // Compares only the pictures, since the number of touches may be the same with another seed.
    EXPECT_FALSE(first.first == play({"--seed", "8"}).first) << "two runs with different seeds show the same picture";
    // Checks just that the script also succeeds at another frame rate, where the ball takes fewer
    // steps. The result isn't compared.
    play({"--seed", "7", "--set", "framesPerSecond=30"});
}

#ifndef __SANITIZE_ADDRESS__
// Left out under AddressSanitizer, which handles SIGSEGV itself and ends the process with an exit
// code instead of the signal.
TEST_F(ProgramTest, CrashEndsTheProcessAndIsLogged) {
    // Replaces the first scene with a nested object, so that the log has to name the full path,
    // "Mine/Fuse".
    Files::Write(content / "scenes/First.json", R"({"objects": [{"name": "Mine", "children": [
                                                       {"name": "Fuse", "Bomb": {}}]}]})");
    int status = 0;
    // Uses `waitpid` directly, because `ExitCode` reduces all signals to -1 and the test needs to
    // know which one it was.
    waitpid(StartProcess(""), &status, 0);
    EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGSEGV) << status;
    const std::string log = Files::Read(home / "log.txt").value_or("");
    EXPECT_THAT(log, HasSubstr("Bomb::OnUpdate"));
    EXPECT_THAT(log, HasSubstr("Mine/Fuse (Bomb)"));
}
#endif

TEST_F(ProgramTest, SecondStartPassesItsLinkToTheRunningGame) {
    home /= std::string(200, 'x');
    const pid_t first = StartProcess("one");
    ASSERT_TRUE(WaitForNote("first begins with \"one\""));
    // This start runs in the test's own process. It hands over its link and returns 0 without
    // opening a scene.
    EXPECT_EQ(Play({"two"}), 0);
    EXPECT_EQ(Play({}), 0);
    EXPECT_TRUE(WaitForNote("link two"));

    // A stopped process still exists and holds its folder but can't answer, which imitates a game
    // that hangs.
    kill(first, SIGSTOP);
    EXPECT_EQ(Play({"three"}), 1) << "a second start must fail while the first game hangs";
    kill(first, SIGKILL);
    // Waits until the killed process is gone, so that the next start doesn't meet it. The returned
    // -1 is of no interest.
    ExitCode(first);

    // The killed game had no chance to tidy up, so this start must cope with whatever it left in
    // the folder.
    const pid_t second = StartProcess("four");
    EXPECT_TRUE(WaitForNote("first begins with \"four\""))
        << "the game does not start after the first process was killed";
    kill(second, SIGTERM);
    EXPECT_EQ(ExitCode(second), 0);
    EXPECT_EQ(Notes().back(), "first ends");
}
