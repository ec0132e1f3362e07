// Rasterises an SVG image for the GPU. That takes milliseconds, so it is started on another thread as soon as the image
// is known to be needed. `Finish` waits for that thread, or rasterises the image itself if the thread hasn't begun.
#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/draw/gpu/GpuTexture.h"

// An image with its mipmaps, each half as large as the one before. Pixels are premultiplied, bottom row first.
struct PictureLevels {
    static constexpr int COUNT = 4;  // the full-size image and three smaller versions

    int width = 1, height = 1;  // size in pixels, without the border that images in the atlas have
    bool isFramed = false;      // whether there is a border that repeats the image's edge pixels, as the atlas needs
    std::vector<std::vector<Pixel>> levels;

    glm::ivec2 WholeSize() const;  // size in pixels, including the border that images in the atlas have
    // Returns the texture coordinates (0 to 1) of the image without its border. `corner` is the border's lower left
    // corner, in pixels.
    Rect Area(glm::ivec2 corner, glm::ivec2 textureSize) const;
};

class SvgDrawing {
public:
    SvgDrawing(std::shared_ptr<const std::string> svg, float density, bool forAtlas)
        : density(density), svg(std::move(svg)), forAtlas(forAtlas) {}
    // Starts rasterising on another thread. Does nothing if the drawing is destroyed before a thread is free.
    static void Queue(const std::shared_ptr<SvgDrawing>& drawing);
    // Returns freed memory to the operating system. Call it when no image is being rasterised.
    static void TidyUp();

    bool IsDone() const { return isDone; }
    const PictureLevels& Finish();
    // Returns the image as a separate texture, outside the atlas. Call it after `Finish`.
    std::unique_ptr<GpuTexture> TakeTexture();

    const float density;  // pixels on the GPU per pixel of the SVG file

private:
    void Draw();
    void FinishOnOtherCore();

    std::shared_ptr<const std::string> svg;
    bool forAtlas;
    std::once_flag once;
    std::atomic<bool> isDone = false;
    PictureLevels picture;
    std::unique_ptr<GpuTexture> texture;
};
