// A pet on the toys and in the bed of the main room: it gets there, has its time, and walks on, whoever ends it.
#include "game/world/toys/ToySkate.h"
#include "game/world/toys/ToySlide.h"
#include "game/world/toys/ToySwing.h"
#include "game/world/toys/ToyTrampoline.h"
#include "tests/game/FurnishedRoom.h"

class RidesTest : public FurnishedRoom {
protected:
    RidesTest() {
        Own(UnicornTypes::SmallBlue);
        EnterWithToys();
        pet = AnimalController::Animals().front();
        toys = Scene::FindAll<ToyBase>();
        for (ToyBase* toy : toys) toy->canSelfEquip = false;
    }

    // In front of it, in the middle of the picture, and willing.
    void Bring(const ToyBase& toy) {
        const Vector3 place = toy.Object()->Position();
        pet->coolDownTimer->Reset();
        pet->SetState(AnimalState::Walking);
        pet->SetPosition({place.x - 1.5f, RoomRestrictions::GetYFromZ(-3), -3});
        CameraMovement::SetPosition(place.x, false);
        Advance(0.05);
    }

    BaseAnimalBehaviour* pet;
    std::vector<ToyBase*> toys;
};

TEST_F(RidesTest, EveryToyGivesARideAndLetsGo) {
    ASSERT_EQ(toys.size(), 4u);
    for (ToyBase* toy : toys) {
        for (int ride = 0; ride < 2; ride++) {
            SCOPED_TRACE(toy->Object()->Name() + (ride ? ", again" : ""));
            Bring(*toy);
            ASSERT_TRUE(toy->EquipToy(pet));
            EXPECT_FALSE(toy->EquipToy(pet)) << "taken";
            ASSERT_TRUE(Within(4, [&] { return toy->State() == ToyState::Equipped; })) << NameOf(toy->State());
            float lowest = 1e9f, farthest = 0;
            int tops = 0;
            Vector3 before = pet->Position(), way(0);
            ASSERT_TRUE(Within(25, [&] {
                const Vector3 place = pet->Position(), step = place - before;
                if (toy->State() != ToyState::Equipped) return true;
                tops += way.y > 0 && step.y <= 0;
                lowest = std::min(lowest, place.y - RoomRestrictions::GetYFromZ(toy->Object()->Position().z));
                farthest = std::max(farthest, std::abs(place.x - toy->Object()->Position().x));
                before = place;
                way = step;
                return false;
            })) << "never ends";
            EXPECT_GT(lowest, -0.1f) << "through the floor";
            EXPECT_LT(farthest, 4);
            EXPECT_EQ(tops, dynamic_cast<ToyTrampoline*>(toy) ? 5 : tops);
            ASSERT_TRUE(Within(5, [&] { return toy->State() == ToyState::Empty && IsWalkingOnFloor(*pet); }))
                << NameOf(pet->State()) << " at height " << pet->Position().y;
            EXPECT_FALSE(pet->CanUseObject(toy)) << "not at once again";
            EXPECT_EQ(pet->Rotation(), Quaternion(1, 0, 0, 0));
        }
    }
}

TEST_F(RidesTest, TheTrampolinesRiderNeverJerks) {
    auto* toy = Scene::Find<ToyTrampoline>();
    Bring(*toy);
    ASSERT_TRUE(toy->EquipToy(pet));
    const auto height = [&] { return pet->animController->Object()->Position().y; };
    for (int frame = 0; frame < 600 && toy->State() != ToyState::Empty; frame++) {
        const float before = height();
        Advance(0);
        ASSERT_NEAR(height(), before, 0.35f) << NameOf(toy->State());
    }
}

TEST_F(RidesTest, TheRoomCanBeScrolledOnTheTrampoline) {
    auto* toy = Scene::Find<ToyTrampoline>();
    CameraMovement::SetPosition(toy->Object()->Position().x, false);
    Touches::Press(1, Vector2(Camera::Main()->ToScreen(toy->Object()->Position() + Vector3(0, 2.5f, 0))));
    Advance(0.05);
    EXPECT_TRUE(CameraMovement::Instance()->IsDragging());
}

