// A box that moves: it hops onto the head of a pet that walks into it, is carried upside down for a while, and hops off
// again. Touching it meanwhile makes the pet run.
#pragma once

#include "engine/physics/BodyShape.h"
#include "game/pets/CoolDownTimer.h"
#include "game/world/figures/AnimationTable.h"
#include "game/world/toys/LooseToy.h"

class BaseAnimalBehaviour;

enum class ToyBoxAnimation { Idle, OnAnimal };

class AnimationListToyBox : public AnimationTable<ToyBoxAnimation> {
public:
    std::string IdleRef, OnAnimalRef;
    AUTHORED(AnimationTable, IdleRef, OnAnimalRef)

    TrackClip GetAnimation(ToyBoxAnimation name, int = -1) override { return Pick(name, {IdleRef, OnAnimalRef}); }
};

class ToyBox : public LooseToy, public ICoolsDown {
public:
    Needed<BodyShape> toyBoxCollider;
    Needed<AnimationListToyBox> animList;
    float jumpHeight = 1;
    float smoothTime = 0.1f;  // for its rotation during a hop
    Vector3 offset{0};        // relative to the pet
    AUTHORED(LooseToy, toyBoxCollider, animList, jumpHeight, smoothTime, offset)

    bool IsOnAnimal() const { return onAnimal; }

    void OnTouch(const TouchRef& touch) override;
    void OnContactBegin(const Contact& contact) override;
    std::string CoolDownKind() const override { return "ToyBox"; }

protected:
    // In OnLateUpdate, after the pet has moved, so that the box isn't a frame late.
    void OnLateUpdate() override;

private:
    void Ride();
    void HopDown();
    bool Hop(Vector3 target, float angle);  // returns true at the end of the hop
    void SetLoose(bool loose);

    Ref<BaseAnimalBehaviour> animal;
    bool onAnimal = false;  // from the hop onto the pet until the end of the hop to the floor
    bool snap = false;      // the box sits on the pet
    float onTimer = 0, jumpTime = 0, smoothAngleVelocity = 0;
    Vector3 startPos{0};
};
