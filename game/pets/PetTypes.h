// The words in which everybody speaks of pets. Names and numbers of the pet types are in saved games.
#pragma once

// clang-format off
enum class UnicornTypes {
    SmallBlue, SmallChonky, SmallFiery, SmallMint, SmallPeach, SmallPear, SmallPinky, SmallRainbow, SmallRosy,
    SmallSnowy, SmallStary,
    TallEmo, TallFiery, TallFluffy, TallLocks, TallOrange, TallPinky, TallPonytail, TallPurple, TallRainbow, TallWavy,
    PegasieAmethyst, PegasieAngel, PegasieButterfly, PegasieCurly, PegasieDragon, PegasiePrincess, PegasiePunky,
    PegasieSapphire, PegasieSparky, PegasieSwirly,
    None,  // stands here in saved games
    TallRetro, TallRainbow_IAP, TallMoonlight_IAP, PegasieBee, TallSubscription, PegasieGinger, TallChristmas,
    TallChocolate_IAP, TallJelly_IAP, TallCandy_IAP,
};
// clang-format on
inline constexpr int UNICORN_TYPE_COUNT = 42;

enum class UnicornCategory { Small, Tall, Flying, Null };

// Null: the player has never owned one.
enum class AnimalLifeTypes { Null = -1, Egg, Newborn, Baby, Adult };
