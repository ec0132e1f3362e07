// The tunes that the player can find in the main room. The portal's locked egg scatters them once, one to each place.
// They stay there until the player collects them or buys the egg.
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

    // Called once, at the first visit with the locked egg: the camera moves to the egg, which appears and scatters the
    // tunes.
    void SpawnTunes();
    // Called at every later visit: shows the remaining tunes and the locked egg.
    void Init();
    void HideBar() { tunesBar->Hide(false); }

    // The smallest and the largest x of the remaining tunes; (0, 0) if there are none.
    Vector2 GetMinMaxTunes() const;
    std::optional<Vector3> LockedEggPos() const;
    bool IsPortalEggUnlocked() const;
    // Buys the egg, which removes the remaining tunes. Returns false if the player has too few tunes.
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
