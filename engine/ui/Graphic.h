// Images and coloured areas of the interface. A graphic fills the rectangle on its object. Its vertices are only
// computed again when the rectangle changes.
#pragma once

#include "engine/draw/Renderer.h"

// Vertices and triangles, in canvas units relative to the rectangle's pivot.
struct GraphicShape {
    std::vector<Vertex> points;
    std::vector<uint16_t> triangles;

    // Adds a rectangle that shows a part of the image, given in texture coordinates.
    void Add(const Rect& area, const Color& color = WHITE, const Rect& ofPicture = {0, 0, 1, 1});
};

class Graphic : public Renderer {
public:
    // Whether touches on its rectangle belong to the interface and don't reach the room, even if nothing reacts to
    // them.
    bool catchesTouches = true;
    AUTHORED(Renderer, catchesTouches)

    bool Catches(Vector2 pixel) const;

    // Fades to a second colour, which is multiplied with the graphic's own one. Runs in real time.
    void FadeTint(const Color& to, float seconds);
    Color Tint() const;

    void Paint(Painter& painter) const override;

protected:
    // Creates the vertices. By default, a rectangle in the graphic's colour.
    virtual void Shape(const Rect& area, GraphicShape& shape) const { shape.Add(area); }
    // Makes the next frame call `Shape` again. Call it after changing anything that `Shape` uses, except the rectangle,
    // whose changes are noticed automatically.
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
    // Gives the rectangle the size of the image file.
    void FitPicture();

    // The visible share of the image, from 0 to 1, beginning at the side `fillFrom`.
    float Fill() const { return fill; }
    void SetFill(float share);
    void Prepare(float scale) const override;

    // `border`: the width in pixels of the margins that aren't stretched with the image, so that round corners stay
    // round.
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
