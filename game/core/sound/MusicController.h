// Plays the music of all scenes. It plays the soundtracks of activities itself, and the music of the two rooms through
// `MainGameMusic`. `PlaySoundtrack` can be called from anywhere; without an instance there is no music.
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
    std::vector<std::shared_ptr<SoundClip>> basketball;       // each new basketball game plays the next of these tracks
    std::vector<std::shared_ptr<SoundClip>> danceFloorMusic;  // one for each of the three boomboxes
    AUTHORED(Singleton, mainMusic, arcadeMusic, sourceMusic, introMusic, jumper, dancing, portal, bodyPaint, naming,
             basketball, danceFloorMusic)

    static constexpr float MAX_MUSIC_VOLUME = 0.6f;

    // The music of a room starts when the current track has faded out, other tracks start immediately. `Track::None`
    // fades out all music. `instantSound` only has an effect for `Track::ArcadeRoom`, whose music then starts
    // immediately, too.
    static void PlaySoundtrack(Track targetTrack, bool instantSound = false);
    void PlayNamingSoundtrack();
    static float SoundtrackTime();  // the position within the current track in seconds; 0 if none is playing

    static std::shared_ptr<SoundClip> GetDanceFloorMusic(int index);  // null if there is no music with this index

    // Calls `MainGameMusic::ChangeMusicVolume` for the music of the current room.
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
