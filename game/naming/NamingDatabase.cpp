/*
 * Keeps a pool of candidates for each kind of choice and draws random offers from it, and looks up
 * the data and images that belong to a chosen value. Names, colours and hobbies are pooled once at
 * creation. Friends and outfits depend on the pet, so their pools are rebuilt by
 * `InitAvailableUnicornsAndDressUps`. The static functions go through the singleton and check that
 * it exists. Lookups treat `None` as a normal empty choice and log other values that they can't
 * find.
 */
#include "game/naming/NamingDatabase.h"

#include "engine/system/Log.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/utility/RandomHelper.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/styling/DressUpDatabase.h"

namespace PetNaming {

// With fewer adult pets than this, the suggested best friends include pets that the player doesn't own.
static constexpr int PETS_FOR_OWN_FRIENDS = 4;

template <class T>
static void LogMissing(std::string_view kind, T value) {
    // A value without an enumerator name is logged as its number, so that a damaged or outdated
    // value can still be recognised.
    const std::string name = NameOf(value).empty() ? std::to_string(int(value)) : std::string(NameOf(value));
    Log::Error(std::string(kind) + " " + name + " not found in database");
}

// Finds the entry whose `key` member equals `value`. The result points into `list`, so it is valid
// only as long as that vector isn't changed, and the caller doesn't own it.
template <class Data, class T>
static const Data* LookUp(std::string_view kind, const std::vector<Data>& list, T Data::*key, T value) {
    if (value == T::None) return nullptr;
    const auto found = std::ranges::find(list, value, key);
    if (found != list.end()) return &*found;
    LogMissing(kind, value);
    return nullptr;
}

static const DressUpData* LookUpDressUp(std::string_view kind, UnicornDressUpItem item) {
    const DressUpDatabase* catalogue = DressUpDatabase::Instance();
    // Outfits are stored in another database, so both must exist. If either is absent, the result
    // is null and nothing is logged.
    if (!NamingDatabase::Instance() || !catalogue) return nullptr;
    return LookUp(kind, catalogue->defaultDressUps, &DressUpData::dressUpItem, item);
}

// --- The possible choices

void NamingDatabase::OnCreate() {
    Singleton::OnCreate();
    if (namesDataJson)
        for (const std::string& name : namesDataJson->names) namePool.Add(name);
    for (const FavoriteColorData& color : colors) colorPool.Add(color.colorType);
    for (const HobbyData& hobby : hobbies) hobbyPool.Add(hobby.hobbyType);
    // In the naming scene the pet isn't known yet at this point, so the pools for friends and
    // outfits stay empty until the scene fills them.
    if (!isNaming) InitAvailableUnicornsAndDressUps(UnicornTypes::None);
}

void NamingDatabase::InitAvailableUnicornsAndDressUps(UnicornTypes unicorn) {
    if (!Instance()) return;
    Instance()->InitAvailableUnicorns(unicorn);
    Instance()->InitAvailableDressUps(unicorn);
}

void NamingDatabase::InitAvailableUnicorns(UnicornTypes unicornToRemove) {
    // The limit itself counts as enough: with 3 adults each pet except the one to name is a
    // candidate, with 4 only those that exist in the player's data.
    const bool ownOnly = PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult) >= PETS_FOR_OWN_FRIENDS;
    // Only the candidates are cleared. `previous` is kept, so the first draw after a refill still
    // avoids the last offer.
    unicornPool.candidates.clear();
    for (const auto& pet : UnicornSpawnData::All())
        if (pet->unicornType != unicornToRemove && (!ownOnly || PlayerDataManager::AnimalExists(pet->unicornType)))
            unicornPool.Add(pet->unicornType);
}

void NamingDatabase::InitAvailableDressUps(UnicornTypes except) {
    dressUpPool.candidates.clear();
    if (!DressUpDatabase::Instance()) return;
    // The pet's own outfit is excepted from the taken ones, so that it remains a candidate for
    // this pet.
    const std::vector<UnicornDressUpItem> taken = PlayerDataManager::GetSelectedDressUpItems(except);
    for (const DressUpData& thing : DressUpDatabase::Instance()->defaultDressUps)
        if (thing.lockType == DressUpLockType::Unlocked && !std::ranges::count(taken, thing.dressUpItem))
            dressUpPool.Add(thing.dressUpItem);
}

// --- Random choices

template <class T>
void NamingDatabase::Pool<T>::Add(const T& candidate) {
    // Ignores duplicates, so a value that is listed twice isn't drawn more often, and one draw
    // can't offer it twice.
    if (!std::ranges::count(candidates, candidate)) candidates.push_back(candidate);
}

