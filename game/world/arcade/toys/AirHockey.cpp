/*
 * Plays a match as a chain of states, where the end of an animation or a wait sets the next state.
 * RightToWin or LeftToWin plays a point, and RightWon or LeftWon counts and cheers it. NewMatch
 * then brings the puck back for another point, or EndGame sends both pets away and leads to Idle.
 * If a pet leaves in between, SeatAnimalChanged breaks the chain and lets the other pet wait.
 */
#include "game/world/arcade/toys/AirHockey.h"

#include "engine/system/Random.h"
#include "game/world/RoomRestrictions.h"

void AirHockey::OnStart() {
    Object()->SetY(RoomRestrictions::GetYFromZ(Object()->Position().z));
    rightSeat->OnHasAnimal.Add(this, &AirHockey::SeatAnimalChanged);
    leftSeat->OnHasAnimal.Add(this, &AirHockey::SeatAnimalChanged);
    SetState(AirHockeyState::Idle);
}

void AirHockey::SeatAnimalChanged(bool hasAnimal) {
    // A seat updates HasAnimal() before it raises the event, so the second pet's event finds both
    // seats taken.
    if (rightSeat->HasAnimal() && leftSeat->HasAnimal()) {
        ResetScore();  // the score of the last match may still be visible
        UpdateScoreDisplay(false);
        StartMatch();
    } else if (!hasAnimal && state != AirHockeyState::Idle && state != AirHockeyState::EndGame) {
        // A pending SetStateAfter would otherwise continue the match with one pet.
        StopSequences();
        sfx.Stop();
        SetState(AirHockeyState::Idle);
        rightSeat->WaitAgain();
        leftSeat->WaitAgain();
    }
}

void AirHockey::StartMatch() {
    // With their timers off, the pets can't leave by themselves during the match. The seats switch
    // the timers on again in EndEquip and WaitAgain.
    rightSeat->EquipTimerEnabled = leftSeat->EquipTimerEnabled = false;
    // Runs again for each point. The winner is drawn first, and the animations are chosen to
    // match.
    SetState(Random::Shared().Chance(0.5f) ? AirHockeyState::RightToWin : AirHockeyState::LeftToWin);
}

void AirHockey::SetState(AirHockeyState next) {
    using enum AirHockeyState;
    switch (state = next) {
        case None:
            return;
        case Idle:
            ResetScore();
            scoreText->SetText("");
            animController->PlayAnimation(AirHockeyAnimation::Idle, true, ArcadeToy::SHOW_TRACK);
            return;
        case RightToWin:
        case LeftToWin:
            return PlayPoint(next == RightToWin);
        case RightWon:
        case LeftWon:
            return CheerPoint(next == RightWon);
        case NewMatch:
            PlaySfx(respawnSfx);
            return animController->PlayAnimation(AirHockeyAnimation::PuckRespawn, ArcadeToy::SHOW_TRACK,
                                                 [this] { StartMatch(); });
        case EndGame:
            // The state is already EndGame, so the events that the seats raise while removing
            // their pets don't count as an interrupted match.
            rightSeat->BeginRemove();
            leftSeat->BeginRemove();
            return animController->PlayAnimation(AirHockeyAnimation::PuckRespawn, ArcadeToy::SHOW_TRACK,
                                                 [this] { SetState(AirHockeyState::Idle); });
    }
}

Sequence AirHockey::SetStateAfter(float seconds, AirHockeyState next) {
    co_await seconds;
    SetState(next);
}

void AirHockey::PlayPoint(bool rightWins) {
    (rightWins ? rightSeat : leftSeat)->PlayWinAnimation();
    (rightWins ? leftSeat : rightSeat)->PlayLoseAnimation();
    PlaySfx(rightWins ? rightWinSfx : leftWinSfx);
    const AirHockeyState next = rightWins ? AirHockeyState::RightWon : AirHockeyState::LeftWon;
    animController->PlayAnimation(rightWins ? AirHockeyAnimation::RightWins : AirHockeyAnimation::LeftWins,
                                  ArcadeToy::SHOW_TRACK, [this, next] { SetState(next); });
}

void AirHockey::CheerPoint(bool rightWon) {
    // At 1 : 1, a point for the right pet raises rightWinCount to 2, which ends the match. A match
    // therefore has at most three points.
    const bool endGame = ++(rightWon ? rightWinCount : leftWinCount) == WIN_COUNT;
    UpdateScoreDisplay(true);
    // The winner's reaction determines how long the table waits before the next state.
    const float length = (rightWon ? rightSeat : leftSeat)->PlayWinReaction(endGame);
    (rightWon ? leftSeat : rightSeat)->PlayLoseReaction();
    if (endGame) particleFx->PlayStartEffects();
    Start(SetStateAfter(length, endGame ? AirHockeyState::EndGame : AirHockeyState::NewMatch));
}

void AirHockey::PlaySfx(const std::shared_ptr<SoundClip>& clip) {
    sfx = SoundController::PlaySound(clip, {.x = Object()->Position().x});
}

void AirHockey::UpdateScoreDisplay(bool playSound) {
    scoreText->SetText("<mspace=mspace=5em>" + std::to_string(leftWinCount) + " : " + std::to_string(rightWinCount) +
                       "</mspace>");
    if (playSound) SoundController::PlaySound(Sounds::MachineApprove, {.volume = 0.5f, .x = Object()->Position().x});
}
