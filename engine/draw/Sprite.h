// A picture in the world.
#pragma once

#include "engine/draw/Renderer.h"

class Sprite : public Renderer {
public:
    const std::shared_ptr<Artwork>& Picture() const { return picture; }
    void SetPicture(std::shared_ptr<Artwork> picture);

    void Paint(Painter& painter) const override;

    AUTHORED(Renderer, picture)

protected:
    Rect Extents() const override;

private:
    std::shared_ptr<Artwork> picture;
};
