// An image in memory, set by code, loaded from a file or drawn by a camera. Rows are counted from the bottom. All
// functions use straight (not premultiplied) alpha. Only the copy on the GPU is premultiplied, which avoids dark edges
// around cut-out shapes. Changed pixels are uploaded when the texture is next drawn, so code can use textures without a
// GPU.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/Values.h"

struct Pixel {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    bool operator==(const Pixel&) const = default;
    static Pixel From(const Color& color);
    Color ToColor() const { return Color::FromBytes(r, g, b, a); }
};

// `Color` has four channels. `Alpha` stores only alpha; its pixels are white and get their colour when they are drawn.
enum class TextureFormat { Color, Alpha };
enum class TextureFilter { Smooth, Point };
enum class TextureEdge { Clamp, Repeat };

class GpuTexture;

class Texture {
public:
    // The new texture is transparent.
    Texture(int width, int height, TextureFormat format = TextureFormat::Color,
            TextureFilter filter = TextureFilter::Smooth);
    // The number of pixels must match the size. The bottom row comes first.
    Texture(int width, int height, std::vector<Pixel> pixels);
    ~Texture();
    Texture(const Texture&) = delete;

    // Null if the data is damaged or the image is too large. `ToPng` returns an empty text on failure.
    static std::shared_ptr<Texture> FromPng(std::string_view bytes);
    std::string ToPng() const;
    // Rasterises the image at its authored size times `density`.
    static std::shared_ptr<Texture> FromSvg(const std::string& text, float density = 1);
    // The folder of textures for materials, which refer to them by name. These textures repeat beyond their edges and
    // aren't put into the atlas.
    static constexpr std::string_view FOLDER = "textures";
    static std::shared_ptr<Texture> FromFile(const std::string& path);
    // Creates a texture for cameras to draw into. It keeps its contents until it is cleared.
    static std::shared_ptr<Texture> Target(int width, int height);
    bool IsTarget() const { return isTarget; }

    int Width() const { return width; }
    int Height() const { return height; }

    // Outside the texture, reading returns a transparent colour, and writing does nothing.
    Color GetPixel(int x, int y) const;
    void SetPixel(int x, int y, const Color& color);
    // All pixels, bottom row first. What a camera has drawn is read back from the GPU.
    std::vector<Pixel> GetPixels() const;
    std::vector<Pixel> TakePixels() && { return std::move(pixels); }
    void SetPixels(std::span<const Pixel> colors);
    void SetColumn(int x, std::span<const Pixel> colors);
    void Fill(const Color& color);

    TextureFilter filter;
    TextureEdge edge = TextureEdge::Clamp;

    // For `Painter`: the copy on the GPU, with all changes uploaded.
    GpuTexture& OnGpu() const;

private:
    struct Area {
        int left = 0, bottom = 0, right = 0, top = 0;
    };
    void Changed(const Area& area);
    void Upload() const;

    int width, height;
    TextureFormat format;
    bool isTarget = false;
    bool isScaled = false;  // true: the texture is also drawn much smaller, so it needs mipmaps
    std::vector<Pixel> pixels;
    mutable Area changed;
    mutable std::unique_ptr<GpuTexture> gpuTexture;
};

// A white pixel, for surfaces without an image.
const Texture& White();
