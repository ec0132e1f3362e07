// The portal in the main room, and the locked box that contains it at first. Each of the box's two locks is opened by a
// certain pet, its key pet, as soon as the pet has grown up.
#include "game/economy/CoinsBar.h"
#include "game/minigames/jumper/JumperControllerV2.h"
#include "game/world/portal/PopupPortalTimerSkip.h"
#include "tests/game/world/portal/PortalRoom.h"

// Follows the portal from its locked box to the prizes of its games. GrowUp starts the unlocking
// as the game would, and the tests then let time pass and watch the camera, the key pet, the locks
// and the saved portal state. Drop hands a pet to the portal, which leads to the portal's game.
// Several tests kill the game or leave the room halfway, because progress has to survive in the
// save and not just in the scene.
class PortalTest : public PortalRoom {
protected:
    static constexpr UnicornTypes FIRST_KEY = UnicornTypes::SmallStary, SECOND_KEY = UnicornTypes::PegasieAmethyst;

    static PortalBox& Box() { return *Portal().portalBox; }
    static BaseAnimalBehaviour& GrowUp(UnicornTypes type) {
        // Spawning puts the pet into the room, and the call after it announces that the pet has
        // grown up, which is what the box responds to.
        BaseAnimalBehaviour& pet = *AnimalController::SpawnAdult({6, 0, 0}, type, false, true);
        World::PetHasGrownUp(pet);
        return pet;
    }
    static bool IsLockGone(BoxTrack track) {
        // Each lock has its own animation track, and the clip now playing there tells its state. A
        // track without a clip counts as a lock that is still in place.
        const EntryRef clip = Box().anim->Skeleton()->Tracks().Current(int(track));
        return clip && clip->Name().ends_with("gone");
    }
    static std::vector<int> CoinBoxes() {
        // Reads the saved list instead of the boxes in the scene, so it shows what would survive a
        // restart.
        std::vector<int> amounts;
        for (const GiftData& gift : GiftList::Load().list)
            if (gift.type == GiftboxType::Coins) amounts.push_back(gift.coinAmount);
        return amounts;
    }
    static bool Drop(UnicornTypes type) {
        // The pet must be in the room already, because the search result is used without a check.
        return RoomThings::OfferDrop(*AnimalController::FindAnimalByType(type), Portal().targetPosition->Position(),
                                     {});
    }
};

TEST_F(PortalTest, PortalBoxAppearsWhenThePlayersFirstPetGrowsUp) {
    // Turns the fixture's pet into an egg, so that the player has no grown pet when the room
    // opens.
    Own(PET, AnimalLifeTypes::Egg);
    Enter();
    EXPECT_FALSE(Box().Object()->IsShown());
    EXPECT_LT(World::RoomWidthRight(), 28);
    GrowUp(UnicornTypes::SmallMint);
    EXPECT_TRUE(Box().Object()->IsShown());
    EXPECT_GE(World::RoomWidthRight(), 28);
    // The box is visible now but still locked, so the portal must refuse the pet.
    EXPECT_FALSE(Drop(UnicornTypes::SmallMint));

    Advance(9.5);  // wait until touches are enabled again
    Tap(Box(), 2.6);
    EXPECT_TRUE(PopupsManager::GetPopup(Popups::Shop)->Object()->IsShown());
    // Long enough for the box to settle after the tap, and to show that tapping a locked box does
    // not open it.
    Advance(10);
    EXPECT_EQ(Player::PortalState(), PortalStates::Unavailable);
    EXPECT_NEAR(Box().Object()->Position().y, Portal().Object()->Position().y, 0.001)
        << "the box has not returned to its place after it bobbed";
}

