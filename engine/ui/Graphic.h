// Pictures and coloured areas of the interface. A graphic fills the rectangle on its object and is shaped anew only
// when that changes.
#pragma once

#include "engine/draw/Renderer.h"

// Points and triangles, in the units of the rectangle around its pivot.
struct GraphicShape {
    std::vector<Vertex> points;
    std::vector<uint16_t> triangles;

    // An upright rectangle, with the part of the picture that it shows.
    void Add(const Rect& area, const Color& color = WHITE, const Rect& ofPicture = {0, 0, 1, 1});
};

class Graphic : public Renderer {
public:
    // A finger over its rectangle is the interface's, whether or not anything happens then.
    bool catchesTouches = true;
    AUTHORED(Renderer, catchesTouches)

    bool Catches(Vector2 pixel) const;

    // A second colour over the first. It fades in real time, whatever the speed of the game.
    void FadeTint(const Color& to, float seconds);
    Color Tint() const;

    void Paint(Painter& painter) const override;

protected:
    // Its own vertices; without this an area in the graphic's colour.
    virtual void Shape(const Rect& area, GraphicShape& shape) const { shape.Add(area); }
    // For whoever shapes it by more than its rectangle.
    void Reshape() { shapedFor.reset(); }
    virtual const Artwork* ShownPicture() const { return nullptr; }

    Rect Extents() const override;

private:
    mutable GraphicShape shape;
    mutable std::optional<Rect> shapedFor;
    Color tintBefore, tintAfter;
    double tintBegin = 0;
    float tintSeconds = 0;
};

enum class FillFrom { Left, Right, Bottom, Top };

class Image : public Graphic, public IPictured {
public:
    const std::shared_ptr<Artwork>& Picture() const { return picture; }
    void SetPicture(std::shared_ptr<Artwork> picture) override;
    // The rectangle becomes as large as the picture was authored.
    void FitPicture();

    // How much of it shows, from 0 to 1, beginning at one side.
    float Fill() const { return fill; }
    void SetFill(float share);
    void Prepare(float scale) const override;

    // `border`: so many pixels at each side of the picture keep their size when the rest is stretched, so that round
    // corners stay round.
    AUTHORED(Graphic, picture, border, fill, fillFrom)

protected:
    void Shape(const Rect& area, GraphicShape& shape) const override;
    const Artwork* ShownPicture() const override { return picture.get(); }

private:
    std::shared_ptr<Artwork> picture;
    float border = 0;
    float fill = 1;
    FillFrom fillFrom = FillFrom::Left;
};
