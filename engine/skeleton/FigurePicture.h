// Draws a skeleton. `Figure` adds this component automatically; a scene file needs to list it only to set its order,
// mask, material or colour. The triangles are only built when the skeleton is drawn.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/skeleton/SkeletonMesh.h"

class Figure;

class FigurePicture : public Renderer {
public:
    AUTHORED(Renderer)

    void Paint(Painter& painter) const override;
    void Prepare(float scale) const override;
    // The triangles as last drawn, in world units.
    const SkeletonMesh& Mesh() const { return mesh; }

protected:
    Rect Extents() const override;

private:
    friend class Figure;
    Figure* TheFigure() const;

    // Set if this component draws only some slots of another object's skeleton. Null: it draws the skeleton of its own
    // object.
    Ref<Figure> figure;
    int firstSlot = 0, lastSlot = 10000;
    mutable SkeletonMesh mesh;
    mutable int built = 0;
};
