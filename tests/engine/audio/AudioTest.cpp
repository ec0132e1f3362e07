// Checks sounds by measuring the samples that the mixer has produced.
#include <filesystem>

#include "engine/audio/SoundFile.h"
#include "engine/draw/Camera.h"
#include "engine/system/Clock.h"
#include "tests/engine/audio/Listening.h"

using AudioTest = Listening;

TEST_F(AudioTest, SoundIsQuieterFartherAwayOrWithALowerVolumeSetting) {
    // The listener is the main camera, and sounds are placed by x alone. Its height of 3 and depth
    // of -10 must not make a sound quieter, or the case with offset 0 would fail.
    Scene::Build(R"({"name": "camera", "tags": ["MainCamera"], "at": [5, 3, -10], "Camera": {}})");
    // Loudness is the product of all factors. Distance counts fully up to 2 and falls evenly to
    // nothing at 22, so 12 gives (22 - 12) / 20 = 0.5, and 17 with volume 0.8 gives 0.25 * 0.8 =
    // 0.2. Minus 6 decibels is about half. The last case is 0.5 * 2 * 0.5 * 0.5 = 0.25.
    const struct {
        std::optional<float> offset;
        float volume, decibels, listener;
        double expected;
    } CASES[] = {
        {{}, 1, 0, 1, 1},     {{}, 0.25, 0, 1, 0.25}, {{}, 2, 0, 1, 2}, {{}, 1, -6, 1, 0.5}, {{}, 1, -80, 1, 0},
        {{}, 1, 0, 0.5, 0.5}, {0, 1, 0, 1, 1},        {2, 1, 0, 1, 1},  {-2, 1, 0, 1, 1},    {12, 1, 0, 1, 0.5},
        {-12, 1, 0, 1, 0.5},  {17, 0.8, 0, 1, 0.2},   {22, 1, 0, 1, 0}, {-40, 1, 0, 1, 0},   {12, 2, -6, 0.5, 0.25},
    };
    for (const int channels : {1, 2}) {
        for (const auto& [offset, volume, decibels, listener, expected] : CASES) {
            PlaySettings settings{.volume = volume, .loop = true, .near = 2, .far = 22};
            // Without an x the sound has no place, so neither distance nor balance applies to it.
            if (offset) settings.x = 5 + *offset;
            Audio::SetLevel(SoundGroup::Effects, decibels);
            Audio::SetListenerVolume(listener);
            const Voice voice = Audio::Play(Tone(1, channels), settings);
            Advance(0.1);
            const Loudness heard = Now();
            // The fixed 0.001 leaves some room where silence is expected, since 12 percent of 0 is
            // 0.
            EXPECT_NEAR(heard.Both(), expected, expected * 0.12 + 0.001)
                << channels << " channels, offset " << offset.value_or(0) << ", volume " << volume;
            // A silent sound has no balance, because both sides would be 0.
            if (offset && expected > 0) {
                const double balance = heard.right / heard.left;
                // The nearer side must be clearly louder, but the other side must still be heard.
                EXPECT_TRUE(*offset > 0   ? balance > 1.1 && balance < 5
                            : *offset < 0 ? balance < 0.9 && balance > 0.2
                                          : std::abs(balance - 1) < 0.01)
                    << "offset " << *offset << ", balance " << balance;
            }
            voice.Stop();
            // Gives the stopped voice time to fall silent, so that it isn't measured along with
            // the next case.
            Advance(0.1);
            EXPECT_LT(Now().Both(), 0.001);
        }
    }
}

