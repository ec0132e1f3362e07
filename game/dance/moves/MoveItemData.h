// The dance moves and formations that a player can own. They are in data/MoveItems.json, and other content files refer
// to them by their names: "move": "Walk2". A move's `MoveItemType` isn't the index of its animation, which
// `ConvertToDanceMoveIndex` returns.
#pragma once

#include "engine/draw/Artwork.h"
#include "engine/scene/Assets.h"
#include "game/pets/figures/AnimationNames.h"

// The names are also the keys under which saved games store that the player owns an item.
// clang-format off
enum class MoveItemType {
    Jump0, Jump1, Jump2, Jump3, Jump4,
    Stay0, Stay1, Stay2, Stay3, Stay4,
    Walk0, Walk1, Walk2, Walk3, Walk4,
    FormationArrow, FormationX, FormationDiagonal, FormationDiamond, FormationLine, FormationLineBump, FormationSquare,
    FormationStar, FormationW,
};
// clang-format on

// Functions for the names of moves and formations, such as "Jump1" and "FormationStar".
namespace MoveNames {

inline constexpr int MOVES_OF_A_KIND = 5;
inline constexpr std::string_view FORMATION = "Formation";

bool IsFormation(std::string_view itemName);
// Returns "Star" for "FormationStar".
std::string_view ShortName(std::string_view itemName);
// Returns the index of the move's animation: 0 to 4 for "Walk0" to "Walk4", 5 to 9 for the jumps, 10 to 14 for "Stay0"
// to "Stay4". Don't call it for a formation, which has no such index.
int ConvertToDanceMoveIndex(std::string_view itemName);
bool IsOwned(std::string_view itemName);
void SetOwned(std::string_view itemName);

}  // namespace MoveNames

struct MoveItemData {
    int price = 0;  // in half coins: 20 means 10 coins
    MoveItemType itemType = MoveItemType::Jump0;
    bool isUnlockedInMinigame = false;  // won in the dance battle, and can't be bought
    int ribbonCount = 0;                // despite its name, the dance battle level in which the item is won
    std::shared_ptr<Artwork> displayIcon;
    std::string displayTitle;
    int displayIndex = 0;  // the move that the shop's dancer shows
    RECORD(price, itemType, isUnlockedInMinigame, ribbonCount, displayIcon, displayTitle, displayIndex)

    static std::shared_ptr<MoveItemData> Find(MoveItemType type);

    std::string_view Name() const { return NameOf(itemType); }
    bool IsUnlocked() const { return MoveNames::IsOwned(Name()); }
    void Unlock() const { MoveNames::SetOwned(Name()); }
    // Whether the dance floor offers this move or formation: if the player owns it, or if it is free.
    bool IsAvailable() const { return (price == 0 && !isUnlockedInMinigame) || IsUnlocked(); }
};

struct DanceItemData : MoveItemData {
    ZumbleAnimation danceAnimation = ZumbleAnimation::None;

    void VisitFields(auto& visitor) {
        MoveItemData::VisitFields(visitor);
        visitor.Visit("danceAnimation", danceAnimation);
    }

    // `MoveItemType` also contains formations, for which this function returns null.
    static std::shared_ptr<DanceItemData> Find(MoveItemType type);
};

template <std::derived_from<MoveItemData> Item>
struct FieldTraits<std::shared_ptr<Item>> {
    static void Read(std::shared_ptr<Item>& value, const Json& json, FieldReader& reader) {
        MoveItemType type{};
        FieldTraits<MoveItemType>::Read(type, json, reader);
        value = Item::Find(type);
        if (!value) reader.Expected("the name of a " + std::string(NameOfClass<Item>()), json);
    }
    static void Write(const std::shared_ptr<Item>& value, Json& json) {
        JsonValue::Write(json, value ? value->Name() : "");
    }
};
