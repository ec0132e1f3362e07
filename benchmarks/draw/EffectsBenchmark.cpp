// Measures small effects and texts: twenty particle bursts, and a hundred panels with letters.
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/particles/Particles.h"
#include "engine/draw/text/Label.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Template.h"

// Puts twenty copies of one looping effect into the scene and times whole frames, without any
// drawing.
static void MoveParticles(benchmark::State& state) {
    Assets::SetFolder(SOURCE_FOLDER "/content");
    Frame::BeginRun();
    const SceneObject* confetti = Template::Find("Particles/Confetti");
    for (int i = 0; i < 20; i++) {
        auto* effect = confetti->Copy()->Get<Particles>();
        // Looping keeps the effects going, so that frames late in the measurement still have
        // particles to move.
        effect->loop = true;
        effect->rate = 40;
    }
    // 120 frames of 1/60 s are two simulated seconds, so the first measured frames don't fall into
    // the build-up of the particles.
    for (int i = 0; i < 120; i++) Frame::Run(1 / 60.f);
    for (auto _ : state) Frame::Run(1 / 60.f);
    Frame::EndRun();
}
BENCHMARK(MoveParticles)->Unit(benchmark::kMicrosecond);

static void PaintLabels(benchmark::State& state) {
    Assets::SetFolder(SOURCE_FOLDER "/content");
    Frame::BeginRun();
    if (!Graphics::Ready()) return state.SkipWithError("there are no graphics here");
    std::vector<Label*> labels;
    for (int i = 0; i < 100; i++) {
        labels.push_back(SceneObject::Make("panel")->Add<Label>());
        labels.back()->SetText("<mspace=0.7em>SunDropSunDropSunDropSunD");
    }
    const auto target = Texture::Target(64, 64);
    Painter& painter = Graphics::ThePainter();
    for (auto _ : state) {
        // Begin and End belong to each measured round: its time covers one pass into the 64 by 64
        // target with a hundred labels, and no Frame::Run.
        painter.Begin(View::Of({0, 0, 10, 10}, 64, 64), target.get());
        for (const Label* label : labels) label->Paint(painter);
        painter.End();
    }
    Frame::EndRun();
}
BENCHMARK(PaintLabels)->Unit(benchmark::kMicrosecond);
