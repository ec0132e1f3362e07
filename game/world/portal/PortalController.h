// The portal of the main room, from its locked box on. A pet that is dropped on it plays the jumping game under another
// sky, for what the screen above it shows: first a locked egg, which begins the hunt for tunes, then tunes and coins in
// turn. The game itself moves the saved `PortalStates` on (Jumper::JumperLevel); the portal never closes.
#pragma once

#include "engine/scene/NeededAsset.h"
#include "game/economy/shop/UnicornShopTabBase.h"
#include "game/pets/IPetHolder.h"
#include "game/world/RoomThing.h"
#include "game/world/ScaleByZ.h"
#include "game/world/portal/CollectableTunesController.h"
#include "game/world/portal/PortalAnimations.h"
#include "game/world/portal/PortalBox.h"

class PortalController : public Component, public IRoomThing, public IPetHolder, public IPortalEggPlace {
public:
    static constexpr float PORTAL_NOTE_ANIM_INTERVAL = 5;
    static constexpr int SPECIAL_EGG_POSITION = 29;  // among the room's places for eggs

    NeededAsset<PortalData> portalData;
    Ref<CollectableTunesController> tunesController;  // the scene must name it: its spots lie all over the room
    Needed<PortalBox> portalBox;                      // hidden
    Needed<SceneObject> portal;                       // hidden; it has the shape on which pets are dropped
    Needed<ScaleByZ> scaler;
    Needed<SceneObject> targetPosition;  // where pets vanish
    Needed<PortalAnimations> portalAnims;
    Needed<Sprite> monitor;
    std::shared_ptr<Artwork> eggImage, coinImage, starImage;
    float eggImageScale = 1, coinImageScale = 1, starImageScale = 1;
    AUTHORED(Component, portalData, tunesController, portalBox, portal, scaler, targetPosition, portalAnims, monitor,
             eggImage, coinImage, starImage, eggImageScale, coinImageScale, starImageScale)

    static bool IsPortalAvailable();
    // The locked egg has been paid for.
    static void UnlockPortalEgg(const PortalData& data);

    // Shows what the saved game says. It may be called again.
    void InitPortal();
    void TryUnlockPortal(BaseAnimalBehaviour& pet);
    bool TryEnterPortal(BaseAnimalBehaviour& pet, const SceneObject& hit, std::function<void()> onEntered);
    Vector3 EggPosition() const;
    Vector2 GetMinMaxPosition() const;

    // --- IRoomThing
    ThingKind Kind() const override { return ThingKind::Portal; }
    void OnRoomLoad() override { ShowBoxOrPortal(); }
    void OnRoomReady() override { InitPortal(); }
    std::optional<Vector2> Reach() const override;
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;
    void OnPetGrownUp(BaseAnimalBehaviour& pet) override { TryUnlockPortal(pet); }
    bool HoldsCamera() const override { return portalBox->IsUnlockSequenceActive(); }

    void LetGo(BaseAnimalBehaviour& pet) override;
    float PortalEggX() const override { return EggPosition().x; }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void ShowBoxOrPortal();
    bool TryShowBox();
    void InitHunt();
    void OnBoxOpen();
    Sequence Unwrapping();
    void EnablePortal();
    void OpenPortal();
    void OnPortalOpened();
    void ShowReward();
    Sequence NoteJumping();

    bool isInitialized = false;  // the hunt has been seen to
    Vector2 reachAtStart{0};
    Ref<BaseAnimalBehaviour> traveller;
};
