// An image in the world, positioned by its pivot.
#pragma once

#include "engine/draw/Renderer.h"

class Sprite : public Renderer, public IPictured {
public:
    const std::shared_ptr<Artwork>& Picture() const { return picture; }
    void SetPicture(std::shared_ptr<Artwork> picture) override;

    void Paint(Painter& painter) const override;
    void Prepare(float scale) const override {
        if (picture) picture->Prepare(scale);
    }

    AUTHORED(Renderer, picture)

protected:
    Rect Extents() const override;

private:
    std::shared_ptr<Artwork> picture;
};

// An invisible sprite. Renderers with `MaskMode::InsideMasks` are drawn only inside such sprites.
class SpriteMask : public Sprite {
public:
    bool IsMask() const override { return true; }
    AUTHORED(Sprite)
};
