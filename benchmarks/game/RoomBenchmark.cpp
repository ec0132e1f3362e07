// Measures a frame of the real main room with all game rules: fifteen pets in view, forty rolling coins, and four
// hundred objects. The window is small, so that the software renderer, which fills the pixels, takes little of the
// measured time.
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Template.h"
#include "engine/system/Random.h"
#include "game/core/flow/Scenes.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/pets/AnimalController.h"
#include "game/world/World.h"

// Makes no pets itself but only writes saved values, so it has to run after SavedData::Init and
// before Scene::Load.
static void MoveIn(Random& random) {
    for (const char* key : {"ArcadeEntranceUnlocked", "BackstageVisited"}) SavedData::SetInt(key, 1);
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto type = UnicornTypes(i);
        if (type == UnicornTypes::None) continue;
        PlayerDataManager::SetAnimalLifeType(type, AnimalLifeTypes::Adult);
        // The key is the type's name with the letter of the axis directly behind it: a type named
        // SmallBlue gets SmallBluex and SmallBluez.
        SavedData::SetDouble(std::string(NameOf(type)) + "x", random.Float(-14, 14));
        SavedData::SetDouble(std::string(NameOf(type)) + "z", random.Float(-3, 2));
    }
}

static void FamilyAtHome(benchmark::State& state) {
    Assets::SetFolder(SOURCE_FOLDER "/content");
    Frame::BeginRun();
    // Only the drawn variant needs graphics. With the argument 0 the painter is never touched, and
    // the game logic is measured alone.
    if (state.range(0) && !Graphics::Ready()) return state.SkipWithError("there are no graphics here");
    Screen::SetSize(160, 90);
    SavedData::Init();
    // The constant seed gives both variants the same sequence of positions, which keeps their
    // times comparable.
    Random random(5);
    MoveIn(random);
    Scene::Load(Scenes::Room);
    for (int i = 0; i < 120; i++) Frame::Run(1 / 60.f);
    // In a window of 160 by 90, a half height of 10 means a half width of 10 * 160 / 90, about
    // 17.8. That covers the pets' saved range of 14 and the papers' range of 17 to either side of
    // 0.
    Camera::Main()->halfHeight = 10;
    for (int i = 0; i < 400; i++)
        Template::Find("Room/Paper")->CopyAt({random.Float(-17, 17), random.Float(-3, 1), random.Float(-4, 3)});
    World::Instance()->SpawnCoins(40, Vector3(0));
    for (int i = 0; i < 60; i++) Frame::Run(1 / 60.f);
    // Empties the counter, so that the average below contains only the draw calls of measured
    // frames.
    if (state.range(0)) Graphics::ThePainter().TakeDrawCalls();
    for (auto _ : state) {
        Frame::Run(1 / 60.f);
        if (state.range(0)) Drawing::DrawScreen();
    }
    state.counters["pets"] = AnimalController::TotalAnimalCount();
    state.counters["draw calls"] =
        state.range(0) ? double(Graphics::ThePainter().TakeDrawCalls()) / double(state.iterations()) : 0;
    Frame::EndRun();
}
BENCHMARK(FamilyAtHome)->ArgName("drawn")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond)->MinTime(3);
