// Which music plays in rooms and activities, and how it fades when the player changes between them.
#include "engine/scene/Template.h"
#include "game/core/sound/MusicController.h"
#include "sdk/core/save/Indicators.h"
#include "tests/engine/audio/Listening.h"

// Builds a controller with one source, "track", that intro and minigame music share, and two
// groups of room music, "main" and "arcade". Garden and beach lie 30 units to either side of the
// room, so that tests can tell which sources a boombox reaches.
class MusicTest : public Listening {
protected:
    MusicTest() {
        Scene::Build(R"({"objects": [
            {"name": "music", "MusicController": {"mainMusic": "main", "arcadeMusic": "arcade", "sourceMusic": "track"},
             "children": [
                {"name": "track", "AudioSource": {"loop": true, "group": "Music", "playWhenShown": false}},
                {"name": "main", "shown": false,
                 "MainGameMusic": {"gardenMusic": {"sources": ["garden"]}, "roomMusic": {"sources": ["room"]},
                                   "beachMusic": {"sources": ["beach", "beachAmbience"]}},
                 "children": [
                    {"name": "garden", "at": [-30, 0, 0], "AudioSource": {"loop": true, "playWhenShown": false}},
                    {"name": "room", "AudioSource": {"loop": true, "playWhenShown": false}},
                    {"name": "beach", "at": [30, 0, 0], "AudioSource": {"loop": true, "playWhenShown": false}},
                    {"name": "beachAmbience", "at": [30, 0, 0],
                     "AudioSource": {"loop": true, "playWhenShown": false}}]},
                {"name": "arcade", "shown": false, "MainGameMusic": {"roomMusic": {"sources": ["hall"]}}, "children": [
                    {"name": "hall", "AudioSource": {"loop": true, "playWhenShown": false}}]}]},
            {"name": "boombox"}, {"name": "karaoke"}]})",
                     "Room");
        music = MusicController::Instance();
        // At level 0 the group doesn't change the sound, so what is heard can be compared directly
        // with the volume of "track".
        Audio::SetLevel(SoundGroup::Music, 0);
        for (auto* clip : {&music->introMusic, &music->jumper, &music->dancing, &music->naming}) *clip = Tone(0.5);
        music->basketball = {Tone(0.3), Tone(0.4)};
        for (const char* name : {"garden", "room", "beach", "beachAmbience", "hall"}) Source(name)->clip = Tone(1);
    }

    // Also finds sources under hidden objects, which the constructor needs because "main" and
    // "arcade" start hidden. An unknown name gives null, which the callers don't check.
    static AudioSource* Source(std::string_view name) {
        for (AudioSource* source : Scene::FindAll<AudioSource>(true))
            if (source->Object()->Name() == name) return source;
        return nullptr;
    }
    // Returns -1 for a source that has stopped, to tell it from one that plays on at volume 0.
    static double Volume(std::string_view name) { return Source(name)->IsPlaying() ? Source(name)->volume : -1; }

    MusicController* music;
};

TEST_F(MusicTest, RoomMusicStartsAfterTheMinigameMusicHasFadedOut) {
    MusicController::PlaySoundtrack(Track::Dancing);
    // Volume rises by 1 per second up to this source's peak of 0.6: it is 0.3 after 0.3 s, and
    // stays at 0.6 from 0.6 s on.
    Advance(0.3);
    EXPECT_NEAR(Now().Both(), 0.3, 0.03);
    Advance(0.5);
    EXPECT_NEAR(Now().Both(), 0.6, 0.01);
    // Going from one minigame to another swaps the clip at once and keeps the volume, with no new
    // fade.
    MusicController::PlaySoundtrack(Track::Jumper);
    Advance(0.05);
    EXPECT_EQ(Source("track")->clip, music->jumper);
    EXPECT_NEAR(Now().Both(), 0.6, 0.01);

    MusicController::PlaySoundtrack(Track::MainRoom);
    Advance(0.3);
    EXPECT_NEAR(Volume("track"), 0.3, 0.03);
    EXPECT_EQ(Volume("room"), -1);
    // 1.1 s after the request, "track" has needed 0.6 s to fade out, and the room's music has been
    // rising for the remaining 0.5 s.
    Advance(0.8);
    EXPECT_EQ(Volume("track"), -1);
    EXPECT_NEAR(Volume("room"), 0.5, 0.25);
    Advance(1);
    EXPECT_NEAR(Volume("room"), 1, 0.001);
    EXPECT_NEAR(Volume("beachAmbience"), 0.4, 0.001);

    // Drawing has no effect on the room's music, which plays on at full volume.
    MusicController::PlaySoundtrack(Track::Drawing);
    Advance(1);
    EXPECT_NEAR(Volume("room"), 1, 0.001);
    MusicController::PlaySoundtrack(Track::MainRoom);
    Advance(0.1);
    EXPECT_NEAR(Volume("room"), 1, 0.001) << "the room's music has faded in anew though it had never stopped";
    MusicController::PlaySoundtrack(Track::None);
    Advance(0.5);
    EXPECT_NEAR(Volume("room"), 0.5, 0.05);
    Advance(0.6);
    EXPECT_EQ(Volume("room"), -1);
    EXPECT_EQ(Now().Both(), 0);
}

