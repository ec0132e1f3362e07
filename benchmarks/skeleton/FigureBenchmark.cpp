// Measures the skeletons of a full room: all pets, dressed, each with an animation clip on all ten tracks. Every frame
// advances the animations. With the argument `seen`, it also builds the triangles, which the game does only for visible
// pets.
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Figure.h"

static constexpr const char* DRESS[] = {"dressUp/Glasses", "dressUp/Earrings", "dressUp/Necklace",  "dressUp/Shoes",
                                        "dressUp/Shirts",  "dressUp/Skirts",   "dressUp/Hair_Edgy", "dressUp/Cloaks"};
static constexpr const char* CLIPS[] = {"walk 1",  "talk 1",  "wingIdle", "hair red", "hairShake",
                                        "panting", "happy 1", "nod",      "blink",    "look"};

// Adds one dressed pet for each pet skin of the skeleton. The names of pet skins contain "Skins/"; the other skins are
// clothes.
static void AddPets(const char* skeleton, SceneObject* room) {
    const auto data = Assets::Load<SkeletonData>(skeleton);
    if (!data) return;
    for (const auto& type : data->skins) {
        if (type->Name().find("Skins/") == std::string::npos) continue;
        auto skin = std::make_shared<Skin>("dressed");
        skin->Add(*type);
        for (const char* dress : DRESS)
            if (const auto clothes = data->FindSkin(dress)) skin->Add(*clothes);
        auto* pet = SceneObject::Make(type->Name(), room)->Add<Figure>();
        pet->Restart(data, "", "");
        pet->SetSkin(skin);
        for (int track = 0; track < 10; track++) pet->Play(CLIPS[track], true, track);
    }
}

static void RoomOfPets(benchmark::State& state) {
    const bool isSeen = state.range(0);
    Assets::SetFolder(SOURCE_FOLDER "/content");
    Frame::BeginRun();
    SceneObject* room = SceneObject::Make("room");
    for (const char* skeleton : {"SmallPet", "TallPet", "WingedPet"}) AddPets(skeleton, room);
    const auto pets = room->GetAllInChildren<Figure>();
    std::vector<SkeletonMesh> meshes(pets.size());
    for (auto _ : state)
        for (size_t i = 0; i < pets.size(); i++) {
            pets[i]->Step(1 / 60.f);
            if (isSeen) meshes[i].Build(pets[i]->Pose());
        }
    state.counters["pets"] = double(pets.size());
    Frame::EndRun();
}
BENCHMARK(RoomOfPets)->ArgName("seen")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);
