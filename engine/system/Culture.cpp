/*
 * Turns numbers and dates into text and back, guided by a culture's decimal sign and its order of
 * day, month and year. `Make` asks ICU for both, while the cultures of `All()` have fixed ones and
 * an empty tag. The standard library converts the numbers in its plain format, and the signs are
 * exchanged before reading and after writing; percentages and alphabetical order come from ICU. To
 * read a date, `DateText` first splits the text into numbers, a word and an offset, and then
 * `ReadDate` decides which number means what.
 */
#include "engine/system/Culture.h"

#include <unicode/coll.h>
#include <unicode/dcfmtsym.h>
#include <unicode/dtfmtsym.h>
#include <unicode/numfmt.h>
#include <unicode/smpdtfmt.h>

#include <array>
#include <charconv>
#include <cmath>
#include <map>
#include <memory>
#include <vector>

#include "engine/system/PerRun.h"
#include "engine/system/Text.h"

namespace {
using Order = Culture::DateOrder;

std::string Utf8(const icu::UnicodeString& text) {
    std::string result;
    return text.toUTF8String(result);
}

icu::Locale LocaleOf(std::string_view tag) {
    UErrorCode status = U_ZERO_ERROR;
    return icu::Locale::forLanguageTag({tag.data(), int(tag.size())}, status);
}

Culture Make(icu::Locale locale) {
    // Without any language setting, the system reports a technical locale with this name.
    if (locale.getVariant() == std::string_view("POSIX")) locale = icu::Locale::getUS();
    UErrorCode status = U_ZERO_ERROR;
    const icu::DecimalFormatSymbols symbols(locale, status);
    const auto decimal = symbols.getConstSymbol(icu::DecimalFormatSymbols::kDecimalSeparatorSymbol);

    const std::unique_ptr<icu::DateFormat> format(icu::DateFormat::createDateInstance(icu::DateFormat::kShort, locale));
    icu::UnicodeString pattern;
    static_cast<icu::SimpleDateFormat&>(*format).toPattern(pattern);
    const int day = pattern.indexOf('d'), month = pattern.indexOf('M'), year = pattern.indexOf('y');
    // Compares where the letters stand in the short date pattern: "dd.MM.yy" has day 0, month 3
    // and year 6, which gives `DayMonthYear`, and "M/d/yy" gives `MonthDayYear`.
    const Order order = year < month ? Order::YearMonthDay : month < day ? Order::MonthDayYear : Order::DayMonthYear;
    // A decimal sign other than the comma, such as the Arabic one, is treated as a full stop.
    return {locale.toLanguageTag<std::string>(status), decimal == u"," ? ',' : '.', order};
}

// Empty until the first call of `Current()` or `SetCurrent`. `SetCurrent` replaces the object, so
// don't keep a reference from `Current()` beyond that call.
PerRun<std::shared_ptr<const Culture>> current;

// Converts to upper case without full stops and spaces, so that "p. m.", "P.M." and "pm" compare equal. ICU also uses
// narrow and non-breaking spaces.
std::string Bare(std::string_view word) {
    std::string letters = Text::Upper(word);
    for (const char* sign : {".", " ", "\u00a0", "\u202f"}) letters = Text::Replace(letters, sign, "");
    return letters;
}

// The words for "am" (false) and "pm" (true) in all languages.
const std::map<std::string, bool>& DayHalves() {
    // Built once, on first use, because it goes through every locale that ICU has.
    static const auto words = [] {
        std::map<std::string, bool> found{{"AM", false}, {"PM", true}};
        int count = 0;
        const icu::Locale* locales = icu::Locale::getAvailableLocales(count);
        for (int i = 0; i < count; i++) {
            UErrorCode status = U_ZERO_ERROR;
            int halves = 0;
            const icu::DateFormatSymbols symbols(locales[i], status);
            const icu::UnicodeString* names = symbols.getAmPmStrings(halves);
            // `emplace` keeps an existing entry, so if two languages share a word, the first
            // meaning found stays, and "AM" and "PM" can't be overridden.
            for (int half = 0; half < 2; half++) found.emplace(Bare(Utf8(names[half])), half == 1);
        }
        return found;
    }();
    return words;
}

std::optional<bool> IsAfternoon(std::string_view word) {
    const std::string bare = Bare(word);
    // Answers the common words without building the table of all languages.
    if (bare == "AM" || bare == "PM") return bare == "PM";
    const auto found = DayHalves().find(bare);
    return found == DayHalves().end() ? std::nullopt : std::optional(found->second);
}

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

// Swedish and some other languages use the longer minus sign U+2212.
std::string WithPlainMinus(std::string_view text) {
    // `std::from_chars` understands only the ASCII minus sign, so without this replacement such
    // negative numbers would be refused.
    constexpr std::string_view LONG_MINUS = "−";
    return text.starts_with(LONG_MINUS) ? "-" + std::string(text.substr(LONG_MINUS.size())) : std::string(text);
}

struct Number {
    int value;
    // Tells a year such as "2024" from a short number, which `value` alone can't do for "0024".
    size_t digits;
    char next;  // the character after the number
};

// The parts of a text that contains a date: its numbers, and possibly a word for "am" or "pm".
struct DateText {
    std::vector<Number> numbers;
    std::string word;
    std::optional<int> offset;  // from UTC, in minutes

