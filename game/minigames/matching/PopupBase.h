// A bubble in the room itself that grows out of nothing and shrinks away again. It is no popup of the hub: the room
// goes on around it.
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
    // From nothing, however large it was.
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
