// What everything that is seen is painted with: triangles in the order in which they shall lie on each other, gathered
// into as few calls as textures and materials allow. Depth only orders, so points have none; triangles may face either
// way.
//
//     painter.Triangles(points, triangles, {.picture = head.get(), .place = Object()->WorldMatrix(), .tint = color});
#pragma once

#include <memory>
#include <span>

#include "engine/draw/Artwork.h"
#include "engine/draw/Material.h"

// A corner. Its colour is picture × light + (the picture's alpha − picture) × dark.
struct Vertex {
    Vector2 position;
    Vector2 texturePoint;  // in the picture: (0, 0) is its lower left corner, (1, 1) the upper right one
    Pixel light{255, 255, 255, 255};
    Pixel dark{0, 0, 0, 255};
};

enum class MaskMode { Always, InsideMasks };

// What a few triangles are painted with.
struct Brush {
    const Artwork* picture = nullptr;
    const Texture* texture = nullptr;    // instead of it; with neither, the material's `_MainTex` or white
    Rect part{0, 0, 1, 1};               // of the texture
    const Material* material = nullptr;  // none: plain
    MaskMode mask = MaskMode::Always;
    Matrix place{1};  // takes the points into the world, or onto the screen
    Color tint = WHITE;
};

// The part of the world that fills the target.
struct View {
    Matrix worldToClip{1};
    int width = 0, height = 0;  // of the target, in pixels

    static View Of(const Rect& sight, int width, int height);
    // For the interface, and for whatever is drawn over the finished picture: pixels from the lower left corner.
    static View OfPixels(int width, int height);
};

class Painter {
public:
    Painter();
    ~Painter();

    // From here on everything is seen through this view, in this target (none: the window). Masks and clips start anew.
    void Begin(const View& view, const Texture* target = nullptr);
    void Clear(const Color& color);
    // Sends what is still gathered.
    void End();

    void Triangles(std::span<const Vertex> points, std::span<const uint16_t> triangles, const Brush& brush);
    // The picture, or a white area, over this rectangle of the brush's place.
    void Quad(const Rect& area, const Brush& brush);

    // Only what lies in this rectangle of the target shows, until the clip is taken back. Clips nest.
    void PushClip(const Rect& pixels);
    void PopClip();
    // Everything until it is taken back is more transparent by this factor. Fades nest.
    void PushFade(float alpha) { fades.push_back(Fade() * alpha); }
    void PopFade() { fades.pop_back(); }

    // What is painted between these two calls isn't shown: its shapes become the masks of this view.
    void BeginMasks();
    void EndMasks();

    // How many pixels of the target one unit of the world covers.
    float PixelsPerUnit() const;
    // Calls to the graphics card since this was last asked.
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
    // What all of these have in common: a material (or the plain ones), and a texture (or the atlas).
    const Material* material = nullptr;
    uint32_t texture = 0;

    std::unique_ptr<CardTexture> masks;
    bool hasMasks = false, makesMasks = false;

    uint32_t cornersOnCard = 0, trianglesOnCard = 0, layout = 0;
    int drawCalls = 0;
};
