// How the player finds tunes in the room and in minigames, and buys an egg with them.
#include "engine/scene/Template.h"
#include "game/world/portal/TuneHintsPopupController.h"
#include "tests/game/world/portal/PortalRoom.h"

// Plays the hunt for tunes: the locked egg appears and scatters notes, taps collect them, and the
// egg is bought for 10 of them. Tests that start with a plain Enter see the egg arrive, because
// the constructor sets the portal state for it. EnterHunt skips that part by saving the locked
// egg, the notes in the room and the player's tunes before it enters. Checks compare the scene
// with the save, since the bar's number follows a tap with a delay.
class TunesTest : public PortalRoom {
protected:
    TunesTest() { Player::PortalState.Set(PortalStates::SpawnTune); }

    static void EnterHunt(std::vector<int> spots, int wallet = 0) {
        Player::SpawnedPortalLockedEgg.Set(true);
        Player::AvailableTunes.Set(std::move(spots));
        Player::SetTunes(wallet);
        Enter();
    }
    static std::vector<CollectableTune*> Tunes() { return Scene::FindAll<CollectableTune>(); }
    static LockedEggController* Egg() { return Scene::Find<LockedEggController>(); }
    static TuneHintsPopupController& Hints() { return *TuneHintsPopupController::OfScene(); }
    static std::vector<AnimatableButton*> OfferedGames() {
        std::vector<AnimatableButton*> shown;
        // The order here is the order of the result, which the comparison in
        // HintsLeadToNotesInTheRoomOrToMinigames relies on.
        for (const auto& button : {Hints().jumperButton, Hints().basketballButton, Hints().drawingButton})
            if (button->Object()->IsShown()) shown.push_back(button);
        return shown;
    }
    static void OpenHints() {
        Click(Bar());
        Advance(0.6);
    }
};

TEST_F(TunesTest, LockedEggScattersSevenMusicNotes) {
    Enter();
    EXPECT_EQ(Player::PortalMinigameLevel(), 2);
    ASSERT_TRUE(Within(3, Egg));
    EXPECT_TRUE(World::ObjectIsInCameraView(*Egg()->Object()));
    EXPECT_FALSE(CanScroll());
    Advance(7);
    EXPECT_TRUE(CanScroll());
    ASSERT_EQ(Tunes().size(), 7u);
    for (const CollectableTune* tune : Tunes()) {
        // A note that has finished its flight lies at the origin of its parent, the spot it
        // belongs to.
        EXPECT_LT(glm::length(tune->Object()->LocalPosition()), 0.001);
        Tap(*tune);
    }
    Advance(1.1);
    EXPECT_EQ(Bar().tunesCountText->Text(), "7");

    KillAndComeBack();
    // Enough time for the egg to scatter its notes a second time, which must not happen.
    Advance(4);
    EXPECT_TRUE(Tunes().empty());
    EXPECT_TRUE(Egg());
    EXPECT_EQ(Player::GetTunesCount(), 7);
}

TEST_F(TunesTest, EggAndMusicNotesWaitUntilNoPopupIsOpen) {
    // Six seconds exceed the 3 in which the egg or the notes would otherwise appear, so their
    // absence is due to the popup. The camera is then moved away, so that it has to return to the
    // egg by itself.
    const auto waitBehindTheShop = [] {
        ASSERT_TRUE(PopupsManager::ShowPopup(Popups::Shop));
        Advance(6);
        World::Instance()->SetCameraX(-10, true);  // moves the camera away from the locked egg
        PopupsManager::CloseActivePopup();
    };
    Enter();
    EXPECT_FALSE(Egg());
    waitBehindTheShop();
    EXPECT_FALSE(Egg());
    ASSERT_TRUE(Within(3, Egg));
    EXPECT_TRUE(World::ObjectIsInCameraView(*Egg()->Object()));

    waitBehindTheShop();
    EXPECT_TRUE(Tunes().empty());
    ASSERT_TRUE(Within(3, [] { return Tunes().size() == 7; }));
    EXPECT_TRUE(World::ObjectIsInCameraView(*Egg()->Object()));
    EXPECT_TRUE(CanScroll());
}

TEST_F(TunesTest, EggAndCollectableNotesAppearAfterAKilledGameRestarts) {
    Enter();
    // The game is killed before the egg has had time to appear. The egg and all notes must be
    // there without a wait at the next start, so they have to be saved as soon as the room opens.
    KillAndComeBack();
    EXPECT_EQ(Tunes().size(), 7u);
    EXPECT_TRUE(Egg());
}

