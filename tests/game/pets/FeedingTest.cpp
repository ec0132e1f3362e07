// Feeding: apples and milk are dragged from the interface to a pet.
#include "game/dance/floor/room/ItemBoombox.h"
#include "game/pets/HudItems.h"
#include "tests/game/FurnishedRoom.h"

// Plays fingers that drag items from the interface into the room, and checks who accepts them. A
// test first writes the saved data, then enters the room, and only then looks up the pets and
// items, which exist from that moment on. Drops go through one shared helper that turns a place in
// the room into pixels, so the camera is usually moved first to bring the target into view. The
// outcome is read from the states of pets, newborns and items, and from counters in the saved
// data.
class FeedingTest : public FurnishedRoom {
protected:
    static void Drag(const ItemBehaviour& item, Vector3 to) {
        // The item belongs to the interface, so its position is already in pixels, while `to` is a
        // point in the room and must be projected. The finger aims 0.5 above `to`, and a caller
        // that wants to hit a point exactly has to subtract that.
        const Vector2 start(item.Object()->Position()), end(Camera::Main()->ToScreen(to + Vector3(0, 0.5f, 0)));
        Touches::Press(1, start);
        Advance(0.1);
        EXPECT_EQ(item.State(), ItemState::Dragging);
        // Six frames of equal steps; the last one is at `end`, so the item is already over the
        // target when the finger is lifted.
        for (int i = 1; i <= 6; i++) {
            Touches::Move(1, start + (end - start) * (float(i) / 6));
            Advance(0);
        }
        Touches::Lift(1, end);
        Advance(0.05);
    }

    // Saves a newborn with this number and status.
    static void SaveNewborn(UnicornTypes type, int id, AnimalBabyStatus status) {
        // The number links the records: the type's name leads to the number, and the number is the
        // suffix of the keys that describe the newborn. Two newborns in one test therefore need
        // different numbers.
        const std::string number = std::to_string(id);
        Own(type, AnimalLifeTypes::Newborn);
        SavedData::SetInt(std::string(NameOf(type)) + "Number", id);
        SavedData::SetString("babyType" + number, "Newborn");
        SavedData::SetInt("babyState" + number, int(AnimalBabyState::CanInteract));
        SavedData::SetInt("babyStatus" + number, int(status));
    }
    // Finds eggs as well as newborns. With several babies of one type it returns the first, and
    // with none it returns nullptr.
    static BaseBabyBehaviour* Baby(UnicornTypes type) {
        for (BaseBabyBehaviour* baby : AnimalController::BabyAnimals())
            if (baby->Data().type == type) return baby;
        return nullptr;
    }
};

TEST_F(FeedingTest, OnlyHungryPetsAreFed) {
    using enum UnicornTypes;
    // The tests of the wiggling bottle and of the hint hand leave this value unset.
    SavedData::SetInt("Tutorial_show_milk_bottle", 1);
    Own(SmallBlue);
    Own(SmallSnowy, AnimalLifeTypes::Egg);
    SavedData::SetInt("SmallSnowyNumber", 9);
    SaveNewborn(SmallRosy, 7, AnimalBabyStatus::Hungry);
    SaveNewborn(SmallMint, 8, AnimalBabyStatus::Sleep);
    Enter();
    CameraMovement::SetPosition(0, true);
    Advance(0.1);
    const auto& apple = *Scene::Find<ItemFoodBox>();
    const auto& milk = *Scene::Find<ItemMilkBottle>();

    BaseBabyBehaviour *hungry = Baby(SmallRosy), *napping = Baby(SmallMint), *egg = Baby(SmallSnowy);
    // The newborn is hungry, so only the kind of food can be the reason for a refusal.
    Drag(apple, hungry->Position());
    EXPECT_EQ(hungry->Status(), AnimalBabyStatus::Hungry) << "a newborn must not eat apples";
    Drag(milk, napping->Position());
    EXPECT_EQ(napping->Status(), AnimalBabyStatus::Sleep);
    Drag(milk, egg->Position());
    EXPECT_EQ(egg->Status(), AnimalBabyStatus::Idle);
    Drag(milk, hungry->Position());
    EXPECT_EQ(hungry->Status(), AnimalBabyStatus::Eat);
    // The newborn is still drinking from the drop above. The counter of newborn 7 must stay at 1,
    // which shows that the second bottle was not counted.
    Drag(milk, hungry->Position());
    EXPECT_EQ(SavedData::GetInt("feedToGrowCounter7"), 1) << "a newborn that is drinking must not take a second bottle";

    BaseAnimalBehaviour* pet = AnimalController::Animals().front();
    // Resets the pet before a drop, since it may have walked away or changed its state after the
    // previous one. The frame at the end lets the new place take effect before it is used as a
    // target.
    const auto bringPet = [&] {
        pet->SetState(AnimalState::Waiting);
        pet->SetPosition({-5, RoomRestrictions::GetYFromZ(-3), -3});
        Advance(0);
    };
    bringPet();
    Drag(milk, pet->Position());
    EXPECT_NE(pet->State(), AnimalState::Eating) << "a grown pet must not drink milk";
    bringPet();
    Drag(apple, pet->Position());
    EXPECT_EQ(pet->State(), AnimalState::Eating);
    // The meal has to end before the pet is sent to bed.
    EXPECT_TRUE(Within(15, [&] { return pet->State() != AnimalState::Eating; }));

    ASSERT_TRUE(Scene::Find<BedBehaviour>()->TakeIn(pet, true));
    // Being taken in isn't instant, so the apple is dropped only once the pet is fully in bed.
    ASSERT_TRUE(Within(4, [&] { return pet->animalBedState == AnimalBedState::Equipped; }));
    Drag(apple, pet->Position());
    EXPECT_EQ(pet->State(), AnimalState::InBed) << "a sleeping pet must not be fed";
}

