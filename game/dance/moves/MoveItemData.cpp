/*
 * Translates item names into animation indices and saved ownership, and finds the items' data in
 * the content file. A name serves as the saved key itself, so renaming an item would lose the
 * player's ownership of it.
 */
#include "game/dance/moves/MoveItemData.h"

#include <charconv>

#include "sdk/core/save/SavedKey.h"

// --- Names

bool MoveNames::IsFormation(std::string_view itemName) {
    return itemName.find(FORMATION) != itemName.npos;
}

std::string_view MoveNames::ShortName(std::string_view itemName) {
    // Without the limit, `substr` would throw for a name shorter than the prefix.
    return itemName.substr(std::min(FORMATION.size(), itemName.size()));
}

int MoveNames::ConvertToDanceMoveIndex(std::string_view itemName) {
    int first = 0;
    for (const std::string_view kind : {"Walk", "Jump", "Stay"}) {
        if (itemName.find(kind) != itemName.npos) {
            int number = 0;
            // Reads the digits right after the kind, so the kind must begin the name: "Jump3"
            // gives 5 + 3 = 8. Without digits, `number` stays 0.
            std::from_chars(itemName.data() + kind.size(), itemName.data() + itemName.size(), number);
            return first + number;
        }
        first += MOVES_OF_A_KIND;
    }
    return 0;
}

bool MoveNames::IsOwned(std::string_view itemName) {
    return SavedKey<bool>{itemName}();
}

void MoveNames::SetOwned(std::string_view itemName) {
    SavedKey<bool>{itemName}.Set(true);
}

// --- The file

namespace {

struct MoveItemsFile : DataFile<MoveItemsFile> {
    std::vector<DanceItemData> moves;
    std::vector<MoveItemData> formations;
    RECORD(moves, formations)
};

// Returns the item of this type from data/MoveItems.json, or null if there is none.
template <class Item>
std::shared_ptr<Item> FindItem(std::vector<Item> MoveItemsFile::*list, MoveItemType type) {
    // The returned pointer shares ownership of the whole file, which therefore stays in memory as
    // long as an item from it is in use.
    if (const auto file = Assets::Load<MoveItemsFile>("MoveItems"))
        for (Item& item : (*file).*list)
            if (item.itemType == type) return {file, &item};
    return nullptr;
}

}  // namespace

std::shared_ptr<MoveItemData> MoveItemData::Find(MoveItemType type) {
    if (auto move = DanceItemData::Find(type)) return move;
    return FindItem(&MoveItemsFile::formations, type);
}

std::shared_ptr<DanceItemData> DanceItemData::Find(MoveItemType type) {
    return FindItem(&MoveItemsFile::moves, type);
}
