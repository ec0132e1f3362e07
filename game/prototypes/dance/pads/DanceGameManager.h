// The dance on four pads. The opponent jumps a sequence, and the player taps it for her own pet; a wrong pad costs a
// heart and brings a new sequence of the same length. The level comes from the list in the room, with a carrier.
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
    Needed<SceneObject> starEffect, smokeEffect;      // templates
    std::vector<Needed<SceneObject>> hearts;          // one for each life
    Needed<SceneObject> hint;
    std::optional<DancingLevelData> levelData;  // a carrier's comes first; with neither, a short one is made up
    AUTHORED(BaseMinigameController, player, opponent, arrows, starEffect, smokeEffect, hearts, hint, levelData)

    static DanceGameManager* Instance() { return Running<DanceGameManager>(); }

    void StartGame();
    OPERATIONS(StartGame)

    // Taps wait in line while the pet is in the air.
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

    std::deque<JumpPad> danceSequence;        // still to be matched
    std::deque<JumpPad> playerInputSequence;  // tapped, and still to be jumped
    int level = -1;                           // which of the level's sequences this is
    size_t index = 0;                         // how far the opponent has come in showing it
    int lives = LIVES;

    Ref<JumpingUnicorn> jumpingBackUnicorn;  // none while nobody is on the way home
    std::function<void()> onJumpBackComplete;
    bool canMove = false;  // a sequence is being played
    bool displayDanceSequence = false;
    bool firstSequence = false;  // of the player's life: the hand helps
    bool gameEnd = false;
};

}  // namespace PadDance
