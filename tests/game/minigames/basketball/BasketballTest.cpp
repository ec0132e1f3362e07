// Basketball in its real scene, played with touches.
#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/system/Random.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/PersistentMinigameRewardData.h"
#include "game/minigames/basketball/BasketballAnimalAnimationList.h"
#include "game/minigames/basketball/BasketballGameController.h"
#include "tests/game/FurnishedRoom.h"

namespace Basketball {

// Drives the real court with touches. A shot runs through Aim, which waits for a loaded cannon and
// holds a finger down, then Release, which lifts that finger, then Follow, which waits for the
// outcome; `finger` carries the touched pixel from Aim to Release. Shoot and Dunk combine these
// steps, and Score and MissWithAll repeat them. Call EnterCourt first, and again for a new round,
// since `game` refers to the controller of one loaded scene.
class BasketballTest : public FurnishedRoom {
protected:
    using Player = PlayerDataManager;

    void EnterCourt() {
        TempDataManager::Data().LastRoom = Scenes::Room;
        Scene::Load(Scenes::Basketball);
        Advance(0.1);
        game = BasketballGameController::BasketballControllerInstance();
        ASSERT_TRUE(game);
    }
    bool IsLoaded() const {
        return game->cannon->State() == ToyState::Equipped && game->State() == BasketballGameState::Gameplay;
    }
    BasketballBall* PetThatIs(PetState state) const {
        const auto found = std::ranges::find(game->balls, state, [](const auto& ball) { return ball->State(); });
        return found == game->balls.end() ? nullptr : found->Get();
    }
    // Returns the pixel to touch so that the cannon aims at `angle`, in degrees to the right of straight up.
    Vector2 FingerAt(float angle) const {
        // An angle of 0 gives (0, 1), and 30 gives about (0.5, 0.87). The finger is 1.4 units from
        // the cannon in that direction.
        const Vector3 way(std::sin(glm::radians(angle)), std::cos(glm::radians(angle)), 0);
        return Camera::Main()->ToScreen(game->cannon->Object()->Position() + way * 1.4f);
    }
    void Aim(float angle) {
        ASSERT_TRUE(Within(6, [&] { return IsLoaded(); }));
        Advance(0.1);
        Touches::Press(0, finger = FingerAt(angle));
        Advance(1);
    }
    BasketballBall& Release() {
        Touches::Lift(0, finger);
        // Advance(0) still runs a frame, in which the lifted finger fires the cannon.
        Advance(0);
        BasketballBall* flying = PetThatIs(PetState::InAir);
        // An ASSERT macro can't be used in a function that returns a value, so a failed shot ends
        // the test with an exception.
        if (!flying) throw std::runtime_error("no pet was shot");
        return *flying;
    }
    // Waits until the pet has scored or missed, and returns whether it has scored. The game's score is updated by then.
    bool Follow(const BasketballBall& pet) {
        EXPECT_TRUE(Within(7, [&] { return pet.State() != PetState::InAir; }))
            << "the pet has stayed in the air for 7 seconds";
        const bool hasScored = pet.State() == PetState::AddToRow;
        const int before = game->Score();
        // The pet's state can change to AddToRow before the score rises. The wait ends early at a
        // higher score or at a popup, and is skipped while the basket shows its reward.
        if (hasScored && !game->basket->reward->Object()->IsShown())
            Within(1.6, [&] { return game->Score() > before || HasResult(); });
        return hasScored;
    }
    bool Shoot(float angle) {
        Aim(angle);
        return Follow(Release());
    }
    // Fires the cannon and moves the flying pet above the basket, so that it scores.
    BasketballBall& Dunk(float height = 0.9f) {
        Aim(0);
        BasketballBall& pet = Release();
        pet.Object()->SetPosition(game->basket->basketLarge->Position() + Vector3(0, height, 0));
        pet.rb->SetVelocity({0, -8, 0});
        return pet;
    }
    void Score(int count) {
        for (int i = 0; i < count; i++) ASSERT_TRUE(Follow(Dunk()));
    }
    void MissWithAll() {
        while (game->PetsInPlay() > 0) ASSERT_FALSE(Shoot(-50));
    }

