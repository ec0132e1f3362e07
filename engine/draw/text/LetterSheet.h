// A cache of letter bitmaps, rasterised for the size at which they are shown and packed into shared textures.
#pragma once

#include <memory>

#include "engine/draw/Texture.h"
#include "engine/draw/text/Font.h"

class LetterSheet {
public:
    struct Letter {
        const Texture* page = nullptr;  // null if nothing is visible, as for a space
        Rect part;                      // texture coordinates of the letter's bitmap on its page
        Rect area;  // where to draw the bitmap, in letter heights, relative to the start of the letter on the baseline
    };

    // `pixels` is the letter height on the screen. The returned bitmap has at least this resolution, up to a limit.
    // `outline` is relative to the letter height.
    static const Letter& Find(const std::shared_ptr<const Font>& font, char32_t letter, float pixels, float outline);
    // Removes all cached letters. Call it before the first frame of a scene: it also creates a few empty textures for
    // new letters, which would slow down a later frame.
    static void BeginAnew();
};
