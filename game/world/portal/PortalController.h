// The portal of the main room, which is packed in a locked box at first. A pet that is dropped on the portal plays the
// jumping game. The screen above the portal shows the prize of the next game. The prize depends on the saved
// `PortalStates`, which the jumping game changes itself (see Jumper::JumperLevel). The portal never closes, so its
// closing animations are unused.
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
    // Set in the scene file, not in the portal's template, because the tunes are spread over the whole room.
    Ref<CollectableTunesController> tunesController;
    Needed<PortalBox> portalBox;  // hidden at first
    Needed<SceneObject> portal;   // hidden at first; pets can be dropped on this object
    Needed<ScaleByZ> scaler;
    Needed<SceneObject> targetPosition;  // where pets disappear
    Needed<PortalAnimations> portalAnims;
    Needed<Sprite> monitor;
    std::shared_ptr<Artwork> eggImage, coinImage, starImage;
    float eggImageScale = 1, coinImageScale = 1, starImageScale = 1;
    AUTHORED(Component, portalData, tunesController, portalBox, portal, scaler, targetPosition, portalAnims, monitor,
             eggImage, coinImage, starImage, eggImageScale, coinImageScale, starImageScale)

    static bool IsPortalAvailable();
    // Gives the player the pet's egg, which was locked until now.
    static void UnlockPortalEgg(const PortalData& data);

    // Shows the portal in its saved state. May be called again.
    void InitPortal();
    void TryUnlockPortal(BaseAnimalBehaviour& pet);
    bool TryEnterPortal(BaseAnimalBehaviour& pet, const SceneObject& hit, std::function<void()> onEntered);
    Vector3 EggPosition() const;
    // The x of the locked egg if the player can pay for it now. Also works before the egg has been created.
    std::optional<float> AffordableEggX() const;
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

    bool isInitialized = false;
    Vector2 reachAtStart{0};
    Ref<BaseAnimalBehaviour> traveller;
};
