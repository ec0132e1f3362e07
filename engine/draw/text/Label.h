// A text in the world or on a canvas. By default it is placed around the object's origin. If the object has a
// rectangle, as in the user interface, the text is placed inside the rectangle and wrapped at its width.
//
// Texts may contain the tags <color=#RRGGBB>, <color=#RRGGBBAA> and <mspace=0.6em>, with or without closing tags.
#pragma once

#include <string>

#include "engine/draw/Measured.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/text/TextLayout.h"

enum class TextHeight { Top, Middle, Bottom };

class Label : public Renderer, public IMeasured {
public:
    const std::string& Text() const { return text; }
    // Does nothing if the text hasn't changed, so it may be called in every frame.
    void SetText(std::string_view text);

    // The letter height in pixels. In the world, a unit has 100 pixels; on a canvas, a unit is a pixel.
    float Size() const { return size; }
    void SetSize(float size) { Set(this->size, size); }
    // The name of a file in `fonts/`; an unknown name selects the default font.
    void SetFont(std::string font) { Set(this->font, std::move(font)); }
    // Aligns the text in the object's rectangle. Without a rectangle, a left-aligned text begins at the object's
    // origin.
    void SetAlign(TextAlign align) { Set(this->align, align); }
    void SetHeight(TextHeight height) { Set(this->height, height); }
    void SetWraps(bool wraps) { Set(this->wraps, wraps); }
    void SetTags(bool tags) { Set(this->tags, tags); }
    // The outline's width is in pixels.
    void SetOutline(const Color& color, float width);

    // The size of the text in the object's units if it is wrapped at this width. Without a width, lines only break at
    // "\n".
    Vector2 MeasuredSize(float width = std::numeric_limits<float>::infinity()) const override;

    void Paint(Painter& painter) const override;

    AUTHORED(Renderer, text, size, font, align, height, wraps, wrapWidth, lineSpacing, tags, outlineColor, outlineWidth)

protected:
    Rect Extents() const override;

private:
    template <class T>
    void Set(T& field, T value) {
        if (field == value) return;
        field = std::move(value);
        Change();
    }
    void Change();
    const std::shared_ptr<const Font>& Face() const;
    TextLayout LayOut(float width) const;
    float UnitsPerPixel() const { return Enlargement() / PIXELS_PER_UNIT; }
    // Returns the layout of the current text and computes it only if the text or its width has changed.
    const TextLayout& Layout() const;
    // The point, in the object's units, from which the letters' positions are measured. It is at the upper edge of the
    // text, on its left side, centre or right side, depending on the alignment.
    Vector2 Hook() const;
    void PaintLetters(Painter& painter, const Brush& brush, float outline) const;

    std::string text;
    float size = 36;
    std::string font;
    TextAlign align = TextAlign::Center;
    TextHeight height = TextHeight::Middle;
    bool wraps = true;
    float wrapWidth = 0;  // in pixels, for objects without a rectangle; 0: no limit
    float lineSpacing = 1;
    bool tags = true;
    Color outlineColor;
    float outlineWidth = 0;

    // Cached font, letter positions and size of the text. A width of -1 means that they must be computed again.
    mutable std::shared_ptr<const Font> face;
    mutable TextLayout layout;
    mutable float layoutWidth = -1, measuredWidth = -1;
    mutable Vector2 measured{0};
};
