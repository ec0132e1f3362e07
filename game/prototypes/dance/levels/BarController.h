// The ribbon bar over the levels. Ribbons fly into its four slots one after the other, and the fourth brings a gift: a
// dance move or a formation.
//
// The saved count goes up by one more with each gift, so that it says by itself how many slots are filled (count mod 5)
// and whether the gift of a full bar is still owed. Count and gift are saved before anything moves.
#pragma once

#include <deque>

#include "engine/scene/Curve.h"
#include "game/dance/moves/MoveItemData.h"
#include "game/dance/moves/RewardPopup.h"
#include "sdk/core/save/SavedKey.h"

namespace PadDance {

struct BarGift {
    MoveItemType giftString = MoveItemType::Walk2;
    std::string visibleString;  // the title of its popup
    RECORD(giftString, visibleString)
};

class BarController : public Component {
public:
    static constexpr SavedKey<int> TOTAL_RIBBONS{"totalRibbons"};

    Needed<Rectangle> bar;
    std::vector<Needed<SceneObject>> ribbons;  // the four slots
    std::vector<int> widthSteps;               // of the bar, for one to four ribbons
    int ribbonWidth = 0;                       // it is so much wider when one has landed
    float animTime = 1;
    Curve curve = Curve::Line();
    Needed<SceneObject> FX;   // a template
    Vector3 giftLocation{0};  // among the slots
    Needed<RewardPopup> rewardPopupPrefab;
    Needed<SceneObject> rewardParent;
    std::vector<BarGift> gifts;  // after the last of them the bar just empties
    AUTHORED(Component, bar, ribbons, widthSteps, ribbonWidth, animTime, curve, FX, giftLocation, rewardPopupPrefab,
             rewardParent, gifts)

    // It is the bar's from here on, and waits where it is until its turn has come. The key is saved together with
    // the count, so a ribbon that still waits when the game is killed is given again.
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
    std::deque<Ribbon> queue;  // not counted yet
    Ref<SceneObject> flying;
    bool isAnimating = false;
    int rewardIndex = -1;  // the gift that a developer has looked at last
};

}  // namespace PadDance