// Prefers values that weren't in the previous draw. Take candidates A to G, exception A, previous
// draw B, C, D and a count of 3: E, F and G are fresh, which is enough, so only they are used.
// Without G just two are fresh, so the draw uses all of B to F and may repeat some. The exception
// stays out in both cases. The result replaces `previous`, and the caller gets a copy.
template <class T>
std::vector<T> NamingDatabase::Pool<T>::Draw(size_t count, const T& exception) {
    std::vector<T> allowed = candidates;
    std::erase(allowed, exception);
    std::vector<T> fresh = allowed;
    std::erase_if(fresh, [this](const T& one) { return std::ranges::count(previous, one) > 0; });
    return previous = RandomHelper::GetReorderedList(fresh.size() >= count ? fresh : allowed, count);
}

std::vector<std::string> NamingDatabase::GetRandomNames(size_t count, const std::string& exception) {
    return Instance() ? Instance()->namePool.Draw(count, exception) : std::vector<std::string>();
}
std::vector<FavoriteColor> NamingDatabase::GetRandomColors(size_t count, FavoriteColor exception) {
    return Instance() ? Instance()->colorPool.Draw(count, exception) : std::vector<FavoriteColor>();
}
std::vector<Hobby> NamingDatabase::GetRandomHobbies(size_t count, Hobby exception) {
    return Instance() ? Instance()->hobbyPool.Draw(count, exception) : std::vector<Hobby>();
}
std::vector<UnicornTypes> NamingDatabase::GetRandomUnicorns(size_t count, UnicornTypes exception) {
    return Instance() ? Instance()->unicornPool.Draw(count, exception) : std::vector<UnicornTypes>();
}
std::vector<UnicornDressUpItem> NamingDatabase::GetRandomDressUpItems(size_t count, UnicornDressUpItem exception) {
    return Instance() ? Instance()->dressUpPool.Draw(count, exception) : std::vector<UnicornDressUpItem>();
}

// --- Colours and images

const FavoriteColorData* NamingDatabase::GetColorData(FavoriteColor color) {
    return Instance() ? LookUp("Color", Instance()->colors, &FavoriteColorData::colorType, color) : nullptr;
}
const HobbyData* NamingDatabase::GetHobbyData(Hobby hobby) {
    return Instance() ? LookUp("Hobby", Instance()->hobbies, &HobbyData::hobbyType, hobby) : nullptr;
}
const DressUpData* NamingDatabase::GetDressUpData(UnicornDressUpItem item) {
    return LookUpDressUp("Dress up", item);
}

Color NamingDatabase::GetColor(FavoriteColor color) {
    // `None` is handled before the lookup, since a null result below means an unknown colour and
    // turns white.
    if (!Instance() || color == FavoriteColor::None) return TRANSPARENT_COLOR;
    const FavoriteColorData* data = GetColorData(color);
    return data ? data->color : WHITE;
}

std::shared_ptr<Artwork> NamingDatabase::GetHobbyToySprite(Hobby hobby) {
    const HobbyData* data = GetHobbyData(hobby);
    return data ? data->toy : nullptr;
}

std::shared_ptr<Artwork> NamingDatabase::GetHobbyIconSprite(Hobby hobby) {
    const HobbyData* data = GetHobbyData(hobby);
    return data ? data->icon : nullptr;
}

std::shared_ptr<Artwork> NamingDatabase::GetUnicornSprite(UnicornTypes type) {
    // `None` must leave here, else an empty choice would be logged as a missing pet.
    if (!Instance() || type == UnicornTypes::None) return nullptr;
    if (const auto pet = UnicornSpawnData::Find(type)) return pet->GrownUp();
    LogMissing("Unicorn", type);
    return nullptr;
}

std::shared_ptr<Artwork> NamingDatabase::GetDressUpSprite(UnicornDressUpItem item) {
    const DressUpData* data = LookUpDressUp("Dress up item", item);
    return data ? data->Thumbnail() : nullptr;
}

// Tests whether a value has an enumerator name, not whether the database has an entry for it. A
// named value without data stays in the record and is logged when it is looked up. The pet's name
// is free text and isn't checked.
void NamingDatabase::ForgetUnknown(NamingData& record) {
    const auto check = []<class T>(std::string_view kind, T& value) {
        // The exchange resets the field and hands the old value to the log. If 99 isn't a known
        // colour, the log says "Color 99 not found in database" and the record holds `None`.
        if (NameOf(value).empty()) LogMissing(kind, std::exchange(value, T::None));
    };
    check("Color", record.color);
    check("Hobby", record.hobby);
    check("Unicorn", record.bff);
    check("Dress up", record.dressUp);
}

}  // namespace PetNaming
