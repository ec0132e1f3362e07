// The bubbles next to the room's buttons, and the animated hand that points at eggs and boxes.
#include <numeric>
#include <set>

#include "game/core/popups/PopupsManager.h"
#include "game/economy/CoinsBar.h"
#include "game/world/menus/Hint.h"
#include "game/world/menus/PopupButtonNotification.h"
#include "game/world/menus/RoomNotificationsManager.h"
#include "tests/game/world/menus/MenuRoom.h"

// Checks when the news bubbles, exclamation marks and hint hands show up and when they hide. Some
// tests play in the room, and others build a small scene from text that holds just the objects
// they need. This shop popup answers the bubble's questions with fixed pictures: the egg once 5
// coins can be paid, and the tab at any time. It also counts refresh requests, so a test can see
// how often the bubble's manager asks for one. For the hands, BuildHints sets up the scene and
// WatchHands samples it over time.
class ShopWithOneEgg : public PopupController, public IShopNews {
public:
    std::shared_ptr<Artwork> egg, tab;
    // The scene text in ShopBubbleShowsWhatCanBeBought fills these two fields through keys of the
    // same names.
    AUTHORED(PopupController, egg, tab)

    int refreshes = 0;
    void RefreshSoon() override { refreshes++; }
    std::shared_ptr<Artwork> TryGetAvailableEggToBuy() override { return CoinsBar::CanBuy(5) ? egg : nullptr; }
    std::shared_ptr<Artwork> TryGetNotifiedShopTab() override { return tab; }
};

class PromptsTest : public MenuRoom {
protected:
    static NewItemNotification& Bubble(const std::string& path = "Interface/Games/News") {
        return *At(path)->Get<NewItemNotification>();
    }
    // The extra objects are pasted behind the last one in the list, so the text must be empty or
    // begin with a comma. Of the four hints, "far" stands 40 units to the side and "other" has a
    // different type; the tests expect hands over "a" and "b".
    static void BuildHints(const std::string& others) {
        Scene::Build(R"({"objects": [{"name": "Camera", "tags": ["MainCamera"], "Camera": {}},
            {"name": "a", "children": [{"template": "Menus/TapHint"}]},
            {"name": "b", "children": [{"template": "Menus/TapHint", "Hint": {"type": "HintTapGift"}}]},
            {"name": "far", "at": [40, 0], "children": [{"template": "Menus/TapHint"}]},
            {"name": "other", "children": [{"template": "Menus/TapHint", "Hint": {"type": "HintOther"}}]})" +
                     others + "]}");
    }
    // Watches the room for a minute. Returns the objects over which a hint hand appears, and the largest number of
    // hands at the same time.
    static std::pair<std::string, int> WatchHands() {
        // The set drops repeats and sorts the names, so the result is "ab" whichever hand came
        // first.
        std::set<std::string> seen;
        int most = 0;
        for (int i = 0; i < 300; i++) {
            Advance(0.2);
            int now = 0;
            // The name and the count depend on the same condition, so hands visible in the same
            // sample are counted together.
            for (const Hint* hint : Scene::FindAll<Hint>())
                if (hint->Object()->Child("Hand")->IsShown()) seen.insert(hint->Object()->Parent()->Name()), now++;
            most = std::max(most, now);
        }
        return {std::accumulate(seen.begin(), seen.end(), std::string()), most};
    }
};

TEST_F(PromptsTest, GamesButtonAppearsWithTheFirstGrownPet) {
    Own(UnicornTypes::SmallBlue, AnimalLifeTypes::Newborn);
    Enter();
    EXPECT_FALSE(At("Interface/Games")->IsShown());
    BaseBabyBehaviour* baby = AnimalController::BabyAnimals().at(0);
    EXPECT_FALSE(baby->Object()->GetInChildren<Hint>()) << "only eggs may have the hint to tap them, not newborns";
    // The newborn is first allowed to grow and then touched; the Games button had to stay hidden
    // until then.
    baby->NewbornCanGrow();
    baby->OnTouch({});
    Advance(9.5);  // meanwhile, the camera shows a lock that opens
    EXPECT_TRUE(Bubble().IsShowing());
    // A bubble that is switched on but still tiny would pass the check above, so its size is
    // tested too.
    EXPECT_GT(Bubble().Object()->LocalScale().x, 0.9f);
    EXPECT_EQ(Bubble().placeholder->Picture(), Assets::Load<Artwork>("Menus/Emblems/Jumper"));
}

