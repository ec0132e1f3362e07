/*
 * Shows the marks of a recorded page and lets the player scroll and tap it. Marks are in page
 * units with y pointing up from the page's top, so they have negative heights; `ZOOM` converts
 * page units to those of the sheet's rectangle. `Show` takes new marks and resizes the sheet, on
 * which `ScrollTo` relies. `Paint` goes through the marks in order, skips those outside the
 * visible part and picks the `PaintMark` that fits the content.
 */
#include "sdk/browser/viewer/PageSheet.h"

#include <numbers>

#include "engine/draw/text/LetterSheet.h"
#include "engine/ui/ScrollView.h"

namespace Harbleck::IABrowser {

namespace {
constexpr int CORNER_POINTS = 8, OUTLINE_POINTS = 4 * CORNER_POINTS;
// How far slanted letters lean: a point 10 above the baseline moves 2 to the right.
constexpr float SLANT = 0.2f;

// Adds the outline of a box with round corners, shrunk by `inset`. Fills the space between it and the previously added
// outline with triangles.
void AddOutline(GraphicShape& shape, const Rect& box, float radius, float inset, float alpha) {
    const int first = int(shape.points.size());
    const float bend = std::max(radius - inset, 0.f);
    // The distance from the box's centre to the centres of its corner arcs. A box of 100 by 40
    // with radius 10 and no inset gives 40 and 10.
    const Vector2 reach = box.Size() / 2.f - inset - bend;
    for (int i = 0; i < OUTLINE_POINTS; i++) {
        const int corner = i / CORNER_POINTS;
        // Each corner covers a quarter turn including both ends, hence the division by one less
        // than its points. The straight sides arise between the last point of a corner and the
        // first of the next.
        const float angle =
            (float(corner) + float(i % CORNER_POINTS) / (CORNER_POINTS - 1)) * std::numbers::pi_v<float> / 2;
        const Vector2 side(corner % 3 == 0 ? 1 : -1, corner < 2 ? 1 : -1);
        const Vector2 point = box.Center() + side * reach + bend * Vector2(std::cos(angle), std::sin(angle));
        shape.points.push_back({point, {0.5f, 0.5f}, Pixel::From(WHITE.WithAlpha(alpha))});
        if (first == 0) continue;
        // The remainder closes the ring: after point 31 comes point 0. Each step adds two
        // triangles, which join this outline to the same points of the previous one.
        const int here = first + i, next = first + (i + 1) % OUTLINE_POINTS;
        for (const int each : {here, next, here - OUTLINE_POINTS, next, next - OUTLINE_POINTS, here - OUTLINE_POINTS})
            shape.triangles.push_back(uint16_t(each));
    }
}

void PaintMark(Painter& painter, const Brush& brush, const Rect& area, const PageMark::Box& box) {
    if (box.radius <= 0 && box.frame <= 0) return painter.Quad(area, brush);
    const float middle = std::min(area.width, area.height) / 2, radius = std::min(box.radius, middle);
    // Soften the box's edge over one pixel, so that its round corners don't look jagged.
    GraphicShape shape;
    AddOutline(shape, area, radius, -0.5f, 0);
    AddOutline(shape, area, radius, 0.5f, 1);
    // A filled box continues to its middle, where the outline collapses and leaves no hole. A
    // frame stops early and fades out: with a width of 1.2, it is solid until 0.7 and gone at 1.7.
    AddOutline(shape, area, radius, box.frame > 0 ? std::min(box.frame - 0.5f, middle) : middle, 1);
    if (box.frame > 0) AddOutline(shape, area, radius, std::min(box.frame + 0.5f, middle), 0);
    painter.Triangles(shape.points, shape.triangles, brush);
}

void PaintMark(Painter& painter, Brush brush, const Rect& area, const PageMark::Word& word) {
    // From here on, letters are placed in units of the letter size, with the origin on the
    // baseline. The matrix enlarges, slants and moves them.
    const float size = word.size, baseline = area.Max().y - word.ascent;
    brush.place *=
        Matrix{{size, 0, 0, 0}, {word.slanted * SLANT * size, size, 0, 0}, {0, 0, 1, 0}, {area.x, baseline, 0, 1}};
    // The letter size on the screen, including zoom and scaling, so that the letters are fetched
    // at a fitting resolution.
    const float pixels = glm::length(Vector2(brush.place[0])) * painter.PixelsPerUnit();
    float pen = 0;
    for (const char32_t each : word.letters) {
        const LetterSheet::Letter& letter = LetterSheet::Find(word.font, each, pixels, 0);
        brush.texture = letter.page;
        brush.part = letter.part;
        if (letter.page)
            painter.Quad({pen + letter.area.x, letter.area.y, letter.area.width, letter.area.height}, brush);
        pen += word.font->Width(each);
    }
}

void PaintMark(Painter& painter, Brush brush, const Rect& area, const PageMark::Picture& picture) {
    brush.picture = picture.get();
    painter.Quad(area, brush);
}

// Converts just two opposite corners, so the matrix may move and scale but not rotate.
Rect Transformed(const Rect& area, const Matrix& matrix) {
    return Rect::Between(matrix * Vector4(area.Min(), 0, 1), matrix * Vector4(area.Max(), 0, 1));
}
}  // namespace

Vector2 PageSheet::SeenSize() const {
    return Object()->Parent()->Get<Rectangle>()->Size() / ZOOM;
}

void PageSheet::Show(std::vector<PageMark> newMarks, Vector2 size) {
    marks = std::move(newMarks);
    // The sheet is at least as large as the visible part, so a short page still fills it and can
    // be tapped everywhere.
    Get<Rectangle>()->SetSize(glm::max(size, SeenSize()) * ZOOM);
    bar->SetShown(size.y > SeenSize().y);
}

// The scroll position is 1 at the top and 0 at the bottom. If 1000 of a page's units are 400
// visible, 600 are hidden, and scrolling down by 150 gives 0.75.
void PageSheet::ScrollTo(float down) {
    const float hidden = Get<Rectangle>()->Height() / ZOOM - SeenSize().y;
    GetInParents<ScrollView>()->SetPosition({0, hidden > 0 ? 1 - down / hidden : 1});
}

void PageSheet::OnPointerClick(const PointerEvent& event) {
    if (const auto point = Get<Rectangle>()->FromScreen(event.position)) OnTapped(Vector2(point->x, -point->y) / ZOOM);
}

void PageSheet::Paint(Painter& painter) const {
    Brush brush = TheBrush();
    brush.place = glm::scale(Object()->WorldMatrix(), Vector3(ZOOM));
    // Converts the visible part to page units once, so that each mark can be compared with it
    // directly.
    const Rect seen = Transformed(Object()->Parent()->Get<Rectangle>()->Bounds(), glm::inverse(brush.place));
    for (const PageMark& mark : marks) {
        if (!mark.area.Overlaps(seen)) continue;
        brush.tint = mark.color;
        if (mark.clip) painter.PushClip(Transformed(*mark.clip, brush.place));
        std::visit([&](const auto& what) { PaintMark(painter, brush, mark.area, what); }, mark.what);
        if (mark.clip) painter.PopClip();
    }
}

}  // namespace Harbleck::IABrowser
