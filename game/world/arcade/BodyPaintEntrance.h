// The door to the body painter's, which stands in the arcade room once body painting is open. It opens for a pet that
// is held over it, and closes behind one that is dropped in.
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
    Needed<SceneObject> visibilityObject;  // a child: all that is seen, with the touch shape
    HoverFeedbackTarget hoverTarget = HoverFeedbackTarget::Animal;
    AUTHORED(RoomEntrance, animations, targetPos, visibilityObject, hoverTarget)

    // The camera looks at it for a moment.
    void Focus() { Start(Focusing()); }

    void BeginTransition(BaseAnimalBehaviour& pet) override;
    void FinishTransition() override;
    void LetGo(BaseAnimalBehaviour& pet) override;
    bool OnReturnFrom(Scenes scene) override;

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
    bool isEquipped = false;  // the pet is inside
};