TEST_F(MusicTest, ArcadeRoomMusicCanStartWithoutFadingIn) {
    MusicController::PlaySoundtrack(Track::ArcadeRoom, true);
    Advance(0);
    EXPECT_EQ(Volume("hall"), 1);
    MusicController::PlaySoundtrack(Track::Intro);
    // The intro is audible at once: it doesn't wait for other music to fade out, as room music
    // does.
    Advance(0.1);
    EXPECT_GT(Volume("track"), 0);
}

TEST_F(MusicTest, ArcadeRoomMusicStopsWhenMainRoomMusicStarts) {
    MusicController::PlaySoundtrack(Track::ArcadeRoom, true);
    MusicController::PlaySoundtrack(Track::Drawing);
    Advance(1);
    EXPECT_EQ(Volume("hall"), 1);
    // The hall's music still plays under Drawing, so this request has to stop it although it
    // wasn't the last track requested.
    MusicController::PlaySoundtrack(Track::MainRoom);
    Advance(2);
    EXPECT_EQ(Volume("hall"), -1);
    EXPECT_NEAR(Volume("room"), 1, 0.001);
}

TEST_F(MusicTest, IntroMusicReplacesRoomMusic) {
    MusicController::PlaySoundtrack(Track::MainRoom);
    // Longer than the full fade of 1 s, so the room's music is at its peak when the intro replaces
    // it.
    Advance(1.2);
    MusicController::PlaySoundtrack(Track::Intro);
    Advance(1.2);
    EXPECT_EQ(Volume("room"), -1);
    EXPECT_NEAR(Volume("track"), 0.6, 0.001);
}

TEST_F(MusicTest, BasketballMinigameAlternatesBetweenTwoMusicTracks) {
    // Each request moves on to the other clip, even though the same track is already playing, and
    // after the last clip it starts over with the first.
    for (const int expected : {0, 1, 0}) {
        MusicController::PlaySoundtrack(Track::Basketball, true);
        Advance(0.1);
        EXPECT_EQ(Source("track")->clip, music->basketball[size_t(expected)]);
    }
}

TEST_F(MusicTest, SwitchedOffMusicContinuesSilently) {
    IndicatorController& indicator = IndicatorManager::GetController(IndicatorType::Music);
    indicator.SetValue(false);
    MusicController::PlaySoundtrack(Track::Intro);
    // The fade to 0.6 goes on unheard and is over after 0.6 s, so the music is back at its peak in
    // the first frame after it is switched on.
    Advance(0.7);
    EXPECT_EQ(Volume("track"), 0);
    indicator.SetValue(true);
    Advance(0);
    EXPECT_NEAR(Volume("track"), 0.6, 0.001);
}

TEST_F(MusicTest, BackgroundMusicIsQuieterNearABoomboxOrKaraoke) {
    MusicController::PlaySoundtrack(Track::MainRoom);
    Advance(1.2);
    SceneObject *boombox = Scene::FindByName("boombox"), *karaoke = Scene::FindByName("karaoke");
    const auto expect = [](double room, double garden) {
        EXPECT_NEAR(Volume("room"), room, 0.001);
        EXPECT_NEAR(Volume("garden"), garden, 0.001);
    };
    MusicController::ChangeMusicVolume(boombox, -0.8f, 5, 30);
    // A repeated request by the same object replaces its earlier one: the room's volume is 1 - 0.8
    // = 0.2, not 0. The garden, 30 units away, is out of reach of a range that ends at 30.
    MusicController::ChangeMusicVolume(boombox, -0.8f, 5, 30);
    expect(0.2, 1);
    // Reductions by different objects add up, and the result can't fall below 0: 1 - 0.8 - 0.7
    // gives 0. The range up to 40 includes the garden, which gets the full reduction to 0.3.
    MusicController::ChangeMusicVolume(karaoke, -0.7f, 0, 40);
    expect(0, 0.3);
    MusicController::ResetMusicVolume(boombox);
    expect(0.3, 0.3);
    MusicController::ChangeMusicVolume(boombox, -0.8f, 5, 30);
    MusicController::ResetMusicVolume(karaoke);
    expect(0.2, 1);
    // The boombox disappears without taking back its reduction, which must be gone once the room's
    // music is requested again.
    boombox->DestroyNow();
    MusicController::PlaySoundtrack(Track::MainRoom);
    Advance(1.2);
    expect(1, 1);

    Source("room")->GetInParents<MainGameMusic>()->DecreaseBeachMusicVolume(karaoke);
    EXPECT_NEAR(Volume("beach"), 0.3, 0.001);
    // Each source returns to its own peak, which is 1 for the beach but 0.4 for its ambience.
    Source("room")->GetInParents<MainGameMusic>()->ResetBeachMusicVolume(karaoke);
    EXPECT_NEAR(Volume("beach"), 1, 0.001);
    EXPECT_NEAR(Volume("beachAmbience"), 0.4, 0.001);
}

// The static calls must do nothing when no controller exists, and the dance floor gets an empty
// clip.
TEST_F(MusicTest, MusicRequestsAreIgnoredWithoutAMusicController) {
    music->Object()->DestroyNow();
    MusicController::PlaySoundtrack(Track::Intro);
    MusicController::ChangeMusicVolume(nullptr, 1, 0, 1);
    EXPECT_FALSE(MusicController::GetDanceFloorMusic(0));
    Advance(0.1);
}
