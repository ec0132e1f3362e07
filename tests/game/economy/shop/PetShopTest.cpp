/*
 * Checks what a tap on a pet in the shop leads to: a sale, a view of the pet, or a hint how to get
 * it. The tests set up coins and pets, open the shop through `ShopRoom`, and reach each pet's
 * entry by its type. Results are read from the coin count, the number of babies, the camera and
 * whether the shop is still open, since the shop closes when it has sold an egg or has something
 * to show in the room. In these tests `SmallPinky` costs 10 coins and `SmallChonky` 5.
 */
#include "game/core/MainConfig.h"
#include "game/dance/floor/room/DanceFloor.h"
#include "game/economy/shop/ShopItemData.h"
#include "game/economy/shop/UnicornShopTab.h"
#include "game/world/toys/ToySwing.h"
#include "tests/game/economy/shop/ShopRoom.h"

using enum UnicornTypes;

// Stands in for the room's portal at a position that the camera can be checked against. It is a
// component as well, so that it can be added to a scene object and found by its interface.
class PortalFarRight : public Component, public IPortalEggPlace {
public:
    AUTHORED(Component)
    float PortalEggX() const override { return 4; }
};

class PetShop : public ShopRoom {
protected:
    // The shop returns a transform that belongs to the entry, so the entry itself is found by
    // going up through the parents.
    static UnicornShopButton& Entry(UnicornTypes type) {
        return *Shop().GetZumbleTransform(type)->GetInParents<UnicornShopButton>();
    }
    // Works even if the pet's entry is scrolled out of view.
    static void Click(UnicornTypes type, double wait = 0.1) {
        Entry(type).button->Click();
        Advance(wait);
    }
    // A pet counts as highlighted while its icon is being tweened. The result has the order in
    // which the scene returns the entries, and `ElementsAre` depends on it.
    static std::vector<UnicornTypes> Pulsing() {
        std::vector<UnicornTypes> types;
        for (const UnicornShopButton* entry : Scene::FindAll<UnicornShopButton>())
            if (Tween::IsTweening(entry->icon->Object())) types.push_back(entry->Type());
        return types;
    }
};

TEST_F(PetShop, PetIsSoldOnlyForItsFullPrice) {
    const struct {
        const char* what;
        UnicornTypes type;
        int coins, left;
        bool comes, isCheating = false;
    } cases[] = {
        {"the player has one coin too few", SmallPinky, 9, 9, false},
        {"the player has the exact price", SmallPinky, 10, 0, true},
        {"the player already has the pet as an egg", SmallChonky, 50, 50, false},
        {"the pet is not for sale", SmallMint, 50, 50, false},
        {"a developer gets a pet that is not for sale", SmallMint, 50, 50, true, true},
        {"a developer with enough coins pays the price", SmallPinky, 50, 40, true, true},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        BecomeSomebodyElse();
        // The setting is static and outlives a case, so each case sets it anew.
        MainConfig::ANIMAL_SPAWN_CHEAT = each.isCheating;
        Own(SmallChonky, AnimalLifeTypes::Egg);
        EnterShop(each.coins);
        Tap(Entry(each.type).Object(), 0.1);
        EXPECT_EQ(CoinsBar::GetCoinsCount(), each.left);
        // The egg of `SmallChonky` is always there, so the count is 1 without a sale and 2 with
        // one. Cheating makes `SmallMint` free, but `SmallPinky` still costs 10 of the 50 coins.
        EXPECT_EQ(AnimalController::TotalBabyCount(), 1 + each.comes);
        EXPECT_EQ(SavedData::GetInt("Shop" + std::string(NameOf(each.type))), each.comes);
        EXPECT_EQ(IsOpen(), !each.comes);
    }
}

