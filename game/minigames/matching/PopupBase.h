// A bubble in the room that grows when it is shown and shrinks when it is hidden. Unlike the popups of `PopupsManager`,
// it doesn't interrupt the game in the room.
#pragma once

#include "engine/scene/Component.h"
#include "game/core/touch/InputManager.h"

enum class PopupState { Inactive, BeginShow, BeginHide, Active, CoolDown };

class PopupBase : public Component {
public:
    PopupState defaultState = PopupState::BeginHide;
    float smoothTime = 0.1f;
    AUTHORED(Component, defaultState, smoothTime)

    PopupState State() const { return state; }
    // Starts the growing animation again if the popup is already visible.
    void Show();
    virtual void Hide(bool instant);

protected:
    void OnCreate() override;
    void OnUpdate() override;

    PopupState state = PopupState::Inactive;

private:
    void SetScale(float value);
    void ScaleTowards(float target);

    float scale = 0, velocity = 0;
};

class UIButtonClosePopupOnClick : public Component, public IScrollsRoom {
public:
    Needed<PopupBase> popup;
    AUTHORED(Component, popup)

    void Close();
    OPERATIONS(Close)
};
