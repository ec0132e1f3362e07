// Measures a frame of the colouring scene while a finger moves the largest brush over the whole canvas. The window is
// small, so that the software renderer, which fills the pixels, takes little of the measured time.
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Touches.h"
#include "game/core/flow/Scenes.h"
#include "game/styling/colouring/ColoringController.h"
#include "sdk/core/save/SavedData.h"

static void RubColour(benchmark::State& state) {
    Assets::SetFolder(SOURCE_FOLDER "/content");
    Frame::BeginRun();
    if (!Graphics::Ready()) return state.SkipWithError("there are no graphics here");
    Screen::SetSize(160, 90);
    SavedData::Init();
    Scene::Load(Scenes::Drawing);
    for (int i = 0; i < 60; i++) Frame::Run(1 / 60.f);
    Coloring::ColoringController& easel = *Coloring::ColoringController::Instance();
    easel.OpenPicture(0);
    Frame::Run(1 / 60.f);
    easel.Brush(Coloring::BrushSize::Large);
    easel.ChoosePaletteItem(Coloring::PaletteType(state.range(0)), 0);
    Touches::Press(1, {86, 80});
    float turn = 0;
    const auto rub = [&] {
        Frame::Run(1 / 60.f);
        Drawing::DrawScreen();
        turn += 0.2f;
        Touches::Move(1, {86 + 40 * std::sin(turn), 45 + 35 * std::cos(turn / 7)});
    };
    for (int i = 0; i < 10; i++) rub();
    if (!easel.paintbrush->HasPainted()) state.SkipWithError("the finger missed the picture");
    for (auto _ : state) rub();
    Frame::EndRun();
}
BENCHMARK(RubColour)->ArgName("glitter")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond)->UseRealTime();