TEST_F(PetShop, TwoFingersBuyOnlyOneEgg) {
    EnterShop(30);
    // The coins would pay for both eggs, 10 + 5 of 30, so only the shop itself can prevent the
    // second sale.
    TapBoth(Entry(SmallPinky).priceButton->Object(), Entry(SmallChonky).Object());
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 20);
    EXPECT_EQ(AnimalController::TotalBabyCount(), 1);

    OpenShop();
    EXPECT_FALSE(Entry(SmallPinky).priceButton->Object()->IsShown());
    Entry(SmallChonky).button->Click();
    // The game is killed right after the click, without waiting for an autosave. Both the payment,
    // 20 - 5 = 15, and the egg must already be saved.
    Kill();
    Enter();
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 15);
    EXPECT_EQ(AnimalController::TotalBabyCount(), 2);
}

TEST_F(PetShop, NothingIsSoldInScenesWithoutPets) {
    SavedData::SetInt("Coins", 50);
    Own(SmallBlue);
    EnterBattle();
    PopupsManager::ShowPopup(Popups::Shop);
    Advance(0.6);
    // One pet is affordable and the other is owned, but this scene has no place for an egg and no
    // pet to show. Both clicks must leave the shop open.
    for (const UnicornTypes type : {SmallChonky, SmallBlue}) Click(type);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 50);
    EXPECT_TRUE(IsOpen());
}

TEST_F(PetShop, TappingAnOwnedPetInTheShopBringsThatPetIntoView) {
    SavedData::SetInt("SortedItemUnlocked0", 1);
    EnterShop(0, {SmallBlue, SmallChonky});
    BaseAnimalBehaviour* pet = AnimalController::FindAnimalByType(SmallBlue);
    ToyBase* swing = Scene::Find<ToySwing>();
    swing->EquipToy(pet);
    CameraMovement::SetPosition(5, true);
    Advance(1);
    // Read only after the camera has settled, because the pet is expected at exactly this
    // position.
    const float middle = Camera::Main()->Object()->Position().x;
    ASSERT_TRUE(pet->IsInToy());
    // No time passes between this click and the next checks: the shop closes and the pet is moved
    // at once. Leaving the swing and landing may take the 1.5 seconds that follow.
    Entry(SmallBlue).button->Click();
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(pet->Position().x, middle);
    Advance(1.5);
    EXPECT_FALSE(pet->Holder());
    EXPECT_TRUE(IsOnFloor(*pet));

    Own(TallEmo);
    // The pet now lives in another room, so the click has to bring it into this one and also save
    // the main room as its last.
    PlayerDataManager::SetRoomForAnimal(TallEmo, RoomType::Arcade);
    OpenShop();
    Click(TallEmo, 1);
    ASSERT_TRUE(AnimalController::FindAnimalByType(TallEmo));
    EXPECT_TRUE(IsOnFloor(*AnimalController::FindAnimalByType(TallEmo)));
    EXPECT_EQ(PlayerDataManager::GetLastUsedRoomByAnimal(TallEmo), RoomType::Main);

    // A sleeping pet cannot be called. The shop stays open and plays the entry's particles
    // instead.
    PlayerDataManager::AddSleepingZumble(SmallChonky, DateTime::Last());
    OpenShop();
    Click(SmallChonky);
    EXPECT_TRUE(IsOpen());
    EXPECT_TRUE(Entry(SmallChonky).GetInChildren<Particles>()->IsPlaying());
    PlayerDataManager::RemoveSleepingZumble(SmallChonky);
    // The entry has to be told that the pet is awake before the next click can call it.
    BaseAnimalBehaviour::OnUpdateTeleportStatus(SmallChonky);
    Click(SmallChonky);
    EXPECT_FALSE(IsOpen());
}

