// Small components that keep an interface element's size, position or order, or let it follow something else.
#pragma once

#include "engine/draw/Line.h"
#include "engine/draw/Mesh.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/ScrollView.h"

// --- Sizes

// Adapts its height to its content when it first becomes visible.
class CanvasContainerResize : public Component {
public:
    Ref<SceneObject> contentTransform;
    AUTHORED(Component, contentTransform)

protected:
    void OnStart() override;
};

// Scales its object up by as many percent as `rectTransform` is narrower than the canvas.
class ScalerUI : public Component {
public:
    Ref<Rectangle> canvasTransform, rectTransform;
    AUTHORED(Component, canvasTransform, rectTransform)

protected:
    void OnCreate() override { OnUpdate(); }
    void OnUpdate() override;
};

// Makes its image as high as the canvas. The image keeps its aspect ratio, but is stretched if it would be narrower
// than the canvas.
class BackgroundUI : public Component {
public:
    Ref<Rectangle> rectTransform, canvasTransform;
    Ref<Image> img;
    AUTHORED(Component, rectTransform, canvasTransform, img)

protected:
    void OnUpdate() override;
};

// Computes the size of a list again whenever the list becomes visible.
class RefreshContentSizeFitter : public Component {
public:
    Ref<SizeFitter> contentSizeFitter;
    AUTHORED(Component, contentSizeFitter)

protected:
    void OnEnable() override { Start(Refreshing()); }

private:
    Sequence Refreshing();
};

// A background that is as high as a scroll view's content and scrolls together with it.
class UIScrollableBackground : public Component {
public:
    Ref<Rectangle> rectTransform;
    Ref<ScrollView> scrollRect;
    Ref<Rectangle> contentRect;
    float height = 1200;
    Vector2 offsetMin{0}, offsetMax{0};
    AUTHORED(Component, rectTransform, scrollRect, contentRect, height, offsetMin, offsetMax)

    void UpdateBackground(Vector2 value);

protected:
    void OnCreate() override;
    void OnEnable() override;
};

// --- Positions

class UIFollowXPosition : public Component {
public:
    Ref<SceneObject> rectTransformToFollow, rectTransform;
    AUTHORED(Component, rectTransformToFollow, rectTransform)

protected:
    void OnUpdate() override;

private:
    float currentX = 0;
};

// Follows the vertical movements of `target`, multiplied by `rate`.
class VerticalParallax : public Component {
public:
    Ref<SceneObject> target;
    float rate = 0;
    AUTHORED(Component, target, rate)

protected:
    void OnCreate() override { ownY = Object()->LocalPosition().y; }
    void OnLateUpdate() override;

private:
    float ownY = 0;
};

class StayInCurrentSiblingIndex : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override { index = Object()->SiblingIndex(); }
    void OnUpdate() override;

private:
    int index = 0;
};

// Moves its object to `pos` whenever the object becomes visible.
class StayInPositionOnEnable : public Component {
public:
    Vector2 pos{0};
    AUTHORED(Component, pos)

protected:
    void OnEnable() override { isEnabled = true; }
    void OnUpdate() override;

private:
    bool isEnabled = false;
};

// --- Drawing

// Draws a rope between two objects with the Line component of its own object.
class AttachRope : public Component {
public:
    Ref<SceneObject> point1, point2;
    AUTHORED(Component, point1, point2)

protected:
    void OnUpdate() override;
};

class MeshRenderedLayer : public Component {
public:
    int orderInLayer = 0;
    AUTHORED(Component, orderInLayer)

protected:
    void OnStart() override { Get<Mesh>()->SetOrder(orderInLayer); }
};

// --- Scrolling

// An arrow button that scrolls a list while it is pressed. A pressed button becomes smaller.
class ArrowScroll : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    Ref<ScrollView> scrollRect;
    Vector2 scrollSpeed{0};  // share of the whole list per second
    float scaleSpeed = 1, minScale = 0.75f, maxScale = 1;
    AUTHORED(Component, scrollRect, scrollSpeed, scaleSpeed, minScale, maxScale)

    void OnPointerDown(const PointerEvent&) override { scroll = true; }
    void OnPointerUp(const PointerEvent&) override { scroll = false; }

protected:
    void OnUpdate() override;

private:
    bool scroll = false;
};

class UIScrollbarFix : public Component {
public:
    Ref<ScrollView> scrollRect;
    Ref<Scrollbar> scrollbar;
    AUTHORED(Component, scrollRect, scrollbar)

protected:
    void OnUpdate() override;
};
