// Components that destroy their object after a time, or when it is no longer visible.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/scene/SceneObject.h"

class DestroySelf : public Component {
public:
    float timer = 1;
    AUTHORED(Component, timer)

protected:
    void OnUpdate() override;
};

class DestroyTimer : public Component {
public:
    AUTHORED(Component)
    void DestroyIn(float seconds);

protected:
    void OnUpdate() override;

private:
    float time = 0, timer = 0;
    bool begin = false;
};

class DestroyIfInvisible : public Component, public ISeen {
public:
    AUTHORED(Component)
    void OnBecameInvisible() override { Object()->Destroy(); }
};
