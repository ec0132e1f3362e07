/*
 * Paints a picture as one quad. Its rectangle is the picture's extents with offset and size both
 * multiplied by the enlargement, so the pivot stays in place. Without a picture, nothing is
 * painted.
 */
#include "engine/draw/Sprite.h"

#include "engine/scene/SceneObject.h"

void Sprite::SetPicture(std::shared_ptr<Artwork> newPicture) {
    if (picture == newPicture) return;
    picture = std::move(newPicture);
    Reshaped();
}

Rect Sprite::Extents() const {
    if (!picture) return {};
    const Rect units = picture->Extents();
    const float enlargement = Enlargement();
    return {units.x * enlargement, units.y * enlargement, units.width * enlargement, units.height * enlargement};
}

void Sprite::Paint(Painter& painter) const {
    if (!picture) return;
    Brush brush = TheBrush();
    brush.picture = picture.get();
    painter.Quad(Extents(), brush);
}
