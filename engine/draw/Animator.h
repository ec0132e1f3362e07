// Plays animation clips on the object and its descendants, even while they are off screen, because the object may be
// carrying a pet. Clips are applied after all `OnUpdate` and before tweens, so tweens override them. When a clip has
// ended or the animator is switched off, other code may set the animated values.
#pragma once

#include "engine/draw/Motion.h"
#include "engine/scene/Component.h"

class Animator : public Component {
public:
    std::shared_ptr<MotionSet> clips;
    std::string first;  // the clip that starts automatically
    float speed = 1;
    AUTHORED(Component, clips, first, speed)

    // Plays the clip from its beginning, even if it is already playing. If there is no such clip, this is logged once,
    // and nothing plays.
    void Play(const std::string& name);
    OPERATIONS(Play)

    // The clip that was played last, even if it has ended, including one that followed automatically. Empty if nothing
    // has been played yet, or if the last call to `Play` named a missing clip.
    const std::string& Playing() const { return playing; }
    bool IsOver() const { return !clip; }
    // The clip's length in seconds; 0 if there is no such clip.
    float Length(const std::string& name) const;

protected:
    void OnCreate() override;
    void OnAnimate() override;

private:
    const Motion* Find(const std::string& name) const;
    void Begin(const std::string& name);
    void Apply();

    std::string playing;
    const Motion* clip = nullptr;
    float time = 0;
    std::vector<std::pair<const PartMotion*, Ref<SceneObject>>> parts;
};