    static bool HasResult() { return PopupsManager::HasActivePopup(); }
    static bool Shows(Popups popup) { return PopupsManager::GetPopup(popup)->Object()->IsShown(); }
    static Image& Prize() { return *Scene::FindByPath("Popups/Win/Prize/Picture")->Get<Image>(); }
    static void Tap(const std::string& path) {
        Advance(0.6);
        const Vector2 pixel = Scene::FindByPath(path)->Position();
        Touches::Press(0, pixel);
        Touches::Lift(0, pixel);
        Advance(0.3);
    }

    Ref<BasketballGameController> game;
    Vector2 finger{0};
};

TEST_F(BasketballTest, EveryShotFollowsItsDottedPreview) {
    // With all eight trophies won and a record of 1000 to beat, a win is out of reach here. The
    // game stops only when the pets run out, and PartialRestart then goes on.
    Player::TrophyLevel.Set(8);
    SavedData::SetInt("BasketballHighscore", 1000);
    EnterCourt();
    Random chance(5);
    int dotsPassed = 0;
    for (int shot = 0; shot < 200 && !HasFailure(); shot++) {
        if (HasResult()) game->PartialRestart();
        // Every eighth shot, starting with the first, covers the wide range: 25 of the 200 shots.
        // The other 175 point to the right, where the basket is.
        const float angle = shot % 8 ? chance.Float(8, 60) : chance.Float(-80, 80);
        SCOPED_TRACE(testing::Message() << "angle " << angle);
        Aim(angle);
        std::vector<Vector2> dots;
        for (const SceneObject* dot : game->cannon->trajectoryObj->Children()) dots.emplace_back(dot->Position());
        const BasketballBall& pet = Release();
        const float speed = pet.rb->Velocity().x;
        // Count the dots of the aiming line that the pet flies through, until it hits something and changes its speed.
        // The pet may need two frames from dot to dot, since not every frame has a physics step.
        for (size_t next = 2; next < dots.size() && pet.State() == PetState::InAir; Advance(0)) {
            // In free flight the horizontal speed stays the same, because gravity pulls only
            // downward, so a change of more than 0.001 means a collision. From then on the preview
            // no longer applies.
            if (std::abs(pet.rb->Velocity().x - speed) > 1e-3f) break;
            if (glm::distance(Vector2(pet.rb->Place().position), dots[next]) < 0.02f) next++, dotsPassed++;
        }
        Follow(pet);
    }
    EXPECT_GT(dotsPassed, 200 * 12);
    EXPECT_GT(game->Score(), 20);
    Advance(1);
    EXPECT_LT(glm::length(game->basket->basketLarge->Child("Ring")->LocalPosition()), 0.05f);
}

TEST_F(BasketballTest, PlayerCanScoreAtEveryBasketPosition) {
    Player::TrophyLevel.Set(8);
    SavedData::SetInt("BasketballHighscore", 1000);
    Screen::SetSize(1024, 768);
    EnterCourt();
    // The basket's own movement would carry it away from the places set below.
    for (LevelData& level : game->oneShotData) level.basketMovement = BasketMovement::None;
    for (const Vector2 place : {Vector2(0, 1), Vector2(0, 0), Vector2(0, -1), Vector2(-4, 1), Vector2(-4, -1)}) {
        std::string hits;
        // These are 28 angles, from 6 to 60 in steps of 2. The character at index i of `hits`
        // belongs to the angle 6 + 2 * i.
        for (float angle = 6; angle <= 60; angle += 2) {
            if (HasResult()) game->PartialRestart();
            Aim(angle);
            game->basket->basketFrame->SetLocalPosition({0, place.y, 0});
            game->basket->basketLarge->SetLocalPosition({place.x, 0, 0});
            hits += Follow(Release()) ? 'x' : '.';
        }
        EXPECT_GE(std::ranges::count(hits, 'x'), 4)
            << "basket at " << place.x << ", " << place.y << "; hits for each angle: " << hits;
    }
    game->basket->basketLarge->SetLocalPosition(Vector3(0));
    const Rect board = game->basket->basketLarge->Child("board")->Get<Sprite>()->Bounds();
    EXPECT_LT(Camera::Main()->ToScreen({board.x + board.width, 0, 0}).x, 1024);
}

TEST_F(BasketballTest, WallsStayOutsideAWindowThatBecomesWider) {
    Screen::SetSize(1024, 768);
    EnterCourt();
    // The wide window comes first, so the second round shows that the walls stay where the wide
    // view put them, though the window is narrow again.
    for (const int width : {1792, 1024}) {
        Screen::SetSize(width, 768);
        Advance(0.1);
        const float widestView = Camera::Main()->halfHeight * 1792 / 768;
        EXPECT_FLOAT_EQ(game->leftWall->Position().x, -widestView - 2);
        EXPECT_FLOAT_EQ(game->rightWall->Position().x, widestView + 2);
    }
}

TEST_F(BasketballTest, EachTrophyNeedsItsNumberOfPoints) {
    const int levels[] = {2, 3, 4, 5, 6, 7, 8, 10}, coins[] = {2, 3, 5, 10, 12, 14, 17, 25};
    for (int trophy = 0; trophy < 8; trophy++) {
        SCOPED_TRACE(testing::Message() << "trophy at index " << trophy);
        const int coinsBefore = CoinsBar::GetCoinsCount();
        EnterCourt();
        // EnterCourt has just set this to Room. With another value here, the check after the win
        // proves that winning sets it back to Room.
        TempDataManager::Data().LastRoom = Scenes::ArcadeRoom;
        EXPECT_EQ(game->GetLevel(), trophy + 1);
        EXPECT_EQ(std::ssize(game->progress->stepPlaceholder->Children()), levels[trophy] - 1);
        Score(levels[trophy] - 1);
        EXPECT_FALSE(HasResult());
        Score(1);
        ASSERT_TRUE(Shows(Popups::Win));
        EXPECT_EQ(Player::TrophyLevel(), trophy + 1);
        EXPECT_EQ(Prize().Picture(), game->trophies[trophy]);
        EXPECT_EQ(SavedData::GetInt("scrollToTrophy"), 1);
        EXPECT_EQ(SavedData::GetInt("AllTrophiesCollected"), trophy == 7);
        EXPECT_EQ(TempDataManager::Data().LastRoom, Scenes::Room);
        Advance(2);
        EXPECT_NEAR(game->progress->animalImage->Object()->LocalPosition().x, 488.5, 0.1);
        EXPECT_EQ(CoinsBar::GetCoinsCount() - coinsBefore, coins[trophy]);
    }
}

TEST_F(BasketballTest, LostGameCanBeContinuedForCoins) {
    Player::TrophyLevel.Set(3);
    EnterCourt();
    CoinsBar::AddCoins(10);
    Score(1);
    MissWithAll();
    ASSERT_TRUE(Shows(Popups::NoAdsToContinue));
    EXPECT_EQ(game->crowd->State(), CrowdState::Sad);
    Tap("Popups/Continue/GoOn");
    // 10 coins were added and 1 was earned by the scored pet, minus the price of 10.
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 1);
    EXPECT_EQ(game->PetsInPlay(), 4);
    Score(1);
    MissWithAll();
    Tap("Popups/Continue/No");
    // The points survive the continue: one was scored before it and one after. Two are still below
    // the 5 that the fourth trophy needs.
    EXPECT_EQ(SavedData::GetInt("BasketballHighscore"), 2);
    Tap("Popups/Lose/Again");
    // `game` becomes empty when its scene is gone, so the new controller has to be fetched through
    // the instance method.
    ASSERT_TRUE(Within(2, [&] { return !game; }));
    EXPECT_EQ(BasketballGameController::BasketballControllerInstance()->Score(), 0);
    EXPECT_EQ(Player::TrophyLevel(), 3);
}

