/*
 * Fills a room with copies of authored originals, chosen by the pet's category, and keeps them in
 * two lists, `animals` for grown pets and `babies` for eggs and newborns. `PlayerDataManager`
 * holds a pet's stage, and `TryLoadSingleUnicorn` turns that stage into an object through
 * `LoadBaby` or `LoadAdult`. `Spawn` is the path for a pet that is new to the player: it records
 * the stage and then makes the egg. `LoadAdult` adds to `animals` itself, while `babies` is filled
 * through `AddBaby`. The static queries read both lists through `Living`.
 */
#include "game/pets/AnimalController.h"

#include <cmath>

#include "engine/system/Preferences.h"
#include "engine/system/Random.h"
#include "game/core/save/PetNumbers.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/Saveable.h"
#include "game/core/save/SavedMatching.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/pets/Surroundings.h"

namespace {

constexpr int MOST_PETS_WITH_ARCADE = 15;  // maximum number of grown pets in the main room once the second room is open

// Removes destroyed pets from the list, and returns pointers to the remaining ones.
template <class T>
std::vector<T*> Living(std::vector<Ref<T>>& list) {
    // Erases from the controller's own list, so each query also tidies it. The result is a
    // separate vector, so a caller can add or remove pets while it loops over the result.
    std::erase_if(list, [](const Ref<T>& each) { return !each || each->IsDying(); });
    return {list.begin(), list.end()};
}

Component* ForCategory(UnicornTypes type, Component* small, Component* tall, Component* flying) {
    const UnicornCategory category = AnimalData::GetUnicornCategoryFromUnicornType(type);
    return category == UnicornCategory::Tall ? tall : category == UnicornCategory::Flying ? flying : small;
}

}  // namespace

// --- Loading the room's pets

void AnimalController::Initialize() {
    LoadZumbles();
    TrySpawnDailyBonusAnimal();
}

void AnimalController::TrySpawnDailyBonusAnimal() {
    if (const auto type = Surroundings::TakeDailyBonusPet()) SpawnAnimal(*type, false, -1, true);
}

void AnimalController::LoadZumbles() {
    const RoomType room = Surroundings::Type();
    int cap = maxLoadedAnimals;
    if (room == RoomType::Main && Surroundings::IsArcadeOpen()) cap = MOST_PETS_WITH_ARCADE;
    // Settled before `cap` is lowered, because 0 means no limit in the setting but no space left
    // further down. With a limit of 1 and a selected pet, `cap` falls to 0 and no candidate is
    // loaded.
    const bool hasCap = cap > 0;
    // The selected pet comes first, so that the shuffle and the limit below can't leave it out.
    // The flag is set just when there is a selection, since `&&` skips `exchange` otherwise. If
    // the pet is also among the candidates, `TryLoadSingleUnicorn` finds it in the room, and it
    // isn't counted twice.
    if (const auto& selected = AnimalSelection::TryGetSelectedAnimal();
        selected && !std::exchange(loadedSelectedAnimal, true)) {
        TryLoadSingleUnicorn(selected->selectedUnicornType);
        cap--;
    }
    std::vector<UnicornTypes> candidates;
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto type = UnicornTypes(i);
        const AnimalLifeTypes stage = PlayerDataManager::GetAnimalLifeType(type);
        // Eggs and newborns are loaded here without being counted in `loaded`, which is for grown
        // pets.
        if (stage == AnimalLifeTypes::Egg || stage == AnimalLifeTypes::Newborn)
            TryLoadSingleUnicorn(type);
        else if (!hasCap || room == RoomType::Main || !PlayerDataManager::IsZumbleAsleep(type))
            candidates.push_back(type);
    }
    // Shuffle the grown pets, since the room may have space for only some of them.
    Random& chance = Random::Shared();
    if (hasCap) {
        for (size_t i = candidates.size(); i > 1; i--) std::swap(candidates[i - 1], candidates[chance.Int(0, int(i))]);
        // The room may not have space for all pets. Load those first that a bed or the matching machine needs.
        const std::vector<UnicornTypes> asleep = Surroundings::PetsInBed();
        // A stable partition keeps the shuffled order within both groups, so the remaining places
        // still go to random pets. With 15 places and 4 pets that are needed, the shuffle decides
        // which 11 of the others are loaded.
        std::ranges::stable_partition(candidates, [&](UnicornTypes type) {
            const bool isMatched = room == RoomType::Main && SavedMatching::Includes(type);
            return isMatched || std::ranges::count(asleep, type) > 0;
        });
    }
    // Counts the pets that were really loaded. The candidates include types whose stage isn't
    // `Adult`, for which `TryLoadSingleUnicorn` returns false without using up a place.
    int loaded = 0;
    for (const UnicornTypes type : candidates)
        if ((!hasCap || loaded < cap) && TryLoadSingleUnicorn(type)) loaded++;
    Surroundings::FamilyHasChanged();
}

