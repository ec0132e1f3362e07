/*
 * Runs on one countdown per side. `Init` sorts the pets into left and right, picks the mode at
 * random and starts the first animations, and `Update` then counts the timers down. In the
 * simultaneous mode each pet stops on its own; in turns, the roles swap when the speaker's time is
 * up, and the dialog ends for both together. A pet takes part just while its state is `Talking`,
 * so both must be in that state by the first `Update`.
 */
#include "game/pets/AnimalDialog.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

static float SpeakingTime() {
    return Random::Shared().Float(2.5f, 5);
}
// The direction in which the pet on this side (0: left, 1: right) looks at the other pet.
static Direction Towards(int side) {
    return side == 0 ? Direction::Right : Direction::Left;
}

void AnimalDialog::Init(BaseAnimalBehaviour& first, BaseAnimalBehaviour& second, float angle) {
    Random& chance = Random::Shared();
    inTurns = chance.Chance(0.5f);
    turnsToTake = chance.Int(2, 5);
    // Expects an angle that passes `CanTalk`: 20 degrees puts the first pet on the left, 160
    // degrees on the right.
    const bool isFirstLeft = angle < MIN_ANGLE;
    sides[0].pet = isFirstLeft ? &first : &second;
    sides[1].pet = isFirstLeft ? &second : &first;

    // Pets at almost the same depth (z) would flicker, because their drawing order keeps changing. Move the two pets
    // apart.
    Vector3 one = first.Position(), other = second.Position();
    if (std::abs(one.z - other.z) <= 0.01f) {
        // Moves them the way they are already ordered, so they don't swap. Depths of 1 and 1.005
        // become 0.97 and 1.035.
        const float shift = one.z >= other.z ? 0.03f : -0.03f;
        first.SetPosition({one.x, one.y, one.z + shift});
        second.SetPosition({other.x, other.y, other.z - shift});
    }
    for (Side& side : sides) {
        side.timer = SpeakingTime();
        side.pet->InteractWithOtherAnimal();
        side.pet->animController->ResetTrack(AnimationTrack::Body);
    }
    InitNewDialogAction(0);
    // `WaitForResponse` already counts a turn here, so with `turnsToTake` at 2, the left pet
    // speaks once, then the right one, and the dialog ends.
    inTurns ? WaitForResponse(1) : InitNewDialogAction(1);
}

bool AnimalDialog::IsTalking(const Side& side) const {
    return side.pet && side.pet->State() == AnimalState::Talking;
}

void AnimalDialog::CommunicateEmoji(int side) {
    BaseAnimalBehaviour& pet = *sides[side].pet;
    pet.mindBubble->ShowRandomEmoji(sides[side].timer);
    pet.PlaySound(Sounds::AnimalConversation, 1, true, true);
}

void AnimalDialog::InitNewDialogAction(int side) {
    BaseAnimalBehaviour& pet = *sides[side].pet;
    // Set before `CommunicateEmoji`, which shows the bubble for as long as this timer runs.
    sides[side].timer = SpeakingTime();
    if (inTurns) {
        CommunicateEmoji(side);
        pet.PlayAnimation(Animations::Talk, true);
        pet.PlayAnimation(Animations::IdleDirectional, true, Towards(side));
        return;
    }
    const bool isEmoji = Random::Shared().Chance(0.5f);
    pet.PlayAnimation(Animations::DirectionAnim, true, Towards(side));
    isEmoji ? CommunicateEmoji(side) : void(pet.PlayAnimation(Animations::Idle, true, Direction::Neutral, true));
    pet.PlayAnimation(Animations::ComunicationEmotions, !isEmoji);
    pet.PlayAnimation(Animations::Neutral, true, Direction::Neutral, true);
}

void AnimalDialog::WaitForResponse(int side) {
    BaseAnimalBehaviour& pet = *sides[side].pet;
    pet.PlayAnimation(Animations::IdleDirectional, true, Towards(side));
    pet.PlayAnimation(Animations::DirectionResponse, true, Towards(side));
    pet.PlayAnimation(Animations::ComunicationEmotions, true);
    waiting = side;
    turns++;
}

void AnimalDialog::Update() {
    if (!isOver) inTurns ? UpdateInTurns() : UpdateTogether();
}

void AnimalDialog::UpdateTogether() {
    // Assumed until a pet with time left proves otherwise. One pet may walk away while the other
    // carries on.
    isOver = true;
    for (Side& side : sides) {
        // The pet has left the conversation, so this dialog must no longer control it.
        if (!IsTalking(side)) side.pet = nullptr;
        if (!side.pet) continue;
        side.timer -= Clock::DeltaTime();
        side.timer > 0 ? void(isOver = false) : side.pet->SetState(AnimalState::Walking);
    }
}

void AnimalDialog::UpdateInTurns() {
    // Nobody is left to answer if one pet has gone, so the other one stops too.
    if (!IsTalking(sides[0]) || !IsTalking(sides[1])) return EndDialog();
    const int speaking = 1 - waiting;
    sides[speaking].timer -= Clock::DeltaTime();
    if (sides[speaking].timer > 0) return;
    if (turns >= turnsToTake) return EndDialog();
    // Kept because `WaitForResponse` overwrites `waiting`.
    const int next = waiting;
    WaitForResponse(speaking);
    InitNewDialogAction(next);
}

void AnimalDialog::EndDialog() {
    if (isOver) return;
    // Set before the pets change state, so that a further call of `EndDialog` made meanwhile
    // returns at once.
    isOver = true;
    for (Side& side : sides)
        if (IsTalking(side)) side.pet->SetState(AnimalState::Walking);
}
