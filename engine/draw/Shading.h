// The GPU shaders, one for each kind of material.
#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/card/CardTexture.h"

class Shading {
public:
    // Selects the shader and its parameters for the following triangles. They show this texture, or pages of the atlas
    // if it is 0. `masks` has the size of the target; null: no masks.
    static void Use(const Material& material, uint32_t texture, const Matrix& worldToClip, CardTexture* masks);
    // Forgets all shaders, because OpenGL was opened again.
    static void Reset();
};
