// What is fixed for the whole game.
#pragma once

#include <string_view>

#include "engine/system/PerRun.h"
#include "sdk/core/config/ABTesting.h"

enum class EventTheme { None, Christmas };
enum class TestingVersions { Version_A, Version_B };

struct MainConfig {
    static constexpr bool TRACKING_ENABLED = true;
    static constexpr EventTheme EVENT_THEME = EventTheme::None;

    // For developers: the shop gives away pets that are not for sale yet.
    static inline PerRun<bool> ANIMAL_SPAWN_CHEAT{false};

    // Where an advert would stand; the game asks for none.
    static constexpr std::string_view AD_LOCATION_INTERSTITIAL = "between_scenes";
    static constexpr std::string_view AD_LOCATION_SPEEDUP = "purchase_time_limit";
    static constexpr std::string_view AD_LOCATION_GETCOINS = "reward_coins";
    static constexpr std::string_view AD_LOCATION_HAIRCOLOR = "decorate_item";

    static TestingVersions CurrentTestingVersion() {
        const int variant = ABTesting::VariantId();
        return variant == 0 || variant == 1 ? TestingVersions::Version_A : TestingVersions::Version_B;
    }
};