TEST_F(AudioTest, HandleOfAnEndedSoundDoesNotAffectLaterSounds) {
    const Voice old = Audio::Play(Tone(0.1));
    EXPECT_TRUE(old.IsPlaying());
    Advance(0.2);
    EXPECT_FALSE(old.IsPlaying());
    std::vector<Voice> others;
    // There are 64 voices in all, so these sounds take every one, including the voice that the
    // ended sound had used.
    for (int i = 0; i < 64; i++) others.push_back(Audio::Play(Tone(2), {.volume = 0.01f}));
    Advance(0.1);
    // The old handle now points at a voice that belongs to another sound. Neither call may reach
    // it, and the same holds after a change of scene.
    old.Stop();
    old.SetVolume(100);
    Scene::Build(R"({"name": "another"})");
    old.Stop();
    Advance(0.1);
    EXPECT_TRUE(std::ranges::all_of(others, &Voice::IsPlaying));
    // 64 equal tones in step add up to 64 * 0.01 = 0.64. A volume of 100 on one of them would be
    // far off.
    EXPECT_NEAR(Now().Both(), 0.64, 0.05);
    // Playing no clip gives a handle like an empty one, which can be asked without harm.
    EXPECT_FALSE(Audio::Play(nullptr).IsPlaying());
    EXPECT_FALSE(Voice().IsPlaying());
}

TEST_F(AudioTest, TwoLoopsStayInSyncEvenWhileOneIsMuted) {
    Scene::Build(R"({"objects": [{"name": "one", "AudioSource": {"loop": true, "playWhenShown": false}},
                                 {"name": "two", "AudioSource": {"loop": true, "playWhenShown": false}}]})");
    auto* one = Scene::FindByName("one")->Get<AudioSource>();
    auto* two = Scene::FindByName("two")->Get<AudioSource>();
    // The second clip is the first one upside down, so the two cancel out to silence while they
    // are in step. At 0.377 seconds, or 22.62 frames, the loops restart in the middle of a frame,
    // where an error in timing would show.
    one->clip = Tone(0.377);
    two->clip = Tone(0.377, 1, -1);
    Advance(0.1);
    one->Play();
    two->Play();
    const auto [first, last] = Listen(4);
    EXPECT_EQ(first, -1) << "the two loops are out of sync";
    // With one loop muted the other is heard alone, at its full loudness of 1.
    one->volume = 0;
    Advance(0.5);
    EXPECT_NEAR(Now().Both(), 1, 0.05);
    one->volume = 1;
    Advance(0.1);
    EXPECT_EQ(Listen(1).first, -1) << "the loop must continue while it is muted, or the two get out of sync";
    // Hiding the object silences its source, so the other loop is left alone again.
    one->Object()->Hide();
    Advance(0.1);
    EXPECT_NEAR(Now().Both(), 1, 0.05);
}

TEST_F(AudioTest, SoundsStartAndEndOnTime) {
    // The expected times follow from delay + (1 - from) / pitch, as the tone lasts one second. The
    // delay is not affected by pitch: the last case ends at 0.1 + 0.5 / 2 = 0.35. A pitch of 50
    // ends after a third of a second, so pitch is limited to 3.
    const struct {
        PlaySettings settings;
        double first, last;
    } CASES[] = {
        {{}, 0, 1},
        {{.delay = 0.5f}, 0.5, 1.5},
        {{.from = 0.25f}, 0, 0.75},
        {{.pitch = 0.5f}, 0, 2},
        {{.pitch = 2}, 0, 0.5},
        {{.pitch = 50}, 0, 1 / 3.},
        {{.pitch = 2, .delay = 0.1f, .from = 0.5f}, 0.1, 0.35},
    };
    for (const auto& [settings, first, last] : CASES) {
        // Allow one frame of difference, because delays are counted from the start of a frame.
        const double frame = 1 / 60.;
        const Voice voice = Audio::Play(Tone(1), settings);
        const auto heard = Listen(2.2, [&, last = last](int number) {
            const double time = number * frame;
            // Around the expected end the handle may answer either way, since it changes once per
            // frame.
            if (time < last - frame || time > last + 2 * frame) {
                EXPECT_EQ(voice.IsPlaying(), time < last) << time;
            }
        });
        EXPECT_NEAR(heard.first, first, frame + 0.002);
        EXPECT_NEAR(heard.second, last, frame + 0.002);
    }
    const Voice voice = Audio::Play(Tone(1));
    const auto heard = Listen(2, [&](int frame) {
        // Frame 30 is at 0.5 seconds. The remaining half of the tone then plays twice as fast and
        // takes 0.25 seconds, so the sound ends at 0.75.
        if (frame == 30) voice.SetPitch(2);
    });
    EXPECT_NEAR(heard.second, 0.75, 0.02);
}

