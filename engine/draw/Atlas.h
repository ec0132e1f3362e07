// Large shared pages that hold many small pictures, so that hundreds of them are drawn in a single call. Each picture
// lies there with its edge repeated around it and with smaller copies of its own: nothing of a neighbour shines in, at
// any size.
//
// All pages are layers of one texture on the graphics card, which grows when they are full.
#pragma once

#include <cstdint>
#include <memory>

#include "engine/draw/Easel.h"

class AtlasPage;

// A picture's place in the atlas, free for others again when this goes.
class AtlasPlace {
public:
    static constexpr int MARGIN = 1 << (PictureLevels::COUNT - 1);  // a pixel of the smallest copy
    static int WithMargin(int length);

    // `makeRoom` is asked to give places back before a new page is begun.
    static std::unique_ptr<AtlasPlace> Take(const PictureLevels& picture, void (*makeRoom)());
    static bool Fits(int width, int height);
    // The texture of all pages.
    static uint32_t OnCard();
    ~AtlasPlace();

    // False once the card was opened anew.
    bool IsAlive() const;
    int Page() const;
    const Rect& Area() const { return area; }  // of the picture itself, as a share of the page

private:
    std::shared_ptr<AtlasPage> page;
    int slot = 0;
    Rect area;
};
