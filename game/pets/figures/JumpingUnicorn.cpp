/*
 * A jump is a state machine that goes from Neutral through Start, InAir and End back to Neutral,
 * advanced by repeated calls of PerformJump. `trackEntry` holds the squat whose end the machine
 * waits for, and `jumpTime` measures the flight. Init must come first, because it selects the
 * figure that all clips are played on.
 */
#include "game/pets/figures/JumpingUnicorn.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/MathHelper.h"
#include "game/pets/AnimalData.h"

void JumpingUnicorn::Init(UnicornTypes type, float animSpeed) {
    const UnicornCategory category = AnimalData::GetUnicornCategoryFromUnicornType(type);
    // The category serves as the index into `skeletons`, so it is checked before anything changes.
    // On failure the previous pet stays as it was.
    if (category == UnicornCategory::Null || size_t(category) >= skeletons.size())
        return Log::Error(Object()->Name() + ": \"skeletons\" has no figure for " + std::string(NameOf(type)));

    startingPos = Object()->Position();
    speed = animSpeed;
    animList = skeletons[size_t(category)];
    for (const auto& figure : skeletons) figure->Object()->SetShown(figure.Get() == animList.Get());
    animList->SetSkinName(AnimalData::GetUnicornSkinNameByType(type));
    Play(GetAnimation(Animations::Idle, 0), true, speed);
}

TrackClip JumpingUnicorn::GetAnimation(Animations anim, int index) const {
    if (anim == Animations::InTheAir) return animList->bodyInTheAirs.Get(index);
    if (anim == Animations::Squat) return animList->bodySquats.Get(index);
    // For values other than Idle the given index is ignored and a random idle clip is picked.
    return animList->bodyIdles.Get(anim == Animations::Idle ? index : -1);
}

EntryRef JumpingUnicorn::Play(const TrackClip& clip, bool loop, float timeScale) {
    const EntryRef entry = animList->PlayAnimation(clip, loop);
    entry->speed = timeScale;
    return entry;
}

void JumpingUnicorn::PerformJump(Vector3 start, Vector3 target, const std::function<void()>& onFinish, bool homeJump) {
    constexpr float PREPARES_TO_LAND = 0.85f;
    // The states are tested one after another without `else`, so a single call can pass through
    // several of them, for example from the end of the squat into the first step of the flight.
    if (jumpState == JumpState::Neutral) {
        jumpState = JumpState::Start;
        jumpTime = 0;
        jumpStartPos = start;
        animList->ResetTrack(UnicornDancingAnimationList::TRACK_MOVEMENT);
        trackEntry = Play(GetAnimation(Animations::Squat), false, speed);
    }
    if (jumpState == JumpState::Start && trackEntry->IsComplete()) {
        jumpState = JumpState::InAir;
        Play(GetAnimation(Animations::InTheAir), true, speed);
    }
    if (jumpState == JumpState::InAir) {
        if (jumpTime >= PREPARES_TO_LAND) trackEntry = Play(GetAnimation(Animations::Squat), false, speed);
        if (MoveAlongArc(target, homeJump)) jumpState = JumpState::End;
    }
    if (jumpState == JumpState::End && trackEntry->IsComplete()) {
        jumpState = JumpState::Neutral;
        trackEntry = nullptr;
        // The idle clip runs at normal speed, whatever the speed of the jump.
        Play(GetAnimation(Animations::Idle, 0), true, 1);
        // Called last, when the state is Neutral again, so the callback can begin the next jump.
        if (onFinish) onFinish();
    }
}

bool JumpingUnicorn::MoveAlongArc(Vector3 target, bool homeJump) {
    // `jumpTime` is still 0 on the first step of the flight, so the sound belongs to the take-off.
    if (jumpTime <= 0) SoundController::PlaySound(Sounds::DanceJump, {.volume = 2, .x = Object()->Position().x});
    // The flight takes 1 / `speed` seconds: half a second at speed 2.
    jumpTime += Clock::DeltaTime() * speed;
    Object()->SetPosition(jumpTime < 1 ? MathHelper::Parabola(jumpStartPos, target, 1, jumpTime) : target);
    if (jumpTime < 1) return false;

    if (homeJump)
        SoundController::PlaySound(Sounds::DanceLandHome, {.x = target.x});
    else
        SoundController::PlaySoundCustomPitch(Sounds::DanceLand, {.pitch = 1, .x = 0});
    return true;
}
