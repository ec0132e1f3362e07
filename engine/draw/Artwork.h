// An image asset, shown by sprites, interface images and skeletons. It knows its authored size and its pivot. Small
// images share pages of a texture atlas, so texture coordinates always run from (0, 0), the image's own lower left
// corner, to (1, 1). The SVG file is rasterised when the image is first drawn or when `Prepare` is called, at about the
// resolution that the screen needs.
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
    // Shows a whole texture instead of an SVG file. It isn't put into the atlas.
    explicit Artwork(std::shared_ptr<Texture> texture, Vector2 pivot = {0.5f, 0.5f});
    // Null if the text isn't an SVG image. The pivot is the centre, unless the first line sets another one: in <svg ...
    // data-pivot="0.5 0">, the numbers are shares of the size, from the lower left corner.
    static std::shared_ptr<Artwork> FromSvg(std::string text);

    static constexpr std::string_view FOLDER = "pictures";
    static std::shared_ptr<Artwork> FromFile(const std::string& path);
    Artwork(const Artwork&) = delete;

    // The image's pixels at its authored size, as a separate texture. Null if the image is too large for a texture.
    std::shared_ptr<const Texture> Pixels() const;

    // Size in authored pixels.
    float Width() const { return size.x; }
    float Height() const { return size.y; }
    Vector2 Size() const { return size; }
    // In pixels, from the lower left corner.
    Vector2 Pivot() const { return pivot * size; }
    // The image's rectangle in world units, relative to the pivot.
    Rect Extents() const;
    // The SVG text; empty if the image shows a texture.
    const std::string& Svg() const;

    // Starts to rasterise the image on another thread, because it will be shown soon. `scale` is the number of screen
    // pixels per authored pixel, or 0 if it isn't known yet.
    void Prepare(float scale = 0) const;

    // For `Painter`: where the image is stored on the GPU.
    struct Place {
        CardTexture* texture = nullptr;  // null: the atlas
        int page = 0;                    // of the atlas
        Rect area{0, 0, 1, 1};           // the image's part of the texture or page
    };
    // Returns nothing if the image isn't ready within the frame's time budget. While a higher resolution is being
    // rasterised, a lower one may be returned, but never if `intoTexture` is set, since that result may be saved.
    std::optional<Place> OnCard(float scale, bool intoTexture) const;

private:
    Artwork() = default;

    Vector2 size{}, pivot{0.5f, 0.5f};
    std::shared_ptr<CachedPicture> cached;  // null if it shows a texture
    std::shared_ptr<Texture> texture;       // null if it shows an SVG image
};

// A component that shows one exchangeable image: a sprite, or an image of the interface.
class IPictured {
public:
    virtual void SetPicture(std::shared_ptr<Artwork> picture) = 0;

protected:
    ~IPictured() = default;
};