TEST_F(BasketballTest, WithAllTrophiesOnlyANewRecordCountsAsAWin) {
    Player::TrophyLevel.Set(8);
    SavedData::SetInt("BasketballHighscore", 2);
    EnterCourt();
    EXPECT_FALSE(game->progress->Object()->IsShown());
    // Two points only equal the record, so the player is offered to go on. The third point beats
    // it.
    Score(2);
    MissWithAll();
    ASSERT_TRUE(Shows(Popups::NoAdsToContinue));
    game->PartialRestart();
    Score(1);
    MissWithAll();
    EXPECT_TRUE(Shows(Popups::Win));
    EXPECT_FALSE(Prize().Object()->IsShown());
    EXPECT_EQ(SavedData::GetInt("BasketballHighscore"), 3);
}

TEST_F(BasketballTest, BasketballPrizeIsAMusicNoteDuringTheMusicNoteHunt) {
    TempDataManager::Data().CollectingTunesInMinigame = true;
    for (const int tunes : {1, 2}) {
        EnterCourt();
        Score(3);
        ASSERT_TRUE(Shows(Popups::Win));
        PopupsManager::CloseActivePopup();
        // This shows the popup a second time for the same win, and the tune and the coins must
        // still be counted once.
        game->ShowGameWinPopUp();
        Advance(2);
        EXPECT_EQ(Player::GetTunesCount(), tunes);
        EXPECT_EQ(CoinsBar::GetCoinsCount(), 2 * tunes);
        EXPECT_EQ(Prize().Picture(), game->progress->tune);
        EXPECT_FALSE(TempDataManager::Data().CollectingTunesInMinigame);
        // CollectingTunesInMinigame is false after the first win, so the second round plays for a
        // tune because of this value. It is cleared after the second round, and the last visit is
        // an ordinary game again.
        Player::SpawnedPortalLockedEgg.Set(tunes == 1);
    }
    EnterCourt();
    EXPECT_EQ(Player::TrophyLevel(), 0);
    EXPECT_EQ(game->oneShotData[2].rewardType, RewardType::Coin);
}

