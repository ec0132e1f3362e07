/*
 * Plays the arcade room's first lesson with simulated taps and simulated time, and checks what it
 * leaves behind. `ArriveWith` selects a pet and loads the room, then `FollowTheHand` taps where
 * the hint hand rests until the room counts as visited. That flag is the shared signal: loops end
 * on it, and pets, music, popups and bubbles are compared before and after it. One test needs no
 * scene and just asks the tutorial for its choice of friends.
 */
#include "engine/scene/Template.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/sound/MusicController.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/shop/ShopPopup.h"
#include "game/world/menus/RoomNotificationsManager.h"
#include "tests/game/world/arcade/ArcadeRun.h"

class LessonTest : public ArcadeRun {
protected:
    using Types = std::vector<UnicornTypes>;

    // The entrance is unlocked and the pet selected before the scene loads, so the room finds both
    // when it starts. The music controller is copied only if there is none, because some tests
    // arrive several times.
    static void ArriveWith(UnicornTypes type) {
        if (!MusicController::Instance()) Template::Find("Services/MusicController")->Copy();
        RoomEntrance::UnlockEntrance(RoomType::Arcade);
        RoomEntrance::SelectEntranceAnimal({type});
        EnterArcade();
    }
    // Taps where the hint hand points, for this many seconds or until the tutorial is over.
    static void FollowTheHand(double seconds) {
        // The first look has no earlier one to compare with. It is measured from (-1, -1), so a
        // hand elsewhere on the screen is not tapped before the second look.
        Vector2 before(-1);
        for (; seconds > 0 && !BackstageRoomController::IsRoomVisited(); seconds -= 0.5) {
            const auto* lesson = Scene::Find<BackstageTutorial>();
            const Vector2 tip(lesson->hintHand->Object()->Position());
            // A tap waits until the hand has moved less than 20 pixels since the last look: 50
            // pixels give no tap, 5 pixels do. `exchange` stores the new position in the same
            // step. It is skipped while the hand is absent, so the last seen position is kept.
            if (lesson->hintHand->IsPresent() && glm::distance(std::exchange(before, tip), tip) < 20) TapAt(tip);
            Advance(0.5);
        }
    }
    static float MusicVolume() {
        return MusicController::Instance()->arcadeMusic->GetInChildren<AudioSource>()->volume;
    }
};

TEST_F(LessonTest, ArcadeTutorialChoosesUpToTwoOtherGrownPets) {
    const struct {
        UnicornTypes arriving;
        Types others, friends;
    } CASES[] = {
        {TallRetro, {SmallBlue, SmallChonky, TallEmo}, {SmallBlue, SmallChonky}},
        {SmallBlue, {SmallChonky, TallEmo, SmallMint}, {SmallChonky, TallEmo}},
        {SmallChonky, {SmallBlue, TallEmo}, {SmallBlue, TallEmo}},
        {TallRetro, {SmallChonky, PegasieBee}, {PegasieBee, SmallChonky}},
        {TallEmo, {SmallChonky}, {SmallChonky}},
        {SmallBlue, {TallRetro}, {}},
    };
    // The lists are compared in order, which is not the order of owning: SmallChonky and then
    // PegasieBee give PegasieBee first. The newborn SmallFiery is owned in every case and expected
    // in none. When SmallBlue arrives, TallRetro as the sole other pet gives an empty list.
    for (const auto& [arriving, others, friends] : CASES) {
        BecomeSomebodyElse();
        Own(arriving);
        Own(SmallFiery, AnimalLifeTypes::Newborn);
        for (const UnicornTypes type : others) Own(type);
        EXPECT_EQ(BackstageTutorial::TrySetTutorialZumbles(arriving), friends) << NameOf(arriving);
    }
}

