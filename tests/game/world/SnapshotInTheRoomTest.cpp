/*
 * Takes a snapshot of a small game, changes position, clothes, pets and coins, and then loads the
 * snapshot. The same expectations are checked right after loading and again after a restart, so
 * both the running room and the saved data have to be restored.
 */
#include "game/economy/CoinsBar.h"
#include "game/styling/DressUpDatabase.h"
#include "sdk/debug/snapshots/GameSnapshotController.h"
#include "tests/game/FurnishedRoom.h"

using SnapshotInTheRoomTest = FurnishedRoom;

TEST_F(SnapshotInTheRoomTest, LoadingASnapshotDiscardsAllLaterChanges) {
    using namespace Harbleck::SavedDataManager;
    const auto expectFirstGame = [] {
        EXPECT_EQ(CoinsBar::GetCoinsCount(), 7);
        // Must be an ASSERT, since the next lines read the first pet.
        ASSERT_EQ(AnimalController::Animals().size(), 1u);
        EXPECT_LT(AnimalController::Animals()[0]->Position().x, 0);
        EXPECT_TRUE(AnimalController::Animals()[0]->skinController->GetDressUpItems().empty());
        // Pets store their x under their name plus "x", so this key would be a trace of the pet
        // that was added later.
        EXPECT_FALSE(SavedData::HasKey("TallEmox"));
    };
    Own(UnicornTypes::SmallBlue);
    SavedData::SetInt("Coins", 7);
    Enter();
    BaseAnimalBehaviour* pet = AnimalController::Animals()[0];
    pet->SetPosition({-10, 0, 0});
    // The position has to be saved before the snapshot is taken, so that the snapshot contains x
    // -10.
    pet->SavePosition();
    GameSnapshotController::CreateSnapshot("early", SnapshotStorageType::Local);

    pet->SetPosition({10, 0, 0});
    pet->skinController->AddClothesToCurrentSkin(*DressUpDatabase::Find(UnicornDressUpItem::Shirt_01), true);
    AnimalController::SpawnAdult({3, 0, 0}, UnicornTypes::TallEmo, true, true);
    // some of these coins are still flying to the purse when the snapshot is loaded
    CoinsBar::AddCoins(50, Vector3(0));
    Advance(0.6);
    GameSnapshotController::Load(*GameSnapshotController::GetLocalSnapshot("early"));
    Advance(1.5);
    expectFirstGame();

    ComeBackAfter(1);
    Enter();
    expectFirstGame();
}
