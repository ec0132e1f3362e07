// The dance moves and formations that a player can own. All of them stand in data/MoveItems.json; a field
// `std::shared_ptr<MoveItemData>` (or DanceItemData, for a move) is authored by the item's name: "move": "Walk2".
//
// A move has three numbers, and they differ: its MoveItemType, its dance-move index (walks, jumps, stays; what pets and
// previews are asked for) and the `displayIndex` of the shop's stage.
#pragma once

#include "engine/draw/Artwork.h"
#include "engine/scene/Assets.h"
#include "game/pets/figures/AnimationNames.h"

// The names are the keys under which saved games hold what is owned.
// clang-format off
enum class MoveItemType {
    Jump0, Jump1, Jump2, Jump3, Jump4,
    Stay0, Stay1, Stay2, Stay3, Stay4,
    Walk0, Walk1, Walk2, Walk3, Walk4,
    FormationArrow, FormationX, FormationDiagonal, FormationDiamond, FormationLine, FormationLineBump, FormationSquare,
    FormationStar, FormationW,
};
// clang-format on

// What the name of an item says.
namespace MoveNames {

inline constexpr int MOVES_OF_A_KIND = 5;
inline constexpr std::string_view FORMATION = "Formation";

bool IsFormation(std::string_view itemName);
// "Star" of "FormationStar".
std::string_view ShortName(std::string_view itemName);
// From 0 to 14; 0 for what is no move.
int ConvertToDanceMoveIndex(std::string_view itemName);
bool IsOwned(std::string_view itemName);
void SetOwned(std::string_view itemName);

}  // namespace MoveNames

struct MoveItemData {
    int price = 0;  // the shop charges half of it
    MoveItemType itemType = MoveItemType::Jump0;
    bool isUnlockedInMinigame = false;  // won in the dance battle, and not for sale
    int ribbonCount = 0;                // the level that wins it
    std::shared_ptr<Artwork> displayIcon;
    std::string displayTitle;
    int displayIndex = 0;  // among the moves of the shop's dancer
    RECORD(price, itemType, isUnlockedInMinigame, ribbonCount, displayIcon, displayTitle, displayIndex)

    static std::shared_ptr<MoveItemData> Find(MoveItemType type);

    std::string_view Name() const { return NameOf(itemType); }
    bool IsUnlocked() const { return MoveNames::IsOwned(Name()); }
    void Unlock() const { MoveNames::SetOwned(Name()); }
    // The dance floor may offer it: it is owned, or costs nothing.
    bool IsAvailable() const { return (price == 0 && !isUnlockedInMinigame) || IsUnlocked(); }
};

struct DanceItemData : MoveItemData {
    ZumbleAnimation danceAnimation = ZumbleAnimation::None;

    void VisitFields(auto& visitor) {
        MoveItemData::VisitFields(visitor);
        visitor.Visit("danceAnimation", danceAnimation);
    }

    // None for a formation.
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
