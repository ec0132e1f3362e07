// Toys of the arcade room, which the player unlocks with collected music notes.
#include "game/core/popups/PopupsManager.h"
#include "game/world/arcade/toys/ArcadeRoomToysController.h"
#include "tests/game/world/arcade/ArcadeRun.h"

class ToySaleTest : public ArcadeRun {
protected:
    // Gives both the expected prices and the order of buying. The whole list costs 10 tunes.
    static constexpr std::pair<ToyType, int> PRICES[] = {
        {ToyType::CottonCandyMachine, 1}, {ToyType::HammerToy, 2}, {ToyType::Karaoke, 3}, {ToyType::AirHockey, 4}};

    ToySaleTest() {
        BeARegular();
        EnterArcade();
        BackstageRoomController::Instance()->fairy->Object()->Hide();  // so that the fairy girl receives no touches
    }

    static ArcadeUnlockableToy& Toy(ToyType type) {
        return *Scene::FindByName(NameOf(type))->Get<ArcadeUnlockableToy>();
    }
    // Moves the camera to the toy first, since the pixel is right only for that camera position.
    // Ask again before a tap instead of keeping the result.
    static Vector2 LookAt(ToyType type) {
        const Vector3 foot = Toy(type).Object()->Position();
        CameraMovement::SetPosition(foot.x, true);
        return PixelOf(foot + Vector3(0.2f, 2.9f, 0));  // above the pets' heads
    }
    // Also checks that the parts of the toy are locked exactly while the padlock is shown, so the
    // two seats of the air hockey table have to agree.
    static bool IsOpen(ToyType type) {
        const ArcadeUnlockableToy& toy = Toy(type);
        const bool hasPadlock = toy.tunesLock->Object()->IsShown();
        for (const ToyBase* part : toy.includedToyBases) EXPECT_EQ(part->State() == ToyState::Locked, hasPadlock);
        return !hasPadlock;
    }
    static bool IsBarShown() { return Scene::Find<TunesBar>() != nullptr; }
    static int Tunes() { return PlayerDataManager::GetTunesCount(); }
};

TEST_F(ToySaleTest, ToyIsUnlockedForItsPrice) {
    for (const auto& [type, price] : PRICES) {
        SCOPED_TRACE(NameOf(type));
        EXPECT_TRUE(IsBarShown());
        EXPECT_EQ(Toy(type).tunesLock->tunesLabel->Text(), std::to_string(price));
        // One tune too few, which is 0 for the cheapest toy. The tap must cost nothing and open a
        // popup.
        PlayerDataManager::SetTunes(price - 1);
        TapAt(LookAt(type));
        Advance(1);
        EXPECT_FALSE(IsOpen(type));
        EXPECT_EQ(Tunes(), price - 1);
        EXPECT_TRUE(PopupsManager::HasActivePopup()) << "no popup shows where to find tunes";
        PopupsManager::CloseActivePopup();
        Advance(1);

        PlayerDataManager::SetTunes(price);
        TapAt(LookAt(type));
        // The second tap meets a toy that has just been paid for. With no tunes left, it must
        // neither change the count nor open the popup.
        TapAt(LookAt(type));
        Advance(1);
        EXPECT_TRUE(IsOpen(type));
        EXPECT_EQ(Tunes(), 0);
        EXPECT_FALSE(PopupsManager::HasActivePopup());
    }
    // With the last padlock gone there is nothing left to buy, so the bar for tunes disappears,
    // and it stays away after the player comes back.
    EXPECT_FALSE(IsBarShown());
    ComeBackAfter(60);
    EnterArcade();
    for (const auto& [type, price] : PRICES) EXPECT_TRUE(IsOpen(type));
    EXPECT_FALSE(IsBarShown());
}

TEST_F(ToySaleTest, DroppingAPetOnALockedToyOnlyBuysTheToy) {
    // More than the 10 tunes that the toys cost together. The count goes 20, 19, 17, 14, 10, so a
    // double payment would show.
    PlayerDataManager::SetTunes(20);
    for (const auto& [type, price] : PRICES) {
        const int before = Tunes();
        // This point is close to both seats of the air hockey table. Dropping the pet at the first seat buys the table.
        // `OfferDrop` must then stop, else the second seat would take the pet.
        const Vector3 middle = Toy(type).Object()->Position() + Vector3(0, 1, 0);
        RoomThings::OfferDrop(Pet(SmallBlue), middle, {});
        EXPECT_EQ(Tunes(), before - price);
        EXPECT_FALSE(Pet(SmallBlue).IsInToy()) << NameOf(type);
    }
}

TEST_F(ToySaleTest, SwipingOverALockedToyDoesNotBuyTheToy) {
    // Enough for the table, which costs 4, so a swipe taken for a tap would leave 1.
    PlayerDataManager::SetTunes(5);
    const Vector2 start = LookAt(ToyType::AirHockey);
    Touches::Press(0, start);
    for (float way = 0; way <= 120; way += 10) {
        Touches::Move(0, start + Vector2(way, 0));
        Advance(0.03);
    }
    Touches::Lift(0, start + Vector2(120, 0));
    Advance(0.1);
    EXPECT_EQ(Tunes(), 5);
}

TEST_F(ToySaleTest, ToyUnlockedByACheatIsLockedAtTheNextVisit) {
    PlayerDataManager::SetTunes(5);
    ArcadeRoomToysController::Instance()->ForceUnlockAll();
    Advance(1);
    TapAt(LookAt(ToyType::Karaoke));
    EXPECT_TRUE(IsOpen(ToyType::Karaoke));
    EXPECT_EQ(Tunes(), 5);
    EXPECT_FALSE(IsBarShown());
    // A forced unlock lasts as long as the loaded scene. Nothing is saved, so entering again
    // brings the padlock back.
    EnterArcade();
    EXPECT_FALSE(IsOpen(ToyType::Karaoke));
    EXPECT_EQ(SavedData::GetInt("UnlockedWithTune_Karaoke"), 0);
}

TEST_F(ToySaleTest, PadlocksDoNotReactDuringTheTutorial) {
    // Marks the room as unvisited and enters it again, so that the lesson runs. Outside the
    // lesson, a tap with too few tunes opens a popup.
    SavedData::SetInt("BackstageVisited", 0);
    EnterArcade();
    Advance(8);
    TapAt(LookAt(ToyType::CottonCandyMachine));
    Advance(0.5);
    EXPECT_FALSE(PopupsManager::HasActivePopup());
}
