// The programs that colour pixels on the graphics card, one for each kind of material.
#pragma once

#include "engine/draw/CardTexture.h"
#include "engine/draw/Material.h"

class Shading {
public:
    static constexpr int PAGES = 8;  // textures that one call may show

    // What the next triangles are drawn with. `masks` covers the target, or is none.
    static void Use(const Material& material, int pages, const Matrix& worldToClip, CardTexture* masks);
    // Forgets everything: the card was opened anew.
    static void Reset();
};