// Finger 2 holds an item during the whole pass, while finger 1 feeds a newborn and taps the egg.
TEST_F(FeedingTest, NewbornsAndEggsReactWhileTheOtherHandHoldsAnItem) {
    using enum UnicornTypes;
    SavedData::SetInt("Tutorial_show_milk_bottle", 1);
    PlayerDataManager::Boomboxes.Set({BoomboxType::Flower});
    Own(SmallBlue);
    Own(SmallSnowy, AnimalLifeTypes::Egg);
    SavedData::SetInt("SmallSnowyNumber", 9);
    SaveNewborn(SmallRosy, 7, AnimalBabyStatus::Hungry);
    SaveNewborn(SmallMint, 8, AnimalBabyStatus::Hungry);
    Enter();
    CameraMovement::SetPosition(0, true);
    // Counts over both passes, because the egg's saved counter keeps growing: it must be 1 after
    // the first pass and 2 after the second.
    int taps = 0;
    // Each pass has its own newborn, because the one fed in the first pass may still be drinking
    // in the second.
    for (const auto& [item, newborn] : {std::pair<ItemBehaviour*, UnicornTypes>{Scene::Find<ItemFoodBox>(), SmallRosy},
                                        {Scene::Find<ItemBoombox>(), SmallMint}}) {
        Touches::Press(2, Vector2(item->Object()->Position()));
        Advance(0.1);
        ASSERT_EQ(item->State(), ItemState::Dragging);
        Drag(*Scene::Find<ItemMilkBottle>(), Baby(newborn)->Position());
        EXPECT_EQ(Baby(newborn)->Status(), AnimalBabyStatus::Eat);
        // A short tap on the egg, made while finger 2 still holds the item.
        Touches::Press(1, Vector2(Camera::Main()->ToScreen(Baby(SmallSnowy)->Position() + Vector3(0, 0.5f, 0))));
        Advance(0.1);
        Touches::Lift(1, {});
        EXPECT_EQ(SavedData::GetInt("tapToHatchCounter9"), ++taps);
        Touches::Lift(2, {});
        // Leaves time for the items to settle before the next pass takes the milk again.
        Advance(1.1);
    }
}

// The newborn is hungry but doesn't eat apples, so it must not swallow the drop that the grown pet
// could use.
TEST_F(FeedingTest, AppleDroppedOnANewbornFeedsTheGrownPetBehindIt) {
    Own(UnicornTypes::SmallBlue);
    SaveNewborn(UnicornTypes::SmallRosy, 7, AnimalBabyStatus::Hungry);
    Enter();
    const Vector3 inFront = Baby(UnicornTypes::SmallRosy)->Position();
    CameraMovement::SetPosition(inFront.x, true);
    BaseAnimalBehaviour* pet = AnimalController::Animals().front();
    pet->SetState(AnimalState::Waiting);
    // Half a unit deeper than the newborn at the same x, so that the two overlap on the screen.
    // The height is taken from the floor at the new depth.
    pet->SetPosition({inFront.x, RoomRestrictions::GetYFromZ(inFront.z + 0.5f), inFront.z + 0.5f});
    Advance(0);
    Drag(*Scene::Find<ItemFoodBox>(), inFront);
    EXPECT_EQ(pet->State(), AnimalState::Eating);
}

