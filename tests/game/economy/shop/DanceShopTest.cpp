/*
 * Checks how the shop marks, prices, sells, previews and unlocks dance moves and formations. Each
 * test first writes the player's progress to the saved game, then opens the shop in the main room
 * or in a small battle scene, and finds entries by their names. A move's name is also its key in
 * the saved game, where 1 means that the player has it. The dance tabs appear only once the player
 * has raised `TallFiery`, so tests that tap them need that pet.
 */
#include "game/dance/battle/levels/CreatedLevels.h"
#include "game/economy/shop/DanceShopTab.h"
#include "tests/game/economy/shop/ShopRoom.h"

using Look = MoveShopItem::Look;

class DanceShop : public ShopRoom {
protected:
    // Searches the whole popup, so that moves and formations can be found whichever tab is open.
    // An unknown name throws, which the test of prices uses to prove that every move type has an
    // entry.
    static MoveShopItem& Item(std::string_view name) {
        for (MoveShopItem* item : Shop().Object()->GetAllInChildren<MoveShopItem>(true))
            if (item->ItemName() == name) return *item;
        throw std::runtime_error("The shop has no " + std::string(name));
    }
    static void EnterMoves(int coins) {
        EnterShop(coins, {UnicornTypes::TallFiery});
        Tap(InShop("Awning/MovesButton"), 0.1);
    }
};

TEST_F(DanceShop, DanceTabsAreMarkedUntilThePlayerHasOpenedThem) {
    EnterShop(0);
    EXPECT_FALSE(InShop("Awning/MovesButton")->IsShown());
    Tap(InShop("Awning/Close"));
    Raise(UnicornTypes::TallFiery);
    // The camera first shows the dance floor's gift box.
    ASSERT_TRUE(Within(15, [] { return InputManager::IsInputEnabled(); }));
    OpenShop();
    for (const std::string tab : {"Moves", "Formations"}) {
        // The marks come one at a time: opening Moves passes the mark on to Formations, and
        // opening that leaves none.
        EXPECT_EQ(Shop().TryGetNotifiedShopTab(), Assets::Load<Artwork>("Shop/" + tab));
        Tap(InShop("Awning/" + tab + "Button"), 0.1);
        EXPECT_TRUE(InShop(tab + "Tab")->IsShown());
    }
    EXPECT_FALSE(Shop().TryGetNotifiedShopTab());
    Tap(InShop("Awning/Close"));
    OpenShop();
    // The shop opens on the pets again, although Formations was the last tab in use.
    EXPECT_TRUE(InShop("PetsTab")->IsShown());
}

TEST_F(DanceShop, DanceMoveIsSoldOnceToAPlayerWithEnoughCoins) {
    const struct {
        const char* name;
        int coins, left;
        bool isSold;
    } cases[] = {{"Walk2", 14, 14, false}, {"Walk2", 15, 0, true}, {"Stay0", 0, 0, true}, {"Jump1", 99, 99, false}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name + std::to_string(each.coins));
        BecomeSomebodyElse();
        EnterMoves(each.coins);
        Item(each.name).buyButton->Click();
        // A second attempt right after the click must not charge the player again.
        Item(each.name).TryBuy();
        EXPECT_EQ(CoinsBar::GetCoinsCount(), each.left);
        EXPECT_EQ(SavedData::GetInt(each.name), each.isSold);
        EXPECT_EQ(At("Popups/ShopPopups/MovePreview")->IsShown(), each.isSold);
        EXPECT_EQ(IsOpen(), !each.isSold);
    }
}