bool AnimalController::TryLoadSingleUnicorn(UnicornTypes type) {
    const AnimalLifeTypes stage = PlayerDataManager::GetAnimalLifeType(type);
    // Guards against a second object for a pet that is already here, whether young or grown.
    if (type == UnicornTypes::None || AnimalExists(type)) return false;
    AnimalData record{.type = type, .lifeType = stage};
    if (stage == AnimalLifeTypes::Egg || stage == AnimalLifeTypes::Newborn) {
        record.id = PetNumbers::OfYoung(type);
        LoadBaby(record, EggPosition(GetEggXPos(-1)));
        return true;
    }
    return stage == AnimalLifeTypes::Adult && LoadAdult(GetPositionOfAnimalByType(type), record, true, true);
}

Vector3 AnimalController::GetPositionOfAnimalByType(UnicornTypes type) const {
    // Saved positions may be outside of this room's walls. `AdjustAnimalPosBasedOnRoomBoundaries` corrects that later.
    Vector3 saved = Saveable::SavedPosition(NameOf(type));
    saved.z = std::clamp(saved.z, Surroundings::MinZ(), Surroundings::MaxZ());
    // The order matters: the restrictions may change z, and the floor height depends on the final
    // z.
    Vector3 position = SpawnClampPositionZ::Apply(spawnRestrictions, saved);
    position.y = Surroundings::FloorHeight(position.z);
    return position;
}

BaseAnimalBehaviour* AnimalController::LoadAdult(Vector3 position, AnimalData record, bool forced, bool fixedY) {
    // A pet that is already in the room is returned as it is, without moving to `position`. The
    // result is null if the category has no original.
    if (BaseAnimalBehaviour* there = FindAnimalByType(record.type)) return there;
    const Component* original = ForCategory(record.type, smallPet, tallPet, flyingPet);
    if (!original) return nullptr;
    SceneObject* object = original->Object()->CopyAt(position, animalsSpawnParent);
    object->SetName("Adult_" + std::string(NameOf(record.type)));
    object->SetLocalScale(animalScaleMultiplier);
    auto* pet = object->Get<BaseAnimalBehaviour>();
    record.id = PetNumbers::Of(record.type);
    // Without `InitSave`, the position of a pet that has just grown up wouldn't be saved.
    pet->InitSave(NameOf(record.type));
    // A forced pet is handed just its type here, and `InitStart` follows with `ForceInit`.
    // Otherwise `Init` must run before `InitStart`, which looks up a saved flag by `data.id`.
    if (forced)
        pet->InitAs = record.type;
    else
        pet->Init(record);
    pet->InitStart(fixedY, forced);
    // The pet joins the list before the event is raised, so listeners can already find it and
    // count it.
    animals.push_back(pet);
    OnRoomExpandableActionComplete();
    PlayerDataManager::SetAnimalLifeType(record.type, record.lifeType);
    // Only the main room has a bed. A pet that slept there and was called into another room is awake now.
    if (Surroundings::Type() != RoomType::Main) PlayerDataManager::RemoveSleepingZumble(record.type);
    return pet;
}

// --- Eggs and newborns

Vector3 AnimalController::EggPosition(float x) const {
    // Each egg gets its own depth between -3.5 and -3, and its height has to follow from that.
    const float z = Random::Shared().Float(-3.5f, -3);
    return {x, Surroundings::FloorHeight(z), z};
}

