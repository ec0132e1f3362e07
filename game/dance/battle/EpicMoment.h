// The second phase of a dance battle level: the camera moves closer, the music gets louder, and both dancers perform
// each tapped move together under a growing star. The opponent no longer shows the moves in advance.
#pragma once

#include "game/dance/battle/BattlePhase.h"
#include "game/dance/battle/stage/CameraController.h"
#include "game/dance/battle/stage/EpicMomentEffects.h"

namespace DancingMinigameV2 {

class EpicMoment : public BattlePhase {
public:
    // Seconds before the first sequence. The level's timer keeps running meanwhile.
    static constexpr double EPIC_MOMENT_START_TIME = 3;
    // Seconds between two sequences. The level's timer is paused meanwhile.
    static constexpr double TIME_BEFORE_NEXT_SEQUENCE = 1;

    Needed<EpicMomentEffects> effects;
    Needed<CameraController> cameraController;
    SoundClips startSoundEffects;  // played together when the epic moment starts
    AUTHORED(BattlePhase, effects, cameraController, startSoundEffects)

    Event<> OnDanced;  // raised when the player has tapped the last move

    void StartEpicMoment(const LevelSettings& levelSettings, Callback onCompleted);
    // Called when the level's time is up. The star, the light and the camera stay as they are, in case the player pays
    // to continue.
    void ForcedStop() override;
    void Continue() override;
    // Resets the star, the light and the camera, because the level starts again.
    void PhaseRestart();
    // If the player has tapped all sequences, ends the phase immediately, without the pause after the last one.
    void FinishIfDanced();

protected:
    void OnCorrectClick(const MoveRef& move) override;
    void OnWrongClick() override;
    void OnSequenceCompleted(const MoveRef& lastMove) override;

private:
    void DanceTogether();
    void NextSequence();
    void EpicMomentOver();

    int coinsCount = 0;
    SequenceHandle wait;  // the wait before the first sequence or after a completed one
};

}  // namespace DancingMinigameV2
