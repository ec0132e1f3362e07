// Pets in the main room dance after the player has won a new dance move or formation in the dance battle.
#include "game/dance/floor/room/ForceDance.h"
#include "game/dance/moves/DancingManager.h"
#include "game/dance/moves/Reward.h"
#include "game/world/menus/NewItemNotification.h"
#include "game/world/toys/ToySwing.h"
#include "tests/game/dance/floor/room/DancingRoom.h"

// A reward has to exist before the room is entered, because the room takes it on arrival and
// starts the dance. ComeHomeWith keeps that order, and ExpectAnOrdinaryRoom checks that nothing of
// the show is left once it has ended.
class RewardShowTest : public DancingRoom {
protected:
    static void Win(const std::string& item) {
        auto* reward = SceneObject::Make("Reward")->Add<Reward>();
        // An empty name leaves the reward without an item, which gives a visit without a show for
        // comparison.
        if (!item.empty()) reward->SetReward({item, ""});
    }
    static void ComeHomeWith(const std::string& item) {
        Win(item);
        Enter();
        // The room has used up the reward, so a later visit does not repeat the dance.
        EXPECT_FALSE(Reward::Instance());
    }
    // Tries to start a drag in the middle of the screen. The touch is cleared afterwards, so that
    // the probe itself does not leave the camera in a drag.
    static bool CanScroll() {
        CameraMovement& camera = *CameraMovement::Instance();
        camera.BeginDragging(std::make_shared<VemraTouch>(Vector2(640, 360), Camera::Main()));
        const bool isDragging = camera.IsDragging();
        camera.ClearTouch();
        return isDragging;
    }
    static bool IsAnythingAnnounced() {
        return std::ranges::any_of(Scene::FindAll<NewItemNotification>(), &NewItemNotification::IsShowing);
    }
    static void ExpectAnOrdinaryRoom() {
        EXPECT_FALSE(ForceDance::IsForceDanceWorking());
        EXPECT_TRUE(CanScroll());
        for (const BaseAnimalBehaviour* pet : Pets())
            EXPECT_TRUE(pet->State() != AnimalState::None && !pet->IsDancing());
        for (const BaseBabyBehaviour* egg : AnimalController::BabyAnimals()) EXPECT_TRUE(egg->Object()->IsShown());
    }
};

TEST_F(RewardShowTest, RewardDanceEndsWhenThePlayerPicksUpTheLeadDancer) {
    OwnPets(8);
    Own(UnicornTypes::TallEmo, AnimalLifeTypes::Egg);
    // These pets are saved in the very area where the line of dancers forms, so the show has to
    // clear them away.
    for (int type = 0; type < 7; type++) SavedData::SetString(std::string(NameOf(UnicornTypes(type))) + "x", "-5");
    ComeHomeWith("Jump1");
    Advance(3);
    ASSERT_TRUE(ForceDance::IsForceDanceWorking());
    EXPECT_FALSE(CanScroll() || AnimalController::BabyAnimals().at(0)->Object()->IsShown());
    EXPECT_FALSE(IsAnythingAnnounced()) << "a bubble covers the dancers";
    std::vector<float> line;
    for (const BaseAnimalBehaviour* pet : Pets()) {
        const float x = pet->Position().x;
        EXPECT_TRUE(IsOnFloor(*pet));
        // A pet that stands in this area without dancing is recorded as 0, which spoils the
        // expected list. The check thus covers both the spacing of 2 and the absence of
        // bystanders.
        if (x > -12 && x < 0) line.push_back(pet->IsDancing() ? x : 0);
    }
    EXPECT_THAT(line, testing::ElementsAre(-10, -8, -6, -4, -2));

    // Carrying one of the other dancers does not end the show; only the lead dancer, the first
    // pet, does.
    Carry(OnScreen(*Pets()[3]), OnScreen({-3, 0, 0}), 0.2);
    EXPECT_TRUE(ForceDance::IsForceDanceWorking());
    Touches::Press(0, OnScreen(*Pets()[0]));
    Advance(0.1);
    // The touch that ends the show does not also pick the pet up: it walks away on the floor.
    EXPECT_EQ(Pets()[0]->State(), AnimalState::Walking);
    EXPECT_TRUE(IsOnFloor(*Pets()[0]));
    EXPECT_FALSE(BaseRoomController::IsDraggingObject());
    ExpectAnOrdinaryRoom();
    // The announcements were only held back during the show and appear after it.
    EXPECT_TRUE(IsAnythingAnnounced());
}

