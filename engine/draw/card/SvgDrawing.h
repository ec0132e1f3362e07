// Rasterises an SVG image for the GPU. That takes milliseconds, so it is started on another thread as soon as the image
// is known to be needed. `Finish` waits for that thread, or rasterises the image itself if the thread hasn't begun.
#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/draw/card/CardTexture.h"

// An image with its mipmaps, each half as large as the one before. Pixels are premultiplied, bottom row first.
struct PictureLevels {
    static constexpr int COUNT = 4;  // the smallest level has an eighth of the width

    int width = 1, height = 1;  // size of the image itself
    bool isFramed = false;      // whether the image's edge pixels are repeated around it, as the atlas needs
    std::vector<std::vector<Pixel>> levels;

    glm::ivec2 WholeSize() const;  // size including the repeated edge pixels
    // Returns the image's texture coordinates, from 0 to 1, without the repeated edge pixels around it. `corner` is the
    // lower left corner of these edge pixels in a texture of the size `textureSize`.
    Rect Area(glm::ivec2 corner, glm::ivec2 textureSize) const;
};

class SvgDrawing {
public:
    SvgDrawing(std::shared_ptr<const std::string> svg, float density, bool forAtlas)
        : density(density), svg(std::move(svg)), forAtlas(forAtlas) {}
    // Starts rasterising on another thread. Does nothing if the drawing is destroyed before a thread is free.
    static void Queue(const std::shared_ptr<SvgDrawing>& drawing);
    // Gives the memory that rasterising has used back to the operating system. Call it while no thread is rasterising.
    static void TidyUp();

    bool IsDone() const { return isDone; }
    const PictureLevels& Finish();
    // Returns the image as a texture of its own. Call it after `Finish`. The other thread has usually created the
    // texture already, except for images that were meant for the atlas.
    std::unique_ptr<CardTexture> TakeTexture();

    const float density;  // pixels on the GPU per pixel of the SVG file

private:
    void Draw();
    void FinishOnOtherCore();

    std::shared_ptr<const std::string> svg;
    bool forAtlas;
    std::once_flag once;
    std::atomic<bool> isDone = false;
    PictureLevels picture;
    std::unique_ptr<CardTexture> texture;
};
