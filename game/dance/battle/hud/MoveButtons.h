// The buttons that the player taps to dance, one for each move of the level. The button of the next move pulsates.
#pragma once

#include "engine/scene/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/PressFeedback.h"
#include "game/dance/battle/levels/LevelSettings.h"

namespace DancingMinigameV2 {

class MoveButton : public PressFeedback {
public:
    Needed<Button> button;
    Needed<Image> image;
    Vector2 scaleAnimRange{1, 1.2f};  // smallest and largest scale while pulsating
    float pulsateTime = 0.3f;
    float clickScale = 0.9f, clickTime = 0.08f;
    AUTHORED(PressFeedback, button, image, scaleAnimRange, pulsateTime, clickScale, clickTime)

    Event<int> OnButtonClick;  // passes the move's id

    void UpdateButton(const Move& move);
    int GetButtonID() const { return buttonId; }
    Color ButtonColor() const { return buttonColor; }

    // Deactivating the button also stops its pulsating.
    void ButtonActive(bool active);
    void PulsateAllowed(bool allowed);
    bool IsPulsating() const { return pulsateAllowed; }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

protected:
    void OnCreate() override;

private:
    void ButtonClick();
    void Pulsate();
    void ScaleTo(float factor, float seconds, std::function<void()> then = {});
    void StopCurrentAnimation();

    int buttonId = -1000;
    Color buttonColor;
    Vector3 startScale{1};
    int scaleTweenId = -1;
    bool pulsateAllowed = false, pulsateToMinScale = false;
};

class MovesButtonsController : public Component {
public:
    Needed<MoveButton> moveButtonPrefab;
    float spacing = 250;
    AUTHORED(Component, moveButtonPrefab, spacing)

    Event<int> MoveButtonClick;

    void UpdateButtons(const Moves& moves, bool showButtons);
    void ShowButtons(bool show, bool useAnimation, bool changeBtnsActive);
    void ActivateButtons(bool activate);
    void ShowAllowed(bool allowed) { showAllowed = allowed; }
    // Lets the button with this id pulsate, and stops all other buttons.
    void CorrectButtonAnimation(int correctId);
    MoveButton* GetButtonById(int id) const;  // logs an error and returns null if there is no such button

protected:
    void OnCreate() override;

private:
    std::vector<Ref<MoveButton>> moveButtons;
    Vector3 startScale{1};
    bool showAllowed = true;
};

}  // namespace DancingMinigameV2
