#include "engine/draw/Artwork.h"

#include <chrono>
#include <list>

#include "engine/draw/Atlas.h"
#include "engine/draw/CardTexture.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SvgSize.h"
#include "engine/scene/Assets.h"
#include "engine/system/PerRun.h"

using Pictures = std::list<std::weak_ptr<const Artwork>>;
static PerRun<Pictures> onEasels, onCard;
static PerRun<int> frame{0};  // of those who draw every frame; for others nothing grows old

// Frames in which nobody has wanted a picture: then it makes room for another, or goes if it is a large one.
static constexpr int IDLE = 30, FORGOTTEN = 300;

// Interfaces are authored 2048 pixels wide, and rooms are seen smaller still: only large windows show more than that.
static int WantedDensity() {
    return Screen::Width() > 2400 ? 2 : 1;
}

Artwork::Artwork(std::shared_ptr<Texture> texture, Vector2 pivot)
    : size(texture->Width(), texture->Height()), pivot(pivot), texture(std::move(texture)) {}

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
    return svg.empty() ? texture : Texture::FromSvg(svg);
}

Rect Artwork::Extents() const {
    const Vector2 units = size / PIXELS_PER_UNIT;
    return {-pivot.x * units.x, -pivot.y * units.y, units.x, units.y};
}

bool Artwork::IsOnCard() const {
    return density >= WantedDensity() && ((alone && alone->IsAlive()) || (shared && shared->IsAlive()));
}

Artwork::Place Artwork::OnCard() const {
    if (texture) return {.texture = &texture->OnCard()};
    lastWanted = frame;
    if (!IsOnCard()) Upload();
    if (alone) return {.texture = alone.get()};
    return {.page = shared->Page(), .area = shared->Area()};
}

void Artwork::Prepare() const {
    lastWanted = frame;
    if (texture || easel || IsOnCard()) return;
    easel = std::make_shared<Easel>(svg, WantedDensity());
    Easel::Queue(easel);
    onEasels->push_back(weak_from_this());
}

void Artwork::UploadPrepared(double seconds) {
    if (++*frame % IDLE == 0)
        TakeOffCard([](const Artwork& picture) { return picture.alone && picture.IsIdleFor(FORGOTTEN); });
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    std::erase_if(*onEasels, [&](const auto& waiting) {
        const auto picture = waiting.lock();
        if (picture && picture->easel && picture->easel->IsDone() && std::chrono::steady_clock::now() < end)
            picture->Upload();
        return !picture || !picture->easel;
    });
}

bool Artwork::IsIdleFor(int frames) const {
    return frame - lastWanted > frames;
}

void Artwork::TakeOffCard(bool (*mayGo)(const Artwork&)) {
    std::erase_if(*onCard, [&](const auto& entry) {
        const auto picture = entry.lock();
        if (!picture) return true;
        if (!mayGo(*picture)) return false;
        picture->alone.reset();
        picture->shared.reset();
        return true;
    });
}

// Only the card keeps the pixels: they can be drawn again.
void Artwork::Upload() const {
    auto used = std::exchange(easel, nullptr);
    if (!used || used->density < WantedDensity()) used = std::make_shared<Easel>(svg, WantedDensity());
    const PictureLevels& picture = used->Finish();
    density = used->density;
    if (!alone && !shared) onCard->push_back(weak_from_this());
    alone.reset();
    shared.reset();
    if (picture.isFramed) {
        shared = AtlasPlace::Take(
            picture, [] { TakeOffCard([](const Artwork& other) { return other.shared && other.IsIdleFor(IDLE); }); });
        return;
    }
    alone = std::make_unique<CardTexture>(picture.width, picture.height, int(picture.levels.size()));
    for (int level = 0; level < int(picture.levels.size()); level++)
        alone->Write(level, 0, 0, picture.width >> level, picture.height >> level, picture.levels[level]);
}
