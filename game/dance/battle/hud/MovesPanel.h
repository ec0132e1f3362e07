// The panels above the dancers. They show the dance moves that the player must still tap; the next one pulsates.
#pragma once

#include "engine/ui/Graphic.h"
#include "game/dance/battle/levels/LevelSettings.h"

namespace DancingMinigameV2 {

class MoveIcon : public Component {
public:
    Needed<Image> image;
    float minPulsateScalePercent = 1, maxPulsateScalePercent = 1.2f;  // scale factors, despite their names
    float pulsateTime = 0.3f;
    AUTHORED(Component, image, minPulsateScalePercent, maxPulsateScalePercent, pulsateTime)

    void StartPulsate();  // has no effect if the icon is already pulsating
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
    std::vector<float> parentScales;  // scale of the row with one icon, with two icons, and so on
    bool topDownAnimAllowed = true;
    float topDownAnimTime = 0.4f;
    // The panel slides between these positions: above the screen, and visible.
    Ref<SceneObject> topTransform, downTransform;
    AUTHORED(Component, allowedMovesCount, moveIconPrefab, iconsParent, spacing, parentScales, topDownAnimAllowed,
             topDownAnimTime, topTransform, downTransform)

    void UpdateMovesIcons(const Moves& moves, bool playIconsAnimations);
    // Does nothing if the panel is already open, unless `forcedShow` is set. When the animation has ended, the first
    // icon starts to pulsate.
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
    std::vector<Ref<MovesPanel>> panels;  // sorted by size, the smallest first
    AUTHORED(Component, panels)

    // Selects the smallest panel with room for these moves. The functions below apply to that panel.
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
