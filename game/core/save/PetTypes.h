// Enumerations about pets. The names and numbers of the pet types are in saved games, so they must not change.
#pragma once

// clang-format off
enum class UnicornTypes {
    SmallBlue, SmallChonky, SmallFiery, SmallMint, SmallPeach, SmallPear, SmallPinky, SmallRainbow, SmallRosy,
    SmallSnowy, SmallStary,
    TallEmo, TallFiery, TallFluffy, TallLocks, TallOrange, TallPinky, TallPonytail, TallPurple, TallRainbow, TallWavy,
    PegasieAmethyst, PegasieAngel, PegasieButterfly, PegasieCurly, PegasieDragon, PegasiePrincess, PegasiePunky,
    PegasieSapphire, PegasieSparky, PegasieSwirly,
    None,  // must stay at this place, since saved games contain the values' numbers
    TallRetro, TallRainbow_IAP, TallMoonlight_IAP, PegasieBee, TallSubscription, PegasieGinger, TallChristmas,
    TallChocolate_IAP, TallJelly_IAP, TallCandy_IAP,
};
// clang-format on
inline constexpr int UNICORN_TYPE_COUNT = 42;

enum class UnicornCategory { Small, Tall, Flying, Null };

// `Null`: the player has never owned this pet.
enum class AnimalLifeTypes { Null = -1, Egg, Newborn, Baby, Adult };

// What a grown pet is currently doing.
// clang-format off
enum class AnimalState {
    None, Walking, Running, Waiting, Dragging, GetBackUp, Talking, InToy, Eating, InPod, Sleeping, PhysicsTakeOver,
    MidAir, ShowAffection, Pooping, InBed, WaitingForFood, StopForFood, Dizzy, Dancing, Jumping, JumpingIntoPortal,
    TeleportingToRoom, ManualControl, InteractingWithFairy,
};
// clang-format on

enum class RoomCharacterType { Animal, Fairy, BabyAnimal };
enum class FoodType { Default, ChristmasCookieHuman, ChristmasCookieStar };
// How the player last moved a pet. Pets with `StrongSwipe` don't enter the toys and beds that they pass.
enum class InteractionTypes { None, StrongSwipe, Drop };
enum class AnimalBedState { Empty, Equipping, Equipped, Removing, Removed };
enum class JumpState { Neutral, Start, InAir, End };
// Where a pet or the fairy girl looks.
enum class Direction { Right, Left, Neutral };
