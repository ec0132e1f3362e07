// The fairy girl in a room. She sits at home until the player carries her away. From then on she flies and walks
// around, eats, dances, rides some toys, and interacts with a pet when the player drops one on the other.
//
// Her current activity is her state, which `ChangeState` changes. She moves by setting her position; her physical body
// is only used for contacts and for swinging while she is dragged.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/physics/Physics.h"
#include "game/core/touch/InteractiveObject.h"
#include "game/pets/IEquipableToToy.h"
#include "game/pets/IRoomCharacter.h"
#include "game/pets/MachinePod.h"
#include "game/pets/fairy/FairyGirlAnimationsData.h"
#include "game/pets/fairy/FairyGirlSave.h"
#include "game/world/RoomThing.h"
#include "game/world/ScaleByZ.h"

class FairyGirlHome;

// Implemented by machines in which the fairy girl can sit. The function is called when the player drops her on the
// machine or one of its children.
class ISeatsFairy {
public:
    virtual bool TryPutAnimalInPod(IEquipableToPod& character, SceneObject& hit) = 0;

protected:
    virtual ~ISeatsFairy() = default;
};

class FairyGirlBehaviour : public DraggableObject,
                           public IContactHandler,
                           public IRoomCharacter,
                           public IEquipableToToy,
                           public IEquipableToPod,
                           public IRoomThing,
                           public IFairy {
public:
    using State = FairyGirlState;

    Needed<FairyGirlAnimationsData> animationsData;
    Needed<Body> rb;
    Needed<BodyShape> fairyCollider;
    Needed<ScaleByZ> scaleByZ;
    Needed<SceneObject> detectionPivot;  // when the player drops her, she looks for a pet, toy or home at this point
    Ref<Particles> spawnParticles;
    bool selfInit = false;  // she loads her saved position and state automatically
    std::vector<ToyType> acceptableTypes;
    float flySpeed = 3, walkSpeed = 1;
    Vector2 yBounds{0}, zBounds{0};  // limits of y and z for her flights and walks
    float slowDownSpeed = 1;         // how fast the fairy girl slows down after the player has thrown her
    AUTHORED(DraggableObject, animationsData, rb, fairyCollider, scaleByZ, detectionPivot, spawnParticles, selfInit,
             acceptableTypes, flySpeed, walkSpeed, yBounds, zBounds, slowDownSpeed)

    // --- Entering a room
    void Initialize(bool loadData) { loadData ? LoadData() : GoToRandomDestination(); }
    void GreetPlayer() { ChangeState(State::GreetingPlayer); }
    // Shows the player where she is: stars appear around her, and at home she waves.
    void ShowWhereSheIs();
    void LoadData();
    void SaveData() const { FairyGirlSave::Save({Position(), currentState}); }
    // Sends her home: she flies there, or is moved there immediately if `teleport` is set. Returns false if `home` is
    // null.
    bool TryEquipHome(FairyGirlHome* home, bool teleport);

    // --- State
    State CurrentState() const { return currentState; }
    void ChangeState(State state);
    bool IsOnTheGround() const { return IsOnGround(currentState); }
    static bool IsOnGround(State state);
    Direction LookDirection() const { return lookDirection; }
    FairyGirlAnimationsData& Animations() const { return *animationsData; }

    // --- Movement
    void GoToRandomDestination();
    // Sends the fairy girl to a place on the floor. She walks or flies there; if `nextState` is given, she always flies
    // and then changes to that state. `verticalOffset` is the height of the flight's curve; random if empty.
    void GoToDestinationOnGround(Vector3 destination, std::optional<State> nextState = {},
                                 std::optional<float> verticalOffset = {});
    State NextStateOnTargetReach = State::IdleInAir;  // her state after the current movement
    static bool CanLandOnPosition(Vector3 point);
    Vector3 GetRandomScreenPosition() const;
    void ClampDestPos();

    // --- Scenes with a pet: see CharacterInteractionManager
    bool IsBusy() const;  // true while she is with a pet or on her way to one
    void InteractWithUnicorn() { ChangeState(State::InteractWithUnicorn); }
    void EndInteractionWithUnicorn();
    Event<> OnBeginInteracting;  // raised once, then all handlers are removed

    // --- IRoomCharacter
    RoomCharacterType GetRoomCharacterType() const override { return RoomCharacterType::Fairy; }
    Vector3 Position() const override { return Object()->Position(); }
    bool CanEat() const override;
    bool IsEating() const override { return currentState == State::Eating; }
    void WaitForFood() override { ChangeState(State::WaitingForAnimal); }  // she waits for a pet, not for food
    void Eat(FoodType food) override;
    bool CanDance() const override;
    bool IsDancing() const override { return currentState == State::Dancing; }
    void StartDancing() override;
    void StopDancing() override;
    bool CanInteractWithChar() const override;

    // --- IEquipableToToy
    bool CanUseObject(IToy* toy) override { return std::ranges::count(acceptableTypes, toy->Type()); }
    bool CanEquip() const override { return !IsInToy(); }
    bool CanEquipWithForce() const override { return false; }
    bool IsInToy() const override { return currentState == State::InToy; }
    void UseToy(IToy* toy) override;
    void BeginEquipToy() override;
    void EquipWithForce(Direction) override {}
    void EndEquipToy() override { Loop(FairyGirlAnimName::Idle_Standing); }
    void BeginRemove() override {}
    void EndRemove(SceneObject* cooldownObject) override;
    void PerformJumpUpdate(Vector3 start, Vector3 target, std::function<void()> onFinish) override;
    void SetPosition(Vector3 position) override { Object()->SetPosition(position); }
    Quaternion Rotation() const override { return Object()->Rotation(); }
    void SetRotation(Quaternion rotation) override { Object()->SetRotation(rotation); }
    SceneObject* HolderObject() override { return Object(); }

    // --- IEquipableToPod
    void PutInsidePod(MachinePod* pod) override;
    void RemoveFromPod() override;
    bool IsInPod() const override { return currentState == State::InPod; }

    // --- IRoomThing
    ThingKind Kind() const override { return ThingKind::Fairy; }
    void OnRoomReady() override;
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;
    bool HoldsCamera() const override { return currentState == State::GreetingPlayer; }

    void OnContactStay(const Contact& contact) override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnFixedUpdate() override;
    void OnPause(bool paused) override;
    void OnQuit() override { SaveData(); }

    void BeginDragging(Vector3 point) override;
    void HandleDragging(Vector3 screenPoint) override;
    void EndDragging() override;

private:
    // --- States (FairyGirlBehaviour.cpp)
    void OnStateBegin(State state);
    void OnStateEnd(State state);
    bool IsIn(std::initializer_list<State> states) const { return std::ranges::count(states, currentState); }
    void Loop(FairyGirlAnimName name) { animationsData->PlayAnimation(name, true); }
    // Plays the animation and then changes to `next`, unless her state has changed by then.
    void PlayThenChange(FairyGirlAnimName name, State next);
    FairyGirlAnimName Facing(FairyGirlAnimName right, FairyGirlAnimName left) const;
    void PlayNextDance();
    void WaveWhenSeen();

    // --- Movement (FairyGirlMovement.cpp)
    void SetDestination(Vector3 point);
    void SetDestinationOnGround(Vector3 point);
    void BeginMovement(State movement, State nextState);
    void UpdateFlightVariables(float speed, std::optional<float> verticalOffset = {});
    void UpdateMovement();
    void UpdateCoasting();
    Vector3 InsideRoom(Vector3 point) const;

    // --- Dragging and dropping (FairyGirlHandling.cpp)
    void FaceDragDirection(float screenX);
    bool HandleObjectsOnRelease();
    bool TryPlayWith(BaseAnimalBehaviour& pet);
    void LeaveHome();
    void LeavePod();
    void ResetRotationAndSize();

    State currentState = State::IdleInAir;
    Direction lookDirection = Direction::Neutral;
    float timer = 0;  // while resting: remaining seconds; while moving: elapsed seconds
    SequenceHandle greeting;
    bool wasSeen = false;

    Vector3 destPos{0}, startPos{0}, controlPos{0};
    float flightTime = 0, lastZ = 0;

    float previousDragX = 0;
    Vector3 initScale{1};
    Ref<IToy> activeToy;
    Ref<FairyGirlHome> currentHome;
};
