// What is fixed for the whole game.
#pragma once

enum class EventTheme { None, Christmas };

struct MainConfig {
    static constexpr EventTheme EVENT_THEME = EventTheme::None;
};