TEST_F(BasketballTest, NeitherAStuckPetNorAResizedWindowStopsTheGame) {
    // The eighth trophy needs 10 points, so the two dunks leave the game running.
    Player::TrophyLevel.Set(7);
    EnterCourt();
    for (const bool isHeldUp : {true, false}) {
        BasketballBall& pet = Dunk();
        while (pet.State() == PetState::InAir) Advance(0);
        // A kinematic body is no longer moved by forces, so this pet stays where it scored. The
        // cannon must still load the next one within 4 seconds.
        isHeldUp ? pet.rb->SetKinematic(true) : Screen::SetSize(1680, 720);
        ASSERT_TRUE(Within(4, [&] { return IsLoaded(); }));
    }
    EXPECT_EQ(game->Score(), 2);
}

TEST_F(BasketballTest, PetThatWasNeverAboveTheRimDoesNotScore) {
    EnterCourt();
    EXPECT_FALSE(Follow(Dunk(-0.4f)));
}

TEST_F(BasketballTest, CannonTurnsOnlyWithinItsLimits) {
    EnterCourt();
    Aim(-130);
    // Positive angles turn to the left, so a finger at -130 asks for 130 and is held at the limit
    // of 60.
    EXPECT_NEAR(game->cannon->pivotRotTransform->Angles().z, 60, 0.01);
    Touches::CancelAll();
    Advance(0.2);
    EXPECT_TRUE(IsLoaded());

    game->cannon->controlType = ControllType::UserButtonClick;
    Aim(-130);
    // With this control type the pivot stops 39 degrees to the right, although the finger is on
    // the left, so the pet flies to the right.
    EXPECT_NEAR(game->cannon->pivotRotTransform->Angles().z, 360 - 39, 0.5);
    EXPECT_GT(Release().rb->Velocity().x, 0);
}

TEST_F(BasketballTest, FingerThatCameEarlyAimsAsSoonAsThePetIsSeated) {
    EnterCourt();
    Touches::Press(0, FingerAt(40));
    Touches::Lift(0, FingerAt(40));
    ASSERT_TRUE(Within(6, [&] { return IsLoaded(); }));
    Advance(0.5);
    EXPECT_TRUE(IsLoaded()) << "a finger that was lifted too early has shot the pet";
    Shoot(-50);

    ASSERT_FALSE(IsLoaded());
    Touches::Press(0, finger = FingerAt(40));
    ASSERT_TRUE(Within(6, [&] { return IsLoaded(); }));
    Advance(1);
    // 40 degrees to the right is -40, which reads as 320.
    EXPECT_NEAR(game->cannon->pivotRotTransform->Angles().z, 320, 1);
    Release();
}

