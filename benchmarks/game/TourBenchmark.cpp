// Finds frames that take too long. A player who owns everything visits every scene except the prototypes, opens the
// popups and scrolls through both rooms, and then does all of it again.
// Run it on an idle machine, since the measured time includes waiting for other threads. The GPU's work isn't measured.
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <chrono>
#include <fstream>
#include <iostream>
#include <thread>

#include "engine/app/Frame.h"
#include "engine/app/Script.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Assets.h"
#include "engine/system/Startup.h"
#include "game/Services.h"
#include "game/core/popups/PopupsManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/UnicornSkinController.h"
#include "game/world/CameraMovement.h"
#include "game/world/World.h"

namespace {

double MillisecondsOf(const std::function<void()>& work) {
    const auto begin = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
}

double ResidentMegabytes() {
    long pages = 0;
    std::ifstream("/proc/self/statm") >> pages >> pages;
    return double(pages) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

void BeginWithEverything() {
    Assets::SetFolder(SOURCE_FOLDER "/content");
    Startup::Use(Services);
    Frame::BeginRun();
    Screen::SetSize(1280, 720);
    Script::Read(SOURCE_FOLDER "/tests/players/everything.txt").Prepare();
    Startup::Begin();
    Scene::Load(0);
    Scene::ChangeIfAsked();
    Startup::FirstSceneIsThere();
}

// Distributes all clothes among the pets and saves what each pet wears, so that the pets are dressed in the room.
void DressPets() {
    const auto pets = AnimalController::Animals();
    size_t next = 0;
    for (const DressUpData& thing : DressUpDatabase::Instance()->defaultDressUps)
        pets[next++ % pets.size()]->skinController->AddClothesToCurrentSkin(thing, true);
}

void EnterDressed() {
    Scene::Load(Scenes::Room);
    for (int i = 0; i < 300; i++) Frame::Run(1 / 60.f);
    DressPets();
}

void EndRun() {
    Frame::EndRun();
    Startup::Use(nullptr);
}

class Tour {
public:
    double longestFrame = 0, longestChange = 0;

    void Go() {
        for (int scene = int(Scenes::Intro); scene <= int(Scenes::BodyPaint); scene++) {
            if (!Scene::Exists(Scene::NameOf(scene))) continue;
            Enter(Scenes(scene));
            if (Scenes(scene) == Scenes::Room || Scenes(scene) == Scenes::ArcadeRoom) LookAround();
            Enter(Scenes::Room);
        }
    }

private:
    static double DrawFrame() {
        const double drawing = MillisecondsOf([] {
            Frame::Run(1 / 60.f);
            glEnable(GL_RASTERIZER_DISCARD);
            Drawing::DrawScreen();
            glDisable(GL_RASTERIZER_DISCARD);
        });
        glFinish();
        return drawing + MillisecondsOf(Drawing::PrepareAhead);
    }

    // Waits between frames to keep to 60 per second, as in the game, since background threads work during this time.
    double RunFrame() {
        std::this_thread::sleep_until(due);
        due = std::chrono::steady_clock::now() + std::chrono::microseconds(1'000'000 / 60);
        return DrawFrame();
    }

    static void Note(double time, double& longest, double limit, const std::string& what) {
        longest = std::max(longest, time);
        if (time > limit) std::cerr << what << ": " << int(time) << " ms\n";
    }

    void Play(int frames, const std::string& what) {
        for (int i = 0; i < frames; i++) Note(RunFrame(), longestFrame, 16, what);
    }

    void Enter(Scenes scene) {
        const std::string name(NameOf(scene));
        AnimalSelection::SetSelectedAnimal({UnicornTypes::SmallBlue, UnicornCategory::Small});
        // Replaces the scene. The screen is black during this frame, so it may take longer than others.
        const double change = MillisecondsOf([=] {
            Scene::Load(scene);
            Frame::Run(1 / 60.f);
        });
        Note(change + DrawFrame(), longestChange, 300, "to " + name);
        constexpr int BEHIND_THE_CURTAIN = 15;
        for (int i = 0; i < BEHIND_THE_CURTAIN; i++) RunFrame();
        Play(90, name);
    }

    void LookAround() {
        for (const Popups popup : {Popups::Shop, Popups::Games, Popups::TuneHints, Popups::FreeDailyGift,
                                   Popups::WatchAdGetCoins, Popups::BonusCoins}) {
            const double opening = MillisecondsOf([=] { PopupsManager::ShowPopup(popup); });
            Note(opening + RunFrame(), longestFrame, 16, "opening " + std::string(NameOf(popup)));
            Play(45, std::string(NameOf(popup)));
            PopupsManager::CloseActivePopup();
            Play(30, "closing");
        }
        float x = 0;
        for (const float end : {-World::RoomWidthLeft(), World::RoomWidthRight()})
            for (const float step = end < 0 ? -0.4f : 0.4f; (end - x) / step > 0; x += step) {
                CameraMovement::SetPosition(x, true);
                Play(1, "scrolling at " + std::to_string(int(x)));
            }
    }

    std::chrono::steady_clock::time_point due;  // start time of the next frame
};

void WholeTour(benchmark::State& state) {
    BeginWithEverything();
    if (!Graphics::Ready()) return state.SkipWithError("there are no graphics here");
    Frame::Run(1 / 60.f);
    Drawing::DrawScreen();  // draws the splash screen
    Drawing::PrepareAhead();
    EnterDressed();
    Tour tour;
    for (auto _ : state)
        for (const std::string round : {"first", "second"}) {
            tour.Go();
            state.counters["MB after " + round] = ResidentMegabytes();
        }
    state.counters["longest frame, ms"] = tour.longestFrame;
    state.counters["longest change, ms"] = tour.longestChange;
    EndRun();
}
BENCHMARK(WholeTour)->Iterations(1)->Unit(benchmark::kSecond);

// Measures only the game logic of a frame in the full main room, without drawing and sound.
void RoomWithEverything(benchmark::State& state) {
    BeginWithEverything();
    EnterDressed();
    for (auto _ : state) Frame::Run(1 / 60.f);
    state.counters["pets"] = double(AnimalController::Animals().size());
    state.counters["times real time"] = {double(state.iterations()) / 60, benchmark::Counter::kIsRate};
    EndRun();
}
BENCHMARK(RoomWithEverything)->Unit(benchmark::kMicrosecond)->MinTime(2);

}  // namespace
