// The player's choices when naming a pet. They are saved as a record with the fields of `NamingData`.
#pragma once

#include <string>

#include "engine/system/Fields.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/StylingTypes.h"

// clang-format off
enum class FavoriteColor {
    None, Red, Pink, Blue, Green, Orange, Yellow, Purple, Navy, Black, Maroon, Fuschia, BlueViolet, HotPink, Lime, Olive,
    Teal, Aqua,
};
// clang-format on

// clang-format off
enum class Hobby {
    None, Astronomy, Basketball, Cooking, Cycling, Dancing, Drawing, Drums, Fishing, Football, Gardening, Movies, Music,
    Photography, Piano, Reading, Singing, Skating, Swimming, Volleyball,
};
// clang-format on

struct NamingData {
    std::string name;
    FavoriteColor color = FavoriteColor::None;
    Hobby hobby = Hobby::None;
    UnicornTypes bff = UnicornTypes::None;
    UnicornDressUpItem dressUp = UnicornDressUpItem::None;

    RECORD(name, color, hobby, bff, dressUp)

    std::string ToString() const;  // for logs
};