TEST_F(AudioTest, TimeScaleDoesNotChangeSounds) {
    // Stops game time. Both the delay and the tone must still run in real time.
    Clock::SetTimeScale(0);
    Audio::Play(Tone(0.5), {.delay = 0.25f});
    const auto [first, last] = Listen(1);
    EXPECT_NEAR(first, 0.25, 0.02);
    EXPECT_NEAR(last, 0.75, 0.02);
}

TEST_F(AudioTest, SoundsOfASceneFadeOutWhenItEnds) {
    Scene::Build(R"({"objects": [{"name": "music", "AudioSource": {"loop": true, "playWhenShown": false}},
                                 {"name": "toy", "AudioSource": {"loop": true, "playWhenShown": false}}]})");
    for (const char* name : {"music", "toy"}) {
        auto* source = Scene::FindByName(name)->Get<AudioSource>();
        source->clip = Tone(1);
        source->Play();
    }
    // Takes the object out of the scene's fate, so its loop must still play after the next scene
    // is built.
    Scene::FindByName("music")->Survive();
    const Voice loop = Audio::Play(Tone(1), {.loop = true}), placed = Audio::Play(Tone(1), {.x = 0});
    const Voice click = Audio::Play(Tone(1));
    Advance(0.2);
    // Five equal tones that started in the same frame are in step, so their loudness adds up to 5.
    EXPECT_NEAR(Now().Both(), 5, 0.1);

    Scene::Build(R"({"name": "next"})");
    // Samples alternate between left and right, so the second to last is the last one on the left.
    // Starting from it also catches a jump between the old scene's last frame and the next scene's
    // first.
    float previous = Audio::Heard()[Audio::Heard().size() - 2], leap = 0;
    for (int frame = 0; frame < 10; frame++) {
        Advance(0);
        for (size_t i = 0; i < Audio::Heard().size(); i += 2) {
            leap = std::max(leap, std::abs(Audio::Heard()[i] - previous));
            previous = Audio::Heard()[i];
        }
    }
    // The tones themselves change by up to 0.029 from one sample to the next.
    EXPECT_LT(leap, 0.04) << "a click is audible: two neighbouring samples differ too much";
    EXPECT_FALSE(loop.IsPlaying());
    EXPECT_FALSE(placed.IsPlaying());
    EXPECT_TRUE(click.IsPlaying());
    // What remains is the music that survived and the click. A plain sound that neither loops nor
    // has a place may play to its end.
    EXPECT_NEAR(Now().Both(), 2, 0.1);
}

TEST_F(AudioTest, ManyEffectsDoNotInterruptMusicOrLoops) {
    const Voice music = Audio::Play(Tone(1), {.loop = true, .group = SoundGroup::Music});
    const Voice song = Audio::Play(Tone(5), {.group = SoundGroup::Music});
    const Voice loop = Audio::Play(Tone(1), {.loop = true});
    Advance(0.1);
    std::vector<Voice> coins;
    const Clip coin = Tone(0.3);
    // Three of the 64 voices are taken, so 61 are left for coins. A new coin replaces an older
    // one, which is why the last coin plays, while the music and the loop keep their voices.
    for (int i = 0; i < 300; i++) coins.push_back(Audio::Play(coin, {.volume = 0.01f}));
    EXPECT_EQ(std::ranges::count_if(coins, &Voice::IsPlaying), 61);
    EXPECT_TRUE(coins.back().IsPlaying());
    // Longer than a coin's 0.3 seconds, so all coins have ended and their voices must be free
    // again.
    Advance(0.5);
    EXPECT_TRUE(music.IsPlaying() && song.IsPlaying() && loop.IsPlaying());
    EXPECT_EQ(std::ranges::count_if(coins, &Voice::IsPlaying), 0);
    std::vector<Voice> loops;
    // Loops hold on to their voices even at volume 0. With three voices still in use, one of the
    // 62 finds no place.
    for (int i = 0; i < 62; i++) loops.push_back(Audio::Play(coin, {.volume = 0, .loop = true}));
    EXPECT_EQ(std::ranges::count_if(loops, &Voice::IsPlaying), 61) << "the finished coin sounds still occupy voices";
}