TEST_F(FeedingTest, MilkDroppedOnANewbornsThoughtBubbleFeedsTheNewborn) {
    SavedData::SetInt("Tutorial_show_milk_bottle", 1);
    Own(UnicornTypes::SmallBlue);
    SaveNewborn(UnicornTypes::SmallRosy, 7, AnimalBabyStatus::Hungry);
    Enter();
    MindBubble* wish = AnimalController::Animals().front()->mindBubble;
    wish->Show(MindBubbleState::AdultEat);
    const Sprite& icon = *wish->iconPlaceholder;
    // The picture's width times its scale must be about 90, whatever the size of the picture
    // itself.
    EXPECT_NEAR(icon.Picture()->Width() * icon.Object()->LocalScale().x, 90, 1);

    BaseBabyBehaviour* baby = Baby(UnicornTypes::SmallRosy);
    // With the newborn's own touch shape switched off, only its thought bubble can receive the
    // milk.
    baby->Get<TouchShape>()->SetOn(false);
    CameraMovement::SetPosition(baby->Position().x, true);
    Drag(*Scene::Find<ItemMilkBottle>(), baby->mindBubble->iconPlaceholder->Object()->Position());
    EXPECT_EQ(baby->Status(), AnimalBabyStatus::Eat);
}

// The newborn sleeps and so can't take the milk either. The bottle is dropped where the grown
// pet's bubble is, first before the bubble was shown and then while it is shown.
TEST_F(FeedingTest, GrownPetNeverTakesMilk) {
    SavedData::SetInt("Tutorial_show_milk_bottle", 1);
    Own(UnicornTypes::SmallBlue);
    SaveNewborn(UnicornTypes::SmallRosy, 7, AnimalBabyStatus::Sleep);
    Enter();
    CameraMovement::SetPosition(0, true);
    BaseAnimalBehaviour* pet = AnimalController::Animals().front();
    const auto dropOverItsHead = [&] {
        pet->SetState(AnimalState::Waiting);
        pet->SetPosition({-5, RoomRestrictions::GetYFromZ(-3), -3});
        Advance(0);
        const Vector3 bubble = pet->mindBubble->iconPlaceholder->Object()->Position();
        // Cancels the 0.5 that `Drag` adds, so that the finger ends exactly on the icon.
        Drag(*Scene::Find<ItemMilkBottle>(), bubble - Vector3(0, 0.5f, 0));
        return pet->State();
    };
    EXPECT_NE(dropOverItsHead(), AnimalState::Eating)
        << "a grown pet whose thought bubble was never shown must not drink milk";
    pet->mindBubble->ShowCustom(pet->mindBubble->icons[0]);
    Advance(0.5);
    EXPECT_NE(dropOverItsHead(), AnimalState::Eating);
}

// The item's slot reaches close to the edge of the screen, where a dragged object scrolls the
// room. Holding the item there must not move the camera until the finger has been elsewhere.
TEST_F(FeedingTest, DraggedItemScrollsTheRoomOnlyAfterLeavingItsSlot) {
    PlayerDataManager::Boomboxes.Set({BoomboxType::Flower});
    Own(UnicornTypes::SmallBlue);
    Enter();
    CameraMovement::SetPosition(0, true);
    const auto cameraX = [] { return Camera::Main()->Object()->Position().x; };
    const Vector2 atTheEdge{1230, Scene::Find<ItemBoombox>()->Object()->Position().y};
    Touches::Press(1, atTheEdge);
    // A whole second at the edge, after which the camera must still be exactly at 0.
    Advance(1);
    EXPECT_EQ(Scene::Find<ItemBoombox>()->State(), ItemState::Dragging);
    EXPECT_EQ(cameraX(), 0);
    // Leaves the slot and comes back to the same pixel. The place is the same as before, so only
    // the excursion can explain that the room now scrolls.
    Touches::Move(1, {1000, 400});
    Advance(0.1);
    Touches::Move(1, atTheEdge);
    Advance(0.3);
    EXPECT_GT(cameraX(), 0.5f);
}

TEST_F(FeedingTest, AppleIsTakenByTheBasketToo) {
    Own(UnicornTypes::SmallBlue);
    Enter();
    const auto& apple = *Scene::Find<ItemFoodBox>();
    const Rect basket = apple.Object()->Parent()->Get<Rectangle>()->Bounds();
    // Fractions of the basket's size, chosen near its borders rather than at its centre. In a
    // basket 200 pixels wide, 0.05 is 10 pixels from the left border.
    for (const Vector2 place : {Vector2(0.5f, 0.1f), {0.05f, 0.4f}, {0.95f, 0.4f}}) {
        const Vector2 pixel = basket.Min() + place * basket.Size();
        Touches::Press(1, pixel);
        Advance(0.1);
        EXPECT_EQ(apple.State(), ItemState::Dragging) << place.x << ", " << place.y;
        Touches::Lift(1, pixel);
        Advance(1.1);
    }
}