TEST_F(LessonTest, FollowingTheHintHandCompletesTheTutorial) {
    // The tutorial points to these pets in the shop. For the `Pegasie` pets, it must scroll the shop's list first.
    for (const Types& friends : {Types{PegasieBee, PegasiePunky}, Types{SmallBlue}, Types{}}) {
        BecomeSomebodyElse();
        Own(TallRetro);
        for (const UnicornTypes type : friends) Own(type);
        ArriveWith(TallRetro);
        // Read during the lesson, as the reference for the rise of more than 0.3 that is expected
        // 1.2 seconds after its end.
        const float lowered = MusicVolume();
        TapAt(FreeSpotOnLift());  // the lift has no effect during the tutorial
        FollowTheHand(30);
        ASSERT_TRUE(BackstageRoomController::IsRoomVisited()) << friends.size();
        Advance(1.2);
        EXPECT_GT(MusicVolume(), lowered + 0.3f);
        EXPECT_EQ(AnimalController::Animals().size(), 1 + friends.size());
        for (const BaseAnimalBehaviour* pet : AnimalController::Animals()) EXPECT_TRUE(pet->Allows(PetStates::PICK_UP));
        EXPECT_EQ(PlayerDataManager::GetAnimalLifeType(PegasieGinger), AnimalLifeTypes::Egg);
        EXPECT_TRUE(ShopPopup::OfScene()->closeBtn->Object()->IsShownItself());
        TapAt(BaseRoomController::UiManager()->backBtn->Get<Rectangle>()->Bounds().Center());
        EXPECT_TRUE(ComesTo(Scenes::Room)) << friends.size();
    }
}

TEST_F(LessonTest, NewShopItemsAreAnnouncedOnlyAfterTheTutorial) {
    OwnAll({SmallBlue, SmallChonky, TallRetro, TallFiery});  // TallFiery unlocks the dance tabs in the shop
    ArriveWith(TallRetro);
    const NewItemNotification& news = *Scene::Find<RoomNotificationsManager>()->notifications.front();
    for (int seconds = 0; !BackstageRoomController::IsRoomVisited(); seconds += 2) {
        ASSERT_LT(seconds, 40);
        ASSERT_FALSE(news.IsShowing()) << "the bubble for new shop items is shown during the lesson and covers a pet";
        FollowTheHand(2);
    }
    EXPECT_TRUE(Within(1, [&] { return news.IsShowing(); }));
}

TEST_F(LessonTest, BackKeyLeavesTheTutorialAtAnyStep) {
    OwnAll({SmallBlue, SmallChonky, TallRetro});
    // Round by round the lesson runs two seconds longer before the back key is pressed: 0, 2, 4
    // and so on, until it is completed first.
    for (double seconds = 0; !BackstageRoomController::IsRoomVisited(); seconds += 2) {
        ASSERT_LT(seconds, 30);
        ArriveWith(TallRetro);
        FollowTheHand(seconds);
        App::PressBack();
        ASSERT_TRUE(ComesTo(Scenes::Room, 2)) << seconds;
        Advance(0.1);
        // PegasieGinger must exist exactly if the lesson was completed, so leaving early does not
        // bring this pet.
        EXPECT_EQ(PlayerDataManager::AnimalExists(PegasieGinger), BackstageRoomController::IsRoomVisited());
    }
    EnterArcade();
    Advance(3);
    EXPECT_FLOAT_EQ(MusicVolume(), MusicController::Instance()->arcadeMusic->roomMusic.volume);
}

TEST_F(LessonTest, SleepingFriendWakesUpForTheTutorial) {
    OwnAll({SmallBlue, TallRetro});
    RoomEntrance::UnlockEntrance(RoomType::Arcade);
    Enter();
    ASSERT_TRUE(RoomThings::OfferDrop(Pet(SmallBlue), Scene::FindByName("Bed")->Position() + Vector3(0, 1, 0), {}));
    ASSERT_TRUE(Within(10, [] { return Pet(SmallBlue).animalBedState == AnimalBedState::Equipped; }));
    ArriveWith(TallRetro);
    ASSERT_TRUE(PlayerDataManager::IsZumbleAsleep(SmallBlue));
    for (int seconds = 0; !PopupsManager::HasActivePopup(); seconds++) {
        ASSERT_LT(seconds, 20);
        FollowTheHand(1);
    }
    CoinsBar::AddCoins(1);  // the shop refreshes its list of pets when the number of coins changes
    FollowTheHand(30);
    ASSERT_TRUE(BackstageRoomController::IsRoomVisited());
    EXPECT_FALSE(Pet(SmallBlue).IsSleeping()) << "the lesson has not woken the sleeping friend";
    // Riding back loads the main room again, where the pet must walk rather than return to its
    // earlier sleep.
    DropOnLift(SmallBlue);
    ASSERT_TRUE(ComesTo(Scenes::Room));
    EXPECT_TRUE(Within(5, [] { return IsWalkingOnFloor(Pet(SmallBlue)); }));
    EXPECT_FALSE(Pet(SmallBlue).IsSleeping());
}
