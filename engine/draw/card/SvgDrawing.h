// Rasterises an SVG image for the GPU. That takes milliseconds, so it is started on another thread as soon as the image
// is known to be needed. `Finish` rasterises it on the calling thread if it hasn't been started, and otherwise waits
// for it.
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
    bool isFramed = false;      // for the atlas: with its edge pixels repeated around it
    std::vector<std::vector<Pixel>> levels;

    glm::ivec2 WholeSize() const;  // size including the frame
    // The rectangle of the image without its frame, from 0 to 1, in a texture of this size in which the whole was
    // written at `corner`.
    Rect Area(glm::ivec2 corner, glm::ivec2 textureSize) const;
};

class SvgDrawing {
public:
    SvgDrawing(std::shared_ptr<const std::string> svg, float density, bool forAtlas)
        : density(density), svg(std::move(svg)), forAtlas(forAtlas) {}
    // Starts rasterising on another thread. Skipped if the drawing is destroyed before its turn.
    static void Queue(const std::shared_ptr<SvgDrawing>& drawing);
    // Returns the memory that rasterising has used to the system. Call it while no thread is rasterising.
    static void TidyUp();

    bool IsDone() const { return isDone; }
    const PictureLevels& Finish();
    // Call it when the drawing is done: returns the image as a texture of its own. Unless it is for the atlas, the
    // other thread has already created the texture and freed the levels.
    std::unique_ptr<CardTexture> TakeTexture();

    const float density;  // pixels per authored pixel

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
