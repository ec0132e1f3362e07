// One of the two dancers. Their templates are in templates/DancingV2, one for each unicorn category.
#pragma once

#include "game/dance/battle/stage/CharacterAnimator.h"
#include "game/styling/UnicornSkinController.h"

namespace DancingMinigameV2 {

// A `Player` performs the moves that the player taps, and reports when a move is finished. An `Opponent` shows the
// moves without reporting.
enum class CharacterType { Player, Opponent };

class Character : public Component {
public:
    UnicornCategory category = UnicornCategory::Small;
    Needed<NoClothesSkinController> skinController;
    Needed<CharacterAnimator> animator;
    AUTHORED(Component, category, skinController, animator)

    CharacterType type = CharacterType::Player;
    // Called once, at the end of the next move or idle animation.
    Callback onAnimCompletedOneTimeEvent;

    UnicornTypes SkinType() const { return skinController->currentUnicornType; }
    void SetSkin(UnicornTypes unicornType);

    void PlayIdleAnimation();
    void PlayWrongAnimation();  // the dancer returns to its idle animation afterwards
    void PlayAnimation(const MoveRef& move);

private:
    void OnPlayerAnimationOver();
};

enum class PositionType { Left, Right };

struct CharacterPosition {
    PositionType positionType = PositionType::Left;
    Needed<SceneObject> settingsTransform;  // its position, rotation and scale are copied to the dancer
    RECORD(positionType, settingsTransform)
};

class CharacterSpawner : public Component {
public:
    std::vector<CharacterPosition> positions;
    AUTHORED(Component, positions)

    // Null if the template or the position is missing.
    Character* SpawnCharacter(UnicornCategory category, UnicornTypes unicornType, PositionType position,
                              CharacterType characterType);
    void SetCharacterToPosition(Character& character, PositionType position) const;

private:
    static Character* GetCharacterByCategory(UnicornCategory category);
    const SceneObject* GetCharacterPosition(PositionType positionType) const;
};

}  // namespace DancingMinigameV2
