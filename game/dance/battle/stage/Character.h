// One of the two dancers. Its templates lie in templates/DancingV2, one for each kind of body.
#pragma once

#include "game/dance/battle/stage/CharacterAnimator.h"
#include "game/styling/UnicornSkinController.h"

namespace DancingMinigameV2 {

// A Player follows the taps and tells when a move is danced; an Opponent shows moves, and nobody waits for it.
enum class CharacterType { Player, Opponent };

class Character : public Component {
public:
    UnicornCategory category = UnicornCategory::Small;
    Needed<NoClothesSkinController> skinController;
    Needed<CharacterAnimator> animator;
    AUTHORED(Component, category, skinController, animator)

    CharacterType type = CharacterType::Player;
    // Called once, at the end of the next move or round of idling.
    Callback onAnimCompletedOneTimeEvent;

    UnicornTypes SkinType() const { return skinController->currentUnicornType; }
    void SetSkin(UnicornTypes unicornType);

    void PlayIdleAnimation();
    void PlayWrongAnimation();  // and idles
    void PlayAnimation(const MoveRef& move);

private:
    void OnPlayerAnimationOver();
};

enum class PositionType { Left, Right };

struct CharacterPosition {
    PositionType positionType = PositionType::Left;
    Needed<SceneObject> settingsTransform;  // place, turn and size
    RECORD(positionType, settingsTransform)
};

class CharacterSpawner : public Component {
public:
    std::vector<CharacterPosition> positions;
    AUTHORED(Component, positions)

    // None if the template or the position is missing.
    Character* SpawnCharacter(UnicornCategory category, UnicornTypes unicornType, PositionType position,
                              CharacterType characterType);
    void SetCharacterToPosition(Character& character, PositionType position) const;

private:
    static Character* GetCharacterByCategory(UnicornCategory category);
    const SceneObject* GetCharacterPosition(PositionType positionType) const;
};

}  // namespace DancingMinigameV2
