/*
 * Runs the lift of the arcade room, which brings pets in and takes them or the player back. An
 * arrival holds the ride clip at its start, lets it run with the pet, and then moves the pet along
 * an arc to the floor while the clip finishes. The first visit uses the same sequence with other
 * clips and timings, adds camera moves, and leaves the pet under manual control. The callback
 * comes last, when the lift is idle again.
 */
#include "game/world/arcade/ArcadeRoomExit.h"

#include "engine/system/Clock.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/utility/MathHelper.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/RoomRestrictions.h"

namespace {

struct Arrival {
    EntranceAnimations lift;
    Animations pet;
    float wait;  // seconds before the lift starts
    float ride;  // seconds from the lift's start until the pet jumps off
};
// The pet jumps off 1.5 seconds after the sequence has started on a regular visit (0.5 + 1), and
// after 3 seconds on the first one (1.5 + 1.5).
constexpr Arrival REGULAR_ARRIVAL{EntranceAnimations::ArcadeRoomEnter00, Animations::EnterArcadeRoom, 0.5f, 1};
constexpr Arrival FIRST_ARRIVAL{EntranceAnimations::ArcadeRoomEnterFirstTime, Animations::EnterArcadeRoomFirstTime,
                                1.5f, 1.5f};
constexpr float SHORTEST_JUMP = 0.3f, JUMP_OFF_HEIGHT = 1.5f;

}  // namespace

void ArcadeRoomExit::OnCreate() {
    Lift::OnCreate();
    PlayIdle();
}

void ArcadeRoomExit::PlayIdle() {
    animations->PlayAnimation(EntranceAnimations::ArcadeRoomIdle00, true, 0);
}

void ArcadeRoomExit::OnHoverChanged(bool hovering) {
    if (!hovering) return PlayIdle();
    animations->PlayAnimation(EntranceAnimations::ArcadeRoomHover, false, 0);
}

// During the tutorial a tap does nothing, since leaving would interrupt the lesson.
void ArcadeRoomExit::OnTap() {
    if (!IsOpenAndFree() || TutorialEnabled) return;
    AnalyticsTracker::TrackArcadeEntranceInteraction(false, false);
    FinishTransition();
}

Sequence ArcadeRoomExit::Departing(Ref<BaseAnimalBehaviour> pet) {
    pet->PlayAnimation(Animations::ExitArcadeRoom, false);
    PlayHere(exitSfx);
    animations->PlayAnimation(EntranceAnimations::ArcadeRoomExit00, false, 0);
    co_await 1;
    FinishTransition();
}

// --- Arriving

void ArcadeRoomExit::ShowZumbleEntering(BaseAnimalBehaviour& pet, bool tutorial, std::function<void()> callback) {
    BeginArrival(pet, Arriving(&pet, tutorial, std::move(callback)));
}

Sequence ArcadeRoomExit::Arriving(Ref<BaseAnimalBehaviour> pet, bool tutorial, std::function<void()> callback) {
    const Arrival& how = tutorial ? FIRST_ARRIVAL : REGULAR_ARRIVAL;
    // Pause the clip at its first pose, in which the platform is at the ceiling.
    const EntryRef ride = animations->PlayAnimation(how.lift, false, 0);
    ride->blend = ride->speed = 0;
    if (tutorial) CameraMovement::FollowObject(initZoomObj, 1.75f, 1.5f, 0.13f);
    co_await how.wait;

    ride->speed = 1;
    if (tutorial) CameraMovement::FollowObject(pet->Object(), 1.4f, 0.75f, 1);
    pet->PlayAnimation(how.pet, false, Direction::Left);
    PlayHere(tutorial ? enterFirstTimeSfx : enterSfx);
    co_await how.ride;

    // The jump fills the rest of the clip, but never takes less than 0.3 seconds. With a ride of 1
    // second, a clip of 1.2 seconds would leave only 0.2, so the jump takes 0.3.
    co_await JumpingOff(pet, std::max(ride->Length() - how.ride, SHORTEST_JUMP));
    pet->EndManualControl();
    if (tutorial) {
        // Take the pet over again at once, so that it doesn't wander off before the tutorial gives
        // it a target.
        pet->TakeManualControl();
        pet->PlayAnimation(Animations::Idle, true);
        pet->PlayAnimation(Animations::Surprise, false);
        co_await 0.75;
        CameraMovement::FollowObject(initZoomObj, 1.2f, 1.25f, 1);
    }
    PlayIdle();
    if (callback) callback();
}

// Moves the pet along a parabola to the landing point. The start is read after `StepOff`, when the
// pet has left the lift.
Sequence ArcadeRoomExit::JumpingOff(Ref<BaseAnimalBehaviour> pet, float seconds) {
    StepOff(*pet);
    const Vector3 start = pet->Position();
    Vector3 end = jumpOutPoint->Position();
    end.y = RoomRestrictions::GetYFromZ(end.z);
    for (float elapsed = 0; elapsed < seconds; elapsed += Clock::DeltaTime()) {
        pet->SetPosition(MathHelper::Parabola(start, end, JUMP_OFF_HEIGHT, elapsed / seconds));
        co_await NextFrame();
    }
    // The loop ends before progress reaches 1, so put the pet exactly on the landing point.
    pet->SetPosition(end);
}
