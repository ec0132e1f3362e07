#include "engine/draw/Artwork.h"

#include "engine/draw/Atlas.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SvgSize.h"
#include "engine/scene/Assets.h"

// Interfaces are authored 2048 pixels wide, and rooms are seen smaller still: only large windows show more than that.
static int WantedDensity() {
    return Screen::Width() > 2400 ? 2 : 1;
}

Artwork::Artwork(std::shared_ptr<Texture> texture, Vector2 pivot)
    : size(texture->Width(), texture->Height()), pivot(pivot), alone(std::move(texture)) {}

Artwork::~Artwork() = default;

std::shared_ptr<Artwork> Artwork::FromSvg(std::string text) {
    const Vector2 size = SvgSize(text);
    if (size.x < 1 || size.y < 1) return nullptr;
    std::shared_ptr<Artwork> picture(new Artwork);
    picture->size = size;
    if (float pivot[2]; ReadSvgNumbers(text, "data-pivot", pivot)) picture->pivot = {pivot[0], pivot[1]};
    picture->svg = std::move(text);
    return picture;
}

std::shared_ptr<Artwork> Artwork::FromFile(const std::string& path) {
    auto picture = FromSvg(Assets::ReadText(path + ".svg"));
    if (!picture) throw ContentError(path + ".svg: this is no SVG picture with a size");
    return picture;
}

std::shared_ptr<const Texture> Artwork::Pixels() const {
    return svg.empty() ? alone : Texture::FromSvg(svg);
}

Rect Artwork::Extents() const {
    const Vector2 units = size / PIXELS_PER_UNIT;
    return {-pivot.x * units.x, -pivot.y * units.y, units.x, units.y};
}

Artwork::Place Artwork::OnCard() const {
    const bool isDrawn = alone || (shared && shared->IsAlive());
    if (!svg.empty() && (!isDrawn || density < WantedDensity())) Draw(WantedDensity());
    if (alone) return {.texture = &alone->OnCard()};
    return {.page = shared->Page(), .area = shared->Area()};
}

void Artwork::Draw(int wantedDensity) const {
    density = wantedDensity;
    shared.reset();
    auto drawn = Texture::FromSvg(svg, density);
    if (!drawn) drawn = std::make_shared<Texture>(1, 1);
    if (AtlasPlace::Fits(drawn->Width(), drawn->Height()))
        shared = AtlasPlace::Take(drawn->Width(), drawn->Height(), drawn->GetPixels());
    else
        alone = std::move(drawn);
}
