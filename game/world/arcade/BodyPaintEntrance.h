// The door to the body paint salon, which appears in the arcade room when body painting is unlocked. It opens while the
// player holds a pet over it. A dropped pet jumps in, and the door closes behind it.
#pragma once

#include "game/core/touch/InputManager.h"
#include "game/pets/IPetHolder.h"
#include "game/world/RoomEntrance.h"
#include "game/world/figures/AnimationTable.h"

enum class BodyPaintEntranceAnim { Idle, Open, Close, CloseOpen };

class BodyPaintEntranceAnimations : public AnimationTable<BodyPaintEntranceAnim> {
public:
    std::string idle, open, close, closeOpen;
    AUTHORED(AnimationTable, idle, open, close, closeOpen)

    TrackClip GetAnimation(BodyPaintEntranceAnim name, int = -1) override {
        return Pick(name, {idle, open, close, closeOpen});
    }
};

class BodyPaintEntrance : public RoomEntrance, public IPetHolder {
public:
    Needed<BodyPaintEntranceAnimations> animations;
    Needed<SceneObject> targetPos;         // where the pet lands inside
    Needed<SceneObject> visibilityObject;  // the door's images and touch shape; hidden while body painting is locked
    HoverFeedbackTarget hoverTarget = HoverFeedbackTarget::Animal;
    AUTHORED(RoomEntrance, animations, targetPos, visibilityObject, hoverTarget)

    // Lets the camera look at the door for a moment.
    void Focus() { Start(Focusing()); }

    void BeginTransition(BaseAnimalBehaviour& pet) override;
    void FinishTransition() override;
    void LetGo(BaseAnimalBehaviour& pet) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void ChangeHoverState(bool enabled);
    void PlayIdle() { animations->PlayAnimation(BodyPaintEntranceAnim::Idle, true, 0); }
    Sequence Focusing();

    bool isHovering = false;
    bool isEquipped = false;  // true when the pet has jumped through the door into the salon
};
