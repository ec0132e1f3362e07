#include "game/dance/floor/room/ForceDance.h"

#include "engine/system/Log.h"
#include "game/dance/moves/DancingManager.h"
#include "game/dance/moves/Reward.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/world/BedBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/World.h"
#include "game/world/menus/RoomNotificationsManager.h"

// Returns how many pets dance in the line: one for each position of the formation that the player has just won. If the
// player hasn't won a formation, the positions of the formation "Line" count.
static size_t PlacesOfShow(const Reward* reward) {
    const DancingFormation* formation = reward && reward->FormationUnlocked() ? reward->GetDanceFormation() : nullptr;
    if (!formation && DancingManager::Instance()) formation = DancingManager::Instance()->GetSpecificFormation("Line");
    return formation ? formation->positions.size() : 0;
}

static bool IsUndisturbed(const BaseAnimalBehaviour& pet) {
    using enum AnimalState;
    return pet.State() == None || pet.State() == Dancing || pet.State() == Jumping;
}

void ForceDance::Initialize() {
    const Reward* reward = Reward::Instance();
    if (reward && reward->ContainsReward()) useForceDance = true;
    if (std::exchange(useForceDance, false)) Start(Showing(PlacesOfShow(reward)));
    if (reward) reward->Object()->Destroy();
}

Sequence ForceDance::Showing(size_t places) {
    for (const auto& clip : soundEffects) SoundController::PlaySound(clip);
    // When the room opens, beds and machines need some frames to take back their pets. Only then is it known which pets
    // can dance.
    for (int frame = 0; frame < 3; frame++) co_await NextFrame();
    GatherPets();
    ClearStage();
    if (const Ref<BaseAnimalBehaviour> mainPet = BuildLine(places)) {
        SetStage(true);
        // During the show, the player can only scroll the room by carrying a pet to the screen's edge. End the show
        // when the lead dancer is out of view, else the player couldn't scroll back to the dancers.
        while (mainPet && IsUndisturbed(*mainPet) && World::ObjectIsInCameraView(*mainPet->Object()))
            co_await NextFrame();
        SetStage(false);
    }
    ReleasePets();
    co_await lighting->lightingTime;
    lighting->Object()->Hide();
}

// Fills `unicorns` with the pets that can dance, and makes them leave their toys.
void ForceDance::GatherPets() {
    const std::vector<BedBehaviour*> beds = Scene::FindAll<BedBehaviour>();
    unicorns.clear();
    for (BaseAnimalBehaviour* pet : AnimalController::Animals()) {
        const auto isItsBed = [pet](const BedBehaviour* bed) { return bed->Sleeper(0) == pet; };
        if (std::ranges::any_of(beds, isItsBed) || pet->IsMachineWorking()) continue;
        pet->Free();
        pet->SetState(AnimalState::None);
        pet->SetKinematic(true);
        pet->PlayAnimation(Animations::Idle, true);
        unicorns.push_back(pet);
    }
}

void ForceDance::ClearStage() {
    constexpr int TRIES = 20;
    constexpr float DEEPEST_OUTSIDE = -0.5711377f;
    const auto isOnStage = [this](float x) { return x > scenePositionRange.x && x < scenePositionRange.y; };
    for (BaseAnimalBehaviour* pet : unicorns) {
        if (!isOnStage(pet->Position().x)) continue;
        Vector2 place = BaseRoomController::NewDestinationForAnimal(*pet);
        for (int tries = 1; tries < TRIES && isOnStage(place.x); tries++)
            place = BaseRoomController::NewDestinationForAnimal(*pet);
        const float z = std::min(place.y, DEEPEST_OUTSIDE);
        pet->SetPosition({isOnStage(place.x) ? scenePositionRange.y : place.x, Surroundings::FloorHeight(z), z});
    }
}

BaseAnimalBehaviour* ForceDance::BuildLine(size_t places) {
    places = std::min(places, unicorns.size());
    for (size_t i = 0; i < places; i++) {
        unicorns[i]->SetPosition(dancePosStart + Vector3(dancePosOffset * float(i), 0, 0));
        unicorns[i]->StartDancing();
    }
    return places > 0 ? unicorns.front().Get() : nullptr;
}

void ForceDance::SetStage(bool on) {
    constexpr float TO_THE_MIDDLE = 4;
    forceDanceWorking = on;
    if (on) {
        CameraMovement::SetPosition(dancePosStart.x + TO_THE_MIDDLE, false);
        const std::vector<BaseBabyBehaviour*> little = AnimalController::BabyAnimals();
        babies.assign(little.begin(), little.end());
        lighting->Object()->Show();
    }
    if (CameraMovement* camera = CameraMovement::Instance()) camera->DraggingAllowed(!on);
    Log::Info(on ? "Show eggs: False" : "Show eggs: True");
    for (const BaseBabyBehaviour* baby : babies)
        if (baby) baby->Object()->SetShown(!on);
    lighting->CharacterLighting(on);
    if (hint) hint->SetShown(on);
    // The bubbles would cover the dancers or the hint.
    on ? RoomNotificationsManager::TryHideNotifications() : RoomNotificationsManager::TryShowNotifications();
}

// Lets the pets walk again, except for those that the player is carrying or has put on a toy. Only the lead dancer
// leaves the player's hand. Else the tap that ends the dance would also drop it on the machine behind it.
void ForceDance::ReleasePets() {
    const std::vector<Ref<BaseAnimalBehaviour>> pets = std::exchange(unicorns, {});
    for (const Ref<BaseAnimalBehaviour>& pet : pets) {
        if (!pet) continue;
        const bool isTapped = pet == pets.front() && pet->State() == AnimalState::Dragging;
        if (isTapped) pet->rigidBody->SetVelocity(Vector3(0));
        if (isTapped || IsUndisturbed(*pet)) pet->SetState(AnimalState::Walking);
    }
}
