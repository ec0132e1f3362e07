// Turns an SVG text into what the graphics card needs. That takes milliseconds, so it is begun on another core as soon
// as somebody knows that the picture will be wanted. Who needs it sooner does it himself, or waits for it: the pixels
// are the same either way.
#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/draw/card/CardTexture.h"

// A picture and its smaller copies, each half as large as the one before; premultiplied, the lowest row first.
struct PictureLevels {
    static constexpr int COUNT = 4;  // down to an eighth

    int width = 1, height = 1;  // of the picture itself
    bool isFramed = false;      // for the atlas: with its edge repeated around it
    std::vector<std::vector<Pixel>> levels;

    glm::ivec2 WholeSize() const;  // with its frame
    // The picture itself as a share of a texture, where the whole of it was written at this corner.
    Rect Area(glm::ivec2 corner, glm::ivec2 textureSize) const;
};

class SvgDrawing {
public:
    SvgDrawing(std::shared_ptr<const std::string> svg, float density, bool forAtlas)
        : density(density), svg(std::move(svg)), forAtlas(forAtlas) {}
    // Nothing is drawn for one that is gone before its turn.
    static void Queue(const std::shared_ptr<SvgDrawing>& drawing);
    // When none is at work: the memory in which they drew goes back to the system.
    static void TidyUp();

    bool IsDone() const { return isDone; }
    const PictureLevels& Finish();
    // Once it is finished: the picture in a texture of its own. Unless it is for the atlas, the other core has made
    // that already, and kept no levels.
    std::unique_ptr<CardTexture> TakeTexture();

    const float density;  // pixels drawn for an authored one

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
