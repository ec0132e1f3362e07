// The two dancers: the player's on the left, the opponent on the right. While the opponent shows the moves, functions
// with "Player" in their name affect only the player's dancer; while both dance together, they affect both.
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
    // `Player` is always the left dancer and `Opponent` the right one, even while both dance the player's moves.
    // Returns null before the first level.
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
    // Calls back when the player's dancer has finished its current animation; while both dance together, when both have
    // finished. Only one callback can wait at a time.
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