TEST_F(PortalTest, PetThatHasTheKeyRunsToItsLockAndOpensIt) {
    Enter();
    BaseAnimalBehaviour& bystander = *AnimalController::FindAnimalByType(PET);
    // Puts the other pet where the key pet will stop, at about x = 20. It has to step aside to
    // below 18 and stay on the floor.
    bystander.SetPosition({20, 0, 0});
    const BaseAnimalBehaviour& key = GrowUp(SECOND_KEY);
    Advance(2.6);  // first, the camera shows the pet that has grown up
    EXPECT_LT(bystander.Position().x, 18);
    EXPECT_TRUE(IsOnFloor(bystander));
    EXPECT_TRUE(RoomThings::HoldCamera());

    ASSERT_TRUE(Within(5, [] { return Box().keyPopup->IsShown(); }));
    EXPECT_NEAR(key.Position().x, 20, 1);
    EXPECT_TRUE(World::ObjectIsInCameraView(*Box().Object()));
    EXPECT_FALSE(CanScroll());

    // The room gives the camera back at the end of the unlocking, so the final state is checked
    // from here on.
    ASSERT_TRUE(Within(5, [] { return !RoomThings::HoldCamera(); }));
    EXPECT_TRUE(IsLockGone(BoxTrack::SecondLock));
    EXPECT_FALSE(IsLockGone(BoxTrack::FirstLock) || Box().AllLocksUnlocked() || Box().keyPopup->IsShown());
    // The key pet must be released from its scripted run, or it would stay under manual control.
    EXPECT_NE(key.State(), AnimalState::ManualControl);
    EXPECT_TRUE(CanScroll());
}

TEST_F(PortalTest, BoxOpensAutomaticallyAfterBothLocksAreOpened) {
    Enter();
    GrowUp(FIRST_KEY);
    // The first unlocking is still running when the second pet grows up, so the two have to be
    // played one after the other without losing either.
    Advance(0.5);
    GrowUp(SECOND_KEY);
    ASSERT_TRUE(Within(14.5, [] { return !RoomThings::HoldCamera(); }));
    EXPECT_TRUE(IsLockGone(BoxTrack::FirstLock) && IsLockGone(BoxTrack::SecondLock));
    EXPECT_FALSE(World::UiManager()->IsHidden());
    ASSERT_TRUE(Within(10, [] { return Portal().portal->IsShown(); }));
    EXPECT_FALSE(Box().Object()->IsShown());
    EXPECT_EQ(Player::PortalMinigameLevel(), 1);
    EXPECT_TRUE(CanScroll());
}

TEST_F(PortalTest, BoxDoesNotOpenBehindAPopup) {
    // Both key pets are owned before the room opens, so nothing but the popup keeps the box from
    // opening.
    Own(FIRST_KEY);
    Own(SECOND_KEY);
    Enter();
    CameraMovement::SetPosition(Box().Object()->Position().x, true);
    ASSERT_TRUE(PopupsManager::ShowPopup(Popups::Shop));
    Advance(12);
    EXPECT_EQ(Player::PortalState(), PortalStates::Unavailable);
    PopupsManager::CloseActivePopup();
    // The waiting time starts afresh when the popup closes: after 4 seconds the box must still be
    // closed, and within the next 12 it has to open.
    Advance(4);
    EXPECT_EQ(Player::PortalState(), PortalStates::Unavailable)
        << "the box has opened too soon after the popup was closed";
    ASSERT_TRUE(Within(12, [] { return Portal().portal->IsShown(); }));
    const std::vector<Giftbox*> boxes = Scene::FindAll<Giftbox>();
    // Finds the box of coins among all gift boxes by the type in its data, to check that the
    // player gets to see the reward.
    const auto coins =
        std::ranges::find(boxes, GiftboxType::Coins, [](const Giftbox* box) { return box->Data().type; });
    ASSERT_NE(coins, boxes.end());
    EXPECT_TRUE(World::ObjectIsInCameraView(*(*coins)->Object()));
}

