// The ribbon bar above the levels. Ribbons fly into its four slots one after the other. After the fourth, the player
// gets a gift: a dance move or a formation.
//
// The saved count increases by one for each ribbon, and once more for each gift, so it grows by five for each full bar.
// Thus, count % 5 is the number of filled slots; if it is 4, the player must still get the gift. The count and the gift
// are saved before any animation starts.
#pragma once

#include <deque>

#include "engine/scene/Curve.h"
#include "game/dance/moves/MoveItemData.h"
#include "game/dance/moves/RewardPopup.h"
#include "sdk/core/save/SavedKey.h"

namespace PadDance {

struct BarGift {
    MoveItemType giftString = MoveItemType::Walk2;
    std::string visibleString;  // title of the popup that shows the gift
    RECORD(giftString, visibleString)
};

class BarController : public Component {
public:
    static constexpr SavedKey<int> TOTAL_RIBBONS{"totalRibbons"};

    Needed<Rectangle> bar;
    std::vector<Needed<SceneObject>> ribbons;  // the four slots
    std::vector<int> widthSteps;               // width of the bar for one to four ribbons
    int ribbonWidth = 0;                       // added to the bar's width when a ribbon has landed
    float animTime = 1;
    Curve curve = Curve::Line();
    Needed<SceneObject> FX;   // template of the effect for a landed ribbon and for a gift
    Vector3 giftLocation{0};  // where the ribbons gather for a gift, local to their parent
    Needed<RewardPopup> rewardPopupPrefab;
    Needed<SceneObject> rewardParent;
    std::vector<BarGift> gifts;  // after the last gift, a full bar is only emptied
    AUTHORED(Component, bar, ribbons, widthSteps, ribbonWidth, animTime, curve, FX, giftLocation, rewardPopupPrefab,
             rewardParent, gifts)

    // Puts the ribbon into a queue. It stays where it is until it can fly to the bar. `claimedKey` is saved together
    // with the count. If the process is killed before that, the player gets the ribbon again.
    void AddRibbon(SceneObject* ribbon, std::string claimedKey);
    void RefreshBar();
    void ResetRibbons();

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    struct Ribbon {
        Ref<SceneObject> object;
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
    std::deque<Ribbon> queue;  // ribbons that aren't counted yet
    Ref<SceneObject> flying;
    bool isAnimating = false;
    int rewardIndex = -1;  // the last gift that a developer has previewed
};

}  // namespace PadDance