// Returns the egg position with this index, or for -1 the first position without an egg.
float AnimalController::GetEggXPos(int index) const {
    if (index >= 0 && index < int(eggPositions.size())) return eggPositions[index];
    // A place counts as taken if an egg or newborn is less than 1 away in x. One at 2.4 blocks the
    // place at 3 but not the one at 4.
    const auto isTaken = [](float x) {
        return std::ranges::any_of(
            BabyAnimals(), [x](BaseBabyBehaviour* egg) { return std::abs(egg->Object()->Position().x - x) < 1; });
    };
    const auto free = std::ranges::find_if_not(eggPositions, isTaken);
    // With every place taken, or no places set, the egg goes to x = 0, where it may overlap
    // others.
    return free == eggPositions.end() ? 0 : *free;
}

BaseBabyBehaviour* AnimalController::MakeBaby(UnicornTypes type, Vector3 position) {
    SceneObject* object =
        ForCategory(type, smallEgg, tallEgg, flyingEgg)->Object()->CopyAt(position, animalsSpawnParent);
    object->SetName("Baby_" + std::string(NameOf(type)));
    return object->Get<BaseBabyBehaviour>();
}

void AnimalController::LoadBaby(AnimalData record, Vector3 position) {
    BaseBabyBehaviour* baby = MakeBaby(record.type, position);
    baby->SetAnimalData(record);
    baby->Object()->Add<Saveable>()->key = NameOf(record.type);
}

bool AnimalController::Spawn(UnicornTypes type, bool isSpecial, int eggPosIndex, bool isFree) {
    // A pet that the player already has is just brought into the room, without a new number, sound
    // or egg event, and the result tells whether that worked.
    if (PlayerDataManager::AnimalExists(type)) return TryLoadSingleUnicorn(type);
    constexpr const char* FREE_PETS = "FreeAnimalsSpawned";
    // Clamping first keeps a value that is out of range from growing further: -3 is stored as 1,
    // and anything above `UNICORN_TYPE_COUNT` as `UNICORN_TYPE_COUNT + 1`.
    if (isFree) Preferences::SetInt(FREE_PETS, std::clamp(Preferences::GetInt(FREE_PETS), 0, UNICORN_TYPE_COUNT) + 1);
    SoundController::PlaySound(isSpecial ? Sounds::AnimalEggAppear : Sounds::Buy);
    const Vector3 position = isSpecial ? GetSpecialSpawnPosition(eggPosIndex) : EggPosition(GetEggXPos(-1));
    // A pet keeps its number for life, so a new one is given out just here, while loading asks for
    // the existing one.
    const int id = PetNumbers::GiveNext(type);
    PlayerDataManager::SetAnimalLifeType(type, AnimalLifeTypes::Egg);
    MakeBaby(type, position)->SetAnimalData({.type = type, .lifeType = AnimalLifeTypes::Egg, .id = id});
    OnEggSpawned();
    Surroundings::FamilyHasChanged();
    Surroundings::LookAt(position.x);
    return true;
}

void AnimalController::SpawnAnimal(UnicornTypes type, bool isSpecial, int eggPosIndex, bool isFree) {
    if (Instance() && Instance()->Spawn(type, isSpecial, eggPosIndex, isFree))
        AnalyticsTracker::TrackPetUnlockTime(type);
}

BaseAnimalBehaviour* AnimalController::SpawnAdult(Vector3 position, UnicornTypes type, bool isForced, bool fixedY) {
    if (!Instance()) return nullptr;
    return Instance()->LoadAdult(position, {.type = type, .lifeType = AnimalLifeTypes::Adult}, isForced, fixedY);
}

void AnimalController::TeleportAnimal(UnicornTypes type, RoomType targetRoom) {
    BaseAnimalBehaviour* pet = FindAnimalByType(type);
    if (pet && targetRoom != RoomType::Undefined && Surroundings::IsRoom()) pet->BeginTeleportingToRoom(targetRoom);
}

// Unlike the version above, this one also works for a pet that isn't in the room, and it records
// the target room.
void AnimalController::TeleportAnimal(UnicornTypes type, RoomType targetRoom, Vector3 position) {
    if (!Instance() || targetRoom == RoomType::Undefined) return;
    if (BaseAnimalBehaviour* pet = FindAnimalByType(type)) {
        pet->BeginTeleportingToRoom(targetRoom);
        pet->SetPosition(position);
        // Saved at once, so that the pet is placed there when a room reads its saved position.
        pet->SavePosition();
    } else {
        Instance()->LoadAdult(position, {.type = type, .lifeType = AnimalLifeTypes::Adult}, true, true);
    }
    PlayerDataManager::SetRoomForAnimal(type, targetRoom);
}

// --- The pets in the room