TEST_F(PortalTest, InterruptedUnlockingIsCompleteAtTheNextVisit) {
    Enter();
    GrowUp(FIRST_KEY);
    // One second is too short for the unlocking to finish, so the scene changes in the middle of
    // it.
    Advance(1);
    Scene::Load(Scenes::Intro);
    Advance(0.1);
    Enter();
    EXPECT_TRUE(IsLockGone(BoxTrack::FirstLock));
    // The camera has to obey at once, which shows that the unlocking is not being played again.
    World::Instance()->SetCameraX(10, true);
    EXPECT_EQ(CameraX(), 10);
    EXPECT_TRUE(CanScroll());
}

TEST_F(PortalTest, PortalBoxGivesItsCoinsOnlyOnceEvenIfTheGameIsKilled) {
    Own(FIRST_KEY);
    Own(SECOND_KEY);
    Enter();
    // A box of coins is placed beforehand, so that the one from the portal box has to find another
    // place.
    World::Instance()->CreateGift(GiftboxType::Coins);
    Tap(Box(), 2.6);
    Tap(Box(), 2.6);
    std::vector<float> places;
    // Counts just the boxes that lie in front of z = -3, the row in which both boxes of coins are
    // expected.
    for (const Giftbox* box : Scene::FindAll<Giftbox>())
        if (box->Object()->Position().z < -3) places.push_back(box->Object()->Position().x);
    ASSERT_EQ(places.size(), 2u);
    EXPECT_GT(std::abs(places[0] - places[1]), 1.4)
        << "the new box of coins covers the one that was already in the room";
    Advance(0.3);

    KillAndComeBack();
    // One amount comes from the gift made above and one from the portal box. A box that paid again
    // after the restart would add a third.
    EXPECT_EQ(CoinBoxes(), (std::vector{10, 20}));
    EXPECT_FALSE(Box().Object()->IsShown());
    EXPECT_TRUE(Portal().portal->IsShown());
}

TEST_F(PortalTest, EachGameInThePortalPaysTheShownPrize) {
    using enum PortalStates;
    // NotWon means neither the locked egg nor the pet is there, Locked sets the saved flag for the
    // locked egg, and Bought gives the player the egg itself.
    enum class Egg { NotWon, Locked, Bought };
    // Before the egg is bought, coins are followed by more coins; after that, coins and tunes take
    // turns. The member pointer names the picture that the portal's monitor must show for the
    // prize.
    const struct {
        const char* what;
        PortalStates before;
        Egg egg;
        std::shared_ptr<Artwork> PortalController::*shown;
        int tunes;
        std::vector<int> boxes;
        PortalStates after;
    } CASES[] = {
        {"the egg", SpawnEgg, Egg::NotWon, &PortalController::eggImage, 0, {}, SpawnTune},
        {"tune before the egg is bought", SpawnTune, Egg::Locked, &PortalController::starImage, 1, {}, SpawnCoins},
        {"coins before the egg is bought", SpawnCoins, Egg::Locked, &PortalController::coinImage, 0, {20}, SpawnCoins},
        {"coins after the egg was bought", SpawnCoins, Egg::Bought, &PortalController::coinImage, 0, {20}, SpawnTune},
        {"tune after the egg was bought", SpawnTune, Egg::Bought, &PortalController::starImage, 1, {}, SpawnCoins},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.what);
        // Each case needs an untouched save, and the new player needs the pet again because the
        // one from the constructor belongs to the old save.
        BecomeSomebodyElse();
        Own(PET);
        Player::PortalState.Set(each.before);
        Player::SpawnedPortalLockedEgg.Set(each.egg == Egg::Locked);
        if (each.egg == Egg::Bought) Own(EGG, AnimalLifeTypes::Egg);
        Enter();
        Advance(1);
        EXPECT_EQ(Portal().monitor->Picture(), Portal().*each.shown);
        ASSERT_TRUE(Drop(PET));
        ASSERT_TRUE(Within(2, [] { return Scene::ActiveName() == "Portal"; }));
        Advance(0.6);
        Scene::Find<Jumper::JumperControllerV2>()->DebugEndLevel();

        // The game is killed right after the level ends, so the prize must have been saved by
        // then.
        KillAndComeBack();
        Advance(3);
        EXPECT_EQ(Player::PortalState(), each.after);
        EXPECT_EQ(Player::GetTunesCount(), each.tunes);
        EXPECT_EQ(CoinBoxes(), each.boxes);
        // In the first case the game has just won the locked egg, so the egg and the tunes bar are
        // missing only where the egg was bought.
        EXPECT_EQ(Scene::Find<LockedEggController>() != nullptr, each.egg != Egg::Bought);
        EXPECT_EQ(Bar().Object()->IsShown(), each.egg != Egg::Bought);
    }
}

