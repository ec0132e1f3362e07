/*
 * Runs the game from the command line to the exit code: 0 if all went well, 1 after a failure and
 * 2 for a wrong option. `RunProgram` checks the scenes, the options and the script before `Play`
 * touches the data folder. `Play` locks that folder, or leaves the link to a game that is already
 * running, and then runs one of two loops: `PlayInWindow` in real time or `PlayScript` in
 * simulated steps. Both loops end when the game asks to quit or a signal arrives, and `Play` then
 * quits the run.
 */
#include "engine/app/Program.h"

#include <csignal>
#include <iostream>
#include <thread>

#include "engine/app/App.h"
#include "engine/app/Desktop.h"
#include "engine/app/Frame.h"
#include "engine/app/Instance.h"
#include "engine/app/Options.h"
#include "engine/app/Run.h"
#include "engine/app/Script.h"
#include "engine/app/Window.h"
#include "engine/audio/Audio.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Scene.h"
#include "engine/system/Background.h"
#include "engine/system/Files.h"
#include "engine/system/LogTerminal.h"

using namespace std::chrono_literals;
using SteadyClock = std::chrono::steady_clock;

namespace {

// A signal handler may do very little, so it only sets this flag, and the loops look at it between
// frames.
volatile std::sig_atomic_t wasSignalled = 0;

// While an instance exists, SIGINT, SIGTERM and SIGHUP quit the game properly, as closing the window does.
class Signals {
public:
    Signals() {
        wasSignalled = 0;
        struct sigaction action {};
        action.sa_handler = [](int) { wasSignalled = 1; };
        for (auto& [signal, before] : caught) {
            // Also stores the previous handler in `before`, which the destructor puts back.
            sigaction(signal, &action, &before);
            // `nohup` ignores SIGHUP, so that the program outlives its terminal. Keep it that way.
            if (signal == SIGHUP && before.sa_handler == SIG_IGN) sigaction(signal, &before, nullptr);
        }
    }
    ~Signals() {
        for (const auto& [signal, before] : caught) sigaction(signal, &before, nullptr);
    }

private:
    struct Caught {
        int signal;
        struct sigaction before {};
    };
    Caught caught[3] = {{SIGINT}, {SIGTERM}, {SIGHUP}};
};

// --- With a window

void TakeLinks(Instance& instance, Window& window) {
    for (std::string& link : instance.TakeLinks()) {
        if (!link.empty()) App::OpenLink(std::move(link));
        // Done for an empty link too: the player has started the game again and expects to see it.
        window.ComeToFront();
    }
}

void PlayInWindow(Instance& instance, Window& window) {
    auto last = SteadyClock::now(), due = last;
    while (!App::IsAskedToQuit() && !wasSignalled) {
        TakeLinks(instance, window);
        window.Listen(App::IsPaused() ? 50ms : 0ms);
        if (App::IsPaused()) {
            // Moves the clock along during a pause. Otherwise the first frame afterwards would be
            // as long as the whole pause.
            last = SteadyClock::now();
            continue;
        }
        const auto now = SteadyClock::now();
        Frame::Run(std::chrono::duration<float>(now - std::exchange(last, now)).count());

        // Sleep until the next frame is due, unless vertical sync has already waited for most of that time.
        const auto length = std::chrono::duration_cast<SteadyClock::duration>(1s) / App::TargetFrameRate();
        // After a slow frame the schedule starts again from now, so that no burst of short frames
        // follows to catch up. At 60 frames per second, `length` is 16.7 ms: a frame of 5 ms
        // leaves about 11.7 ms to sleep, one of 40 ms leaves none. If less than 3.3 ms is left,
        // the next frame starts at once.
        due = std::max(due + length, SteadyClock::now());
        if (due - SteadyClock::now() > length / 5) std::this_thread::sleep_until(due);
    }
}

// --- Headless: the same frames on a simulated clock

// Waits for background threads before each frame, so that their results arrive in the same frame in every run.
void WaitForWork(const Script& script, const Run& run) {
    while (Background::IsBusy() && !wasSignalled) {
        script.Check(run.Errors());
        std::this_thread::sleep_for(50us);
    }
}

void PlayScript(Script& script, Run& run) {
    float length = 0;
    while (!App::IsAskedToQuit() && !wasSignalled) {
        WaitForWork(script, run);
        // The script advances by the length of the previous step, which is 0 before the first one.
        script.Advance(length);
        script.Check(run.Errors());
        length = run.Step();
        if (script.IsOver()) App::Quit();
    }
}

// --- Starting and quitting

int Play(const std::string& name, const Options& options, Script script) {
    // The order of these variables matters, since they are destroyed in reverse. The folder stays
    // locked until the run and the window are gone, and the old signal handlers return last.
    const Signals signals;
    std::unique_ptr<Instance> instance;
    std::unique_ptr<Window> window;
    Run run;
    if (!options.data.empty())
        Files::SetHome(options.data);
    else if (!options.headless)
        Files::SetHome(Files::UsersHome(name));
    // The home folder must be set before this, because the lock file lies in it.
    instance = Instance::Take(Files::Home(), options.link);
    if (!instance) return 0;

    if (!options.headless && !options.developer) LogTerminal::ShowTroubleOnly();
    run.Apply(options);
    if (!options.headless) {
        window = std::make_unique<Window>(name, options.size, Files::Home() / "window.txt");
        Desktop::Connect();
        Audio::UseSpeakers();
        run.OpenScenes(options.scene);
        PlayInWindow(*instance, *window);
        return run.Quit() ? 0 : 1;
    }
    script.Prepare();
    run.OpenScenes(options.scene);
    PlayScript(script, run);
    const int code = run.Quit() ? 0 : 1;
    // Checks once more, so that errors logged while quitting count as well.
    script.Check(run.Errors());
    return code;
}

// Finds a scene by its name or number.
std::string FindScene(const std::string& wanted) {
    // At most five digits count as a number, so `stoi` can't overflow; longer ones are looked up
    // as a name. An empty text passes this test too, which is why the next line excludes it. It is
    // returned as it is and means that no scene was asked for.
    const bool isNumber = wanted.find_first_not_of("0123456789") == wanted.npos && wanted.size() < 6;
    const std::string name = isNumber && !wanted.empty() ? Scene::NameOf(std::stoi(wanted)) : wanted;
    if (!wanted.empty() && !Scene::Exists(name)) throw BadOption("There is no scene " + wanted);
    return name;
}

Script ReadScript(const std::filesystem::path& file) {
    try {
        return file.empty() ? Script() : Script::Read(file);
    } catch (const ScriptError& problem) {
        // As a `BadOption`, an unreadable script leads to exit code 2 instead of 1.
        throw BadOption(problem.what());
    }
}

}  // namespace

