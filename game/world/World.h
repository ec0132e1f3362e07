// The controller of the main room. The welcome screen uses this class, too, and waits for the player to press Play.
//
// The controller loads everything into the room, and decides what happens to a pet that the player releases. Things in
// the room are `IRoomThing`s; the tables at the top of World.cpp define the order in which they are called.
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
    Ref<AnimatableButtonToggle> musicButton, sfxButton;  // on the welcome screen
    Ref<SceneObject> videoButton;         // on the welcome screen; hidden if there is no page with videos
    Ref<SceneObject> emergencyDebugExit;  // visible only to developers
    AUTHORED(BaseRoomController, uiGames, matchingMachineTemplate, giftBoxTemplate, coin, itemsDisplay,
             matchingMachinePosition, maxGiftY, musicButton, sfxButton, videoButton, emergencyDebugExit)

    // The controller of the main room or the welcome screen; null in all other scenes, including the arcade room.
    static World* Instance() { return dynamic_cast<World*>(BaseRoomController::Instance()); }
    static bool FirstTimeIntroScreen();

    // --- Buttons of the welcome screen
    void StartGame();
    void ToggleMusic();
    void ToggleSFX();
    void Youtube();
    void PrivacyPolicy();
    void ClosePrivacyPolicy();
    OPERATIONS(StartGame, ToggleMusic, ToggleSFX, Youtube, PrivacyPolicy, ClosePrivacyPolicy)

    // --- The room
    Ref<ToyBall> ball;  // set by the ball when it is loaded
    void ExtendRoom() { AdjustRoomWidth(); }
    using BaseRoomController::ExtendRoomWidth;
    void ExtendRoomWidth(float x) { AdjustRoomWidth(x); }
    // Moves the camera, unless an object in the room controls it, for example while a lock opens.
    void SetCameraX(float x, bool clamp);
    void SpawnCoins(int count, Vector3 position);
    void SpawnStarParticles(Vector3 position);
    void ShowGamesButton();
    // Makes the portal check again whether it is unlocked.
    void TryReloadPortal();
    static bool ObjectIsInCameraView(const SceneObject& object);
    // `object` is a part of the user interface. Returns the object that it covers in the room, or null. The scale of
    // `object` is the size of the searched area, in units.
    static SceneObject* GetOverlapBoxObj(const SceneObject& object);
    // The x and z that `Saveable` has saved under this key. The height is 0.
    static Vector3 GetPosition(std::string_view key) { return Saveable::SavedPosition(key); }
    // Erases all progress at the end of the frame, and starts a new game.
    void ClearData();

    // --- Gift boxes
    static constexpr SavedKey<int> TOY_GIFT_INDEX{"ToyGiftIndex"};  // number of toys won so far
    static constexpr SavedKey<bool> HAS_MATCHING_MACHINE{"MatchingMachine"};
    static constexpr int COIN_REWARD_AFTER_TIME = 3600;  // seconds until an absent player gets a box of coins
    static constexpr int DEFAULT_AMOUNT = -1;
    void CreateGift(GiftboxType type, std::optional<Vector3> position = {}, int coinAmount = DEFAULT_AMOUNT);
    void OpenGift(Giftbox& box);
    void TakeBackGift(GiftboxType type);  // removes the first gift box of this type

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
    static float RandomXInView(const CameraMovement& camera, float petX);
    void SaveTime();
    void ApplySoundSwitches();

    // --- Gift boxes (WorldGifts.cpp)
    std::vector<GiftData>& Gifts();
    SceneObject* LoadGifts();                // returns the last box that it has created, or null
    SceneObject* TryCreateCoinRewardGift();  // returns null if the player gets no box of coins
    void CreateMatchingMachine();
    void CreateBox(GiftData& gift, Vector3 position);
    Vector3 BesideOtherBoxes(Vector3 position) const;
    Vector3 PlaceOf(GiftData& gift) const;
    Vector2 GetGiftsMinMax() const;
    bool GiveGift(const GiftData& gift);

    std::optional<GiftList> listGifts;  // empty until `Gifts` has loaded it
    float saveTimeTimer = 1;
};