TEST_F(RewardShowTest, PetsDoNotEnterToysDuringTheRewardDance) {
    OwnPets(2);
    SavedData::SetInt("SortedItemUnlocked0", 1);
    // The round without a reward is the control: there the pet does enter the swing from the same
    // spot, so the first round cannot pass for some unrelated reason.
    for (const bool isShowing : {true, false}) {
        ComeHomeWith(isShowing ? "Jump1" : "");
        const auto* swing = Scene::Find<ToySwing>();
        BaseAnimalBehaviour& pet = *Pets()[1];
        Stand(pet, 0);
        Advance(0.1);
        pet.coolDownTimer->Reset();
        const Vector3 entrance = swing->Object()->Child("Entrance")->Position();
        Stand(pet, entrance.x, entrance.z);
        pet.SetState(AnimalState::Walking);
        EXPECT_NE(Within(0.5, [&] { return pet.IsInToy(); }), isShowing);
    }
}

TEST_F(RewardShowTest, FormationWonAsAPrizeDecidesHowManyPetsDance) {
    OwnPets(6);
    // Diamond brings four dancers and Star five. A name without a known formation falls back to
    // five, and no reward means no dance.
    for (const auto& [item, dancers] :
         {std::pair{"FormationDiamond", 4}, {"FormationStar", 5}, {"FormationNew", 5}, {"", 0}}) {
        ComeHomeWith(item);
        EXPECT_EQ(Dancing(), dancers) << item;
    }
}

TEST_F(RewardShowTest, RewardDanceEndsWhenTheLeadDancerIsOutOfView) {
    // No pets have been given to the player yet, so the reward is taken but no show starts.
    ComeHomeWith("Jump1");
    ExpectAnOrdinaryRoom();

    Own(UnicornTypes::SmallBlue);
    OwnPets(3);
    ComeHomeWith("Jump1");
    ASSERT_TRUE(ForceDance::IsForceDanceWorking());
    // Entering again without a new reward must give an ordinary room, although the last show was
    // still running.
    Enter();
    ExpectAnOrdinaryRoom();

    ComeHomeWith("Jump1");
    // The camera moves far to the right of the line of dancers, and the show must end almost at
    // once.
    CameraMovement::SetPosition(8, true);
    Advance(0.05);
    ExpectAnOrdinaryRoom();
}

TEST_F(RewardShowTest, CarriedPetStaysInThePlayersHandWhenTheRewardDanceEnds) {
    OwnPets(6);
    ComeHomeWith("Jump1");
    BaseAnimalBehaviour& pet = *Pets()[3];
    Touches::Press(0, OnScreen(pet));
    Advance(0.1);
    Touches::Move(0, {1270, 300});  // scrolls the room until the lead dancer is out of view
    ASSERT_TRUE(Within(3, [] { return !ForceDance::IsForceDanceWorking(); }));
    Advance(0.1);
    // The end of the show resets the dancers, but the pet in the player's hand must stay there,
    // since the touch has not been lifted.
    EXPECT_EQ(pet.State(), AnimalState::Dragging);
    EXPECT_EQ(BaseRoomController::GetDraggingObject(), pet.Object());
    EXPECT_EQ(Dancing(), 0);
}

TEST_F(RewardShowTest, FirstPetInTheBedSleepsWhileAllOtherPetsDance) {
    OwnPets(3);
    Enter();
    auto* bed = Scene::Find<BedBehaviour>();
    for (const int pet : {0, 1}) ASSERT_TRUE(bed->TakeIn(Pets()[pet], true));
    Advance(2);
    // The reward is made after the room was entered, so the arrival cannot take it. The show is
    // therefore started by hand below.
    Win("Walk1");
    // The wide range keeps the place of the show from ruling it out, wherever the camera is.
    ForceDance::Instance()->scenePositionRange = {-100, 100};
    ForceDance::Instance()->Initialize();
    Advance(0.2);
    // The pet in the first seat of the bed sleeps on. The one in the second seat is taken out and
    // dances with the third pet, which makes two dancers.
    EXPECT_EQ(bed->Sleeper(0), Pets()[0]);
    EXPECT_TRUE(bed->IsSeatEmpty(1));
    EXPECT_EQ(Dancing(), 2);
}
