// The GPU shaders, one for each kind of material.
#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/gpu/GpuTexture.h"

class Shading {
public:
    // Selects the shader for the triangles that are drawn next, and sets its parameters. `texture` is the OpenGL
    // texture that they show, or 0 for the atlas. `masks` is a texture as large as the target, into which the masks
    // were drawn; null: no masks.
    static void Use(const Material& material, uint32_t texture, const Matrix& worldToClip, GpuTexture* masks);
    // Call it when OpenGL was opened again, since that destroys all compiled shaders.
    static void Reset();
};
