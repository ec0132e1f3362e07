// Reads and writes numbers and dates in the format of the player's language and country. A saved game may come from a
// device with other settings: to read it, try the player's culture first and then those of `All()`.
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

    // The player's culture: that of the machine, or the one that was set, such as "de-DE".
    static const Culture& Current();
    static void SetCurrent(std::string_view tag);
    static bool Exists(std::string_view tag);
    // Formats that don't depend on the player's language or region. Use them for everything that is sent or that only
    // the program reads.
    static const Culture& Invariant();
    // One culture for each common format of numbers and dates, in the order in which to try them for a text whose
    // format is unknown.
    static std::span<const Culture> All();

    std::string_view Tag() const { return tag; }  // such as "de-DE"; empty for `Invariant()`

    // Writes the shortest text that `ReadNumber` reads back as the same number.
    std::string Write(double number) const;
    std::string Write(double number, int decimals) const;
    // Writes 0.5 as "50.00 %", with the space and the sign that this culture uses.
    std::string WritePercent(double share, int decimals) const;

    // `ReadNumber` and `ReadInt` return nothing unless the whole text is a number. `ReadNumber` ignores thousands
    // separators.
    std::optional<double> ReadNumber(std::string_view text) const;
    std::optional<int> ReadInt(std::string_view text) const;
    // Reads a numeric date, with or without a time.
    std::optional<DateTime> ReadDate(std::string_view text) const;

    // Compares two texts in the alphabetical order of the language. Returns a value below, equal to or above 0.
    int Compare(std::string_view a, std::string_view b) const;

    Culture(std::string_view tag, char decimalSign, DateOrder order)
        : tag(tag), decimalSign(decimalSign), order(order) {}

private:
    std::string tag;
    char decimalSign;  // "." or ","; the other one separates thousands
    DateOrder order;
};
