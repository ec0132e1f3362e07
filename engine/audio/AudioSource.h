// A sound that belongs to an object. It moves with the object if `placed` is set, and stops when the object is hidden
// or destroyed. Fields can be changed while it plays.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Component.h"

class AudioSource : public Component {
public:
    std::shared_ptr<SoundClip> clip;
    float volume = 1, pitch = 1;
    bool loop = false;
    SoundGroup group = SoundGroup::Effects;
    bool placed = false;  // true: plays at the object's position; false: equally loud everywhere
    float nearDistance = 1, farDistance = 20;
    bool playWhenShown = true;
    AUTHORED(Component, clip, volume, pitch, loop, group, placed, nearDistance, farDistance, playWhenShown)

    void Play();  // from the beginning
    void Stop();
    OPERATIONS(Play, Stop)
    bool IsPlaying() const { return voice.IsPlaying(); }
    float Time() const { return voice.Time(); }  // see `Voice::Time`

protected:
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override { Stop(); }

private:
    Voice voice;
};
