// Measures drawing a frame of a full room: 400 objects, all 41 pets and 20 effects; and the same room with everything
// out of view. The window is small, so that most of the time is spent in our own code and not in the software renderer,
// which fills the pixels.
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/Figure.h"
#include "engine/system/Random.h"

static void BuildRoom() {
    Random random(5);
    const auto place = [&](SceneObject* object) {
        object->SetPosition({random.Float(-11, 11), random.Float(-6, 5), random.Float(0, 10)});
    };
    SceneObject::Make("Camera")->Add<Camera>()->halfHeight = 7;
    const auto pictures = Assets::LoadAll<Artwork>("");
    for (int i = 0; i < 400; i++) {
        auto* thing = SceneObject::Make("Thing")->Add<Sprite>();
        thing->SetPicture(pictures[i % pictures.size()]);
        place(thing->Object());
    }
    for (const char* kind : {"SmallPet", "TallPet", "WingedPet"}) {
        const auto skeleton = Assets::Load<SkeletonData>(kind);
        for (const auto& type : skeleton->skins) {
            if (type->Name().find("Skins/") == std::string::npos) continue;
            auto* pet = SceneObject::Make("Pet")->Add<Figure>();
            pet->Restart(skeleton, type->Name(), "idle 1");
            place(pet->Object());
        }
    }
    for (int i = 0; i < 20; i++) {
        auto* effect = Template::Find("Particles/Hearts")->Copy()->Get<Particles>();
        effect->loop = true;
        place(effect->Object());
    }
}

static void FullRoom(benchmark::State& state) {
    Assets::SetFolder(SOURCE_FOLDER "/content");
    Frame::BeginRun();
    if (!Graphics::Ready()) return state.SkipWithError("there are no graphics here");
    Screen::SetSize(160, 90);
    BuildRoom();
    if (!state.range(0)) Camera::Main()->Object()->SetX(100);
    for (int i = 0; i < 120; i++) Frame::Run(1 / 60.f);
    Drawing::DrawScreen();
    Graphics::ThePainter().TakeDrawCalls();
    int64_t calls = 0;
    for (auto _ : state) {
        Frame::Run(1 / 60.f);
        Drawing::DrawScreen();
        calls += Graphics::ThePainter().TakeDrawCalls();
    }
    state.counters["draw calls"] = double(calls) / double(state.iterations());
    Frame::EndRun();
}
BENCHMARK(FullRoom)->ArgName("in view")->Arg(1)->Arg(0)->Unit(benchmark::kMicrosecond);
