// The button of the whole game: it shrinks a little under the finger, springs back, and clicks.
#pragma once

#include "engine/scene/SceneEvent.h"
#include "engine/scene/Tween.h"
#include "engine/ui/PressFeedback.h"

class AnimatableButton : public PressFeedback, public IPointerClickHandler {
public:
    bool isInteractive = true;
    // Whether it goes off and on with the fingers of the whole game.
    bool listenToInputManager = true;
    SceneEvent OnClick;
    AUTHORED(PressFeedback, isInteractive, listenToInputManager, OnClick)

    // Shows itself, and after the callback does what else is asked for at a click. Callbacks go with their owner.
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

    Vector3 initScale{1};  // at rest

private:
    int scaleTweenId = -1;
};
