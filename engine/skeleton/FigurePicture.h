// What is seen of a figure. It adds itself to the figure's object; it is authored there only to set order, mask,
// material or colour. Its triangles are built when somebody looks.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/skeleton/SkeletonMesh.h"

class Figure;

class FigurePicture : public Renderer {
public:
    AUTHORED(Renderer)

    void Paint(Painter& painter) const override;
    void Prepare(float scale) const override;
    // As they were painted last, in units of the world.
    const SkeletonMesh& Mesh() const { return mesh; }

protected:
    Rect Extents() const override;

private:
    friend class Figure;
    Figure* TheFigure() const;

    Ref<Figure> figure;  // whose part it is; none for the whole of its neighbour
    int firstSlot = 0, lastSlot = 10000;
    mutable SkeletonMesh mesh;
    mutable int built = 0;
};