TEST_F(PortalTest, PortalGivesOnlyCoinsWhenNothingIsLeftToBuyWithTunes) {
    Own(EGG);
    // Each pass enters with at least one toy still locked and unlocks it afterwards. After the
    // fourth pass there is nothing left, and the next visit has to switch to coins.
    for (const ToyType toy : {ToyType::AirHockey, ToyType::HammerToy, ToyType::CottonCandyMachine, ToyType::Karaoke}) {
        Player::PortalState.Set(PortalStates::SpawnTune);
        Enter();
        EXPECT_EQ(Player::PortalState(), PortalStates::SpawnTune);
        Player::UnlockArcadeToy(toy);
    }
    Enter();
    EXPECT_EQ(Player::PortalState(), PortalStates::SpawnCoins);
}

TEST_F(PortalTest, PortalTakesOnlyOnePetAtATime) {
    Own(FIRST_KEY);
    Player::PortalState.Set(PortalStates::SpawnTune);
    Player::SpawnedPortalLockedEgg.Set(true);
    Enter();
    ASSERT_TRUE(Drop(FIRST_KEY));
    // The second pet must be refused without replacing the first as the one chosen for the game.
    EXPECT_FALSE(Drop(PET));
    EXPECT_EQ(TempDataManager::Data().SelectedAnimalForJumper, FIRST_KEY);
    // The pet is on its way into the portal when its position is saved and the room is entered
    // again. It must come back on the floor in front of the portal, not halfway inside.
    Advance(0.7);
    AnimalController::FindAnimalByType(FIRST_KEY)->SavePosition();
    Enter();
    EXPECT_FALSE(TempDataManager::Data().CollectingTunesInMinigame)
        << "the next game would give a tune instead of a toy";
    EXPECT_TRUE(IsOnFloor(*AnimalController::FindAnimalByType(FIRST_KEY)));
    EXPECT_LT(AnimalController::FindAnimalByType(FIRST_KEY)->Position().z, 2.9) << "the pet is behind the portal";
}

TEST_F(PortalTest, PlayerWithoutEnoughCoinsCannotSkipThePortalCountdown) {
    CoinsBar::AddCoins(15);
    Enter();
    Timer& timer = *SceneObject::Make("Timer")->Add<Timer>();
    // The countdown began 600 seconds ago and has 300 left, so there is still something to skip.
    timer.SetTime(Clock::Now() + 300, Clock::Now() - 600);
    auto* popup = PopupsManager::TryShowPopup<PopupPortalTimerSkip>(Popups::AdToSkipPortal);
    ASSERT_TRUE(popup);
    std::vector<bool> answers;
    popup->Initialize(timer, 10, [&](bool isPaid) { answers.push_back(isPaid); });
    // The price is 10. The first press turns 15 coins into 5 and answers true; the second cannot
    // be paid, answers false and leaves the 5 coins alone.
    for (int press = 0; press < 2; press++) {
        Advance(1);
        TapPixel(popup->coinsButton->Position());
    }
    EXPECT_EQ(answers, (std::vector{true, false}));
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 5);
}
