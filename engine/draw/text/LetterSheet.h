// Letters drawn for the size at which they are shown, side by side on shared textures. A letter is drawn once and found
// again by everybody.
#pragma once

#include <memory>

#include "engine/draw/Texture.h"
#include "engine/draw/text/Font.h"

class LetterSheet {
public:
    struct Letter {
        const Texture* page = nullptr;  // none: there is nothing to see, as in a space
        Rect part;                      // of the page, from 0 to 1
        Rect area;                      // around the pen, in letter heights
    };

    // `pixels` is the letter height on the screen. What comes back is at least as sharp, up to a sensible size, and the
    // outline as thick as wanted, in letter heights.
    static const Letter& Find(const std::shared_ptr<const Font>& font, char32_t letter, float pixels, float outline);
    // Before the first picture of a scene. Letters are drawn again as they are asked for; a few empty pages lie ready
    // on the card, since making one may take longer than a frame.
    static void BeginAnew();
};
