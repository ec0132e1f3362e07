// The two dancers: the player's on the left, the opponent on the right. What is asked of "the player" is done by hers
// alone while the opponent shows the moves, and by both while they dance together.
#pragma once

#include "game/dance/battle/stage/Character.h"

namespace DancingMinigameV2 {

enum class CharactersMode { None, OpponentShowNextMove, CharactersMoveTogether };

class CharactersController : public Component {
public:
    Needed<CharacterSpawner> characterSpawner;
    AUTHORED(Component, characterSpawner)

    // The first level brings them, later ones change their skins.
    void SpawnCharacters(const LevelSettings& settings);
    // By the side on which it stands, whoever it follows at the moment. None before they are spawned.
    Character* GetCharacterByType(CharacterType characterType) const;
    void ResetCharacterPosition(CharacterType characterType);

    CharactersMode Mode() const { return charactersMode; }
    void SetOpponentShowNextMove() { SetMode(CharactersMode::OpponentShowNextMove); }
    void SetCharactersMoveTogether() { SetMode(CharactersMode::CharactersMoveTogether); }

    void OpponentSceneEnterAnimation(Callback onCompleted);
    // These two only while it shows the moves.
    void OpponentShowAnimation(const MoveRef& move);
    void OpponentIdleAnimation();

    void PlayerShowAnimation(const MoveRef& move);
    void PlayerWrongClick();
    void PlayerIdleAnimation();
    // Calls back when all who follow the player have finished what they do. One can wait at a time.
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
