// A grown pet in a room. It walks on the sloped floor as a physical body, waits, gets hungry and talks to others. The
// player can carry and throw it, and toys, beds and machines can hold it for a while.
//
// Its current activity is its state. `SetState` ends the old state and begins the new one within the call.
#pragma once

#include <functional>
#include <memory>

#include "engine/audio/Voice.h"
#include "engine/physics/Body.h"
#include "engine/physics/BodyShape.h"
#include "engine/physics/Contact.h"
#include "engine/physics/TouchShape.h"
#include "engine/scene/Event.h"
#include "engine/skeleton/SkeletonTracks.h"
#include "engine/system/PerRun.h"
#include "game/core/save/Saveable.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/sound/Sounds.h"
#include "game/core/touch/VemraTouch.h"
#include "game/pets/AnimalData.h"
#include "game/pets/CoolDownTimer.h"
#include "game/pets/IEquipableToToy.h"
#include "game/pets/IRoomCharacter.h"
#include "game/pets/MachinePod.h"
#include "game/pets/MindBubble.h"
#include "game/pets/PetStates.h"
#include "game/pets/figures/UnicornAnimations.h"
#include "game/styling/UnicornSkinController.h"

class AnimalDialog;
struct AnimalSelectionData;

// The pet's place in the bed where it sleeps. The bed sets these values.
struct BedSeatData {
    int seat = 0;
    bool showTimer = false, enterOnCollision = false;
};