TEST_F(RidesTest, EveryRideCanBeEndedAtAnyMoment) {
    struct End {
        const char* what;
        double after;  // seconds
        void (*end)(ToyBase&);
    };
    const auto callBack = [](ToyBase& toy) { toy.BeginRemove(); };
    const auto takeOff = [](ToyBase& toy) {
        toy.BeginRemove();
        toy.EndRemove();
    };
    const End ENDS[] = {{"called back at once", 0, callBack},        {"called back in the air", 0.7, callBack},
                        {"called back as it lands", 1.15, callBack}, {"called back from its ride", 2.2, callBack},
                        {"taken off at once", 0, takeOff},           {"taken off in the air", 0.7, takeOff},
                        {"taken off from its ride", 2.2, takeOff}};
    for (ToyBase* toy : toys) {
        for (const End& each : ENDS) {
            for (const bool twice : {false, true}) {
                SCOPED_TRACE(toy->Object()->Name() + ", " + each.what + (twice ? ", twice" : ""));
                Bring(*toy);
                ASSERT_TRUE(toy->EquipToy(pet));
                if (each.after > 0) Advance(each.after);
                each.end(*toy);
                if (twice) {
                    Advance(0.3);
                    each.end(*toy);
                }
                ASSERT_TRUE(Within(4, [&] { return toy->State() == ToyState::Empty && IsWalkingOnFloor(*pet); }))
                    << NameOf(toy->State()) << ", " << NameOf(pet->State()) << " at height " << pet->Position().y;
                EXPECT_TRUE(pet->CanInteract());
                EXPECT_TRUE(pet->sphereCollider->IsOn());
                EXPECT_EQ(pet->animController->Object()->LocalPosition().y, 0);
            }
        }
    }
}

TEST_F(RidesTest, ARiderWhoVanishesLeavesTheToyToOthers) {
    for (ToyBase* toy : toys) {
        SCOPED_TRACE(toy->Object()->Name());
        Bring(*toy);
        ASSERT_TRUE(toy->EquipToy(pet));
        Advance(1.8);
        pet->Object()->Destroy();
        Advance(0.1);
        EXPECT_EQ(toy->State(), ToyState::Empty);
        pet = AnimalController::SpawnAdult({0, 0, -3}, UnicornTypes::SmallBlue, true, true);
        ASSERT_TRUE(pet);
    }
}

TEST_F(RidesTest, BedsGiveBackTheirSleepers) {
    auto* bed = Scene::Find<BedBehaviour>();
    CameraMovement::SetPosition(bed->Object()->Position().x, true);
    std::vector<BaseAnimalBehaviour*> sleepers = {pet};
    for (const UnicornTypes type : {UnicornTypes::SmallRosy, UnicornTypes::TallPinky})
        sleepers.push_back(AnimalController::SpawnAdult({-4, 0, -3}, type, true, true));
    EXPECT_TRUE(bed->TakeIn(sleepers[0], false));
    EXPECT_TRUE(bed->TakeIn(sleepers[1], true));
    EXPECT_FALSE(bed->TakeIn(sleepers[2], true)) << "it is for two";
    sleepers[2]->TakeManualControl();
    ASSERT_TRUE(Within(
        4, [&] { return PlayerDataManager::GetBedSeatActive(0, 0) && PlayerDataManager::GetBedSeatActive(1, 0); }));
    EXPECT_TRUE(sleepers[0]->IsSleeping());

    // One is called away for good, the other has slept enough.
    sleepers[1]->Object()->Destroy();
    Advance(0.1);
    EXPECT_TRUE(bed->IsSeatEmpty(1));
    EXPECT_FALSE(PlayerDataManager::GetBedSeatActive(1, 0));
    ASSERT_TRUE(Within(BedBehaviour::GetSleepTime() + 5, [&] { return IsWalkingOnFloor(*pet); }))
        << NameOf(pet->State());
    EXPECT_TRUE(bed->IsSeatEmpty(0));
    EXPECT_FALSE(PlayerDataManager::GetBedSeatActive(0, 0));
    EXPECT_FALSE(pet->IsSleeping());
    EXPECT_FALSE(bed->TakeIn(pet, true)) << "it has just slept";
    sleepers[2]->EndManualControl();
    EXPECT_TRUE(bed->TakeIn(sleepers[2], true));
}