TEST_F(PetShop, HungryPetThatIsCalledOutOfAMachineLandsBeforeItWaitsForFood) {
    PlayerDataManager::IsDanceFloorSpawned.Set(true);
    EnterShop(0, {TallFiery});  // the pet that opens the dance floor
    BaseAnimalBehaviour* pet = AnimalController::FindAnimalByType(TallFiery);
    // Both limits must be zero, as the time is chosen between them.
    pet->minAdultEatTime = pet->maxAdultEatTime = 0;
    pet->InitStart(true, false);  // applies the new `minAdultEatTime`, so that the pet is hungry immediately
    pet->PutInsidePod(Scene::Find<DanceFloorPod>());
    // The pet leaves the pod already hungry. It must reach the floor before it starts to wait, or
    // it would be stuck in the air.
    Entry(TallFiery).button->Click();
    Frame::Run(0);  // a frame without a physics step
    Advance(1.5);
    EXPECT_EQ(pet->State(), AnimalState::WaitingForFood);
    EXPECT_TRUE(IsOnFloor(*pet));
}

TEST_F(PetShop, ShopShowsWhichPetsThePlayerOwns) {
    Own(PegasieBee, AnimalLifeTypes::Egg);
    PlayerDataManager::SetNamingData(SmallBlue, {.name = "Bubbles"});
    EnterShop(9, {SmallBlue, SmallStary});
    // Of these two pets, only the one that the player has as an egg is listed. `SmallMint` below
    // is listed without being owned, but half transparent.
    EXPECT_TRUE(Entry(PegasieBee).Object()->IsShown());
    EXPECT_FALSE(Entry(PegasieGinger).Object()->IsShown());
    EXPECT_EQ(Entry(SmallBlue).icon->Picture(), UnicornSpawnData::Find(SmallBlue)->GrownUp());
    EXPECT_EQ(Entry(SmallBlue).GetInChildren<NameTagUI>()->nameLabel->Text(), "Bubbles");
    EXPECT_FALSE(Entry(SmallStary).GetInChildren<NameTagUI>());
    EXPECT_EQ(Entry(SmallMint).icon->GetColor().a, 0.5f);
    // The key marks pets that are neither owned, like `SmallStary`, nor sold for coins, like
    // `SmallPinky`.
    for (const UnicornTypes type : {SmallStary, PegasieAmethyst, TallLocks, TallRetro, SmallPinky})
        EXPECT_EQ(Entry(type).keyMarker->Object()->IsShown(), type != SmallStary && type != SmallPinky);
}

TEST_F(PetShop, PriceOfAPetPulsesWhenThePlayerHasEnoughCoins) {
    EnterShop(9);
    // With 9 coins the price of 10 is out of reach. The next coin arrives while the shop is open,
    // so the entry must react without being opened again.
    EXPECT_EQ(Entry(SmallPinky).priceLerpScale->lerpState, LerpState::Neutral);
    CoinsBar::AddCoins(1);
    Advance(0.05);
    EXPECT_EQ(Entry(SmallPinky).priceLerpScale->lerpState, LerpState::Lerp);
    EXPECT_EQ(InShop("Awning/Coins/Number")->Get<Label>()->Text(), "10");
}

TEST_F(PetShop, ShopButtonShowsAnEggThatThePlayerCanAfford) {
    EnterWith({SmallBlue, SmallChonky});
    CoinsBar::AddCoins(9);
    // `SmallChonky` would cost only 5 of the 9 coins, but the player already has it, so nothing is
    // left to suggest.
    EXPECT_FALSE(Shop().TryGetAvailableEggToBuy());
    CoinsBar::AddCoins(1);
    Advance(0.5);
    EXPECT_EQ(At("Interface/Shop/News/Picture")->Get<Image>()->Picture(), UnicornSpawnData::Find(SmallPinky)->Egg());
    EXPECT_NE(Entry(SmallPinky).priceLerpScale->lerpState, LerpState::Lerp)
        << "the price pulses though the shop has not been opened yet";
}

