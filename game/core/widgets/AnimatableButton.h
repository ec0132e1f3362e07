// The game's standard button: it shrinks slightly under a finger, springs back, and plays a click.
#pragma once

#include "engine/scene/SceneEvent.h"
#include "engine/scene/Tween.h"
#include "engine/ui/PressFeedback.h"

class AnimatableButton : public PressFeedback, public IPointerClickHandler {
public:
    bool isInteractive = true;
    // Whether `InputManager::DisableInput` and `EnableInput` also disable and enable this button.
    bool listenToInputManager = true;
    SceneEvent OnClick;
    AUTHORED(PressFeedback, isInteractive, listenToInputManager, OnClick)

    // Shows the button and adds a callback for clicks, which is removed when `owner` is destroyed. After a click, the
    // button can also hide itself, disable itself, or remove all its callbacks (`resetOnClick`).
    void Initialize(Referable* owner, std::function<void()> callback, bool hideOnClick, bool disableOnClick,
                    bool resetOnClick);
    void AddTriggerAction(Referable* owner, std::function<void()> callback) { OnClick.Add(owner, std::move(callback)); }
    void Show(float time = 0.2f);
    void Hide(float time = 0.2f);
    virtual void Disable() { isInteractive = false; }
    virtual void Enable() { isInteractive = true; }
    void Reset() { OnClick.Clear(); }
    OPERATIONS(Show, Hide, Disable, Enable)

    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnCreate() override { initScale = Object()->LocalScale(); }
    void OnEnable() override;
    void OnDisable() override;
    bool AnswersFinger() const override { return isInteractive; }

    void ScaleTo(Vector3 scale, float time, Ease ease);

    Vector3 initScale{1};  // scale while the button isn't pressed

private:
    int scaleTweenId = -1;
};
