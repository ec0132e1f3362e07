// A picture that sprites, images and figures show: it knows its size as it was authored and the point that it hangs by.
// Small pictures share the pages of an atlas, so nobody but the painter asks where the pixels lie: texture points run
// from (0, 0), the lower left corner of the picture, to (1, 1). Pixels are made when they are first drawn,
// unless somebody has asked for them ahead, and about as many of them as they cover of the screen.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/draw/Texture.h"

inline constexpr float PIXELS_PER_UNIT = 100;

class CachedPicture;

class Artwork {
public:
    // Shows a whole texture, which stays alone.
    explicit Artwork(std::shared_ptr<Texture> texture, Vector2 pivot = {0.5f, 0.5f});
    // None if the text is no picture. It hangs by its middle, or as its first line says: <svg ... data-pivot="0.5 0">,
    // a share of its size from the lower left corner.
    static std::shared_ptr<Artwork> FromSvg(std::string text);

    static constexpr std::string_view FOLDER = "pictures";
    static std::shared_ptr<Artwork> FromFile(const std::string& path);
    Artwork(const Artwork&) = delete;

    // The picture alone, at its authored size, for whoever hands it on. None where it is too large to be drawn.
    std::shared_ptr<const Texture> Pixels() const;

    // In authored pixels; also what is meant wherever somebody asks for the size of its texture.
    float Width() const { return size.x; }
    float Height() const { return size.y; }
    Vector2 Size() const { return size; }
    // In pixels from the lower left corner.
    Vector2 Pivot() const { return pivot * size; }
    // In units, around the pivot.
    Rect Extents() const;
    // What it is drawn from; empty for one that shows a texture.
    const std::string& Svg() const;

    // It will be shown soon: its pixels are made on another core. A scale is how many pixels of the screen an authored
    // one covers; 0 where that isn't known yet.
    void Prepare(float scale = 0) const;

    // For the painter alone: the texture that holds the pixels, or the page of the atlas; and which part of it (0 to
    // 1).
    struct Place {
        CardTexture* texture = nullptr;
        int page = 0;
        Rect area{0, 0, 1, 1};
    };
    // What is drawn into a texture may be kept, so it never makes do with coarse pixels while finer ones are on their
    // way. None when patience is over.
    std::optional<Place> OnCard(float scale, bool intoTexture) const;

private:
    Artwork() = default;

    Vector2 size{}, pivot{0.5f, 0.5f};
    std::shared_ptr<CachedPicture> cached;  // of the SVG
    std::shared_ptr<Texture> texture;       // of one that has none
};

// Whatever shows one picture that can be exchanged: a sprite in the world, an image of the interface.
class IPictured {
public:
    virtual void SetPicture(std::shared_ptr<Artwork> picture) = 0;

protected:
    ~IPictured() = default;
};
