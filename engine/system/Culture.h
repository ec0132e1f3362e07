// How numbers and dates are written where the player lives. Saved games hold such texts and move between devices, so
// whoever reads one tries the player's culture first and then the others; there are hundreds in the world, but only
// three that differ in what a saved text may look like.
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/system/DateTime.h"

class Culture {
public:
    enum class DateOrder { MonthDayYear, YearMonthDay, DayMonthYear };

    // The player's: that of the machine, or what was set, such as "de-DE".
    static const Culture& Current();
    static void SetCurrent(std::string_view tag);
    // For everything that is sent or that only the program reads.
    static const Culture& Invariant();
    // Whatever a text from any culture means, the first of these that can read it says so.
    static std::span<const Culture> All();

    std::string_view Tag() const { return tag; }  // "" for the invariant one

    // The shortest text that reads back the same, or exactly so many decimals.
    std::string Write(double number) const;
    std::string Write(double number, int decimals) const;
    // "50.00 %" for a half, with blank and sign where this culture has them.
    std::string WritePercent(double share, int decimals) const;

    // The whole text or nothing. Signs between the thousands are skipped.
    std::optional<double> ReadNumber(std::string_view text) const;
    std::optional<int> ReadInt(std::string_view text) const;
    // A date in numbers, with or without a time.
    std::optional<DateTime> ReadDate(std::string_view text) const;

    // Below, at or above 0, as a dictionary of this language orders them.
    int Compare(std::string_view a, std::string_view b) const;

    Culture(std::string_view tag, char decimalSign, DateOrder order)
        : tag(tag), decimalSign(decimalSign), order(order) {}

private:
    std::string tag;
    char decimalSign;  // "." or ",", which every reader accepts
    DateOrder order;
};
