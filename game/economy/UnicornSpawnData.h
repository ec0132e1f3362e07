// The properties of a pet type, from data/PetTypes.json. Other JSON files refer to a pet type by its name, such as
// "TallEmo".
#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Artwork.h"
#include "engine/system/Fields.h"
#include "game/core/save/PetTypes.h"

enum class SpawnType { Animal, Toy, ToyNoDecorate, Bed, MatchingMachine };
// Where the player wins a pet that can neither be bought nor bred.
enum class UnicornUnlockType { Default, Basketball, Other, ArcadeRoom };
// What a pet unlocks when it is grown.
enum class KeyType { None, Portal, HairColoring, ArcadeRoom };

struct ItemSpawnData {
    int price = 0;  // in coins
    bool canPurchase = false;
    bool owned = false;
};

class UnicornSpawnData : public ItemSpawnData {
public:
    static constexpr SpawnType SPAWN_TYPE = SpawnType::Animal;
    static constexpr int PICTURE_SIDE = 280;  // width and height of the pet's two images, in pixels

    UnicornUnlockType unlockType = UnicornUnlockType::Default;
    KeyType keyType = KeyType::None;
    UnicornTypes unicornType = UnicornTypes::None;
    RECORD(price, canPurchase, owned, unlockType, keyType, unicornType)

    // All pet types, in the order of the shop.
    static const std::vector<std::shared_ptr<UnicornSpawnData>>& All();
    // Returns null for `UnicornTypes::None`.
    static std::shared_ptr<UnicornSpawnData> Find(UnicornTypes type);

    std::string_view Name() const { return NameOf(unicornType); }
    // Images of the egg and of the grown pet. The first call renders them from the pet's skeletons, which takes time.
    const std::shared_ptr<Artwork>& Egg() const;
    const std::shared_ptr<Artwork>& GrownUp() const;

private:
    mutable std::shared_ptr<Artwork> egg, grownUp;
};

template <>
struct FieldTraits<std::shared_ptr<UnicornSpawnData>> {
    static void Read(std::shared_ptr<UnicornSpawnData>& value, const Json& json, FieldReader& reader);
    static void Write(const std::shared_ptr<UnicornSpawnData>& value, Json& json);
};
