// Plays sound effects by name or by clip. One instance serves the whole game; without it nothing is heard. While the
// player has switched sounds off, new sounds play silently until their end.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/scene/Assets.h"
#include "game/core/flow/Singleton.h"
#include "game/core/sound/Sounds.h"

using SoundClips = std::vector<std::shared_ptr<SoundClip>>;

struct Sound {
    Sounds type = Sounds::AnimalConversation;
    SoundClips clips;  // one of these clips is chosen at random each time the sound is played

    RECORD(type, clips)
};

class SoundController : public Singleton<SoundController> {
public:
    std::vector<Sound> sounds;  // indexed by `Sounds`
    AUTHORED(Singleton, sounds)

    static constexpr float RANDOM_PITCH = -1;  // pass this as the pitch to vary the sound slightly each time
    static constexpr float MIN_SOURCE_DISTANCE = 1, MAX_SOURCE_DISTANCE = 20;
    static constexpr float SAME_PLACE = 10;

    // Plays a sound once. By default it is equally loud everywhere and starts immediately; with `isSpatial` it has a
    // position in the room and possibly a delay. If the same sound has already started in this frame within
    // `SAME_PLACE` units, it isn't started again. Otherwise a ball that hits two shapes of a board at once would sound
    // twice as loud.
    static Voice PlaySound(Sounds sound, float volume = 1, bool isSpatial = false, float positionX = 0,
                           float delay = 0);
    static void PlaySoundCustomPitch(Sounds sound, float customPitch, bool isSpatial = false, float positionX = 0,
                                     float volume = 1);
    // With `delayIsStartTime`, the sound starts immediately, but its first `delay` seconds are skipped.
    static Voice PlaySound(const std::shared_ptr<SoundClip>& clip, bool isSpatial = false, float positionX = 0,
                           float volume = 1, float customPitch = 1, float minDistance = MIN_SOURCE_DISTANCE,
                           float maxDistance = MAX_SOURCE_DISTANCE, float delay = 0, bool delayIsStartTime = false);
    static Voice PlaySound(const SoundClips& clips, bool isSpatial = false, float positionX = 0, float volume = 1);
    // These deleted overloads turn a mistake into a compile error: a volume or position that is passed as `isSpatial`
    // would be converted to true.
    static Voice PlaySound(Sounds sound, float volume, std::floating_point auto, auto...) = delete;
    static void PlaySoundCustomPitch(Sounds sound, float customPitch, std::floating_point auto, auto...) = delete;
    static Voice PlaySound(const std::shared_ptr<SoundClip>& clip, std::floating_point auto, auto...) = delete;
    static Voice PlaySound(const SoundClips& clips, std::floating_point auto, auto...) = delete;

    // Plays a loop until it is stopped or the scene ends. Loops always have a position; `isSpatial` is ignored.
    static Voice PlayLoopSound(Sounds sound, bool isSpatial = false, float positionX = 0, float volume = 1,
                               float customPitch = RANDOM_PITCH);
    static Voice PlayLoopSound(const std::shared_ptr<SoundClip>& clip, bool isSpatial = false, float positionX = 0,
                               float volume = 1, float customPitch = RANDOM_PITCH);
    static Voice PlayLoopSound(const auto& sound, std::floating_point auto, auto...) = delete;
    static void StopLoopSound(Sounds sound);  // stops the oldest loop of this sound
    static void StopLoopSound(Voice loop);    // does nothing if the voice isn't a loop
    static void StopSound(Voice voice);

protected:
    void OnCreate() override;

private:
    struct Loop {
        Voice voice;
        std::optional<Sounds> sound;  // the sound's name; empty if `PlayLoopSound` was called with a clip
    };

    struct StartedSound {
        Sounds sound;
        bool isSpatial;
        float x;
        Voice voice;
    };

    static std::shared_ptr<SoundClip> ClipOf(Sounds sound);
    static Voice PlayByName(Sounds sound, bool isSpatial, float positionX, float volume, float pitch, float delay = 0);
    static Voice StartLoop(const std::shared_ptr<SoundClip>& clip, std::optional<Sounds> sound, float positionX,
                           float volume, float pitch);

    std::vector<Loop> loopingSounds;          // in the order in which they were started
    std::vector<StartedSound> startedSounds;  // the sounds that were started in the frame `startFrame`
    int64_t startFrame = 0;
};
