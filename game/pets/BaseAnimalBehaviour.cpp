/*
 * Runs a pet as a state machine. `RulesOf` maps a state to the functions for entering it, leaving
 * it, each frame and each physics step; `SetState` calls the first two, and `OnUpdate` and
 * `OnFixedUpdate` call the others for the current state. Functions such as `CanEat` combine the
 * state with jumps, ground contact or script control, so that callers can ask before they act. A
 * new pet needs its data before `InitStart` puts it into its first state.
 */
#include "game/pets/BaseAnimalBehaviour.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalDialog.h"
#include "game/pets/Surroundings.h"

// --- The functions of each state

const BaseAnimalBehaviour::StateRules& BaseAnimalBehaviour::RulesOf(AnimalState state) {
    using enum AnimalState;
    using Pet = BaseAnimalBehaviour;
    // The order within an entry is enter, leave, update, step, and functions at the end may be
    // left out. States without an entry, such as `InBed` and `ManualControl`, get the empty rules
    // below. Both objects are static because a reference to their contents is returned.
    static const std::map<AnimalState, StateRules> RULES = {
        {Walking, {&Pet::EnterWalking, nullptr, &Pet::UpdateWalking, &Pet::StepWalking}},
        {Waiting, {&Pet::EnterWaiting, nullptr, &Pet::UpdateWaiting}},
        {Dragging, {&Pet::EnterDragging, &Pet::LeaveDragging, &Pet::UpdateDragging, &Pet::StepDragging}},
        {GetBackUp, {nullptr, nullptr, &Pet::UpdateGetBackUp, &Pet::StepGetBackUp}},
        {Talking, {&Pet::EnterTalking, &Pet::LeaveTalking}},
        {InToy, {nullptr, &Pet::LeaveInToy, &Pet::UpdateInToy}},
        {Eating, {&Pet::EnterEating, &Pet::LeaveEating, &Pet::UpdateEating}},
        {InPod, {&Pet::EnterInPod, &Pet::LeaveInPod}},
        {Sleeping, {&Pet::EnterSleeping}},
        {PhysicsTakeOver, {nullptr, nullptr, nullptr, &Pet::StepPhysicsTakeOver}},
        {MidAir, {&Pet::EnterMidAir}},
        {ShowAffection, {&Pet::EnterShowAffection, nullptr, &Pet::UpdateShowAffection}},
        {Pooping, {&Pet::EnterPooping, nullptr, &Pet::UpdatePooping}},
        {WaitingForFood, {&Pet::EnterWaitingForFood, &Pet::LeaveWaitingForFood, &Pet::UpdateWaitingForFood}},
        {StopForFood, {&Pet::EnterStopForFood, nullptr, &Pet::UpdateStopForFood}},
        {Dizzy, {&Pet::EnterDizzy, nullptr, &Pet::UpdateDizzy, &Pet::StepDizzy}},
        {Dancing, {&Pet::EnterDancing, &Pet::LeaveDancing}},
        {InteractingWithFairy, {&Pet::EnterWithFairy, &Pet::LeaveWithFairy}},
    };
    static const StateRules NONE;
    const auto found = RULES.find(state);
    return found == RULES.end() ? NONE : found->second;
}

void BaseAnimalBehaviour::SetState(AnimalState next) {
    using enum AnimalState;
    // Other states can be entered again, which runs their leave and enter functions once more.
    if (state == InToy && next == InToy) return;
    // A pet in bed ignores requests for another state until `animalBedState` is `Removed`, so that
    // has to be set first. The request isn't kept for later.
    if (state == InBed && next != InBed && animalBedState != AnimalBedState::Removed) return;
    if (next != state) EndHold();
    isJellyJumping = false;
    // The new state is in place before the old one's leave function runs, so code called from
    // there already sees `next`.
    const AnimalState last = std::exchange(state, next);
    Run(RulesOf(last).leave);
    // Reset between the two, so that no speed is carried over from the last state but the next one
    // can set its own.
    SetMovementSpeed(1);
    Run(RulesOf(next).enter);
    // After every third meal the pet leaves a dropping, but only in a state that allows it. Otherwise the dropping
    // waits.
    if (trashFeedTimes <= 2 || !Allows(PetStates::POOP)) return;
    // Reset before the nested call, which reaches the same check at its end and could otherwise
    // start `Pooping` again and again.
    trashFeedTimes = 0;
    SetState(Pooping);
}

