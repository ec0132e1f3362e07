// A moment as a calendar and a clock show it: from year 1 to 9999 in steps of 100 ns, since saved dates have seven
// decimals and "none" is saved as the first date there is. `Clock::Now()` gives the present one.
//
// A date is local, UTC, or belongs to no zone, as one does that was typed or cut to its day. Two dates that know their
// zone are compared as moments, so that neither summer time nor a journey moves a timer; otherwise what they show
// counts.
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

class DateTime {
public:
    enum class Zone : uint8_t { None, Utc, Local };

    // The first date there is.
    constexpr DateTime() = default;
    static DateTime Last();

    // None where the calendar has no such day or the clock no such time.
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

    // The calendar day alone.
    DateTime Date() const;
    DateTime ToLocal() const;
    DateTime ToUtc() const;
    double ToUnix() const;

    // In seconds; the sum stops at the first and the last date.
    double operator-(const DateTime& other) const { return double(TicksSince(other)) / SECOND; }
    DateTime operator+(double seconds) const;
    DateTime operator-(double seconds) const { return *this + -seconds; }
    bool operator==(const DateTime& other) const { return TicksSince(other) == 0; }
    std::strong_ordering operator<=>(const DateTime& other) const { return TicksSince(other) <=> 0; }

    // "2024-03-05T10:20:30.1234567+01:00"; "Z" in UTC, nothing without a zone. Reading takes exactly this form and
    // gives local time where there is a zone.
    std::string RoundTrip() const;
    static std::optional<DateTime> FromRoundTrip(std::string_view text);
    // "03/05/2024 10:20:30", and exactly that.
    std::string General() const;
    static std::optional<DateTime> FromGeneral(std::string_view text);
    // yyyy MM dd HH mm ss, M d H m s without zeros in front, fff or more letters f for decimals, MMMM and MMM for
    // English month names, K for the zone; other signs stand for themselves.
    std::string Format(std::string_view pattern) const;

    // As if the player lived there: "Europe/Berlin". An empty name follows the machine again.
    static void SetTimeZone(std::string name);

    static constexpr int64_t SECOND = 10'000'000, MINUTE = 60 * SECOND, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
    // Since the first date, as shown.
    int64_t Ticks() const { return ticks; }
    static DateTime FromTicks(int64_t ticks, Zone zone = Zone::None);
    Zone GetZone() const { return zone; }

private:
    DateTime(int64_t ticks, Zone zone, int offset) : ticks(ticks), offset(int16_t(offset)), zone(zone) {}
    int64_t TicksSince(const DateTime& other) const;

    int64_t ticks = 0;
    int16_t offset = 0;  // of a local date from UTC, in minutes
    Zone zone = Zone::None;
};
