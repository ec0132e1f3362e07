/*
 * Directs a scene between the fairy girl and one pet, from the moment they meet until both are
 * free again. `TryInteract` picks the scene, and `BringTogether` takes hold of the pet and sends
 * one or both to their places. When the fairy girl enters `InteractWithUnicorn`, her event starts
 * `InteractionSequence`, which plays step after step. `OnUpdate` watches meanwhile whether one of
 * them has been taken away. Complete or interrupted, the scene finishes in `EndScene`, which
 * clears the shared fields.
 */
#include "game/world/fairy/CharacterInteractionManager.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/utility/RandomHelper.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/styling/HairColorLoader.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/fairy/FairySceneController.h"

static Direction OppositeOf(Direction direction) {
    return direction == Direction::Left ? Direction::Right : Direction::Left;
}

bool CharacterInteractionManager::TryInteract(FairyGirlBehaviour& fairy, BaseAnimalBehaviour& pet) {
    CharacterInteractionManager* manager = Instance();
    if (!manager || manager->fairyUnicornInteractions.empty()) return false;
    manager->EndScene();  // the pet of the previous interaction may still be playing its final animation
    manager->selectedInteractionType = RandomHelper::GetRandom(manager->fairyUnicornInteractions);
    manager->fairy = &fairy;
    manager->pet = &pet;
    manager->BringTogether();
    return true;
}

// --- Placing the two next to each other: the one that the player has dropped moves to the other one

CharacterInteractionManager::Places CharacterInteractionManager::PlacesFor(Direction facing, bool isPetHandled) const {
    Vector3 offset = selectedInteractionType->fairyOffset * AnimalController::SceneScaleMultiplier();
    // For a neutral direction, the offset points to where the pet looks: an x of 1.5 becomes -1.5
    // for a pet that faces left. Other scenes keep the side that is set in their data.
    if (selectedInteractionType->fairyDirection == Direction::Neutral)
        offset.x = facing == Direction::Right ? std::abs(offset.x) : -std::abs(offset.x);
    const bool isFairyHandled = fairy->CurrentState() == FairyGirlState::Dragging;
    Places places{fairy->Position(), pet->Position()};
    // The fairy girl's place is the pet's place plus the offset, and the pet's place is hers minus
    // the offset. If the player holds both, she keeps her x and the pet adapts: with her x at 4
    // and an offset of 1.5, the pet goes to 2.5.
    if (isFairyHandled || !isPetHandled) places.fairy = places.pet + offset;
    if (isFairyHandled == isPetHandled) places.fairy.x = fairy->Position().x;
    if (isPetHandled) {
        places.pet = places.fairy - offset;
        places.pet.y = RoomRestrictions::GetYFromZ(places.pet.z);
    }
    return places;
}

void CharacterInteractionManager::BringTogether() {
    const bool isPetHandled = pet->State() == AnimalState::Dragging || pet->State() == AnimalState::GetBackUp;
    petFacing = pet->LookDirection();
    Places places = PlacesFor(petFacing, isPetHandled);
    // Near a wall, the pet and the fairy girl meet on the side that has more space.
    const Vector2 walls = FairySceneController::BetweenWalls();
    const float mover = isPetHandled ? places.pet.x : places.fairy.x;
    const float stayer = isPetHandled ? places.fairy.x : places.pet.x;
    // Example: the walls are at -8 and 8, the pet stays at 7.5 and the fairy girl would go to 9.
    // That is behind the wall, so the pet turns left, and with a neutral offset of 1.5 she goes to
    // 6 instead. If the one who stays is already beyond a wall, its own position is the limit, so
    // moving back towards the room doesn't cause a turn.
    if (mover < std::min(walls.x, stayer) || mover > std::max(walls.y, stayer)) {
        petFacing = OppositeOf(petFacing);
        places = PlacesFor(petFacing, isPetHandled);
    }

    pet->TakeHold(*this, AnimalState::InteractingWithFairy);
    pet->animController->Turn(petFacing);
    // Added before she is sent off, because the event fires as soon as she enters
    // `InteractWithUnicorn`. If the pet moves too, `PetHasLanded` decides when that happens.
    fairy->OnBeginInteracting.Add(this, [this] { steps = Start(InteractionSequence()); });
    if (!isPetHandled) return fairy->GoToDestinationOnGround(places.fairy, FairyGirlState::InteractWithUnicorn, 2.f);
    pet->PlayAnimation(Animations::InTheAir, true);
    pet->JumpToTarget(
        places.pet, [this] { PetHasLanded(); }, JumpState::InAir);
    if (fairy->IsOnTheGround())
        fairy->WaitForFood();
    else
        fairy->GoToDestinationOnGround(places.fairy, FairyGirlState::WaitingForAnimal);
}

void CharacterInteractionManager::OnUpdate() {
    if (!selectedInteractionType) return;
    // While the fairy girl takes part, she must stay busy, even on her way, when no step is
    // running yet. After a step has released her, `fairy` is null and only the running steps keep
    // the scene alive.
    const bool isFairyLost = fairy ? !fairy->IsBusy() || !fairy->IsRunning() : !steps.IsRunning();
    if (isFairyLost || !HoldsPet()) EndScene();
}