// Does nothing while the pet is under manual control. The list must not be empty, and a state that
// is listed twice is drawn twice as often.
void BaseAnimalBehaviour::SelectRandomState(std::initializer_list<AnimalState> states) {
    if (!isManualControl) SetState(states.begin()[Random::Shared().Int(0, int(states.size()))]);
}

// --- Entering a room

static const std::vector HAPPY_FACES{ZumbleAnimation::FaceHappy01, ZumbleAnimation::FaceHappy02,
                                     ZumbleAnimation::FaceHappy03};

void BaseAnimalBehaviour::OnCreate() {
    if (const float radius = Surroundings::PetRadius(); radius > 0) sphereCollider->radius = radius;
    // Taken after the room's radius is applied, so that the stored value matches the one in use.
    colliderRadius = sphereCollider->radius;
    colliderCenter = sphereCollider->center;
}

void BaseAnimalBehaviour::Init(const AnimalData& record) {
    data = record;
    skinController->Initialize();
    skinController->SetSkinWithClothes(data.type);
    animController->TryPlayCustomAnimation(data.type);
    animController->InitParticles(data.type);
    PlayAnimation(Animations::Idle, true);
    PlayAnimation(Animations::Neutral, true);
    if (data.type == UnicornTypes::TallJelly_IAP) animController->updateWhenInvisible = true;
}

void BaseAnimalBehaviour::InitStart(bool fixedY, bool forced) {
    InteractType = InteractionTypes::None;
    if (fixedY) Object()->SetY(Surroundings::FloorHeight(Object()->Position().z));
    trashTimer = Random::Shared().Float(trashTimeMin, trashTimeMax);
    defaultMass = rigidBody->mass;
    if (forced) ForceInit();
    Object()->SetLocalScale(AnimalController::SceneScaleMultiplier());
    // The saved flag belongs to `data.id`, so the pet's data must be set by this point. The first
    // time, the flag is 0 and the pet shows affection; from then on it starts out waiting.
    const auto hasAppeared = SavedKey<int>{"animalId *_first_time_appear"}[data.id];
    const bool isFirst = hasAppeared() == 0;
    if (isFirst) hasAppeared.Set(1);
    SetState(isFirst ? AnimalState::ShowAffection : AnimalState::Waiting);
    // Waiting pets may look sad, so let them look happy when the player enters the room.
    if (!isFirst) animController->PlayAnimation(RandomHelper::GetRandom(HAPPY_FACES), true);
    adultHungerTime = Random::Shared().Float(minAdultEatTime, maxAdultEatTime);
}

void BaseAnimalBehaviour::InitSave(std::string_view key) {
    auto* saveable = Get<Saveable>();
    if (!saveable) saveable = Object()->Add<Saveable>();
    saveable->key = key;
}

void BaseAnimalBehaviour::SavePosition() {
    if (auto* saveable = Get<Saveable>()) saveable->ForceSave();
}

// --- Updates in each frame and physics step

void BaseAnimalBehaviour::OnUpdate() {
    UpdateHold();
    // `Talking` has no update function of its own, so the conversation moves on here.
    if (dialog) dialog->Update();
    if (state == AnimalState::Dragging && touch) Surroundings::ScrollAtEdges(touch->screenPos.x);
    // During its own jump a pet does nothing further here: hunger, the trash timer and the state's
    // update all pause.
    if (jump.isOwn) return UpdateOwnJump();
    // The pet has fallen out of the room. Put it back onto the floor.
    if (Position().y < -5) {
        SetPosition({Position().x, Surroundings::FloorHeight(1), 1});
        rigidBody->SetVelocity(Vector3(0));
    }
    UpdateHunger();
    ResetBody();
    trashTimer = std::max(0.f, trashTimer - Clock::DeltaTime());
    UpdateBall();
    const AnimalState before = state;
    if (state == AnimalState::Walking || state == AnimalState::Dizzy) UpdateArrival();
    // `UpdateArrival` may have changed the state. The new state's update then waits until the next
    // frame.
    if (state == before) Run(RulesOf(state).update);
    UpdateStuck();
}

