#include "engine/draw/gpu/PictureCache.h"

#include <algorithm>
#include <chrono>
#include <utility>

#include "engine/draw/Graphics.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/system/PerRun.h"

// An image that wasn't used for `IDLE` frames is released if the atlas has no room for another one. After `FORGOTTEN`
// frames it is released in any case, unless it is kept for the return to the previous scene.
static constexpr int IDLE = 10, FORGOTTEN = 120;

// An image is rasterised again when it is shown more than `STRETCH` times larger than its current version. The new
// version is `GROWTH` times as large as the old one, since the image will probably grow further.
static constexpr float STRETCH = 1.15f, GROWTH = 1.4f;

// The resolution for images whose size on the screen isn't known, in screen pixels per pixel of the SVG file. Rooms and
// menus are designed for a height of 1000 pixels. The result is rounded to quarters, so that resizing the window a
// little doesn't rasterise all images again.
static float UsualDensity() {
    return std::clamp(std::round(float(Screen::Height()) / 250) / 4, 0.75f, 2.f);
}

static constexpr int SMALL_PAGE = 512, LARGE_PAGE = 1920;  // side lengths of the atlas pages in pixels

static int LargePages() {
    // The atlas needs this many pages on a screen 1000 pixels high, which shows images at their authored size.
    constexpr float AT_AUTHORED_SIZE = 5;
    return int(std::ceil(AT_AUTHORED_SIZE * UsualDensity() * UsualDensity()));
}

