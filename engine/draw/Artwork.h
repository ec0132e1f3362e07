// A picture that sprites, images and figures show: it knows its size as it was authored and the point that it hangs by.
// Small pictures share the pages of an atlas, so nobody but the painter asks where the pixels lie: texture points run
// from (0, 0), the lower left corner of the picture, to (1, 1). Pixels are made when they are first drawn,
// unless somebody has asked for them ahead.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/Texture.h"

inline constexpr float PIXELS_PER_UNIT = 100;

class AtlasPlace;
class Easel;

class Artwork : public std::enable_shared_from_this<Artwork> {
public:
    // Shows a whole texture, which stays alone.
    explicit Artwork(std::shared_ptr<Texture> texture, Vector2 pivot = {0.5f, 0.5f});
    // None if the text is no picture. It hangs by its middle, or as its first line says: <svg ... data-pivot="0.5 0">,
    // a share of its size from the lower left corner.
    static std::shared_ptr<Artwork> FromSvg(std::string text);

    static constexpr std::string_view FOLDER = "pictures";
    static std::shared_ptr<Artwork> FromFile(const std::string& path);
    ~Artwork();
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
    const std::string& Svg() const { return svg; }

    // It will be shown soon: its pixels are made on another core.
    void Prepare() const;
    // Once a frame: hands the card what has been prepared, for so long at most, and takes back what is not wanted any
    // more.
    static void UploadPrepared(double seconds);

    // For the painter alone: the texture that holds the pixels, or the page of the atlas; and which part of it (0 to
    // 1).
    struct Place {
        CardTexture* texture = nullptr;
        int page = 0;
        Rect area{0, 0, 1, 1};
    };
    Place OnCard() const;

private:
    Artwork() = default;
    bool IsOnCard() const;
    void Upload() const;
    bool IsIdleFor(int frames) const;
    static void TakeOffCard(bool (*mayGo)(const Artwork&));

    Vector2 size{}, pivot{0.5f, 0.5f};
    std::string svg;
    std::shared_ptr<Texture> texture;  // of one that has no SVG
    mutable std::shared_ptr<Easel> easel;
    mutable std::unique_ptr<CardTexture> alone;
    mutable std::unique_ptr<AtlasPlace> shared;
    mutable int lastWanted = 0;
    mutable int density = 0;  // pixels drawn for an authored one
};

// Whatever shows one picture that can be exchanged: a sprite in the world, an image of the interface.
class IPictured {
public:
    virtual void SetPicture(std::shared_ptr<Artwork> picture) = 0;

protected:
    ~IPictured() = default;
};
