// The jumping game: each touch lets the pet jump one row up, to the left or right, depending on which side of the pet
// the player has touched. The game ends when the pet falls or finds the gift at the top.
//
// JumperTower knows the platforms and the pet's position, and JumperLevel the goal of the game. This class displays
// them, moves the pet and the camera, and ends the game.
#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/scene/NeededAsset.h"
#include "game/economy/PortalData.h"
#include "game/minigames/BaseMinigameController.h"
#include "game/minigames/jumper/JumperPreset.h"
#include "game/minigames/jumper/JumperScenery.h"
#include "game/pets/figures/JumperAnimalController.h"

namespace Jumper {

enum class JumperState {
    GAMEPLAY,
    WIN,
    FAILED,  // the pet has fallen or, despite the name, reached the gift; the result popup follows
    WATCH_AD_TO_CONTINUE,
    GAMEOVER,
    EXIT,
    USING_GUITAR,
};

class JumperControllerV2 : public BaseMinigameController {
public:
    NeededAsset<PortalData> portalData;
    Needed<JumperPresetController> presetController;
    Needed<JumperAnimalController> animalController;
    Needed<SceneObject> gridPlatformParent;
    Needed<Camera> gameCamera;
    std::vector<Ref<BackgroundChunk>> chunkList;
    Needed<JumperUIController> uiController;
    Needed<AudioSource> customSource;
    std::shared_ptr<SoundClip> clipCoin;
    AUTHORED(BaseMinigameController, portalData, presetController, animalController, gridPlatformParent, gameCamera,
             chunkList, uiController, customSource, clipCoin)

    static JumperControllerV2* JumperControllerInstance() { return Running<JumperControllerV2>(); }

    JumperState State() const { return jumperState; }
    bool IsJumping() const { return isJumping; }
    bool IsPortal() const { return presetController->presetType == JumperPresetTypes::Portal; }
    bool IsEndlessMode() const { return uiController->IsProgressDisabled(); }
    const JumperLevel& Level() const { return level; }
    const JumperTower& Tower() const { return tower; }
    JumperPlatformV2* PlatformAt(int row, int column) const;  // null if there is no platform

    // Lets the pet jump one row up, to the left (-1) or to the right (1). If it is already jumping, the direction is
    // stored for the next jump, but only during the second half of the current one.
    void GoInADirection(int direction);

    int GetLevel() const override { return level.jumperLevel + 1; }
    bool ShouldTrackContinueToPlayAnalytics() const override { return TrackLevel(); }
    void PartialRestart() override;
    void Restart() override;
    void ExitGame() override;

    // `DebugEndLevel` and `AddProgress` are for the developers' buttons, which are shown while the console is open.
    void DebugEndLevel();
    void AddProgress(int rows);
    OPERATIONS(GoInADirection, DebugEndLevel, AddProgress)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

    void WinEndGame(int levelIndex) override;
    RewardData GenerateRewardData() override;

private:
    static constexpr float JUMP_DURATION = 1;

    const JumperPresetData& Preset() const { return presetController->CurrentPreset(); }
    bool TrackLevel() const { return !IsEndlessMode() && !IsPortal() && !level.isCustomLevel; }
    void PrepareAssets();

    // --- The tower in the world
    float GetXPosInGrid(int column) const;
    Vector3 PlaceOf(int row, int column) const;
    void ShowCell(int row, int column);
    void RefreshJumper();
    void SetUpProgressBar();
    void RepositionUpdate();
    void UpdateBackgroundChunkIndex(int index);
    void UpdateCamPos();

    // --- The pet's moves (JumperMoves.cpp)
    SceneObject& Animal() const;
    JumperPlatformV2* TargetPlatform() const { return PlatformAt(tower.AnimalY(), tower.AnimalX()); }
    Vector3 LandingPlace() const;
    void CheckForTouchInput();
    void CheckForQueuedInput();
    void StartJump(Vector3 from);
    bool AdvanceJump(float height);
    void UpdateJump();
    void UpdateFall();
    void OnJumpEnd();
    void AddCoin();
    bool OnPlatformCollapse(JumperPlatformV2& platform);
    void ResetToPlatform(float jumpStartOffset);
    void ExecutePowerUp(JumperPowerUp& powerUp);
    Sequence DoRocketJump(Ref<JumperPowerUpGuitar> guitar);
    Sequence JumpOutOfGuitar();

    // --- The end
    void TakeGift();
    void SaveHighScore();
    void Failed(bool isFalling);
    void StopForGood();

    JumperLevel level;
    JumperTower tower;
    std::vector<Ref<JumperPlatformV2>> platforms;  // index: `tower.Slot(row) * gridWidth + column`
    JumperState jumperState = JumperState::GAMEPLAY;
    bool fell = false, giftTaken = false;

    Ref<JumperPlatformV2> currentPlatform;
    bool isJumping = false;
    float jumpTimer = 0, activeJumpDuration = JUMP_DURATION;  // `jumpTimer` runs from 0 to `activeJumpDuration`
    Vector3 jumpStart{0}, jumpEnd{0};
    int queuedInput = 0;
    PowerUpInfo currentPowerUp;
    float velocityFall = 0;

    float cameraGoalY = 0;  // the height to which the camera moves
    Vector3 vel{0};
    int chunkIndex = 0;  // index of the background section that the pet has reached
};

}  // namespace Jumper
