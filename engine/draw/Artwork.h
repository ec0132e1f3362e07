// An image asset, shown by sprites, interface images and skeletons. It knows its authored size and its pivot. Texture
// coordinates always run from (0, 0), the image's lower left corner, to (1, 1), even if the image is stored in a
// texture atlas. The SVG file is rasterised when the image is first drawn or when `Prepare` is called, at about the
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
    // Creates an image that shows a whole texture instead of an SVG file. It isn't put into the atlas.
    explicit Artwork(std::shared_ptr<Texture> texture, Vector2 pivot = {0.5f, 0.5f});
    // Returns null if the text isn't an SVG image. The pivot is the image's centre. The <svg> tag can set another one:
    // data-pivot="0.5 0" is the middle of the lower edge.
    static std::shared_ptr<Artwork> FromSvg(std::string text);

    static constexpr std::string_view FOLDER = "pictures";
    static std::shared_ptr<Artwork> FromFile(const std::string& path);
    Artwork(const Artwork&) = delete;

    // Returns a texture with the image's pixels, in the size of the SVG file. Null if the image is too large for a
    // texture.
    std::shared_ptr<const Texture> Pixels() const;

    // Size in pixels of the SVG file or texture.
    float Width() const { return size.x; }
    float Height() const { return size.y; }
    Vector2 Size() const { return size; }
    // The pivot's position in pixels of the SVG file or texture, from the lower left corner.
    Vector2 Pivot() const { return pivot * size; }
    // The image's rectangle in world units, relative to the pivot.
    Rect Extents() const;
    // The SVG text; empty if the image shows a texture.
    const std::string& Svg() const;

    // Starts to rasterise the image on another thread, because it will be shown soon. `scale` is the number of screen
    // pixels per pixel of the SVG file, or 0 if it isn't known yet.
    void Prepare(float scale = 0) const;

    // For `Painter`: where the image is stored on the GPU.
    struct Place {
        GpuTexture* texture = nullptr;  // null: the image is in the atlas
        int page = 0;                   // page of the atlas
        Rect area{0, 0, 1, 1};          // the image's rectangle in the texture or on the atlas page
    };
    // Uploads the image to the GPU if necessary. Returns nothing if this frame has no time left for that. An image that
    // is drawn into a texture (`intoTexture`) is always uploaded in full resolution, since the game may save that
    // texture.
    std::optional<Place> OnGpu(float scale, bool intoTexture) const;

private:
    Artwork() = default;

    Vector2 size{}, pivot{0.5f, 0.5f};
    std::shared_ptr<CachedPicture> cached;  // the SVG file's image; null if `texture` is set
    std::shared_ptr<Texture> texture;       // null if the image shows an SVG file
};

// A component whose image can be exchanged, such as a sprite or an image of the user interface.
class IPictured {
public:
    virtual void SetPicture(std::shared_ptr<Artwork> picture) = 0;

protected:
    ~IPictured() = default;
};
