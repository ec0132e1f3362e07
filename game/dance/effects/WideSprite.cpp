/*
 * Draws a sprite's image with a stretched strip on either side. `Extents` widens the image's
 * rectangle evenly to `width`, and `Paint` fills the added space.
 */
#include "game/dance/effects/WideSprite.h"

#include <algorithm>

Rect WideSprite::Extents() const {
    const Rect image = Sprite::Extents();
    // An image from -3 to 3 with `width` 10 gets an edge of 2 and spans -5 to 5. A smaller `width`
    // never crops the image.
    const float edge = std::max(0.f, (width - image.width) / 2);
    return {image.x - edge, image.y, image.width + 2 * edge, image.height};
}

void WideSprite::Paint(Painter& painter) const {
    if (!Picture()) return;
    const Rect image = Sprite::Extents(), whole = Extents();
    const float low = image.y, high = image.y + image.height;
    const float left = image.x, right = image.x + image.width, farRight = whole.x + whole.width;
    // The outer corners repeat the texture coordinates 0 and 1 of the image's own edge, so its
    // outermost colours are drawn out sideways.
    const Vertex corners[] = {{{left, low}, {0, 0}},     {{left, high}, {0, 1}},    {{right, low}, {1, 0}},
                              {{right, high}, {1, 1}},   {{whole.x, low}, {0, 0}},  {{whole.x, high}, {0, 1}},
                              {{farRight, low}, {1, 0}}, {{farRight, high}, {1, 1}}};
    // The image itself comes first, because the painter derives the image's resolution from the first triangle.
    static constexpr uint16_t TRIANGLES[] = {0, 2, 1, 1, 2, 3, 4, 0, 5, 5, 0, 1, 2, 6, 3, 3, 6, 7};
    Brush brush = TheBrush();
    brush.picture = Picture().get();
    painter.Triangles(corners, TRIANGLES, brush);
}
