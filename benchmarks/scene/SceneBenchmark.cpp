// Measures the scene runtime: a frame with mostly idle components, a busy frame, and creating objects.
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/scene/Scene.h"

class Idle : public Component {
public:
    int coins = 0;
    std::string kind;
    // The listed names are also the keys with which the text in BuildScene sets these fields.
    AUTHORED(Component, coins, kind)
};

class Wanderer : public Component {
public:
    AUTHORED(Component)

protected:
    // Changes a position in every frame, so that FrameWith also measures the cost of moving
    // objects, unlike with Idle.
    void OnUpdate() override { Object()->SetX(Object()->Position().x + 0.01f); }
};

template <class T>
static void FrameWith(benchmark::State& state) {
    Frame::BeginRun();
    SceneObject* room = SceneObject::Make("room");
    // All things are children of one room, and the benchmark's argument is their number.
    for (int i = 0; i < state.range(0); i++) SceneObject::Make("thing", room)->Add<T>();
    for (auto _ : state) Frame::Run(1 / 60.f);
    Frame::EndRun();
}
BENCHMARK(FrameWith<Idle>)->Arg(10000)->Unit(benchmark::kMicrosecond);
BENCHMARK(FrameWith<Wanderer>)->Arg(1000)->Unit(benchmark::kMicrosecond);

static void BuildScene(benchmark::State& state) {
    Frame::BeginRun();
    std::string text = R"({"objects": [)";
    // Each round adds an object with one child, so the text describes 1000 objects in total.
    for (int i = 0; i < 500; i++)
        text +=
            R"({"name": "thing", "at": [1, 2, 3], "Idle": {"coins": 3, "kind": "toy"}, "children": [{"name": "part"}]},)";
    // Overwrites the comma after the last object, because JSON allows none before the closing
    // bracket.
    text.back() = ' ';
    text += "]}";
    for (auto _ : state) {
        Scene::Build(text);
        Frame::Run(1 / 60.f);
    }
    Frame::EndRun();
}
BENCHMARK(BuildScene)->Unit(benchmark::kMillisecond);

static void CopyAndDestroy(benchmark::State& state) {
    Frame::BeginRun();
    SceneObject* coin = SceneObject::Make("coin");
    coin->Add<Idle>();
    for (auto _ : state) {
        for (int i = 0; i < 100; i++) coin->Copy()->Destroy();
        // The frame is inside the measured loop, so any work that destroying leaves for the next
        // frame is counted too.
        Frame::Run(1 / 60.f);
    }
    Frame::EndRun();
}
BENCHMARK(CopyAndDestroy)->Unit(benchmark::kMicrosecond);
