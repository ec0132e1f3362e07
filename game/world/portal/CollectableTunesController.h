// The hunt for tunes in the main room. The portal's locked egg scatters one on each spot, once; they wait there, visit
// after visit, until they are picked up or the egg is bought.
#pragma once

#include "engine/scene/NeededAsset.h"
#include "game/economy/PortalData.h"
#include "game/economy/TunesBar.h"
#include "game/world/portal/CollectableTune.h"
#include "game/world/portal/LockedEggController.h"

class CollectableTunesController : public Component {
public:
    std::vector<Ref<SceneObject>> tunesSpots;  // below this object; saved games hold their numbers
    Needed<CollectableTune> tunePrefab;
    Needed<LockedEggController> lockedEggPrefab;
    NeededAsset<PortalData> portalData;
    AUTHORED(Component, tunesSpots, tunePrefab, lockedEggPrefab, portalData)

    // The first time: the camera goes to the egg, which appears and scatters the tunes.
    void SpawnTunes();
    // At every later visit.
    void Init();
    void HideBar() { tunesBar->Hide(false); }

    // The smallest and the largest x of a tune that waits; 0 and 0 without any.
    Vector2 GetMinMaxTunes() const;
    std::optional<Vector3> LockedEggPos() const;
    bool IsPortalEggUnlocked() const;
    // With success the hunt is over.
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
    int tunesUnderWay = 0;
};
