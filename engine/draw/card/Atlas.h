// Large shared pages that hold many small pictures, so that hundreds of them are drawn in a single call. Each picture
// lies there with its edge repeated around it and with smaller copies of its own: nothing of a neighbour shines in, at
// any size.
//
// All pages are layers of one texture on the graphics card. It has as many as the window's size calls for, and never
// grows with what is shown: a picture that finds no place gets a texture of its own.
#pragma once

#include <cstdint>
#include <memory>

#include "engine/draw/card/SvgDrawing.h"

struct AtlasPages;

// A picture's place in the atlas, free for others again when this goes.
class AtlasPlace {
public:
    static constexpr int MARGIN = 1 << (PictureLevels::COUNT - 1);  // a pixel of the smallest copy
    static int WithMargin(int length);

    // So much room will be needed: another core makes it meanwhile.
    static void Order(int pages, int side);
    // Between two pictures of the screen. With less room than this the atlas begins anew, empty, and says so.
    static bool Provide(int pages, int side);
    // None if there is no room.
    static std::unique_ptr<AtlasPlace> Take(const PictureLevels& picture);
    // The texture of all pages.
    static uint32_t OnCard();
    ~AtlasPlace();

    // False once the atlas has begun anew, or the card was opened anew.
    bool IsAlive() const;
    int Page() const { return page; }
    const Rect& Area() const { return area; }  // of the picture itself, as a share of the page

private:
    std::weak_ptr<AtlasPages> pages;
    int page = 0;
    glm::ivec2 corner{0};
    Rect area;
};
