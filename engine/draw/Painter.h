// What everything that is seen is painted with: triangles in the order in which they shall lie on each other, gathered
// into as few calls as pages and materials allow. Depth only orders, so points have none; triangles may face either way.
//
//     painter.Triangles(points, triangles, {.picture = head.get(), .place = object.Place(), .tint = color});
#pragma once

#include <memory>
#include <span>

#include "engine/draw/Artwork.h"
#include "engine/draw/Material.h"

// A corner. The colour is picture × light + (the picture's alpha − picture) × dark, all in straight alpha.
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
    const Texture* texture = nullptr;    // a whole texture instead; with neither of them the surface is white
    const Material* material = nullptr;  // none: plain
    MaskMode mask = MaskMode::Always;
    Matrix place{1};  // takes the points into the world, or onto the screen
    Color tint = WHITE;
};

// The part of the world (or of the screen) that fills the target.
struct View {
    Matrix worldToClip{1};
    int width = 0, height = 0;  // of the target, in pixels

    // Pixels from the lower left corner: the interface, and whatever is drawn over the finished picture.
    static View OfPixels(int width, int height);
};

class Painter {
public:
    // Everything until the next call is seen through this view, in the target (none: the window's picture). Masks and
    // clips start anew.
    void Begin(const View& view, const Texture* target = nullptr);
    void Clear(const Color& color);
    // Sends what is still gathered.
    void End();

    void Triangles(std::span<const Vertex> points, std::span<const uint16_t> triangles, const Brush& brush);
    // The picture (or a white area) over this rectangle of the brush's place.
    void Quad(const Rect& area, const Brush& brush);

    // Only what lies in this rectangle of the target shows, until the clip is taken back. Clips nest.
    void PushClip(const Rect& pixels);
    void PopClip();

    // Between these two calls nothing is shown: the shapes become the masks of this view.
    void BeginMasks();
    void EndMasks();

    // Calls to the graphics card since the frame began.
    int DrawCalls() const;

    Painter();
    ~Painter();

private:
    struct Work;
    std::unique_ptr<Work> work;
};
