#include "engine/ui/Graphic.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/ui/Rectangle.h"

void GraphicShape::Add(const Rect& area, const Color& color, const Rect& ofPicture) {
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
    const float share = tintSeconds > 0 ? float(Clock::RealTime() - tintBegin) / tintSeconds : 1;
    return share >= 1 ? tintAfter : Maths::Lerp(tintBefore, tintAfter, share);
}

void Graphic::FadeTint(const Color& to, float seconds) {
    if (to == tintAfter && seconds > 0) return;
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

void Image::FitPicture() {
    if (Rectangle* rectangle = Get<Rectangle>(); rectangle && picture) rectangle->SetSize(picture->Size());
}

void Image::SetFill(float share) {
    share = std::clamp(share, 0.f, 1.f);
    if (share == fill) return;
    fill = share;
    Reshape();
}

void Image::Shape(const Rect& area, GraphicShape& shape) const {
    Rect part{0, 0, 1, 1};
    if (fillFrom == FillFrom::Left || fillFrom == FillFrom::Right) {
        part.width = fill;
        if (fillFrom == FillFrom::Right) part.x = 1 - fill;
    } else {
        part.height = fill;
        if (fillFrom == FillFrom::Top) part.y = 1 - fill;
    }
    const Vector2 low = area.Min() + part.Min() * area.Size(), size = part.Size() * area.Size();
    if (fill > 0) shape.Add({low.x, low.y, size.x, size.y}, WHITE, part);
}