static double SecondsSince(std::chrono::steady_clock::time_point begin) {
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

bool CachedPicture::IsOnGpu() const {
    return (alone && alone->IsAlive()) || (shared && shared->IsAlive());
}

// Returns the resolution in which the image should be rasterised to be drawn at this scale. 2 means twice as large as
// in the SVG file. If the version on the GPU is good enough, returns the resolution of that version.
float CachedPicture::DensityFor(float scale) const {
    const float usual = UsualDensity(), finest = usual * 4 / 3;
    const float needed = scale > 0 ? std::clamp(scale, usual / 2, finest) : usual;
    if (!IsOnGpu()) return needed;
    return needed <= density * STRETCH ? density : std::clamp(density * GROWTH, needed, finest);
}

// Only small images go into the atlas, up to the size of the pets in the shop. Larger ones would soon fill it.
void CachedPicture::BeginDrawing(float wantedDensity) {
    constexpr float SMALL_SIDE = 300, LONGEST = 1024;
    const Vector2 pixels = size * wantedDensity;
    const bool isSmall =
        std::sqrt(pixels.x * pixels.y) <= SMALL_SIDE * UsualDensity() && std::max(pixels.x, pixels.y) <= LONGEST;
    drawing = std::make_shared<SvgDrawing>(svg, wantedDensity, isSmall);
}

Artwork::Place CachedPicture::Place() const {
    if (alone) return {.texture = alone.get(), .area = areaAlone};
    return {.page = shared->Page(), .area = shared->Area()};
}

void CachedPicture::RemoveFromGpu() {
    alone.reset();
    shared.reset();
}

PictureCache& PictureCache::Current() {
    static PerRun<PictureCache> current;
    return current;
}

void PictureCache::BeginFrame() {
    spent = 0;
    framesWithGaps = std::exchange(isOneLeftOut, false) ? framesWithGaps + 1 : 0;
    std::erase_if(beingDrawn, [](const auto& entry) { return entry.expired() || !entry.lock()->drawing; });
    if (++frame % IDLE == 0) ReleaseUnused(FORGOTTEN);
}

void PictureCache::BeginScene() {
    sceneBegin = frame;
    ReleaseUnused(0);
}

// Uses a small atlas as long as there are only a few images: the splash screen needs no more, and allocating large
// pages takes a while.
bool PictureCache::ProvideAtlas() {
    constexpr size_t FEW = 24;
    if (onGpu.size() + beingDrawn.size() <= FEW) return AtlasPlace::Provide(1, SMALL_PAGE);
    return AtlasPlace::Provide(LargePages(), LARGE_PAGE);
}

void PictureCache::Prepare(const std::shared_ptr<CachedPicture>& picture, float scale) {
    picture->lastWanted = frame;
    if (picture->drawing) return;
    const float wanted = picture->DensityFor(scale);
    if (picture->IsOnGpu() && wanted <= picture->density) return;
    picture->BeginDrawing(wanted);
    SvgDrawing::Queue(picture->drawing);
    beingDrawn.push_back(picture);
}

// Whether the frame may be drawn without an image that isn't ready. After a few such frames in a row, the next frame
// waits for all images, so that no pet is shown without its head for long.
bool PictureCache::MayLeaveOut() const {
    constexpr int MOST_FRAMES_WITH_GAPS = 3;
    return patience && spent >= *patience && framesWithGaps < MOST_FRAMES_WITH_GAPS;
}

std::optional<Artwork::Place> PictureCache::Find(const std::shared_ptr<CachedPicture>& picture, float scale,
                                                 bool intoTexture) {
    if (isDrawnEveryFrame && !intoTexture) {
        Prepare(picture, scale);
        if (picture->IsOnGpu()) return picture->Place();
        // Skip only images that weren't on the screen before. A visible image that was lost because the atlas was
        // replaced would flicker if it were missing for a frame.
        if (!picture->WasUploaded() && MayLeaveOut()) {
            isOneLeftOut = true;
            return {};
        }
    } else {
        picture->lastWanted = frame;
        const float wanted = picture->DensityFor(intoTexture ? std::max(scale, 1.f) : scale);
        if (picture->IsOnGpu() && wanted <= picture->density) return picture->Place();
        if (!picture->drawing || wanted > picture->drawing->density * STRETCH) picture->BeginDrawing(wanted);
    }
    const auto begin = std::chrono::steady_clock::now();
    Upload(picture);
    spent += SecondsSince(begin);
    return picture->Place();
}

void PictureCache::UploadPrepared(double seconds) {
    // Allocating the large atlas blocks the driver. The splash screen's first frames take long enough without that.
    constexpr int ATLAS_FRAME = 20;
    isDrawnEveryFrame = true;
    if (++uploads == ATLAS_FRAME) AtlasPlace::Order(LargePages(), LARGE_PAGE);
    if (beingDrawn.empty()) SvgDrawing::TidyUp();
    std::vector<std::shared_ptr<CachedPicture>> done;
    for (const auto& waiting : beingDrawn)
        if (auto picture = waiting.lock(); picture && picture->drawing && picture->drawing->IsDone())
            done.push_back(std::move(picture));
    // Upload images that are visible now before those that may become visible.
    std::ranges::stable_partition(done, [&](const auto& picture) { return picture->lastWanted == frame; });

    // Measure the time only after the first upload, since that one may have to wait for the GPU.
    std::optional<std::chrono::steady_clock::time_point> begin;
    for (const auto& picture : done) {
        if (spent + (begin ? SecondsSince(*begin) : 0) > seconds) return;
        if (!picture->drawing) continue;
        Upload(picture);
        if (!begin) begin = std::chrono::steady_clock::now();
    }
}

void PictureCache::Upload(const std::shared_ptr<CachedPicture>& picture) {
    const auto drawing = std::exchange(picture->drawing, nullptr);
    const PictureLevels& levels = drawing->Finish();
    // Draw the batched triangles first: they may use the image's old version, which is released below.
    if (picture->IsOnGpu()) Graphics::ThePainter().End();
    picture->RemoveFromGpu();
    std::erase_if(onGpu, IsGone);  // also this image, which is listed again below
    picture->lastWanted = frame;
    picture->density = drawing->density;
    if (levels.isFramed) picture->shared = TakePlace(levels);
    if (!picture->shared) {
        picture->alone = drawing->TakeTexture();
        picture->areaAlone = levels.Area({0, 0}, levels.WholeSize());
    }
    onGpu.push_back(picture);
}

// If the atlas is full, releases unused images one by one until there is room, and begins with those that were unused
// for the longest time.
std::unique_ptr<AtlasPlace> PictureCache::TakePlace(const PictureLevels& levels) {
    auto place = AtlasPlace::Take(levels);
    if (place) return place;
    std::vector<std::shared_ptr<CachedPicture>> unused;
    for (const auto& entry : onGpu)
        if (auto picture = entry.lock(); picture && picture->shared && (IsUnused(*picture, IDLE) || IsKept(*picture)))
            unused.push_back(std::move(picture));
    std::ranges::sort(unused, {}, &CachedPicture::lastWanted);
    for (size_t i = 0; i < unused.size() && !place; i++) {
        unused[i]->RemoveFromGpu();
        place = AtlasPlace::Take(levels);
    }
    return place;
}

// --- Releasing images

bool PictureCache::IsUnused(const CachedPicture& picture, int frames) const {
    return frame - picture.lastWanted > frames;
}

// Whether the image was in use at the end of the previous scene, and hasn't been since.
bool PictureCache::IsKept(const CachedPicture& picture) const {
    return picture.lastWanted == sceneBegin - 1;
}

bool PictureCache::IsGone(const std::weak_ptr<CachedPicture>& entry) {
    const auto picture = entry.lock();
    return !picture || !picture->WasUploaded();
}

void PictureCache::ReleaseUnused(int frames) {
    for (const auto& entry : beingDrawn)
        if (const auto picture = entry.lock(); picture && IsUnused(*picture, frames)) picture->drawing.reset();
    for (const auto& entry : onGpu)
        if (const auto picture = entry.lock(); picture && IsUnused(*picture, frames) && !IsKept(*picture))
            picture->RemoveFromGpu();
    std::erase_if(onGpu, IsGone);
}
