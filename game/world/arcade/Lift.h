// What both ends of the lift do alike. It wakes up under a finger or a pet that is held over it. A pet that is dropped
// on it jumps onto the platform and rides away; one that arrives has the lift to itself until it has stepped off, and
// whoever is dropped meanwhile waits in the air.
#pragma once

#include "engine/audio/Audio.h"
#include "game/core/touch/ITappable.h"
#include "game/pets/IPetHolder.h"
#include "game/world/RoomEntrance.h"
#include "game/world/arcade/ArcadeRoomEntranceAnimations.h"

class Lift : public RoomEntrance,
             public IPetHolder,
             public ITappable,
             public IPointerDownHandler,
             public IPointerUpHandler {
public:
    Needed<ArcadeRoomEntranceAnimations> animations;
    Needed<SceneObject> zumbleBone;  // where the rider stands
    Needed<SceneObject> maskObject;  // outside of it a rider isn't seen
    HoverFeedbackTarget hoverTarget = HoverFeedbackTarget::Animal;
    std::shared_ptr<SoundClip> exitSfx, enterSfx;
    AUTHORED(RoomEntrance, animations, zumbleBone, maskObject, hoverTarget, exitSfx, enterSfx)

    void BeginTransition(BaseAnimalBehaviour& pet) override;
    void LetGo(BaseAnimalBehaviour& pet) override;

    void OnPointerDown(const PointerEvent&) override { isPointerDown = true; }
    void OnPointerUp(const PointerEvent&) override { isPointerDown = false; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

    virtual void PlayIdle() = 0;
    virtual void OnHoverChanged(bool hovering) = 0;
    virtual bool IsBusy() const { return arrival.IsRunning(); }
    // The pet stands on the platform. Ends with FinishTransition.
    virtual Sequence Departing(Ref<BaseAnimalBehaviour> pet) = 0;

    // Takes the pet under manual control, and puts it on the platform while `arriving` runs.
    void BeginArrival(BaseAnimalBehaviour& pet, Sequence arriving);
    void SetHovering(bool hovering);
    void StepOff(BaseAnimalBehaviour& pet);
    void SetMasked(BaseAnimalBehaviour& pet, bool masked);
    Voice PlayHere(const std::shared_ptr<SoundClip>& sound) const;

private:
    void Depart(BaseAnimalBehaviour& pet);

    SequenceHandle arrival, departure;
    bool isHovering = false, isPointerDown = false;
    bool isEquipped = false;  // the pet that leaves has landed on the platform
};
