// The matching machine: two pets lay an egg in it, unless something interrupts them.
#include "game/world/RoomEntrance.h"
#include "tests/game/minigames/matching/MachineRoom.h"

// Follows the machine through its cycle: two pets are seated, the pair is judged, start is
// pressed, an egg is laid about 2 s later and the parents jump down. Most tests begin with
// `BeginMint`, disturb the cycle at some moment and end with `ExpectIdleWithFreeParents`. The
// saved state matters as much as the scene, since a cycle that has begun must survive leaving the
// room, while a saved pair that can't be matched must be released.
class MachineTest : public MachineRoom {
protected:
    // Returns right after the start, with the whole waiting time still ahead. SmallChonky is the
    // only pet to add, since `EnterWith` always provides SmallBlue.
    void BeginMint() {
        EnterWith({{SmallChonky}});
        SeatBoth(SmallBlue, SmallChonky);
        PressStart();
        ASSERT_TRUE(machine->MatchingInProgress());
    }
    // Checks every pet in the room, not only the parents, and gives each up to 5 s to leave its
    // seat. The saved flag must be cleared too, or the next visit would find a matching still in
    // progress.
    void ExpectIdleWithFreeParents() {
        for (BaseAnimalBehaviour* parent : AnimalController::Animals()) {
            EXPECT_TRUE(Within(5, [&] { return !parent->IsInPod(); }));
            EXPECT_TRUE(parent->touchableCollider->IsOn());
        }
        EXPECT_FALSE(machine->MatchingInProgress());
        EXPECT_EQ(SavedData::GetInt("MatchingMachineActive"), 0);
        EXPECT_TRUE(machine->pod1->boxCol->IsOn() && machine->pod2->boxCol->IsOn());
    }
};

TEST_F(MachineTest, MatchingMachineAcceptsTwoPetsOnlyIfTheyCanHaveANewChild) {
    const struct {
        UnicornTypes first, second, child;
    } cases[] = {
        {SmallPinky, TallEmo, TallPurple}, {TallEmo, SmallPinky, TallPurple},
        {SmallFiery, TallEmo, TallFiery},  {SmallBlue, TallEmo, None},  // no recipe for SmallBlue and TallEmo
        {SmallBlue, SmallChonky, None},                                 // the player already has their child SmallMint
    };
    // SmallMint is only an egg, which is enough to make its parents a wrong pair.
    EnterWith({{SmallChonky}, {SmallPinky}, {TallEmo}, {SmallFiery}, {SmallMint, AnimalLifeTypes::Egg}});
    for (const auto& [first, second, child] : cases) {
        SCOPED_TRACE(std::string(NameOf(first)) + " and " + std::string(NameOf(second)));
        SeatBoth(first, second);
        // Gives the machine time to judge the pair and change its animation.
        Advance(0.3);
        EXPECT_EQ(machine->Result(), child == None ? MachineResults::Wrong : MachineResults::Correct);
        EXPECT_EQ(Mood(), child == None ? "wrong" : "correct");
        EXPECT_EQ(EggInMachine(), child == None ? nullptr : UnicornSpawnData::Find(child)->Egg());
        // Only a wrong pair gets the press, because it must not start anything. A correct pair
        // would begin matching and keep its seats.
        if (child == None) PressStart();
        EXPECT_FALSE(machine->MatchingInProgress());
        // Both seats must be empty before the next pair is seated, and the short wait lets the
        // machine notice that.
        for (const UnicornTypes type : {first, second}) Pet(type).Free();
        Advance(0.05);
    }
}

TEST_F(MachineTest, PetCanBeDroppedIntoAFreeSeatAndLiftedOut) {
    EnterWith({{SmallChonky}, {TallEmo}});
    // Imitates a finger that lets go of a dragged pet over the given seat.
    const auto drop = [&](UnicornTypes type, std::string_view pod) {
        auto touch = std::make_shared<VemraTouch>(Vector2(0), Camera::Main());
        touch->pos = PlaceOf(pod);
        BaseRoomController::TryInteractWithReleasedAnimal(&Pet(type), touch);
        Advance(0.05);
    };
    drop(SmallBlue, "Picture/pod2_snap");
    // The seat already belongs to SmallBlue, so TallEmo is turned away and SmallBlue keeps its
    // place.
    drop(TallEmo, "Picture/pod2_snap");
    EXPECT_EQ(machine->pod2->Animal(), &Pet(SmallBlue));
    EXPECT_FALSE(Pet(TallEmo).IsInPod());
    drop(SmallChonky, "Picture/pod1_snap");
    ASSERT_TRUE(EggInMachine());

    // The player lifts a pet out of the machine and presses the start button in the same frame.
    Pet(SmallBlue).SetState(AnimalState::Dragging);
    // No frame passes between lifting the pet and this call, so the machine must notice by itself
    // that a parent is gone.
    machine->TryBeginMatching();
    Advance(0.05);
    EXPECT_FALSE(machine->MatchingInProgress() || machine->pod2->Animal() || EggInMachine());
    EXPECT_TRUE(machine->pod2->boxCol->IsOn() && Pet(SmallBlue).touchableCollider->IsOn());
    EXPECT_EQ(Mood(), "idle");
}

