// A toy that one character rides at a time: it fetches the rider from where he stands, holds him for a while, brings
// him back to the floor, and waits for the next one.
//
//     Empty -> Equipping (the rider jumps in) -> Equipped -> Removing (he jumps out) -> Empty
//
// Toys derive from it and add to the four steps BeginEquip, EndEquip, BeginRemove and EndRemove. A ride may be ended
// from outside at any moment, also twice. The rider puts its own body, turn and size right when it is given back.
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
// The rider came by itself, or the player put it there.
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
    bool forceRemoveAllowed = false;      // a swipe ends the ride
    Needed<SceneObject> toySnapPosition;  // where the rider sits
    float timeInToy = 5;
    bool canSelfEquip = true;  // who walks into it gets in
    Ref<Animator> animator;
    Ref<BodyShape> toyCollider;
    Ref<HoverFeedback> hoverFeedback;
    AUTHORED(Component, toy_type, forceRemoveAllowed, toySnapPosition, timeInToy, canSelfEquip, animator, toyCollider,
             hoverFeedback)

    // Begins a ride, if the toy is free and the rider wants to.
    bool EquipToy(IEquipableToToy* holder);
    void BeginRemove() override;
    void EndRemove() override;
    ToyState State() const { return state; }
    BaseAnimalBehaviour* Rider() const { return animal; }
    Vector3 beginPos{0};  // where the rider goes when it is over

    virtual void SetLocked();
    virtual void Unlock(bool animate);
    Event<> OnTryEquipLockedToy;

    void OnTouch(const TouchRef& touch) override;
    // Bumping into a toy is the same as entering it, so toys override the two trigger handlers only.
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
    // The toy's own motion and sound. It calls them itself, at the steps that suit it.
    virtual void BeginToyAnimation() {}
    virtual void StopToyAnimation() {}
    virtual void EquippedUpdate();
    virtual Direction InTheAirDirection() const { return Direction::Neutral; }
    // Toys that need more of their rider than every rider has take pets only.
    virtual bool TakesOnlyPets() const { return true; }

    IEquipableToToy* Holder() const { return equippedObject; }
    void SeatHolder();
    // After a jump a pet's body is loose, and would tremble against what it touches. With a seat it also goes wherever
    // that goes, until it jumps off.
    void KeepRiderStill(SceneObject* seat = nullptr);
    // Free for the next one, without a word to the rider.
    void Vacate();
    // For flips, which turn about the middle of the body: the pet goes up as far as its figure goes down. It is lowered
    // again when the ride ends.
    static constexpr float BODY_MIDDLE = 0.6f;
    void RaiseBody() { SetRaised(true); }
    bool IsBodyRaised() const { return isRaised; }
    // In place of EndRemove, for toys that let go in the air: the pet falls from where it is. Gives the one that falls.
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
    Ref<BaseAnimalBehaviour> animal;  // the same, if it is a pet
    bool isRaised = false;
};
