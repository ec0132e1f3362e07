// Settings of the whole game.
#pragma once

#include "engine/system/PerRun.h"
#include "engine/system/Setting.h"
#include "sdk/core/ads/AdLocation.h"
#include "sdk/core/config/ABTesting.h"

enum class EventTheme { None, Christmas };
enum class TestingVersions { Version_A, Version_B };

struct MainConfig {
    static constexpr bool TRACKING_ENABLED = true;
    static inline Setting<EventTheme> EVENT_THEME{"theme", EventTheme::None};

    // For testers: while this is true, the shop sells every pet, even if the player has too few coins.
    static inline PerRun<bool> ANIMAL_SPAWN_CHEAT{false};

    // The locations by which the SDK chooses an advert. `AD_LOCATION_INTERSTITIAL` and `AD_LOCATION_HAIRCOLOR` are
    // unused.
    static constexpr auto AD_LOCATION_INTERSTITIAL = Harbleck::AdLocation::KEYWORD_BETWEEN_SCENES;
    static constexpr auto AD_LOCATION_SPEEDUP = Harbleck::AdLocation::KEYWORD_PURCHASE_TIME_LIMIT;
    static constexpr auto AD_LOCATION_GETCOINS = Harbleck::AdLocation::KEYWORD_REWARD_COINS;
    static constexpr auto AD_LOCATION_HAIRCOLOR = Harbleck::AdLocation::KEYWORD_DECORATE_ITEM;

    static TestingVersions CurrentTestingVersion() {
        const int variant = Harbleck::ABTesting::VariantId();
        return variant == 0 || variant == 1 ? TestingVersions::Version_A : TestingVersions::Version_B;
    }
};
