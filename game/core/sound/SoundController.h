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

    static constexpr float SAME_PLACE = 10;
    static constexpr float RANDOM_PITCH = -1;  // as `.pitch` of the settings: slightly different each time

    // Each function plays a sound once. Without a position (`.x`) it starts immediately: `.delay` and `.from` are
    // ignored. `PlaySoundCustomPitch` and `PlaySound` with a clip use the given `.pitch`, the others `RANDOM_PITCH`.
    //
    // If the same sound has already started in this frame within `SAME_PLACE` units, it isn't started again by name.
    // Otherwise a ball that hits two shapes of a board at once would sound twice as loud.
    static Voice PlaySound(Sounds sound, PlaySettings settings = {});
    static Voice PlaySoundCustomPitch(Sounds sound, PlaySettings settings);
    static Voice PlaySound(const std::shared_ptr<SoundClip>& clip, PlaySettings settings = {});
    static Voice PlaySound(const SoundClips& clips, PlaySettings settings = {});

    // These play a loop until it is stopped or the scene ends.
    static Voice PlayLoopSound(Sounds sound, PlaySettings settings = {});
    static Voice PlayLoopSoundCustomPitch(Sounds sound, PlaySettings settings);
    static Voice PlayLoopSound(const std::shared_ptr<SoundClip>& clip, PlaySettings settings = {});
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
        std::optional<float> x;
        Voice voice;
    };

    static std::shared_ptr<SoundClip> ClipOf(Sounds sound);
    static Voice StartLoop(const std::shared_ptr<SoundClip>& clip, std::optional<Sounds> sound, PlaySettings settings);

    std::vector<Loop> loopingSounds;          // in the order in which they were started
    std::vector<StartedSound> startedSounds;  // the sounds that were started in the frame `startFrame`
    int64_t startFrame = 0;
};
