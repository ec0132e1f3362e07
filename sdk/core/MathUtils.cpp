/*
 * Turns text into numbers for `ParseDouble` and `ParseFloat`, which share `Parse` and the
 * remembered culture. Text with both separators is tried in the cultures' formats, other text is
 * read in the invariant one.
 */
#include "sdk/core/MathUtils.h"

#include <cmath>

#include "engine/system/Text.h"
#include "sdk/core/AnyCulture.h"
#include "sdk/core/VemraLogger.h"

static PerRun<const Culture*> lastNumberCulture{nullptr};

static std::optional<double> Parse(std::string_view text, std::string_view complaint) {
    // The decimal separator differs between "1,234.5" and "1.234,5", so try the number formats of several countries.
    if (text.find('.') != text.npos && text.find(',') != text.npos)
        return ReadInAnyCulture(text, &Culture::ReadNumber, lastNumberCulture, complaint);
    // A comma without a point counts as the decimal separator: "1,5" is read as 1.5, and "1,234"
    // as 1.234, not 1234.
    const auto number = Culture::Invariant().ReadNumber(Text::Replace(text, ",", "."));
    if (!number) VemraLogger::Log(std::string(complaint) + "not a number");
    return number;
}

double MathUtils::ParseDouble(std::string_view text, double otherwise) {
    return Parse(text, "ParseDouble parse failed with error: ").value_or(otherwise);
}

float MathUtils::ParseFloat(std::string_view text, float otherwise) {
    const float number = float(Parse(text, "ParseFloat parse failed with error: ").value_or(otherwise));
    // Replaces NaN with the default too, which `ParseDouble` doesn't do.
    return std::isnan(number) ? otherwise : number;
}
