// The air hockey table, a toy for two pets. A match begins when both seats are taken. The winner of each point is
// random. The first pet with two points wins the match, and both pets leave.
#pragma once

#include "engine/draw/text/Label.h"
#include "game/core/motion/ParticleEffects.h"
#include "game/world/arcade/toys/AirHockeySeat.h"
#include "game/world/figures/ArcadeAnimations.h"

enum class AirHockeyState { None, Idle, RightToWin, RightWon, LeftToWin, LeftWon, NewMatch, EndGame };

class AirHockey : public Component {
public:
    Needed<AirHockeyAnimations> animController;
    Needed<AirHockeySeat> rightSeat, leftSeat;
    Needed<Label> scoreText;
    Needed<ParticleEffects> particleFx;  // played at the end of a match
    std::shared_ptr<SoundClip> rightWinSfx, leftWinSfx, respawnSfx;
    AUTHORED(Component, animController, rightSeat, leftSeat, scoreText, particleFx, rightWinSfx, leftWinSfx, respawnSfx)

    static constexpr int WIN_COUNT = 2;

    AirHockeyState State() const { return state; }

protected:
    void OnStart() override;

private:
    void SeatAnimalChanged(bool hasAnimal);
    void StartMatch();
    void SetState(AirHockeyState next);
    Sequence SetStateAfter(float seconds, AirHockeyState next);
    void PlayPoint(bool rightWins);
    void CheerPoint(bool rightWon);
    void PlaySfx(const std::shared_ptr<SoundClip>& clip);

    void ResetScore() { rightWinCount = leftWinCount = 0; }
    void UpdateScoreDisplay(bool playSound);

    AirHockeyState state = AirHockeyState::None;
    int rightWinCount = 0, leftWinCount = 0;
    Voice sfx;
};