TEST_F(MachineTest, ParentsJumpDownAfterTheEggIsLaid) {
    BeginMint();
    int news = 0;
    // Exactly two notifications are expected from here until the parents are free.
    BaseAnimalBehaviour::OnUpdateTeleportStatus->Add(machine.Get(), [&](UnicornTypes) { news++; });
    EXPECT_EQ(Mood(), "processing");
    EXPECT_TRUE(machine->IsInAWorkingMachine(SmallChonky) && Pet(SmallChonky).IsTooBusyToCome());
    EXPECT_FALSE(machine->IsInAWorkingMachine(SmallMint));
    // Neither a swipe over a seated parent nor a second press of start may disturb a matching in
    // progress.
    Swipe(Middle(Pet(SmallBlue)));
    PressStart();
    // At this point there must be no egg yet. It is laid within the next 0.3 s.
    Advance(1.6);
    EXPECT_TRUE(Pet(SmallBlue).IsInPod());
    EXPECT_FALSE(PlayerDataManager::AnimalExists(SmallMint));

    Advance(0.3);
    EXPECT_TRUE(AnimalController::AnimalExists(SmallMint, AnimalLifeTypes::Egg));
    EXPECT_EQ(SavedData::GetInt("MatchingCount"), 1);
    // the seats are free only after the parents have left
    EXPECT_FALSE(machine->TryPutAnimalInPod(Pet(SmallBlue), Pod::Second));
    // Taken while the pet still sits, to check that it lands on the floor no more than 2.2 units
    // to either side of its seat.
    const float seatX = Pet(SmallBlue).Position().x;
    ASSERT_TRUE(Within(4, [] { return !Pet(SmallBlue).IsInPod(); }));
    EXPECT_TRUE(IsOnFloor(Pet(SmallBlue)));
    EXPECT_NEAR(Pet(SmallBlue).Position().z, 0, 0.2);
    EXPECT_NEAR(Pet(SmallBlue).Position().x, seatX, 2.2);
    ExpectIdleWithFreeParents();
    EXPECT_EQ(news, 2);
}

TEST_F(MachineTest, MatchingMachineMakesOneEggEvenIfThePlayerLeavesMeanwhile) {
    for (const bool isKilled : {true, false})
        for (const double seconds : {0.0, 1.9, 2.1, 3.7}) {
            SCOPED_TRACE(std::to_string(seconds) + (isKilled ? " s, game killed" : " s, scene left"));
            BecomeSomebodyElse();
            BeginMint();
            Advance(seconds);
            if (isKilled) Kill();
            EnterAgain();
            // Someone who returns before the egg finds the parents at work and untouchable.
            // Afterwards they are free at once, even if they hadn't jumped down when the player
            // left.
            EXPECT_EQ(Pet(SmallBlue).IsMachineWorking(), seconds < 2);
            EXPECT_EQ(Pet(SmallBlue).touchableCollider->IsOn(), seconds > 2);
            // Long enough for a resumed matching to lay its egg, even if the player left at 0.0 s,
            // and for a wrong second egg to show up.
            Advance(1.2);
            EXPECT_EQ(AnimalController::TotalBabyCount(), 1);
            EXPECT_EQ(SavedData::GetInt("MatchingCount"), 1);
            ExpectIdleWithFreeParents();
        }
}

