// Pets that talk to each other, their thought bubbles, and the pause before a pet uses the same kind of toy again.
#include "game/pets/MindBubble.h"
#include "game/world/BedBehaviour.h"
#include "game/world/toys/ToyBase.h"
#include "tests/game/pets/PetRoom.h"

using enum AnimalState;

// Meet is the core of the talking tests: it places two pets, reports a contact between them and
// leaves the rest to the game. MoveInTalkers must run first, because it fills the list of pets.
class CompanyTest : public PetRoom {
protected:
    // Moves three pets into the room and removes everything else that could attract them.
    void MoveInTalkers() {
        MoveIn(3);
        pets = AnimalController::Animals();
        CameraMovement::SetPosition(0, true);
        for (ToyBase* toy : Scene::FindAll<ToyBase>()) toy->Object()->Destroy();
        for (BedBehaviour* bed : Scene::FindAll<BedBehaviour>()) bed->Object()->Destroy();
        for (BaseAnimalBehaviour* pet : pets) {
            // Puts the next meal a million seconds away, so that hunger does not interrupt a talk.
            pet->minAdultEatTime = pet->maxAdultEatTime = 1e6;
            pet->InitStart(true, false);
        }
    }
    static void Meet(BaseAnimalBehaviour* one, BaseAnimalBehaviour* other, float x, Vector2 apart = {1, 0}) {
        for (BaseAnimalBehaviour* pet : {one, other}) {
            // Skip the pause in which a pet ignores other pets after a change of its state.
            const float quiet = std::exchange(pet->ignoreCollisionTime, 0.f);
            pet->SetState(Waiting);
            // The normal pause is restored at once, so that it applies again to state changes
            // during and after the talk.
            pet->ignoreCollisionTime = quiet;
        }
        one->SetPosition(OnFloor(x, 0));
        other->SetPosition(OnFloor(x + apart.x, apart.y));
        // Two steps without any time let the game take up the new positions and states before the
        // contact is reported.
        Advance(0);
        Advance(0);
        // The contact is reported to one pet alone, yet both must start talking.
        one->OnContactBegin({*one->sphereCollider, *other->sphereCollider, one->Position(), {-1, 0, 0}, 1});
    }
    static bool AreTalking(const BaseAnimalBehaviour* one, const BaseAnimalBehaviour* other) {
        return one->State() == Talking && other->State() == Talking;
    }

    std::vector<BaseAnimalBehaviour*> pets;
};

TEST_F(CompanyTest, TwoMeetingPetsTalkAndThenWalkOn) {
    MoveInTalkers();
    pets[2]->Object()->Hide();  // so that the third pet doesn't join the two
    int bubbles = 0;
    for (int round = 0; round < 10; round++) {
        SCOPED_TRACE(testing::Message() << "round " << round);
        // The second pet stands on the left in even rounds and on the right in odd ones, so both
        // directions are covered.
        Meet(pets[0], pets[1], 0, {round % 2 ? 1.f : -1.f, 0});
        ASSERT_TRUE(AreTalking(pets[0], pets[1]));
        // Both pets were placed at the same depth, so this small gap comes from the talk itself.
        EXPECT_NEAR(std::abs(pets[0]->Position().z - pets[1]->Position().z), 0.06f, 1e-3f);
        Advance(2.4);
        EXPECT_TRUE(AreTalking(pets[0], pets[1]));
        // Adds one for a round in which either pet shows a thought. Not every round needs one, but
        // at least three of the ten must have it.
        bubbles += pets[0]->mindBubble->IsShowing() || pets[1]->mindBubble->IsShowing();
        // Starts with the 2.4 s that have already passed, so the limit of 21 s applies to the
        // whole talk until both pets have stopped.
        double seconds = 2.4;
        for (; seconds < 30 && (pets[0]->State() == Talking || pets[1]->State() == Talking); seconds += 0.1)
            Advance(0.1);
        EXPECT_LT(seconds, 21);
    }
    EXPECT_GT(bubbles, 2);

    Meet(pets[0], pets[1], 0, {0.1f, 1});
    EXPECT_EQ(pets[0]->State(), Waiting) << "pets that stand one behind the other must not talk";
    pets[1]->SetState(Waiting);
    pets[0]->SetState(Dragging);
    // The contact is reported by hand, because Meet would first set both pets back to Waiting and
    // end the dragging.
    pets[0]->OnContactBegin({*pets[0]->sphereCollider, *pets[1]->sphereCollider, {}, {-1, 0, 0}, 1});
    EXPECT_EQ(pets[1]->State(), Waiting) << "a pet must not talk to a pet that the player carries";
}

