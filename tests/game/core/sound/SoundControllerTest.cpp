// Playing sound effects by name.
#include "game/core/sound/SoundController.h"

#include <numeric>

#include "engine/audio/SoundFile.h"
#include "engine/scene/Template.h"
#include "engine/system/Random.h"
#include "sdk/core/save/Indicators.h"
#include "tests/engine/audio/Listening.h"

// Uses a small table of sounds: the first entry, AnimalConversation, has no clip, the next four
// have a tone of one second, and other sounds such as ButtonClick have no entry at all.
class SoundControllerTest : public Listening {
protected:
    SoundControllerTest() {
        Scene::Build(R"({"name": "services", "SoundController": {"sounds": [{"type": "AnimalConversation"}]}})");
        controller = SoundController::Instance();
        // Appended in the order of their numbers, as in the real table, where a sound's number is
        // its index.
        for (int i = 1; i < 5; i++) controller->sounds.push_back({Sounds(i), {Tone(1)}});
    }

    // Similarity of two sounds: 1 for the same waveform, about 0 for unrelated sounds.
    static double Likeness(const SoundClip& one, const SoundClip& other) {
        std::vector<double> waves[2];
        for (const SoundClip* clip : {&one, &other}) {
            const auto samples = ReadSound(Assets::Folder() + "/sounds/" + clip->Name() + ".ogg").values;
            // The comparison serves as the index: false puts the first clip into waves[0], true
            // the second into waves[1].
            waves[clip == &other].assign(samples.begin(), samples.end());
        }
        // Cut or filled up with silence, since inner_product reads as many values from its second
        // range as from its first and would run past the end of a shorter one.
        waves[0].resize(waves[1].size());
        const auto product = [&](int a, int b) {
            return std::inner_product(waves[a].begin(), waves[a].end(), waves[b].begin(), 0.0);
        };
        // Dividing by both energies makes loudness irrelevant: a copy at half volume gives 0.5 /
        // sqrt(1 * 0.25) = 1. A silent file gives 0 / 0, which is not a number and fails a "less
        // than" check.
        return product(0, 1) / std::sqrt(product(0, 0) * product(1, 1));
    }

    SoundController* controller;
};

TEST_F(SoundControllerTest, EveryEffectHasItsClips) {
    const auto* table = Template::Find<SoundController>("Services/SoundController");
    ASSERT_TRUE(table);
    ASSERT_EQ(table->sounds.size(), 111u);
    for (size_t i = 0; i < table->sounds.size(); i++) {
        const Sound& sound = table->sounds[i];
        // Entries must stand in the order of the enum, without gaps or duplicates, so a new sound
        // needs its entry at the matching place and a new total above.
        EXPECT_EQ(size_t(sound.type), i);
        EXPECT_FALSE(sound.clips.empty()) << NameOf(sound.type);
        for (const auto& clip : sound.clips) {
            EXPECT_TRUE(clip->Name().starts_with(NameOf(sound.type)));
            EXPECT_GT(clip->Length(), 0.05);
            EXPECT_LT(clip->Length(), 8);
        }
    }
}

TEST_F(SoundControllerTest, VariantsOfOneSoundEffectAreAudiblyDifferent) {
    for (const Sound& sound : Template::Find<SoundController>("Services/SoundController")->sounds)
        for (size_t i = 0; i < sound.clips.size(); i++)
            for (size_t j = 0; j < i; j++)
                EXPECT_LT(Likeness(*sound.clips[i], *sound.clips[j]), 0.9) << sound.clips[i]->Name();
}

TEST_F(SoundControllerTest, SameSoundAtTheSamePositionStartsOnlyOncePerFrame) {
    const auto play = [](Sounds sound, float x, float delay = 0) {
        return SoundController::PlaySound(sound, {.delay = delay, .x = x});
    };
    const Voice first = play(Sounds::AnimalHappy, 0), everywhere = SoundController::PlaySound(Sounds::AnimalHappy);
    // 9 units away still counts as the same position and returns the voice already started, while
    // 11 units away does not. A sound without a position is kept apart from one at x = 0.
    EXPECT_EQ(play(Sounds::AnimalHappy, 9), first);
    EXPECT_EQ(SoundController::PlaySound(Sounds::AnimalHappy), everywhere);
    EXPECT_NE(everywhere, first);
    EXPECT_NE(play(Sounds::AnimalHappy, 11), first) << "the same sound far away must be played separately";
    EXPECT_NE(play(Sounds::AnimalHappy, 0, 0.5f), first) << "the same sound with a delay must be played separately";
    EXPECT_NE(play(Sounds::AnimalPickup, 0), first) << "another sound at the same place must be played separately";
    first.Stop();
    // Still the same frame: a voice that has been stopped no longer blocks a new start.
    const Voice again = play(Sounds::AnimalHappy, 0);
    EXPECT_TRUE(again.IsPlaying()) << "the sound can't start again after it was stopped";
    Advance(0);
    EXPECT_NE(play(Sounds::AnimalHappy, 0), again) << "the sound can't start again in the next frame";
}

