// The music of a room: loops that start together and stand in its places (garden, room and beach), so that walking
// there turns one into the other. Toys and scenes may lower what plays near them for a while.
#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/scene/Scene.h"

// One place. A source whose object is named "…Ambience" keeps a clip and a volume of its own: waves, birds.
struct MusicAndVolume {
    std::vector<Ref<AudioSource>> sources;
    std::shared_ptr<SoundClip> clip;  // for all others; none: each has its own
    float volume = 1, ambienceVolume = 0.4f;

    RECORD(sources, clip, volume, ambienceVolume)
};

class MainGameMusic : public Component {
public:
    MusicAndVolume gardenMusic, roomMusic, beachMusic;
    std::shared_ptr<SoundClip> christmasAudio;  // everywhere, in that season
    AUTHORED(Component, gardenMusic, roomMusic, beachMusic, christmasAudio)

    void Play();
    void FadeIn();
    void FadeOut();

    // Adds to the volume of what plays within `minDist` of a place, until the object resets it or is gone. Changes of
    // several objects add up; a second one of the same object is ignored.
    void ChangeMusicVolume(SceneObject* go, float volumeDiff, float positionX, float minDist);
    void ResetMusicVolume(SceneObject* go);

    // While the ferris wheel turns there; a change like those above.
    void DecreaseBeachMusicVolume(SceneObject* go);
    void ResetBeachMusicVolume(SceneObject* go) { ResetMusicVolume(go); }

protected:
    void OnCreate() override;

private:
    struct Member {
        Ref<AudioSource> source;
        float fullVolume;
    };
    struct ObjectVolumeEffect {
        Ref<SceneObject> owner;
        Ref<AudioSource> source;
        float volumeChange;
    };

    Sequence FadingIn();
    Sequence FadingOut();
    void ForgetChangesOfTheGone();
    float WantedVolume(const Member& member) const;

    std::vector<Member> allSources;
    std::vector<ObjectVolumeEffect> changes;
};

// Marks the scene that plays the arcade room's music. It does nothing itself.
class ArcadeRoomMusic : public Component {
    AUTHORED(Component)
};
