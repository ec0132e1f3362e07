/*
 * Answers what pets need to know about the room around them and passes their requests on to the
 * room, the camera, the interface and the trash. The functions keep no state of their own; most
 * forward to `BaseRoomController` or another class of the room. A drag begins with `PickedUp`, may
 * scroll the view through `ScrollAtEdges`, and ends with `Dropped`.
 */
#include "game/pets/Surroundings.h"

#include "engine/draw/Screen.h"
#include "engine/system/Clock.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/popups/PopupsManager.h"
#include "game/dance/floor/room/Boombox.h"
#include "game/economy/daily/DailyBonus.h"
#include "game/world/BedBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/ParticlesDatabase.h"
#include "game/world/RoomEntrance.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/TrashController.h"
#include "game/world/World.h"

Vector3 SpawnClampPositionZ::Apply(const std::vector<SpawnClampPositionZ>& restrictions, Vector3 position) {
    // Both ends of the x range are included, and only z is limited. Where ranges overlap, the
    // smallest `maxZ` wins: limits of 2 and 1 move a z of 2.5 to 1, while a z of -3 stays.
    for (const SpawnClampPositionZ& each : restrictions)
        if (position.x >= each.minMaxX.x && position.x <= each.minMaxX.y) position.z = std::min(position.z, each.maxZ);
    return position;
}

// --- The room

bool Surroundings::IsRoom() {
    return BaseRoomController::IsPresent();
}
RoomType Surroundings::Type() {
    return BaseRoomController::GetRoomType();
}
float Surroundings::FloorHeight(float z) {
    return RoomRestrictions::GetYFromZ(z);
}
// In the main room and the arcade the result is clamped to the floor, so a height above it gives
// the back edge.
float Surroundings::FloorDepth(float y) {
    return RoomRestrictions::GetZFromY(y);
}
float Surroundings::MinZ() {
    return RoomRestrictions::MinZ();
}
float Surroundings::MaxZ() {
    return RoomRestrictions::MaxZ();
}
float Surroundings::PetRadius() {
    return BaseRoomController::AnimalColliderRadius();
}
bool Surroundings::IsFirstVisit() {
    return BaseRoomController::TutorialMode();
}
std::vector<UnicornTypes> Surroundings::PetsInBed() {
    std::vector<UnicornTypes> pets;
    // Joins the lists of the beds that are found. Duplicates aren't removed, and without beds the
    // result is empty.
    for (const BedBehaviour* bed : Scene::FindAll<BedBehaviour>())
        std::ranges::copy(bed->SavedSleepers(), std::back_inserter(pets));
    return pets;
}
bool Surroundings::IsArcadeOpen() {
    // Reads the saved state, so a door that is open only by default or through `SetUnlocked`
    // doesn't count.
    return RoomEntrance::IsEntranceUnlocked(RoomType::Arcade);
}
std::optional<UnicornTypes> Surroundings::TakeDailyBonusPet() {
    if (!DailyBonus::IsDailyBonusRewardAvailable()) return {};
    // Asking for the pet also claims it. The caller must use the result, and must not call this
    // just to see whether a bonus is waiting.
    DailyBonus::SetDailyBonusRewardClaimed();
    return DailyBonus::REWARD_PET;
}

// --- Destinations and wishes

Vector2 Surroundings::NewDestination(IRoomCharacter& character) {
    return BaseRoomController::NewDestinationForAnimal(character);
}
std::optional<Vector3> Surroundings::BallInPlay() {
    return BaseRoomController::BallInPlay();
}
std::shared_ptr<Artwork> Surroundings::FoodAtHand() {
    const RoomUIManager* hud = BaseRoomController::UiManager();
    // Null can mean that there is no interface or that it has no food to offer.
    return hud ? hud->GetAvailableFoodSprite() : nullptr;
}
std::shared_ptr<Artwork> Surroundings::BoomboxAtHand() {
    const RoomUIManager* hud = BaseRoomController::UiManager();
    return hud ? hud->GetAvailableBoomboxSprite() : nullptr;
}
float Surroundings::SongTime() {
    return Boombox::SongTime();
}

// --- Dragging

void Surroundings::PickedUp(SceneObject* object) {
    // `HoverFeedback` reads this object to find out what is held, so doors and toys swell only
    // after this call.
    BaseRoomController::SetDraggingObject(object);
}
void Surroundings::Dropped(BaseAnimalBehaviour& pet, const TouchRef& touch) {
    // The pet is still registered as the dragged object while the room looks for something that
    // takes it. Without a touch, nothing is offered the pet and only the drag ends.
    if (touch) BaseRoomController::TryInteractWithReleasedAnimal(&pet, touch);
    // The player may already hold another object in the other hand.
    if (BaseRoomController::GetDraggingObject() == pet.Object()) BaseRoomController::RemoveDraggingObject();
}
void Surroundings::ScrollAtEdges(float screenX, float zone) {
    if (PopupsManager::HasActivePopup()) return;
    constexpr float SPEED = 16;
    const float right = float(Screen::Width()) - zone;
    // Positive in the right zone, negative in the left one and 0 between them. With a width of
    // 1000 and a zone of 100, x = 950 gives 50 and x = 30 gives -70.
    const float depth = screenX > right ? screenX - right : screenX < zone ? screenX - zone : 0;
    CameraMovement* camera = CameraMovement::Instance();
    // The speed grows with the depth: 50 of 100 moves the camera at 8 units per second, -70 at
    // 11.2 to the other side. `zone` must be greater than 0, and the function has to be called in
    // each frame of the drag.
    if (camera && depth != 0) camera->MovePosition(depth / zone * SPEED * Clock::DeltaTime());
}

// --- Events in the room

void Surroundings::FamilyHasChanged() {
    BaseRoomController::ExtendRoomWidth();
}
void Surroundings::MilkMayBeWanted() {
    BaseRoomController::ActivateMilkBottleUI();
}
void Surroundings::LookAt(float x) {
    // While a thing in the room holds the camera, the request is dropped, not delayed.
    if (!RoomThings::HoldCamera()) CameraMovement::SetPosition(x, true);
}
void Surroundings::PetHasGrownUp(BaseAnimalBehaviour& pet) {
    BaseRoomController::PetHasGrownUp(pet);
}
void Surroundings::LeavePoop(Vector3 position) {
    TrashController::CreateTrashPoop(position);
}
void Surroundings::LeaveTrash(Vector3 position) {
    // When the trash is full, nothing is created and the caller isn't told. `LeavePoop` makes no
    // such check here.
    if (!TrashController::IsFull()) TrashController::CreateRandomTrash(position);
}
void Surroundings::Puff(Vector3 position) {
    ParticlesDatabase::PlayParticlesAt(ParticlesType::Poof, position);
}
void Surroundings::BurstOfStars(Vector3 position, SceneObject* parent) {
    ParticlesPlayer::PlayParticlesSimple(BaseRoomController::StarExplodeTemplate(), position, parent);
}
