/*
 * Takes the state of the box's only lock from the saved life stage of one pet, and opens the lock
 * during play once UnlockLock is called.
 */
#include "game/world/boxes/HairColoringBox.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/economy/shop/ShopPopup.h"
#include "sdk/core/save/SavedData.h"

void HairColoringBox::Init() {
    isUnlocked = PlayerDataManager::GetAnimalLifeType(UnicornToUnlockWith()) == AnimalLifeTypes::Adult;
    Object()->Show();
    KeyedBox::Init();
    // This must follow KeyedBox::Init, which fills the animation tables with the chained clips and
    // would overwrite the unchained ones.
    if (isUnlocked) {
        SetAndPlayUnchainedAnimation(BoxTrack::FirstLock, false);
        ShowUnchained();
    }
    ShowOnLock("eggTemplateGreen", unicornData->Egg());
}

void HairColoringBox::UnlockLock(BaseAnimalBehaviour& pet) {
    // Setting the flag before OpenLock makes AllLocksUnlocked count this lock, as OpenLock
    // requires. It also turns a second call into a no-op, so the unlocking is tracked once.
    if (std::exchange(isUnlocked, true)) return;
    AnalyticsTracker::TrackActivityBoxesUnlock("HairColoring");
    AnalyticsTracker::TrackCustomHairColoring("Unlocked box", "Average session", SavedData::SessionNum());
    OpenLock(BoxTrack::FirstLock, pet, *lockParticles);
}

void HairColoringBox::OnTap() {
    KeyedBox::OnTap();
    if (!isUnlocked) ShopPopup::ShowKeys({UnicornToUnlockWith()});
}
