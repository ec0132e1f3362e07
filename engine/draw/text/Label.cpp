/*
 * Lays out a text, caches the result and paints it letter by letter. Layouts are computed in
 * pixels, and `UnitsPerPixel` converts them to the object's units. `Extents`, `Hook` and `Paint`
 * share the layout that `Layout` keeps up to date, until `Change` discards it.
 */
#include "engine/draw/text/Label.h"

#include "engine/draw/text/LetterSheet.h"
#include "engine/scene/SceneObject.h"

static constexpr float UNLIMITED = std::numeric_limits<float>::infinity();

void Label::SetText(std::string_view text) {
    if (this->text == text) return;
    this->text = text;
    Change();
}

void Label::SetOutline(const Color& color, float width) {
    outlineColor = color;
    // Only a new width calls `Change`. The colour is read while painting and doesn't affect the
    // layout.
    Set(outlineWidth, width);
}

void Label::Change() {
    face.reset();
    // No real width is negative, so the next request computes the layout again.
    layoutWidth = measuredWidth = -1;
    Reshaped();
}

const std::shared_ptr<const Font>& Label::Face() const {
    if (!face) face = Font::Find(font);
    return face;
}

TextLayout Label::LayOut(float width) const {
    return LayOutText(text, {Face(), size, align, lineSpacing, tags}, wraps ? width : UNLIMITED);
}

const TextLayout& Label::Layout() const {
    auto* area = Get<IArea>();
    const float room = area ? area->Area().width / UnitsPerPixel() : wrapWidth;
    // Zero means no limit. Infinity equals itself, so the cache also works for unlimited texts.
    const float width = room > 0 ? room : UNLIMITED;
    if (width != layoutWidth) layout = LayOut(width);
    layoutWidth = width;
    return layout;
}

Vector2 Label::MeasuredSize(float width) const {
    // Cached apart from `layout`, so that measuring at another width doesn't discard the layout
    // used for painting.
    if (width != measuredWidth) measured = LayOut(width / UnitsPerPixel()).size;
    measuredWidth = width;
    return measured * UnitsPerPixel();
}

Vector2 Label::Hook() const {
    auto* own = Get<IArea>();
    const Rect area = own ? own->Area() : Rect{};
    const float textHeight = Layout().size.y * UnitsPerPixel();
    // In a rectangle from 0 to 100, a text 40 high starts at 100, 70 or 40 for top, middle or
    // bottom. Without a rectangle, a middle text starts at 20 and is centred on the origin.
    return {area.x + area.width * float(align) / 2,
            area.y + area.height - (area.height - textHeight) * float(height) / 2};
}

Rect Label::Extents() const {
    const Vector2 size = Layout().size * UnitsPerPixel(), hook = Hook();
    const float rim = outlineWidth * UnitsPerPixel();
    return {hook.x - size.x * float(align) / 2 - rim, hook.y - size.y - rim, size.x + 2 * rim, size.y + 2 * rim};
}

void Label::Paint(Painter& painter) const {
    if (Layout().letters.empty()) return;
    Brush brush = TheBrush();
    const Vector2 hook = Hook();
    const float scale = UnitsPerPixel() * size;
    brush.place = brush.place * Matrix{{scale, 0, 0, 0}, {0, scale, 0, 0}, {0, 0, 1, 0}, {hook.x, hook.y, 0, 1}};
    // Draw all outlines before the letters, else each outline would cover part of the neighbouring letter.
    if (outlineWidth > 0) PaintLetters(painter, brush, outlineWidth / size);
    PaintLetters(painter, brush, 0);
}

// The letters are drawn one unit high, so `brush.place` must scale them to the label's size.
void Label::PaintLetters(Painter& painter, const Brush& brush, float outline) const {
    // The matrix's second column is the height of one letter unit, including the object's scale.
    // `layout` is read directly below, so `Paint` must have called `Layout` first.
    const float pixels = glm::length(Vector2(brush.place[1])) * painter.PixelsPerUnit();
    Brush letterBrush = brush;
    for (const PlacedLetter& placed : layout.letters) {
        const LetterSheet::Letter& letter = LetterSheet::Find(Face(), placed.letter, pixels, outline);
        if (!letter.page) continue;
        const std::optional<Color> own = outline > 0 ? outlineColor : placed.color;
        // The alphas are multiplied, so coloured letters and outlines fade with the label.
        letterBrush.tint = own ? own->WithAlpha(own->a * brush.tint.a) : brush.tint;
        letterBrush.texture = letter.page;
        letterBrush.part = letter.part;
        // From pixels to letter heights, the unit of `letter.area`: 72 at size 36 becomes 2.
        const Vector2 pen = placed.pen / size;
        painter.Quad({pen.x + letter.area.x, pen.y + letter.area.y, letter.area.width, letter.area.height},
                     letterBrush);
    }
}
