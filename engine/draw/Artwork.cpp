#include "engine/draw/Artwork.h"

#include <algorithm>
#include <chrono>
#include <list>

#include "engine/draw/Atlas.h"
#include "engine/draw/CardTexture.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SvgSize.h"
#include "engine/scene/Assets.h"
#include "engine/system/PerRun.h"

using Pictures = std::list<std::weak_ptr<const Artwork>>;
static PerRun<Pictures> onEasels, onCard;
static PerRun<int> frame{0};
static PerRun<bool> isDrawnEveryFrame{false};  // else nobody would come back for what has been prepared
static PerRun<std::optional<double>> patience;
static PerRun<bool> isOneLeftOut{false};
static PerRun<int> framesWithGaps{0};  // in a row, before this one

// Frames in which nobody has wanted a picture: then it makes room for another, or goes in any case.
static constexpr int IDLE = 10, FORGOTTEN = 120;

// Rooms and interfaces are authored about 1000 pixels high. In quarters, so that not every new size draws all anew.
static float UsualDensity() {
    return std::clamp(std::round(float(Screen::Height()) / 250) / 4, 0.75f, 2.f);
}

// After a few frames the rest is waited for, however slow the card is: nobody shall see a pet in pieces.
static bool MayLeaveOut() {
    constexpr int MOST_FRAMES_WITH_GAPS = 3;
    return *patience && **patience <= 0 && framesWithGaps < MOST_FRAMES_WITH_GAPS;
}

// A picture may be shown a little larger than it was drawn. Beyond that it is drawn anew, with room to grow.
static constexpr float STRETCH = 1.15f, GROWTH = 1.4f;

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
    return (alone && alone->IsAlive()) || (shared && shared->IsAlive());
}

// What it has now, if that will do.
float Artwork::DensityFor(float scale) const {
    const float usual = UsualDensity(), finest = usual * 4 / 3;
    const float needed = scale > 0 ? std::clamp(scale, usual / 2, finest) : usual;
    if (!IsOnCard()) return needed;
    return needed <= density * STRETCH ? density : std::clamp(density * GROWTH, needed, finest);
}

std::optional<Artwork::Place> Artwork::OnCard(float scale, bool intoTexture) const {
    if (texture) return Place{.texture = &texture->OnCard()};
    lastWanted = frame;
    if (isDrawnEveryFrame && !intoTexture) {
        Prepare(scale);
        // One whose atlas has begun anew was just seen, and would blink.
        if (!alone && !shared && MayLeaveOut()) {
            isOneLeftOut = true;
            return {};
        }
        if (!IsOnCard()) Upload();
    } else if (const float wanted = DensityFor(intoTexture ? std::max(scale, 1.f) : scale);
               !IsOnCard() || wanted > density) {
        if (!easel || wanted > easel->density * STRETCH) easel = std::make_shared<Easel>(svg, wanted);
        Upload();
    }
    if (alone) return Place{.texture = alone.get(), .area = areaAlone};
    return Place{.page = shared->Page(), .area = shared->Area()};
}

void Artwork::SetPatience(std::optional<double> seconds) {
    *patience = seconds;
}

void Artwork::Prepare(float scale) const {
    lastWanted = frame;
    if (texture || easel) return;
    const float wanted = DensityFor(scale);
    if (IsOnCard() && wanted <= density) return;
    easel = std::make_shared<Easel>(svg, wanted);
    Easel::Queue(easel);
    onEasels->push_back(weak_from_this());
}

void Artwork::BeginFrame() {
    framesWithGaps = std::exchange(*isOneLeftOut, false) ? framesWithGaps + 1 : 0;
    std::erase_if(*onEasels, [](const auto& entry) { return entry.expired() || !entry.lock()->easel; });
    if (++*frame % IDLE == 0) TakeOffCard(FORGOTTEN);
}

