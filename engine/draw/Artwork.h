// A picture that sprites, images and figures show: it knows its size as it was authored and the point that it hangs by.
// Small pictures share the pages of an atlas, so nobody but the painter asks where the pixels lie: texture points run from
// (0, 0), the lower left corner of the picture, to (1, 1). Pixels are made when they are first drawn.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/Texture.h"

inline constexpr float PIXELS_PER_UNIT = 100;

class Artwork {
public:
    // From a whole texture, which stays alone.
    explicit Artwork(std::shared_ptr<Texture> texture, Vector2 pivot = {0.5f, 0.5f});
    // None if the text is no picture. The pivot is given as a share of the size.
    static std::shared_ptr<Artwork> FromSvg(std::string text, Vector2 pivot = {0.5f, 0.5f});
    ~Artwork();

    // In authored pixels; also what is meant wherever somebody asks for "the size of its texture".
    float Width() const { return size.x; }
    float Height() const { return size.y; }
    Vector2 Size() const { return size; }
    // In pixels from the lower left corner.
    Vector2 Pivot() const { return pivot * size; }
    // In units, around the pivot.
    Rect Extents() const { return {-pivot.x * size.x / PIXELS_PER_UNIT, -pivot.y * size.y / PIXELS_PER_UNIT,
                                   size.x / PIXELS_PER_UNIT, size.y / PIXELS_PER_UNIT}; }

    // For the painter alone: the page that holds the pixels, and where on it (0 to 1).
    const Texture& Page() const;
    const Rect& PlaceOnPage() const;

private:
    Artwork() = default;
    void Draw() const;

    Vector2 size{}, pivot{0.5f, 0.5f};
    std::string svg;
    mutable std::shared_ptr<const Texture> page;
    mutable Rect place{0, 0, 1, 1};
};