class BaseAnimalBehaviour : public Component,
                            public ITouchable,
                            public IContactHandler,
                            public IEquipableToToy,
                            public IEquipableToPod,
                            public IRoomCharacter {
public:
    // --- Settings in the pet's template
    float trashTimeMin = 60, trashTimeMax = 120;  // seconds until the pet drops the next piece of rubbish
    float walkStuckSpeedThreshold = 0.05f, walkStuckTimeout = 1;
    float jumpHeight = 2;
    float maxThrowVelocity = 12;
    float minAdultEatTime = 90, maxAdultEatTime = 180;
    float moveForce = 1, moveDrag = 5;
    float ignoreCollisionTime = 10;  // after a conversation, the pet starts no new one for this many seconds
    float affectionTime = 2;
    UnicornTypes InitAs = UnicornTypes::None;  // the type that `ForceInit` gives to the pet
    Needed<UnicornAnimations> animController;
    Needed<UnicornSkinController> skinController;
    Needed<CoolDownTimer> coolDownTimer;
    Needed<MindBubble> mindBubble;
    Needed<BodySphere> sphereCollider;      // for walking and collisions
    Needed<TouchCircle> touchableCollider;  // receives the player's touches
    Needed<Body> rigidBody;
    std::vector<int> groundLayers;
    Surface pMat, pMatRagdoll;  // friction and bounce while the pet walks, and while it rolls after a throw
    AUTHORED(Component, trashTimeMin, trashTimeMax, walkStuckSpeedThreshold, walkStuckTimeout, jumpHeight,
             maxThrowVelocity, minAdultEatTime, maxAdultEatTime, moveForce, moveDrag, ignoreCollisionTime,
             affectionTime, InitAs, animController, skinController, coolDownTimer, mindBubble, sphereCollider,
             touchableCollider, rigidBody, groundLayers, pMat, pMatRagdoll)

    // --- Initialisation when the pet enters a room: first its data and look, then its first state
    void Init(const AnimalData& data);
    void InitStart(bool fixedY, bool forced);
    virtual void ForceInit() = 0;
    void InitSave(std::string_view key);
    void SavePosition();
    const AnimalData& Data() const { return data; }
    UnicornTypes Type() const { return data.type; }

    // --- State
    AnimalState State() const { return state; }
    void SetState(AnimalState state);
    void SelectRandomState(std::initializer_list<AnimalState> states);
    AnimalBedState animalBedState = AnimalBedState::Empty;  // set by the bed in which the pet sleeps
    bool Allows(PetStates::Allowance what) const { return PetStates::AllowedIn(state) & what; }
    bool CanInteract() const;
    bool IsSleeping() const;
    bool IsVisible() const;
    bool IsMachineWorking() const;
    // True while a machine, the fairy girl or a change of rooms prevents the pet from coming to the player.
    bool IsTooBusyToCome() const;
    Direction LookDirection() const { return moveDirection.x <= 0 ? Direction::Left : Direction::Right; }
    Vector2 Destination() const { return destination; }
    // The force that pushes the pet forward while it walks. Each new walk overwrites it.
    float RunForce() const { return runForce; }
    void SetRunForce(float force) { runForce = force; }

    // --- Control by a script: call `TakeManualControl` first, and `EndManualControl` at the end.
    void TakeManualControl();
    void EndManualControl();
    void ForceMoveToTarget(Vector3 target, std::function<void()> callback, float speedMultiplier = 1);
    void ForceMoveToTargetNoPhysics(Vector3 target, std::function<void()> callback, float speedMultiplier = 1);
    // Lets the pet jump to `target`, then calls the callback. If a toy or machine takes hold of the pet during the
    // jump, the jump ends without calling the callback.
    void JumpToTarget(Vector3 target, std::function<void()> callback, JumpState initJumpState = JumpState::Neutral);
    void CancelJump();
    // Returns the data with which the other room's scene loads the pet; null if the pet is already in that room.
    std::shared_ptr<AnimalSelectionData> BeginTeleportingToRoom(RoomType targetRoom,
                                                                std::function<void()> callback = {});
    // Raised when a pet becomes too busy to come to the player, or is free again.
    inline static PerRun<Event<UnicornTypes>> OnUpdateTeleportStatus;
    void UpdateTeleportStatus() { OnUpdateTeleportStatus(Type()); }

    // --- Body
    void SetParent(SceneObject* parent);
    void Sleep();  // only freezes the pet's physics body; the caller must play the animation `Lay`
    void DisableRotation();
    void EnableRotation();
    void EnableRagdoll();
    void SetKinematic(bool kinematic);
    // If `on`, the pet passes through objects on its way up, and can only land once it is falling.
    void ToggleGroundedOnFalling(bool on);
    // Moves the pet to a position above the floor, from which it falls.
    void FallFrom(Vector3 position);
    bool IsGrounded() const { return isGrounded; }

    // --- Sounds and animations
    // A new sound stops the pet's previous one. A `oneShot` sound is played in addition, and `StopSound` doesn't stop
    // it.
    Voice PlaySound(Sounds sound, float volume = 1, bool spatial = true, bool oneShot = false);
    void StopSound();
    EntryRef PlayAnimation(Animations animation, bool loop, Direction direction = Direction::Neutral,
                           bool sequence = false, bool isInToy = false);

    // --- Held by a toy, bed or machine: see IPetHolder.h. `TakeHold` first releases the pet from its previous holder.
    void TakeHold(IPetHolder& holder, AnimalState heldState, Grip grip = {});
    void GiveBack();
    // Releases the pet from the toy, bed or machine that holds it, and puts it on the floor.
    void Free();
    IPetHolder* Holder() const { return hold ? hold->holder.Get() : nullptr; }
    Ref<IToy> ActiveToy;
    Ref<::MachinePod> MachinePod;
    BedSeatData BedData;
    InteractionTypes InteractType = InteractionTypes::None;
    bool InterestedInBall = false;
    void PutInsidePod(::MachinePod* pod) override;
    void RemoveFromPod() override;
    bool IsInPod() const override { return state == AnimalState::InPod; }
    void InitBedSeatData(int seat, bool showTimer, bool enterOnCollision) {
        BedData = {seat, showTimer, enterOnCollision};
    }
    bool CanUseObject(SceneObject* object);  // for objects that aren't toys, such as beds

    // --- Other pets
    void AnimalCollision();  // shows a facial expression after a collision with a pet or the ball
    void InteractWithOtherAnimal() { SetState(AnimalState::Talking); }

    // --- IRoomCharacter
    RoomCharacterType GetRoomCharacterType() const override { return RoomCharacterType::Animal; }
    Vector3 Position() const override { return Object()->Position(); }
    bool CanEat() const override;
    bool CanWait() const override;
    bool IsEating() const override { return state == AnimalState::Eating; }
    void WaitForFood() override { SetState(AnimalState::StopForFood); }
    bool CanDance() const override;
    bool IsDancing() const override { return state == AnimalState::Dancing; }
    void StartDancing() override { SetState(AnimalState::Dancing); }
    void StopDancing() override { SelectRandomState({AnimalState::Walking, AnimalState::Waiting}); }
    bool CanInteractWithChar() const override;

    // --- IEquipableToToy
    void UseToy(IToy* toy) override;
    void BeginEquipToy() override;
    void EquipWithForce(Direction direction) override;
    void EndEquipToy() override;
    void BeginRemove() override;
    void EndRemove(SceneObject* cooldownObject) override;
    void PerformJumpUpdate(Vector3 start, Vector3 target, std::function<void()> onFinish) override;
    void SetPosition(Vector3 position) override { Object()->SetPosition(position); }
    Quaternion Rotation() const override { return Object()->Rotation(); }
    void SetRotation(Quaternion rotation) override { Object()->SetRotation(rotation); }
    bool CanUseObject(IToy* toy) override;
    bool CanEquip() const override { return CanInteract(); }
    bool CanEquipWithForce() const override { return state == AnimalState::GetBackUp; }
    bool CanWanderIn() const override;
    bool IsInToy() const override { return state == AnimalState::InToy; }
    SceneObject* HolderObject() override { return Object(); }

    void OnTouch(const TouchRef& touch) override;

    // --- IContactHandler
    void OnContactBegin(const Contact& contact) override;
    void OnContactStay(const Contact& contact) override;
    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerStay(const Contact& contact) override;
    void OnTriggerLeave(const Contact& contact) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnFixedUpdate() override;
    void OnLateUpdate() override;
    void OnDisable() override;

    virtual void DancingStateStart() = 0;
    virtual void DancingStateEnd();
    virtual void PlayDraggingAnimations();

    AnimalData data;
    EntryRef mealEntry;  // animation of the current meal; null if the pet isn't eating

private:
    // The functions of a state: for its begin and end, for each frame, and for each physics step. A function that the
    // state doesn't need is null.
    struct StateRules {
        void (BaseAnimalBehaviour::*enter)() = nullptr;
        void (BaseAnimalBehaviour::*leave)() = nullptr;
        void (BaseAnimalBehaviour::*update)() = nullptr;
        void (BaseAnimalBehaviour::*step)() = nullptr;
    };
    static const StateRules& RulesOf(AnimalState state);
    // Whether the pet walks or waits without being controlled by a script. Only such a pet asks for food, talks, or
    // runs after the ball.
    bool IsAtLeisure() const;
    bool IsFalling() const;
    void Run(void (BaseAnimalBehaviour::*action)()) {
        if (action) (this->*action)();
    }

    // --- Walking (PetWalking.cpp)
    void EnterWalking();
    void UpdateWalking();
    void StepWalking();
    void EnterWaiting();
    void UpdateWaiting();
    void EnterDizzy();
    void UpdateDizzy();
    void StepDizzy();
    void UpdateArrival();
    void UpdateStuck();
    void UpdateBall();
    void UpdateJellyJumps();
    void StepGround();
    void ResetBody();
    void BeginWalk(float speedFactor, float animationSpeed, Animations animation);
    void FaceWalk(Animations animation);
    void PushTowardsDestination();
    bool IsAtDestination() const;
    void SetMovementSpeed(float speed);

    // --- Held by the player, thrown, jumping, controlled by a script (PetHandling.cpp)
    void EnterDragging();
    void LeaveDragging();
    void UpdateDragging();
    void StepDragging();
    void EnterMidAir();
    void UpdateGetBackUp();
    void StepGetBackUp();
    void StepPhysicsTakeOver();
    void Release();
    void SetupJump(Vector3 start, Vector3 target);
    void FinishJump(const std::function<void()>& onFinish);
    bool FlyOn(Vector3 target);
    void UpdateOwnJump();

    // --- Needs (PetNeeds.cpp)
    void UpdateHunger();
    void EnterEating();
    void UpdateEating();
    void LeaveEating();
    void EnterPooping();
    void UpdatePooping();
    void EnterShowAffection();
    void UpdateShowAffection();
    void EnterWaitingForFood();
    void UpdateWaitingForFood();
    void LeaveWaitingForFood();
    void EnterStopForFood();
    void UpdateStopForFood();
    void DropTrashIfDue();

    // --- Other pets, toys, pods and beds (PetCompany.cpp)
    void EnterTalking();
    void LeaveTalking();
    void EnterInPod();
    void LeaveInPod();
    void LeaveInToy() { ActiveToy = nullptr; }
    void UpdateInToy();
    void EnterSleeping();
    void EnterWithFairy();
    void LeaveWithFairy() { UpdateTeleportStatus(); }
    void EnterDancing() { DancingStateStart(); }
    void LeaveDancing() { DancingStateEnd(); }
    void MeetOther(BaseAnimalBehaviour& other);
    void BeginCommunication(BaseAnimalBehaviour& second, float angle);
    bool IsQuiet() const { return ignoreCollisionTimer > 0; }

    // --- Held by a toy, bed or machine (PetHold.cpp)
    struct Hold {
        Ref<IPetHolder> holder;
        Ref<SceneObject> holderObject, seat, parent;
        Vector3 figurePosition;
    };
    void EndHold();
    void UpdateHold();
    std::optional<Hold> hold;

    // A jump: squatting, flying along an arc, and squatting after the landing.
    struct Jump {
        JumpState state = JumpState::Neutral;
        bool isSetUp = false;
        // True if `JumpToTarget` started the jump: then the pet updates it. Otherwise a toy calls `PerformJumpUpdate`
        // in each frame.
        bool isOwn = false;
        float time = 0;  // progress of the jump, from 0 at the take-off to 1 at the landing
        Vector3 start{0}, end{0};
        EntryRef entry;
        std::function<void()> onFinish;  // callback of `JumpToTarget`

        // Keeps `onFinish`, because the caller of `JumpToTarget` still waits for this callback.
        void Restart() {
            isSetUp = false;
            state = JumpState::Neutral;
        }
    };

    AnimalState state = AnimalState::None;
    float timer = 0, waitTime = 0;  // seconds spent in the current state, and their limit

    Vector2 destination{0}, lastPos{0};  // x and z on the floor
    Vector3 moveDirection{0};
    float runForce = 0, walkingTime = 0, walkingDistance = 0;
    bool checkForObjectsInPath = false;
    bool isMovingByForce = false, isManualControl = false;
    std::function<void()> onForceMoved;

    float defaultMass = 1, colliderRadius = 0.5f;
    Vector3 colliderCenter{0};
    bool isGrounded = false, isEnableGroundedOnFalling = false;
    int restingSteps = 0;
    float rightingVelocity = 0;

    TouchRef touch;
    Jump jump;

    float adultHungerTime = 0, adultHungerTimer = 0, hungryWaitTimer = 0;
    float trashTimer = 0;
    int trashFeedTimes = 0;

    float ignoreCollisionTimer = 10;
    std::shared_ptr<AnimalDialog> dialog;
    Voice animalAudio;

    bool isJellyJumping = false;
    float jellyTimer = 0, jellyStateTimer = 0, jellyDuration = 0;
};

// The behaviour of pets without wings.
class UnicornBehaviour : public BaseAnimalBehaviour {
public:
    AUTHORED(BaseAnimalBehaviour)
    void ForceInit() override;
    void Eat(FoodType food) override;

protected:
    void DancingStateStart() override;
    void DancingStateEnd() override;
    void PlayDraggingAnimations() override;

private:
    void DanceOn();
    bool isDancing = false;
    SequenceHandle nextDance;
};

// The behaviour of winged pets, which hold their wings down while they dance.
class PegasiBehaviour : public UnicornBehaviour {
public:
    AUTHORED(UnicornBehaviour)

protected:
    void DancingStateStart() override;
};
