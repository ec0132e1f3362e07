/*
 * Adjusts interface objects to the screen's aspect ratio, with a subscription to
 * `Canvas::OnResized` that lasts while the component is enabled. The two components that lay out
 * rectangles remember the last aspect ratio and do nothing until it changes.
 * `DimensionChangeBehaviour` instead tests its rules again at each resize.
 */
#include "game/core/widgets/AspectLayout.h"

#include "engine/draw/Screen.h"

void UIAspectListener::OnEnable() {
    UpdateRect();
    Canvas::OnResized->Add(this, &UIAspectListener::UpdateRect);
}
void UIAspectListener::OnDisable() {
    Canvas::OnResized->Remove(this);
}

void UIAspectListener::UpdateRect() {
    // `aspect` starts at 0, so the first call applies the settings. Later edits to the settings
    // take effect only when the ratio changes or `ApplySettings` is called directly.
    if (!rectTransform || Screen::Aspect() == aspect) return;
    aspect = Screen::Aspect();
    ApplySettings(aspect < targetAspect ? minAspectSettings : targetSettings);
}

void UIAspectListener::ApplySettings(const UIElementSettings& settings) {
    Rectangle& area = *rectTransform;
    area.SetAnchors(settings.anchorMin, settings.anchorMax);
    area.SetSize(settings.size);
    // A `left` or `right` of 0 keeps the offset that the rectangle has at this point, after the
    // new anchors and size are set.
    area.SetOffsetMin({settings.left != 0 ? settings.left : area.OffsetMin().x, settings.bottom});
    area.SetOffsetMax({settings.right != 0 ? settings.right : area.OffsetMax().x, settings.top});
    area.SetAnchoredPosition(settings.position);
}

// --- UIScrollRectContentScaler

void UIScrollRectContentScaler::OnEnable() {
    UpdateAfterDelay();
    Canvas::OnResized->Add(this, &UIScrollRectContentScaler::UpdateAfterDelay);
}
void UIScrollRectContentScaler::OnDisable() {
    Canvas::OnResized->Remove(this);
}

void UIScrollRectContentScaler::UpdateAfterDelay() {
    // Stops an update that is still waiting, so that several quick resizes don't leave overlapping
    // updates.
    StopSequences();
    Start(Updating());
}
Sequence UIScrollRectContentScaler::Updating() {
    // The fitter is on for one frame to size the content, and off while `UpdateRect` moves and
    // scales it.
    EnableSizeFitter(true);
    co_await NextFrame();
    EnableSizeFitter(false);
    UpdateRect();
    EnableSizeFitter(true);
}
void UIScrollRectContentScaler::EnableSizeFitter(bool enable) {
    if (sizeFitter) sizeFitter->SetOn(enable);
}

void UIScrollRectContentScaler::UpdateRect() {
    const float aspect = Screen::Aspect();
    if (!rectTransform || std::abs(aspect - currentAspect) < ASPECT_TOLERANCE) return;
    currentAspect = aspect;
    if (aspect >= targetAspect) return Apply(defaultPosition, 1);

    // With a `foldBreakPoint` of 1.2, an aspect ratio of 1.6 reduces the margins to 75%. At 1.2 or
    // below, the clamp keeps them at 100%.
    const float inset = fixedAnchor ? 1 : std::clamp(foldBreakPoint / aspect, 0.f, 1.f);
    const float middle = canvasRectTransform->Width() / 2;
    // `left` and `right` are distances from the middle. For a canvas width of 1000, margins of 100
    // and 60, and an inset of 1, they are 400 and 440: the content moves by 20 and, if designed
    // for 1000, is scaled to 0.84.
    const float left = middle - leftAnchor * inset, right = middle - rightAnchor * inset;
    Apply({(right - left) / 2, defaultPosition.y}, (left + right) / defaultHorizontalSize);
}
void UIScrollRectContentScaler::Apply(Vector2 position, float scale) {
    rectTransform->SetAnchoredPosition(position);
    rectTransform->Object()->SetLocalScale(scale);
    // Dividing by the scale cancels it out: at 0.8, a padding of 100 becomes 125 and still looks
    // like 100.
    if (verticalLayout) verticalLayout->padding.bottom = std::ceil(defaultBottomPadding / scale);
    if (objectToKeepTheSame) objectToKeepTheSame->SetHeight(defaultHeight / scale);
}

// --- DimensionChangeBehaviour

// An entry without a target is for this component's own object. Set it now, since a target that is null later was
// destroyed.
void DimensionChangeBehaviour::OnPlaced() {
    for (AspectRatioProperties& entry : properties)
        if (!entry.target) entry.target = Object();
}

void DimensionChangeBehaviour::OnEnable() {
    if (executeOnEnable) ExecuteAction();
    Canvas::OnResized->Add(this, [this] { ExecuteAction(); });
}
void DimensionChangeBehaviour::OnDisable() {
    Canvas::OnResized->Remove(this);
}

static bool Holds(const AspectRatioProperties& entry) {
    const float ratio = entry.aspectRatio.x / entry.aspectRatio.y;
    // Compares the rule's ratio with the screen's, not the reverse. For 16:9, `MoreOrEqual` holds
    // on a 4:3 screen and `Less` on a 2:1 screen.
    switch (entry.condition) {
        case MoreLessEqual::MoreOrEqual:
            return ratio >= Screen::Aspect();
        case MoreLessEqual::Less:
            return ratio < Screen::Aspect();
        case MoreLessEqual::Equal:
            return ratio == Screen::Aspect();
    }
    return false;
}
void DimensionChangeBehaviour::ExecuteAction() {
    // Loops over a copy, since `MakeCopy` erases entries from `properties` during the loop.
    for (const AspectRatioProperties& entry : std::vector(properties))
        if (entry.target && Holds(entry)) ExecuteAction(entry.target, entry.actionToPerform);
}
void DimensionChangeBehaviour::ExecuteAction(SceneObject* target, ObjectAction action) {
    Perform(action, *target, [&] { MakeCopy(*target); });
}

// The copy must not contain `ObjectAction::Create`, else it would create further copies of itself.
void DimensionChangeBehaviour::MakeCopy(const SceneObject& target) {
    const auto all = properties;
    std::erase_if(properties,
                  [](const auto& entry) { return !entry.target || entry.actionToPerform == ObjectAction::Create; });
    target.CopyAt(target.LocalPosition());
    properties = all;
}
