// The bar in which the player collects ribbons, the prizes for dance levels without mistakes. Four ribbons are
// exchanged for a gift: a dance move or a formation.
#pragma once

#include <deque>

#include "engine/scene/Curve.h"
#include "game/dance/moves/MoveItemData.h"
#include "game/dance/moves/RewardPopup.h"
#include "sdk/core/save/SavedKey.h"

namespace PadDance {

struct BarGift {
    MoveItemType giftString = MoveItemType::Walk2;
    std::string visibleString;  // title of the dance move or formation, such as "Twirl"
    RECORD(giftString, visibleString)
};

class BarController : public Component {
public:
    // Counts ribbons and gifts together: the player wins four ribbons, then a gift, then four more ribbons, and so on.
    // So the count modulo 5 is the number of ribbons in the bar. If it is 4, the player must still get the gift.
    static constexpr SavedKey<int> PRIZES{"totalRibbons"};

    Needed<Rectangle> bar;
    std::vector<Needed<SceneObject>> ribbons;  // the ribbons in the bar's four slots; hidden while their slot is empty
    std::vector<int> widthSteps;               // width of `bar` when one, two, three or four slots are filled
    int ribbonWidth = 0;  // the progress bar becomes wider by this when a new ribbon has reached it
    float animTime = 1;
    Curve curve = Curve::Line();
    Needed<SceneObject> FX;
    Vector3 giftLocation{0};  // where the ribbons gather for a gift, local to their parent
    Needed<RewardPopup> rewardPopupPrefab;
    Needed<SceneObject> rewardParent;
    std::vector<BarGift> gifts;
    AUTHORED(Component, bar, ribbons, widthSteps, ribbonWidth, animTime, curve, FX, giftLocation, rewardPopupPrefab,
             rewardParent, gifts)

    // Scrolls the list to this level's badge and lets a copy of it fly to the bar, after those that were added before
    // it. `claimedKey` is the saved key that marks the ribbon as received.
    void AddRibbon(SceneObject* badge, std::string claimedKey);
    void RefreshBar();
    void ResetRibbons();

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    struct Ribbon {
        Ref<SceneObject> badge;
        std::string claimedKey;
    };

    void SetBar(int filled);
    void CountRibbon(const Ribbon& ribbon);
    void UnlockGift();
    void CheckForNextRibbon();
    Sequence Filling();
    Sequence Giving(int giftIndex);
    Sequence Moving(std::function<void(float share)> step);
    void ShowReward(const BarGift& gift);
    void PutSlotsBack();

    std::vector<Vector3> slotPlaces;
    std::deque<Ribbon> queue;  // ribbons that are waiting to fly to the bar
    Ref<SceneObject> flying;
    bool isAnimating = false;
    int rewardIndex = -1;  // the last gift that a developer has previewed with the middle mouse button
};

}  // namespace PadDance
