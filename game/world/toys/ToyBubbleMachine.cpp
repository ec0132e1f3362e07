/*
 * Blows up a bubble around a pet, flies both along a curve and drops the pet when the bubble
 * bursts. BeginToyAnimation starts the clip and the Blow sequence side by side; the clip's event,
 * not the end of Blow, calls LetRise. From then on EquippedUpdate moves toySnapPosition until the
 * time or the touches run out. EndRemove then bursts the bubble and puts everything back for the
 * next pet.
 */
#include "game/world/toys/ToyBubbleMachine.h"

#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/World.h"

void ToyBubbleMachine::OnStart() {
    // The flight moves toySnapPosition itself, so its place at rest is kept here as the origin of
    // each flight.
    snapPositionStart = toySnapPosition->Position();
    animList->Skeleton()->OnReached.Add(this, [this](TrackEntry&, const std::string& event) {
        if (event == "bubbleUp" && State() == ToyState::Equipped) LetRise();
    });
    StopToyAnimation();
}

void ToyBubbleMachine::BeginEquip() {
    Rider()->sphereCollider->SetOn(false);
    ToyBase::BeginEquip();
}

void ToyBubbleMachine::EndEquip() {
    ToyBase::EndEquip();
    BeginToyAnimation();
    Rider()->PlayAnimation(Animations::BubbleMachine, false);
    Rider()->PlayAnimation(Animations::Idle, true, Direction::Right);
}

void ToyBubbleMachine::BeginToyAnimation() {
    animList->PlayAnimation(ToyAnimation::Active, false);
    bubble = bubbleObject->Copy(toySnapPosition);
    // The handle lets PopBubble end the sequence, which would otherwise go on scaling a bubble
    // that is gone.
    blowing = Start(Blow());
}

void ToyBubbleMachine::StopToyAnimation() {
    animList->PlayAnimation(ToyAnimation::Idle, true);
    popCounter = 0;
}

Sequence ToyBubbleMachine::Blow() {
    constexpr float BLOWING = 1.6667f;
    SoundController::PlaySound(Sounds::BubbleMachineBlow, {.x = bubble->Position().x});
    // The final size mirrors the copied scale around 1: a scale of 0.8 becomes 1.2, and 1 stays 1.
    const Vector3 size = 2.f - bubble->LocalScale();
    for (float time = 0; time < BLOWING; time += Clock::DeltaTime()) {
        // The bubble reaches its final size after one second and keeps it for the rest of the
        // loop; at 0.5 seconds it has half that size.
        bubble->SetLocalScale(size * std::min(time, 1.f));
        co_await NextFrame();
    }
    bubble->SetLocalScale(size);
    src = SoundController::PlayLoopSound(Sounds::BubbleMachineRise, {.x = bubble->Position().x});
}

void ToyBubbleMachine::LetRise() {
    animList->PlayAnimation(ToyAnimation::Idle, true);
    if (!flyingCurves.empty()) selectedCurve = RandomHelper::GetRandom(flyingCurves);
    const World* room = World::Instance();
    // With a length of 5 and a start at x = 10, a right wall at 13 is nearer than 15, so the
    // bubble flies left. Otherwise the direction is random.
    const bool isWallNear = room && room->GetRightWallPos().x < snapPositionStart.x + length;
    dir = isWallNear || Random::Shared().Chance(0.5f) ? -1 : 1;
    bubbleIsReady = true;
    flyingTimer = 0;
}

void ToyBubbleMachine::EquippedUpdate() {
    if (!bubbleIsReady) return;
    flyingTimer += Clock::DeltaTime();
    const float share = flyingTimer / flyingTime;
    // Halfway through the flight, the default length of 5 and zPos of -2 give 2.5 sideways and -1
    // in depth. The curve alone decides the height at that moment.
    toySnapPosition->SetPosition(snapPositionStart +
                                 Vector3(length * dir * share, selectedCurve.At(share) * height, zPos * share));
    SeatHolder();
    // Touches also count while the bubble is being blown, but they are checked only in flight. A
    // bubble with enough early touches bursts in the first frame of its flight.
    if (share >= 1 || popCounter >= popCount) EndRemove();
}

void ToyBubbleMachine::OnTouch(const TouchRef& touch) {
    ToyBase::OnTouch(touch);
    if (State() != ToyState::Equipped) return;
    popCounter++;
    SoundController::PlaySound(Sounds::SqueakyToy, {.volume = 0.6f});
    if (auto* skin = bubble->GetInChildren<Animator>()) skin->Play("Poked");
}

void ToyBubbleMachine::PopBubble() {
    blowing.Stop();
    SoundController::StopLoopSound(src);
    const Vector3 position = toySnapPosition->Position();
    // Clearing the reference as well keeps a second call of EndRemove from bursting the same
    // bubble again.
    std::exchange(bubble, nullptr)->Destroy();
    bubbleEffect->CopyAt(position - Vector3(0, 0, 0.2f));
    SoundController::PlaySound(Sounds::BubbleMachinePop, {.x = position.x});
}

// The snap position is reset last because PopBubble reads it to place the burst and its sound
// where the bubble was.
void ToyBubbleMachine::EndRemove() {
    if (bubble) PopBubble();
    DropRider();
    StopToyAnimation();
    bubbleIsReady = false;
    toySnapPosition->SetPosition(snapPositionStart);
}
