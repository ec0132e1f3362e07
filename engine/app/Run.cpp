/*
 * Sets a run up, moves it on and ends it. Apply directs the log to its file before the app,
 * settings, clock and random numbers are set up, OpenScenes then loads the scenes, and Step
 * advances the game by one frame of the target length. A log listener that holds `this` collects
 * the errors that Quit counts, so the object must live as long as lines can reach it.
 */
#include "engine/app/Run.h"

#include <random>

#include "engine/app/App.h"
#include "engine/app/CrashReport.h"
#include "engine/app/Frame.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "engine/system/Device.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "engine/system/Setting.h"
#include "engine/system/Startup.h"

static uint64_t NewSeed() {
    std::random_device source;
    // One call gives 32 bits, so two make the seed; the cast must come before the shift, which
    // needs a 64-bit value.
    return uint64_t(source()) << 32 | source();
}

static float FrameLength() {
    return 1.f / float(App::TargetFrameRate());
}

Run::Run() {
    Frame::BeginRun();
}

Run::~Run() {
    Frame::EndRun();
}

void Run::Apply(const Options& options) {
    Log::SetFile(Files::Home() / "log.txt");
    CrashReport::Install();
    Log::Listen([this](const LogLine& line) {
        if (line.kind != LogKind::Log && line.kind != LogKind::Warning) errors.push_back(line.text);
    });
    App::Start(options.link, options.developer);
    for (const auto& [name, value] : options.settings) SettingBase::Set(name, value);
    if (options.size) Screen::SetSize(options.size->x, options.size->y);
    if (!options.language.empty()) Culture::SetCurrent(options.language);
    if (options.offline) Device::This().SetNetwork(NetworkKind::None);
    if (options.date || options.headless) Clock::SetNow(options.date.value_or(Clock::UtcNow()));
    Random::Shared() = Random(options.seed ? *options.seed : NewSeed());
}

void Run::OpenScenes(const std::string& wanted) {
    Startup::Begin();
    Scene::Load(0);
    Scene::ChangeIfAsked();
    Startup::FirstSceneIsThere();
    if (wanted.empty()) return;
    Frame::Run(FrameLength());
    Scene::Load(wanted);
    Scene::ChangeIfAsked();
}

float Run::Step() {
    const float length = FrameLength();
    // No frame runs while the game is paused, so the clock is moved on here instead.
    if (App::IsPaused())
        Clock::SetNow(Clock::UtcNow() + length);
    else
        Frame::Run(length);
    return length;
}

bool Run::Quit() {
    const size_t before = errors.size();
    Frame::Quit();
    // Must come before the comparison, so that errors logged while quitting are in the list.
    Log::TellListeners();
    return errors.size() == before;
}
