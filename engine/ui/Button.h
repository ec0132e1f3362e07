// Controls that react to a press: the base class `Control` tints its graphic according to its state, a `Button` reports
// clicks, and a `Toggle` switches on and off.
#pragma once

#include "engine/scene/SceneEvent.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"

// `Highlighted` means that the mouse is over the control. `Selected` is never used, because there is no keyboard
// navigation.
enum class ControlState { Normal, Highlighted, Pressed, Selected, Disabled };

struct ControlColors {
    Color normal = WHITE, highlighted = WHITE, pressed{0.85f, 0.85f, 0.85f, 1}, selected = WHITE,
          disabled{0.8f, 0.8f, 0.8f, 0.6f};
    float fadeSeconds = 0.1f;
    RECORD(normal, highlighted, pressed, selected, disabled, fadeSeconds)

    const Color& Of(ControlState state) const;
};

class Control : public Component,
                public IPointerEnterHandler,
                public IPointerExitHandler,
                public IPointerDownHandler,
                public IPointerUpHandler {
public:
    bool interactable = true;
    // The graphic that is tinted. Null: the one on the same object.
    Ref<Graphic> graphic;
    bool tints = true;
    ControlColors colors;
    AUTHORED(Component, interactable, graphic, tints, colors)

    void SetInteractable(bool interactable) { this->interactable = interactable; }
    OPERATIONS(SetInteractable)

    // Whether the control is interactable and switched on, and no `CanvasGroup` above it is disabled.
    bool IsUsable() const;
    ControlState State() const { return state; }

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

protected:
    // `atOnce`: change without fading, because the control is being shown or hidden.
    virtual void OnStateChanged(ControlState state, bool atOnce);

    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override { UpdateState(false); }

private:
    ControlState StateNow() const;
    void UpdateState(bool atOnce);

    ControlState state = ControlState::Normal;
    bool isPressed = false, isHovered = false;
};

class Button : public Control, public IPointerClickHandler {
public:
    SceneEvent OnClick;
    AUTHORED(Control, OnClick)

    // Has the same effect as a tap.
    void Click();
    OPERATIONS(Click)

    void OnPointerClick(const PointerEvent&) override { Click(); }
};

class Toggle : public Control, public IPointerClickHandler {
public:
    bool IsChecked() const { return checked; }
    void SetChecked(bool checked);

    // Shown while the toggle is on.
    Ref<SceneObject> mark;
    Event<bool> OnChanged;
    SceneEvent OnClick;  // raised when the player clicks the toggle, after `checked` has changed
    AUTHORED(Control, checked, mark, OnClick)
    OPERATIONS(SetChecked)

    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnEnable() override;

private:
    bool checked = false;
};

// Lets a scene file decide what happens when the player touches this object. The objects above it in the tree don't
// receive the touch, but they still receive drags.
class PointerTrigger : public Component,
                       public IPointerEnterHandler,
                       public IPointerExitHandler,
                       public IPointerDownHandler,
                       public IPointerUpHandler,
                       public IPointerClickHandler {
public:
    SceneEvent OnEnter, OnExit, OnDown, OnUp, OnClick;
    AUTHORED(Component, OnEnter, OnExit, OnDown, OnUp, OnClick)

    void OnPointerEnter(const PointerEvent&) override { OnEnter(); }
    void OnPointerExit(const PointerEvent&) override { OnExit(); }
    void OnPointerDown(const PointerEvent&) override { OnDown(); }
    void OnPointerUp(const PointerEvent&) override { OnUp(); }
    void OnPointerClick(const PointerEvent&) override { OnClick(); }
};

// Lets a scene file decide what happens when the player drags this object. A list that contains the object doesn't
// scroll then.
class DragTrigger : public Component, public IDragHandler {
public:
    SceneEvent OnBegin, OnMove, OnEnd;
    AUTHORED(Component, OnBegin, OnMove, OnEnd)

    void OnBeginDrag(const PointerEvent&) override { OnBegin(); }
    void OnDrag(const PointerEvent&) override { OnMove(); }
    void OnEndDrag(const PointerEvent&) override { OnEnd(); }
};
