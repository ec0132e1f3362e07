// Effects for small objects in the naming rooms: when the player taps them, they rattle or jump.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/scene/Component.h"
#include "engine/scene/Ease.h"
#include "engine/ui/PointerEvents.h"

namespace PetNaming {

class ItemEffect : public Component, public IPointerClickHandler {
public:
    std::shared_ptr<SoundClip> touchSfx;
    AUTHORED(Component, touchSfx)

    // Returns false if the effect is already running and can't start again.
    virtual bool PlayEffect() = 0;

    void OnPointerClick(const PointerEvent& finger) override;
};

// Tilts the object to one side and to the other, then lets it bounce back.
class ClatterEffect : public ItemEffect {
public:
    float rotateZ = 12;
    float firstRotateTime = 0.08f, secondRotateTime = 0.12f, bounceTime = 0.4f;
    Ease firstEasing = Ease::OutSine, secondEasing = Ease::InOutSine;
    AUTHORED(ItemEffect, rotateZ, firstRotateTime, secondRotateTime, bounceTime, firstEasing, secondEasing)

    bool PlayEffect() override;
};

// Squeezes the object, then lets it jump and fall back.
class JumpEffect : public ItemEffect {
public:
    Vector2 scaleDownBeforeJump{1}, scaleUpDuringJump{1};
    float scaleDownTime = 0.1f, jumpHeight = 0.5f, jumpTime = 0.2f, fallDownTime = 0.15f;
    Ease fallDownEasing = Ease::OutBounce;
    AUTHORED(ItemEffect, scaleDownBeforeJump, scaleUpDuringJump, scaleDownTime, jumpHeight, jumpTime, fallDownTime,
             fallDownEasing)

    bool PlayEffect() override;

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    Sequence Hopping();
    void GoTo(float height, Vector3 scale, float time, Ease ease);

    Vector3 initScale{1}, initPos{0};
    SequenceHandle hop;
};

}  // namespace PetNaming
