// A text in the world or on a canvas. Its letters stand around the object's origin; where the object has an area of its
// own (a rectangle of the interface), they are set into that and wrapped at its width.
//
// Texts may hold the tags <color=#RRGGBB>, <color=#RRGGBBAA> and <mspace=0.6em>, closed or not.
#pragma once

#include <string>

#include "engine/draw/Measured.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/TextLayout.h"

enum class TextHeight { Top, Middle, Bottom };

class Label : public Renderer, public IMeasured {
public:
    const std::string& Text() const { return text; }
    // An equal text costs nothing.
    void SetText(std::string_view text);

    // The letter height in pixels: 100 to a unit in the world, one to a unit on a canvas.
    float Size() const { return size; }
    void SetSize(float size);
    // By the name of its file; an unknown one gives the house font.
    void SetFont(std::string_view font);
    void SetAlign(TextAlign align);
    void SetHeight(TextHeight height);
    void SetTags(bool tags);

    // Around every letter, in the pixels of the letter height.
    void SetOutline(const Color& color, float width);

    // The room that the text takes, in the units of its object. Without a width its lines are only broken by "\n".
    Vector2 MeasuredSize(float width = std::numeric_limits<float>::infinity()) const override;

    void Paint(Painter& painter) const override;

    // Lines longer than `wrapWidth` pixels are broken between words; with an area of its own that is as wide as this.
    AUTHORED(Renderer, text, size, font, align, height, wraps, wrapWidth, lineSpacing, tags, outlineColor, outlineWidth)

protected:
    Rect Extents() const override;

private:
    struct Setting;

    std::string text;
    float size = 36;
    std::string font;
    TextAlign align = TextAlign::Center;
    TextHeight height = TextHeight::Middle;
    bool wraps = true;
    float wrapWidth = 0;
    float lineSpacing = 1;
    bool tags = true;
    Color outlineColor{1, 1, 1, 1};
    float outlineWidth = 0;
};
