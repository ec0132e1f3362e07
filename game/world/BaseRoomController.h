// Base class of the rooms' controllers: the size of the room, the pets' destinations, what happens to a pet that the
// player releases, and leaving the room. Call the static functions from anywhere; without a room they return neutral
// values and do nothing.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/particles/Particles.h"
#include "game/core/flow/Scenes.h"
#include "game/core/flow/Singleton.h"
#include "game/core/motion/AnimationCurvesPrefab.h"
#include "game/core/popups/PopupController.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/touch/VemraTouch.h"
#include "game/pets/IRoomCharacter.h"
#include "game/pets/Surroundings.h"
#include "game/world/RoomThing.h"
#include "game/world/RoomUIManager.h"
#include "game/world/scenery/BackgroundLoader.h"
#include "sdk/core/save/SavedKey.h"

class BaseAnimalBehaviour;

class BaseRoomController : public PrivateSingleton<BaseRoomController>, public IUnderPopups {
public:
    RoomType roomType = RoomType::Undefined;
    Ref<BackgroundLoader> backgroundLoader;
    Ref<SceneObject> leftWall, rightWall;
    std::vector<SpawnClampPositionZ> spawnRestrictions;
    Ref<SceneObject> gameParent;     // parent of everything that is created in the room
    float animalColliderRadius = 0;  // radius of the pets' bodies in this room; 0: their own radius
    std::vector<Curve> animationCurves;
    Ref<Particles> starExplodeTemplate;
    Ref<RoomUIManager> uiManager;
    AUTHORED(PrivateSingleton, roomType, backgroundLoader, leftWall, rightWall, spawnRestrictions, gameParent,
             animalColliderRadius, animationCurves, starExplodeTemplate, uiManager)

    static constexpr SavedKey<bool> GAMES_UNLOCKED{"GamesUnlocked"};

    // --- The room
    static bool IsPresent() { return Instance(); }
    static RoomType GetRoomType();
    static float RoomWidthLeft();
    static float RoomWidthRight();
    static float AnimalColliderRadius();
    static SceneObject* GameParent();
    static Particles* StarExplodeTemplate();
    static RoomUIManager* UiManager();
    static BackgroundLoader* BgLoader();
    static float EvaluateByCurve(AnimationCurves curve, float t);
    static void ExtendRoomWidth();
    static Vector3 ApplyPosRestrictions(Vector3 position);

    // --- The first visit, in which a newborn grows after its first meal
    static bool TutorialMode() { return tutorialMode; }
    static void SetTutorialMode(bool on) { tutorialMode = on; }
    static void AddEarnedCoins(int amount) { earnedCoins = earnedCoins + amount; }

    static void PetHasGrownUp(BaseAnimalBehaviour& pet);

    // --- Buttons and items
    static void ActivateMilkBottleUI();
    static void TryShowBoombox();
    static void DeactivateUI(bool hideUI, float hideTime);
    static void ActivateUI(float showTime);

    // --- The object that the player is dragging
    static void SetDraggingObject(SceneObject* object);
    static void RemoveDraggingObject();
    static bool IsDraggingObject() { return GetDraggingObject(); }
    static SceneObject* GetDraggingObject();
    static Vector3 GetDraggingObjectPos();
    static void TryInteractWithReleasedAnimal(BaseAnimalBehaviour* pet, const TouchRef& touch);

    // --- Positions
    static Vector2 NewDestinationForAnimal(IRoomCharacter& character);  // returns x and z
    // Returns the frontmost object whose touch shape overlaps a box of this size around `point`, or null.
    static SceneObject* GetCollisionObject(Vector3 point, Vector2 size = Vector2(0.5f));
    // The ball's position for a few seconds after the player has thrown it, so that pets run to the ball. Otherwise
    // empty.
    static std::optional<Vector3> BallInPlay() { return Instance() ? Instance()->GetBallInPlay() : std::nullopt; }
    static void SavePosition(std::string_view key, Vector3 position);

    // --- Leaving the room
    static void ChangeScene(Scenes target);
    // Ends the room's music unless the next scene continues it.
    void SwitchMusic(Scenes target);
    void Back();
    void OnShopClick();
    void OnGamesClick();
    OPERATIONS(Back, OnShopClick, OnGamesClick)

    // --- IUnderPopups
    void CancelDrags() override;
    void AllowCameraDrag() override;
    void CoinsAdWatched(int coins, Vector3 from) override;

    Vector3 GetLeftWallPos() const { return leftWall->Position(); }
    Vector3 GetRightWallPos() const { return rightWall->Position(); }
    bool InGame() const { return inGame; }

protected:
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    virtual float RoomPadding() const { return 6; }
    // How far the room's objects extend to the left (x) and to the right (y) of the room's centre. Both values are
    // positive.
    virtual Vector2 GetRoomWidth() const = 0;
    virtual void OnAnimalRelease(BaseAnimalBehaviour* pet, const TouchRef& touch) = 0;
    virtual void OnPetGrownUp(BaseAnimalBehaviour& pet) { RoomThings::PetHasGrownUp(pet, {}); }
    virtual Scenes GoBackToScene() const { return Scenes::Intro; }
    virtual Vector2 GetDestinationForCharacter(IRoomCharacter& character);
    virtual std::optional<Vector3> GetBallInPlay() const { return {}; }
    virtual void AdjustRoomWidth();
    void AdjustRoomWidth(float includedX);
    void BeginLoadingScene(Scenes scene);
    // When the player has dressed, coloured, painted or named a pet, moves the camera to it. Otherwise returns false.
    static bool LookAtStyledPet(Scenes from);
    // Returns true if the player leaves the room with the back key. If a popup is open, the key closes the popup
    // instead. While the room is fading in or out, the key has no effect, like touches.
    static bool HandleBackKey();

    static constexpr SavedKey<bool> TUTORIAL_IS_OVER{"tutorialMode"};

    bool inGame = false;  // set when the room has faded in
    bool shopOpened = false;
    float roomWidthLeft = 20, roomWidthRight = 20;

private:
    static bool CloseTopPopup();  // returns false if no popup is open
    Sequence Leaving(Scenes scene);
    void ApplyWidth();

    Ref<SceneObject> draggingObject;
    std::optional<double> startTime;
    static inline PerRun<bool> tutorialMode{false};
    static inline PerRun<int> earnedCoins{0};
};
