// A popup. When its object is shown, normally by `PopupsManager`, the popup grows into view in front of the dimmed
// room. Closing the popup hides its object. Derived classes can override single steps, such as `Close`.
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

// The item that the popup `Popups::Buy` offers. `onCompleted` is called once, with true if the player has bought it.
struct BuyData {
    int price = 0;
    std::shared_ptr<Artwork> icon{};
    Vector3 iconScale{1};
    std::function<void(bool)> onCompleted{};
};

// --- What popups need from other components

// Through this interface, a popup controls the scene behind it. Rooms and some activities implement it.
class IUnderPopups {
public:
    // Called when a popup opens. Override it to release the objects that the player is dragging.
    virtual void CancelDrags() {}
    // Override it to let the player scroll the room again. Called by `PopupsManager::CloseActivePopup`, but not when
    // the player closes a popup with its own button.
    virtual void AllowCameraDrag() {}
    // Gives the player the coins for a watched advert. They fly from the position `from` to the coins bar.
    virtual void CoinsAdWatched(int coins, Vector3 from) = 0;

protected:
    ~IUnderPopups() = default;
};

// Implemented by components that show a dressed pet in the interface.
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
    bool keepOtherPopups = false;  // despite its name, lets the player go on dragging objects when this popup opens
    bool clickAnywhere = false;    // true: any press closes the popup once it is fully open
    int watchAdCoinReward = 50;
    Ref<SpeedUpTimer> speedUp;                    // shows an egg's remaining time
    Ref<Label> score, highscore, coinsCollected;  // show a game's result
    Ref<IPetView> skeleton, secondarySkeleton;
    Ref<Image> buyIcon;
    Ref<Label> buyPriceText;
    AUTHORED(Component, popupType, animateIn, keepOtherPopups, clickAnywhere, watchAdCoinReward, speedUp, score,
             highscore, coinsCollected, skeleton, secondarySkeleton, buyIcon, buyPriceText)

    Event<> OnPopupClose;
    std::optional<BuyData> buyData;  // needed by `Popups::Buy`; must be set before the popup is shown

    Popups PopupType() const { return popupType; }
    virtual void InitPopupData(const RewardData& data);
    void SetAnimalBaby(ISkippableEgg* egg);

    // Called by the popup's main button.
    virtual void ButtonPress();
    void Buy();
    // Closes the popup with a click sound. If the popup offered an item, it counts as not bought.
    virtual void Close();
    // Closes the popup without a sound, for example because another popup opens. Does nothing if this popup is hidden.
    void ForceClose();
    OPERATIONS(ButtonPress, Buy, Close)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    virtual void FinishAnimating() { finishedAnimating = true; }
    // Hides the popup and raises `OnPopupClose`. Called by both `Close` and `ForceClose`.
    virtual void OnClose();

    bool finishedAnimating = false;

private:
    void SetBuyData();
    void SkipEggHatchTimer(bool success);
    void RewardCoins(bool success);

    Ref<ISkippableEgg> shownEgg;
};
