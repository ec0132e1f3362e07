// The programs that colour pixels on the graphics card, one for each kind of material.
#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/card/CardTexture.h"

class Shading {
public:
    // What the next triangles are drawn with. They show this texture, or pages of the atlas if it is 0. `masks` covers
    // the target, or is none.
    static void Use(const Material& material, uint32_t texture, const Matrix& worldToClip, CardTexture* masks);
    // Forgets everything: the card was opened anew.
    static void Reset();
};
