/*
 * Keeps an image as straight-alpha pixels in memory, bottom row first, and copies it to the GPU on
 * demand. Decoders deliver the top row first, so `FromSurface` and `ToPng` flip the rows. Each
 * change only widens the `changed` rectangle; `OnGpu` uploads it, premultiplied, when the texture
 * is needed for drawing. Creating a texture thus needs no GPU, which lets worker threads rasterise
 * SVG bands. A render target is the exception: its current image is on the GPU and is read back
 * from there.
 */
#include "engine/draw/Texture.h"

#include <SDL2/SDL_image.h>

#include <bit>
#include <cmath>
#include <future>
#include <stdexcept>
#include <utility>

#include "engine/draw/Graphics.h"
#include "engine/draw/SvgSize.h"
#include "engine/draw/gpu/GpuTexture.h"
#include "engine/scene/Assets.h"

static constexpr int LARGEST = 8192;  // the largest width and height that all common GPUs support

Pixel Pixel::From(const Color& color) {
    const auto byte = [](float part) { return uint8_t(std::lround(std::clamp(part, 0.f, 1.f) * 255)); };
    return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

Texture::Texture(int width, int height, TextureFormat format, TextureFilter filter)
    : filter(filter), width(width), height(height), format(format) {
    if (width < 1 || height < 1 || width > LARGEST || height > LARGEST)
        throw std::invalid_argument("a texture can't have the size " + std::to_string(width) + " × " +
                                    std::to_string(height));
    // In the `Alpha` format the colour is white everywhere and only alpha varies; the setters
    // below keep this rule.
    pixels.assign(size_t(width) * height, format == TextureFormat::Alpha ? Pixel{255, 255, 255, 0} : Pixel{0, 0, 0, 0});
    Changed({0, 0, width, height});
}

Texture::Texture(int width, int height, std::vector<Pixel> given)
    : filter(TextureFilter::Smooth),
      width(width),
      height(height),
      format(TextureFormat::Color),
      pixels(std::move(given)) {
    // The separate test for emptiness refuses a size of 0, for which the counts would match.
    if (pixels.empty() || pixels.size() != size_t(width) * height)
        throw std::invalid_argument("the number of pixels doesn't match the size of the texture");
    Changed({0, 0, width, height});
}

Texture::~Texture() = default;

std::shared_ptr<Texture> Texture::Target(int width, int height) {
    auto texture = std::make_shared<Texture>(width, height);
    texture->isTarget = true;
    return texture;
}

namespace {

struct SurfaceEnd {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, SurfaceEnd>;

std::shared_ptr<Texture> FromSurface(Surface surface) {
    // The converted surface is made before `reset` frees the old one. If loading or conversion
    // fails, the pointer is null and so is the result.
    if (surface && (surface->format->format != SDL_PIXELFORMAT_RGBA32))
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface) return nullptr;
    const int width = surface->w, height = surface->h;
    std::vector<Pixel> pixels;
    pixels.reserve(size_t(width) * height);
    for (int y = height - 1; y >= 0; y--) {
        // Rows are found by `pitch`, since a surface may have padding after each row.
        const auto* row = reinterpret_cast<const Pixel*>(static_cast<char*>(surface->pixels) + y * surface->pitch);
        pixels.insert(pixels.end(), row, row + width);
    }
    return std::make_shared<Texture>(width, height, std::move(pixels));
}

// Reads the size from the PNG file's header, so that a huge image is refused before it is decompressed.
bool HasValidPngSize(std::string_view bytes) {
    // A PNG file stores its width at byte 16 and its height at byte 20, so 24 bytes are enough for
    // both.
    if (bytes.size() < 24 || !bytes.starts_with("\x89PNG")) return false;
    const auto number = [&](int at) {
        uint32_t value = 0;
        // The numbers are big-endian: the bytes 0, 0, 4, 0 give 1024. The cast to `uint8_t` keeps
        // bytes above 127 from becoming negative.
        for (int i = 0; i < 4; i++) value = value << 8 | uint8_t(bytes[at + i]);
        return value;
    };
    const uint32_t width = number(16), height = number(20);
    return width > 0 && height > 0 && width <= LARGEST && height <= LARGEST;
}

}  // namespace

std::shared_ptr<Texture> Texture::FromPng(std::string_view bytes) {
    if (!HasValidPngSize(bytes)) return nullptr;
    return FromSurface(Surface(IMG_LoadPNG_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())))));
}

