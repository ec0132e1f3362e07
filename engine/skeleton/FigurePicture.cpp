#include "engine/skeleton/FigurePicture.h"

#include "engine/scene/SceneObject.h"
#include "engine/skeleton/Figure.h"

Figure* FigurePicture::TheFigure() const {
    return figure ? figure.Get() : Get<Figure>();
}

void FigurePicture::Paint(Painter& painter) const {
    Figure* owner = TheFigure();
    if (!owner) return;
    if (built != owner->changes) {
        built = owner->changes;
        mesh.Build(owner->Pose(), firstSlot, lastSlot);
    }
    Brush brush = TheBrush();
    brush.place = glm::scale(brush.place, Vector3(Enlargement()));
    mesh.Paint(painter, brush);
}

// Prepares all images of the skin, not only the visible ones: a pet that blinks needs other eyes in the next frame.
void FigurePicture::Prepare(float scale) const {
    Figure* owner = TheFigure();
    if (owner && owner->motion) owner->motion->pose.PreparePictures(scale);
}

// Returns the bounds of the set-up pose (the pose without any clip). The triangles of the current pose aren't built
// while the skeleton is outside the view, so their bounds might never enter the view again.
Rect FigurePicture::Extents() const {
    Figure* owner = TheFigure();
    if (!owner) return {};
    const Rect& units = owner->Data().extents;
    const float size = Enlargement();
    return {units.x * size, units.y * size, units.width * size, units.height * size};
}
