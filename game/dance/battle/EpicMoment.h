// The finale of a level: the camera moves closer, the music gets louder, and both dancers perform each tapped move
// together under a growing star. The opponent no longer shows the moves.
#pragma once

#include "game/dance/battle/BattlePhase.h"
#include "game/dance/battle/stage/CameraController.h"
#include "game/dance/battle/stage/EpicMomentEffects.h"

namespace DancingMinigameV2 {

class EpicMoment : public BattlePhase {
public:
    static constexpr double EPIC_MOMENT_START_TIME = 3;     // before the first sequence; the level's time is running
    static constexpr double TIME_BEFORE_NEXT_SEQUENCE = 1;  // the level's time is paused

    Needed<EpicMomentEffects> effects;
    Needed<CameraController> cameraController;
    SoundClips startSoundEffects;  // all of them are played together
    AUTHORED(BattlePhase, effects, cameraController, startSoundEffects)

    Event<> OnDanced;  // raised at the last tap; the phase itself ends after the pause, when the star explodes

    void StartEpicMoment(const LevelSettings& levelSettings, Callback onCompleted);
    // Keeps the star, the light and the camera position, in case the player pays to continue.
    void ForcedStop() override;
    void Continue() override;
    // Resets the star, the light and the camera, because the level starts again.
    void PhaseRestart();
    // If the player has tapped the last sequence, ends the phase immediately instead of after the pause.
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
