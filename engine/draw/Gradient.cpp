/*
 * Blends the keys of a gradient at a given time and converts gradients from and to JSON. Colours
 * and alphas pass through the same templates, which take the value's member as a pointer, and meet
 * again in `Gradient::At`. Looking up a time needs sorted keys and at least one of them; the
 * constructor only ensures the latter.
 */
#include "engine/draw/Gradient.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace {

template <class Point, class Value>
Value At(const std::vector<Point>& points, Value Point::*value, float time, auto mix) {
    const auto next = std::ranges::upper_bound(points, time, {}, &Point::time);
    if (next == points.begin()) return points.front().*value;
    if (next == points.end()) return points.back().*value;
    return mix(next[-1].*value, *next.*value, (time - next[-1].time) / (next->time - next[-1].time));
}

// Stops at the first faulty entry and keeps those before it. Equal times are accepted, for a
// sudden change.
template <class Point, class Value>
void ReadPoints(std::vector<Point>& points, Value Point::*value, const Json& json, FieldReader& reader) {
    if (!json.is_array()) return reader.Expected("a list of [time, value]", json);
    for (const Json& entry : json) {
        if (!entry.is_array() || entry.size() != 2 || !entry[0].is_number())
            return reader.Expected("[time, value]", entry);
        Point point;
        point.time = entry[0].get<float>();
        FieldTraits<Value>::Read(point.*value, entry[1], reader);
        if (!points.empty() && point.time < points.back().time) return reader.Expected("a later time", entry);
        points.push_back(point);
    }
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

Gradient::Gradient(std::vector<ColorPoint> colors, std::vector<AlphaPoint> alphas)
    : colors(std::move(colors)), alphas(std::move(alphas)) {
    if (this->colors.empty()) this->colors.emplace_back();
    if (this->alphas.empty()) this->alphas.emplace_back();
}

Color Gradient::At(float time) const {
    // The `::` is needed because the member `At` hides the template. Only red, green and blue are
    // mixed here, as alpha has its own keys.
    const Color color = ::At(colors, &ColorPoint::color, time, [](const Color& from, const Color& to, float share) {
        return Color{std::lerp(from.r, to.r, share), std::lerp(from.g, to.g, share), std::lerp(from.b, to.b, share)};
    });
    return color.WithAlpha(::At(alphas, &AlphaPoint::alpha, time,
                                [](float from, float to, float share) { return std::lerp(from, to, share); }));
}

void FieldTraits<Gradient>::Read(Gradient& gradient, const Json& json, FieldReader& reader) {
    if (!json.is_object()) {
        Color color;
        FieldTraits<Color>::Read(color, json, reader);
        return void(gradient = Gradient(color));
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
    // The constructor adds a default key to a list that is still empty, so without "alphas" the
    // gradient is opaque.
    gradient = Gradient(std::move(colors), std::move(alphas));
}

void FieldTraits<Gradient>::Write(const Gradient& gradient, Json& json) {
    WritePoints(gradient.Colors(), &Gradient::ColorPoint::color, json["colors"]);
    WritePoints(gradient.Alphas(), &Gradient::AlphaPoint::alpha, json["alphas"]);
}
