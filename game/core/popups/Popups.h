// The kinds of popups. A scene file registers those that its scene has with its PopupsManager.
#pragma once

enum class Popups {
    MatchingMachine,
    AdToSkipMatching,
    AdSkipEggHatching,
    BonusCoins,  // found in a gift box
    WatchAdGetCoins,
    PrivacyPolicy,
    Shop,
    Games,  // the menu of the rooms
    Win,
    Lose,
    WatchAdToContinue,
    DancingMinigameLevelSelect,  // presents a move or formation from the shop
    DancingWin,
    Buy,              // an item for coins
    NoAdsToContinue,  // a lost game, for coins
    AdToSkipPortal,
    TuneHints,
    ArcadeTuneHints,
    AdToSkipChristmasMachineCooldown,
    AdToSkipSnowGlobe,
    FreeDailyGift  // behind the purse
};
