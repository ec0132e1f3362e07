// Keeps a pet for a while from what it has just left: who comes down the slide doesn't climb onto the next one at once.
#pragma once

#include "engine/scene/Scene.h"

class CoolDownTimer : public Component {
public:
    float time = 2.5f;
    AUTHORED(Component, time)

    // Without a time, the usual one.
    void StartTimer(SceneObject* object, std::optional<float> customTime = {});
    void Complete();
    void Reset() { Complete(); }
    // Whether the pet may use it now: only things of the same kind are refused.
    bool IsCoolDownCompleteForObject(SceneObject* object) const;

protected:
    void OnUpdate() override;

private:
    float timer = 0, assignedTime = 0;
    Ref<SceneObject> timerObject;
};

// What things that pets use have in common with each other: toys of one type, all beds, all ball pits. A component says
// it of its object.
class ICoolsDown {
public:
    virtual std::string CoolDownKind() const = 0;

protected:
    ~ICoolsDown() = default;
};
