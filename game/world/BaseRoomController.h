// Leads a room: how far it reaches, who walks where, what becomes of a pet that the player lets go of, and the one way
// out into other scenes. Everybody may ask it by its static operations; without a room they do nothing, or answer what
// is neutral.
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
    Ref<SceneObject> gameParent;     // of everything that comes into the room
    float animalColliderRadius = 0;  // 0: as the pets bring it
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

    // --- Its buttons and items
    static void ActivateMilkBottleUI();
    static void TryShowBoombox();
    static void DeactivateUI(bool hideUI, float hideTime);
    static void ActivateUI(float showTime);

    // --- What the player drags
    static void SetDraggingObject(SceneObject* object);
    static void RemoveDraggingObject();
    static bool IsDraggingObject() { return GetDraggingObject(); }
    static SceneObject* GetDraggingObject();
    static Vector3 GetDraggingObjectPos();
    static void TryInteractWithReleasedAnimal(BaseAnimalBehaviour* pet, const TouchRef& touch);

    // --- Places
    static Vector2 NewDestinationForAnimal(IRoomCharacter& character);  // x and depth
    // What a touch shape covers there.
    static SceneObject* GetCollisionObject(Vector3 point, Vector2 size = Vector2(0.5f));
    // A ball that was just thrown, which pets run after; none most of the time.
    static std::optional<Vector3> BallInPlay() { return Instance() ? Instance()->GetBallInPlay() : std::nullopt; }
    static void SavePosition(std::string_view key, Vector3 position);

    // --- The way out
    static void ChangeScene(Scenes target);
    // Ends the room's music, unless that scene goes on with it.
    void SwitchMusic(Scenes target);
    void Back();
    void OnShopClick();
    void OnGamesClick();
    OPERATIONS(Back, OnShopClick, OnGamesClick)

    // --- Under a popup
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
    // How far things reach to both sides of the middle.
    virtual Vector2 GetRoomWidth() const = 0;
    virtual void OnAnimalRelease(BaseAnimalBehaviour* pet, const TouchRef& touch) = 0;
    virtual void OnPetGrownUp(BaseAnimalBehaviour& pet) { RoomThings::PetHasGrownUp(pet, {}); }
    virtual Scenes GoBackToScene() const { return Scenes::Intro; }
    virtual Vector2 GetDestinationForCharacter(IRoomCharacter& character);
    virtual std::optional<Vector3> GetBallInPlay() const { return {}; }
    virtual void AdjustRoomWidth();
    void AdjustRoomWidth(float includedX);
    void BeginLoadingScene(Scenes scene);
    // For the back key, which leads out of the room only where this is false: closes what lies over the room, as the
    // player would with its cross.
    static bool CloseWhatLiesOnTop();

    static constexpr SavedKey<bool> TUTORIAL_IS_OVER{"tutorialMode"};

    bool inGame = false;  // the curtain is open
    bool shopOpened = false;
    float roomWidthLeft = 20, roomWidthRight = 20;

private:
    Sequence Leaving(Scenes scene);
    void ApplyWidth();

    Ref<SceneObject> draggingObject;
    std::optional<double> startTime;
    static inline PerRun<bool> tutorialMode{false};
    static inline PerRun<int> earnedCoins{0};
};
