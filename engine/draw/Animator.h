// Plays clips that move the object and what lies below it. Clips are applied after all updates and before tweens, so
// that whoever writes later in the frame wins, and whether anybody sees them or not: they carry riders. A clip that is
// over has set its last values once; from then on, and while the animator is off, all values belong to others.
#pragma once

#include "engine/draw/Motion.h"
#include "engine/scene/Component.h"

class Animator : public Component {
public:
    std::shared_ptr<MotionSet> clips;
    std::string first;  // played from the beginning
    float speed = 1;
    AUTHORED(Component, clips, first, speed)

    // From its start, also when it is playing. One that is missing is logged once, and nothing plays then.
    void Play(const std::string& name);
    OPERATIONS(Play)

    // The clip that was played last, or that it went on to; stays when the clip is over. Empty: none.
    const std::string& Playing() const { return playing; }
    bool IsOver() const { return !clip; }
    // Seconds; 0 for a missing one.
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
