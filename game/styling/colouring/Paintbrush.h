// Puts colour on one part of a picture. A step of a stroke is two stamps, a circle at the finger and a rectangle back
// to where it was, which a camera draws into the part's colour texture. No pixel is touched by the processor.
#pragma once

#include <optional>

#include "engine/audio/Voice.h"
#include "engine/draw/Sprite.h"
#include "game/styling/colouring/Picture.h"

namespace Coloring {

class Paintbrush : public Component {
public:
    Needed<Camera> drawCamera;         // never clears, and sees the stamps alone
    Needed<Sprite> circle, rectangle;  // the rectangle hangs by its left edge
    float drawTextureSize = 128;       // pixels of their pictures
    AUTHORED(Component, drawCamera, circle, rectangle, drawTextureSize)

    float drawSize = 48;  // pixels across
    Color drawColor;
    std::shared_ptr<Material> effect;  // in place of the colour

    // Until then strokes leave nothing.
    void Aim(ColoringPart& part);
    // Begins a stroke, or goes on with it. It is heard while the point lies in `drawArea`.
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
