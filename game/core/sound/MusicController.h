// The music of the whole run. It plays the soundtrack of the activity that is open, and knows the music of the two
// rooms. Wishes come from everywhere by `PlaySoundtrack`; without the service nothing is heard.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/sound/MainGameMusic.h"

enum class Track {
    None,
    Basketball,
    Jumper,
    Intro,
    MainRoom,
    Mask,
    Drawing,
    Dancing,
    Portal,
    DanceFloor1,
    DanceFloor2,
    DanceFloor3,
    ArcadeRoom,
    Naming,
    BodyPaint
};

class MusicController : public Singleton<MusicController> {
public:
    Ref<MainGameMusic> mainMusic, arcadeMusic;
    Needed<AudioSource> sourceMusic;
    std::shared_ptr<SoundClip> introMusic, jumper, dancing, portal, bodyPaint, naming;
    std::vector<std::shared_ptr<SoundClip>> basketball;       // in turn
    std::vector<std::shared_ptr<SoundClip>> danceFloorMusic;  // of the three boomboxes
    AUTHORED(Singleton, mainMusic, arcadeMusic, sourceMusic, introMusic, jumper, dancing, portal, bodyPaint, naming,
             basketball, danceFloorMusic)

    static constexpr float MAX_MUSIC_VOLUME = 0.6f;

    // `None` and the rooms wait until the present soundtrack has faded, all others start at once. `instantSound` counts
    // for the arcade room alone: its music is there at once.
    static void PlaySoundtrack(Track targetTrack, bool instantSound = false);
    void PlayNamingSoundtrack();

    static std::shared_ptr<SoundClip> GetDanceFloorMusic(int index);  // or none

    // Of the room that is open; see there.
    static void ChangeMusicVolume(SceneObject* go, float volumeDiff, float positionX, float minDist);
    static void ResetMusicVolume(SceneObject* go);

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    static MainGameMusic* MusicOfOpenRoom();
    void SwitchTrack(bool instant);
    std::shared_ptr<SoundClip> NextClip();
    void PlayClip(std::shared_ptr<SoundClip> clip);
    void StopSoundtrack();
    void SetMuted(bool muted);

    Track track = Track::None, targetTrack = Track::None;
    float fade = 0;
    size_t currentBasketballSound = 0;
    bool muted = false;
};