TEST_F(PetShop, TappingAPetThatMustBeBredHighlightsItsParents) {
    EnterShop(0, {SmallBlue, SmallChonky, SmallStary});
    Click(SmallMint);
    EXPECT_THAT(Pulsing(), testing::ElementsAre(SmallBlue, SmallChonky));
    // Waits until the first highlight has ended, since `Pulsing` would otherwise still list the
    // parents of `SmallMint`.
    Advance(1.5);
    // The parent must start out of view, or the check after the click would not prove that the
    // list has scrolled to it.
    ASSERT_FALSE(IsInView(Entry(PegasieAmethyst).Object()));
    Click(TallRetro, 0.5);
    EXPECT_THAT(Pulsing(), testing::ElementsAre(PegasieAmethyst));
    EXPECT_TRUE(IsInView(Entry(PegasieAmethyst).Object()));

    Own(PegasieAmethyst);
    // With the parent owned, a click leads to the portal instead. The cast goes sideways from the
    // interface to the component, so each portal must be both.
    for (auto* portal : Scene::FindAll<IPortalEggPlace>()) dynamic_cast<Component*>(portal)->Destroy();
    Click(TallRetro);
    EXPECT_TRUE(IsOpen()) << "without a portal to show, the shop must stay open";
    SceneObject::Make("Portal")->Add<PortalFarRight>();
    Click(TallRetro, 1.5);
    EXPECT_FALSE(IsOpen());
    EXPECT_NEAR(Camera::Main()->Object()->Position().x, 4, 0.01);

    // The shop was closed by the last click, so `ShowKeys` has to bring the list to the missing
    // pet by itself. `SmallBlue` is owned and must not pulse.
    ShopPopup::ShowKeys({SmallBlue, PegasiePunky});
    Advance(0.6);
    EXPECT_THAT(Pulsing(), testing::ElementsAre(PegasiePunky));
    EXPECT_TRUE(IsInView(Entry(PegasiePunky).Object()));
}

TEST_F(PetShop, ShopTellsThatATrophyPetIsWonAtBasketball) {
    EnterShop(0);
    // Looks the bubble up anew on each call, because a click may create it.
    const auto bubble = [] { return Entry(PegasieSwirly).GetInChildren<UIHintBubble>(); };
    // The clicks alternate: the first shows the bubble, the second hides it again, down to a scale
    // of 0, and the third shows it for long enough to become usable.
    Click(PegasieSwirly, 0.5);
    EXPECT_FALSE(bubble()->isInteractive);
    Click(PegasieSwirly, 1);
    EXPECT_FALSE(bubble()->isInteractive);
    EXPECT_EQ(bubble()->Object()->LocalScale().x, 0);
    Click(PegasieSwirly, 1.3);
    EXPECT_FALSE(bubble()->Get<Rectangle>()->Covers(MiddleOf(Entry(PegasieSwirly).Object())))
        << "the bubble covers the egg, so the next tap would start basketball instead of hiding the bubble";
    bubble()->OnPointerClick({});
    EXPECT_TRUE(GamesPopup::OfScene()->Object()->IsShown());

    PopupsManager::CloseActivePopup();
    // Until now the bubble opened the games popup. Once `TallEmo` is raised, it leads straight to
    // the basketball scene.
    Raise(TallEmo);
    OpenShop();
    Click(PegasieSwirly, 1.3);
    bubble()->OnPointerClick({});
    Click(PegasiePunky);  // opens another bubble, which must not disturb the change of scene
    Advance(3);
    EXPECT_EQ(Scene::ActiveName(), "Basketball");
}

