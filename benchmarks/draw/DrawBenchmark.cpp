// What a frame of a full room costs to judge and to draw: 400 pictures, 41 pets of 40 parts each, 20 effects; and the
// same room with everything out of view. The window is small, so that filling its pixels doesn't hide our own work.
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/system/Random.h"

// Many pictures in one renderer: a pet's parts, an effect's particles.
class Swarm : public Renderer {
public:
    int count = 40;
    std::vector<std::shared_ptr<Artwork>> pictures;
    AUTHORED(Renderer, count)

    void Paint(Painter& painter) const override {
        Brush brush = TheBrush();
        for (int i = 0; i < count; i++) {
            brush.picture = pictures[i % pictures.size()].get();
            painter.Quad({float(i % 7) * 0.2f - 1, float(i % 5) * 0.3f - 1, 0.5f, 0.5f}, brush);
        }
    }

protected:
    Rect Extents() const override { return {-1, -1, 2, 2}; }
};

static std::vector<std::shared_ptr<Artwork>> MakePictures(int count) {
    std::vector<std::shared_ptr<Artwork>> pictures;
    for (int i = 0; i < count; i++) {
        const std::string size = std::to_string(40 + i * 7 % 200);
        pictures.push_back(Artwork::FromSvg(R"(<svg xmlns="http://www.w3.org/2000/svg" width=")" + size +
                                            R"(" height=")" + size +
                                            R"("><circle cx="20" cy="20" r="18" fill="#FF9ACB"/></svg>)"));
    }
    return pictures;
}

static void BuildRoom() {
    const auto pictures = MakePictures(300);
    Random random(5);
    const auto place = [&](SceneObject* object) {
        object->SetPosition({random.Float(-9, 9), random.Float(-5, 5), random.Float(0, 10)});
    };
    SceneObject::Make("Camera")->Add<Camera>();
    for (int i = 0; i < 400; i++) {
        SceneObject* object = SceneObject::Make("Picture");
        place(object);
        object->Add<Sprite>()->SetPicture(pictures[i % pictures.size()]);
    }
    for (int i = 0; i < 61; i++) {
        SceneObject* object = SceneObject::Make(i < 41 ? "Pet" : "Effect");
        place(object);
        auto* swarm = object->Add<Swarm>();
        swarm->pictures = {pictures.begin() + i, pictures.begin() + i + 24};
        if (i >= 41) swarm->SetMaterial(std::make_shared<Material>(MaterialKind::Additive));
    }
}

static void FullRoom(benchmark::State& state) {
    Frame::BeginRun();
    Screen::SetSize(160, 90);
    Scene::Build(R"({"objects": []})");
    BuildRoom();
    if (!state.range(0)) Camera::Main()->Object()->SetX(100);
    Drawing::DrawScreen();
    int64_t calls = 0;
    Graphics::ThePainter().TakeDrawCalls();
    for (auto _ : state) {
        for (Swarm* pet : Scene::FindAll<Swarm>()) pet->Object()->SetX(pet->Object()->Position().x + 0.0001f);
        Drawing::UpdateSeen();
        Drawing::DrawScreen();
        calls += Graphics::ThePainter().TakeDrawCalls();
    }
    state.counters["draw calls"] = double(calls) / double(state.iterations());
    Frame::EndRun();
}
BENCHMARK(FullRoom)->ArgName("in view")->Arg(1)->Arg(0)->Unit(benchmark::kMicrosecond);
