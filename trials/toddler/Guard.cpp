/*
 * Compares the player's belongings from frame to frame and throws when something disappears
 * without a reason. A listener on the log gathers the reported prices and purchases of pets, and
 * each look settles them against a fresh inventory. The inventories of the last seconds are kept,
 * because a killed game may come back with a slightly older save. From them follows the least that
 * the next run must find, which its constructor checks.
 */
#include "trials/toddler/Guard.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/save/PlayerDataManager.h"
#include "trials/Belongings.h"
#include "trials/Sitting.h"

namespace Toddler {
namespace {

int CountPets(const Inventory& inventory) {
    return int(inventory.pets.size()) - int(std::ranges::count(inventory.pets, AnimalLifeTypes::Null));
}

}  // namespace

Inventory Inventory::Now() {
    // Both numbers are added, so moving coins from one to the other doesn't look like a loss.
    Inventory now{.coins = SavedData::GetInt("Coins") + SavedData::GetInt("CoinsNotAdded")};
    now.toys = Belongings::Now().toys;
    for (size_t i = 0; i < now.pets.size(); i++) now.pets[i] = PlayerDataManager::GetAnimalLifeType(UnicornTypes(i));
    return now;
}

void Inventory::MustHold(const Inventory& owed, const char* when) const {
    if (coins < owed.coins)
        throw TrialFailure(std::to_string(owed.coins - coins) + " of " + std::to_string(owed.coins) +
                           " coins were lost " + when);
    if (toys < owed.toys)
        throw TrialFailure(std::to_string(owed.toys - toys) + " of " + std::to_string(owed.toys) + " toys were lost " +
                           when);
    // Stages are compared by their order in the enum, so a pet may grow but must not fall back.
    for (size_t i = 0; i < pets.size(); i++)
        if (pets[i] < owed.pets[i])
            throw TrialFailure(std::string(NameOf(UnicornTypes(i))) + " went from " +
                               std::string(NameOf(owed.pets[i])) + " to " + std::string(NameOf(pets[i])) + " " + when);
}

// The first inventory is stored at once, so `recent` is never empty and its front and back can be
// read at any time.
Guard::Guard(const std::optional<Inventory>& owed) : recent{{Clock::RealTime(), Inventory::Now()}} {
    if (owed) recent.back().inventory.MustHold(*owed, "between two starts of the game");
    // The listener holds `this`, so the destructor must remove it, and a guard can't be copied.
    listener = Log::Listen([this](const LogLine& line) {
        int price = 0;
        if (std::sscanf(line.text.c_str(), "Spent %d coins on", &price) != 1) return;
        spent += price;
        petsBought += line.text.ends_with("UnicornShop");
    });
}

Guard::~Guard() {
    Log::StopListening(listener);
}

void Guard::Look() {
    const Inventory now = Inventory::Now();
    Inventory owed = recent.back().inventory;
    // If 30 of 100 coins are reported as spent, 70 are enough from now on. While the player still
    // has 100, `gone` is 0 and the 30 stay open; once she has 70, they are settled. With 60, the
    // check throws.
    const int gone = owed.coins - now.coins;
    owed.coins -= spent;
    now.MustHold(owed, "within a frame");
    // When the player buys new bubbles in the naming room, the log reports the coins as spent at once, but they are
    // still hers until the bubbles arrive, some frames later.
    spent -= std::clamp(gone, 0, spent);
    // The counter is reset here, so a pet that was paid for must be there at the first look after
    // the report.
    if (CountPets(now) < CountPets(owed) + std::exchange(petsBought, 0))
        throw TrialFailure("the player has paid for a pet but doesn't have it");

    // The front stays the newest inventory that is at least as old as the longest delay of a save.
    // With a delay of 5, a time of 9 and inventories from 1, 3 and 6, only the first is dropped.
    recent.push_back({Clock::RealTime(), now});
    while (recent.size() > 1 && recent[1].time <= Clock::RealTime() - Sitting::LONGEST_SAVE_DELAY) recent.pop_front();
}

Inventory Guard::Safe() const {
    Inventory safe = recent.front().inventory;
    // Coins can fall as well as rise, and any of these moments may be the one that was saved, so
    // the lowest number counts: 100, 70, 90 give 70. Pets and toys never shrink between looks, so
    // the oldest inventory is enough for them.
    for (const Moment& moment : recent) safe.coins = std::min(safe.coins, moment.inventory.coins);
    return safe;
}

}  // namespace Toddler
