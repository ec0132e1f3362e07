// Particle effects with sounds.
#include "game/core/motion/ParticleEffects.h"
#include "game/core/services/DebugTracer.h"
#include "tests/engine/audio/Listening.h"

// Builds a hammer with a start effect and an end effect. The particles do not play on their own,
// so any that are seen were started by `ParticleEffects`. The tones are set in code after the
// scene is built.
class ParticleEffectsTest : public Listening {
protected:
    ParticleEffectsTest() {
        Scene::Build(R"({"objects": [{"name": "sounds", "SoundController": {}},
            {"name": "hammer", "ParticleEffects": {
                "startParticles": {"startDelay": 0.5, "particles": ["dust"], "delay": 1},
                "endParticles": {"startDelay": 0.5, "particles": ["stars"]}},
             "children": [{"name": "dust", "Particles": {"playWhenShown": false, "duration": 0.2}},
                          {"name": "stars", "Particles": {"playWhenShown": false, "duration": 0.2}}]}]})");
        effects = Scene::Find<ParticleEffects>();
        effects->startParticles.sfx = effects->startParticles.delayedSfx = Tone(0.2);
        effects->endParticles.sfx = Tone(0.2);
    }
    static bool Plays(const char* name) { return Scene::FindByName(name)->Get<Particles>()->IsPlaying(); }

    ParticleEffects* effects;
};

TEST_F(ParticleEffectsTest, EffectsAndSoundsStartAfterTheirDelays) {
    effects->PlayEffects();
    std::vector<int> begins;  // the frames in which a sound becomes audible
    bool wasLoud = false, hadDust = false, hadStars = false;
    // Listens frame by frame and notes each change from silence to sound. A tone lasts 0.2
    // seconds, or 12 frames at 60 a second, so the three tones stay separate.
    Listen(2.5, [&](int frame) {
        const bool isLoud = Now().Both() > 0.1;
        if (isLoud && !wasLoud) begins.push_back(frame - 1);
        wasLoud = isLoud;
        // Dust is due at frame 30 and the stars at frame 120; one frame of tolerance is left for
        // each.
        EXPECT_FALSE(Plays("dust") && frame < 29);
        EXPECT_FALSE(Plays("stars") && frame < 119);
        hadDust |= Plays("dust");
        hadStars |= Plays("stars");
    });
    ASSERT_EQ(begins.size(), 3u);
    // The first sound follows the start delay of 0.5 seconds, at frame 30. The delayed sound comes
    // one second later, at 90, and the end effect after its own 0.5 seconds, at 120.
    for (int i = 0; i < 3; i++) EXPECT_NEAR(begins[size_t(i)], (std::array{30, 90, 120})[size_t(i)], 2);
    EXPECT_TRUE(hadDust && hadStars);
}

TEST_F(ParticleEffectsTest, EffectStoppedBeforeItsStartNeverPlays) {
    effects->PlayEffects();
    Advance(0.3);
    effects->StopEffects();
    // A result of -1 means that no sound was heard at all.
    EXPECT_EQ(Listen(3).first, -1);
    effects->PlayStartEffects();
    // After 0.6 seconds the tone that began at 0.5 is still sounding, so the stop must cut it off
    // instead of letting it run out.
    Advance(0.6);
    EXPECT_GT(Now().Both(), 0.1);
    effects->StopEffects();
    Advance(0.05);
    EXPECT_EQ(Now().Both(), 0);
}

namespace Toys {
struct Swing {
    // Appending an empty string leaves work to do after the call, so the call is not the last act
    // of the function. Together with `noinline` this keeps a stack frame of its own for each
    // function.
    [[gnu::noinline]] static std::string Push() { return DebugTracer::GetStackTraceString() + ""; }
    [[gnu::noinline]] static std::string Play() { return Push() + ""; }
};
}  // namespace Toys

TEST(DebugTracerTest, StackTraceListsTheCallingFunctions) {
    const std::string table = Toys::Swing::Play();
    EXPECT_TRUE(table.starts_with("Call Stack\n---"));
    // The pattern has to match the whole table, and a dot does not match a line break, hence
    // `(.|\n)*` around the row.
    EXPECT_TRUE(
        testing::internal::RE::FullMatch(table, testing::internal::RE("(.|\n)*Toys +\\|  Swing +\\|  Play +\n(.|\n)*")))
        << table;
    // The function that asks for the trace is itself left out; the list begins with its caller.
    EXPECT_EQ(table.find("Push"), table.npos);
}
