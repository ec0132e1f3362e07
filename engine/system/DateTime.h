// A date with time of day, from year 1 to 9999, in steps of 100 ns as in saved games. There, the earliest date stands
// for "none". `Clock::Now()` returns the current date.
//
// A date is local, UTC, or has no time zone, such as the result of `Date()`. Dates are compared as points in time, so
// that daylight saving time and travelling don't change a timer. If one of them has no time zone, their local times are
// compared instead.
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

class DateTime {
public:
    enum class Zone : uint8_t { None, Utc, Local };

    // The earliest date.
    constexpr DateTime() = default;
    static DateTime Last();

    // Empty if there is no such day or time.
    static std::optional<DateTime> Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                                      Zone zone = Zone::None);
    static DateTime FromUnix(double seconds);
    static DateTime FromUnixTicks(int64_t ticks);

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return int(ticks / HOUR % 24); }
    int Minute() const { return int(ticks / MINUTE % 60); }
    int Second() const { return int(ticks / SECOND % 60); }

    // The same day at midnight.
    DateTime Date() const;
    DateTime ToLocal() const;
    DateTime ToUtc() const;
    double ToUnix() const;

    // Returns the difference in seconds.
    double operator-(const DateTime& other) const { return double(TicksSince(other)) / SECOND; }
    // The result is limited to the earliest and the latest possible date.
    DateTime operator+(double seconds) const;
    DateTime operator-(double seconds) const { return *this + -seconds; }
    bool operator==(const DateTime& other) const { return TicksSince(other) == 0; }
    std::strong_ordering operator<=>(const DateTime& other) const { return TicksSince(other) <=> 0; }

    // Writes a text such as "2024-03-05T10:20:30.1234567+01:00". The time zone at the end is "Z" for UTC; a date
    // without a time zone has none.
    std::string RoundTrip() const;
    // Reads only texts that `RoundTrip` has written. Converts a date with a time zone to local time.
    static std::optional<DateTime> FromRoundTrip(std::string_view text);
    // Writes and reads only the format "03/05/2024 10:20:30", with the month first.
    std::string General() const;
    static std::optional<DateTime> FromGeneral(std::string_view text);
    // Pattern letters: yyyy MM dd HH mm ss; M d H m s without leading zeros; f to fffffff for decimals; MMMM and MMM
    // for English month names; K for the time zone. Other characters are copied.
    std::string Format(std::string_view pattern) const;

    // Replaces the machine's time zone, for example by "Europe/Berlin". An empty name restores it.
    static void SetTimeZone(std::string name);

    static constexpr int64_t SECOND = 10'000'000, MINUTE = 60 * SECOND, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
    // This date and time as the number of 100 ns steps since the start of year 1. It isn't converted to UTC.
    int64_t Ticks() const { return ticks; }
    static DateTime FromTicks(int64_t ticks, Zone zone = Zone::None);
    Zone GetZone() const { return zone; }

private:
    DateTime(int64_t ticks, Zone zone, int offset) : ticks(ticks), offset(int16_t(offset)), zone(zone) {}
    int64_t TicksSince(const DateTime& other) const;

    int64_t ticks = 0;
    int16_t offset = 0;  // for local dates: the offset from UTC in minutes
    Zone zone = Zone::None;
};
