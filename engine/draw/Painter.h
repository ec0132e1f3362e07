// Draws triangles in the order in which they are passed, so later ones cover earlier ones. It batches them into as few
// draw calls as textures and materials allow. There is no depth buffer, and triangles may face either way.
//
//     painter.Triangles(points, triangles, {.picture = head.get(), .place = Object()->WorldMatrix(), .tint = color});
#pragma once

#include <memory>
#include <span>

#include "engine/draw/Artwork.h"
#include "engine/draw/Material.h"

// A vertex. White pixels of the texture are drawn in the colour `light`, black ones in the colour `dark`.
struct Vertex {
    Vector2 position;
    Vector2 texturePoint;  // texture coordinate from (0, 0), the image's lower left corner, to (1, 1)
    Pixel light{255, 255, 255, 255};
    Pixel dark{0, 0, 0, 255};
};

enum class MaskMode { Always, InsideMasks };

// The image, material and transform of a group of triangles.
struct Brush {
    const Artwork* picture = nullptr;
    // Used if `picture` is null. If both are null, the material's `_MainTex` is shown, or white.
    const Texture* texture = nullptr;
    Rect part{0, 0, 1, 1};               // the part of the texture to show
    const Material* material = nullptr;  // null: the plain material
    MaskMode mask = MaskMode::Always;
    Matrix place{1};  // transforms the points to world units or pixels
    Color tint = WHITE;
};

// The rectangle of the world to draw, and the size of the screen or texture that it fills.
struct View {
    Matrix worldToClip{1};
    int width = 0, height = 0;  // size of the target in pixels

    static View Of(const Rect& sight, int width, int height);
    // For the interface and overlays: world units are pixels, counted from the lower left corner.
    static View OfPixels(int width, int height);
};

class Painter {
public:
    Painter();
    ~Painter();

    // From now on, draws what this view shows into the target, or to the screen if the target is null. Ends all masks,
    // clips and fades.
    void Begin(const View& view, const Texture* target = nullptr);
    void Clear(const Color& color);
    // Draws the triangles that are still in the batch.
    void End();

    void Triangles(std::span<const Vertex> points, std::span<const uint16_t> triangles, const Brush& brush);
    // Fills `area` with the brush's image, or with its tint if it has no image.
    void Quad(const Rect& area, const Brush& brush);

    // Until `PopClip`, only pixels inside this rectangle of the target are drawn. Clips can be nested.
    void PushClip(const Rect& pixels);
    void PopClip();
    // Until `PopFade`, the alpha of everything that is drawn is multiplied by this factor. Fades can be nested.
    void PushFade(float alpha) { fades.push_back(Fade() * alpha); }
    void PopFade() { fades.pop_back(); }

    // What is drawn between `BeginMasks` and `EndMasks` isn't visible but forms a mask. After that, triangles with
    // `MaskMode::InsideMasks` are drawn only where the mask is opaque.
    void BeginMasks();
    void EndMasks();

    // The number of pixels per world unit in the current view.
    float PixelsPerUnit() const;
    // The number of draw calls since this function was last called.
    int TakeDrawCalls();

private:
    struct Corner;
    void Send();
    void UseTarget();
    float Fade() const { return fades.empty() ? 1 : fades.back(); }

    View view;
    const Texture* target = nullptr;
    std::vector<Rect> clips;
    std::vector<float> fades;

    std::vector<Corner> corners;
    std::vector<uint32_t> triangles;
    // All triangles that are waiting to be drawn use this texture and this material. Null stands for all plain
    // materials.
    const Material* material = nullptr;
    uint32_t texture = 0;  // 0: the atlas

    std::unique_ptr<GpuTexture> masks;
    bool hasMasks = false, makesMasks = false;

    uint32_t cornersOnGpu = 0, trianglesOnGpu = 0, layout = 0;
    int drawCalls = 0;
};
