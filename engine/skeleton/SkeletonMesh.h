// The triangles of a skeleton in its current pose.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/skeleton/SkeletonPose.h"

class SkeletonMesh {
public:
    // Builds the triangles of the slots from `first` (inclusive) to `last` (exclusive), in world units. Call
    // `pose.PlaceBones()` first.
    void Build(const SkeletonPose& pose, int first = 0, int last = 10000);
    // Draws the skeleton with the brush's transform, colour, mask and material. Images with a material of their own
    // keep it.
    void Paint(Painter& painter, const Brush& brush) const;
    bool IsEmpty() const { return parts.empty(); }
    // The vertices of a slot's drawing; empty if it shows nothing.
    std::span<const Vertex> CornersOf(int slot) const;

    // The bounds of the set-up pose (the pose without any clip) in all skins, with a margin for movement.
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