TEST_F(PetShop, ShopTutorialLetsThePlayerChooseOnlyTheSuggestedPet) {
    SavedData::SetInt("Coins", 50);
    // `TallFiery` makes the Moves button appear, so the tap on it below is really refused by the
    // tutorial.
    EnterWith({SmallBlue, TallFiery});
    int opened = 0, chosen = 0;
    Shop().SetTutorialMode(true);
    // The listener must be in place before the shop opens, or the opening would not be counted.
    Shop().ListenToShopOpenAction([&] { opened++; });
    OpenShop();
    Shop().SetTutorialZumbleCallback(SmallChonky, [&] { chosen++; });
    // Only the suggested `SmallChonky` counts, and even that runs the callback instead of a sale,
    // so all 50 coins remain.
    for (const UnicornTypes type : {SmallBlue, SmallChonky, SmallPinky}) Tap(Entry(type).Object(), 0.1);
    Tap(Entry(SmallPinky).priceButton->Object(), 0.1);
    Tap(InShop("Awning/MovesButton"), 0.1);
    EXPECT_EQ(opened, 1);
    EXPECT_EQ(chosen, 1);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 50);
    EXPECT_TRUE(InShop("PetsTab")->IsShown());
    EXPECT_FALSE(InShop("Awning/Close")->IsShown());

    Shop().SetTutorialMode(false);
    Tap(Entry(SmallPinky).Object(), 0.1);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 40);
}

TEST_F(PetShop, PetInTwoGroupsAppearsOnceInTheShop) {
    Scene::Build(R"({"objects": [{"name": "Tab", "Canvas": {}, "Button": {}, "ScrollView": {"content": "All"},
        "UnicornShopTabWithTiers": {"tabButton": ".", "scrollRect": ".", "entryTemplate": "@Shop/Pet",
                                    "portalData": "PortalData", "tiers": ["All/A", "All/B"]},
        "children": [{"name": "All", "Rectangle": {}, "children": [
            {"name": "A", "Rectangle": {}, "GridLayout": {"columns": 3, "spacing": [0, 10]}, "UnicornShopTabTier":
                {"gridLayout": ".", "unicornsData": ["SmallBlue", "TallEmo", "PegasieBee"]}},
            {"name": "B", "Rectangle": {}, "GridLayout": {}, "UnicornShopTabTier": {"gridLayout": ".",
                "unicornsData": ["SmallMint", "TallEmo", "SmallPear", "SmallRosy", "TallWavy"]}}]}]}]})");
    auto* tab = Scene::Find<ShopTab>();
    tab->Initialize();
    // `TallEmo` is in both groups, so A's three pets and B's other four make seven entries, all
    // moved into A.
    tab->RefreshTab();
    Advance(0.05);
    EXPECT_EQ(Count("TallEmo has already been defined in another unicorn tier!"), 1);
    EXPECT_FALSE(At("Tab/All/B")->IsShown());
    EXPECT_EQ(At("Tab/All/A")->Children().size(), 7u);
    // One of the seven entries is hidden. Six in three columns fill two rows: 2 * 100 + a spacing
    // of 10 = 210. A gap left for the hidden one would add a third row.
    EXPECT_EQ(At("Tab/All/A")->Get<Rectangle>()->Height(), 210) << "six pets must be shown in two rows";
}

TEST_F(PetShop, BuyingAPetInTheShopGivesThePlayerExactlyOneEgg) {
    EnterWith({SmallBlue});
    // The item receives only the card and has to find its parts below it, so the names and nesting
    // of these objects matter.
    SceneObject* card = SceneObject::Make("Card");
    SceneObject::Make("TallEmo", SceneObject::Make("Frame", card))->Add<Image>();
    SceneObject* price = SceneObject::Make("Price", card);
    price->Add<LerpScale>();
    const Label* number = SceneObject::Make("Number", price)->Add<Label>();
    ShopItemData item{"Emo", 25, card, UnicornSpawnData::Find(TallEmo), true};
    item.InitShopButton();
    // With the last field set to true, the price of 25 is halved and rounded down to 12.
    EXPECT_EQ(number->Text(), "12");
    item.Buy();
    // Claiming after buying must not add a second egg.
    item.Claim();
    EXPECT_FALSE(price->IsShown());
    EXPECT_EQ(AnimalController::TotalBabyCount(), 1);
}