TEST_F(DanceShop, ShopShowsThePriceOrUnlockLevelOfEachDanceMove) {
    DancingMinigameV2::CreatedLevels::LAST_COMPLETED_LEVEL.Set(3);
    SavedData::SetInt("Walk4", 1);
    EnterMoves(0);
    for (int i = 0; i <= int(MoveItemType::FormationW); i++) EXPECT_NO_THROW(Item(NameOf(MoveItemType(i))));
    const std::tuple<const char*, Look, const char*> cases[] = {
        {"Walk0", Look::Free, ""},   {"Walk3", Look::Buyable, "30"}, {"Stay1", Look::Locked, "3"},
        {"Jump1", Look::Bought, ""}, {"Walk4", Look::Bought, ""},
    };
    for (const auto& [name, look, number] : cases) {
        EXPECT_EQ(Item(name).CurrentLook(), look) << name;
        const Label& label = *Item(name).priceText;
        // A hidden label counts as empty, whatever text it still holds.
        EXPECT_EQ(label.Object()->IsShown() ? label.Text() : "", number) << name;
    }
    EXPECT_EQ(Shop().TryGetLockedMoveItem(2)->Name(), "FormationArrow");
    EXPECT_FALSE(Shop().TryGetLockedMoveItem(11));
    EXPECT_EQ(ShopPopup::FixStringForFormation("Line \n\tBump"), "Line Bump");
}

TEST_F(DanceShop, PreviewShowsTheTappedMove) {
    // The Play button loads this scene, so an empty one must exist before it is tapped.
    std::ofstream(Path(Assets::Folder()) / "scenes/Dancing.json") << R"({"objects": []})";
    EnterMoves(0);
    SceneObject* play = InShop("MovesTab/Stage/Battle/Play");
    Item("Jump4").selectButton->Click();
    EXPECT_EQ(InShop("MovesTab/Stage/Dancer")->Get<Figure>()->Tracks().Current(0)->Name(), "dance jump 5");
    // Play pulses for `Jump4` but must stop when `Stay0` is chosen.
    EXPECT_TRUE(Tween::IsTweening(play));
    Tap(Item("Stay0").icon->Object(), 0.1);
    EXPECT_FALSE(Tween::IsTweening(play));
    EXPECT_EQ(Item("Jump4").itemBG->GetColor().a, 0);
    Tap(play, 3);
    EXPECT_EQ(Scene::ActiveName(), "Dancing");
}

TEST_F(DanceShop, ShopShowsAWonDanceMoveBeingUnlocked) {
    Own(UnicornTypes::TallFiery);
    EnterBattle();
    int ends = 0;
    const auto present = [&](const char* name) {
        // The move is saved as won before the shop opens, yet its entry must look locked until the
        // unlocking is shown.
        SavedData::SetInt(name, 1);
        PopupsManager::ShowPopup(Popups::Shop);
        Shop().PrepareReward(name, [&] { ends++; });
    };
    present("Walk4");
    EXPECT_FALSE(Shop().tabs[ShopPopup::Moves]->buttonNotification->IsNotified())
        << "the tab is marked as new though the player is looking at it";
    Advance(0.7);
    EXPECT_EQ(Item("Walk4").CurrentLook(), Look::Locked);
    // Tapping another tab during the presentation must have no effect: the won move is still in
    // view a second later.
    Tap(InShop("Awning/PetsButton"), 1);
    EXPECT_EQ(Item("Walk4").CurrentLook(), Look::Bought);
    EXPECT_TRUE(Item("Walk4").Object()->IsShown() && IsInView(Item("Walk4").Object()));
    EXPECT_FALSE(Item("Walk0").buyButton->interactable);
    EXPECT_EQ(ends, 0);
    Advance(2);
    EXPECT_EQ(ends, 1);
    PopupsManager::CloseActivePopup();

    present("FormationStar");
    EXPECT_TRUE(InShop("FormationsTab")->IsShown());
    // Closing the shop halfway must neither lose the callback nor run it twice.
    PopupsManager::CloseActivePopup();
    Advance(4);
    EXPECT_EQ(ends, 2);

    // No time passes before the check, so for this name `PrepareReward` must run the callback
    // itself, without a presentation.
    present("Hop7");
    EXPECT_EQ(ends, 3);
}
