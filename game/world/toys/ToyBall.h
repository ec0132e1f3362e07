// The ball in the main room. After the player has moved it, pets nearby run to it and kick it for a while.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/physics/BodyShape.h"
#include "game/world/toys/LooseToy.h"

class ToyBall : public LooseToy {
public:
    Needed<BodySphere> sphereCollider;
    Surface pMat;                        // friction and bounce while the player isn't holding the ball
    Needed<SceneObject> pivotTransform;  // parent of the visible ball
    bool offset = false;                 // if true, the ball's image is raised by `offsetY`
    float offsetY = 0;
    float impulse = 2;  // strength of a kick
    float maxThrowVelocity = 12;
    Needed<Sprite> sr;
    AUTHORED(LooseToy, sphereCollider, pMat, pivotTransform, offset, offsetY, impulse, maxThrowVelocity, sr)

    bool IsInteresting() const { return interestTimer > 0; }

    void OnTouch(const TouchRef& touch) override;
    void OnContactBegin(const Contact& contact) override;
    void OnContactStay(const Contact& contact) override;

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnFixedUpdate() override;
    void OnLetGo() override;

private:
    void SetLift(float height);

    float interestTimer = 0;
    float lastZ = 0;
};