TEST_F(SoundControllerTest, MissingClipIsLoggedAndHarmless) {
    testing::internal::CaptureStderr();
    // Two ways to lack a clip: the first sound has an entry with an empty list, the second has no
    // entry.
    for (const Sounds sound : {Sounds::AnimalConversation, Sounds::ButtonClick}) {
        EXPECT_FALSE(SoundController::PlaySound(sound).IsPlaying());
        EXPECT_FALSE(SoundController::PlayLoopSound(sound).IsPlaying());
        SoundController::PlaySoundCustomPitch(sound, {.pitch = 1});
        SoundController::StopLoopSound(sound);
    }
    const std::string log = testing::internal::GetCapturedStderr();
    EXPECT_NE(log.find("Sound not assigned: AnimalConversation"), log.npos);
    EXPECT_NE(log.find("Sound not assigned: ButtonClick"), log.npos);
    EXPECT_FALSE(SoundController::PlaySound(nullptr).IsPlaying());
    EXPECT_FALSE(SoundController::PlaySound(SoundClips()).IsPlaying());
}

TEST_F(SoundControllerTest, StartDelayAppliesOnlyToSpatialSounds) {
    // first and last are the seconds at which the tone is heard to begin and end. Without x the
    // delay is ignored, so the tone lasts from 0 to 1. With x = 0 it lasts from 0.5 to 1.5, and
    // starting from its middle leaves 0 to 0.5.
    const struct {
        PlaySettings settings;
        double first, last;
    } CASES[] = {{{.delay = 0.5f}, 0, 1}, {{.delay = 0.5f, .x = 0}, 0.5, 1.5}, {{.from = 0.5f, .x = 0}, 0, 0.5}};
    for (const auto& [settings, first, last] : CASES) {
        SoundController::PlaySound(Tone(1), settings);
        // Two seconds outlast the latest end, 1.5 s, so no tone runs on into the next case.
        const auto heard = Listen(2);
        EXPECT_NEAR(heard.first, first, 0.02);
        EXPECT_NEAR(heard.second, last, 0.02);
    }
}

TEST_F(SoundControllerTest, LoopIsStoppedByItsNameOrItsHandle) {
    controller->sounds[0].clips = {Tone(1)};
    const Voice own = SoundController::PlayLoopSound(Tone(1));
    const Voice first = SoundController::PlayLoopSound(Sounds::AnimalHappy);
    const Voice second = SoundController::PlayLoopSound(Sounds::AnimalHappy);
    const Voice effect = SoundController::PlaySound(Sounds::AnimalHappy);
    // No loop of this name is running, and one started directly from a clip has no name, so it
    // must not be stopped in its place.
    SoundController::StopLoopSound(Sounds::AnimalConversation);
    EXPECT_TRUE(own.IsPlaying());
    // Stops one loop per call, the oldest first, so two loops of the same name need two calls.
    SoundController::StopLoopSound(Sounds::AnimalHappy);
    EXPECT_FALSE(first.IsPlaying());
    EXPECT_TRUE(second.IsPlaying());
    // The handle of a sound that isn't a loop is ignored.
    SoundController::StopLoopSound(effect);
    EXPECT_TRUE(effect.IsPlaying());
    SoundController::StopLoopSound(own);
    EXPECT_FALSE(own.IsPlaying());
    SoundController::StopLoopSound(Sounds::AnimalHappy);
    // By now no loop of this name is left, and the extra call must do no harm.
    SoundController::StopLoopSound(Sounds::AnimalHappy);
    EXPECT_FALSE(second.IsPlaying());
}

TEST_F(SoundControllerTest, SwitchedOffSoundsContinueSilently) {
    IndicatorManager::GetController(IndicatorType::Sounds).SetValue(false);
    const Voice loop = SoundController::PlayLoopSound(Sounds::AnimalHappy);
    const Voice effect = SoundController::PlaySound(Sounds::AnimalHappy);
    Advance(0.2);
    EXPECT_TRUE(loop.IsPlaying() && effect.IsPlaying());
    EXPECT_EQ(Now().Both(), 0);
    // Sounds started while switched off stay silent for good, unlike music. The tone of 1 s has
    // run for just 0.2 s here, so the silence doesn't come from its end.
    IndicatorManager::GetController(IndicatorType::Sounds).SetValue(true);
    Advance(0.2);
    EXPECT_EQ(Now().Both(), 0);
    SoundController::PlaySound(Sounds::AnimalHappy);
    Advance(0.2);
    EXPECT_NEAR(Now().Both(), 1, 0.1);
}

TEST_F(SoundControllerTest, SecondSoundControllerIsRemoved) {
    // The newcomer has an empty table. It must give way together with its object, so that calls
    // still reach the first controller and its clips.
    Scene::Build(R"({"name": "later", "SoundController": {}})");
    Advance(0.1);
    EXPECT_EQ(SoundController::Instance(), controller);
    EXPECT_EQ(Scene::FindAll<SoundController>().size(), 1u);
    EXPECT_FALSE(Scene::FindByName("later"));
    EXPECT_TRUE(SoundController::PlaySound(Sounds::AnimalHappy).IsPlaying());
}
