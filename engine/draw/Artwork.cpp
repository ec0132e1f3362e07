/*
 * Builds images either on a texture or on SVG text, which is kept in a `CachedPicture`. Exactly
 * one of `cached` and `texture` is set, and the methods choose by `cached`: a texture is used
 * directly, while an SVG image is prepared and found through the picture cache.
 */
#include "engine/draw/Artwork.h"

#include "engine/draw/SvgSize.h"
#include "engine/draw/gpu/PictureCache.h"
#include "engine/scene/Assets.h"

// `size` is declared before `texture`, so it is read from the parameter before that is moved away.
Artwork::Artwork(std::shared_ptr<Texture> texture, Vector2 pivot)
    : size(texture->Width(), texture->Height()), pivot(pivot), texture(std::move(texture)) {}

std::shared_ptr<Artwork> Artwork::FromSvg(std::string text) {
    const Vector2 size = SvgSize(text);
    if (size.x < 1 || size.y < 1) return nullptr;
    std::shared_ptr<Artwork> picture(new Artwork);
    picture->size = size;
    if (float pivot[2]; ReadSvgNumbers(text, "data-pivot", pivot)) picture->pivot = {pivot[0], pivot[1]};
    picture->cached = std::make_shared<CachedPicture>(std::move(text), size);
    return picture;
}

std::shared_ptr<Artwork> Artwork::FromFile(const std::string& path) {
    std::string text = Assets::ReadText(path + ".svg");
    CheckSvgTags(text, path + ".svg");
    auto picture = FromSvg(std::move(text));
    if (!picture) throw ContentError(path + ".svg: this isn't an SVG image with a size");
    return picture;
}

std::shared_ptr<const Texture> Artwork::Pixels() const {
    return cached ? Texture::FromSvg(Svg()) : texture;
}

const std::string& Artwork::Svg() const {
    static const std::string NONE;
    return cached ? *cached->svg : NONE;
}

// For 200 by 100 pixels and the pivot (0.5, 0), this gives x = -1, y = 0, width 2 and height 1.
Rect Artwork::Extents() const {
    const Vector2 units = size / PIXELS_PER_UNIT;
    return {-pivot.x * units.x, -pivot.y * units.y, units.x, units.y};
}

void Artwork::Prepare(float scale) const {
    if (cached) PictureCache::Current().Prepare(cached, scale);
}

std::optional<Artwork::Place> Artwork::OnGpu(float scale, bool intoTexture) const {
    if (!cached) return Place{.texture = &texture->OnGpu()};
    return PictureCache::Current().Find(cached, scale, intoTexture);
}
