// A texture atlas: large pages that hold many small images, so that hundreds of them are drawn in one call. Each image
// is stored with its edge pixels repeated around it and with its own mipmaps, so that its neighbours never show at its
// edges.
//
// All pages are layers of one texture. Their number depends on the window's size, not on how many images are shown: an
// image that finds no room gets a texture of its own.
#pragma once

#include <cstdint>
#include <memory>

#include "engine/draw/gpu/SvgDrawing.h"

struct AtlasPages;

// An image's place in the atlas. The destructor frees it.
class AtlasPlace {
public:
    // The width of the margin around each image, in pixels. The margin fills one pixel of the smallest mipmap.
    static constexpr int MARGIN = 1 << (PictureLevels::COUNT - 1);
    static int WithMargin(int length);

    // Starts to allocate an atlas of this size on another thread, because it will be needed soon.
    static void Order(int pages, int side);
    // Makes sure that the atlas has at least this size. Returns true if the atlas was replaced by a larger, empty one.
    // Call it between two frames.
    static bool Provide(int pages, int side);
    // Stores the image in the atlas. Returns null if there is no room.
    static std::unique_ptr<AtlasPlace> Take(const PictureLevels& picture);
    // The OpenGL name of the texture that contains all pages.
    static uint32_t OnGpu();
    ~AtlasPlace();

    // Whether the image is still in the atlas. It is lost when the atlas is replaced or OpenGL is opened again.
    bool IsAlive() const;
    int Page() const { return page; }
    const Rect& Area() const { return area; }  // the image's rectangle on the atlas page, from 0 to 1

private:
    std::weak_ptr<AtlasPages> pages;
    int page = 0;
    glm::ivec2 corner{0};
    Rect area;
};
