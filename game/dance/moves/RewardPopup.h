// Shows the player a new move or formation: one small pet that dances the move, or a pet at each position of the
// formation.
#pragma once

#include "engine/ui/Rectangle.h"
#include "game/core/popups/PopupController.h"
#include "game/pets/figures/MovePreview.h"

class RewardPopup : public PopupController {
public:
    Needed<Label> textField;
    Needed<AnimatedFigureUI> unicornPrefab;  // shown at about a tenth of its size
    Needed<SceneObject> danceFormationParent, danceMoveParent;
    // These parents are lower on the popup, for the arrow formation and the highest jumps, which need more space at the
    // top.
    Needed<SceneObject> danceFormationLowerParent, danceJumpParent;
    Vector2 offset{0, -0.25f};  // added to the position of each pet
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
