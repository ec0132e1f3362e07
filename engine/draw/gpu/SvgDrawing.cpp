/*
 * Turns SVG text into premultiplied pixels with smaller mipmap levels and, for images outside the
 * atlas, into a texture of their own. `Queue` hands the work to a background thread, while
 * `Finish` makes sure that it is done before the caller goes on. Both go through the same `once`
 * flag, so whichever comes first rasterises and the other waits or finds the result. `TakeTexture`
 * comes last and builds the texture itself if the background thread couldn't.
 */
#include "engine/draw/gpu/SvgDrawing.h"

#include <malloc.h>

#include <algorithm>
#include <thread>

#include "engine/draw/gpu/Atlas.h"
#include "engine/draw/gpu/SecondContext.h"
#include "engine/system/Background.h"
#include "engine/system/MainThread.h"

glm::ivec2 PictureLevels::WholeSize() const {
    if (!isFramed) return {width, height};
    return {AtlasPlace::WithMargin(width), AtlasPlace::WithMargin(height)};
}

Rect PictureLevels::Area(glm::ivec2 corner, glm::ivec2 textureSize) const {
    const Vector2 low = corner + (isFramed ? AtlasPlace::MARGIN : 0), whole = textureSize;
    return Rect::Between(low / whole, (low + Vector2(width, height)) / whole);
}

// Averages blocks of 2 x 2 pixels, so both sides must be at least 2. An odd last row or column is
// dropped: a width of 5 gives 2. Adding 2 before the division rounds to the nearest value, so a
// sum of 10 gives 3.
static std::vector<Pixel> HalfAsLarge(const std::vector<Pixel>& pixels, int width, int height) {
    std::vector<Pixel> half(size_t(width / 2) * (height / 2));
    for (int y = 0; y < height / 2; y++) {
        const Pixel* row = &pixels[size_t(2 * y) * width];
        for (int x = 0; x < width / 2; x++) {
            const Pixel &a = row[2 * x], &b = row[2 * x + 1], &c = row[2 * x + width], &d = row[2 * x + 1 + width];
            const auto mean = [](int sum) { return uint8_t((sum + 2) / 4); };
            half[size_t(y) * (width / 2) + x] = {mean(a.r + b.r + c.r + d.r), mean(a.g + b.g + c.g + d.g),
                                                 mean(a.b + b.b + c.b + d.b), mean(a.a + b.a + c.a + d.a)};
        }
    }
    return half;
}

// Clamping the coordinates makes each border pixel a copy of the nearest edge pixel, so that
// filtering at the edge doesn't mix in a neighbour from the atlas.
static std::vector<Pixel> Framed(const std::vector<Pixel>& pixels, int width, int height) {
    const int fullWidth = AtlasPlace::WithMargin(width), fullHeight = AtlasPlace::WithMargin(height);
    std::vector<Pixel> framed(size_t(fullWidth) * fullHeight);
    for (int y = 0; y < fullHeight; y++) {
        const Pixel* row = &pixels[size_t(std::clamp(y - AtlasPlace::MARGIN, 0, height - 1)) * width];
        for (int x = 0; x < fullWidth; x++)
            framed[size_t(y) * fullWidth + x] = row[std::clamp(x - AtlasPlace::MARGIN, 0, width - 1)];
    }
    return framed;
}

