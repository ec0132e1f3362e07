/*
 * Evaluates curves and gradients at a time and converts both, as well as ranges, from and to JSON.
 * `Between` finds the neighbouring points for the two `At` methods, which then blend their values.
 * It relies on lists with at least one point, which the constructors ensure, and on times that
 * don't fall, which `ReadPoints` checks for content files.
 */
#include "engine/draw/Curve.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {

// The two neighbours of a time and how far it is from the first to the second.
template <class Point>
struct Between {
    // Outside the points `first` and `second` are the same index and `share` stays 0. Otherwise
    // the second time is later than `time` and the first isn't, so the divisor is above 0. Of
    // several points at one time the last counts from then on, which allows jumps. With the times
    // 0, 0.3 and 1, a time of 0.65 gives the points 1 and 2 and a share of 0.5.
    Between(const std::vector<Point>& points, float time) {
        const auto next = std::find_if(points.begin(), points.end(), [&](const Point& point) { return point.time > time; });
        second = next == points.end() ? points.size() - 1 : size_t(next - points.begin());
        first = second == 0 || next == points.end() ? second : second - 1;
        if (first != second) share = (time - points[first].time) / (points[second].time - points[first].time);
    }
    size_t first, second;
    float share = 0;
};

// A list of [time, value].
template <class Point, class Value>
bool ReadPoints(std::vector<Point>& points, Value Point::*value, const Json& json, FieldReader& reader) {
    if (!json.is_array() || json.empty()) return reader.Expected("a list of [time, value]", json), false;
    // Collected apart, so that `points` stays as it was if an entry is refused.
    std::vector<Point> read;
    for (const Json& entry : json) {
        if (!entry.is_array() || entry.size() != 2 || !entry[0].is_number())
            return reader.Expected("[time, value]", entry), false;
        Point point;
        point.time = entry[0].get<float>();
        FieldTraits<Value>::Read(point.*value, entry[1], reader);
        if (!read.empty() && point.time < read.back().time)
            return reader.Fault("the times of a list must rise"), false;
        read.push_back(point);
    }
    points = std::move(read);
    return true;
}

template <class Point, class Value>
void WritePoints(const std::vector<Point>& points, Value Point::*value, Json& json) {
    json = Json::array();
    for (const Point& point : points) {
        Json written;
        FieldTraits<Value>::Write(point.*value, written);
        json.push_back({point.time, std::move(written)});
    }
}

}  // namespace

Curve::Curve(std::vector<Point> points) : points(std::move(points)) {
    // The plain name would mean the parameter, which has already been moved from.
    if (this->points.empty()) this->points.emplace_back();
}

// Level at the tips, so that a value never leaves the span between two neighbours.
float Curve::Slope(size_t point) const {
    // The lower bound avoids a division by zero between two points at the same time.
    const auto rise = [&](size_t from) {
        return (points[from + 1].value - points[from].value) /
               std::max(points[from + 1].time - points[from].time, 1e-6f);
    };
    if (points.size() < 2) return 0;
    if (point == 0) return rise(0);
    if (point == points.size() - 1) return rise(point - 1);
    const float before = rise(point - 1), after = rise(point);
    // The harmonic mean leans towards the flatter side: rises of 1 and 3 give 1.5. At a peak, a
    // dip or beside a level stretch the product isn't positive and the slope is 0, which also
    // keeps the divisor away from 0.
    return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

float Curve::At(float time) const {
    const Between place(points, time);
    if (place.first == place.second) return points[place.first].value;
    const Point &from = points[place.first], &to = points[place.second];
    // Cubic Hermite interpolation. Slopes are per unit of time while `t` runs from 0 to 1, hence
    // the factor `span`. For [[0, 0], [0.3, 1], [1, 0]] at 0.15, `t` is 0.5 and the slopes are
    // 3.33 and 0, which gives 0.125 + 0.5 = 0.625.
    const float t = place.share, t2 = t * t, t3 = t2 * t, span = to.time - from.time;
    return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * span * Slope(place.first) +
           (3 * t2 - 2 * t3) * to.value + (t3 - t2) * span * Slope(place.second);
}

Gradient::Gradient(std::vector<ColorPoint> colors, std::vector<AlphaPoint> alphas)
    : colors(std::move(colors)), alphas(std::move(alphas)) {
    if (this->colors.empty()) this->colors.emplace_back();
    if (this->alphas.empty()) this->alphas.emplace_back();
}

Color Gradient::At(float time) const {
    const Between color(colors, time);
    const Between alpha(alphas, time);
    const Color &from = colors[color.first].color, &to = colors[color.second].color;
    return {std::lerp(from.r, to.r, color.share), std::lerp(from.g, to.g, color.share),
            std::lerp(from.b, to.b, color.share),
            std::lerp(alphas[alpha.first].alpha, alphas[alpha.second].alpha, alpha.share)};
}

void FieldTraits<Curve>::Read(Curve& value, const Json& json, FieldReader& reader) {
    std::vector<Curve::Point> points;
    if (json.is_number())
        value = Curve(json.get<float>());
    else if (ReadPoints(points, &Curve::Point::value, json, reader))
        value = Curve(std::move(points));
}

void FieldTraits<Curve>::Write(const Curve& value, Json& json) {
    WritePoints(value.Points(), &Curve::Point::value, json);
}

void FieldTraits<Gradient>::Read(Gradient& value, const Json& json, FieldReader& reader) {
    if (!json.is_object()) {
        Color color;
        FieldTraits<Color>::Read(color, json, reader);
        return void(value = Gradient(color));
    }
    std::vector<Gradient::ColorPoint> colors;
    std::vector<Gradient::AlphaPoint> alphas;
    for (const auto& [name, points] : json.items()) {
        FieldReader::Step step(reader, name);
        if (name == "colors")
            ReadPoints(colors, &Gradient::ColorPoint::color, points, reader);
        else if (name == "alphas")
            ReadPoints(alphas, &Gradient::AlphaPoint::alpha, points, reader);
        else
            reader.Fault("a gradient has \"colors\" and \"alphas\"");
    }
    // A list that was absent or refused is still empty here. The constructor gives it one default
    // point, so a gradient without "alphas" is opaque.
    value = Gradient(std::move(colors), std::move(alphas));
}

void FieldTraits<Gradient>::Write(const Gradient& value, Json& json) {
    WritePoints(value.Colors(), &Gradient::ColorPoint::color, json["colors"]);
    WritePoints(value.Alphas(), &Gradient::AlphaPoint::alpha, json["alphas"]);
}

void FieldTraits<Range>::Read(Range& value, const Json& json, FieldReader& reader) {
    if (json.is_number())
        value = Range(json.get<float>());
    else if (json.is_array() && json.size() == 2 && json[0].is_number() && json[1].is_number())
        value = Range(json[0].get<float>(), json[1].get<float>());
    else
        reader.Expected("a number or [lowest, highest]", json);
}

// Writes both bounds even if they are equal: a range read from 3 becomes [3, 3].
void FieldTraits<Range>::Write(const Range& value, Json& json) { json = {value.low, value.high}; }
