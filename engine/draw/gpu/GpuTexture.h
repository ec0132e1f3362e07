// An OpenGL texture. Its pixels are premultiplied, and its rows are counted from the bottom. Only engine/draw uses it.
// It is lost when OpenGL is closed, even if OpenGL is opened again; see `IsAlive`.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/Texture.h"

class GpuTexture {
public:
    // With `levels` above 1, the texture has mipmaps.
    GpuTexture(int width, int height, int levels = 1);
    ~GpuTexture();
    GpuTexture(const GpuTexture&) = delete;

    bool IsAlive() const;
    uint32_t Name() const { return name; }
    int Width() const { return width; }
    int Height() const { return height; }

    void Write(int level, int x, int y, int width, int height, std::span<const Pixel> premultiplied);
    // Generates the mipmaps from the first level.
    void MakeSmallerCopies();
    void SetReading(TextureFilter filter, TextureEdge edge);

    // A frame buffer that draws into this texture.
    uint32_t FrameBuffer();
    std::vector<Pixel> Read();

private:
    int width, height, levels;
    uint32_t name = 0, frameBuffer = 0;
    int openingNumber;
    int reading = -1;  // last filter and edge mode, combined into one number; -1: not set yet
};

std::vector<Pixel> Premultiplied(std::vector<Pixel> pixels);
std::vector<Pixel> Straight(std::vector<Pixel> pixels);
