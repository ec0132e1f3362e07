#include "game/world/toys/ToyTreadmill.h"

#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

namespace {
struct TreadmillSpeed {
    float pace;  // speed of the pet's walking clip
    std::optional<Animations> look{};
};
constexpr TreadmillSpeed SPEEDS[] = {
    {1},    {1.25f, Animations::TongueOut}, {1.5f, Animations::TreadmillRun}, {1.75f, Animations::TongueEyes}, {1.75f},
    {1.75f}};
constexpr Vector3 FLING{-9, 6.6f, -2.4f};
constexpr double FLIGHT_TIME = 0.6, SMOKE_LINGERS = 1;
}  // namespace

void ToyTreadmill::OnCreate() {
    animList->Skeleton()->OnEnded.Add(this, [this](TrackEntry&) {
        if (equipedTimer >= timeInToy) canRemove = true;
    });
    StopToyAnimation();
}

// --- Getting on

void ToyTreadmill::BeginEquip() {
    ToyBase::BeginEquip();
    canRemove = false;
    Rider()->sphereCollider->SetOn(false);
    if (equipType == EquipType::Force) preLoop = SoundController::PlaySound(Sounds::TreadmillPreLoop);
}

void ToyTreadmill::EndEquip() {
    ToyBase::EndEquip();
    KeepRiderStill();
    if (equipType != EquipType::Force) return;
    BeginRun();
    IncreaseSpeed();
}

void ToyTreadmill::BeginRun() {
    equipType = EquipType::Force;
    BeginToyAnimation();
    Rider()->PlayAnimation(Animations::TreadmillRun, true, Direction::Right);
}

void ToyTreadmill::BeginToyAnimation() {
    // The ride ends after a complete round of the belt, so the belt must also be animated while invisible.
    animList->updateWhenInvisible = true;
    preLoop.Stop();
    treadmillIdle = SoundController::PlayLoopSound(Sounds::TreadmillRun, {.x = Object()->Position().x});
}

// --- Running

void ToyTreadmill::OnTouch(const TouchRef& touch) {
    ToyBase::OnTouch(touch);
    if (State() != ToyState::Equipped || !Rider()) return;
    if (equipType == EquipType::Auto) BeginRun();
    const float pitch = 1 + float(clickCounter) / 10;
    SoundController::PlaySoundCustomPitch(Sounds::TreadmillTurnOn, {.pitch = pitch});
    treadmillIdle.SetPitch(pitch);
    IncreaseSpeed();
}

void ToyTreadmill::IncreaseSpeed() {
    equipedTimer = 0;
    canRemove = false;
    if (isMaxSpeed) return RemoveWithForce();
    const TreadmillSpeed& speed = SPEEDS[clickCounter];
    animList->PlayAnimation(animList->GetAnimation(ToyAnimation::Active, clickCounter), true);
    if (speed.look) Rider()->PlayAnimation(*speed.look, true);
    Rider()->animController->SetTrackSpeed(AnimationTrack::Body, speed.pace);
    isMaxSpeed = ++clickCounter == std::ssize(SPEEDS);
    if (!isMaxSpeed) return;
    smokeObj = Copy(smoke, Object());
    const Vector3 position = smokeObj->Object()->LocalPosition();
    smokeObj->Object()->SetLocalPosition({position.x, position.y + 0.35f, 1});  // behind the rider
}

void ToyTreadmill::EquippedUpdate() {
    equipedTimer += Clock::DeltaTime();
    if (equipedTimer < timeInToy) return;
    if (equipType == EquipType::Auto) canRemove = true;
    BeginRemove();
}

// --- Getting off

void ToyTreadmill::BeginRemove() {
    if (!std::exchange(canRemove, false)) return;
    ToyBase::BeginRemove();
    StopToyAnimation();
}

void ToyTreadmill::EndRemove() {
    StopToyAnimation();
    ToyBase::EndRemove();
}

void ToyTreadmill::StopToyAnimation() {
    preLoop.Stop();
    treadmillIdle.Stop();
    if (const Ref<Particles> cloud = std::exchange(smokeObj, nullptr)) {
        cloud->Stop();
        cloud->Object()->DestroyAfter(SMOKE_LINGERS);
    }
    if (Rider()) Rider()->animController->SetTrackSpeed(AnimationTrack::Body, 1);
    animList->updateWhenInvisible = false;
    animList->PlayAnimation(ToyAnimation::Idle, true);
    clickCounter = 0;
    equipedTimer = 0;
    isMaxSpeed = false;
}

// Throws the pet off. During the flight, the treadmill stays the pet's holder, so that no other toy takes the pet.
void ToyTreadmill::RemoveWithForce() {
    BaseAnimalBehaviour* pet = Rider();
    StopToyAnimation();
    Vacate();
    pet->ActiveToy = nullptr;
    pet->sphereCollider->SetOn(true);
    if (toyCollider) pet->sphereCollider->Ignore(toyCollider);
    pet->EnableRagdoll();
    pet->rigidBody->AddVelocity(FLING);
    pet->PlayAnimation(Animations::EyesClose, false);
    pet->PlayAnimation(Animations::InTheAir, true);
    SoundController::PlaySound(Sounds::TreadmillBreakdown);
    Start(MakeDizzy(pet));
}

Sequence ToyTreadmill::MakeDizzy(Ref<BaseAnimalBehaviour> pet) {
    co_await FLIGHT_TIME;
    if (!pet || pet->Holder() != this || pet == Rider()) co_return;
    pet->animController->ResetTrack(AnimationTrack::Face);
    pet->SetState(AnimalState::Dizzy);
    // The pet is at the highest point of its flight. Reduce its speed, otherwise it would land outside the view.
    pet->rigidBody->SetVelocity(pet->rigidBody->Velocity() * Vector3(0.1f, 1, 1));
}

// Called when other code needs `pet`. If the treadmill has already thrown `pet` off, don't end the ride, since another
// pet may be on the treadmill now.
void ToyTreadmill::LetGo(BaseAnimalBehaviour& pet) {
    if (&pet == Rider()) ToyBase::LetGo(pet);
}
