/*
 * Builds one SVG image out of the SVG files of a skeleton's parts. The skeleton is posed without a
 * clip and turned into triangles, whose corners give both the bounds of the whole figure and the
 * place of each part. Each part's shapes are then copied into a group with its own transform,
 * opacity and tint, in slot order, so that later slots cover earlier ones.
 */
#include "engine/skeleton/FigureStill.h"

#include <charconv>

#include "engine/draw/SvgSize.h"
#include "engine/skeleton/SkeletonMesh.h"

namespace {

// Returns the transform from the coordinates of a part's SVG file to the world. In the set-up pose nothing is bent, so
// a single triangle determines the transform.
Placement PlaceOfPart(const SkinDrawing& drawing, std::span<const Vertex> corners) {
    const auto corner = [&](int i) { return corners[drawing.mesh ? drawing.mesh->triangles[i] : i]; };
    const auto triangle = [&](auto pointOf) {
        const Vector2 origin = pointOf(corner(0));
        return Placement{pointOf(corner(1)) - origin, pointOf(corner(2)) - origin, origin};
    };
    float box[4] = {0, 0, drawing.picture->Width(), drawing.picture->Height()};
    ReadSvgNumbers(drawing.picture->Svg(), "viewBox", box);
    // Texture points run from 0 to 1 with y upwards, while y points down in SVG. With a viewBox of
    // 0 0 40 60, the texture point (0.5, 0.25) becomes (20, 45).
    const Placement pictureToSvg{{box[2], 0}, {0, -box[3]}, {box[0], box[1] + box[3]}};
    // The first triangle maps unit coordinates to the world, the second maps them to the SVG file.
    // Inverting the second and applying the first leads from the file to the world.
    return triangle([](const Vertex& point) { return Vector2(point.position); }) *
           triangle([&](const Vertex& point) { return pictureToSvg * point.texturePoint; }).Inverse();
}

// Multiplies a colour, written as six hexadecimal digits, by `tint`. Any other text stays unchanged.
void Tint(char* digits, Color tint) {
    uint32_t rgb = 0;
    // Rejects text such as a short colour or a name, where fewer than six characters are
    // hexadecimal digits. The caller must make sure that six characters exist.
    if (std::from_chars(digits, digits + 6, rgb, 16).ptr != digits + 6) return;
    const Pixel tinted = Pixel::From(Color::FromBytes(uint8_t(rgb >> 16), uint8_t(rgb >> 8), uint8_t(rgb)) * tint);
    for (const uint8_t channel : {tinted.r, tinted.g, tinted.b})
        for (const int half : {channel >> 4, channel & 15}) *digits++ = "0123456789ABCDEF"[half];
}

// Returns the tinted contents of a part's <svg> element. The names of its gradients get a prefix, since several parts
// may use the same names.
std::string ShapesOfPart(const std::string& svg, int slot, Color tint) {
    const size_t begin = svg.find('>', svg.find("<svg")) + 1;
    std::string shapes = svg.substr(begin, svg.rfind("</svg>") - begin);
    const std::string prefix = "slot" + std::to_string(slot) + "-";
    // In slot 3, id="a" becomes id="slot3-a" and url(#a) becomes url(#slot3-a), so the reference
    // still finds its gradient.
    for (const std::string_view name : {" id=\"", "url(#"})
        for (size_t at = shapes.find(name); at != shapes.npos; at = shapes.find(name, at + 1))
            shapes.insert(at + name.size(), prefix);
    // Only a # directly after a quotation mark can start a colour here, which leaves the url(#...)
    // references alone. Tinting keeps the length of the text, so the search position stays valid.
    for (size_t at = shapes.find('#'); at != shapes.npos && at + 6 < shapes.size(); at = shapes.find('#', at + 1))
        if (at > 0 && shapes[at - 1] == '"') Tint(&shapes[at + 1], tint);
    return shapes;
}

std::string Written(float number) {
    char digits[64];
    // A float written this way takes at most 47 characters: a sign, 39 digits, the point and six
    // decimals.
    return {digits, std::to_chars(digits, std::end(digits), number, std::chars_format::fixed, 6).ptr};
}

std::string GroupAt(const Placement& place, float opacity) {
    std::string tag = "<g opacity=\"" + Written(opacity) + "\" transform=\"matrix(";
    for (const Vector2 column : {place.right, place.up, place.at})
        tag += " " + Written(column.x) + " " + Written(column.y);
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
    // `at` is still zero on the right-hand side, so the product is just the scaled and flipped
    // centre. With side 100, scale 0.25 and centre (0, 200), that is (0, -50), and `at` becomes
    // (50, 100), which puts the centre at (50, 50).
    worldToStill.at = Vector2(float(side) / 2) - worldToStill * ((low + high) / 2.f);

    std::string svg = "<svg width=\"" + std::to_string(side) + "\" height=\"" + std::to_string(side) + "\">";
    for (int slot = 0; slot < slots; slot++) {
        const std::span<const Vertex> corners = mesh.CornersOf(slot);
        // Corners are tested first, because the drawing and `corners[0]` are read only for slots
        // that have triangles.
        if (corners.empty() || pose.Shown(slot)->picture->Svg().empty()) continue;
        const SkinDrawing& drawing = *pose.Shown(slot);
        const Color tint = corners[0].light.ToColor();
        svg += GroupAt(worldToStill * PlaceOfPart(drawing, corners), tint.a) +
               ShapesOfPart(drawing.picture->Svg(), slot, tint) + "</g>";
    }
    return Artwork::FromSvg(svg + "</svg>");
}
