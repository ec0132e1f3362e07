// Paints colour on one part of a picture. Each step of a stroke consists of two stamps: a circle at the finger, and a
// rectangle between it and the previous position. A camera draws them into the part's colour texture, so the GPU does
// all the work.
#pragma once

#include <optional>

#include "engine/audio/Voice.h"
#include "engine/draw/Sprite.h"
#include "game/styling/colouring/Picture.h"

namespace Coloring {

class Paintbrush : public Component {
public:
    Needed<Camera> drawCamera;         // draws each stroke over the earlier ones, so it must not clear its texture
    Needed<Sprite> circle, rectangle;  // the rectangle's pivot is its left edge
    float drawTextureSize = 128;       // width and height in pixels of the images of `circle` and `rectangle`
    AUTHORED(Component, drawCamera, circle, rectangle, drawTextureSize)

    float drawSize = 48;  // diameter of the brush in pixels
    Color drawColor;
    std::shared_ptr<Material> effect;  // if set, the brush paints with this material instead of `drawColor`

    // Selects the part to paint. Before the first call, strokes have no effect.
    void Aim(ColoringPart& part);
    // Starts or continues a stroke. The rubbing sound plays while the point is inside `drawArea`.
    void DrawTo(Vector2 point, const TouchShape& drawArea);
    void Lift();

    bool IsDown() const { return wasDrawing; }
    bool HasPainted() const { return hasPainted; }

private:
    void Stamp(Vector2 from, Vector2 to);
    void PlaySound(float pitch);
    void StopSound();

    std::optional<Vector2> lastDrawPos;
    bool wasDrawing = false, hasPainted = false;
    Voice rubbing;
    SequenceHandle stopping;
};

}  // namespace Coloring
