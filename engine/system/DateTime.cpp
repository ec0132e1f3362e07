/*
 * Represents a moment as ticks of 100 ns since the start of year 1, with a zone that is UTC, local
 * or none. The ticks show what a clock in that zone shows, and a local value also carries its
 * offset from UTC in minutes, which `HomeZone` gets from ICU. Conversions add or subtract this
 * offset, and a value without a zone is taken as local when one is needed. `FromTicks` keeps
 * values within the years 1 to 9999. The home zone is shared by all values of a run and has its
 * own lock.
 */
#include "engine/system/DateTime.h"

#include <sys/stat.h>
#include <unicode/basictz.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <memory>
#include <mutex>

#include "engine/system/PerRun.h"

using namespace std::chrono;

namespace {
constexpr int64_t DAYS_TO_1970 = 719'162;
constexpr int64_t TICKS_TO_1970 = DAYS_TO_1970 * DateTime::DAY;
// The last tick of 31 December 9999; the days are counted from 1 January of year 1, which is day
// 0.
constexpr int64_t LAST_TICK = 3'652'059 * DateTime::DAY - 1;

constexpr std::array MONTHS{"January", "February", "March",     "April",   "May",      "June",
                            "July",    "August",   "September", "October", "November", "December"};

year_month_day Calendar(int64_t ticks) {
    return sys_days(days(ticks / DateTime::DAY - DAYS_TO_1970));
}

// The player's time zone. The machine's time zone may change while the game runs, so it is checked once a second.
class HomeZone {
public:
    // Returns the minutes to add to UTC. A local time that is skipped or occurs twice when the clocks change gets the
    // offset from before the change.
    int Offset(int64_t ticks, bool areLocal) {
        // Held during the whole lookup, because `Follow` may replace the zone that another thread
        // is using.
        std::scoped_lock hold(lock);
        Follow();
        UErrorCode status = U_ZERO_ERROR;
        int32_t standard = 0, summer = 0;
        // ICU expects milliseconds since 1970, each of them 10,000 ticks. `floor` also rounds
        // times before 1970, which are negative, to the earlier millisecond.
        const double milliseconds = std::floor(double(ticks - TICKS_TO_1970) / 10'000);
        if (areLocal) {
            zone->getOffsetFromLocal(milliseconds, UCAL_TZ_LOCAL_FORMER, UCAL_TZ_LOCAL_FORMER, standard, summer,
                                     status);
        } else {
            zone->getOffset(milliseconds, false, standard, summer, status);
        }
        return (standard + summer) / 60'000;
    }

    void Set(std::string name) {
        std::scoped_lock hold(lock);
        // Makes `Follow` look up the zone on next use, since each of its early returns needs an
        // existing zone. An empty name goes back to the machine's zone.
        zone = nullptr;
        wanted = std::move(name);
    }

private:
    void Follow() {
        // A zone that was set by name stays as it is; only the machine's zone is checked again.
        if (zone && !wanted.empty()) return;
        const auto now = steady_clock::now();
        if (zone && now - looked < seconds(1)) return;
        looked = now;
        const std::string current = wanted.empty() ? MachineZone() : wanted;
        if (zone && current == known) return;
        known = current;
        icu::TimeZone* found = wanted.empty() ? icu::TimeZone::detectHostTimeZone()
                                              : icu::TimeZone::createTimeZone(icu::UnicodeString::fromUTF8(wanted));
        // All time zones that ICU creates have this type.
        zone.reset(static_cast<icu::BasicTimeZone*>(found));
    }

    // Identifies the machine's time zone setting, to notice when it changes.
    static std::string MachineZone() {
        // The setting can come from the variable or from the file. Inode and modification time
        // reveal that the file was replaced or changed, without reading it.
        const char* variable = std::getenv("TZ");
        struct stat file {};
        stat("/etc/localtime", &file);
        return (variable ? variable : "") + std::to_string(file.st_ino) + "/" + std::to_string(file.st_mtime);
    }

    std::mutex lock;
    std::unique_ptr<icu::BasicTimeZone> zone;
    std::string wanted, known;
    steady_clock::time_point looked;
};
PerRun<HomeZone> home;

std::string Digits(int64_t number, size_t count) {
    std::string text = std::to_string(number);
    // Pads but never cuts: 5 with a count of 2 gives "05", and 123 stays "123".
    return text.size() < count ? std::string(count - text.size(), '0') + text : text;
}

// Reads numbers of a fixed length and the separators between them.
struct Scanner {
    std::string_view rest;
    // Once this is false, later reads take nothing more from the text. So callers can read all
    // parts in a row and check it once at the end; until then, the numbers may be meaningless.
    bool good = true;

