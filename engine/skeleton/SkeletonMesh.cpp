/*
 * Turns a posed skeleton into vertices and triangles and draws it from them. Build goes through
 * the slots in order, lets AddFlat or AddBent append the shape of each visible one, then scales
 * and colours the new vertices and records their ranges as a part. Paint and CornersOf read these
 * parts, so they show the pose as it was at the last Build. Triangle indices count from the first
 * vertex of their own part, not from the start of `points`.
 */
#include "engine/skeleton/SkeletonMesh.h"

#include <algorithm>
#include <cmath>

void SkeletonMesh::Build(const SkeletonPose& pose, int first, int last) {
    points.clear();
    triangles.clear();
    parts.clear();
    last = std::min(last, int(pose.Data().slots.size()));
    for (int slot = std::max(first, 0); slot < last; slot++) {
        const SkinDrawing* drawing = pose.Shown(slot);
        const Color light = pose.SlotColor(slot) * (drawing ? drawing->color : CLEAR);
        // A slot whose combined colour has alpha 0 makes no part, so CornersOf returns an empty
        // span for it.
        if (!drawing || !drawing->picture || light.a <= 0) continue;
        const uint32_t firstPoint = uint32_t(points.size()), firstTriangle = uint32_t(triangles.size());
        if (drawing->mesh)
            AddBent(*drawing, pose);
        else
            AddFlat(*drawing, pose.BoneAt(pose.Data().slots[slot].bone));
        const Pixel lightPixel = Pixel::From(light), darkPixel = Pixel::From(pose.SlotDark(slot));
        for (uint32_t i = firstPoint; i < points.size(); i++) {
            points[i].position /= PIXELS_PER_UNIT;
            points[i].light = lightPixel;
            points[i].dark = darkPixel;
        }
        parts.push_back({slot, drawing->picture, drawing->material, firstPoint, uint32_t(points.size()) - firstPoint,
                         firstTriangle, uint32_t(triangles.size()) - firstTriangle});
    }
}

void SkeletonMesh::AddFlat(const SkinDrawing& drawing, const Placement& bone) {
    const Placement place = bone * drawing.place;
    const Vector2 size = drawing.picture->Size(), pivot = drawing.picture->Pivot();
    for (const Vector2 corner : {Vector2(0, 0), Vector2(1, 0), Vector2(0, 1), Vector2(1, 1)})
        points.push_back({place * (corner * size - pivot), corner});
    // The two triangles share the edge between corners 1 and 2 and turn the same way, which
    // depends on the order of the corners above.
    triangles.insert(triangles.end(), {0, 1, 2, 2, 1, 3});
}

void SkeletonMesh::AddBent(const SkinDrawing& drawing, const SkeletonPose& pose) {
    const MeshShape& shape = *drawing.mesh;
    for (const MeshShape::Point& point : shape.points) {
        // The weights aren't normalised. Pulls of 0.75 and 0.25 that place the point at x = 10 and
        // x = 20 give 7.5 + 5 = 12.5.
        Vector2 at{0};
        for (int i = point.firstPull; i < point.firstPull + point.pulls; i++)
            at += pose.BoneAt(shape.pulls[i].bone) * shape.pulls[i].at * shape.pulls[i].weight;
        points.push_back({at, point.texturePoint + drawing.textureShift});
    }
    triangles.insert(triangles.end(), shape.triangles.begin(), shape.triangles.end());
}

void SkeletonMesh::Paint(Painter& painter, const Brush& brush) const {
    for (const Part& part : parts) {
        Brush own = brush;
        own.picture = part.picture.get();
        if (part.material) own.material = part.material.get();
        painter.Triangles(std::span(points).subspan(part.firstPoint, part.points),
                          std::span(triangles).subspan(part.firstTriangle, part.triangles), own);
    }
}

// The span points into `points`, so it is valid only until the next Build.
std::span<const Vertex> SkeletonMesh::CornersOf(int slot) const {
    for (const Part& part : parts)
        if (part.slot == slot) return std::span(points).subspan(part.firstPoint, part.points);
    return {};
}

Rect SkeletonMesh::ExtentsOf(std::shared_ptr<const SkeletonData> data) {
    SkeletonPose pose(data);
    SkeletonMesh mesh;
    Vector2 low{INFINITY}, high{-INFINITY};
    for (const auto& skin : data->skins) {
        pose.SetSkin(skin);
        mesh.Build(pose);
        for (const Vertex& point : mesh.points) {
            low = glm::min(low, point.position);
            high = glm::max(high, point.position);
        }
    }
    // Without any vertex, `low` is still infinite and `high` still minus infinity.
    if (low.x > high.x) return {};
    // Each side gets a quarter of the size: 0 to 4 becomes -1 to 5.
    const Vector2 room = (high - low) * 0.25f;
    return Rect::Between(low - room, high + room);
}
