// Base class of everything visible: sprites, meshes, lines, labels, particles and skeletons. A derived class defines
// its extents and how it is drawn. In the world, a renderer with a higher `order` is in front; at the same order, the
// one with the smaller z, and then the newer one. On an overlay such as a canvas, renderers are drawn in the order of
// the object tree.
#pragma once

#include <memory>

#include "engine/draw/Painter.h"
#include "engine/scene/Colored.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Camera;
class SortingGroup;

// For components that are notified when a renderer on their object becomes visible or invisible.
class ISeen {
public:
    virtual void OnBecameVisible() {}
    virtual void OnBecameInvisible() {}

protected:
    ~ISeen() = default;
};

// A flat surface in front of the world, such as a canvas. Objects on it have positions in pixels. Cameras don't draw
// them; `PaintOverlay` does.
class IOverlay {
public:
    virtual int OverlayOrder() const = 0;
    virtual void PaintOverlay(Painter& painter) = 0;

protected:
    ~IOverlay() = default;
};

class Renderer : public Component, public IColored {
public:
    Color GetColor() const override { return color; }
    void SetColor(Color color) override { this->color = color; }

    int Order() const { return order; }
    void SetOrder(int order) { this->order = order; }

    MaskMode Mask() const { return mask; }
    void SetMask(MaskMode mask) { this->mask = mask; }

    // Null stands for the plain material.
    const std::shared_ptr<Material>& GetMaterial() const { return material; }
    void SetMaterial(std::shared_ptr<Material> material);
    // A copy of the material for this renderer only, created by the first call.
    Material& OwnMaterial();

    // Whether the renderer is in a camera's view, even if it is transparent or tiny. Also works before its first frame.
    bool IsSeen() const;
    Event<Renderer&> OnBecameVisible, OnBecameInvisible;
    // If `painted` is false, the renderer isn't drawn but still counts as visible, because another component draws in
    // its place.
    void SetPainted(bool painted) { isPainted = painted; }
    bool IsPainted() const { return isPainted; }

    // The renderer's bounding rectangle in the world.
    const Rect& Bounds() const;

    // Call it when the extents change, so that `Bounds` is computed again.
    void Reshaped() { hasBounds = false; }
    virtual void Paint(Painter& painter) const = 0;
    // Prepares the images that the renderer shows or may show next; see `Artwork::Prepare`.
    virtual void Prepare(float /*scale*/) const {}
    // A mask isn't drawn itself. Renderers with `MaskMode::InsideMasks` are drawn only inside the shapes of masks.
    virtual bool IsMask() const { return false; }

    AUTHORED(Component, color, order, material, mask)

protected:
    // The bounding rectangle in the renderer's own space.
    virtual Rect Extents() const = 0;
    // Transforms the renderer's own space to the world. By default this is the object's transform.
    virtual Matrix Space() const;

    // Converts sizes from world units to the object's units: the factor is 1 in the world, and `PIXELS_PER_UNIT` on an
    // overlay, where a unit is a pixel.
    float Enlargement() const { return Overlay() ? PIXELS_PER_UNIT : 1; }
    // A brush with this renderer's transform, colour, material and mask, but without an image.
    Brush TheBrush() const;

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Stage;
    IOverlay* Overlay() const;
    SortingGroup* Group() const;
    void FindFamily() const;

    Color color;
    int order = 0;
    MaskMode mask = MaskMode::Always;
    std::shared_ptr<Material> material;
    bool ownsMaterial = false, isPainted = true;

    mutable Rect bounds;
    mutable bool hasBounds = false;
    mutable uint32_t boundsPlace = 0;

    // The overlay and the sorting group to which the object belongs. They are searched again when the object's
    // ancestors may have changed.
    mutable Ref<IOverlay> overlay;
    mutable Ref<SortingGroup> group;
    mutable uint32_t familyVersion = 0;
    mutable int familyChange = -1;

    int stagePlace = -1;                   // index in the list of `Stage`; -1 while the renderer is switched off
    bool seen = false, wasJudged = false;  // whether the renderer is in view, and whether this is known yet
};
