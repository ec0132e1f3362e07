// The music of a room. Its loops play synchronously at different places (garden, room, beach), so that the music
// changes gradually when the camera moves. Toys and scenes can temporarily lower the music near them.
#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/scene/Scene.h"

// The sound sources in one part of the room. Those with "Ambience" in their object's name, such as waves and birds, use
// `ambienceVolume` and never play `clip`.
struct MusicAndVolume {
    std::vector<Ref<AudioSource>> sources;
    std::shared_ptr<SoundClip> clip;  // played by all music sources; null: each plays its own clip
    float volume = 1, ambienceVolume = 0.4f;

    RECORD(sources, clip, volume, ambienceVolume)
};

class MainGameMusic : public Component {
public:
    MusicAndVolume gardenMusic, roomMusic, beachMusic;
    std::shared_ptr<SoundClip> christmasAudio;  // replaces the garden's, the room's and the beach's music at Christmas
    AUTHORED(Component, gardenMusic, roomMusic, beachMusic, christmasAudio)

    void Play();
    void FadeIn();
    void FadeOut();

    // Changes the volume of all sources, also of the ambience, within `minDist` units of `positionX`. Changes by
    // different objects add up; a second change by the same object is ignored. Call `ResetMusicVolume(go)` before `go`
    // is destroyed, else the volume stays changed until the music starts again.
    void ChangeMusicVolume(SceneObject* go, float volumeDiff, float positionX, float minDist);
    void ResetMusicVolume(SceneObject* go);

    // Lowers the music on the beach, for example while the ferris wheel `go` turns. `ResetBeachMusicVolume` with the
    // same `go` restores the volume.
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
