// What can be pressed: controls tint their graphic by their state, a button tells of clicks, a toggle stays on or off.
#pragma once

#include "engine/scene/SceneEvent.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"

// Highlighted: the mouse rests on it. Nothing here is ever Selected, since there is no way to walk about with keys.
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
    // None: the one on the same object.
    Ref<Graphic> graphic;
    bool tints = true;
    ControlColors colors;
    AUTHORED(Component, interactable, graphic, tints, colors)

    void SetInteractable(bool interactable) { this->interactable = interactable; }
    OPERATIONS(SetInteractable)

    // Interactable, on, and no group above forbids it.
    bool IsUsable() const;
    ControlState State() const { return state; }

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

protected:
    // `atOnce` when it comes into view: nothing was there to fade from.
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

    // As if it had been tapped.
    void Click();
    OPERATIONS(Click)

    void OnPointerClick(const PointerEvent&) override { Click(); }
};

class Toggle : public Control, public IPointerClickHandler {
public:
    bool IsChecked() const { return checked; }
    void SetChecked(bool checked);

    // Shown while it is checked.
    Ref<SceneObject> mark;
    Event<bool> OnChanged;
    SceneEvent OnClick;  // after it changed
    AUTHORED(Control, checked, mark, OnClick)
    OPERATIONS(SetChecked)

    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnEnable() override;

private:
    bool checked = false;
};

// Calls what a scene file says for each thing that a finger does here. It takes these fingers from whatever lies above
// it in the tree, also those without a call, but lets drags pass.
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

// The same for drags, on an object of its own: it takes them from a list that it lies in.
class DragTrigger : public Component, public IDragHandler {
public:
    SceneEvent OnBegin, OnMove, OnEnd;
    AUTHORED(Component, OnBegin, OnMove, OnEnd)

    void OnBeginDrag(const PointerEvent&) override { OnBegin(); }
    void OnDrag(const PointerEvent&) override { OnMove(); }
    void OnEndDrag(const PointerEvent&) override { OnEnd(); }
};
