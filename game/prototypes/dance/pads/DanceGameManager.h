// The dance on four pads. The opponent jumps on a sequence of pads, and then the player must tap the same pads for
// their own pet. A wrong pad costs a life, and a new sequence of the same length follows.
#pragma once

#include <deque>

#include "game/minigames/BaseMinigameController.h"
#include "game/pets/figures/JumpingUnicorn.h"
#include "game/prototypes/dance/DancingLevelData.h"
#include "game/prototypes/dance/pads/TouchableDanceArrow.h"

namespace PadDance {

struct JumpPad {
    ArrowDirection dir = ArrowDirection::Up;
    Vector3 pos{0};
};

class DanceGameManager : public BaseMinigameController {
public:
    Needed<JumpingUnicorn> player, opponent;
    std::vector<Needed<TouchableDanceArrow>> arrows;  // one for each direction
    Needed<SceneObject> starEffect, smokeEffect;      // effects for a completed sequence and for a wrong pad
    std::vector<Needed<SceneObject>> hearts;          // one for each life
    Needed<SceneObject> hint;
    // Only used if PersistantDataLoad contains no level. If this is empty as well, a short random level is played.
    std::optional<DancingLevelData> levelData;
    AUTHORED(BaseMinigameController, player, opponent, arrows, starEffect, smokeEffect, hearts, hint, levelData)

    static DanceGameManager* Instance() { return Running<DanceGameManager>(); }

    void StartGame();
    OPERATIONS(StartGame)

    // Taps during a jump are queued.
    void ArrowTouched(ArrowDirection dir, Vector3 pos);
    const std::deque<JumpPad>& PadsToMatch() const { return danceSequence; }

    int GetLevel() const override { return levelData->level; }
    void PartialRestart() override;
    void Restart() override;
    void ExitGame() override;

protected:
    void OnStart() override;
    void OnUpdate() override;

    void DisableControls() override;
    void WinEndGame(int currentLevel) override;
    void LooseEndGame() override;
    RewardData GenerateRewardData() override;

private:
    void GenerateSequence();
    void RepeatSequence();
    void JumpBack(JumpingUnicorn* pet, std::function<void()> onHome);
    void StepHome();
    void StepOpponent();
    void StepPlayer();
    void ShowHint();
    void LandCorrectly();
    void LandWrongly();
    void AnimateJumPad(ArrowDirection dir, DanceArrowState state);
    void EnablePads(bool enable);

    std::deque<JumpPad> danceSequence;        // the pads that the player's pet must still jump on
    std::deque<JumpPad> playerInputSequence;  // the pads that the player has tapped, but the pet hasn't reached
    int level = -1;                           // index of the current round, not of the level; -1 before the first round
    size_t index = 0;                         // the opponent's next pad in the sequence
    int lives = LIVES;

    Ref<JumpingUnicorn> jumpingBackUnicorn;  // the pet that is jumping back to its start; null if there is none
    std::function<void()> onJumpBackComplete;
    bool canMove = false;  // true while the pets may jump, from the first sequence until the level ends
    bool displayDanceSequence = false;
    bool firstSequence = false;  // true if the player has never played before, so that a hint is shown
    bool gameEnd = false;
};

}  // namespace PadDance
