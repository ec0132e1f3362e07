// Measures a fixed physics step of a full main room: 41 walking pets with their touch shapes, two ball pits, 40 coins
// and the furniture.
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"

namespace {

// Makes a body with a frictionless sphere and returns its object, so that callers can add more
// components or adjust the body.
SceneObject* MakeBall(std::string name, Vector3 position, float radius, float bounce) {
    SceneObject* ball = SceneObject::Make(std::move(name));
    ball->SetPosition(position);
    ball->Add<Body>();
    ball->Add<BodySphere>()->radius = radius;
    ball->Get<BodySphere>()->surface = {.friction = 0, .bounce = bounce};
    return ball;
}

void MakeWall(Vector3 position, Vector3 size, Vector3 angles = {0, 0, 0}) {
    SceneObject* wall = SceneObject::Make("Wall");
    wall->SetPosition(position);
    wall->SetAngles(angles);
    wall->Add<BodyBox>()->size = size;
}

void MakeBallPit(float x) {
    for (float side : {-1.f, 1.f}) {
        MakeWall({x + side * 1.1f, 0.5f, 0}, {0.2f, 3, 2});
        MakeWall({x, 0.5f, side * 0.6f}, {2, 3, 0.2f});
    }
    for (int i = 0; i < 40; i++)
        MakeBall("Ball", {x + 0.4f * float(i % 5 - 2), 0.5f + 0.3f * float(i / 5), 0}, 0.15f, 0.5f);
}

}  // namespace

static void StepOfAFullRoom(benchmark::State& state) {
    Frame::BeginRun();
    MakeWall({0, -0.5f, 0}, {60, 1, 20}, {20, 0, 0});
    std::vector<SceneObject*> pets;
    for (int i = 0; i < 41; i++) {
        // Neighbours are 1 apart in x, more than the diameter of 0.8, so no two pets overlap at
        // the start.
        pets.push_back(MakeBall("Pet", {float(i) - 20, 2, float(i % 5) - 2}, 0.4f, 0));
        pets.back()->Get<Body>()->frozenTurn = ALL_AXES;
        pets.back()->Add<TouchCircle>();
    }
    // These coins have touch shapes but no bodies.
    for (int i = 0; i < 40; i++) SceneObject::Make("Coin")->Add<TouchCircle>();
    for (int i = 0; i < 60; i++) {
        SceneObject* toy = SceneObject::Make("Toy");
        toy->SetPosition({float(i) - 30, 1, 0});
        toy->Add<BodyBox>()->trigger = true;
        toy->Add<TouchBox>();
    }
    MakeBallPit(-10);
    MakeBallPit(10);
    for (auto _ : state) {
        for (SceneObject* pet : pets) {
            // Looks for contacts just below each pet, with a sphere of the pet's own radius
            // lowered by 0.05. DoNotOptimize keeps the compiler from dropping the unused results.
            for (int i = 0; i < 2; i++)
                benchmark::DoNotOptimize(Physics::SphereTouches(pet->Position() - Vector3(0, 0.05f, 0), 0.4f, 1));
            // Drag and scale are written before every step, so their cost is part of the result.
            // The scale follows the depth: 1.02 at z = 2 and 0.98 at z = -2.
            pet->Get<Body>()->drag = 5;
            pet->SetLocalScale(1 + 0.01f * pet->Position().z);
        }
        Physics::Step();
    }
    Frame::EndRun();
}
BENCHMARK(StepOfAFullRoom)->Unit(benchmark::kMicrosecond);

// Measures a physics step with 200 coins that lie on the floor. Their bodies either sleep or are kept awake by a force
// that is too weak to move them.
static void StepOfRestingBodies(benchmark::State& state, bool areKeptAwake) {
    Frame::BeginRun();
    MakeWall({0, -0.5f, 0}, {60, 1, 20});
    std::vector<Body*> coins;
    // Ten rows of twenty coins, 1 apart. The floor's top is at height 0 and a coin's radius is
    // 0.25, so the coins start resting on it and needn't fall first.
    for (int i = 0; i < 200; i++)
        coins.push_back(MakeBall("Coin", {float(i % 20) - 10, 0.25f, float(i / 20) - 5}, 0.25f, 0)->Get<Body>());
    // Gives the bodies time to come to rest before the measurement begins.
    for (int i = 0; i < 50; i++) Physics::Step();
    for (auto _ : state) {
        if (areKeptAwake)
            for (Body* coin : coins) coin->AddForce({0, -0.01f, 0});
        Physics::Step();
    }
    Frame::EndRun();
}
BENCHMARK_CAPTURE(StepOfRestingBodies, asleep, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(StepOfRestingBodies, awake, true)->Unit(benchmark::kMicrosecond);

static void WhoIsUnderTheFinger(benchmark::State& state) {
    Frame::BeginRun();
    for (int i = 0; i < 200; i++) {
        SceneObject* toy = SceneObject::Make("Toy");
        // The toys form a line from x = 0 to 39.8, and their depths cycle from 0 to 6, so that
        // toys close to each other differ in depth.
        toy->SetPosition({0.2f * float(i), 0, float(i % 7)});
        toy->Add<TouchBox>();
    }
    // The box is centred on toy 100, since 0.2 * 100 = 20, with candidates on both sides of it.
    for (auto _ : state) benchmark::DoNotOptimize(TouchShape::FindInBox({20, 0}, {0.5f, 0.5f}).Front());
    Frame::EndRun();
}
BENCHMARK(WhoIsUnderTheFinger)->Unit(benchmark::kMicrosecond);
