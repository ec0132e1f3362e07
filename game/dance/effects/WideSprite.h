// A sprite whose left and right edges are stretched outwards, for a picture in front of a plain colour that fills the
// whole window. Only the middle needs an image, which saves several megabytes.
#pragma once

#include "engine/draw/Sprite.h"

class WideSprite : public Sprite {
public:
    float width = 0;  // width including the stretched edges, in world units at scale 1
    AUTHORED(Sprite, width)

    void Paint(Painter& painter) const override;

protected:
    Rect Extents() const override;
};
