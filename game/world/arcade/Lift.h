// Base class of the lift's two ends, in the main room and in the arcade room. The lift opens while a finger touches it
// or a pet is held over it. A pet that is dropped on the lift jumps onto the platform and leaves. If another pet is
// just arriving, the dropped one waits in the air.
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
    Needed<SceneObject> zumbleBone;  // where the pet stands
    Needed<SceneObject> maskObject;  // a riding pet is only visible inside this mask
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
    // Animates the pet that leaves, which stands on the platform. Must end with `FinishTransition`.
    virtual Sequence Departing(Ref<BaseAnimalBehaviour> pet) = 0;

    // Puts the pet on the platform and starts `arriving`, which animates the pet's arrival.
    void BeginArrival(BaseAnimalBehaviour& pet, Sequence arriving);
    void SetHovering(bool hovering);
    void StepOff(BaseAnimalBehaviour& pet);
    void SetMasked(BaseAnimalBehaviour& pet, bool masked);
    Voice PlayHere(const std::shared_ptr<SoundClip>& sound) const;

private:
    void Depart(BaseAnimalBehaviour& pet);

    SequenceHandle arrival, departure;
    bool isHovering = false, isPointerDown = false;
    bool isEquipped = false;  // the leaving pet has landed on the platform
};
