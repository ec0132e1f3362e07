// What everything has in common that is seen: sprites, meshes, lines, labels, particles and figures. A kind of its own
// says how far it reaches and how it is painted. The layer is that of its object. In the world, things lie on each
// other by order, then by depth (the smaller z is nearer), then by age; below an overlay such as a canvas, in the order
// of children.
#pragma once

#include <memory>

#include "engine/draw/Painter.h"
#include "engine/scene/Colored.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Camera;
class SortingGroup;

// For components that want to know when a renderer on their own object comes into view or leaves it.
class ISeen {
public:
    virtual void OnBecameVisible() {}
    virtual void OnBecameInvisible() {}

protected:
    ~ISeen() = default;
};

// A flat surface over the finished world that paints the renderers below it itself. Its world units are pixels.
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

    // None: the plain one.
    const std::shared_ptr<Material>& GetMaterial() const { return material; }
    void SetMaterial(std::shared_ptr<Material> material);
    // For changing it for this renderer alone: a copy, made when first asked for.
    Material& OwnMaterial();

    // In the view of a camera that draws its layer, however transparent or small it is. Right from the first question
    // on.
    bool IsSeen() const;
    Event<Renderer&> OnBecameVisible, OnBecameInvisible;
    // Without this it shows nothing, and still is seen: others paint in its place.
    void SetPainted(bool painted) { isPainted = painted; }
    bool IsPainted() const { return isPainted; }

    // What it covers of the world, flat.
    const Rect& Bounds() const;

    // To be called when it covers more or less of its object's space than before.
    void Reshaped() { hasBounds = false; }
    virtual void Paint(Painter& painter) const = 0;
    // Asks for the pictures that it shows, or may show next, to be made ready: see Artwork::Prepare.
    virtual void Prepare(float /*scale*/) const {}
    // Its shape isn't shown, but lets those show that are drawn inside masks only.
    virtual bool IsMask() const { return false; }

    AUTHORED(Component, color, order, material, mask)

protected:
    // What it covers of its own space.
    virtual Rect Extents() const = 0;
    // From there into the world: the object's place, unless its points lie in the world already.
    virtual Matrix Space() const;

    // How many of its object's units one of ours is: 1 in the world, 100 below an overlay, where a picture's pixel is a
    // unit.
    float Enlargement() const { return Overlay() ? PIXELS_PER_UNIT : 1; }
    // Without a picture; with this renderer's space, colour, material and mask.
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

    // What it stands below, looked for again when it may have changed.
    mutable Ref<IOverlay> overlay;
    mutable Ref<SortingGroup> group;
    mutable uint32_t familyVersion = 0;
    mutable int familyChange = -1;

    int stagePlace = -1;
    bool seen = false, wasJudged = false;
};