TEST_F(CompanyTest, CollisionShowsOnAPetsFaceForAMoment) {
    BaseAnimalBehaviour* pet = MoveInAlone();
    PutInView(pet);
    const auto face = [pet] {
        return pet->animController->Skeleton()->Tracks().Current(int(AnimationTrack::Face))->Name();
    };
    pet->AnimalCollision();
    const std::string flinch = face();
    Advance(2);
    // The collision may change the face but not what the pet is doing, so it must be walking after
    // the face has returned to normal.
    EXPECT_EQ(pet->State(), Walking);
    EXPECT_NE(face(), flinch);
}

// When one of two talking pets leaves, for whatever reason, the other must walk on, and both must be able to talk to
// other pets.
TEST_F(CompanyTest, PetStopsTalkingWhenItsPartnerLeaves) {
    MoveInTalkers();
    for (int round = 0; round < 16; round++) {
        SCOPED_TRACE(testing::Message() << "round " << round);
        // The roles alternate, so the pet that received the contact leaves in eight rounds and its
        // partner in the other eight.
        BaseAnimalBehaviour* leaving = pets[round % 2];
        BaseAnimalBehaviour* left = pets[1 - round % 2];
        // Parks the third pet ten units from the meeting place, where it cannot join the first
        // talk.
        pets[2]->SetPosition(OnFloor(-8, 2));
        Meet(pets[0], pets[1], 2);
        ASSERT_TRUE(AreTalking(pets[0], pets[1]));
        Advance(2.3);
        leaving->SetState(GetBackUp);
        Advance(0);
        Meet(leaving, pets[2], -3);
        ASSERT_TRUE(AreTalking(leaving, pets[2]));
        // By now 4.7 s have passed since the first talk began, but 2.4 s since the second.
        // Anything left over from the first talk would show itself here.
        Advance(2.4);
        EXPECT_TRUE(AreTalking(leaving, pets[2])) << "the end of the first talk has also ended the second one";
        Advance(0.5);
        // The abandoned pet has had 2.9 s since its partner left, and must have stopped talking
        // without any help.
        EXPECT_NE(left->State(), Talking);
    }
}

TEST_F(CompanyTest, PetWhosePartnerIsDestroyedWalksOn) {
    for (const int gone : {0, 1, 0, 1, 0, 1}) {
        SCOPED_TRACE(testing::Message() << "destroyed pet at index " << gone);
        // New pets move in each round, because the round before has destroyed two of the three.
        MoveInTalkers();
        Meet(pets[0], pets[1], 2);
        ASSERT_TRUE(AreTalking(pets[0], pets[1]));
        Advance(0.5);
        pets[gone]->Object()->Destroy();
        pets[2]->Object()->Destroy();  // so that the remaining pet has no new partner to talk to
        Advance(5);
        EXPECT_NE(pets[1 - gone]->State(), Talking);
    }
}

