// Shows what the player has just got: one small pet that dances the move, or a pet at each place of the formation.
#pragma once

#include "engine/ui/Rectangle.h"
#include "game/core/popups/PopupController.h"
#include "game/pets/figures/MovePreview.h"

class RewardPopup : public PopupController {
public:
    Needed<Label> textField;
    Needed<AnimatedFigureUI> unicornPrefab;  // it is shrunk to about a tenth
    Needed<SceneObject> danceFormationParent, danceMoveParent;
    Needed<SceneObject> danceFormationLowerParent, danceJumpParent;  // for what needs room above
    Vector2 offset{0, -0.25f};                                       // of every place
    AUTHORED(PopupController, textField, unicornPrefab, danceFormationParent, danceMoveParent,
             danceFormationLowerParent, danceJumpParent, offset)

    // By the item's name: "Jump3", "FormationStar".
    void Init(std::string_view data, std::string_view text);

protected:
    void OnCreate() override { animateIn = true; }
    virtual void ShowDanceMove(std::string_view data);
    virtual void ShowFormation(std::string_view data);

private:
    void CreateUnicorns(const std::vector<Vector2>& positions, SceneObject* parent);
    void InitializeUnicorns(int danceMoveIndex);
    void HideUnicorns();

    std::vector<Ref<AnimatedFigureUI>> unicorns;  // they serve from one preview to the next
};