    int Number(size_t digits) {
        int number = 0;
        good = good && rest.size() >= digits;
        for (size_t i = 0; good && i < digits; i++) {
            good = rest[i] >= '0' && rest[i] <= '9';
            number = number * 10 + rest[i] - '0';
        }
        if (good) rest.remove_prefix(digits);
        return number;
    }
    void Sign(char sign) {
        good = good && rest.starts_with(sign);
        if (good) rest.remove_prefix(1);
    }
};
}  // namespace

DateTime DateTime::FromTicks(int64_t ticks, Zone zone) {
    // Results beyond either end of the calendar stop at its first or last tick.
    ticks = std::clamp<int64_t>(ticks, 0, LAST_TICK);
    return {ticks, zone, zone == Zone::Local ? home->Offset(ticks, true) : 0};
}

void DateTime::SetTimeZone(std::string name) {
    home->Set(std::move(name));
}

DateTime DateTime::Last() {
    return FromTicks(LAST_TICK);
}

std::optional<DateTime> DateTime::Of(int year, int month, int day, int hour, int minute, int second, Zone zone) {
    // Checks the plain integers first, because the calendar types hold month and day in a single
    // byte and can't represent every `int`.
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > 31) return {};
    const year_month_day date{std::chrono::year(year), std::chrono::month(unsigned(month)),
                              std::chrono::day(unsigned(day))};
    // Refuses days that the month doesn't have, such as 31 April, or 29 February outside leap
    // years.
    if (!date.ok()) return {};
    if (hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59) return {};
    const int64_t days = sys_days(date).time_since_epoch().count() + DAYS_TO_1970;
    return FromTicks(days * DAY + hour * HOUR + minute * MINUTE + second * SECOND, zone);
}

DateTime DateTime::FromUnix(double seconds) {
    return FromTicks(TICKS_TO_1970, Zone::Utc) + seconds;
}

DateTime DateTime::FromUnixTicks(int64_t ticks) {
    return FromTicks(TICKS_TO_1970 + ticks, Zone::Utc);
}

double DateTime::ToUnix() const {
    return double(ToUtc().ticks - TICKS_TO_1970) / SECOND;
}

int DateTime::Year() const {
    return int(Calendar(ticks).year());
}
int DateTime::Month() const {
    return int(unsigned(Calendar(ticks).month()));
}
int DateTime::Day() const {
    return int(unsigned(Calendar(ticks).day()));
}
DateTime DateTime::Date() const {
    return FromTicks(ticks - ticks % DAY);
}

DateTime DateTime::ToLocal() const {
    if (zone == Zone::Local) return *this;
    // The ticks already count as local time, so only the offset is added to the value, and the
    // clock time stays the same.
    if (zone == Zone::None) return FromTicks(ticks, Zone::Local);
    const int minutes = home->Offset(ticks, false);
    // Keeps the offset that was found from UTC. `FromTicks` would look it up again from the local
    // time, which is ambiguous in the hour that occurs twice when the clocks go back.
    return {std::clamp<int64_t>(ticks + minutes * MINUTE, 0, LAST_TICK), Zone::Local, minutes};
}

DateTime DateTime::ToUtc() const {
    if (zone == Zone::Utc) return *this;
    const DateTime local = ToLocal();
    return FromTicks(local.ticks - local.offset * MINUTE, Zone::Utc);
}

int64_t DateTime::TicksSince(const DateTime& other) const {
    // With both zones known, this is the real time between the two: 10:00 at +02:00 minus 09:00
    // UTC is -1 hour. Otherwise the code below compares what local clocks show.
    if (zone != Zone::None && other.zone != Zone::None)
        return (ticks - offset * MINUTE) - (other.ticks - other.offset * MINUTE);
    const auto shown = [](const DateTime& date) { return date.zone == Zone::Utc ? date.ToLocal().ticks : date.ticks; };
    return shown(*this) - shown(other);
}

DateTime DateTime::operator+(double seconds) const {
    // Add whole seconds and the fraction separately: a double isn't precise enough for centuries in steps of 100 ns.
    const double whole = std::clamp(std::trunc(seconds), -4e11, 4e11);
    const double rest = std::abs(seconds) < 4e11 ? seconds - whole : 0;
    const int64_t step = int64_t(whole) * SECOND + std::llround(rest * SECOND);
    if (zone != Zone::Local) return FromTicks(ticks + step, zone);
    // Adds in UTC, so that the given seconds really pass. Across a change of the clocks, 86,400
    // seconds later the local clock shows an hour more or less.
    return FromTicks(ticks - offset * MINUTE + step, Zone::Utc).ToLocal();
}