TEST_F(TunesTest, CollectedTuneIsSavedImmediately) {
    // There are seven spots, numbered from 0 to 6, so -1 and 7 are dropped, as is the second 3.
    // Spots 2, 3 and 4 remain.
    EnterHunt({2, -1, 3, 7, 3, 4});
    ASSERT_EQ(Tunes().size(), 3u) << "only the valid tunes of a damaged list must appear";
    const std::vector<CollectableTune*> tunes = Tunes();
    Tap(*tunes[0]);
    // The second tap on the same note must not count: the final total is 3 for three notes.
    Tap(*tunes[0]);
    Advance(0.3);
    Tap(*tunes[1]);
    EXPECT_EQ(Bar().tunesCountText->Text(), "0");
    Advance(0.3);
    EXPECT_EQ(Bar().tunesCountText->Text(), "1");
    Advance(0.5);
    // The second note was tapped 0.8 seconds ago here; after 1.1 seconds the bar has to react
    // again.
    EXPECT_FALSE(Bar().Interactable()) << "the bar must not react to taps while it still pulses for the second tune";
    Advance(0.3);
    EXPECT_TRUE(Bar().Interactable());

    Tap(*tunes[2]);
    // No time passes between the last tap and the kill, so the tune must be saved by the tap
    // itself and not when the note reaches the bar.
    KillAndComeBack();
    EXPECT_EQ(Player::GetTunesCount(), 3);
    EXPECT_TRUE(Tunes().empty());
}

TEST_F(TunesTest, EggIsBoughtForItsPriceInTunes) {
    // Nine tunes are one short of the price, so the first tap on the egg opens the hints and takes
    // nothing. One note makes it 10, the purchase leaves 0, and the note not yet collected is
    // added, which gives 1.
    EnterHunt({6, 3}, 9);
    const float width = World::RoomWidthRight();
    Tap(*Egg(), 0.6);
    EXPECT_TRUE(Hints().Object()->IsShown());
    EXPECT_EQ(Player::GetTunesCount(), 9);
    Hints().Close();
    Advance(0.6);
    Tap(*Tunes()[0]);
    Tap(*Egg(), 0.6);
    Advance(1);
    EXPECT_EQ(Player::GetTunesCount(), 1) << "the player must get the note that was still in the room";
    EXPECT_TRUE(Player::AvailableTunes().empty());
    ASSERT_EQ(AnimalController::TotalBabyCount(), 1);
    EXPECT_EQ(AnimalController::BabyAnimals()[0]->Object()->Position().x, 22);
    EXPECT_EQ(World::RoomWidthRight(), width) << "the room must not get narrower, because a pet may be at its far end";

    // The first pass checks the state right after the purchase, the second checks it again after a
    // restart.
    for (int visit = 0; visit < 2; visit++) {
        EXPECT_EQ(Player::GetAnimalLifeType(EGG), AnimalLifeTypes::Egg);
        EXPECT_FALSE(Egg() || !Tunes().empty() || Bar().Object()->IsShown() || Player::SpawnedPortalLockedEgg());
        KillAndComeBack();
    }
}

TEST_F(TunesTest, RoomOpensAtTheEggThatThePlayerCanPay) {
    for (const Scenes from : {Scenes::Room, Scenes::Basketball, Scenes::Drawing}) {
        SCOPED_TRACE(NameOf(from));
        // The price is 10, so 9 and 10 are the two sides of the limit at which the room opens at
        // the egg.
        for (const int wallet : {9, 10}) {
            TempDataManager::Data().LastRoom = from;
            EnterHunt({}, wallet);
            EXPECT_EQ(World::ObjectIsInCameraView(*Egg()->Object()), wallet == 10);
        }
    }
    // With a gift box waiting in the room, the camera must show the box even though the egg can be
    // paid.
    SavedData::SetJSON("GiftList", R"({"list":[{"x":0,"z":0,"type":1,"giftIndex":1}]})");
    TempDataManager::Data().LastRoom = Scenes::Room;
    EnterHunt({}, 10);
    EXPECT_TRUE(World::ObjectIsInCameraView(*Scene::Find<Giftbox>()->Object()));
}

