// Enumerations of colours, clothes and their kinds. Their names and numbers are in saved games, so they must not
// change.
#pragma once

// `Default` is 0, so a value-initialized variable means the default colour.
enum class HairColor { Default, Red, Pink, Blue, Green, Orange, Yellow };

enum class Hairstyle { Default, Edgy, Fire, Futuristic, Holographic, School };

// `None` and `Free` are separate values, so code that tests for one of them doesn't cover the
// other.
enum class LockType { None, Free, Adlock, CoinsLock };

// Unlike `LockType` this has no `None`: the value 0 already means `Colors`.
enum class PaletteLockType { Colors, Effects1, Effects2 };

// clang-format off
enum class DressUpCategoryType {
    // The order differs from that of `UnicornDressUpItem`, and so do some names (`Shoe` but
    // `Shoes_01`, `Cloak` but `Cloaks_01`), so neither number nor name prefix leads reliably from
    // an item to its category.
    None, Glasses, Earring, Necklace, Print, Shoe, EyeIris, Shirt, Skirt, Cloak, Hat, Sets, Dress, Hairstyle,
};
// clang-format on

// clang-format off
enum class UnicornDressUpItem {
    // Each number follows from the position: `Eye_06` is 6 and `Glasses_01` is 7. An item inserted
    // between them would shift `Glasses_01` to 8 and all later items with it.
    None, Eye_01, Eye_02, Eye_03, Eye_04, Eye_05, Eye_06,
    Glasses_01, Glasses_02, Glasses_03, Glasses_04, Glasses_05, Glasses_06,
    Earring_01, Earring_02, Earring_03, Earring_04, Earring_05, Earring_06,
    Necklace_01, Necklace_02, Necklace_03, Necklace_04, Necklace_05, Necklace_06,
    Print_01, Print_02, Print_03, Print_04, Print_05, Print_06,
    Shirt_01, Shirt_02, Shirt_03, Shirt_04, Shirt_05,
    Skirt_01, Skirt_02, Skirt_03, Skirt_04, Skirt_05,
    Cloaks_01, Cloaks_02, Cloaks_03, Cloaks_04, Cloaks_05,
    Shoes_01, Shoes_02, Shoes_03, Shoes_04, Shoes_05, Shoes_06,
    // From here on the kinds are mixed, so a range of numbers can't tell the kind of an item:
    // `Glasses_01` to `Glasses_06` are 7 to 12, but `Glasses_07_Christmas` is 54.
    Cloaks_Christmas, Earring_07_Christmas, Glasses_07_Christmas, Print_Christmas_01, Print_Christmas_02,
    Shirt_Christmas_01, Shirt_Christmas_02, Shirt_Christmas_03, Shoes_07_Christmas, Skirt_Christmas_01,
    Skirt_Christmas_02, Necklace_Christmas_01, Necklace_Christmas_02, Necklace_Christmas_03, Hat_Christmas_01,
    Hat_Christmas_02, Hat_Christmas_03, TopHat_Christmas_01, TopHat_Christmas_02, TopHat_Christmas_03, Horns_Christmas,
    Shoes_08_Holo_IAP, Shoes_09_Edgy_IAP, Shoes_10_Fire_IAP, Shoes_11_School_IAP, Shoes_12_Futuristic_IAP,
    Skirt_Edgy_IAP, Skirt_Fire_IAP, Skirt_Futuristic_IAP, Skirt_Holo_IAP, Skirt_School_IAP,
    Shirt_Edgy_IAP, Shirt_Fire_IAP, Shirt_Futuristic_IAP, Shirt_Holo_IAP, Shirt_School_IAP,
    Glasses_08_Edgy_IAP, Glasses_09_Fire_IAP, Glasses_10_School_IAP, Glasses_11_Futuristic_IAP,
    Necklace_10_Holo_IAP, Necklace_11_Edgy_IAP, Necklace_12_Fire_IAP, Necklace_13_Futuristic_IAP,
    Earring_08_Holo_IAP, Earring_09_Edgy_IAP, Earring_10_Fire_IAP, Earring_11_School_IAP, Glasses_12_Holo_IAP,
    // `Eye_07` stands here and not after `Eye_06`, which keeps the numbers before it unchanged.
    // New items belong at the end for the same reason.
    Glasses_13, Earring_12, Necklace_14, Shirt_06, Skirt_06, Cloaks_06, Shoes_13, Eye_07,
};
// clang-format on