TEST_F(CompanyTest, PetWaitsBeforeUsingTheSameKindOfToyAgain) {
    Scene::Build(R"({"objects": [{"name": "Pet", "CoolDownTimer": {}},
        {"name": "Swing", "ToyBase": {"toySnapPosition": ".", "toy_type": "RockingHorse"}}, {"name": "OtherSwing", "ToyBase": {"toySnapPosition": ".", "toy_type": "RockingHorse"}},
        {"name": "Slide", "ToyBase": {"toySnapPosition": ".", "toy_type": "Slide"}}, {"name": "Stone"},
        {"name": "Bed", "BedBehaviour": {}}, {"name": "OtherBed", "BedBehaviour": {"bedType": 1}}]})");
    auto* timer = Scene::Find<CoolDownTimer>();
    const auto mayUse = [&](const char* name) { return timer->IsCoolDownCompleteForObject(Scene::FindByName(name)); };
    struct Case {
        const char *left, *wanted;
        bool isFree;
    };
    // The kind decides, not the single object. Two toys with the same toy_type share a pause, all
    // beds count as one kind whatever their bedType, and Stone, which is neither toy nor bed,
    // starts no pause at all.
    for (const auto& [left, wanted, isFree] : {Case{"Swing", "Swing", false},
                                               {"Swing", "OtherSwing", false},
                                               {"Swing", "Slide", true},
                                               {"Swing", "Bed", true},
                                               {"Bed", "OtherBed", false},
                                               {"Bed", "Slide", true},
                                               {"Stone", "Stone", true}}) {
        timer->StartTimer(Scene::FindByName(left));
        EXPECT_EQ(mayUse(wanted), isFree) << "after leaving " << left << ", the pet wants " << wanted;
        timer->Reset();
        EXPECT_TRUE(mayUse(wanted));
    }

    // The usual pause lasts 2.5 s. After 2 + 0.4 s the swing is still refused, although it was
    // left just 0.4 s ago, and after 2.6 s it is free.
    timer->StartTimer(Scene::FindByName("Bed"));
    Advance(2);
    timer->StartTimer(Scene::FindByName("Swing"));  // doesn't reset the running timer, so only 0.5 s remain
    Advance(0.4);
    EXPECT_FALSE(mayUse("Swing"));
    Advance(0.2);
    EXPECT_TRUE(mayUse("Swing"));
    timer->StartTimer(Scene::FindByName("OtherSwing"), 60);
    Advance(59);
    EXPECT_FALSE(mayUse("Swing"));
    // One second of the 60 is still left here, so it is the destruction of the toy that ends the
    // pause.
    Scene::FindByName("OtherSwing")->Destroy();
    Advance(0.1);
    EXPECT_TRUE(mayUse("Swing"));
    timer->StartTimer(Scene::FindByName("Swing"));
    Advance(2.3);
    EXPECT_FALSE(mayUse("Swing")) << "the new pause must not include the time of the destroyed toy's pause";
}

TEST_F(CompanyTest, ThoughtBubbleDisappearsAfterTheGivenTime) {
    Scene::Build(R"({"objects": [{"template": "Pets/MindBubble"}]})");
    auto* bubble = Scene::Find<MindBubble>();
    bubble->displayTime = 2;
    const auto iconScale = [&] { return bubble->iconPlaceholder->Object()->LocalScale().x; };
    const auto size = [&] { return bubble->Object()->LocalScale().x; };
    const float milkScale = iconScale();
    Advance(0.1);
    EXPECT_EQ(size(), 0);
    struct Case {
        MindBubbleState state;
        // `time` is passed to `Show`. The bubble must then stay for `shownFor` seconds, or until `Hide` if that is 0.
        float time, shownFor;
    };
    using enum MindBubbleState;
    // A time of 0 stands for the bubble's own displayTime, set to 2 above. Growup and BabyEat get
    // a time of 1 but must ignore it and wait for Hide.
    for (const auto [state, time, shownFor] :
         {Case{Happy, 1, 1}, {AdultEat, 0, 2}, {Boombox, 3, 3}, {Heart, 1.5f, 1.5f}, {Growup, 1, 0}, {BabyEat, 1, 0}}) {
        SCOPED_TRACE(NameOf(state));
        bubble->Show(state, time);
        // Looks 0.1 s before the bubble should go, or after 20 s if it has to wait for Hide. The
        // check 0.2 s later then falls just behind the end.
        Advance(shownFor > 0 ? shownFor - 0.1 : 20);
        EXPECT_TRUE(bubble->IsShowing());
        EXPECT_NEAR(size(), bubble->maxScale, 0.06f);
        EXPECT_EQ(bubble->Get<TouchShape>()->IsOn(), state == Growup || state == BabyEat)
            << "only a bubble that waits for a tap or for milk may be touched";
        if (shownFor == 0) bubble->Hide();
        Advance(0.2);
        EXPECT_FALSE(bubble->IsShowing());
        // IsShowing already turns false when the bubble starts to go, so its size is checked after
        // enough time to shrink completely.
        Advance(3);
        EXPECT_EQ(size(), 0);
    }
    EXPECT_EQ(iconScale(), milkScale) << "the milk icon has changed its size after other icons were shown";
}
