/*
 * Runs the particle simulation on its own, without a scene or a clock. A test fills in the
 * settings, starts a flow with Play and moves it on with Advance, which gets the time step and the
 * emitter's matrix. It then counts the particles or reads their positions and remaining life,
 * which the flow keeps in a public list.
 */
#include "engine/draw/particles/ParticleFlow.h"

#include <gmock/gmock.h>

namespace {

const Matrix HERE{1};

// Emission lasts half a second and, unless a test adds a rate, consists of one burst at the very
// start.
ParticleSettings Burst(int count, float life) {
    ParticleSettings settings;
    settings.duration = 0.5f;
    settings.bursts = {{0, float(count)}};
    settings.startLife = life;
    return settings;
}

// Returns how many seconds the effect lasts, and the largest number of particles that exist at once.
std::pair<float, size_t> LifeOf(const ParticleSettings& settings, float step) {
    ParticleFlow flow;
    flow.Play();
    size_t most = 0;
    float seconds = 0;
    // The limit of 60 seconds keeps an effect that never ends from hanging the test.
    for (; !flow.IsOver() && seconds < 60; seconds += step) {
        flow.Advance(settings, step, HERE);
        most = std::max(most, flow.particles.size());
    }
    return {seconds, most};
}

TEST(ParticleFlowTest, EffectIsTheSameForAnyStepSize) {
    ParticleSettings settings = Burst(10, 1);
    settings.rate = 20;
    // The last particles appear at about 0.5 seconds and live for 1 second, which gives 1.5. The
    // burst of 10 and 20 * 0.5 = 10 more by rate make 20 at once.
    EXPECT_NEAR(LifeOf(settings, 1 / 60.f).first, 1.5f, 0.06f);
    EXPECT_EQ(LifeOf(settings, 2).first, 2);
    EXPECT_EQ(LifeOf(settings, 1 / 60.f).second, 20u);

    // Many small steps leave the same particles as one large step of equal total time.
    ParticleFlow fine, coarse;
    fine.Play();
    coarse.Play();
    // At 0.7 seconds the emission is over but no particle has died yet, so both flows must hold
    // all 20.
    for (int i = 0; i < 60; i++) fine.Advance(settings, 0.7f / 60, HERE);
    coarse.Advance(settings, 0.7f, HERE);
    ASSERT_EQ(fine.particles.size(), coarse.particles.size());
    for (size_t i = 0; i < fine.particles.size(); i++)
        EXPECT_NEAR(fine.particles[i].left, coarse.particles[i].left, 0.001f);
}

TEST(ParticleFlowTest, RateAndBurstsGiveTheExpectedNumberOfParticles) {
    ParticleSettings settings = Burst(3, 100);
    settings.bursts.push_back({0.25f, 4.f});
    settings.rate = 10;
    // At 0.3 seconds, for example, there are 3 + 4 from the bursts and 10 * 0.3 = 3 by rate, so
    // 10. After 0.5 seconds nothing is added.
    const std::pair<float, size_t> untilThen[] = {{0.1f, 4}, {0.3f, 10}, {0.5f, 12}, {3, 12}};
    for (const auto& [seconds, count] : untilThen) {
        ParticleFlow flow;
        flow.Play();
        // The extra millisecond keeps rounding from losing a particle that is due exactly at this
        // time.
        flow.Advance(settings, seconds + 0.001f, HERE);
        EXPECT_EQ(flow.particles.size(), count) << seconds;
    }
    settings.loop = true;
    ParticleFlow flow;
    flow.Play();
    flow.Advance(settings, 1.499f, HERE);
    // Three rounds have begun, at 0, 0.5 and 1 second, each with 7 particles from bursts. The rate
    // adds 14, as the 15th is due at 1.5 seconds.
    EXPECT_EQ(flow.particles.size(), 3 * 7 + 14u);
    settings.loop = false;
    flow.Advance(settings, 1, HERE);
    EXPECT_FALSE(flow.IsEmitting());
}

TEST(ParticleFlowTest, StopEndsTheEmissionButNotTheParticles) {
    ParticleSettings settings = Burst(0, 1);
    settings.loop = true;
    settings.rate = 100;
    settings.limit = 30;
    ParticleFlow flow;
    flow.Play();
    // The rate alone would give 90 particles by now, so the limit is what holds them at 30.
    flow.Advance(settings, 0.9f, HERE);
    EXPECT_EQ(flow.particles.size(), 30u);
    flow.Stop();
    EXPECT_FALSE(flow.IsOver());
    // No particle has more than 1 second left, so a tenth of it is over within the 0.11 seconds
    // below.
    for (Particle& particle : flow.particles) particle.left *= 0.1f;
    flow.Advance(settings, 0.11f, HERE);
    EXPECT_TRUE(flow.IsOver());
}

TEST(ParticleFlowTest, PrewarmedEffectStartsWithParticles) {
    ParticleSettings settings = Burst(0, 4);
    settings.loop = settings.prewarm = true;
    settings.rate = 10;
    ParticleFlow flow;
    flow.Play();
    // No time passes, so the particles can come only from prewarming: 10 per second, living 4
    // seconds each, make about 40.
    flow.Advance(settings, 0, HERE);
    EXPECT_NEAR(flow.particles.size(), 40, 1);
}

TEST(ParticleFlowTest, ParticlesFlyInTheDirectionThatTheEmitterFaces) {
    ParticleSettings settings = Burst(1, 10);
    settings.spread = 0;
    settings.startSpeed = 2;
    const auto placed = [](Vector3 position, float turn, Vector3 scale) {
        return glm::scale(glm::rotate(glm::translate(Matrix(1), position), glm::radians(turn), Vector3(0, 0, 1)),
                          scale);
    };
    struct Case {
        Vector3 shapeAngles;
        Matrix place;
        Vector2 after1Second;
    };
    // Unturned, a particle flies up at 2 units per second, and 90 degrees about z turn it to the
    // left. A mirrored emitter sends it right instead, to 5 + 2 = 7. The emitter's scale applies
    // to the distance too: 5 - 2 * 3 = -1.
    const Case cases[] = {
        {{0, 0, 0}, HERE, {0, 2}},
        {{0, 0, 90}, HERE, {-2, 0}},
        {{0, 180, 90}, HERE, {2, 0}},
        {{0, 0, 90}, placed({5, 1, 0}, 0, {-1, 1, 1}), {7, 1}},
        {{0, 0, 0}, placed({5, 1, 0}, 90, {3, 3, 1}), {-1, 1}},
    };
    for (const Case& one : cases) {
        settings.shapeAngles = one.shapeAngles;
        ParticleFlow flow;
        flow.Play();
        flow.Advance(settings, 1, one.place);
        ASSERT_EQ(flow.particles.size(), 1u);
        const Vector2 position = flow.particles[0].position;
        EXPECT_LT(glm::distance(position, one.after1Second), 0.01f) << position.x << ", " << position.y;
    }
}

TEST(ParticleFlowTest, FastObjectLeavesAnEvenTrail) {
    ParticleSettings settings = Burst(0, 10);
    settings.rate = 50;
    settings.startSpeed = 0;
    ParticleFlow flow;
    flow.Play();
    // This empty step tells the flow where the emitter starts. The next one moves it by 10 units
    // while 10 particles appear, so they must lie 1 unit apart rather than in a heap.
    flow.Advance(settings, 0, HERE);
    flow.Advance(settings, 0.2f, glm::translate(Matrix(1), {10, 0, 0}));
    ASSERT_EQ(flow.particles.size(), 10u);
    for (int i = 0; i < 10; i++) EXPECT_NEAR(flow.particles[i].position.x, i + 1, 0.01f);
}

TEST(GradientTest, InterpolatesColoursAndAlphaSeparately) {
    const Gradient gradient({{0, {0, 0, 0}}, {0.25f, {1, 0, 0}}, {0.5f, {1, 0, 0}}, {1, {1, 1, 1}}},
                            {{0.25f, 0}, {0.6f, 1}});
    EXPECT_EQ(gradient.At(0), (Color{0, 0, 0, 0}));
    EXPECT_EQ(gradient.At(0.25f), (Color{1, 0, 0, 0}));
    // The colour is halfway between the keys at 0.5 and 1, while alpha is past its last key at 0.6
    // and stays 1.
    EXPECT_EQ(gradient.At(0.75f), (Color{1, 0.5f, 0.5f, 1}));
    EXPECT_EQ(Gradient(Color{1, 0, 1, 0.5f}).At(0.3f), (Color{1, 0, 1, 0.5f}));
}

}  // namespace
