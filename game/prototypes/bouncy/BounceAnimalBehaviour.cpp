/*
 * Divides the board into lanes and lets the pet hop between them. `InitializeRails` must run
 * first, because until then `TryGetRailSlotPositionX` offers no lane. On a touch, `TryMove` asks
 * for the next lane, and `Hop` then moves the pet a little in each frame until `EndJump`. The
 * pet's box is off during the hop, so balls pass it by.
 */
#include "game/prototypes/bouncy/BounceAnimalBehaviour.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/sound/SoundController.h"
#include "game/core/touch/InputManager.h"

namespace Zumbles_temp {

float RailsController::InitializeRails(int railsCount) {
    // Lane 0 must be in the middle, which an even number of lanes doesn't have, so 4 becomes 5.
    if (railsCount % 2 == 0) {
        Log::Error("Tried to create even number of rails");
        railsCount++;
    }
    Reset();
    // The division rounds down: 5 lanes give 2, so the lanes go from -2 to 2.
    maxRailIndex = railsCount / 2;
    distanceBetweenFences = TotalDistance() / float(railsCount);
    Log::Info(std::to_string(distanceBetweenFences));
    // The outer limits already exist, so n lanes need n - 1 fences. With 5 lanes on a board 10
    // wide, they stand 2, 4, 6 and 8 from the left limit.
    for (int i = 1; i < railsCount; i++) {
        currentFences.push_back(fencePrefab->Copy(Object()));
        currentFences.back()->SetX(leftFenceLimit->Position().x + float(i) * distanceBetweenFences);
    }
    currentRailIndex = 0;
    isInitialized = true;
    return distanceBetweenFences;
}

void RailsController::Reset() {
    isInitialized = false;
    for (const auto& fence : std::exchange(currentFences, {})) fence->Destroy();
}

std::optional<float> RailsController::TryGetRailSlotPositionX(Direction direction) {
    // Each comparison counts as 0 or 1, so right adds one and left subtracts one.
    const int next = currentRailIndex + (direction == Direction::Right) - (direction == Direction::Left);
    if (!isInitialized || std::abs(next) > maxRailIndex) return {};
    // The new lane is stored before the pet gets there, so a caller that receives an x must move
    // the pet to it.
    currentRailIndex = next;
    // Positions count from x = 0, where the middle lane lies. With lanes 2 wide, lane -1 is at -2.
    return float(next) * distanceBetweenFences;
}

void BounceAnimalBehaviour::Initialize(float railSize) {
    boxCol->size.x = railSize;
    animations->PlayAnimation(ZumbleAnimation::BodyIdle01, true, int(AnimationTrack::Body));
    animations->PlayAnimation(ZumbleAnimation::FaceNeutral, true, int(AnimationTrack::Face));
}

void BounceAnimalBehaviour::OnUpdate() {
    if (isMoving) return Hop();
    // The finger is in screen coordinates, so the pet's position is converted before the two are
    // compared.
    if (Vector3 finger; InputManager::GetTouch(finger))
        TryMove(finger.x > Camera::Main()->ToScreen(Object()->Position()).x ? Direction::Right : Direction::Left);
}

void BounceAnimalBehaviour::TryMove(Direction direction) {
    // The pet turns even if there is no lane on that side.
    animations->Turn(direction);
    const std::optional<float> x = RailsController::Instance()->TryGetRailSlotPositionX(direction);
    if (!x) return;
    animations->PlayAnimation(ZumbleAnimation::BodyToyJump, false, int(AnimationTrack::Body));
    SoundController::PlaySound(Sounds::AnimalJump);
    JumpToPosition({*x, Object()->Position().y, Object()->Position().z});
}

void BounceAnimalBehaviour::JumpToPosition(Vector3 target) {
    boxCol->SetOn(false);
    isMoving = true;
    currentJumpTime = 0;
    previousPos = Object()->Position();
    targetJumpPos = target;
}

void BounceAnimalBehaviour::Hop() {
    // The share stops at 1, so a long frame can't carry the pet past its lane. After 0.1 s of 0.4
    // s it is 0.25, and the arc lifts the pet by 1.5 * sin(45°), about 1.06.
    const float share = std::min((currentJumpTime += Clock::DeltaTime()) / JUMP_DURATION, 1.f);
    const Vector3 below = Maths::Lerp(previousPos, targetJumpPos, share);
    Object()->SetPosition(below + Vector3(0, JUMP_HEIGHT * std::sin(share * Maths::PI), 0));
    if (std::abs(below.x - targetJumpPos.x) <= 0.01f) EndJump();
}

void BounceAnimalBehaviour::EndJump() {
    isMoving = false;
    // Removes what is left of the arc and of the last 0.01 in x.
    Object()->SetPosition(targetJumpPos);
    animations->PlayAnimation(ZumbleAnimation::BodyIdle01, true, int(AnimationTrack::Body));
    // The box comes back last, when the pet is in its lane and `isMoving` no longer makes
    // `OnTriggerEnter` ignore balls.
    boxCol->SetOn(true);
}

void BounceAnimalBehaviour::OnTriggerEnter(const Contact& contact) {
    if (!isMoving && contact.other.Object()->Layer() == ballLayer) OnBallCollect();
}

}  // namespace Zumbles_temp
