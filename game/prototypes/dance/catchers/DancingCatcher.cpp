/*
 * Moves the player's pets according to touches, one frame at a time. For the flying pet, the start
 * or end of a touch changes the state, the state decides how the speed changes, and the speed
 * gives the next height between ground and ceiling. Sliding bypasses that speed and copies the
 * finger's movement instead. The jumping pet plays each hop as a timed arc and looks at the touch
 * again only after landing. The input flag of the base class freezes the flying pet, but the
 * jumping pet doesn't read it.
 */
#include "game/prototypes/dance/catchers/DancingCatcher.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Text.h"
#include "game/core/sound/SoundController.h"
#include "game/core/touch/InputManager.h"

namespace Catchers {

void DancingCatcher::OnStart() {
    InputManager::OnInputStateChanged->Add(this, &DancingCatcher::ChangeInputState);
}

void DancingCatcher::ChangeInputState(bool enabled) {
    Log::Info("changed input state: " + std::string(Text::Of(enabled)));
    inputEnabled = enabled;
}

// --- The catcher that flies up and down

void DancingV3Catcher::OnUpdate() {
    using enum CatcherV3State;
    // Without input the pet stops where it is, even in mid-air, and keeps its state and speed.
    if (!inputEnabled) return;
    if (InputManager::IsTouchStart()) return BeginTouch();
    Accelerate();
    if (InputManager::IsTouchEnd()) EndTouch();
    if (state == Sliding) return Slide();
    if (state != OnGround && state != Afk) Fly();
}

void DancingV3Catcher::BeginTouch() {
    using enum CatcherV3State;
    if (type == CatcherType::FlyingSlide) {
        // Stores the point where the touch begins. Otherwise the first `Slide` would measure from
        // the previous touch and the pet would leap.
        if (InputManager::GetTouchWorld(lastFinger, Object()->Position().z)) state = Sliding;
    } else if (state == Falling) {
        state = type == CatcherType::FlyingTouch ? Ascending : FallingFast;
    } else if (state == OnGround) {
        state = AscendingFast;
        currentVel = ascendFastInitSpeed;
        SoundController::PlaySound(Sounds::DanceJump);
    }
}

void DancingV3Catcher::EndTouch() {
    using enum CatcherV3State;
    if (state == Sliding) {
        // `Afk` leaves the pet hanging at its height, since `OnUpdate` doesn't call `Fly` in this
        // state.
        state = Afk;
        currentVel = 0;
    } else if (state == AscendingFast || (state == Ascending && type == CatcherType::FlyingTouch)) {
        state = Falling;
    } else if (type == CatcherType::Jumping) {
        Log::Info("Wrong: " + std::string(NameOf(state)));
    }
}

void DancingV3Catcher::Accelerate() {
    using enum CatcherV3State;
    const float seconds = Clock::DeltaTime();
    const bool isHeld = InputManager::IsTouching();
    float& speed = currentVel;
    if (state == FallingFast) speed = std::max(speed - seconds * speed * fallDownFastMultiplier, -maxFastFallSpeed);
    // The loss is proportional to the speed: with the default multiplier 3, a speed of 4 becomes
    // 3.4 in a frame of 0.05 seconds. `Fly` ends this state at a speed of 2, after about 0.23
    // seconds.
    if (state == AscendingFast && isHeld) speed = std::max(speed - seconds * speed * ascendFastMultiplier, 0.f);
    if (state == Ascending && isHeld) speed = std::min(speed + seconds * ascendSpeed, maxAscendSpeed);
    // The speed is not reset on release. With the defaults, a pet that was rising at 4 goes on
    // rising for a third of a second before it sinks.
    if (state == Falling && !isHeld) speed = std::max(speed - seconds * fallDownSpeed, -maxFallSpeed);
}

void DancingV3Catcher::Fly() {
    using enum CatcherV3State;
    constexpr float END_OF_LEAP = 2;  // below this upward speed, AscendingFast becomes Ascending
    const float next = Object()->Position().y + currentVel * Clock::DeltaTime();
    // Only the falling states can land. An `Ascending` pet that still moves down is held at ground
    // height below and keeps its state, so it rises as soon as its speed is positive.
    if ((state == Falling || state == FallingFast) && next < ground->Position().y) {
        state = OnGround;
        currentVel = 0;
        return;
    }
    if (state == AscendingFast && currentVel <= END_OF_LEAP) state = Ascending;
    // A falling pet that is touched is `Ascending` at once, but still moves down until it has slowed down.
    Object()->SetY(next >= ceiling->Position().y ? Highest() : std::max(next, ground->Position().y));
}

void DancingV3Catcher::Slide() {
    const Vector3 place = Object()->Position();
    Vector3 finger;
    if (!InputManager::GetTouchWorld(finger, place.z)) return;
    // Adds the finger's movement since the last frame, not its position: a pet at 1 gets the
    // target 1.5 when the finger goes from 3 to 3.5. The target starts from the pet's present
    // height, so a long `smoothTime` would make the pet lag behind the finger.
    const float target = place.y + finger.y - std::exchange(lastFinger, finger).y;
    if (target >= ceiling->Position().y) return Object()->SetY(Highest());
    const float next = Maths::SmoothDamp(place.y, target, currentDampVel, smoothTime, Clock::DeltaTime());
    Object()->SetY(std::max(next, ground->Position().y));
}

// --- The catcher that jumps left and right

static constexpr float JUMP_DURATION = 0.4f, JUMP_HEIGHT = 1.5f;

void DancingV5Catcher::OnStart() {
    // The base class subscribes to the input changes here, so this call must stay.
    DancingCatcher::OnStart();
    EndJump();
}

void DancingV5Catcher::OnUpdate() {
    if (isMoving) return StepJump();
    Vector3 finger;
    if (!InputManager::GetTouch(finger)) return;
    // Both sides are compared in screen coordinates. A finger exactly level with the pet's x
    // counts as left.
    finger.x > Camera::Main()->ToScreen(Object()->Position()).x ? TryMoveRight() : TryMoveLeft();
}

void DancingV5Catcher::Hop(float side) {
    Object()->SetLocalScale({-side, 1, 1});  // the skeletons are drawn facing left
    animations->PlayAnimation(ZumbleAnimation::BodyToyJump, false, int(AnimationTrack::Body));
    SoundController::PlaySound(Sounds::DanceJump);
    JumpToPosition(Object()->Position() + Vector3(side * jumpDistance, 0, 0));
}

void DancingV5Catcher::JumpToPosition(Vector3 target) {
    isMoving = true;
    currentJumpTime = 0;
    previousPos = Object()->Position();
    targetJumpPos = target;
}

void DancingV5Catcher::StepJump() {
    currentJumpTime += Clock::DeltaTime();
    // Limited to 1, so that even a very long frame ends exactly at the target. The arc is highest
    // at 0.5, which is 1.5 above the straight line after 0.2 seconds.
    const float share = std::min(currentJumpTime / JUMP_DURATION, 1.f);
    const Vector3 below = Maths::Lerp(previousPos, targetJumpPos, share);
    // Land exactly at the target, else each jump would start a little higher than the previous one.
    const bool hasLanded = std::abs(below.x - targetJumpPos.x) < 0.01f;
    // Landing is judged by x alone, so a target straight above or below is reached in the first
    // step, without an arc.
    Object()->SetPosition(hasLanded ? targetJumpPos : below + Vector3(0, JUMP_HEIGHT * std::sin(share * Maths::PI), 0));
    if (hasLanded) EndJump();
}

void DancingV5Catcher::EndJump() {
    isMoving = false;
    animations->PlayAnimation(ZumbleAnimation::BodyIdle01, true, int(AnimationTrack::Body));
}

}  // namespace Catchers
