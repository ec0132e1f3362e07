// The portal of the main room, including its locked box. A pet that is dropped on the portal plays the jumping game
// with another background. The screen above the portal shows the next prize: first a locked egg, for which the player
// must collect tunes, then alternately tunes and coins. The jumping game changes the saved `PortalStates` itself (see
// Jumper::JumperLevel). The portal never closes.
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
    static constexpr int SPECIAL_EGG_POSITION = 29;  // index in the room's list of places for eggs

    NeededAsset<PortalData> portalData;
    // Must be set in the scene file, not in the portal's template, because the tunes are spread over the whole room.
    Ref<CollectableTunesController> tunesController;
    Needed<PortalBox> portalBox;  // hidden at first
    Needed<SceneObject> portal;   // hidden at first; contains the touch shape for dropped pets
    Needed<ScaleByZ> scaler;
    Needed<SceneObject> targetPosition;  // where pets disappear
    Needed<PortalAnimations> portalAnims;
    Needed<Sprite> monitor;
    std::shared_ptr<Artwork> eggImage, coinImage, starImage;
    float eggImageScale = 1, coinImageScale = 1, starImageScale = 1;
    AUTHORED(Component, portalData, tunesController, portalBox, portal, scaler, targetPosition, portalAnims, monitor,
             eggImage, coinImage, starImage, eggImageScale, coinImageScale, starImageScale)

    static bool IsPortalAvailable();
    // Adds an egg that can hatch to the room, after the player has bought the locked egg.
    static void UnlockPortalEgg(const PortalData& data);

    // Shows the portal in its saved state. May be called again.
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

    bool isInitialized = false;  // the tunes in the room have been loaded
    Vector2 reachAtStart{0};
    Ref<BaseAnimalBehaviour> traveller;
};
