// Draws triangles that a scene file or code defines; by default a square of one unit. The triangles show an image, or
// the material's texture `_MainTex`. For a repeating pattern, use the texture, since images can't repeat.
#pragma once

#include <vector>

#include "engine/draw/Renderer.h"

class Mesh : public Renderer {
public:
    const std::vector<Vector2>& Points() const { return points; }
    // `SetTexturePoints` takes one texture coordinate for each point, `SetTriangles` three point indices for each
    // triangle. All of them may be set again in every frame.
    void SetPoints(std::vector<Vector2> points);
    void SetTexturePoints(std::vector<Vector2> points) { texturePoints = std::move(points); }
    void SetTriangles(std::vector<int> corners) { triangles = std::move(corners); }

    void SetPicture(std::shared_ptr<Artwork> newPicture) { picture = std::move(newPicture); }
    // Sets the texture for this mesh only, not for others that share its material.
    void SetTexture(std::shared_ptr<Texture> texture) { OwnMaterial().SetTexture("_MainTex", std::move(texture)); }

    void Paint(Painter& painter) const override;
    void Prepare(float) const override {
        if (picture) picture->Prepare();
    }

    AUTHORED(Renderer, points, texturePoints, triangles, picture)

protected:
    Rect Extents() const override;

private:
    std::vector<Vector2> points{{-0.5f, -0.5f}, {0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, 0.5f}};
    std::vector<Vector2> texturePoints{{0, 0}, {1, 0}, {0, 1}, {1, 1}};
    std::vector<int> triangles{0, 1, 2, 2, 1, 3};
    std::shared_ptr<Artwork> picture;
};
