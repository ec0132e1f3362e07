// The main room, and the intro before it, where the same controller waits for the player to press Play.
//
// It brings everything into the room that belongs there, and decides what becomes of a pet that the player lets go of.
// What lives in it is an IRoomThing; the tables at the top of World.cpp say who is asked first.
#pragma once

#include "game/core/save/Saveable.h"
#include "game/core/widgets/CurveButtons.h"
#include "game/world/BaseRoomController.h"
#include "game/world/Giftbox.h"
#include "game/world/ItemsDisplay.h"
#include "game/world/WorldCoin.h"

class CameraMovement;
class ToyBall;

class World : public BaseRoomController {
public:
    Ref<SceneObject> uiGames;  // the games button
    Ref<SceneObject> matchingMachineTemplate;
    Ref<Giftbox> giftBoxTemplate;
    Ref<WorldCoin> coin;
    Ref<ItemsDisplayBase> itemsDisplay;
    Vector3 matchingMachinePosition{-7, 1.49f, 4.12f};
    float maxGiftY = 1;
    Ref<AnimatableButtonToggle> musicButton, sfxButton;  // of the intro
    Ref<SceneObject> videoButton;                        // likewise; shown where `video-page` is set
    Ref<SceneObject> emergencyDebugExit;                 // shown to developers only
    AUTHORED(BaseRoomController, uiGames, matchingMachineTemplate, giftBoxTemplate, coin, itemsDisplay,
             matchingMachinePosition, maxGiftY, musicButton, sfxButton, videoButton, emergencyDebugExit)

    // None in every other scene, the arcade room too.
    static World* Instance() { return dynamic_cast<World*>(BaseRoomController::Instance()); }
    static bool FirstTimeIntroScreen();

    // --- The intro's buttons
    void StartGame();
    void ToggleMusic();
    void ToggleSFX();
    void Youtube();
    void PrivacyPolicy();
    void ClosePrivacyPolicy();
    OPERATIONS(StartGame, ToggleMusic, ToggleSFX, Youtube, PrivacyPolicy, ClosePrivacyPolicy)

    // --- The room
    Ref<ToyBall> ball;  // it enters itself
    void ExtendRoom() { AdjustRoomWidth(); }
    using BaseRoomController::ExtendRoomWidth;
    void ExtendRoomWidth(float x) { AdjustRoomWidth(x); }
    // Not while something holds the camera.
    void SetCameraX(float x, bool clamp);
    void SpawnCoins(int count, Vector3 position);
    void SpawnStarParticles(Vector3 position);
    void ShowGamesButton();
    // The portal looks again whether it is open.
    void TryReloadPortal();
    static bool ObjectIsInCameraView(const SceneObject& object);
    // What in the room lies behind something of the interface, over an area as large as its scale; or none.
    static SceneObject* GetOverlapBoxObj(const SceneObject& object);
    // As a Saveable has saved it; the height is left open.
    static Vector3 GetPosition(std::string_view key) { return Saveable::SavedPosition(key); }
    // Erases all progress at the end of the frame, and a new game begins.
    void ClearData();

    // --- Gift boxes
    static constexpr SavedKey<int> TOY_GIFT_INDEX{"ToyGiftIndex"};  // how many toys were won
    static constexpr SavedKey<bool> HAS_MATCHING_MACHINE{"MatchingMachine"};
    static constexpr int COIN_REWARD_AFTER_TIME = 3600;  // seconds away
    static constexpr int DEFAULT_AMOUNT = -1;
    void CreateGift(GiftboxType type, std::optional<Vector3> place = {}, int coinAmount = DEFAULT_AMOUNT);
    void OpenGift(Giftbox& box);
    void TakeBackGift(GiftboxType type);  // the first of this type

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;
    Vector2 GetRoomWidth() const override;
    Vector2 GetDestinationForCharacter(IRoomCharacter& character) override;
    std::optional<Vector3> GetBallInPlay() const override;
    void OnAnimalRelease(BaseAnimalBehaviour* pet, const TouchRef& touch) override;
    void OnPetGrownUp(BaseAnimalBehaviour& pet) override;

private:
    bool IsIntro() const;
    void LoadRoom();
    void PlaceCamera(const SceneObject* lastGift);
    static float DrawXInView(const CameraMovement& camera, float petX);
    void SaveTime();
    void ApplySoundSwitches();

    // --- Gifts (WorldGifts.cpp)
    std::vector<GiftData>& Gifts();
    SceneObject* LoadGifts();                // the last box
    SceneObject* TryCreateCoinRewardGift();  // none if it is not time
    void PutUpMatchingMachine();
    void PutUp(GiftData& gift, Vector3 place);
    Vector3 BesideOtherBoxes(Vector3 place) const;
    Vector3 PlaceOf(GiftData& gift) const;
    Vector2 GetGiftsMinMax() const;
    bool GiveGift(const GiftData& gift);

    std::optional<GiftList> listGifts;  // none before it has been read
    float saveTimeTimer = 1;
};
