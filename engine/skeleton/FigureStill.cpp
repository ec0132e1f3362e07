#include "engine/skeleton/FigureStill.h"

#include <cstdio>

#include "engine/draw/SvgSize.h"
#include "engine/skeleton/SkeletonMesh.h"

namespace {

// From the points of a part's own SVG to the world. Nothing is bent in the set-up pose: one triangle tells it all.
Placement PlaceOfPart(const SkinDrawing& drawing, std::span<const Vertex> corners) {
    const auto corner = [&](int i) { return corners[drawing.mesh ? drawing.mesh->triangles[i] : i]; };
    const auto triangle = [&](auto pointOf) {
        const Vector2 origin = pointOf(corner(0));
        return Placement{pointOf(corner(1)) - origin, pointOf(corner(2)) - origin, origin};
    };
    float box[4] = {0, 0, drawing.picture->Width(), drawing.picture->Height()};
    ReadSvgNumbers(drawing.picture->Svg(), "viewBox", box);
    const Placement pictureToSvg{{box[2], 0}, {0, -box[3]}, {box[0], box[1] + box[3]}};
    return triangle([](const Vertex& point) { return Vector2(point.position); }) *
           triangle([&](const Vertex& point) { return pictureToSvg * point.texturePoint; }).Inverse();
}

// What stands inside a part's <svg>, tinted, and with names for its gradients that no other part has.
std::string ShapesOfPart(const std::string& svg, int slot, Color tint) {
    const size_t begin = svg.find('>', svg.find("<svg")) + 1;
    std::string shapes = svg.substr(begin, svg.rfind("</svg>") - begin);
    for (const std::string_view name : {" id=\"", "url(#"})
        for (size_t at = shapes.find(name); at != shapes.npos; at = shapes.find(name, at + 1))
            shapes.insert(at + name.size(), "slot" + std::to_string(slot) + "-");
    for (size_t at = shapes.find("\"#"); at != shapes.npos; at = shapes.find("\"#", at + 1)) {
        unsigned char r, g, b;
        if (std::sscanf(shapes.substr(at + 2, 6).c_str(), "%2hhx%2hhx%2hhx", &r, &g, &b) != 3) continue;
        const Pixel tinted = Pixel::From(Color::FromBytes(r, g, b) * tint);
        char digits[7];
        std::snprintf(digits, sizeof digits, "%02X%02X%02X", tinted.r, tinted.g, tinted.b);
        shapes.replace(at + 2, 6, digits);
    }
    return shapes;
}

std::string GroupAt(const Placement& place, float opacity) {
    std::string tag = "<g opacity=\"" + std::to_string(opacity) + "\" transform=\"matrix(";
    for (const Vector2 column : {place.right, place.up, place.at})
        tag += " " + std::to_string(column.x) + " " + std::to_string(column.y);
    return tag + ")\">";
}

}  // namespace

std::shared_ptr<Artwork> FigureStill(std::shared_ptr<const SkeletonData> figure, std::string_view skin, int side) {
    SkeletonPose pose(figure);
    pose.SetSkin(skin);
    pose.PlaceBones();
    SkeletonMesh mesh;
    mesh.Build(pose);

    const int slots = int(figure->slots.size());
    Vector2 low{INFINITY}, high{-INFINITY};
    for (int slot = 0; slot < slots; slot++)
        for (const Vertex& corner : mesh.CornersOf(slot)) {
            low = glm::min(low, corner.position);
            high = glm::max(high, corner.position);
        }
    const float scale = float(side) / std::max(high.x - low.x, high.y - low.y);
    Placement worldToStill{{scale, 0}, {0, -scale}};
    worldToStill.at = Vector2(float(side) / 2) - worldToStill * ((low + high) / 2.f);

    std::string svg = "<svg width=\"" + std::to_string(side) + "\" height=\"" + std::to_string(side) + "\">";
    for (int slot = 0; slot < slots; slot++) {
        const std::span<const Vertex> corners = mesh.CornersOf(slot);
        if (corners.empty() || pose.Shown(slot)->picture->Svg().empty()) continue;
        const SkinDrawing& drawing = *pose.Shown(slot);
        const Color tint = corners[0].light.ToColor();
        svg += GroupAt(worldToStill * PlaceOfPart(drawing, corners), tint.a) +
               ShapesOfPart(drawing.picture->Svg(), slot, tint) + "</g>";
    }
    return Artwork::FromSvg(svg + "</svg>");
}
