// The triangles of a figure as it stands now. They are built once for a pose and painted as often as somebody looks.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/skeleton/SkeletonPose.h"

class SkeletonMesh {
public:
    // Bones must have been placed. Only slots from `first` up to, but without, `last`; in units of the world.
    void Build(const SkeletonPose& pose, int first = 0, int last = 10000);
    // The brush says where and with what colour, mask and material; drawings with a material of their own use that one.
    void Paint(Painter& painter, const Brush& brush) const;
    bool IsEmpty() const { return parts.empty(); }
    // The corners of what a slot shows; none if it shows nothing.
    std::span<const Vertex> CornersOf(int slot) const;

    // What the figure covers in its set-up pose, whatever it wears, with room to move.
    static Rect ExtentsOf(std::shared_ptr<const SkeletonData> data);

private:
    struct Part {
        int slot;
        std::shared_ptr<const Artwork> picture;
        std::shared_ptr<const Material> material;
        uint32_t firstPoint, points, firstTriangle, triangles;
    };
    void AddFlat(const SkinDrawing& drawing, const Placement& bone);
    void AddBent(const SkinDrawing& drawing, const SkeletonPose& pose);

    std::vector<Vertex> points;
    std::vector<uint16_t> triangles;
    std::vector<Part> parts;
};
