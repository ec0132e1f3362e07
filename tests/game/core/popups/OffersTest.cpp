// Popups that offer something for an advert or for coins, in the game's real scenes, with an ad network that always has
// adverts.
#include "engine/draw/Screen.h"
#include "engine/ui/Touches.h"
#include "game/core/flow/Scenes.h"
#include "game/core/popups/Notices.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PetNumbers.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "tests/sdk/core/ads/ScriptedNetworks.h"

// Sets up one scripted network, number 7, that serves both advert places used here. `Press` works
// a popup's button by touch, and `Watch` adds the advert that follows.
class OffersTest : public Harbleck::AdRuns {
protected:
    OffersTest() {
        Run();
        Screen::SetSize(1280, 720);
        Configure(At("reward_coins", Ad(7, "video")) + "," + At("purchase_time_limit", Ad(7, "video")));
    }
    static void Enter(Scenes scene) {
        // The pet is chosen before the scene loads, so the scene finds the selection when it
        // starts.
        AnimalSelection::SetSelectedAnimal({UnicornTypes::SmallBlue, UnicornCategory::Small});
        Scene::Load(scene);
        Advance(2);
    }
    // Waits a second so that the popup has settled before the button's position is read. Press and
    // lift are 0.1 seconds apart, so they fall into different frames.
    static void Press(const PopupController& popup, const char* button) {
        Advance(1);
        const Vector2 place = popup.Object()->Child(button)->Position();
        Touches::Press(1, place);
        Advance(0.1);
        Touches::Lift(1, place);
        Advance(0.1);
    }
    void Watch(const PopupController& popup, bool toItsEnd) {
        // The room switches adverts off, so they must be enabled again before each press.
        Harbleck::AdServices::SetState(Harbleck::AdServices::STATE_ENABLED);
        Press(popup, "Watch");
        ASSERT_TRUE(seven->ad_showing);
        seven->Close(toItsEnd);
        // Gives the reward and the closing of the popup time to take effect before the caller
        // checks them.
        Advance(4);
    }
};

TEST_F(OffersTest, CoinsArePaidOnlyForACompletelyWatchedAdvert) {
    for (const Scenes scene : {Scenes::Room, Scenes::DressUp, Scenes::HairColoring}) {
        SCOPED_TRACE(NameOf(scene));
        Enter(scene);
        const int before = CoinsBar::GetCoinsCount();
        const PopupController* offer = PopupsManager::ShowPopup(Popups::WatchAdGetCoins);
        ASSERT_TRUE(offer);
        // An advert closed early pays nothing and leaves the offer open, which is why the same
        // popup can be used again below.
        Watch(*offer, false);
        EXPECT_EQ(CoinsBar::GetCoinsCount(), before);
        Watch(*offer, true);
        EXPECT_EQ(CoinsBar::GetCoinsCount(), before + 50);
        EXPECT_FALSE(PopupsManager::HasActivePopup());
    }
}

TEST_F(OffersTest, EachAdvertShortensTheWaitForAnEggByTwentyMinutes) {
    Enter(Scenes::Room);
    BaseBabyBehaviour* egg = AnimalController::BabyAnimals().at(0);
    // The egg has waited 15 minutes and has 45 to go. The popup shows this beside the time after
    // one advert, 45 - 20 = 25 minutes.
    egg->timer->SetTime(Clock::Now() + 45 * 60, Clock::Now() - 15 * 60);
    const auto open = [&]() -> const PopupController& {
        PopupController* offer = PopupsManager::ShowPopup(Popups::AdSkipEggHatching);
        offer->SetAnimalBaby(egg);
        return *offer;
    };

    const PopupController& offer = open();
    EXPECT_EQ(offer.speedUp->timer->timeLeft->Text(), "45:00");
    EXPECT_EQ(offer.speedUp->timerSpeedUp->timeLeft->Text(), "25:00");
    // Uses `Press` directly, not `Watch`, so adverts are still switched off. The player gets a
    // message and the egg's wait stays the same.
    Press(offer, "Watch");
    EXPECT_TRUE(GlobalMessage::Instance()->Object()->IsShown())
        << "no message tells the player that the room has switched adverts off";
    EXPECT_EQ(egg->timer->skipMinutes, 0);

    // The skipped minutes add up over both adverts. The popup closes after each one, so it is
    // opened anew every time.
    for (const int skipped : {20, 40}) {
        Watch(open(), true);
        EXPECT_EQ(PlayerDataManager::GetEggSkipTime(PetNumbers::Of(egg->PetType())), skipped);
        EXPECT_FALSE(PopupsManager::HasActivePopup());
    }
}

TEST_F(OffersTest, PlayerPaysForClothesOnlyAfterConfirmingThePurchase) {
    Enter(Scenes::DressUp);
    CoinsBar::AddCoins(25);
    for (const char* button : {"Close", "Yes"}) {
        PopupController* offer = PopupsManager::GetPopup(Popups::Buy);
        // The price and the callback are set before the popup is shown, which then displays them.
        offer->buyData = {.price = 15,
                          .icon = Assets::Load<Artwork>("Figures/clothes/shirts/star/icon"),
                          .onCompleted = [&](bool isBought) { results.push_back(isBought); }};
        PopupsManager::ShowPopup(Popups::Buy);
        EXPECT_EQ(offer->buyPriceText->Text(), "15");
        Press(*offer, button);
    }
    // "Close" reports false and "Yes" reports true, each exactly once.
    EXPECT_THAT(results, testing::ElementsAre(false, true));
    // Only the confirmed purchase is paid: 25 - 15 leaves 10 coins.
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 10);
}