std::filesystem::path ContentFolder() {
    // Starts at the program's own location, so the current folder doesn't matter. For a program in
    // /games/build/bin it tries "content" in /games/build/bin, /games/build and /games, but not in
    // the root folder. Only if all fail is "content" taken relative to the current folder.
    const Path program = std::filesystem::canonical("/proc/self/exe");
    for (Path folder = program.parent_path(); folder != folder.root_path(); folder = folder.parent_path())
        if (std::filesystem::is_directory(folder / "content")) return folder / "content";
    return "content";
}

int RunProgram(const std::string& name, const std::filesystem::path& content, std::span<const char* const> words) {
    try {
        Assets::SetFolder(content);
        if (!Scene::Exists(Scene::NameOf(0)))
            throw std::runtime_error("The game's scenes are missing in " + std::filesystem::absolute(content).string());
        Options options = Options::Read(words);
        options.scene = FindScene(options.scene);
        if (!options.headless && !options.script.empty()) throw BadOption("--script needs --headless");
        Script script = ReadScript(options.script);
        return Play(name, options, std::move(script));
    } catch (const BadOption& problem) {
        std::cerr << problem.what() << std::endl;
        return 2;
    } catch (const std::exception& problem) {
        std::cerr << problem.what() << std::endl;
        return 1;
    }
}