TEST_F(BasketballTest, PlayerReceivesCoinsForAShotEvenAfterPressingBack) {
    TempDataManager::Data().CollectingTunesInMinigame = true;
    EnterCourt();
    // Dunk returns while the pet is still in the air, so Back is pressed before it has scored.
    Dunk();
    App::PressBack();
    ASSERT_TRUE(Within(2, [] { return Scene::ActiveName() == "Room"; }));
    Advance(2);
    EXPECT_FALSE(TempDataManager::Data().CollectingTunesInMinigame);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 1);
}

TEST_F(BasketballTest, PrizeIsKeptIfThePlayerLeavesBeforeThePopup) {
    for (const bool isKilled : {false, true})
        for (const bool forTune : {true, false}) {
            SCOPED_TRACE(std::string(forTune ? "playing for a tune" : "playing for a trophy") +
                         (isKilled ? ", game killed" : ", scene left"));
            BecomeSomebodyElse();
            TempDataManager::Data().CollectingTunesInMinigame = forTune;
            TempDataManager::Data().AreTuneGamesSet = true;
            EnterCourt();
            // A tune takes 3 points and the first trophy takes 2. The last point comes from the
            // dunk below, so that the test can leave between the score and the popup.
            Score(forTune ? 2 : 1);
            const BasketballBall& winner = Dunk();
            ASSERT_TRUE(Within(1, [&] { return winner.State() == PetState::AddToRow; }));
            ASSERT_FALSE(HasResult());
            // After a kill, the test checks just the tunes and trophies. The temporary data and
            // the gift are checked only when the scene was left.
            if (isKilled) {
                Kill();
            } else {
                App::PressBack();
                Advance(0.1);
                EXPECT_FALSE(HasResult()) << "a popup has opened while the player was leaving the scene";
                ASSERT_TRUE(Within(2, [] { return Scene::ActiveName() == "Room"; }));
                EXPECT_TRUE(PersistentMinigameRewardData::IsGiftAvailable());
                EXPECT_EQ(TempDataManager::Data().AreTuneGamesSet, !forTune)
                    << "after a tune was won, the next hint must choose new games";
            }
            EXPECT_EQ(Player::GetTunesCount(), forTune ? 1 : 0);
            EXPECT_EQ(Player::TrophyLevel(), forTune ? 0 : 1);
        }
}

TEST_F(BasketballTest, NewHighScoreIsSavedEvenIfTheGameIsKilled) {
    for (const bool isKilled : {false, true}) {
        SCOPED_TRACE(testing::Message() << "game killed: " << isKilled);
        BecomeSomebodyElse();
        Player::TrophyLevel.Set(8);
        SavedData::SetInt("BasketballHighscore", 1);
        EnterCourt();
        Score(1);
        const BasketballBall& last = Dunk();
        ASSERT_TRUE(Within(1, [&] { return last.State() == PetState::AddToRow; }));
        if (isKilled) {
            // A killed game must have counted the point already, so this waits for the score. With
            // Back, the scene is left without that wait, and the last point must still reach the
            // record.
            ASSERT_TRUE(Within(2, [&] { return game->Score() == 2; }));
            Kill();
        } else {
            App::PressBack();
            ASSERT_TRUE(Within(2, [] { return Scene::ActiveName() == "Room"; }));
        }
        EXPECT_EQ(SavedData::GetInt("BasketballHighscore"), 2);
    }
}

TEST_F(BasketballTest, GuestPetsFillTheTeamIfThePlayerOwnsTooFewPets) {
    using enum UnicornTypes;
    Own(TallEmo);
    Own(SmallChonky);
    // An egg does not count as a pet for the team, so PegasieBee is missing from it.
    Own(PegasieBee, AnimalLifeTypes::Egg);
    EXPECT_THAT(BasketballAnimalAnimationList::ChooseTeam(4),
                testing::UnorderedElementsAre(TallEmo, SmallChonky, SmallBlue, SmallFiery));
}

}  // namespace Basketball
