// A text in the world or on a canvas. Its letters stand around the object's origin; where the object has an area of its
// own (a rectangle of the interface), they are set into that and wrapped at its width.
//
// Texts may hold the tags <color=#RRGGBB>, <color=#RRGGBBAA> and <mspace=0.6em>, closed or not.
#pragma once

#include <string>

#include "engine/draw/Measured.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/text/TextLayout.h"

enum class TextHeight { Top, Middle, Bottom };

class Label : public Renderer, public IMeasured {
public:
    const std::string& Text() const { return text; }
    // An equal text costs nothing.
    void SetText(std::string_view text);

    // The letter height in pixels: 100 to a unit in the world, one to a unit on a canvas.
    float Size() const { return size; }
    void SetSize(float size) { Set(this->size, size); }
    // By the name of its file; an unknown one gives the house font.
    void SetFont(std::string font) { Set(this->font, std::move(font)); }
    // Which side of the text holds to that side of its area, or to the origin.
    void SetAlign(TextAlign align) { Set(this->align, align); }
    void SetHeight(TextHeight height) { Set(this->height, height); }
    void SetWraps(bool wraps) { Set(this->wraps, wraps); }
    void SetTags(bool tags) { Set(this->tags, tags); }
    // Around every letter, in pixels of the letter height.
    void SetOutline(const Color& color, float width);

    // The room that the text takes, in units of its object. Without a width only "\n" breaks its lines.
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
    // The text as it stands now, and where its upper edge meets the line that it is aligned to.
    const TextLayout& Layout() const;
    Vector2 Hook() const;
    void PaintLetters(Painter& painter, const Brush& brush, float outline) const;

    std::string text;
    float size = 36;
    std::string font;
    TextAlign align = TextAlign::Center;
    TextHeight height = TextHeight::Middle;
    bool wraps = true;
    float wrapWidth = 0;  // pixels, where the object has no area; 0: as wide as it gets
    float lineSpacing = 1;
    bool tags = true;
    Color outlineColor;
    float outlineWidth = 0;

    // Widths below 0: to be found out anew.
    mutable std::shared_ptr<const Font> face;
    mutable TextLayout layout;
    mutable float layoutWidth = -1, measuredWidth = -1;
    mutable Vector2 measured{0};
};