std::vector<BaseAnimalBehaviour*> AnimalController::Animals() {
    return Instance() ? Living(Instance()->animals) : std::vector<BaseAnimalBehaviour*>();
}
std::vector<BaseBabyBehaviour*> AnimalController::BabyAnimals() {
    return Instance() ? Living(Instance()->babies) : std::vector<BaseBabyBehaviour*>();
}

BaseAnimalBehaviour* AnimalController::FindAnimalByType(UnicornTypes type) {
    for (BaseAnimalBehaviour* pet : Animals())
        if (pet->Type() == type) return pet;
    return nullptr;
}

BaseAnimalBehaviour* AnimalController::FindAnimalByID(int id) {
    for (BaseAnimalBehaviour* pet : Animals())
        if (pet->Data().id == id) return pet;
    return nullptr;
}

bool AnimalController::AnimalExists(UnicornTypes type, AnimalLifeTypes lifeType) {
    if (lifeType == AnimalLifeTypes::Null || lifeType == AnimalLifeTypes::Adult)
        if (FindAnimalByType(type)) return true;
    return lifeType != AnimalLifeTypes::Adult &&
           std::ranges::any_of(BabyAnimals(), [type](BaseBabyBehaviour* baby) { return baby->Data().type == type; });
}

AnimalLifeTypes AnimalController::GetAnimalLifeType(std::string_view typeName) {
    for (const BaseBabyBehaviour* baby : BabyAnimals())
        if (NameOf(baby->Data().type) == typeName) return baby->Data().lifeType;
    return IsSkinActive(typeName) ? AnimalLifeTypes::Adult : AnimalLifeTypes::Null;
}

bool AnimalController::IsSkinActive(std::string_view typeName) {
    return std::ranges::any_of(Animals(),
                               [&](const BaseAnimalBehaviour* pet) { return NameOf(pet->Type()) == typeName; });
}

int AnimalController::HatchedNewbornsCount() {
    return int(std::ranges::count_if(BabyAnimals(), [](BaseBabyBehaviour* baby) { return baby->IsNewborn(); }));
}

void AnimalController::AddBaby(BaseBabyBehaviour* egg) {
    if (Instance()) Instance()->babies.push_back(egg);
}
void AnimalController::RemoveBaby(BaseBabyBehaviour* egg) {
    if (!Instance()) return;
    // Compares objects, not types. An egg that isn't in the list is ignored.
    std::erase_if(Instance()->babies, [egg](const auto& each) { return each.Get() == egg; });
    Surroundings::MilkMayBeWanted();
}
void AnimalController::CheckForEggsTimerDecrease() {
    for (BaseBabyBehaviour* baby : BabyAnimals()) baby->UpdateTimer();
}
void AnimalController::EndEggTimers() {
    for (BaseBabyBehaviour* baby : BabyAnimals()) baby->RemoveTimer();
}

// --- The room

void AnimalController::AdjustAnimalPosBasedOnRoomBoundaries(Vector3 leftWall, Vector3 rightWall) {
    for (BaseAnimalBehaviour* pet : Animals()) {
        Vector3 position = pet->Position();
        // Pets keep a distance of 1 from the walls. `max` is needed because `clamp` requires a
        // lower limit that isn't above the upper one: with walls at 0 and 1.5, the limits would be
        // 1 and 0.5, so both become 1.
        const float x = std::clamp(position.x, leftWall.x + 1, std::max(leftWall.x + 1, rightWall.x - 1));
        if (x == position.x) continue;
        position.x = x;
        // `Instance()` can't be null here, as `Animals()` is empty without a controller.
        pet->SetPosition(SpawnClampPositionZ::Apply(Instance()->spawnRestrictions, position));
    }
}

Vector2 AnimalController::GetBabyAnimalsMinMax() {
    Vector2 reach(0);
    for (BaseBabyBehaviour* baby : BabyAnimals()) {
        const float x = baby->Object()->Position().x;
        reach = {std::min(reach.x, x), std::max(reach.y, x)};
    }
    return reach;
}

Vector3 AnimalController::GetSpecialSpawnPosition(int index) {
    if (!Instance()) return Vector3(0);
    // Special eggs stand at a fixed depth of -2, apart from the others at -3.5 to -3.
    return {Instance()->GetEggXPos(index), Surroundings::FloorHeight(-2), -2};
}
