// After a pet has left a toy, bed or ball pit, it can't use objects of the same kind for a while. Otherwise a pet that
// comes down the slide would immediately climb up again.
#pragma once

#include "engine/scene/Scene.h"

class CoolDownTimer : public Component {
public:
    float time = 2.5f;
    AUTHORED(Component, time)

    // Starts the cool-down for the object that the pet has left. It lasts `customTime` seconds, or `time` seconds by
    // default.
    void StartTimer(SceneObject* object, std::optional<float> customTime = {});
    void Complete();
    void Reset() { Complete(); }
    // Returns false if the pet has just left an object of the same kind.
    bool IsCoolDownCompleteForObject(SceneObject* object) const;

protected:
    void OnUpdate() override;

private:
    float timer = 0, assignedTime = 0;
    Ref<SceneObject> timerObject;
};

// Implemented by toys, beds and ball pits. A pet that has left one of them avoids all objects with the same
// `CoolDownKind`.
class ICoolsDown {
public:
    virtual std::string CoolDownKind() const = 0;

protected:
    ~ICoolsDown() = default;
};
