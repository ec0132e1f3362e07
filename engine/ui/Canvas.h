// The flat interface over the rooms. A canvas fills the window, whatever its shape, and its units shrink and grow with
// it.
#pragma once

#include <vector>

#include "engine/draw/Renderer.h"
#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "engine/ui/Rectangle.h"

class Canvas : public Rectangle, public IOverlay {
public:
    // So many units fill the width of the window.
    static constexpr float WIDTH = 2048;

    // Pixels to a unit.
    float Scale() const;
    int Order() const { return order; }

    // Those that are shown, the lowest first.
    static std::vector<Canvas*> All();

    // The window has another size: the screen, the cameras and all canvases already follow it.
    inline static PerRun<Event<>> OnResized;
    // For the frame loop: notices a new size and tells it once.
    static void FollowScreen();

    // `order` says which canvas lies on which. One that is not `scaled` counts pixels.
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

// Fades everything below it together, and says whether it may be used.
class CanvasGroup : public Component, public IColored {
public:
    float alpha = 1;
    bool interactive = true;
    AUTHORED(Component, alpha, interactive)

    // For tweens: a group has no colour but its alpha.
    Color GetColor() const override { return WHITE.WithAlpha(alpha); }
    void SetColor(Color color) override { alpha = color.a; }

    // Whether all groups above allow it.
    static bool AllowsUse(const SceneObject& object);
};

// Shows and touches nothing of its children outside its own rectangle while it is on.
class Clip : public Component {
public:
    AUTHORED(Component)
};
