// Shows the player a new move or formation: one small pet that dances the move, or a pet at each position of the
// formation.
#pragma once

#include "engine/ui/Rectangle.h"
#include "game/core/popups/PopupController.h"
#include "game/pets/figures/MovePreview.h"

class RewardPopup : public PopupController {
public:
    Needed<Label> textField;
    // Template of the dancers; must be large, since the popup shrinks it to 10 to 20%.
    Needed<AnimatedFigureUI> unicornPrefab;
    Needed<SceneObject> danceFormationParent, danceMoveParent;
    // Lower places for the pets, so that the arrow formation and high jumps stay within the popup.
    Needed<SceneObject> danceFormationLowerParent, danceJumpParent;
    Vector2 offset{0, -0.25f};  // shifts all pets in the popup
    AUTHORED(PopupController, textField, unicornPrefab, danceFormationParent, danceMoveParent,
             danceFormationLowerParent, danceJumpParent, offset)

    // `data` is the name of an item, such as "Jump3" or "FormationStar".
    void Init(std::string_view data, std::string_view text);

protected:
    void OnCreate() override { animateIn = true; }
    virtual void ShowDanceMove(std::string_view data);
    virtual void ShowFormation(std::string_view data);

private:
    void CreateUnicorns(const std::vector<Vector2>& positions, SceneObject* parent);
    void InitializeUnicorns(int danceMoveIndex);
    void HideUnicorns();

    std::vector<Ref<AnimatedFigureUI>> unicorns;  // the pets in the popup; reused for the next reward
};
