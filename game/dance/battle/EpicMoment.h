// The finale of a level: the camera comes closer, the music swells, and both dancers dance each tapped move together
// under a growing star. Nobody shows the moves any more.
#pragma once

#include "game/dance/battle/BattlePhase.h"
#include "game/dance/battle/stage/CameraController.h"
#include "game/dance/battle/stage/EpicMomentEffects.h"

namespace DancingMinigameV2 {

class EpicMoment : public BattlePhase {
public:
    static constexpr double EPIC_MOMENT_START_TIME = 3;     // the lead-in, in which the time runs
    static constexpr double TIME_BEFORE_NEXT_SEQUENCE = 1;  // in which it stands

    Needed<EpicMomentEffects> effects;
    Needed<CameraController> cameraController;
    SoundClips startSoundEffects;  // all at once
    AUTHORED(BattlePhase, effects, cameraController, startSoundEffects)

    Event<> OnDanced;  // with the last tap; the phase is completed after the pause, when the star bursts

    void StartEpicMoment(const LevelSettings& levelSettings, Callback onCompleted);
    // Star, light and camera stay, in case she goes on.
    void ForcedStop() override;
    void Continue() override;
    // She doesn't: they go.
    void PhaseRestart();
    // If the last sequence has been tapped, it ends now and not after the pause.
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
    SequenceHandle wait;  // the lead-in, or the pause after a sequence
};

}  // namespace DancingMinigameV2
