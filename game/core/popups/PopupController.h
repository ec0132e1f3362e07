// A popup. It grows when its object is shown, normally by the PopupsManager, over a room that turns dim, and hides its
// object when it closes. Derived popups override single steps and call the base.
#pragma once

#include <functional>

#include "engine/draw/text/Label.h"
#include "engine/ui/Graphic.h"
#include "game/core/flow/Singleton.h"
#include "game/core/flow/Timer.h"
#include "game/core/popups/Popups.h"
#include "game/core/save/PetTypes.h"

// What a minigame tells its result popup.
struct RewardData {
    int score = 0, highscore = 0, coinsCollected = 0;
    UnicornTypes skinName = UnicornTypes::SmallBlue;
};

// What the buy popup sells. `onCompleted` hears once whether it was bought.
struct BuyData {
    int price = 0;
    std::shared_ptr<Artwork> icon{};
    Vector3 iconScale{1};
    std::function<void(bool)> onCompleted{};
};

// --- What popups ask of others

// Who lies under the popups of a scene: a room, or an activity in which coins are spent.
class IUnderPopups {
public:
    // One has opened: nothing of the room's interface hangs on a finger any more.
    virtual void CancelDrags() {}
    // The open one is being closed.
    virtual void AllowCameraDrag() {}
    // Adds the coins, which fly from there.
    virtual void CoinsAdWatched(int coins, Vector3 from) = 0;

protected:
    ~IUnderPopups() = default;
};

// A pet in the interface, dressed as one of its kind.
class IPetView {
public:
    virtual void Init(UnicornTypes type) = 0;

protected:
    ~IPetView() = default;
};

class PopupController : public Component {
public:
    static constexpr float APPEAR_TIME = 0.5f;

    Popups popupType = Popups::MatchingMachine;
    bool animateIn = true;
    bool keepOtherPopups = false;  // lets what is dragged in the room's interface be
    bool clickAnywhere = false;    // any press closes it, once it has opened
    int watchAdCoinReward = 50;
    Ref<SpeedUpTimer> speedUp;                    // the timer of an egg
    Ref<Label> score, highscore, coinsCollected;  // of a result
    Ref<IPetView> skeleton, secondarySkeleton;
    Ref<Image> buyIcon;
    Ref<Label> buyPriceText;
    AUTHORED(Component, popupType, animateIn, keepOtherPopups, clickAnywhere, watchAdCoinReward, speedUp, score,
             highscore, coinsCollected, skeleton, secondarySkeleton, buyIcon, buyPriceText)

    Event<> OnPopupClose;
    std::optional<BuyData> buyData;  // set before the popup is shown

    Popups PopupType() const { return popupType; }
    virtual void InitPopupData(const RewardData& data);
    void SetAnimalBaby(ISkippableEgg* egg);

    // Its main button.
    virtual void ButtonPress();
    void Buy();
    // With a click, and the room lights up again.
    virtual void Close();
    // Silently, in favour of another one. Does nothing if it is hidden.
    void ForceClose();
    OPERATIONS(ButtonPress, Buy, Close)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    virtual void FinishAnimating() { finishedAnimating = true; }
    // The last step of every way to close it.
    virtual void OnClose();

    bool finishedAnimating = false;

private:
    void SetBuyData();
    void SkipEggHatchTimer(bool success);
    void RewardCoins(bool success);

    Ref<ISkippableEgg> abb;
};