TEST_F(MachineTest, MatchingContinuesInARoomThatHasNoPlaceForAllPets) {
    std::vector<Owned> family;
    // PegasieSparky is left out because it is the child of the pair below, which would be rejected
    // if the player had it.
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++)
        if (UnicornTypes(i) != PegasieSparky) family.push_back({UnicornTypes(i)});
    SavedData::SetInt("BackstageVisited", 1);
    RoomEntrance::UnlockEntrance(RoomType::Arcade);
    EnterWith(family);
    const auto call = [](UnicornTypes type) {
        AnimalController::TeleportAnimal(type, RoomType::Main, Vector3(0, 0, -3));
    };
    // The room holds only 15 of the pets, so the two parents are called into it before they are
    // seated.
    call(TallChocolate_IAP);
    call(PegasieDragon);
    SeatBoth(TallChocolate_IAP, PegasieDragon);
    PressStart();
    // Each entrance chooses again which pets fit in. The working parents must be among them every
    // time.
    for (int visit = 0; visit < 3; visit++) {
        EnterAgain();
        EXPECT_EQ(AnimalController::TotalAnimalCount(), 15);
        EXPECT_TRUE(machine->IsInAWorkingMachine(PegasieDragon));
    }
    Advance(2);
    EXPECT_TRUE(AnimalController::AnimalExists(PegasieSparky, AnimalLifeTypes::Egg));
}

TEST_F(MachineTest, LoadingASavedGameFreesPetsThatTheMatchingMachineCannotMatch) {
    const struct {
        UnicornTypes second;        // saved as SmallBlue's partner in the machine
        std::vector<Owned> family;  // the player's pets besides SmallBlue
    } cases[] = {
        // The player has no SmallChonky.
        {SmallChonky, {}},
        // SmallBlue can't be matched with itself.
        {SmallBlue, {}},
        // SmallBlue and TallEmo can't have a child.
        {TallEmo, {{TallEmo}}},
        // SmallBlue and SmallChonky can only have the child SmallMint, which the player already has.
        {SmallChonky, {{SmallChonky}, {SmallMint, AnimalLifeTypes::Egg}}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << "case at index " << &each - cases);
        BecomeSomebodyElse();
        // Written before `EnterWith`, so that the machine finds a matching in progress when the
        // room opens.
        SavedData::SetInt("MatchingMachineActive", 1);
        SavedData::SetInt("MatchingAnimal1", int(SmallBlue));
        SavedData::SetInt("MatchingAnimal2", int(each.second));
        EnterWith(each.family);
        EXPECT_FALSE(Pet(SmallBlue).IsInPod() || machine->IsInAWorkingMachine(SmallBlue));
        ExpectIdleWithFreeParents();
        // Longer than the 1.2 s in which a resumed matching lays its egg in the test above.
        Advance(1.5);
        // `EnterWith` has set this number, and a new pet would raise it. The same value means that
        // no egg was made.
        EXPECT_EQ(SavedData::GetInt("AnimalId"), UNICORN_TYPE_COUNT);
    }
}

TEST_F(MachineTest, MatchingMachineMakesNoEggIfAParentLeavesOrTheChildAlreadyExists) {
    // A parent is freed, a parent vanishes altogether, or the child turns up as a grown pet, which
    // doesn't count as a baby below.
    const std::function<void()> mishaps[] = {
        [] { Pet(SmallChonky).Free(); },
        [] { Pet(SmallChonky).Object()->Destroy(); },
        [] { Own(SmallMint); },
    };
    for (const auto& mishap : mishaps) {
        SCOPED_TRACE(testing::Message() << "mishap at index " << &mishap - mishaps);
        BecomeSomebodyElse();
        BeginMint();
        Advance(1);
        mishap();
        // Asked before the next frame, when a parent may just have been destroyed. The answer must
        // still be a plain no.
        EXPECT_FALSE(machine->IsInAWorkingMachine(TallEmo));
        // 1 + 1.5 = 2.5 s have passed since the start, so an egg would have been laid by now.
        Advance(1.5);
        ExpectIdleWithFreeParents();
        // Neither count can be negative, so a sum of 0 means that both are 0.
        EXPECT_EQ(AnimalController::TotalBabyCount() + SavedData::GetInt("MatchingCount"), 0);
    }
}

TEST_F(MachineTest, MatchingMachineRejectsTwoPetsIfThePlayerAlreadyHasTheirChild) {
    EnterWith({{SmallChonky}});
    SeatBoth(SmallBlue, SmallChonky);
    // The pair was correct when it was seated. The child's arrival must make the machine judge it
    // again and take the egg away.
    AnimalController::SpawnAnimal(SmallMint, false);
    Advance(0.05);
    EXPECT_EQ(machine->Result(), MachineResults::Wrong);
    EXPECT_FALSE(EggInMachine());
}