// The bottle's scale must exceed 1.1 at some moment within eight seconds. Taking it has to restore
// scale and angle exactly, whatever phase of the wiggle was interrupted.
TEST_F(FeedingTest, FirstBottleWigglesUntilItIsTaken) {
    SaveNewborn(UnicornTypes::SmallBlue, 0, AnimalBabyStatus::Hungry);
    Enter();
    const auto& milk = *Scene::Find<ItemMilkBottle>();
    ASSERT_TRUE(Within(8, [&] { return milk.Object()->LocalScale().x > 1.1f; }));
    // Drops the milk high in the air, away from the newborn, so that it isn't drunk.
    Drag(milk, Vector3(0, 4, 0));
    EXPECT_EQ(milk.Object()->LocalScale().x, 1);
    EXPECT_EQ(milk.Object()->Angles().z, 0);
}

TEST_F(FeedingTest, HintHandShowsHowToFeedTheFirstNewborn) {
    SaveNewborn(UnicornTypes::SmallBlue, 0, AnimalBabyStatus::Hungry);
    Enter();
    const auto& milk = *Scene::Find<ItemMilkBottle>();
    const SceneObject& hand = *milk.hintHand->Object();
    const BaseBabyBehaviour& baby = *Baby(UnicornTypes::SmallBlue);
    // Measures on the screen, in pixels and without depth. The newborn's place has to be projected
    // before it is passed in, the bottle's doesn't.
    const auto distanceTo = [&](Vector3 pixel) { return glm::distance(Vector2(hand.Position()), Vector2(pixel)); };
    const auto isSeen = [&] { return hand.LocalScale().x > 0.9f; };
    ASSERT_TRUE(Within(5, isSeen));
    EXPECT_LT(distanceTo(milk.Object()->Position()), 150);
    // The hand starts near the bottle and must come close to the newborn within three seconds, so
    // the test sees the movement and not just a hand that appears.
    EXPECT_TRUE(Within(3, [&] { return distanceTo(Camera::Main()->ToScreen(baby.Position())) < 100; }));
    Drag(milk, Vector3(0, 4, 0));
    EXPECT_FALSE(isSeen()) << "the hint must disappear when the player drags the milk";
    // The milk was dropped in the air and the newborn is still hungry, so the hint has to come
    // back.
    EXPECT_TRUE(Within(5, isSeen));
    Drag(milk, baby.Position());
    // Runs for the full 40 seconds unless the hand shows up, far longer than the 5 seconds in
    // which it came back before.
    EXPECT_FALSE(Within(40, isSeen)) << "the hint must not return after the newborn has drunk";
}

TEST_F(FeedingTest, BottleReturnsAfterEachMeal) {
    SavedData::SetInt("Tutorial_show_milk_bottle", 1);
    Own(UnicornTypes::SmallRosy);
    SaveNewborn(UnicornTypes::SmallBlue, 0, AnimalBabyStatus::Hungry);
    Enter();
    const auto& milk = *Scene::Find<ItemMilkBottle>();
    // Remembered before the first meal, as the bottle must return to exactly this place each time.
    const Vector3 home = milk.Object()->Position();
    const BaseBabyBehaviour& baby = *Baby(UnicornTypes::SmallBlue);
    CameraMovement::SetPosition(baby.Position().x, true);
    for (int meal = 1; meal <= baby.feedToGrowCount; meal++) {
        // Both must be ready: the newborn has finished the last meal, and the bottle is no longer
        // in use.
        ASSERT_TRUE(Within(30, [&] { return baby.CanEat() && milk.State() == ItemState::None; }));
        EXPECT_TRUE(milk.img->IsOn());
        Touches::Press(1, Vector2(home));
        Advance(0.1);
        Touches::Move(1, Vector2(Camera::Main()->ToScreen(baby.Position() + Vector3(0, 0.5f, 0))));
        // The finger is still down here, so touching the newborn with the bottle is enough to feed
        // it.
        ASSERT_TRUE(Within(2, [&] { return baby.Status() == AnimalBabyStatus::Eat; }));
        Advance(0.2);
        EXPECT_EQ(milk.Object()->Position(), home)
            << "the bottle has not returned while the finger still touches the newborn";
        Touches::Lift(1, {});
        // The bottle stays visible as long as more meals are needed. If three are needed, it is on
        // after the first and second and off after the third.
        EXPECT_EQ(milk.img->IsOn(), meal < baby.feedToGrowCount);
    }
}