TEST_F(AudioTest, MissingSoundFileIsLoggedOnlyOnce) {
    testing::internal::CaptureStderr();
    for (int i = 0; i < 3; i++) EXPECT_FALSE(Audio::Play(Assets::Load<SoundClip>("NoSuchSound")).IsPlaying());
    const std::string log = testing::internal::GetCapturedStderr();
    const size_t first = log.find("NoSuchSound");
    EXPECT_NE(first, log.npos);
    // The inner search finds the message, and the outer one goes on one character later, where it
    // must not find another.
    EXPECT_EQ(log.find("there is no such file", log.find("there is no such file", first) + 1), log.npos);
}

using Unheard = TestRun;

TEST_F(Unheard, SoundsEndOnTimeEvenWithoutAnAudioDevice) {
    // Nothing calls Audio::Listen in this test, so no samples are mixed and the ends must be
    // worked out from the time passed. At pitch 2 the one-second tone ends after 0.5 seconds,
    // between the two checks.
    const Voice quick = Audio::Play(Tone(1), {.pitch = 2}), loop = Audio::Play(Tone(0.1), {.loop = true});
    Advance(0.45);
    EXPECT_TRUE(quick.IsPlaying());
    Advance(0.1);
    EXPECT_FALSE(quick.IsPlaying());
    EXPECT_TRUE(loop.IsPlaying());
    EXPECT_TRUE(Audio::Heard().empty());
}

TEST_F(Unheard, PositionWithinALoopIsKnownWithAndWithoutAnAudioDevice) {
    for (const bool hasDevice : {false, true}) {
        if (hasDevice) Audio::Listen();
        const Voice loop = Audio::Play(Tone(0.5), {.pitch = 2, .loop = true, .from = 0.2f});
        // At pitch 2, 0.1 seconds of play move 0.2 seconds through the clip. From 0.2 it goes to
        // 0.4, then 0.6, which wraps around to 0.1 in a clip of 0.5, then 0.3.
        for (const double expected : {0.2, 0.4, 0.1, 0.3}) {
            EXPECT_NEAR(loop.Time(), expected, 0.05) << hasDevice;
            Advance(0.1);
        }
        loop.Stop();
        EXPECT_EQ(loop.Time(), 0);
    }
}

TEST_F(AudioTest, LengthOfASoundIsKnownWithoutLoadingIt) {
    const std::vector<std::string> names = Assets::Names("sounds");
    int tried = 0;
    // Decoding is slow compared with reading the facts, so one name in 20 is tried.
    for (size_t i = 0; i < names.size(); i += 20) {
        const std::string file = Assets::Folder() + "/sounds/" + names[i] + ".ogg";
        if (!std::filesystem::exists(file)) continue;
        const SoundSamples samples = ReadSound(file);
        const SoundFacts facts = FactsOfSound(file);
        EXPECT_EQ(facts.channels, samples.channels) << file;
        // Values of all channels are stored in one row, so 96000 values in 2 channels at a rate of
        // 48000 last one second.
        EXPECT_DOUBLE_EQ(facts.length, double(samples.values.size()) / samples.channels / samples.rate) << file;
        tried++;
    }
    // Names without an .ogg file are skipped, so this makes sure that the loop has really compared
    // some.
    EXPECT_GT(tried, 5);
}
