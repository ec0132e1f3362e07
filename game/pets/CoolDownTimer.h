// Keeps a pet away for a while from the kind of thing that it has just left. Otherwise a pet that comes down the slide
// would immediately climb up again.
#pragma once

#include "engine/scene/Scene.h"

class CoolDownTimer : public Component {
public:
    float time = 2.5f;
    AUTHORED(Component, time)

    // Without `customTime`, lasts `time` seconds.
    void StartTimer(SceneObject* object, std::optional<float> customTime = {});
    void Complete();
    void Reset() { Complete(); }
    // Whether the pet may use this object now. Only objects of the same kind are refused.
    bool IsCoolDownCompleteForObject(SceneObject* object) const;

protected:
    void OnUpdate() override;

private:
    float timer = 0, assignedTime = 0;
    Ref<SceneObject> timerObject;
};

// Implemented by things that pets use. It defines which of them are of the same kind: toys of one type, all beds, all
// ball pits.
class ICoolsDown {
public:
    virtual std::string CoolDownKind() const = 0;

protected:
    ~ICoolsDown() = default;
};
