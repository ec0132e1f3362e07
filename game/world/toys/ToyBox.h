// A box that hops onto the head of a pet that walks into it. The pet carries the box upside down for a while, then the
// box hops off again. Touching the box on the pet's head makes the pet run.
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
    float smoothTime = 0.1f;  // smoothing time in seconds, for the rotation during a hop
    Vector3 offset{0};        // position of the box relative to the pet
    AUTHORED(LooseToy, toyBoxCollider, animList, jumpHeight, smoothTime, offset)

    bool IsOnAnimal() const { return onAnimal; }

    void OnTouch(const TouchRef& touch) override;
    void OnContactBegin(const Contact& contact) override;
    std::string CoolDownKind() const override { return "ToyBox"; }

protected:
    // Runs after the pet has moved in this frame; otherwise the box would follow one frame late.
    void OnLateUpdate() override;

private:
    void Ride();
    void HopDown();
    bool Hop(Vector3 target, float angle);  // returns true at the end of the hop
    void SetLoose(bool loose);

    Ref<BaseAnimalBehaviour> animal;
    bool onAnimal = false;  // true while a pet carries this box, and while the box hops up or down
    bool snap = false;      // true while the box sits on the pet's head
    float onTimer = 0, jumpTime = 0, smoothAngleVelocity = 0;
    Vector3 startPos{0};
};
