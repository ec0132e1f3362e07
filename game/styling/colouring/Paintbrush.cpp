#include "game/styling/colouring/Paintbrush.h"

#include "game/core/sound/SoundController.h"

namespace Coloring {

static constexpr float RUBBING_VOLUME = 0.5f;
// Seconds for which the rubbing sound continues after the finger has stopped. A finger that only changes direction also
// stands still for a frame or two.
static constexpr double RUBBING_LINGERS = 0.1;

void Paintbrush::Aim(ColoringPart& part) {
    AimAt(*drawCamera, *part.Object(), part.ColorTexture());
}

void Paintbrush::DrawTo(Vector2 point, const TouchShape& drawArea) {
    if (lastDrawPos && glm::distance(*lastDrawPos, point) * PIXELS_PER_UNIT <= 1) return StopSound();
    const Vector2 from = wasDrawing ? *lastDrawPos : point;
    if (drawArea.Contains(point))
        PlaySound(1 + glm::distance(from, point));
    else
        StopSound();
    if (drawCamera->target) Stamp(from, point);
    lastDrawPos = point;
    wasDrawing = true;
}

void Paintbrush::Lift() {
    wasDrawing = false;
    StopSound();
}

// Draws one step of the stroke immediately. If the camera drew it at the end of the frame, the step could appear in the
// part of the page that is painted next.
void Paintbrush::Stamp(Vector2 from, Vector2 to) {
    const Vector2 line = to - from;
    const float width = drawSize / drawTextureSize;
    for (Sprite* stamp : {circle.Get(), rectangle.Get()}) {
        stamp->SetColor(drawColor);
        stamp->SetMaterial(effect);
    }
    circle->Object()->SetPosition({to, 0});
    circle->Object()->SetLocalScale(width);
    rectangle->Object()->SetPosition({from, 0});
    rectangle->Object()->SetLocalScale({glm::length(line) * PIXELS_PER_UNIT / drawTextureSize, width, 1});
    rectangle->Object()->SetLocalTurn(glm::degrees(std::atan2(line.y, line.x)));
    drawCamera->Draw();
    hasPainted = true;
}

void Paintbrush::PlaySound(float pitch) {
    stopping.Stop();
    if (!rubbing) rubbing = SoundController::PlayLoopSound(Sounds::DrawLoop, {.volume = RUBBING_VOLUME});
    rubbing.SetPitch(pitch);
}

void Paintbrush::StopSound() {
    if (rubbing && !stopping.IsRunning())
        stopping = CallLater(RUBBING_LINGERS, [this] { SoundController::StopLoopSound(rubbing); });
}

}  // namespace Coloring
