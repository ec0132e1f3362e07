// Base class of toys that one character rides at a time. The toy lets the rider jump in from its current position,
// holds it for a while, lets it jump back to the floor, and is free for the next one:
//
//     Empty -> Equipping (the rider jumps in) -> Equipped -> Removing (the rider jumps out) -> Empty
//
// Derived classes extend the four steps `BeginEquip`, `EndEquip`, `BeginRemove` and `EndRemove`. The last two may be
// called at any time, and more than once per ride. After the ride, the rider resets its body, rotation and size itself.
#pragma once

#include "engine/draw/Animator.h"
#include "engine/physics/BodyShape.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Event.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/touch/InputManager.h"
#include "game/pets/CoolDownTimer.h"
#include "game/pets/IEquipableToToy.h"
#include "game/world/RoomThing.h"
#include "game/world/ScaleByZ.h"

class BaseAnimalBehaviour;

enum class ToyState { Empty, Equipping, Equipped, Removing, Locked };
// `Auto`: the rider has walked into the toy; `Force`: the player has dropped it there.
enum class EquipType { Auto, Force };

class ToyBase : public Component,
                public ITouchable,
                public IContactHandler,
                public IScrollsRoom,
                public ICoolsDown,
                public IToy,
                public IRoomThing {
public:
    ToyType toy_type = ToyType::Plane;
    bool forceRemoveAllowed = false;      // whether a swipe ends the ride
    Needed<SceneObject> toySnapPosition;  // where the rider sits
    float timeInToy = 5;
    bool canSelfEquip = true;  // whether characters that walk into the toy start a ride
    Ref<Animator> animator;
    Ref<BodyShape> toyCollider;
    Ref<HoverFeedback> hoverFeedback;
    AUTHORED(Component, toy_type, forceRemoveAllowed, toySnapPosition, timeInToy, canSelfEquip, animator, toyCollider,
             hoverFeedback)

    // Starts a ride if the toy is free and the rider agrees.
    bool EquipToy(IEquipableToToy* holder);
    void BeginRemove() override;
    void EndRemove() override;
    ToyState State() const { return state; }
    BaseAnimalBehaviour* Rider() const { return animal; }
    Vector3 beginPos{0};  // where the rider lands after the ride; by default where the ride began

    virtual void SetLocked();
    virtual void Unlock(bool animate);
    Event<> OnTryEquipLockedToy;

    void OnTouch(const TouchRef& touch) override;
    // A collision with the toy has the same effect as entering its trigger, so derived classes only override the
    // trigger handlers.
    void OnTriggerEnter(const Contact& contact) override { TrySelfEquip(contact); }
    void OnContactBegin(const Contact& contact) override { OnTriggerEnter(contact); }
    void OnContactStay(const Contact& contact) override { OnTriggerStay(contact); }
    std::string CoolDownKind() const override { return std::string(NameOf(toy_type)); }

    // --- IToy
    ToyType Type() const override { return toy_type; }
    SceneObject* ToyObject() const override { return Object(); }
    void OnRiderTouched(const TouchRef& touch) override { OnTouch(touch); }
    bool OnRiderSwiped() override;
    void LetGo(BaseAnimalBehaviour&) override { EndRideAtOnce(); }

    // --- IRoomThing
    ThingKind Kind() const override { return ThingKind::Toy; }
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;

protected:
    void OnUpdate() override;

    virtual void BeginEquip();
    virtual void EndEquip();
    virtual void JumpEnded() {}
    // Start and stop the toy's own animation and sound. Each derived class calls them at the appropriate steps of a
    // ride.
    virtual void BeginToyAnimation() {}
    virtual void StopToyAnimation() {}
    virtual void EquippedUpdate();
    virtual Direction InTheAirDirection() const { return Direction::Neutral; }
    // Returns false in toys that the fairy girl can use, too.
    virtual bool TakesOnlyPets() const { return true; }

    IEquipableToToy* Holder() const { return equippedObject; }
    void SeatHolder();
    // Stops the pet's physical body after the jump into the toy; otherwise the pet would tremble when it touches
    // something. If `seat` is given, the pet also follows that object until it jumps off.
    void KeepRiderStill(SceneObject* seat = nullptr);
    // Marks the toy as free without notifying the rider.
    void Vacate();
    // Height of the pet's middle above its feet. `RaiseBody` moves the pet's origin there, so that flips rotate the pet
    // about its middle.
    static constexpr float BODY_MIDDLE = 0.6f;
    void RaiseBody() { SetRaised(true); }
    bool IsBodyRaised() const { return isRaised; }
    // Ends the ride in the air: the pet falls from its current position. Called instead of `EndRemove`. Returns the
    // pet, or null if it hadn't arrived in the toy yet.
    BaseAnimalBehaviour* DropRider();
    void SetState(ToyState next) { state = next; }

    EquipType equipType = EquipType::Auto;
    float equipedTimer = 0;
    int clickCounter = 0;

private:
    void TrySelfEquip(const Contact& contact);
    void EndRideAtOnce();
    void SetRaised(bool raised);

    ToyState state = ToyState::Empty;
    Ref<IEquipableToToy> equippedObject;
    Ref<BaseAnimalBehaviour> animal;  // the rider if it is a pet, otherwise null
    bool isRaised = false;
};
