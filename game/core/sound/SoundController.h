// Sound effects by name, or by a clip that the caller has. One service for the whole run; without it, everything here
// is silent. While the player has sounds switched off, what starts is silent for as long as it plays.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/scene/Assets.h"
#include "game/core/flow/Singleton.h"
#include "game/core/sound/Sounds.h"

using SoundClips = std::vector<std::shared_ptr<SoundClip>>;

struct Sound {
    Sounds type = Sounds::AnimalConversation;
    SoundClips clips;  // each play picks one

    RECORD(type, clips)
};

class SoundController : public Singleton<SoundController> {
public:
    std::vector<Sound> sounds;  // by the number of their type
    AUTHORED(Singleton, sounds)

    static constexpr float RANDOM_PITCH = -1;  // a little higher or lower each time
    static constexpr float MIN_SOURCE_DISTANCE = 1, MAX_SOURCE_DISTANCE = 20;
    static constexpr float SAME_PLACE = 10;

    // Everywhere equally loud and at once, or `isSpatial`: at a place in the room, perhaps later. The voice can be
    // asked whether it still plays, and stopped. What began in this frame within `SAME_PLACE` isn't begun again: a ball
    // that meets two shapes of a board would sound twice as loud.
    static Voice PlaySound(Sounds sound, float volume = 1, bool isSpatial = false, float positionX = 0,
                           float delay = 0);
    static void PlaySoundCustomPitch(Sounds sound, float customPitch, bool isSpatial = false, float positionX = 0,
                                     float volume = 1);
    // With `delayIsStartTime` it begins at once, so many seconds within the clip.
    static Voice PlaySound(const std::shared_ptr<SoundClip>& clip, bool isSpatial = false, float positionX = 0,
                           float volume = 1, float customPitch = 1, float minDistance = MIN_SOURCE_DISTANCE,
                           float maxDistance = MAX_SOURCE_DISTANCE, float delay = 0, bool delayIsStartTime = false);
    static Voice PlaySound(const SoundClips& clips, bool isSpatial = false, float positionX = 0, float volume = 1);
    // A volume or a position in the place of `isSpatial` would pass for true.
    static Voice PlaySound(Sounds sound, float volume, std::floating_point auto, auto...) = delete;
    static void PlaySoundCustomPitch(Sounds sound, float customPitch, std::floating_point auto, auto...) = delete;
    static Voice PlaySound(const std::shared_ptr<SoundClip>& clip, std::floating_point auto, auto...) = delete;
    static Voice PlaySound(const SoundClips& clips, std::floating_point auto, auto...) = delete;

    // Until they are stopped or their scene ends. Loops always have a place.
    static Voice PlayLoopSound(Sounds sound, bool isSpatial = false, float positionX = 0, float volume = 1,
                               float customPitch = RANDOM_PITCH);
    static Voice PlayLoopSound(const std::shared_ptr<SoundClip>& clip, bool isSpatial = false, float positionX = 0,
                               float volume = 1, float customPitch = RANDOM_PITCH);
    static Voice PlayLoopSound(const auto& sound, std::floating_point auto, auto...) = delete;
    static void StopLoopSound(Sounds sound);  // the one that was started first
    static void StopLoopSound(Voice loop);    // nothing else than a loop
    static void StopSound(Voice voice);

protected:
    void OnCreate() override;

private:
    struct Loop {
        Voice voice;
        std::optional<Sounds> sound;  // none for a clip of the caller's own
    };

    struct Beginning {
        Sounds sound;
        bool isSpatial;
        float x;
        Voice voice;
    };

    static std::shared_ptr<SoundClip> ClipOf(Sounds sound);
    static Voice PlayByName(Sounds sound, bool isSpatial, float positionX, float volume, float pitch, float delay = 0);
    static Voice StartLoop(const std::shared_ptr<SoundClip>& clip, std::optional<Sounds> sound, float positionX,
                           float volume, float pitch);

    std::vector<Loop> loopingSounds;  // in the order of their start
    std::vector<Beginning> beginnings;
    int64_t frameOfBeginnings = 0;
};
