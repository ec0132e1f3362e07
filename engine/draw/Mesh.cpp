#include "engine/draw/Mesh.h"

#include "engine/scene/SceneObject.h"

void Mesh::SetPoints(std::vector<Vector2> newPoints) {
    points = std::move(newPoints);
    Reshaped();
}

Rect Mesh::Extents() const {
    if (points.empty()) return {};
    Vector2 low = points[0], high = points[0];
    for (const Vector2& point : points) {
        low = glm::min(low, point);
        high = glm::max(high, point);
    }
    return Rect::Between(low, high);
}

void Mesh::Paint(Painter& painter) const {
    std::vector<Vertex> corners(points.size());
    for (size_t i = 0; i < points.size(); i++)
        corners[i] = {points[i], i < texturePoints.size() ? texturePoints[i] : Vector2(0)};
    std::vector<uint16_t> order;
    order.reserve(triangles.size());
    // Skip triangles with an index that is out of range: while code replaces a mesh, its new points may already be set,
    // but not yet its new triangles.
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const auto isMissing = [&](int corner) { return corner < 0 || corner >= int(corners.size()); };
        if (isMissing(triangles[i]) || isMissing(triangles[i + 1]) || isMissing(triangles[i + 2])) continue;
        for (size_t corner = i; corner < i + 3; corner++) order.push_back(uint16_t(triangles[corner]));
    }
    Brush brush = TheBrush();
    brush.picture = picture.get();
    painter.Triangles(corners, order, brush);
}