void CharacterInteractionManager::PetHasLanded() {
    pet->SetKinematic(true);
    pet->PlayAnimation(Animations::Idle, true, petFacing);
    // Whoever arrives last starts the scene. If she is already waiting, it begins now; if she is
    // still on her way, she begins it on arrival.
    if (fairy->CurrentState() == FairyGirlState::WaitingForAnimal)
        fairy->InteractWithUnicorn();
    else
        fairy->NextStateOnTargetReach = FairyGirlState::InteractWithUnicorn;
}

// --- The steps of the scene

Sequence CharacterInteractionManager::InteractionSequence() {
    // This copy keeps the scene's data alive during the waits, even if `EndScene` clears the
    // member.
    const auto scene = selectedInteractionType;
    // The pet is checked again before each step, because it may have been taken away during the
    // wait.
    for (int i = 0; i < std::ssize(scene->interactionSteps) && HoldsPet(); i++) {
        const FairyInteractionStep& step = scene->interactionSteps[i];
        const float fairyTime = PlayFairysPart(step), petTime = PlayPetsPart(step);
        if (scene->TryGetSpecialEffect(i) == SpecialFairyEffect::HairColorChange) ChangeHairColor();
        using enum InteractionCallbackType;
        const auto callback = step.callbackType;
        // A step lasts as long as her clip, as the pet's body clip, or for the fixed `animTime`,
        // depending on its callback type.
        co_await double(callback == FairyAnim ? fairyTime : callback == UnicornAnim ? petTime : step.animTime);
    }
    if (HoldsPet()) pet->SetState(scene->stateAfterInteraction);
    EndScene();
}

float CharacterInteractionManager::PlayFairysPart(const FairyInteractionStep& step) {
    if (!fairy) return 0;
    const FairyAnim& part = step.fairyAnim;
    if (const auto name = part.TryGetAnimation(OppositeOf(petFacing), fairy->Animations())) {
        // A clip whose length ends the step plays once, even if it is marked as looping.
        const bool loops = part.loopAnim && step.callbackType != InteractionCallbackType::FairyAnim;
        return fairy->Animations().PlayAnimation(*name, loops)->Length();
    }
    // `fairy` is cleared before she is released. `EndScene` then doesn't send her away a second
    // time, and `OnUpdate` doesn't take her leaving for an interruption.
    if (part.stopInteracting) std::exchange(fairy, nullptr)->EndInteractionWithUnicorn();
    return 0;
}

float CharacterInteractionManager::PlayPetsPart(const FairyInteractionStep& step) {
    float length = 0;
    for (const auto& [animation, track] : step.unicornAnim.Animations()) {
        // Only the body track can set the length: a body clip of 2 seconds ends the step after 2
        // seconds, even if a clip on another track takes 3.
        const bool endsStep =
            track == AnimationTrack::Body && step.callbackType == InteractionCallbackType::UnicornAnim;
        const bool loops = step.unicornAnim.loopAnim && !endsStep;
        const EntryRef entry = pet->animController->PlayAnimation(animation, loops, int(track));
        if (endsStep) length = entry->Length();
    }
    return length;
}

void CharacterInteractionManager::ChangeHairColor() {
    const UnicornTypes type = pet->Type();
    const HairColor color = HairColorLoader::GetRandomHairColor(PlayerDataManager::GetCurrentHairColorUnicorn(type));
    // `LoadHairColor` receives the type but not the color, so the new color is saved first.
    PlayerDataManager::SaveHairColorUnicorn(type, color);
    HairColorLoader::LoadHairColor(type, *pet->animController);
    Surroundings::BurstOfStars(pet->Position() + Vector3(0, 1.6f, -0.5f));
}

// --- Ending the scene, complete or interrupted

bool CharacterInteractionManager::HoldsPet() const {
    // The state is checked as well as the holder, so a pet that has changed to another state
    // counts as lost.
    return pet && pet->Holder() == this && pet->State() == AnimalState::InteractingWithFairy;
}

void CharacterInteractionManager::LetGo(BaseAnimalBehaviour&) {
    // Cleared first, so that `EndScene` doesn't find the pet still held and call `Free` again.
    pet = nullptr;
    EndScene();
}

// May be called when nothing is running: the pointers are null then, and it returns early. With a
// held pet, it runs a second time through `LetGo`, and that inner call does the cleanup.
void CharacterInteractionManager::EndScene() {
    if (HoldsPet()) return pet->Free();  // `Free` calls this class's `LetGo`, which ends the interaction
    pet = nullptr;
    selectedInteractionType = nullptr;
    steps.Stop();
    FairyGirlBehaviour* partner = std::exchange(fairy, nullptr);
    if (!partner) return;
    // Without this, a fairy girl who was interrupted on her way could start the old scene at her
    // next interaction.
    partner->OnBeginInteracting.Remove(this);
    // If she is no longer busy, something else has already given her a new state, which must not
    // be replaced.
    if (!partner->IsBusy()) return;
    // `IsBusy` also looks at this field, so an old value would make her seem busy with a pet.
    partner->NextStateOnTargetReach = FairyGirlState::IdleInAir;
    partner->GoToRandomDestination();
}