TEST_F(TunesTest, PlayerCanScrollAfterBuyingTheEggBeforeNotesAppear) {
    // The price is already in the wallet, so the egg can be bought before it has scattered any
    // notes. The camera must be released in this case too.
    Player::SetTunes(10);
    Enter();
    ASSERT_TRUE(Within(3, Egg));
    Tap(*Egg(), 0.6);
    Advance(3);
    EXPECT_TRUE(Player::AnimalExists(EGG));
    EXPECT_TRUE(CanScroll());
}

TEST_F(TunesTest, HintsLeadToNotesInTheRoomOrToMinigames) {
    TempDataManager::SetTuneGames({GamesList::Jumper, GamesList::Basketball});
    EnterHunt({0});
    OpenHints();
    // While a note lies in the room, the hints offer the map and just the first of the two games.
    // Once it is collected, the map goes and both games are offered.
    EXPECT_EQ(OfferedGames(), std::vector{Hints().jumperButton.Get()});
    Click(*Hints().mapButton);
    Advance(2);
    EXPECT_FALSE(Hints().Object()->IsShown());
    EXPECT_TRUE(World::ObjectIsInCameraView(*Tunes()[0]->Object()));

    Tap(*Tunes()[0]);
    Advance(1.1);
    OpenHints();
    EXPECT_FALSE(Hints().mapButton->Object()->IsShown());
    EXPECT_EQ(OfferedGames().size(), 2u);
    Click(*Hints().jumperButton);
    ASSERT_TRUE(Within(2, [] { return Scene::ActiveName() == "Jumper"; }));
    EXPECT_TRUE(TempDataManager::Data().CollectingTunesInMinigame);
}

TEST_F(TunesTest, HintsSuggestColouringOnlyIfAPictureHidesACollectableNote) {
    EnterHunt({});
    const auto isEverOffered = [] {
        // The games are drawn at random, so one draw proves little; a single hit in 30 is enough.
        for (int draw = 0; draw < 30; draw++)
            if (std::ranges::count(Hints().GetRandomTuneMinigames(), GamesList::Drawing)) return true;
        return false;
    };
    // Unlocks pictures 2 to 8 and leaves 9 locked, which is enough for colouring to be suggested.
    // Unlocking 9 as well must end that.
    for (int picture = 2; picture < 9; picture++) Player::SetPictureLock(picture, false);
    EXPECT_TRUE(isEverOffered());
    Player::SetPictureLock(9, false);
    EXPECT_FALSE(isEverOffered());
}

TEST_F(TunesTest, DoubleClickOnATuneButtonCountsOnce) {
    EnterHunt({});
    auto& button =
        *Template::Find("Portal/TuneButton")->Copy(World::UiManager()->Object())->Get<CollectableTuneButton>();
    int clicks = 0;
    button.OnClick.Add([&] { clicks++; });
    // The button hides after a click and is shown again for the second round. Two quick clicks in
    // each round must raise the count by one, so it equals the number of the round.
    for (int time = 1; time <= 2; time++) {
        button.Object()->Show();
        Advance(0.6);
        Click(*button.tune);
        Click(*button.tune);
        Advance(0.6);
        EXPECT_EQ(clicks, time);
        EXPECT_FALSE(button.Object()->IsShown());
    }
}

TEST_F(TunesTest, ItemBoughtWithCollectableNotesStaysUnlocked) {
    // Marks BellSmash as bought before the scene is built, so the object that stands for it has to
    // remove itself at the start.
    SavedData::SetInt("UBellSmash", 1);
    Scene::Build(R"({"objects": [{"name": "Stage", "LockedWithTunes": {"lockedType": "Karaoke"}},
        {"name": "Bought", "TunesLockedItem": {"type": "BellSmash"}}, {"name": "Waiting", "TunesLockedItem": {}}]})");
    Advance(0.1);
    EXPECT_FALSE(Scene::FindByName("Bought"));
    EXPECT_TRUE(Scene::FindByName("Waiting"));
    auto& stage = *Scene::Find<LockedWithTunes>();
    EXPECT_TRUE(stage.IsLocked());
    stage.Unlock(false);
    // The purchase is saved under a fixed prefix followed by the name of the item's type.
    EXPECT_EQ(SavedData::GetInt("UnlockedWithTune_Karaoke"), 1);
    EXPECT_FALSE(stage.IsLocked());
}
