// Parses numbers and dates that a device with another culture's formats may have written.
#pragma once

#include <optional>
#include <string>

#include "engine/system/Culture.h"
#include "engine/system/PerRun.h"
#include "sdk/core/VemraLogger.h"

// Parses the text in the format of the player's culture. If that fails, tries the culture that succeeded last time,
// then all others.
template <class T>
std::optional<T> ReadInAnyCulture(std::string_view text, std::optional<T> (Culture::*read)(std::string_view) const,
                                  PerRun<const Culture*>& lastCulture, std::string_view complaint) {
    const auto tryWith = [&](const Culture& culture) {
        const std::optional<T> value = (culture.*read)(text);
        if (!value)
            VemraLogger::Log(std::string(complaint) + "not in the format of \"" + std::string(culture.Tag()) + "\"");
        return value;
    };
    if (const auto value = tryWith(Culture::Current())) return value;
    if (*lastCulture)
        if (const auto value = tryWith(**lastCulture)) return value;
    for (const Culture& culture : Culture::All()) {
        const auto value = tryWith(culture);
        if (!value) continue;
        lastCulture = &culture;
        return value;
    }
    return std::nullopt;
}
