// Plays the game for a short time with its real sounds: intro, room, treadmill, boombox, and silence after sounds were
// switched off. If the environment variable HEARD_RUN names a file, such as visit.ogg, the sound is recorded there.
#include <cstdlib>

#include "engine/draw/Camera.h"
#include "engine/scene/Template.h"
#include "engine/system/Setting.h"
#include "game/core/flow/Scenes.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "sdk/core/save/Indicators.h"
#include "tests/engine/audio/Listening.h"

class HeardRunTest : public Listening {
protected:
    // Runs the game for this many seconds, and returns how loud it was, in dBFS.
    static double Hear(double seconds) {
        double sum = 0, count = 0;
        for (int frame = 0; frame < std::lround(seconds * 60); frame++) {
            Advance(0);
            for (const float sample : Audio::Heard()) sum += sample * sample;
            count += double(Audio::Heard().size());
        }
        return 10 * std::log10(sum / count + 1e-12);
    }
};

TEST_F(HeardRunTest, SoundsAreHeardUntilTheyAreSwitchedOff) {
    if (const char* file = std::getenv("HEARD_RUN")) SettingBase::Set("recording", file);
    Scene::Build(
        R"({"objects": [{"template": "Services/SoundController"}, {"template": "Services/MusicController"}]})");
    MusicController::PlaySoundtrack(Track::Intro);
    Hear(1);
    const double intro = Hear(5);
    SoundController::PlaySound(Sounds::ButtonClick);
    EXPECT_GT(Hear(0.2), intro + 1) << "the click can't be heard above the music";

    Scene::Build(R"({"objects": [{"name": "camera", "tags": ["MainCamera"], "Camera": {}}, {"name": "boombox"}]})",
                 "Room");
    MusicController::PlaySoundtrack(Track::MainRoom);
    Hear(2);
    const double room = Hear(8);
    EXPECT_NEAR(room, intro, 6);

    const Voice treadmill = SoundController::PlayLoopSound(Sounds::TreadmillRun, {.x = 2});
    for (int touch = 0; touch < 12; touch++) {
        SoundController::PlaySoundCustomPitch(Sounds::TreadmillTurnOn, {.pitch = 1 + float(touch) / 10});
        treadmill.SetPitch(1 + float(touch) / 10);
        EXPECT_GT(Hear(0.5 - touch * 0.03), room + 2);
    }
    SoundController::PlaySound(Sounds::TreadmillBreakdown);
    SoundController::StopLoopSound(Sounds::TreadmillRun);
    Hear(2);
    EXPECT_NEAR(Hear(6), room, 3);

    SceneObject* boombox = Scene::FindByName("boombox");
    MusicController::ChangeMusicVolume(boombox, -0.8f, 0, 60);
    EXPECT_LT(Hear(3), room - 6);
    const Voice song = Audio::Play(
        MusicController::GetDanceFloorMusic(2),
        {.volume = MusicController::MAX_MUSIC_VOLUME, .x = 0, .near = 10, .far = 60, .group = SoundGroup::Music});
    EXPECT_NEAR(Hear(10), room, 3) << "the song must be as loud as the room's music that it replaces";
    song.Stop();
    MusicController::ResetMusicVolume(boombox);
    EXPECT_NEAR(Hear(6), room, 4);

    // Move the camera through the whole room: the music must have no gaps and no sudden changes.
    for (int step = -40; step <= 80; step += 4) {
        Camera::Main()->Object()->SetX(float(std::abs(step) - 40));
        EXPECT_NEAR(Hear(0.75), room, 10) << step;
    }

    IndicatorManager::GetController(IndicatorType::Sounds).SetValue(false);
    SoundController::PlaySound(Sounds::AnimalBirthday);
    EXPECT_NEAR(Hear(2), room, 6);
    Audio::SetLevel(SoundGroup::Music, -80);
    Hear(0.1);
    EXPECT_LT(Hear(1), -100);
}

TEST_F(HeardRunTest, OwlInTheFirstSceneIsSilentIfSoundsAreOff) {
    for (const bool isOn : {true, false}) {
        IndicatorManager::GetController(IndicatorType::Sounds).SetValue(isOn);
        Scene::Load(Scenes::HarbleckIntro);
        Hear(0.2);
        EXPECT_EQ(Hear(2) > -50, isOn);
    }
}
