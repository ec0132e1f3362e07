// The switches for music and sounds on the welcome screen.
#include "engine/audio/Audio.h"
#include "game/core/flow/Scenes.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/world/World.h"
#include "sdk/core/save/Indicators.h"
#include "tests/TestRun.h"

class IntroTest : public TestRun {
protected:
    IntroTest() {
        // The saved data must be ready before the scene loads, because the switches show what is
        // saved.
        SavedData::Init();
        Enter();
    }
    static void Enter() {
        Scene::Load(Scenes::Intro);
        Advance(1);
    }
    static const World& Room() { return *World::Instance(); }
};

TEST_F(IntroTest, GameRemembersThatThePlayerSwitchedTheMusicOff) {
    EXPECT_TRUE(Room().musicButton->isToggled);
    Room().musicButton->SimulateClick();
    // Two clicks cancel each other out, so the sounds end up on. This also shows that the two
    // switches don't affect each other.
    Room().sfxButton->SimulateClick();
    Room().sfxButton->SimulateClick();
    // The first round checks the effect of the clicks, the second one what a newly loaded screen
    // has read back.
    for (int visit = 0; visit < 2; visit++) {
        Advance(0.5);
        EXPECT_FALSE(Room().musicButton->isToggled);
        EXPECT_TRUE(Room().sfxButton->isToggled);
        EXPECT_EQ(Audio::Level(SoundGroup::Music), -80);
        EXPECT_EQ(Audio::Level(SoundGroup::Effects), 0);
        Enter();
    }
    Room().musicButton->SimulateClick();
    EXPECT_TRUE(PlayerDataManager::IsMusicOn());
    EXPECT_GT(Audio::Level(SoundGroup::Music), -10);
}

TEST_F(IntroTest, SdkSoundSettingsOverrideTheGamesOwnSoundSettings) {
    // Only the sounds are off in the SDK, and only the music is off in the game's own data. The
    // expected result follows the SDK for both.
    IndicatorManager::GetController(IndicatorType::Sounds).SetValue(false);
    PlayerDataManager::SetIsMusicOn(false);
    Enter();
    EXPECT_TRUE(Room().musicButton->isToggled);
    EXPECT_FALSE(Room().sfxButton->isToggled);
    EXPECT_EQ(Audio::Level(SoundGroup::Music), -6);
    EXPECT_EQ(Audio::Level(SoundGroup::Effects), -80);
}
