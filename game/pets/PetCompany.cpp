// How a pet behaves towards other pets, towards the toys, pods and beds that hold it, and in collisions.
#include "engine/scene/Maths.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalDialog.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/Surroundings.h"

using Pet = BaseAnimalBehaviour;

// --- Collisions. The tag of the other object tells what it is: "Bottom" is the floor, "Bounds" a wall.

static BaseAnimalBehaviour* PetIn(const Contact& contact) {
    return contact.other.Object()->Get<BaseAnimalBehaviour>();
}

void Pet::OnContactStay(const Contact& contact) {
    using enum AnimalState;
    if (state == GetBackUp && contact.other.Object()->HasTag("Bottom")) {
        PlaySound(Sounds::AnimalDrop);
        Surroundings::Puff(Position());
        const bool doesTricks =
            data.type == UnicornTypes::TallCandy_IAP || data.type == UnicornTypes::TallChocolate_IAP;
        doesTricks ? SelectRandomState({Walking, Waiting}) : SetState(Walking);
    }
    // A pet that has been walking for a moment and still doesn't move is blocked.
    const bool isBlocked = state == Walking && timer > 0.25f && glm::length(rigidBody->Velocity()) <= 0.1f;
    if (isBlocked && !isManualControl && !contact.other.Object()->HasTag("Bottom")) {
        checkForObjectsInPath = true;
        SetState(Walking);
    }
}

void Pet::OnContactBegin(const Contact& contact) {
    using enum AnimalState;
    BaseAnimalBehaviour* other = PetIn(contact);
    if (state == GetBackUp && other) {
        PlaySound(Sounds::AnimalOuch);
        Surroundings::Puff(Position());
    }
    if (state == MidAir && contact.other.Object()->HasTag("Bottom")) {
        SetState(Walking);
        rigidBody->gravity = true;
        PlaySound(Sounds::AnimalDrop);
        return;
    }
    if (IsQuiet() || state == PhysicsTakeOver || state == InteractingWithFairy) return;
    if (state == Walking && !isManualControl && contact.other.Object()->HasTag("Bounds")) SetState(Walking);
    if (other && IsVisible() && other->IsVisible()) MeetOther(*other);
}

void Pet::OnTriggerEnter(const Contact& contact) {
    if (contact.other.Object()->HasTag("NoStanding")) ignoreCollisionTimer = ignoreCollisionTime / 2;
    if (contact.other.Object()->HasTag("Foreground") && isEnableGroundedOnFalling) ToggleGroundedOnFalling(false);
}

void Pet::OnTriggerStay(const Contact& contact) {
    if (state != AnimalState::Waiting || !contact.other.Object()->HasTag("NoStanding")) return;
    ignoreCollisionTimer = ignoreCollisionTime / 2;
    SetState(AnimalState::Walking);
}

void Pet::OnTriggerLeave(const Contact& contact) {
    if (contact.other.Object()->HasTag("NoStanding")) ignoreCollisionTimer = 0;
}

// --- Talking

static void Flinch(BaseAnimalBehaviour& one, BaseAnimalBehaviour& other) {
    one.AnimalCollision();
    other.AnimalCollision();
}

void Pet::MeetOther(BaseAnimalBehaviour& other) {
    if (!other.IsAtLeisure()) return;
    if (state == AnimalState::Dragging) return Flinch(*this, other);
    if (!IsAtLeisure()) return;
    // Pets stand still while they talk. A pet that isn't on the floor would hang in the air during the conversation.
    if (!isGrounded || !other.IsGrounded()) return;
    const Vector3 toOther = other.Position() - Position();
    const float cosine = toOther.x / std::max(glm::length(toOther), 1e-5f);
    BeginCommunication(other, glm::degrees(std::acos(std::clamp(cosine, -1.f, 1.f))));
}