static std::shared_ptr<Texture> DrawnSvg(const std::string& text, glm::ivec2 size) {
    // The stream refers to the memory of `text` without copying it, so `text` must live until the
    // stream is closed.
    SDL_RWops* source = SDL_RWFromConstMem(text.data(), int(text.size()));
    auto texture = FromSurface(Surface(IMG_LoadSizedSVG_RW(source, size.x, size.y)));
    SDL_RWclose(source);
    return texture;
}

// Rasterising a room's background takes 0.25 s on one core, so several threads rasterise a horizontal band each.
static std::shared_ptr<Texture> DrawnInBands(const std::string& text, glm::ivec2 size, int count) {
    std::vector<std::future<std::shared_ptr<Texture>>> bands;
    // Bands are numbered from the top but started from the bottom one, so that appending them in
    // this order gives rows from the bottom up.
    for (int band = count - 1; band >= 0; band--) {
        // Both borders are rounded the same way, so bands neither overlap nor leave gaps: 10 rows
        // in 4 bands start at 0, 2, 5 and 7.
        const int first = size.y * band / count, rows = size.y * (band + 1) / count - first;
        bands.push_back(
            std::async(std::launch::async, DrawnSvg, BandOfSvg(text, size, first, rows), glm::ivec2(size.x, rows)));
    }
    std::vector<Pixel> pixels;
    pixels.reserve(size_t(size.x) * size.y);
    for (auto& band : bands) {
        const auto drawn = band.get();
        // Leaving early still waits for the remaining threads, because the futures of `std::async`
        // block when they are destroyed.
        if (!drawn) return nullptr;
        const std::vector<Pixel> part = std::move(*drawn).TakePixels();
        pixels.insert(pixels.end(), part.begin(), part.end());
    }
    return std::make_shared<Texture>(size.x, size.y, std::move(pixels));
}

std::shared_ptr<Texture> Texture::FromSvg(const std::string& text, float density) {
    constexpr int PIXELS_OF_A_BAND = 400'000, MOST_BANDS = 4;
    // Rounding up keeps a partly covered last row or column: 100.2 × 50 at density 2 becomes 201 ×
    // 100. A text without a size gives 0 and is refused below.
    const Vector2 exact = glm::ceil(SvgSize(text) * density);
    if (exact.x < 1 || exact.y < 1 || exact.x > LARGEST || exact.y > LARGEST) return nullptr;
    const glm::ivec2 size = exact;
    // A 1000 × 700 image gives 1 and is drawn in one piece; 1920 × 1080 gives 5, limited to 4
    // bands.
    const int bands = std::min(size.x * size.y / PIXELS_OF_A_BAND, MOST_BANDS);
    // At another density, even a single piece goes through `BandOfSvg`, which stretches the whole
    // `viewBox` to the rounded size.
    auto texture = bands > 1 ? DrawnInBands(text, size, bands)
                             : DrawnSvg(density == 1 ? text : BandOfSvg(text, size, 0, size.y), size);
    if (texture) texture->isScaled = true;
    return texture;
}

std::shared_ptr<Texture> Texture::FromFile(const std::string& path) {
    std::string text = Assets::ReadText(path + ".svg");
    CheckSvgTags(text, path + ".svg");
    auto texture = FromSvg(text);
    if (!texture) throw ContentError(path + ".svg: this isn't an SVG image with a size");
    texture->edge = TextureEdge::Repeat;
    return texture;
}

std::string Texture::ToPng() const {
    std::vector<Pixel> rows = GetPixels();
    // Swaps rows from the outside in; with an odd height the middle row stays where it is.
    for (int y = 0; y < height / 2; y++)
        std::swap_ranges(rows.begin() + y * width, rows.begin() + (y + 1) * width,
                         rows.begin() + (height - 1 - y) * width);
    // The surface uses the memory of `rows` directly, so `rows` must not be resized or destroyed
    // before it.
    const Surface surface(
        SDL_CreateRGBSurfaceWithFormatFrom(rows.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32));
    // Room for the uncompressed pixels plus a margin per row and for the file's headers. A 100 ×
    // 100 image gets 40000 + 1600 + 4096 bytes.
    std::string bytes(rows.size() * 4 + size_t(height) * 16 + 4096, '\0');
    SDL_RWops* file = SDL_RWFromMem(bytes.data(), int(bytes.size()));
    // The 0 leaves the stream open, because its position afterwards tells how many bytes were
    // written. On failure the result is an empty string.
    const bool saved = surface && IMG_SavePNG_RW(surface.get(), file, 0) == 0;
    bytes.resize(saved ? size_t(SDL_RWtell(file)) : 0);
    SDL_RWclose(file);
    return bytes;
}

