// A popup. When its object is shown, normally by `PopupsManager`, it grows into view in front of the dimmed room, and
// when it closes, it hides its object. Derived classes override single steps and call the base class.
#pragma once

#include <functional>

#include "engine/draw/text/Label.h"
#include "engine/ui/Graphic.h"
#include "game/core/flow/Singleton.h"
#include "game/core/flow/Timer.h"
#include "game/core/popups/Popups.h"
#include "game/core/save/PetTypes.h"

// Data of a finished minigame for its result popup.
struct RewardData {
    int score = 0, highscore = 0, coinsCollected = 0;
    UnicornTypes skinName = UnicornTypes::SmallBlue;
};

// The item that the buy popup offers. `onCompleted` is called once, with true if it was bought.
struct BuyData {
    int price = 0;
    std::shared_ptr<Artwork> icon{};
    Vector3 iconScale{1};
    std::function<void(bool)> onCompleted{};
};

// --- What popups need from other components

// The scene behind the popups: a room, or an activity in which coins are spent.
class IUnderPopups {
public:
    // Called when a popup opens: releases all objects that the player is dragging.
    virtual void CancelDrags() {}
    // Called when the open popup is closed: lets the player scroll the room again.
    virtual void AllowCameraDrag() {}
    // Adds the coins for a watched advert. They fly from this position.
    virtual void CoinsAdWatched(int coins, Vector3 from) = 0;

protected:
    ~IUnderPopups() = default;
};

// Shows a pet in the interface with its clothes.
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
    bool keepOtherPopups = false;  // opening it doesn't release the objects that the player is dragging
    bool clickAnywhere = false;    // any press closes it once it is open
    int watchAdCoinReward = 50;
    Ref<SpeedUpTimer> speedUp;                    // shows an egg's timer
    Ref<Label> score, highscore, coinsCollected;  // show a game's result
    Ref<IPetView> skeleton, secondarySkeleton;
    Ref<Image> buyIcon;
    Ref<Label> buyPriceText;
    AUTHORED(Component, popupType, animateIn, keepOtherPopups, clickAnywhere, watchAdCoinReward, speedUp, score,
             highscore, coinsCollected, skeleton, secondarySkeleton, buyIcon, buyPriceText)

    Event<> OnPopupClose;
    std::optional<BuyData> buyData;  // must be set before the popup is shown

    Popups PopupType() const { return popupType; }
    virtual void InitPopupData(const RewardData& data);
    void SetAnimalBaby(ISkippableEgg* egg);

    // Called by the popup's main button.
    virtual void ButtonPress();
    void Buy();
    // Plays a click and removes the dimming. An offered item counts as refused.
    virtual void Close();
    // Closes the popup silently, because another one opens. Does nothing if it is hidden.
    void ForceClose();
    OPERATIONS(ButtonPress, Buy, Close)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    virtual void FinishAnimating() { finishedAnimating = true; }
    // Called last, however the popup is closed.
    virtual void OnClose();

    bool finishedAnimating = false;

private:
    void SetBuyData();
    void SkipEggHatchTimer(bool success);
    void RewardCoins(bool success);

    Ref<ISkippableEgg> shownEgg;
};
