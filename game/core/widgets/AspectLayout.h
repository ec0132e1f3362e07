// Components that adapt the interface to the aspect ratio, from nearly square tablets to long phones. They position,
// scale or replace objects when they become visible and whenever the window's size changes (Canvas::OnResized).
#pragma once

#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "game/core/utility/ObjectAction.h"

struct UIElementSettings {
    Vector2 position{0}, size{0};
    Vector2 anchorMin{0.5f}, anchorMax{0.5f};
    float top = 0, bottom = 0;  // distances of the upper and lower edge from the anchors
    float left = 0, right = 0;  // distances of the left and right edge from the anchors; 0: unchanged
    RECORD(position, size, anchorMin, anchorMax, top, bottom, left, right)
};

// Positions a rectangle differently on wide and on narrow screens.
class UIAspectListener : public Component {
public:
    Ref<Rectangle> rectTransform;
    float targetAspect = 16 / 9.f;  // screens with at least this aspect ratio use `targetSettings`
    UIElementSettings targetSettings, minAspectSettings;
    AUTHORED(Component, rectTransform, targetAspect, targetSettings, minAspectSettings)

    void UpdateRect();
    void ApplySettings(const UIElementSettings& settings);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    float aspect = 0;
};

// Shrinks the content of a scroll view on narrow screens, so that it fits between its margins.
class UIScrollRectContentScaler : public Component {
public:
    Ref<SizeFitter> sizeFitter;
    Ref<Rectangle> rectTransform, canvasRectTransform;
    float targetAspect = 16 / 9.f;
    Vector2 defaultPosition{0};
    float defaultHorizontalSize = Canvas::WIDTH;  // the width for which the content was designed
    float foldBreakPoint = 1.2f;                  // above this aspect ratio, `leftAnchor` and `rightAnchor` are reduced
    float leftAnchor = 0, rightAnchor = 0;        // left and right margin
    bool fixedAnchor = false;                     // true: `foldBreakPoint` has no effect
    Ref<VerticalLayout> verticalLayout;
    int defaultBottomPadding = 0;
    Ref<Rectangle> objectToKeepTheSame;  // keeps its height while the rest of the content is scaled
    float defaultHeight = 0;
    AUTHORED(Component, sizeFitter, rectTransform, canvasRectTransform, targetAspect, defaultPosition,
             defaultHorizontalSize, foldBreakPoint, leftAnchor, rightAnchor, fixedAnchor, verticalLayout,
             defaultBottomPadding, objectToKeepTheSame, defaultHeight)

    // Updates the content in the next frame, when the layout is complete.
    void UpdateAfterDelay();
    void UpdateRect();
    void EnableSizeFitter(bool enable);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Sequence Updating();
    void Apply(Vector2 position, float scale);

    static constexpr float ASPECT_TOLERANCE = 0.001f;
    float currentAspect = 0;
};

enum class MoreLessEqual { MoreOrEqual, Less, Equal };

// A rule such as "hide the garland on screens that aren't wider than 16:9".
struct AspectRatioProperties {
    Ref<SceneObject> target;  // null: the component's own object
    Vector2 aspectRatio{16, 9};
    // `Less` applies the rule if `aspectRatio` is less than the screen's aspect ratio.
    MoreLessEqual condition = MoreLessEqual::MoreOrEqual;
    ObjectAction actionToPerform = ObjectAction::Enable;
    RECORD(target, aspectRatio, condition, actionToPerform)
};

class DimensionChangeBehaviour : public Component {
public:
    bool executeOnEnable = false;
    std::vector<AspectRatioProperties> properties;
    AUTHORED(Component, executeOnEnable, properties)

    void ExecuteAction();
    void ExecuteAction(SceneObject* target, ObjectAction action);

protected:
    void OnPlaced() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void MakeCopy(const SceneObject& target);
};

// Zooms out on narrow screens, so that everything important stays visible.
class StageCamera : public Component {
public:
    Needed<Camera> camera;
    Vector2 leastSight{1};  // half the size of the area that must always be visible, in units
    AUTHORED(Component, camera, leastSight)

protected:
    void OnUpdate() override { camera->halfHeight = std::max(leastSight.y, leastSight.x / camera->Aspect()); }
};