Color Texture::GetPixel(int x, int y) const {
    if (x < 0 || y < 0 || x >= width || y >= height) return CLEAR;
    const size_t at = size_t(y) * width + x;
    // For a target this reads back the whole texture for one pixel, so call `GetPixels` once when
    // several are needed.
    return (isTarget ? GetPixels()[at] : pixels[at]).ToColor();
}

void Texture::SetPixel(int x, int y, const Color& color) {
    if (x < 0 || y < 0 || x >= width || y >= height) return;
    Pixel pixel = Pixel::From(color);
    if (format == TextureFormat::Alpha) pixel = {255, 255, 255, pixel.a};
    pixels[size_t(y) * width + x] = pixel;
    Changed({x, y, x + 1, y + 1});
}

std::vector<Pixel> Texture::GetPixels() const {
    // The GPU holds premultiplied colours, which `Straight` converts back. Before graphics are
    // ready, a target returns its pixels in memory.
    return isTarget && Graphics::Ready() ? Straight(OnGpu().Read()) : pixels;
}

void Texture::SetPixels(std::span<const Pixel> colors) {
    if (colors.size() != pixels.size())
        throw std::invalid_argument("the number of pixels doesn't match the size of the texture");
    std::copy(colors.begin(), colors.end(), pixels.begin());
    if (format == TextureFormat::Alpha)
        for (Pixel& pixel : pixels) pixel = {255, 255, 255, pixel.a};
    Changed({0, 0, width, height});
}

void Texture::SetColumn(int x, std::span<const Pixel> colors) {
    if (x < 0 || x >= width) return;
    // Extra colours are ignored; with too few, the rows above them keep their pixels.
    const int count = std::min(height, int(colors.size()));
    for (int y = 0; y < count; y++) {
        const Pixel& color = colors[y];
        pixels[size_t(y) * width + x] = format == TextureFormat::Alpha ? Pixel{255, 255, 255, color.a} : color;
    }
    Changed({x, 0, x + 1, count});
}

void Texture::Fill(const Color& color) {
    std::ranges::fill(pixels, Pixel::From(format == TextureFormat::Alpha ? WHITE.WithAlpha(color.a) : color));
    Changed({0, 0, width, height});
}

const Texture& White() {
    static const Texture& white = *[] {
        auto texture = new Texture(1, 1);
        texture->Fill(WHITE);
        return texture;
    }();
    return white;
}

void Texture::Changed(const Area& area) {
    // An area without width means that nothing is waiting. Otherwise the result is the rectangle
    // around both areas: pixels (2, 2) and (10, 5) give {2, 2, 11, 6}, including the unchanged
    // pixels between them.
    if (changed.left == changed.right)
        changed = area;
    else
        changed = {std::min(changed.left, area.left), std::min(changed.bottom, area.bottom),
                   std::max(changed.right, area.right), std::max(changed.top, area.top)};
}

GpuTexture& Texture::OnGpu() const {
    // A GPU texture that is no longer alive is replaced, and then everything must be uploaded
    // again, whatever had changed.
    if (!gpuTexture || !gpuTexture->IsAlive()) {
        // Scaled textures get all halved sizes down to 1 pixel: a longest side of 1024 gives 11
        // levels.
        const int levels = isScaled ? std::bit_width(unsigned(std::max(width, height))) : 1;
        gpuTexture = std::make_unique<GpuTexture>(width, height, levels);
        changed = {0, 0, width, height};
    }
    if (changed.left != changed.right) Upload();
    gpuTexture->SetReading(filter, edge);
    return *gpuTexture;
}

// Copies and uploads only a few rows at a time, because allocating a copy of the whole texture is slow.
void Texture::Upload() const {
    constexpr int ROWS = 32;
    // Clears the pending area while taking it, so the next `OnGpu` uploads only later changes.
    const Area area = std::exchange(changed, Area{});
    for (int bottom = area.bottom; bottom < area.top; bottom += ROWS) {
        const int across = area.right - area.left, rows = std::min(ROWS, area.top - bottom);
        std::vector<Pixel> part;
        part.reserve(size_t(across) * rows);
        for (int y = bottom; y < bottom + rows; y++)
            part.insert(part.end(), pixels.begin() + y * width + area.left, pixels.begin() + y * width + area.right);
        // Premultiplying keeps the hidden colours of transparent pixels from bleeding into their
        // neighbours when the texture is smoothed.
        gpuTexture->Write(0, area.left, bottom, across, rows, Premultiplied(std::move(part)));
    }
    // The smaller levels are derived from the full-size one, so this must follow the last strip.
    gpuTexture->MakeSmallerCopies();
}