    bool Read(std::string_view text) {
        while (!text.empty()) {
            // An offset can only follow hour and minute, that is, at least five numbers. Before
            // that, "-" is a separator between the parts of the date.
            if (numbers.size() >= 5 && ReadOffset(text)) return true;
            const size_t digits = std::min(text.find_first_not_of("0123456789"), text.size());
            if (digits > 0) {
                // The number after the seconds is their fraction, so "5" and "50" mean the same.
                const bool areDecimals = numbers.size() == 6;
                Number number{0, digits, text.size() > digits ? text[digits] : '\0'};
                std::string figures(text.substr(0, digits));
                // Seven figures make the fraction a count of ticks of 100 ns: "5" becomes 5000000,
                // half a second. Further figures are cut off.
                if (areDecimals) figures.resize(7, '0');
                // Fails if the number is too large for an `int`.
                if (std::from_chars(figures.data(), figures.data() + figures.size(), number.value).ec != std::errc())
                    return false;
                numbers.push_back(number);
                text.remove_prefix(digits);
                continue;
            }
            const size_t length = std::min(text.find_first_of("0123456789 /-.,:"), text.size());
            const std::string_view letters = text.substr(0, length);
            // Skip the "T" between date and time, and the "г" that Bulgarian dates have after the year.
            if (length > 0 && letters != "T" && letters != "г") word += letters;
            // In "p. m.", the full stops are part of the text, not separators.
            if (length == 0 && text.front() == '.' && !word.empty()) word += '.';
            // Removes at least one character, else a separator would keep the loop running
            // forever.
            text.remove_prefix(std::max<size_t>(length, 1));
        }
        return true;
    }

private:
    // Accepts an offset only if it is the whole rest of the text: "Z", or a form such as "-05:30",
    // which gives -(5 * 60 + 30) = -330 minutes.
    bool ReadOffset(std::string_view text) {
        if (text == "Z") return offset.emplace(0), true;
        if (text.size() != 6 || (text[0] != '+' && text[0] != '-') || text[3] != ':') return false;
        for (const int i : {1, 2, 4, 5})
            if (!IsDigit(text[i])) return false;
        const auto two = [&](int i) { return (text[i] - '0') * 10 + text[i + 1] - '0'; };
        offset = (two(1) * 60 + two(4)) * (text[0] == '-' ? -1 : 1);
        return true;
    }
};
}  // namespace

const Culture& Culture::Invariant() {
    return All().front();
}

std::span<const Culture> Culture::All() {
    // The first entry must stay the invariant culture, because `Invariant()` returns the front.
    static const std::array cultures{Culture("", '.', Order::MonthDayYear), Culture("", ',', Order::DayMonthYear),
                                     Culture("", '.', Order::YearMonthDay)};
    return cultures;
}

const Culture& Culture::Current() {
    if (!*current) *current = std::make_shared<Culture>(Make(icu::Locale::getDefault()));
    return **current;
}

void Culture::SetCurrent(std::string_view tag) {
    *current = std::make_shared<Culture>(tag.empty() ? Invariant() : Make(LocaleOf(tag)));
}

bool Culture::Exists(std::string_view tag) {
    const icu::Locale locale = LocaleOf(tag);
    // A tag can be well-formed and still name an unknown language; ICU then has no three-letter
    // code for it.
    return !locale.isBogus() && *locale.getISO3Language();
}

std::string Culture::Write(double number) const {
    if (!std::isfinite(number)) return std::isnan(number) ? "NaN" : number > 0 ? "Infinity" : "-Infinity";
    // Numbers from 0.00001 to 10^15 are written without an exponent.
    const double size = std::abs(number);
    const bool isPlain = size == 0 || (size >= 1e-5 && size < 1e15);
    char text[64];
    // Without a precision, `to_chars` writes the fewest digits that read back as the same number.
    // The comparison with 0 turns a negative zero into "0".
    const auto end = std::to_chars(text, text + sizeof text, number == 0 ? 0 : number,
                                   isPlain ? std::chars_format::fixed : std::chars_format::scientific);
    std::string result(text, end.ptr);
    if (const size_t sign = result.find('.'); sign != result.npos) result[sign] = decimalSign;
    if (const size_t exponent = result.find('e'); exponent != result.npos) result[exponent] = 'E';
    return result;
}

std::string Culture::Write(double number, int decimals) const {
    if (!std::isfinite(number)) return Write(number);
    // The largest double has 309 digits before the decimal sign. With that sign and a minus, there
    // is room for 89 decimals.
    char text[400];
    const auto end = std::to_chars(text, text + sizeof text, number, std::chars_format::fixed, decimals);
    std::string result(text, end.ptr);
    // A number that is rounded to 0 has no minus sign.
    if (result.find_first_not_of("-0.") == result.npos && result.front() == '-') result.erase(0, 1);
    if (const size_t sign = result.find('.'); sign != result.npos) result[sign] = decimalSign;
    return result;
}

