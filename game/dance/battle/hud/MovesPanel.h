// The board above the dancers with the moves that are still to be tapped, the first of them pulsing. There are boards
// of several sizes; one pops up in the freestyle phase, and slides down in the epic moment.
#pragma once

#include "engine/ui/Graphic.h"
#include "game/dance/battle/levels/LevelSettings.h"

namespace DancingMinigameV2 {

class MoveIcon : public Component {
public:
    Needed<Image> image;
    float minPulsateScalePercent = 1, maxPulsateScalePercent = 1.2f;  // factors
    float pulsateTime = 0.3f;
    AUTHORED(Component, image, minPulsateScalePercent, maxPulsateScalePercent, pulsateTime)

    void StartPulsate();  // goes on if it does already
    void StopPulsate();

private:
    void Pulsate(bool grows);

    int tweenID = -1;
};

class MovesPanel : public Component {
public:
    int allowedMovesCount = 0;
    Needed<MoveIcon> moveIconPrefab;
    Needed<SceneObject> iconsParent;
    float spacing = 130;
    std::vector<float> parentScales;  // of the row with one icon, with two, …
    bool topDownAnimAllowed = true;
    float topDownAnimTime = 0.4f;
    Ref<SceneObject> topTransform, downTransform;  // for the slide: out of sight, and where it is read
    AUTHORED(Component, allowedMovesCount, moveIconPrefab, iconsParent, spacing, parentScales, topDownAnimAllowed,
             topDownAnimTime, topTransform, downTransform)

    void UpdateMovesIcons(const Moves& moves, bool playIconsAnimations);
    // An open one comes anew only when forced. Once it is there, its first icon pulses.
    void ShowPanel(bool topDownAnimation, bool forcedShow, std::function<void()> onCompleted);
    void HidePanel(bool topDownAnimation);

private:
    void SetMovesIcons(const Moves& moves);
    void IconsAnimationStart();
    void TopDownAnimation(bool moveDownAnim, std::function<void()> onCompleted);

    std::vector<Ref<MoveIcon>> movesIcons;
    bool panelOpened = false;
};

class MovesPanelsController : public Component {
public:
    std::vector<Ref<MovesPanel>> panels;  // the smallest first
    AUTHORED(Component, panels)

    // Takes the smallest that holds them; the rest is about that one.
    void UpdatePanel(const Moves& moves);
    void UpdatePanelIcons(const Moves& moves, bool playIconsAnimations);
    void ShowPanel(bool topDownAnimation, bool forcedShow, std::function<void()> onCompleted = {});
    void HidePanel(bool usePanelTopDownAnim);
    void ShowAllowed(bool allowed) { showAllowed = allowed; }

protected:
    void OnStart() override;

private:
    bool HasPanel() const;

    Ref<MovesPanel> currentPanel;
    bool showAllowed = true;
};

}  // namespace DancingMinigameV2