// Two pets talk if they stand side by side. If one stands behind the other, they only make a face.
void Pet::BeginCommunication(BaseAnimalBehaviour& second, float angle) {
    if (!CanInteract() || !second.CanInteract()) {
        // Two pets at almost the same depth would flicker, because their drawing order keeps changing. Move this one
        // back.
        const float deeper = Position().z - second.Position().z;
        if (deeper > 0 && deeper < 0.02f) SetPosition(Position() + Vector3(0, 0, 0.02f));
        return;
    }
    if (!AnimalDialog::CanTalk(angle)) return Flinch(*this, second);
    if (dialog) dialog->EndDialog();
    dialog = std::make_shared<AnimalDialog>();
    dialog->Init(*this, second, angle);
}

void Pet::AnimalCollision() {
    PlayAnimation(Animations::CollisionEmotions, true);
    PlayAnimation(Animations::Empty, true, Direction::Neutral, true);
}

void Pet::EnterTalking() {
    SetKinematic(true);
    checkForObjectsInPath = true;
    ignoreCollisionTimer = ignoreCollisionTime;
}

void Pet::LeaveTalking() {
    SetKinematic(false);
    ignoreCollisionTimer = ignoreCollisionTime;
}

// --- On a toy

void Pet::UseToy(IToy* toy) {
    TakeHold(*toy, AnimalState::InToy);
    ActiveToy = toy;
    // Forget the player's last touch, else it could end this new ride.
    touch = nullptr;
}

void Pet::BeginEquipToy() {
    SetKinematic(true);
    SetRotation({1, 0, 0, 0});
    SetMovementSpeed(2);
}

void Pet::EndEquipToy() {
    animController->ResetTrack(AnimationTrack::Body);
    PlayAnimation(Animations::Idle, true, Direction::Neutral, false, true);
    PlayAnimation(Animations::ClickEmotions, false);
    PlayAnimation(Animations::Neutral, true, Direction::Neutral, true);
}

void Pet::BeginRemove() {
    if (hold) hold->seat = nullptr;
    // The toy may end the ride while the pet is still jumping to it. The pet then jumps back without squatting first.
    if (std::exchange(jump.isSetUp, false)) jump.state = JumpState::InAir;
    animController->ResetTrack(AnimationTrack::Face);
    animController->ResetTrack(AnimationTrack::Body);
}

void Pet::EndRemove(SceneObject* cooldownObject) {
    GiveBack();
    coolDownTimer->StartTimer(cooldownObject);
}

bool Pet::CanUseObject(IToy* toy) {
    return CanUseObject(toy->ToyObject());
}

bool Pet::CanUseObject(SceneObject* object) {
    if (mindBubble->IsShowing()) mindBubble->Hide();
    return coolDownTimer->IsCoolDownCompleteForObject(object);
}

void Pet::UpdateInToy() {
    if (touch && touch->gesture == TouchGesture::Swipe && ActiveToy && ActiveToy->OnRiderSwiped()) touch = nullptr;
}

// --- In a pod

void Pet::PutInsidePod(::MachinePod* pod) {
    TakeHold(*pod, AnimalState::InPod, {.isSolid = false, .seat = pod->podSnap});
    isGrounded = true;
    mindBubble->Hide();
    MachinePod = pod;
}

void Pet::RemoveFromPod() {
    if (MachinePod) MachinePod->boxCol->SetOn(true);
    GiveBack();
}

void Pet::EnterInPod() {
    animController->ResetTrack(AnimationTrack::Face);
    animController->ResetTrack(AnimationTrack::Body);
    PlayAnimation(Animations::Neutral, true, Direction::Neutral, true);
    PlayAnimation(Animations::Idle, true);
}

void Pet::LeaveInPod() {
    MachinePod = nullptr;
}

// --- Asleep, and with the fairy

void Pet::EnterSleeping() {
    PlayAnimation(Animations::Lay, true, Direction::Left);
    PlayAnimation(Animations::EyesClose, true, Direction::Left);
}

void Pet::EnterWithFairy() {
    UpdateTeleportStatus();
    SetKinematic(true);
    animController->ResetTrack(AnimationTrack::Face);
    animController->ResetTrack(AnimationTrack::Body);
    PlayAnimation(Animations::Neutral, true);
    PlayAnimation(Animations::Idle, true);
}
