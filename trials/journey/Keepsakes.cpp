#include "trials/journey/Keepsakes.h"

#include "engine/system/Background.h"
#include "engine/system/Clock.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/world/BedBehaviour.h"
#include "game/world/Giftbox.h"
#include "trials/Sitting.h"

namespace Journey {
namespace {

// With fewer grown pets, `Look` copies no saved game, since it would contain too little data to be useful for tests.
constexpr int SMALL_FAMILY = 3;

// Whether a pet sleeps in this bed according to the saved game, which doesn't count pets that are still jumping into
// bed.
bool HoldsASleeper(const BedBehaviour* bed) {
    return PlayerDataManager::GetBedSeatActive(0, bed->bedType);
}

bool HoldsAToy(const Giftbox* box) {
    return box->Data().type == GiftboxType::ItemLevel;
}

const std::pair<const char*, bool (*)()> MOMENTS[] = {
    {"egg", [] { return PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Egg) > 0; }},
    {"newborn", [] { return std::ranges::any_of(AnimalController::BabyAnimals(), &BaseBabyBehaviour::IsNewborn); }},
    {"sleeper", [] { return std::ranges::any_of(Scene::FindAll<BedBehaviour>(), HoldsASleeper); }},
    {"toy-box", [] { return std::ranges::any_of(Scene::FindAll<Giftbox>(), HoldsAToy); }},
    {"tune-hunt", [] { return !PlayerDataManager::AvailableTunes().empty(); }},
};

}  // namespace

void Keepsakes::Look() {
    const double now = Clock::RealTime();
    const bool isFamily =
        Scene::ActiveName() == "Room" && PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult) >= SMALL_FAMILY;
    for (const auto& [name, isThere] : MOMENTS) {
        double& begin = since.try_emplace(name, now).first->second;
        if (begin == INFINITY) continue;  // INFINITY means that the saved game of this moment has already been copied
        if (!isFamily || !isThere()) begin = now;
        if (now < begin + Sitting::LONGEST_SAVE_DELAY) continue;
        begin = INFINITY;
        Background::WaitForAll();
        if (!exists(folder / name)) Keep(Files::Home(), name);
    }
}

void Keepsakes::Keep(const Path& player, const std::string& name) const {
    create_directories(folder);
    copy(player, folder / name, std::filesystem::copy_options::recursive);
}

}  // namespace Journey
