/*
 * Seats one pet at its end of the table and plays its part in the match when the table asks for
 * it. EndEquip and BeginRemove raise OnHasAnimal, by which the table starts or breaks off a match.
 * Timed steps run as sequences, which must stop before the pet waits again or leaves. In the left
 * seat, the pet's figure is also split, so that its head can come in front of the table.
 */
#include "game/world/arcade/toys/AirHockeySeat.h"

#include "engine/system/Random.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/RoomRestrictions.h"

namespace {
struct Cheer {
    ZumbleAnimation dance;
    int times;
};
// DanceJump02 is listed twice, which makes it more likely than the others.
constexpr Cheer MATCH_CHEERS[] = {{ZumbleAnimation::DanceJump02, 1},
                                  {ZumbleAnimation::DanceJump03, 1},
                                  {ZumbleAnimation::DanceMove04, 2},
                                  {ZumbleAnimation::DanceStatic02, 2},
                                  {ZumbleAnimation::DanceJump02, 1}};
constexpr Cheer POINT_CHEER{ZumbleAnimation::Dab, 1};
constexpr float PAUSE_AFTER_MATCH = 1;

// z of the pet's head, which is drawn separately from its body: usually just in front of the body, and in front of the
// table while the pet leans over it.
constexpr float HEAD_AT_REST = -0.01f, HEAD_OVER_TABLE = -0.3f;
}  // namespace

// --- Sitting down and leaving

void AirHockeySeat::BeginEquip() {
    ArcadeToy::BeginEquip();
    follower->Follow(skeletonRenderer, HasLongLegs(*Rider()) ? tallFollower : smallFollower);
    const float z = Object()->Parent()->Position().z;
    // The pet starts one unit outside its seat: a right seat at x = 3 gives x = 4, a left seat at
    // x = -3 gives x = -4.
    beginPos = {Object()->Position().x + (IsLeftSeat() ? -1 : 1), RoomRestrictions::GetYFromZ(z), z};
}

void AirHockeySeat::EndEquip() {
    ArcadeToy::EndEquip();
    KeepRiderStill(toySnapPosition);
    PlayIdle();
    // The last match may have left the timer switched off.
    EquipTimerEnabled = true;
    if (IsLeftSeat()) SplitDrawing();
    // Must come before the event, because the table's handler reads HasAnimal().
    hasAnimal = true;
    OnHasAnimal(true);
}

void AirHockeySeat::EquippedUpdate() {
    EquipTimerEnabled ? ArcadeToy::EquippedUpdate() : SeatHolder();
}

void AirHockeySeat::BeginRemove() {
    StopSequences();
    audioSource.Stop();
    // Puts the figure together again before the pet leaves. In the right seat there is nothing to
    // join.
    if (Figure* split = std::exchange(separator, nullptr)) split->Join();
    // The event is only raised for a pet that had finished sitting down, and only once for it.
    if (std::exchange(hasAnimal, false)) OnHasAnimal(false);
    ArcadeToy::BeginRemove();
}

// --- Playing

void AirHockeySeat::PlayIdle() {
    if (Rider()) Rider()->PlayAnimation(Animations::AirHockeyReadyToPlay, true, direction, false, true);
}

void AirHockeySeat::WaitAgain() {
    EquipTimerEnabled = true;
    if (!hasAnimal || !Rider()) return;
    StopSequences();
    // LeaningOverTable may have been stopped while the head was still over the table.
    SetFrontPartDepth(HEAD_AT_REST);
    Rider()->PlayAnimation(Animations::Neutral, true, direction);
    PlayIdle();
}

void AirHockeySeat::PlayPoint(Animations inLeftSeat, Animations inRightSeat) {
    if (!Rider()) return;
    // Ends the sad face, which PlayLoseReaction loops after a lost point.
    Rider()->animController->ResetTrack(AnimationTrack::Face);
    Rider()->PlayAnimation(IsLeftSeat() ? inLeftSeat : inRightSeat, false, direction);
    if (partToMove) Start(LeaningOverTable());
}

float AirHockeySeat::PlayWinReaction(bool endGame) {
    if (!Rider()) return 0;
    const Cheer cheer = endGame ? MATCH_CHEERS[Random::Shared().Int(0, int(std::size(MATCH_CHEERS)))] : POINT_CHEER;
    PlayVoice(endGame ? Sounds::AnimalHappy : Sounds::AnimalDab);
    // A dance with times = 2 is looped. If it lasts 1.5 seconds, length is 3: the pet idles after
    // 3 seconds, and at the end of a match the table waits 4.
    const float length = Rider()->animController->PlayAnimation(cheer.dance, cheer.times > 1)->Length() * cheer.times;
    Start(IdleAfter(length));
    return endGame ? length + PAUSE_AFTER_MATCH : length;
}

void AirHockeySeat::PlayLoseReaction() {
    if (!Rider()) return;
    PlayVoice(Sounds::AnimalSad);
    Rider()->animController->PlayAnimation(ZumbleAnimation::FaceSad, true, int(AnimationTrack::Face));
}

void AirHockeySeat::PlayVoice(Sounds sound) {
    audioSource = SoundController::PlaySound(sound, {.volume = ANIMAL_SFX_VOLUME, .x = Rider()->Position().x});
}

Sequence AirHockeySeat::IdleAfter(float seconds) {
    co_await seconds;
    PlayIdle();
}

// --- Drawing in two parts: in the left seat, the pet's head must be in front of the table, and its body behind it

void AirHockeySeat::SplitDrawing() {
    separator = Rider()->animController->Skeleton();
    const auto& parts = separator->SplitAt(HasLongLegs(*Rider()) ? "head" : "eyeball");
    // The last part is the one drawn in front. Without parts, nothing is set here.
    if (!parts.empty()) partToMove = parts.back();
    SetFrontPartDepth(HEAD_AT_REST);
}

void AirHockeySeat::SetFrontPartDepth(float z) {
    if (partToMove) partToMove->SetLocalPosition({0, 0, z});
}

Sequence AirHockeySeat::LeaningOverTable() {
    // The head is over the table from 0.4 to 2.4 seconds after the start of the point.
    co_await 0.4;
    SetFrontPartDepth(HEAD_OVER_TABLE);
    co_await 2;
    SetFrontPartDepth(HEAD_AT_REST);
}