TEST_F(PromptsTest, BubbleIsHiddenWhileAMenuIsOpen) {
    EnterWith({UnicornTypes::SmallBlue});
    EXPECT_TRUE(Bubble().IsShowing());
    OpenMenu();
    EXPECT_FALSE(Bubble().IsShowing());
    Tap(InMenu("Close"));
    EXPECT_TRUE(Bubble().IsShowing());
    BaseRoomController::DeactivateUI(true, 0);
    EXPECT_FALSE(Bubble().IsShowing());
    BaseRoomController::ActivateUI(0);

    Advance(9.5);
    EXPECT_TRUE(Bubble().IsShowing());
    // Counted from ActivateUI, the bubble is showing after 9.5 seconds, has shrunk to nothing
    // after 69 and is back after 71.
    Advance(59.5);
    EXPECT_LT(Bubble().Object()->LocalScale().x, 0.01f);
    Advance(2);
    EXPECT_TRUE(Bubble().IsShowing());
}

TEST_F(PromptsTest, ShopBubbleShowsWhatCanBeBought) {
    Scene::Build(R"({"objects": [
        {"name": "Hud", "Canvas": {}, "children": [{"template": "Menus/News"}], "PopupsManager": {"popups": [
            {"popupType": "Shop", "popup": "Shop"}]}, "RoomNotificationsManager": {"notifications": ["News"]}},
        {"name": "Shop", "ShopWithOneEgg": {"popupType": "Shop", "egg": "Menus/Mark", "tab": "Menus/Cards/Jumper"}}]})");
    const ShopWithOneEgg& shop = *At("Shop")->Get<ShopWithOneEgg>();
    NewItemNotification& bubble = Bubble("Hud/News");
    // The four coins come before time advances, and one refresh must serve them all. Four coins
    // are also one short of the egg's price of 5, so there is nothing to announce yet.
    for (int i = 0; i < 4; i++) CoinsBar::AddCoins(1);
    Advance(0.1);
    EXPECT_EQ(shop.refreshes, 1);
    EXPECT_FALSE(bubble.IsShowing());
    CoinsBar::AddCoins(1);
    Advance(0.1);
    EXPECT_TRUE(bubble.IsShowing());
    EXPECT_EQ(bubble.placeholder->Picture(), shop.egg);

    PopupsManager::ShowPopup(Popups::Shop);
    EXPECT_FALSE(bubble.IsShowing());
    // The 5 coins are still there, so the egg could be announced as well. The shop offered its tab
    // before too, yet the tab is expected to win only once this pet is owned.
    Own(UnicornTypes::TallFiery);
    PopupsManager::CloseActivePopup();
    EXPECT_EQ(bubble.placeholder->Picture(), shop.tab) << "new dance tabs must be announced before a new pet";
    EXPECT_EQ(bubble.placeholder->Get<Rectangle>()->Size(), Vector2(100, 50));
}

TEST_F(PromptsTest, ExclamationMarkNeverReturnsAfterItWasSeen) {
    // The scene is built anew in each pass, so only what was saved under the key "seenMoves" can
    // keep the mark hidden the second time.
    for (const bool isFirst : {true, false}) {
        Scene::Build(R"({"name": "Tab", "ExclamationMark": {},
                         "PopupButtonNotification": {"exclamationMark": ".", "key": "seenMoves"}})");
        auto* tab = Scene::Find<PopupButtonNotification>();
        tab->Init();
        EXPECT_EQ(tab->IsNotified(), isFirst);
        EXPECT_EQ(tab->exclamationMark->IsShowing(), isFirst);
        tab->RemoveOneTimeNotification();
        EXPECT_FALSE(tab->exclamationMark->IsShowing());
    }
}

TEST_F(PromptsTest, HintHandsAppearInTurnOverVisibleObjects) {
    BuildHints(R"(, {"name": "Manager", "HintManager": {}})");
    EXPECT_EQ(WatchHands(), std::pair(std::string("ab"), 1));
    // The same hints without a HintManager must not show any hand.
    BuildHints("");
    EXPECT_EQ(WatchHands().second, 0);
}

TEST_F(PromptsTest, NoHintHandAppearsWhileTouchesAreDisabled) {
    BuildHints(R"(, {"name": "Manager", "HintManager": {}}, {"name": "Fingers", "InputManager": {}})");
    const SceneObject* hand = At("b/TapHint/Hand");
    // Touches are disabled while this hand is visible, which proves that a hand already on the
    // screen is taken away.
    ASSERT_TRUE(Within(30, [&] { return hand->IsShown(); }));
    InputManager::DisableInput();
    Advance(0.1);
    EXPECT_FALSE(hand->IsShown());
    EXPECT_EQ(WatchHands().second, 0);
    InputManager::EnableInput();
    EXPECT_EQ(WatchHands().second, 1);
}