std::string Culture::WritePercent(double share, int decimals) const {
    // Without a tag there is no locale to ask, so the format is fixed.
    if (tag.empty()) return Write(share * 100, decimals) + " %";
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<icu::NumberFormat> format(icu::NumberFormat::createPercentInstance(LocaleOf(tag), status));
    format->setMinimumFractionDigits(decimals);
    format->setMaximumFractionDigits(decimals);
    icu::UnicodeString text;
    return Utf8(format->format(share, text));
}

std::optional<double> Culture::ReadNumber(std::string_view text) const {
    const std::string withSign = WithPlainMinus(Text::Trim(text));
    const char group = decimalSign == ',' ? '.' : ',';
    std::string plain;
    bool isWhole = true;
    for (const char c : withSign) {
        // Skips a thousands separator only after a digit and before the decimal sign. The size of
        // the groups isn't checked: with a decimal comma, "1.234,5" reads as 1234.5, but "1.5" as
        // 15.
        if (c == group && isWhole && !plain.empty() && IsDigit(plain.back())) continue;
        // With a decimal comma, a misplaced full stop would otherwise pass as the decimal sign,
        // and ".5" would read as 0.5.
        if (c == '.' && c == group) return {};
        if (!IsDigit(c) && c != '-' && c != '+') isWhole = false;
        plain += c == decimalSign ? '.' : c;
    }
    // `from_chars` accepts no plus sign, so reading starts behind it. For "+-5" that would leave a
    // valid "-5", hence the check below.
    const char* begin = plain.data() + (plain.starts_with('+') ? 1 : 0);
    const char* end = plain.data() + plain.size();
    if (begin != plain.data() && plain.starts_with("+-")) return {};
    double number = 0;
    const auto result = std::from_chars(begin, end, number);
    if (result.ec != std::errc() || result.ptr != end) return {};
    return number;
}

std::optional<int> Culture::ReadInt(std::string_view text) const {
    const std::string withSign = WithPlainMinus(Text::Trim(text));
    // Skips a plus sign only before a digit, so "+-5" is refused. Thousands separators aren't
    // skipped here: "1,000" gives nothing.
    const char* begin = withSign.data() + (withSign.size() > 1 && withSign[0] == '+' && IsDigit(withSign[1]) ? 1 : 0);
    const char* end = withSign.data() + withSign.size();
    int number = 0;
    const auto result = std::from_chars(begin, end, number);
    if (result.ec != std::errc() || result.ptr != end) return {};
    return number;
}

std::optional<DateTime> Culture::ReadDate(std::string_view text) const {
    DateText found;
    if (!found.Read(Text::Trim(text)) || found.numbers.size() < 3 || found.numbers.size() > 7) return {};
    auto& numbers = found.numbers;
    // A colon after the first number means that the time is written before the date.
    if (numbers[0].next == ':') std::rotate(numbers.begin(), numbers.end() - 3, numbers.end());
    // Parts of the time that the text lacks become 0, so a date alone means midnight.
    numbers.resize(7, Number{0, 0, '\0'});

    int year = numbers[2].value, month = numbers[0].value, day = numbers[1].value;
    size_t digits = numbers[2].digits;
    // A first number of three or more digits is the year in every culture. Where the year comes
    // first, "24/5/6" is read that way too, but "5/6/2024" is not: its last number is too long for
    // a day, so it is read as month, day, year.
    if (numbers[0].digits > 2 || (order == Order::YearMonthDay && numbers[2].digits <= 2)) {
        year = numbers[0].value, month = numbers[1].value, day = numbers[2].value;
        digits = numbers[0].digits;
    } else if (order == Order::DayMonthYear) {
        std::swap(day, month);
    }
    // 49 becomes 2049, and 50 becomes 1950.
    if (digits <= 2) year += year < 50 ? 2000 : 1900;

    int hour = numbers[3].value;
    if (!found.word.empty()) {
        const auto isAfternoon = IsAfternoon(found.word);
        if (!isAfternoon || hour < 1 || hour > 12) return {};
        // 12 am becomes 0, 12 pm stays 12, and 3 pm becomes 15.
        hour = hour % 12 + (*isAfternoon ? 12 : 0);
    }
    auto date = DateTime::Of(year, month, day, hour, numbers[4].value, numbers[5].value);
    if (!date) return {};
    date = DateTime::FromTicks(date->Ticks() + numbers[6].value);
    if (!found.offset) return date;
    // The offset says how far the written time is ahead of UTC, so it is subtracted: 12:00 with
    // "+02:00" is 10:00 UTC.
    return DateTime::FromTicks(date->Ticks() - *found.offset * DateTime::MINUTE, DateTime::Zone::Utc).ToLocal();
}

int Culture::Compare(std::string_view a, std::string_view b) const {
    UErrorCode status = U_ZERO_ERROR;
    // Bytes alone would sort "Ä" after "Z"; the collator places it by the rules of the language.
    const std::unique_ptr<icu::Collator> collator(icu::Collator::createInstance(LocaleOf(tag), status));
    return collator->compareUTF8({a.data(), int(a.size())}, {b.data(), int(b.size())}, status);
}
