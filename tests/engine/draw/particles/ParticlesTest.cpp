/*
 * Tests particle effects as components of scene objects: how they end, stop, pause, are copied,
 * and depend on the effects of their child objects. Most tests build a short effect with Make, let
 * game time pass with Advance, and look at the living particles or at which effects are left in
 * the scene.
 */
#include "engine/draw/particles/Particles.h"

#include "engine/scene/Template.h"
#include "engine/system/Clock.h"
#include "tests/TestRun.h"
#include "tests/engine/draw/TestOverlay.h"

namespace {

class ParticlesTest : public TestRun {
protected:
    // The five particles appear at once and live for 0.4 seconds, so the effect is over after that
    // time unless a test adds a rate or a loop.
    static Particles* Make(SceneObject* parent = nullptr) {
        auto* particles = SceneObject::Make("Effect", parent)->Add<Particles>();
        particles->duration = 0.1f;
        particles->bursts = {{0, 5.f}};
        particles->startLife = 0.4f;
        return particles;
    }
    static size_t Count() { return Scene::FindAll<Particles>(true).size(); }
};

TEST_F(ParticlesTest, FinishedEffectDestroysItsObject) {
    Particles* original = Make();
    original->atEnd = ParticlesEnd::DestroyObject;
    Make(original->Object())->startLife = 0.8f;
    int ended = 0;
    for (int i = 0; i < 1000; i++) {
        auto* copy = original->Object()->Copy()->Get<Particles>();
        copy->OnEnded.Add(nullptr, [&ended](Particles&) { ended++; });
    }
    // The parents' particles are gone after 0.4 seconds, but those of the children live until 0.8.
    Advance(0.6);
    // The original and its 1000 copies have two effects each, which makes 2002.
    EXPECT_EQ(Count(), 2002u) << "a finished effect must wait for its child effects before it is destroyed";
    Advance(0.4);
    EXPECT_EQ(ended, 1000);
    EXPECT_EQ(Count(), 0u);
}

TEST_F(ParticlesTest, StoppingAnEffectStopsItsChildEffects) {
    Particles *main = Make(), *child = Make(main->Object());
    main->loop = child->loop = true;
    main->rate = child->rate = 50;
    main->Play();
    Advance(0.3);
    EXPECT_GT(child->Living().size(), 5u);
    // This stops the main effect but not its child. The main effect still counts as playing as
    // long as the child does.
    main->StopAlone();
    Advance(0.5);
    EXPECT_TRUE(main->Living().empty());
    EXPECT_FALSE(child->Living().empty());
    EXPECT_TRUE(main->IsPlaying());
    main->Stop();
    // Stopping leaves the living particles alone, so their life is cut short here to end within
    // the next 0.05 seconds.
    for (Particle& particle : child->Living()) particle.left = 0.01f;
    Advance(0.05);
    EXPECT_FALSE(main->IsPlaying());
}

TEST_F(ParticlesTest, CopiedEffectStartsWhereTheCopyWasPlaced) {
    Particles* particles = Make();
    particles->rate = 100;
    particles->startSpeed = 0;
    SceneObject* copy = particles->Object()->Copy();
    // The copy is moved before its first frame. The way from the original's place must not count
    // as movement, or particles would be strewn between 0 and 50.
    copy->SetPosition({50, 0, 0});
    Advance(0.1);
    ASSERT_FALSE(copy->Get<Particles>()->Living().empty());
    for (const Particle& particle : copy->Get<Particles>()->Living()) EXPECT_EQ(particle.position.x, 50);
}

TEST_F(ParticlesTest, ParticleSizesOnACanvasAreConvertedFromUnitsToPixels) {
    SceneObject* canvas = SceneObject::Make("Canvas");
    canvas->Add<TestOverlay>();
    canvas->SetLocalScale(0.5f);
    for (const bool inWorld : {true, false}) {
        Particles* particles = Make(canvas);
        particles->inWorld = inWorld;
        particles->bursts = {{0, 1.f}};
        particles->spread = 0;
        particles->startSpeed = 4;
        particles->startSize = 0.2f;
        Advance(0.25);
        // After 0.25 seconds at speed 4 the particle is 1 unit up. That is 100 pixels, which the
        // canvas scale of 0.5 halves to 50.
        EXPECT_NEAR(particles->Bounds().Center().y, 50, 3) << inWorld;
        EXPECT_NEAR(particles->Bounds().width, 20, 0.1) << inWorld;
    }
}

TEST_F(ParticlesTest, EffectPausesWithTheGame) {
    Particles* particles = Make();
    particles->Play();
    Advance(0.05);
    const float left = particles->Living().front().left;
    Clock::SetTimeScale(0);
    // The particles have about 0.35 seconds left, so they would be gone by now if the effect
    // ignored the time scale.
    Advance(1);
    ASSERT_FALSE(particles->Living().empty());
    EXPECT_EQ(particles->Living().front().left, left);
}

// Otherwise, finished effects would pile up in the scene.
TEST_F(ParticlesTest, EveryEffectLoopsOrDestroysItselfAtTheEnd) {
    const auto effects = Template::FindAll("Particles");
    // Without a minimum, the test would pass if no effects were found at all.
    EXPECT_GE(effects.size(), 7u);
    for (const SceneObject* effect : effects) {
        const auto* particles = effect->Get<Particles>();
        ASSERT_TRUE(particles) << effect->Name();
        EXPECT_TRUE(particles->loop || particles->atEnd == ParticlesEnd::DestroyObject) << effect->Name();
    }
}

}  // namespace