static PictureLevels LevelsOf(const std::string& svg, float density, bool isFramed) {
    auto drawn = Texture::FromSvg(svg, density);
    // An SVG that can't be drawn becomes a single pixel, so `levels[0]` exists in any case.
    if (!drawn) drawn = std::make_shared<Texture>(1, 1);
    int width = drawn->Width(), height = drawn->Height();
    // Stores the size before the border is added below; `Area` relies on that.
    PictureLevels picture{width, height, isFramed, {}};
    picture.levels.push_back(Premultiplied(std::move(*drawn).TakePixels()));
    if (picture.isFramed) {
        picture.levels[0] = Framed(picture.levels[0], width, height);
        width = AtlasPlace::WithMargin(width);
        height = AtlasPlace::WithMargin(height);
    }
    // Stops early when the shorter side reaches 1. An image of 5 x 40 pixels gets three levels: 5
    // x 40, 2 x 20 and 1 x 10.
    for (; picture.levels.size() < PictureLevels::COUNT && std::min(width, height) > 1; width /= 2, height /= 2)
        picture.levels.push_back(HalfAsLarge(picture.levels.back(), width, height));
    return picture;
}

static std::unique_ptr<GpuTexture> TextureOf(const PictureLevels& picture) {
    const glm::ivec2 size = picture.WholeSize();
    auto texture = std::make_unique<GpuTexture>(size.x, size.y, int(picture.levels.size()));
    // The shift rounds down just like the halving in `HalfAsLarge`, so each level has exactly the
    // number of pixels that is written.
    for (int level = 0; level < std::ssize(picture.levels); level++)
        texture->Write(level, 0, 0, size.x >> level, size.y >> level, picture.levels[level]);
    return texture;
}

// Atomic because several background threads add to it in `Draw`.
static std::atomic<size_t> pixelsSinceTidy = 0;

void SvgDrawing::TidyUp() {
    constexpr size_t WORTH_IT = 2'000'000;
    if (pixelsSinceTidy < WORTH_IT) return;
    pixelsSinceTidy = 0;
    // Trimming the heap can take a while, so it runs on one of the drawing queues instead of the
    // calling thread.
    Background::Run("drawing 0", [] { malloc_trim(0); });
}

void SvgDrawing::Draw() {
    picture = LevelsOf(*svg, density, forAtlas);
    pixelsSinceTidy += picture.levels[0].size();
}

// If the background thread has already made a texture, the returned `levels` are empty, but the
// size and `isFramed` still hold.
const PictureLevels& SvgDrawing::Finish() {
    std::call_once(once, &SvgDrawing::Draw, this);
    isDone = true;
    return picture;
}

void SvgDrawing::FinishOnOtherCore() {
    std::call_once(once, [this] {
        Draw();
        // Framed images are copied into the atlas later and need no texture here. If there is no
        // second context, `texture` stays null and the levels are kept for `TakeTexture`.
        if (!picture.isFramed) SecondContext::Use([this] { texture = TextureOf(picture); });
        if (texture) picture.levels.clear();
    });
    // Set only after the work, so that `Finish` doesn't block once `IsDone` returns true.
    isDone = true;
}

// Moves the texture to the caller, so call it only once: the levels may have been freed by then.
std::unique_ptr<GpuTexture> SvgDrawing::TakeTexture() {
    if (texture && texture->IsAlive()) return std::move(texture);
    if (texture) Draw();  // the GPU has lost the texture, so rasterise the image again
    return TextureOf(picture);
}

// Rasterises the image on a background thread. Uses at most five threads, and leaves one core free for the main thread.
// These queues are only for images, so that saving the game never waits for them.
void SvgDrawing::Queue(const std::shared_ptr<SvgDrawing>& drawing) {
    // The number of cores may be reported as 0, which gives one queue. 4 cores give three queues,
    // 16 give five.
    static const unsigned QUEUES = std::clamp(std::thread::hardware_concurrency(), 2u, 6u) - 1;
    static unsigned next = 0;
    // A waiting job holds only a weak reference, so dropping the drawing cancels it. Once begun,
    // the job keeps the drawing alive.
    Background::Run("drawing " + std::to_string(next++ % QUEUES), [waiting = std::weak_ptr(drawing)] {
        auto one = waiting.lock();
        if (!one) return;
        one->FinishOnOtherCore();
        // Release the last reference on the main thread, since only the main thread may delete the texture.
        MainThread::Post([last = std::move(one)] {});
    });
}
