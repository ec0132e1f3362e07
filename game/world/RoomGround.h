// The invisible floor and walls of a room, the shadows on the floor, and a component that pauses the animation of pets
// and objects outside the view.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/physics/BodyShape.h"
#include "engine/physics/Contact.h"
#include "engine/skeleton/Figure.h"

// The floor and the walls of a room. A `sceneLength` or `sceneDepth` of 1 means 10 units.
class Foreground : public Component {
public:
    float sceneLength = 3, sceneDepth = 0.5f;
    float sideWallAngle = 10;  // in degrees; the side walls lean outwards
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

// A pet that touches this object during a ride on a toy jumps back to the room's floor.
class Ground2D : public Component, public IContactHandler {
public:
    AUTHORED(Component)
    void OnContactBegin(const Contact& contact) override;
};

// Stays on the floor below its target, however high the target jumps.
class Shadow : public Component {
public:
    Ref<SceneObject> target;  // the object that casts the shadow; by default the shadow's parent
    float offset = 0;
    bool updateZPos = true;  // keeps the shadow on the floor while `target` jumps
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
