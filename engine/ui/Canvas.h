// The user interface in front of a scene. A canvas fills the window, and its units scale with the window's width.
#pragma once

#include <vector>

#include "engine/draw/Renderer.h"
#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "engine/ui/Rectangle.h"

class Canvas : public Rectangle, public IOverlay {
public:
    // The width of every window in canvas units.
    static constexpr float WIDTH = 2048;

    // Pixels per unit.
    float Scale() const;
    int Order() const { return order; }

    // All visible canvases in drawing order.
    static std::vector<Canvas*> All();

    // Raised when the window's size has changed. `Screen`, the cameras and all canvases have the new size by then.
    inline static PerRun<Event<>> OnResized;
    // Called by the frame loop: raises `OnResized` if the size has changed.
    static void FollowScreen();

    // Canvases with a higher `order` cover the others. Without `scaled`, a unit is a pixel.
    AUTHORED(Component, order, scaled)

    int OverlayOrder() const override { return order; }
    void PaintOverlay(Painter& painter) override;

protected:
    void Hang() override;

private:
    static void PaintTree(Painter& painter, const SceneObject& object);

    int order = 0;
    bool scaled = true;
};

// Fades all interface elements below it together, and can disable them.
class CanvasGroup : public Component, public IColored {
public:
    float alpha = 1;
    bool interactive = true;
    AUTHORED(Component, alpha, interactive)

    // Used by tweens to fade the group. Only alpha has an effect.
    Color GetColor() const override { return WHITE.WithAlpha(alpha); }
    void SetColor(Color color) override { alpha = color.a; }

    // Returns false if the object belongs to a group that isn't `interactive`.
    static bool AllowsUse(const SceneObject& object);
};

// While switched on, its children are visible and touchable only inside its own rectangle.
class Clip : public Component {
public:
    AUTHORED(Component)
};
