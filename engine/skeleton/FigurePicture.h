// Draws a skeleton. `Figure` adds it automatically; a scene file only lists it to set its order, mask, material or
// colour. The triangles are only built when it is drawn.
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

    Ref<Figure> figure;  // the skeleton of which this draws a part; null: all of the one on the same object
    int firstSlot = 0, lastSlot = 10000;
    mutable SkeletonMesh mesh;
    mutable int built = 0;
};
