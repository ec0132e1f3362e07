// The ball of the main room. For a while after the player has had it, the pets nearby run after it and kick it on.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/physics/BodyShape.h"
#include "game/world/toys/LooseToy.h"

class ToyBall : public LooseToy {
public:
    Needed<BodySphere> sphereCollider;
    Surface pMat;                        // while it is free
    Needed<SceneObject> pivotTransform;  // what is seen of it
    bool offset = false;                 // it lies `offsetY` above its place, except in the hand
    float offsetY = 0;
    float impulse = 2;  // of a kick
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
