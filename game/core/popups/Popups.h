// The kinds of popups. Each scene file registers its popups with a PopupsManager.
#pragma once

enum class Popups {
    MatchingMachine,
    AdToSkipMatching,
    AdSkipEggHatching,
    BonusCoins,  // coins found in a gift box
    WatchAdGetCoins,
    PrivacyPolicy,
    Shop,
    Games,  // the games menu of the rooms
    Win,
    Lose,
    WatchAdToContinue,
    DancingMinigameLevelSelect,  // also used by the shop, to preview a dance move or formation
    DancingWin,
    Buy,              // offers an item for coins
    NoAdsToContinue,  // offers to continue a lost game for coins instead of an advert
    AdToSkipPortal,
    TuneHints,
    ArcadeTuneHints,
    AdToSkipChristmasMachineCooldown,
    AdToSkipSnowGlobe,
    FreeDailyGift  // opened by a tap on the purse
};
