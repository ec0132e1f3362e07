// The music notes, called tunes, that the player can collect in the main room. They fly out of the portal's locked egg
// and stay in the room until the player collects them or buys the egg.
#pragma once

#include "engine/scene/NeededAsset.h"
#include "game/economy/PortalData.h"
#include "game/economy/TunesBar.h"
#include "game/world/portal/CollectableTune.h"
#include "game/world/portal/LockedEggController.h"

class CollectableTunesController : public Component {
public:
    std::vector<Ref<SceneObject>> tunesSpots;  // children of this object; saved games contain their indices
    Needed<CollectableTune> tunePrefab;
    Needed<LockedEggController> lockedEggPrefab;
    NeededAsset<PortalData> portalData;
    AUTHORED(Component, tunesSpots, tunePrefab, lockedEggPrefab, portalData)

    // Starts the search for tunes: a locked egg appears in the room and scatters them.
    void SpawnTunes();
    // Called when the player returns to the room: shows the locked egg and the music notes that are still to be
    // collected.
    void Init();
    void HideBar() { tunesBar->Hide(false); }

    // Returns the smallest and the largest x of the music notes that are left in the room, or (0, 0).
    Vector2 GetMinMaxTunes() const;
    std::optional<Vector3> LockedEggPos() const;
    bool IsPortalEggUnlocked() const;
    // Buys the locked egg with the player's tunes. The player also gets the tunes that are still in the room. Returns
    // false if the player has too few tunes.
    bool TryAutoPurchasePortalEgg();

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    std::vector<int> AvailableTunes() const;
    void Activate();
    Sequence Scattering();
    Sequence WaitingForPopups();
    void CreateLockedEgg();
    CollectableTune& CreateTune(int spot);
    void ShootTune(CollectableTune& tune);
    Sequence PickingUp(int spot, Ref<SceneObject> tune);
    void OnEggTouched();
    void OnBarClick();
    void ShowATune();

    Ref<TunesBar> tunesBar;
    Ref<LockedEggController> lockedEgg;
    int flyingTunes = 0;
};