// Large pages take a while to make, and the splash has no use for them.
void Artwork::ProvideAtlas() {
    constexpr size_t FEW = 24;
    constexpr int SMALL_PAGE = 512, LARGE_PAGE = 2048;
    constexpr float PAGES_AT_AUTHORED_SIZE = 5;
    if (onCard->size() + onEasels->size() <= FEW) return AtlasPlace::Provide(1, SMALL_PAGE);
    AtlasPlace::Provide(int(std::ceil(PAGES_AT_AUTHORED_SIZE * UsualDensity() * UsualDensity())), LARGE_PAGE);
}

void Artwork::ForgetUnwanted() {
    TakeOffCard(0);
}

void Artwork::UploadPrepared(double seconds) {
    isDrawnEveryFrame = true;
    if (onEasels->empty()) Easel::TidyUp();
    std::vector<std::shared_ptr<const Artwork>> done;
    for (const auto& waiting : *onEasels)
        if (auto picture = waiting.lock(); picture && picture->easel && picture->easel->IsDone())
            done.push_back(std::move(picture));
    // What is on the screen, coarse or missing, goes before what may be seen some time.
    std::ranges::stable_partition(done, [](const auto& picture) { return picture->lastWanted == frame; });

    // The first one may have to wait until the card has drawn the frame, so the time counts from there.
    std::optional<std::chrono::steady_clock::time_point> begin;
    constexpr float MOST_PIXELS = 500'000;  // so a large one has the frame to itself
    float pixels = 0;
    for (const auto& picture : done) {
        if (!picture->easel) continue;
        pixels += picture->Width() * picture->Height() * picture->easel->density * picture->easel->density;
        if (begin && pixels > MOST_PIXELS) return;
        picture->Upload();
        const auto now = std::chrono::steady_clock::now();
        if (!begin) begin = now;
        if (now - *begin > std::chrono::duration<double>(seconds)) return;
    }
}

void Artwork::TakeOffCard(int idleFrames) {
    const auto isIdle = [&](const Artwork& picture) { return frame - picture.lastWanted > idleFrames; };
    for (const auto& entry : *onEasels)
        if (const auto picture = entry.lock(); picture && isIdle(*picture)) picture->easel.reset();
    std::erase_if(*onCard, [&](const auto& entry) {
        const auto picture = entry.lock();
        if (!picture) return true;
        if (!isIdle(*picture)) return false;
        picture->alone.reset();
        picture->shared.reset();
        return true;
    });
}

// Only the card keeps the pixels: they can be drawn again.
void Artwork::Upload() const {
    const auto begin = std::chrono::steady_clock::now();
    const auto used = std::exchange(easel, nullptr);
    PutOnCard(used->Finish());
    density = used->density;
    if (*patience) **patience -= std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

// A new one takes longer to make than to fill, so the tile that scrolls in gets that of one which has scrolled away.
std::unique_ptr<CardTexture> Artwork::TextureFor(const PictureLevels& picture) {
    const glm::ivec2 size = picture.WholeSize();
    for (auto entry = onCard->begin(); entry != onCard->end(); ++entry) {
        const auto other = entry->lock();
        if (!other || !other->alone || !other->alone->IsAlive() || frame - other->lastWanted <= IDLE) continue;
        if (glm::ivec2(other->alone->Width(), other->alone->Height()) != size) continue;
        onCard->erase(entry);
        return std::move(other->alone);
    }
    return std::make_unique<CardTexture>(size.x, size.y, int(picture.levels.size()));
}

void Artwork::PutOnCard(const PictureLevels& picture) const {
    lastWanted = frame;
    if (IsOnCard()) Graphics::ThePainter().End();  // what it has gathered may show the place that is given up
    if (!alone && !shared) onCard->push_back(weak_from_this());
    alone.reset();
    shared.reset();
    if (picture.isFramed) shared = AtlasPlace::Take(picture);
    if (picture.isFramed && !shared) {
        TakeOffCard(IDLE);
        shared = AtlasPlace::Take(picture);
    }
    if (shared) return;
    const glm::ivec2 whole = picture.WholeSize();
    alone = TextureFor(picture);
    areaAlone = picture.Area({0, 0}, whole);
    for (int level = 0; level < int(picture.levels.size()); level++)
        alone->Write(level, 0, 0, whole.x >> level, whole.y >> level, picture.levels[level]);
}
