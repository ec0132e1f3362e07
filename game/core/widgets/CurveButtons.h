// Buttons whose size follows an animation curve when they are pressed and released, buttons that stay selected
// (toggles, the palette of the colouring screen), and the button that leaves an activity.
#pragma once

#include "engine/ui/Graphic.h"
#include "game/core/motion/AnimationCurvesPrefab.h"
#include "game/core/widgets/AnimatableButton.h"

class AnimatableButtonWithCurve : public AnimatableButton {
public:
    // Contains the curves that can animate the button's size. If this is null, the button is animated like an
    // `AnimatableButton`.
    Ref<AnimationCurvesPrefab> curvesPrefab;
    AnimationCurves curve = AnimationCurves::Spring;
    float animationSpeed = 2;
    AUTHORED(AnimatableButton, curvesPrefab, curve, animationSpeed)

    void OnPointerUp(const PointerEvent& event) override;

protected:
    void OnUpdate() override { curveScale.Undo(*Object()); }
    void OnLateUpdate() override;

private:
    CurveScale curveScale;
};

class AnimatableButtonToggle : public AnimatableButtonWithCurve {
public:
    Ref<Image> targetImage;
    std::shared_ptr<Artwork> toggleON, toggleOFF;
    // If this is true, a second click switches the toggle off. Otherwise only a click on another toggle of its group
    // does.
    bool detoggleOnClick = false;
    bool isToggled = false;
    // The other toggles of the group. A click on this toggle switches them off.
    std::vector<Ref<AnimatableButtonToggle>> reverseToggle;
    AUTHORED(AnimatableButtonWithCurve, targetImage, toggleON, toggleOFF, detoggleOnClick, isToggled, reverseToggle)

    // Switches the toggle on or off without a sound, and without changing the other toggles of its group.
    void SetToggleState(bool toggle);
    void SimulateClick() { OnPointerClick({}); }
    OPERATIONS(SetToggleState, SimulateClick)

    void OnPointerClick(const PointerEvent& event) override;

protected:
    bool AnswersFinger() const override { return isInteractive && (detoggleOnClick || !isToggled); }
};

// Fades to black and then leaves the activity.
class ActivityExitButton : public AnimatableButton {
public:
    Event<> OnExit;
    AUTHORED(AnimatableButton)

    void Initialize(Referable* owner, std::function<void()> onExitReady);

protected:
    void OnCreate() override;

private:
    void Exit();
};

class ButtonWithMarker : public AnimatableButton {
public:
    Ref<SceneObject> marker;  // visible while the button is selected
    AUTHORED(AnimatableButton, marker)

    virtual void Select() { marker->Show(); }
    virtual void Deselect() { marker->Hide(); }
    OPERATIONS(Select, Deselect)
};

class ColorPaletteButton : public ButtonWithMarker {
public:
    std::vector<Ref<SceneObject>> gosToEnable;  // shown while this button is selected, like its `marker`
    AUTHORED(ButtonWithMarker, gosToEnable)

    void Select() override;
    void Deselect() override;

private:
    void ShowOthers(bool shown);
};

class ZoomButton : public ButtonWithMarker {
public:
    Ref<Image> zoomImage;
    std::shared_ptr<Artwork> zoomIn, zoomOut;
    AUTHORED(ButtonWithMarker, zoomImage, zoomIn, zoomOut)

    void SetZoomIn() { zoomImage->SetPicture(zoomIn); }
    void SetZoomOut() { zoomImage->SetPicture(zoomOut); }
    OPERATIONS(SetZoomIn, SetZoomOut)
};