std::string DateTime::RoundTrip() const {
    return Format("yyyy-MM-ddTHH:mm:ss.fffffffK");
}
std::string DateTime::General() const {
    return Format("MM/dd/yyyy HH:mm:ss");
}

std::optional<DateTime> DateTime::FromRoundTrip(std::string_view text) {
    Scanner scan{text};
    const int year = scan.Number(4);
    scan.Sign('-');
    const int month = scan.Number(2);
    scan.Sign('-');
    const int day = scan.Number(2);
    scan.Sign('T');
    const int hour = scan.Number(2);
    scan.Sign(':');
    const int minute = scan.Number(2);
    scan.Sign(':');
    const int second = scan.Number(2);
    scan.Sign('.');
    const int decimals = scan.Number(7);
    const auto seconds = Of(year, month, day, hour, minute, second);
    // Only here is it known whether the numbers above were really read; `Of` has checked their
    // ranges.
    if (!scan.good || !seconds) return {};

    // The seven decimals are exactly the ticks within the second.
    const int64_t ticks = seconds->ticks + decimals;
    if (scan.rest.empty()) return FromTicks(ticks);
    if (scan.rest == "Z") return FromTicks(ticks, Zone::Utc).ToLocal();
    const char sign = scan.rest.front();
    if (sign != '+' && sign != '-') return {};
    scan.Sign(sign);
    const int hours = scan.Number(2);
    scan.Sign(':');
    const int minutes = scan.Number(2);
    if (!scan.good || !scan.rest.empty() || hours > 14 || minutes > 59) return {};
    // "-05:00" gives a negative offset, so subtracting it below adds five hours to reach UTC.
    const int64_t offset = (hours * 60 + minutes) * (sign == '-' ? -MINUTE : MINUTE);
    return FromTicks(ticks - offset, Zone::Utc).ToLocal();
}

std::optional<DateTime> DateTime::FromGeneral(std::string_view text) {
    Scanner scan{text};
    const int month = scan.Number(2);
    scan.Sign('/');
    const int day = scan.Number(2);
    scan.Sign('/');
    const int year = scan.Number(4);
    scan.Sign(' ');
    const int hour = scan.Number(2);
    scan.Sign(':');
    const int minute = scan.Number(2);
    scan.Sign(':');
    const int second = scan.Number(2);
    // Demands the exact form with leading zeros and nothing after it, so "5/6/2024 07:08:09" is
    // refused.
    if (!scan.good || !scan.rest.empty()) return {};
    return Of(year, month, day, hour, minute, second);
}

std::string DateTime::Format(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const char letter = pattern.front();
        // A run of one letter forms a field, and its length chooses the form. Characters without a
        // meaning are copied, but there is no way to quote, so a literal "d" or "s" would be
        // replaced.
        const size_t count = std::min(pattern.find_first_not_of(letter), pattern.size());
        pattern.remove_prefix(count);
        switch (letter) {
            case 'y':
                // For 2024, "yy" gives "24"; for the year 33, "yyyy" gives "0033".
                text += Digits(count == 2 ? Year() % 100 : Year(), count);
                break;
            case 'M':
                text += count > 3    ? MONTHS[Month() - 1]
                        : count == 3 ? std::string(MONTHS[Month() - 1], 3)
                                     : Digits(Month(), count);
                break;
            case 'd':
                text += Digits(Day(), count);
                break;
            case 'H':
                text += Digits(Hour(), count);
                break;
            case 'm':
                text += Digits(Minute(), count);
                break;
            case 's':
                text += Digits(Second(), count);
                break;
            case 'f':
                // Pads to seven digits before cutting, so that leading zeros survive: 123,456
                // ticks are "0123456", and "fff" gives "012". The fraction is cut, not rounded.
                text += Digits(ticks % SECOND, 7).substr(0, count);
                break;
            case 'K':
                if (zone == Zone::Utc) text += 'Z';
                // The sign is written separately, so the parts use the absolute value: -210
                // minutes gives "-03:30". A value without a zone adds nothing.
                if (zone == Zone::Local)
                    text += (offset < 0 ? "-" : "+") + Digits(std::abs(offset) / 60, 2) + ":" +
                            Digits(std::abs(offset) % 60, 2);
                break;
            default:
                text.append(count, letter);
        }
    }
    return text;
}