void BaseAnimalBehaviour::OnFixedUpdate() {
    // A pet in a pod gets no physics step at all. One under `ManualControl` gets none either, as
    // that state has no entry in the rules.
    if (state == AnimalState::InPod) return;
    if (state != AnimalState::ManualControl) StepGround();
    Run(RulesOf(state).step);
}

// Ends the pet's conversation when the pet disappears, else the other pet would go on talking alone.
void BaseAnimalBehaviour::OnDisable() {
    if (dialog) dialog->EndDialog();
}

// --- What the pet can do now

bool BaseAnimalBehaviour::CanInteract() const {
    return jump.state == JumpState::Neutral && Allows(PetStates::INTERACT);
}
bool BaseAnimalBehaviour::IsAtLeisure() const {
    return !isManualControl && (state == AnimalState::Walking || state == AnimalState::Waiting);
}
// A pet stands still while it eats or dances, so a falling one would hang in the air. Only a walking pet can be
// falling. One that waits or talks already stands still, but may have stopped a few centimetres too high for
// `isGrounded`.
bool BaseAnimalBehaviour::IsFalling() const {
    return state == AnimalState::Walking && !isGrounded;
}
bool BaseAnimalBehaviour::CanEat() const {
    return !IsFalling() && !jump.isOwn && Allows(PetStates::EAT);
}
bool BaseAnimalBehaviour::CanWait() const {
    return !jump.isOwn && state == AnimalState::Walking;
}
bool BaseAnimalBehaviour::CanDance() const {
    // A pet in its own jump may start to dance just from a conversation.
    return !IsFalling() && Allows(PetStates::DANCE) && !isManualControl &&
           (!jump.isOwn || state == AnimalState::Talking);
}
bool BaseAnimalBehaviour::CanInteractWithChar() const {
    return !jump.isOwn && CanInteract() && Allows(PetStates::MEET_FAIRY);
}
// A pet that is controlled by a script must not enter the toys and beds that it passes.
bool BaseAnimalBehaviour::CanWanderIn() const {
    return Allows(PetStates::WANDER_IN) && !isManualControl && InteractType != InteractionTypes::StrongSwipe;
}
bool BaseAnimalBehaviour::IsSleeping() const {
    // Reads the player's data instead of `state`, so the two can differ.
    return PlayerDataManager::IsZumbleAsleep(data.type);
}
bool BaseAnimalBehaviour::IsVisible() const {
    return animController->IsVisible();
}
bool BaseAnimalBehaviour::IsMachineWorking() const {
    return MachinePod && MachinePod->IsWorking();
}
bool BaseAnimalBehaviour::IsTooBusyToCome() const {
    using enum AnimalState;
    return (ActiveToy && ActiveToy->Type() == ToyType::ChristmasMachine) || IsMachineWorking() ||
           state == TeleportingToRoom || state == InteractingWithFairy;
}

// --- Sounds and animations

Voice BaseAnimalBehaviour::PlaySound(Sounds sound, float volume, bool spatial, bool oneShot) {
    // A one-shot sound neither stops the pet's current sound nor replaces it in `animalAudio`, so
    // `StopSound` doesn't reach it.
    if (!oneShot) StopSound();
    PlaySettings settings{.volume = volume};
    if (spatial) settings.x = Position().x;
    const Voice voice = SoundController::PlaySound(sound, settings);
    if (!oneShot) animalAudio = voice;
    return voice;
}

void BaseAnimalBehaviour::StopSound() {
    animalAudio.Stop();
}

EntryRef BaseAnimalBehaviour::PlayAnimation(Animations animation, bool loop, Direction direction, bool sequence,
                                            bool isInToy) {
    return animController->PlayAnimation(animation, loop, direction, sequence, isInToy);
}

void BaseAnimalBehaviour::SetMovementSpeed(float speed) {
    animController->SetTrackSpeed(AnimationTrack::Body, speed);
}

void BaseAnimalBehaviour::DancingStateEnd() {
    // The callback is cleared before it is called, so it can set a new one, and a second call of
    // this function doesn't repeat it.
    if (const auto done = std::exchange(OnDancingStateEnd, nullptr)) done();
}

void BaseAnimalBehaviour::PlayDraggingAnimations() {
    PlayAnimation(Animations::InTheAir, true);
}
