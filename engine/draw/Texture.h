// Pixels that can be drawn: made by code, read from a file, or drawn into by a camera. Rows count from below, and alpha
// is straight in every call; what the graphics card gets is premultiplied, so that cut-out edges stay clean. A change
// is uploaded with the next drawing, and only the part that changed. Works without any graphics card until it is drawn.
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

// All four channels, or white with an alpha that is tinted when it is shown.
enum class TextureFormat { Color, Alpha };
enum class TextureFilter { Smooth, Point };
enum class TextureEdge { Clamp, Repeat };

class CardTexture;

class Texture {
public:
    // Clear at first.
    Texture(int width, int height, TextureFormat format = TextureFormat::Color,
            TextureFilter filter = TextureFilter::Smooth);
    // As many as it has, the lowest row first.
    Texture(int width, int height, std::vector<Pixel> pixels);
    ~Texture();
    Texture(const Texture&) = delete;

    // None if the bytes are broken or the picture is larger than any of ours could be.
    static std::shared_ptr<Texture> FromPng(std::string_view bytes);
    static std::shared_ptr<Texture> FromJpeg(std::string_view bytes);
    std::string ToPng() const;
    // Drawn at its authored size times `density`.
    static std::shared_ptr<Texture> FromSvg(const std::string& text, float density = 1);
    // Stays alone and repeats beyond its edges: for the materials that name it.
    static constexpr std::string_view FOLDER = "textures";
    static std::shared_ptr<Texture> FromFile(const std::string& path);
    // One that cameras draw into. It keeps what was drawn until it is cleared.
    static std::shared_ptr<Texture> Target(int width, int height);
    bool IsTarget() const { return isTarget; }

    int Width() const { return width; }
    int Height() const { return height; }

    // Outside the picture: clear, and nothing is written.
    Color GetPixel(int x, int y) const;
    void SetPixel(int x, int y, const Color& color);
    // All of them, the lowest row first. What a camera drew is read back.
    std::vector<Pixel> GetPixels() const;
    std::vector<Pixel> TakePixels() && { return std::move(pixels); }
    void SetPixels(std::span<const Pixel> colors);
    void SetColumn(int x, std::span<const Pixel> colors);
    void Fill(const Color& color);

    TextureFilter filter;
    TextureEdge edge = TextureEdge::Clamp;

    // For the painter alone: what the graphics card has of it, with every change uploaded.
    CardTexture& OnCard() const;

private:
    struct Area {
        int left = 0, bottom = 0, right = 0, top = 0;
    };
    void Changed(const Area& area);
    void Upload() const;

    int width, height;
    TextureFormat format;
    bool isTarget = false;
    bool isScaled = false;  // drawn much smaller than it is, too: it needs smaller copies
    std::vector<Pixel> pixels;
    mutable Area changed;
    mutable std::unique_ptr<CardTexture> card;
};

// One white pixel: what shows where a surface has no picture.
const Texture& White();
