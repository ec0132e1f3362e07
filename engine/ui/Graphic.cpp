/*
 * Turns the rectangle of a graphic into textured triangles and keeps them between frames. `Paint`
 * calls `Shape` only if the extents differ from those of the last shape, or after `Reshape` has
 * forgotten them. An `Image` splits both axes into stops, crops them to its fill and adds one
 * rectangle per cell between neighbouring stops. The tint is applied through the brush, so a fade
 * doesn't need new vertices.
 */
#include "engine/ui/Graphic.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/ui/Rectangle.h"

void GraphicShape::Add(const Rect& area, const Color& color, const Rect& ofPicture) {
    // Indices count from here, so several rectangles can share one shape. The corners run from the
    // lower left through the upper left to the lower right, and both triangles share the diagonal.
    const uint16_t first = uint16_t(points.size());
    const Pixel light = Pixel::From(color);
    const Vector2 low = area.Min(), high = area.Max(), from = ofPicture.Min(), to = ofPicture.Max();
    points.push_back({low, from, light});
    points.push_back({{low.x, high.y}, {from.x, to.y}, light});
    points.push_back({high, to, light});
    points.push_back({{high.x, low.y}, {to.x, from.y}, light});
    for (int corner : {0, 1, 2, 2, 3, 0}) triangles.push_back(uint16_t(first + corner));
}

bool Graphic::Catches(Vector2 pixel) const {
    if (!catchesTouches || !IsRunning()) return false;
    Rectangle* rectangle = Get<Rectangle>();
    return rectangle && rectangle->Covers(pixel);
}

Color Graphic::Tint() const {
    // A duration of 0 counts as finished, which also avoids dividing by zero.
    const float share = tintSeconds > 0 ? float(Clock::RealTime() - tintBegin) / tintSeconds : 1;
    return share >= 1 ? tintAfter : Maths::Lerp(tintBefore, tintAfter, share);
}

void Graphic::FadeTint(const Color& to, float seconds) {
    // A caller may repeat the same target every frame without restarting the fade. With 0 seconds
    // it continues, to end a running fade at once.
    if (to == tintAfter && seconds > 0) return;
    // Starts from the colour shown now, so an interrupted fade doesn't jump. This must come before
    // the other fields change, because `Tint` reads them.
    tintBefore = Tint();
    tintAfter = to;
    tintBegin = Clock::RealTime();
    tintSeconds = seconds;
}

Rect Graphic::Extents() const {
    Rectangle* rectangle = Get<Rectangle>();
    return rectangle ? rectangle->Area() : Rect();
}

void Graphic::Paint(Painter& painter) const {
    if (!IsSeen()) return;  // skips the entries of a long list that are outside the view
    const Rect area = Extents();
    if (area != shapedFor) {
        shape = {};
        Shape(area, shape);
        shapedFor = area;
    }
    Brush brush = TheBrush();
    brush.picture = ShownPicture();
    brush.place = Object()->WorldMatrix();
    brush.tint = brush.tint * Tint();
    painter.Triangles(shape.points, shape.triangles, brush);
}

void Image::SetPicture(std::shared_ptr<Artwork> newPicture) {
    if (newPicture == picture) return;
    picture = std::move(newPicture);
    // Only with a border do the texture coordinates depend on the picture's size.
    if (border > 0) Reshape();
}

void Image::FitPicture() {
    if (Rectangle* rectangle = Get<Rectangle>(); rectangle && picture) rectangle->SetSize(picture->Size());
}

void Image::SetFill(float share) {
    share = std::clamp(share, 0.f, 1.f);
    if (share == fill) return;
    fill = share;
    Reshape();
}

// A position along one side of an image, and the texture coordinate there.
struct Stop {
    float at, inPicture;
};

// Stretches an image to a length, except for the margins of width `border` at both ends.
static std::vector<Stop> Stretch(float start, float length, float pictureLength, float border) {
    // Keeps the two margins from overlapping. A 100 wide picture with border 20, stretched from 0
    // to 300, gets stops at 0, 20, 280 and 300 with texture coordinates 0, 0.2, 0.8 and 1.
    border = std::min(border, std::min(length, pictureLength) / 2);
    if (border <= 0) return {{start, 0}, {start + length, 1}};
    const float share = border / pictureLength;
    return {{start, 0}, {start + border, share}, {start + length - border, 1 - share}, {start + length, 1}};
}

// Crops an image along one side: keeps the part between `from` and `to`, where 0 and 1 are the image's ends.
static void Cut(std::vector<Stop>& stops, float from, float to) {
    const std::vector<Stop> whole = stops;
    const float start = whole.front().at, length = whole.back().at - start;
    for (Stop& stop : stops) {
        // Stops outside the kept part move to its edge and take the texture coordinate found there
        // in the uncropped list. Keeping 0 to 0.5 of the stops 0, 20, 280, 300 gives 0, 20, 150,
        // 150, and 150 maps to 0.2 + 0.6 * 130 / 260 = 0.5.
        stop.at = std::clamp(stop.at, start + from * length, start + to * length);
        for (size_t i = 1; i < whole.size(); i++) {
            const Stop &a = whole[i - 1], &b = whole[i];
            if (stop.at >= a.at && stop.at <= b.at && b.at > a.at)
                stop.inPicture = a.inPicture + (b.inPicture - a.inPicture) * (stop.at - a.at) / (b.at - a.at);
        }
    }
}

void Image::Prepare(float scale) const {
    if (!picture) return;
    // With a border, the stretch is ignored. Otherwise both directions are averaged geometrically:
    // a 100 x 100 picture on 400 x 100 units is prepared at sqrt(4 * 1) = 2 times the scale.
    const Vector2 stretch = border > 0 ? Vector2(1) : Extents().Size() / picture->Size();
    picture->Prepare(scale * std::sqrt(std::abs(stretch.x * stretch.y)));
}

void Image::Shape(const Rect& area, GraphicShape& shape) const {
    const Vector2 pictureSize = picture ? picture->Size() : area.Size();
    std::vector<Stop> across = Stretch(area.x, area.width, pictureSize.x, border);
    std::vector<Stop> up = Stretch(area.y, area.height, pictureSize.y, border);
    if (fillFrom == FillFrom::Left) Cut(across, 0, fill);
    if (fillFrom == FillFrom::Right) Cut(across, 1 - fill, 1);
    if (fillFrom == FillFrom::Bottom) Cut(up, 0, fill);
    if (fillFrom == FillFrom::Top) Cut(up, 1 - fill, 1);

    for (size_t x = 1; x < across.size(); x++) {
        for (size_t y = 1; y < up.size(); y++) {
            const Stop &left = across[x - 1], &right = across[x], &low = up[y - 1], &high = up[y];
            // Leaves out cells that `Cut` has reduced to nothing.
            if (right.at <= left.at || high.at <= low.at) continue;
            shape.Add(
                {left.at, low.at, right.at - left.at, high.at - low.at}, WHITE,
                {left.inPicture, low.inPicture, right.inPicture - left.inPicture, high.inPicture - low.inPicture});
        }
    }
}
