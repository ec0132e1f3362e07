// Controls the two dancers: the player's on the left, the opponent on the right. Functions such as
// `PlayerShowAnimation` normally move only the player's dancer. In the mode `CharactersMoveTogether`, they move both
// dancers.
#pragma once

#include "game/dance/battle/stage/Character.h"

namespace DancingMinigameV2 {

enum class CharactersMode { None, OpponentShowNextMove, CharactersMoveTogether };

class CharactersController : public Component {
public:
    Needed<CharacterSpawner> characterSpawner;
    AUTHORED(Component, characterSpawner)

    // The first level creates the dancers, later levels only change their skins.
    void SpawnCharacters(const LevelSettings& settings);
    // Returns the left dancer for `Player`, the right one for `Opponent`, and null before the first level.
    Character* GetCharacterByType(CharacterType characterType) const;
    void ResetCharacterPosition(CharacterType characterType);

    CharactersMode Mode() const { return charactersMode; }
    void SetOpponentShowNextMove() { SetMode(CharactersMode::OpponentShowNextMove); }
    void SetCharactersMoveTogether() { SetMode(CharactersMode::CharactersMoveTogether); }

    void OpponentSceneEnterAnimation(Callback onCompleted);
    // `OpponentShowAnimation` and `OpponentIdleAnimation` only have an effect while the opponent shows the moves.
    void OpponentShowAnimation(const MoveRef& move);
    void OpponentIdleAnimation();

    void PlayerShowAnimation(const MoveRef& move);
    void PlayerWrongClick();
    void PlayerIdleAnimation();
    // Calls `onCompleted` once, when all dancers that the player controls have finished their current animation. Only
    // one callback can be registered at a time.
    void DetectPlayerAnimationCompleted(Callback onCompleted);
    void StopDetecting();

private:
    void SetMode(CharactersMode mode);
    std::vector<Character*> Followers() const;
    bool OpponentLeads() const { return opponent && charactersMode == CharactersMode::OpponentShowNextMove; }
    void PlayerAnimationCompleted();

    Ref<Character> player, opponent;
    CharactersMode charactersMode = CharactersMode::None;
    Callback OnPlayerAnimationCompleted;
    int stillDancing = 0;
};

}  // namespace DancingMinigameV2
