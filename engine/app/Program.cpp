#include "engine/app/Program.h"

#include <csignal>
#include <iostream>
#include <random>
#include <thread>

#include "engine/app/App.h"
#include "engine/app/Choice.h"
#include "engine/app/Desktop.h"
#include "engine/app/Frame.h"
#include "engine/app/Instance.h"
#include "engine/app/Options.h"
#include "engine/app/Script.h"
#include "engine/app/Window.h"
#include "engine/audio/Audio.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Scene.h"
#include "engine/system/Background.h"
#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "engine/system/Device.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "engine/system/Startup.h"

using namespace std::chrono_literals;
using SteadyClock = std::chrono::steady_clock;

namespace {

using Errors = std::vector<std::string>;

volatile std::sig_atomic_t wasSignalled = 0;

// INT and TERM end the game like the window's cross does, as long as this lives.
class Signals {
public:
    Signals() {
        wasSignalled = 0;
        struct sigaction action {};
        action.sa_handler = [](int) { wasSignalled = 1; };
        sigaction(SIGINT, &action, &oldInterrupt);
        sigaction(SIGTERM, &action, &oldTerminate);
    }
    ~Signals() {
        sigaction(SIGINT, &oldInterrupt, nullptr);
        sigaction(SIGTERM, &oldTerminate, nullptr);
    }

private:
    struct sigaction oldInterrupt, oldTerminate;
};

// Nothing of the last run is left when one begins, and nothing of this one when it has ended.
struct FreshRun {
    FreshRun() { Frame::BeginRun(); }
    ~FreshRun() { Frame::EndRun(); }
};

// The scene that holds everybody's services always comes first, and the wanted one follows at once.
void OpenScenes(const std::string& wanted) {
    Startup::Begin();
    Scene::Load(0);
    Scene::ChangeIfAsked();
    Startup::FirstSceneIsThere();
    if (wanted.empty()) return;
    Frame::Run(1.f / float(App::TargetFrameRate()));
    Scene::Load(wanted);
    Scene::ChangeIfAsked();
}

uint64_t NewSeed() {
    std::random_device source;
    return uint64_t(source()) << 32 | source();
}

void Apply(const Options& options) {
    App::Start(options.link, options.developer);
    for (const auto& [name, value] : options.choices) ChoiceBase::Make(name, value);
    if (options.size) Screen::SetSize(options.size->x, options.size->y);
    if (!options.language.empty()) Culture::SetCurrent(options.language);
    if (options.offline) Device::This().SetNetwork(NetworkKind::None);
    if (options.date) Clock::SetNow(*options.date);
    Random::Shared() = Random(options.seed ? *options.seed : NewSeed());
}

// --- With a window

void TakeLinks(Instance& instance, Window& window) {
    for (std::string& link : instance.TakeLinks()) {
        if (!link.empty()) App::OpenLink(std::move(link));
        window.ComeToFront();
    }
}

void PlayInWindow(Instance& instance, Window& window) {
    auto last = SteadyClock::now(), due = last;
    while (!App::IsAskedToQuit() && !wasSignalled) {
        TakeLinks(instance, window);
        window.Listen(App::IsPaused() ? 50ms : 0ms);
        if (App::IsPaused()) {
            last = SteadyClock::now();
            continue;
        }
        const auto now = SteadyClock::now();
        Frame::Run(std::chrono::duration<float>(now - std::exchange(last, now)).count());

        // The display sets the pace by itself where its own rate is the wanted one; then there is next to nothing left.
        const auto length = std::chrono::duration_cast<SteadyClock::duration>(1s) / App::TargetFrameRate();
        due = std::max(due + length, SteadyClock::now());
        if (due - SteadyClock::now() > length / 5) std::this_thread::sleep_until(due);
    }
}

// --- Headless: the same frames on a clock of their own

// Time stands still while other threads work, or each run would get their results in another frame.
void WaitForWork(const Script& script, const Errors& errors) {
    while (Background::IsBusy() && !wasSignalled) {
        script.Check(errors);
        std::this_thread::sleep_for(50us);
    }
}

void PlayScript(Script& script, const Errors& errors) {
    float length = 0;
    while (!App::IsAskedToQuit() && !wasSignalled) {
        WaitForWork(script, errors);
        script.Advance(length);
        script.Check(errors);
        length = 1.f / float(App::TargetFrameRate());
        if (App::IsPaused())
            Clock::SetNow(Clock::UtcNow() + length);
        else
            Frame::Run(length);
        if (script.IsOver()) App::Quit();
    }
}

// --- From start to end

// What went wrong while everybody was saving is a reason to look before the next start.
int QuitInOrder(const Errors& errors) {
    const size_t before = errors.size();
    Frame::Quit();
    Log::TellListeners();
    return errors.size() > before ? 1 : 0;
}

int Play(const std::string& name, const Options& options, Script script) {
    const Signals signals;
    std::unique_ptr<Instance> instance;
    std::unique_ptr<Window> window;
    Errors errors;
    const FreshRun run;
    if (!options.data.empty())
        Files::SetHome(options.data);
    else if (!options.headless)
        Files::SetHome(Files::UsersHome(name));
    instance = Instance::Take(Files::Home(), options.link);
    if (!instance) return 0;

    Log::SetFile(Files::Home() / "log.txt");
    Log::Listen([&](const LogLine& line) {
        if (line.kind != LogKind::Log && line.kind != LogKind::Warning) errors.push_back(line.text);
    });
    Apply(options);
    if (!options.headless) {
        window = std::make_unique<Window>(name, options.size, Files::Home() / "window.txt");
        Desktop::Connect();
        Audio::UseSpeakers();
        OpenScenes(options.scene);
        PlayInWindow(*instance, *window);
        return QuitInOrder(errors);
    }
    if (!options.date) Clock::SetNow(Clock::UtcNow());
    script.Prepare();
    OpenScenes(options.scene);
    PlayScript(script, errors);
    const int code = QuitInOrder(errors);
    script.Check(errors);
    return code;
}

// By name or by number.
std::string FindScene(const std::string& wanted) {
    const bool isNumber = wanted.find_first_not_of("0123456789") == wanted.npos && wanted.size() < 6;
    const std::string name = isNumber && !wanted.empty() ? Scene::NameOf(std::stoi(wanted)) : wanted;
    if (!wanted.empty() && !Scene::Exists(name)) throw BadOption("There is no scene " + wanted);
    return name;
}

Script ReadScript(const std::filesystem::path& file) {
    try {
        return file.empty() ? Script() : Script::Read(file);
    } catch (const ScriptError& problem) {
        throw BadOption(problem.what());
    }
}

}  // namespace

std::filesystem::path ContentFolder() {
    const Path program = std::filesystem::canonical("/proc/self/exe");
    for (Path folder = program.parent_path(); folder != folder.root_path(); folder = folder.parent_path())
        if (std::filesystem::is_directory(folder / "content")) return folder / "content";
    return "content";
}

int RunProgram(const std::string& name, const std::filesystem::path& content, std::span<const char* const> words) {
    try {
        Assets::SetFolder(content);
        Options options = Options::Read(words);
        options.scene = FindScene(options.scene);
        if (!options.headless && !options.script.empty()) throw BadOption("--script is played --headless only");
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
