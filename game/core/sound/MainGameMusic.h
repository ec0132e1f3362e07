// The music of a room. Its loops play synchronously at different places (garden, room, beach), so that the music
// changes gradually when the camera moves. Toys and scenes can temporarily lower the music near them.
#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/scene/Scene.h"

// The loops of one part of the room. Sources whose object name contains "Ambience", such as waves and birds, keep their
// own clip and use `ambienceVolume`.
struct MusicAndVolume {
    std::vector<Ref<AudioSource>> sources;
    std::shared_ptr<SoundClip> clip;  // for all sources that aren't ambience; null: each source keeps its own clip
    float volume = 1, ambienceVolume = 0.4f;

    RECORD(sources, clip, volume, ambienceVolume)
};

class MainGameMusic : public Component {
public:
    MusicAndVolume gardenMusic, roomMusic, beachMusic;
    std::shared_ptr<SoundClip> christmasAudio;  // replaces the music of all parts at Christmas
    AUTHORED(Component, gardenMusic, roomMusic, beachMusic, christmasAudio)

    void Play();
    void FadeIn();
    void FadeOut();

    // Changes the volume of all loops within `minDist` units of `positionX`, until `ResetMusicVolume` is called for the
    // same object or the object is destroyed. Changes by several objects add up; a second change by the same object is
    // ignored.
    void ChangeMusicVolume(SceneObject* go, float volumeDiff, float positionX, float minDist);
    void ResetMusicVolume(SceneObject* go);

    // Lowers the music on the beach while the ferris wheel is turning, until `ResetBeachMusicVolume` is called for the
    // same object.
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
    void RemoveChangesOfDestroyedObjects();
    float WantedVolume(const Member& member) const;

    std::vector<Member> allSources;
    std::vector<ObjectVolumeEffect> changes;
};

// Marks the scene of the arcade room. The component does nothing: MusicController plays the room's music.
class ArcadeRoomMusic : public Component {
    AUTHORED(Component)
};
