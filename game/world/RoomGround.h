// What keeps a room's things on the ground: its invisible floor and walls, shadows, and figures that rest while nobody
// can see them.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/physics/BodyShape.h"
#include "engine/physics/Contact.h"
#include "engine/skeleton/Figure.h"

// Lengths are tenths of a unit.
class Foreground : public Component {
public:
    float sceneLength = 3, sceneDepth = 0.5f;
    float sideWallAngle = 10;  // degrees: the side walls lean outwards
    Ref<BodyBox> bottomCollider, backCollider, leftCollider, rightCollider;
    AUTHORED(Component, sceneLength, sceneDepth, sideWallAngle, bottomCollider, backCollider, leftCollider,
             rightCollider)

    void Resize();

protected:
    void OnStart() override { Resize(); }
};

class PutObjectOnGround : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override;
};

// A flat floor under a toy: the ride of a pet that lands on it is over, and it jumps out from there.
class Ground2D : public Component, public IContactHandler {
public:
    AUTHORED(Component)
    void OnContactBegin(const Contact& contact) override;
};

// Stays on the floor below its owner, however high that one jumps.
class Shadow : public Component {
public:
    Ref<SceneObject> target;  // its parent if none
    float offset = 0;
    bool updateZPos = true;  // off: at the owner's own height
    AUTHORED(Component, target, offset, updateZPos)

protected:
    void OnCreate() override;
    void OnLateUpdate() override;

private:
    Ref<Sprite> sprite;
};

class FigureOptimiser : public Component {
public:
    AUTHORED(Component)

protected:
    void OnUpdate() override;
};
