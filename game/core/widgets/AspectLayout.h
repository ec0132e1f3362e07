// Screens are of any shape, from nearly square tablets to long telephones. These components place, scale or exchange
// things by the shape of the screen, when they come into view and whenever it changes (Canvas::OnResized).
#pragma once

#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "game/core/utility/ObjectAction.h"

struct UIElementSettings {
    Vector2 position{0}, size{0};
    Vector2 anchorMin{0.5f}, anchorMax{0.5f};
    float top = 0, bottom = 0;  // its edges, seen from the anchors
    float left = 0, right = 0;  // the same; 0: where they are
    RECORD(position, size, anchorMin, anchorMax, top, bottom, left, right)
};

// Hangs a rectangle in one way on wide screens and in another on narrower ones.
class UIAspectListener : public Component {
public:
    Ref<Rectangle> rectTransform;
    float targetAspect = 16 / 9.f;  // from here on a screen is wide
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

// Shrinks the content of a scroll view on narrow screens, so that it still fits between its insets.
class UIScrollRectContentScaler : public Component {
public:
    Ref<SizeFitter> sizeFitter;
    Ref<Rectangle> rectTransform, canvasRectTransform;
    float targetAspect = 16 / 9.f;
    Vector2 defaultPosition{0};
    float defaultHorizontalSize = Canvas::WIDTH;  // the width for which the content was made
    float foldBreakPoint = 1.2f;                  // the aspect at which the insets are whole
    float leftAnchor = 0, rightAnchor = 0;        // the insets
    bool fixedAnchor = false;                     // whole on all screens
    Ref<VerticalLayout> verticalLayout;
    int defaultBottomPadding = 0;
    Ref<Rectangle> objectToKeepTheSame;  // as high as ever, however the rest is scaled
    float defaultHeight = 0;
    AUTHORED(Component, sizeFitter, rectTransform, canvasRectTransform, targetAspect, defaultPosition,
             defaultHorizontalSize, foldBreakPoint, leftAnchor, rightAnchor, fixedAnchor, verticalLayout,
             defaultBottomPadding, objectToKeepTheSame, defaultHeight)

    // Once the layout has settled.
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

// "On screens up to 16:9, hide the garland."
struct AspectRatioProperties {
    Ref<SceneObject> target;  // none: the component's own object
    Vector2 aspectRatio{16, 9};
    MoreLessEqual condition = MoreLessEqual::MoreOrEqual;  // what the ratio is, compared with the screen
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

// Steps back on narrow screens until all that matters is in sight.
class StageCamera : public Component {
public:
    Needed<Camera> camera;
    Vector2 leastSight{1};  // half of the width and of the height
    AUTHORED(Component, camera, leastSight)

protected:
    void OnUpdate() override { camera->halfHeight = std::max(leastSight.y, leastSight.x / camera->Aspect()); }
};
