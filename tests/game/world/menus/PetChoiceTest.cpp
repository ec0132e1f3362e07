// The boards on which the player chooses a pet.
#include "game/world/menus/UIAnimalSelection.h"
#include "tests/game/world/menus/MenuRoom.h"

// Fills the save with pets, opens the pet choice overlay and drives it with touches, then checks
// which pets, boards and arrows can be seen. OpenWith numbers the pets by their place in the shop,
// so a test can work out which pet sits on which seat. Boards and seats are looked up by their
// path in the scene. BeginDrag leaves the last touch position in a shared field that EndDrag lifts
// from, so the two have to be called in this order.
class PetChoiceTest : public MenuRoom {
protected:
    PetChoiceTest() { EnterWith({UnicornTypes::SmallBlue}); }

    // Pets are numbered in the order of the shop.
    static UnicornTypes Pet(int number) { return UnicornSpawnData::All()[number]->unicornType; }
    static void OpenWith(int pets) {
        // Pets given by an earlier call stay owned. With 0 the loop does nothing, and the call
        // just reopens the overlay for the current save.
        for (int i = 0; i < pets; i++) {
            Own(Pet(i));
            SavedData::SetInt(std::string(NameOf(Pet(i))) + "Number", i);
        }
        UIAnimalSelection::OpenOverlay([] {});
        Advance(0.5);
    }
    static SceneObject* OnBoards(const std::string& path) { return At("PetChoice/Overlay/Boards/" + path); }
    static UIAnimalSelectionBtn& Seat(const std::string& path) { return *OnBoards(path)->Get<UIAnimalSelectionBtn>(); }
    static bool IsSeen(const std::string& path) {
        // Being shown is not enough: an object squeezed to half its height or less counts as
        // unseen. The absolute value lets an upside-down scale count too.
        return OnBoards(path)->IsShown() && std::abs(OnBoards(path)->LocalScale().y) > 0.5f;
    }
    // The pets are on boards that slide sideways. Returns the number of the visible board, or 0 while the boards move.
    static int BoardAtRest() {
        std::vector<int> shown;
        for (int i = 1; i <= 4; i++)
            if (IsSeen("Board" + std::to_string(i))) shown.push_back(i);
        if (shown.size() != 1) return 0;
        // A single visible board can still be sliding, so its middle must also lie within one
        // pixel of x = 640.
        return std::abs(MiddleOf(OnBoards("Board" + std::to_string(shown[0]))).x - 640) < 1 ? shown[0] : 0;
    }
    static void BeginDrag(float pixels) {
        Touches::Press(0, {640, 400});
        Advance(0);
        // The first move of 30 pixels starts the drag without shifting the board; the second adds
        // the wanted distance. For -40 the finger goes to 610 and then 570, and the board moves by
        // 40 pixels.
        for (const float way : {std::copysign(30.f, pixels), std::copysign(30.f, pixels) + pixels}) {
            Touches::Move(0, finger = {640 + way, 400});
            Advance(0);
        }
    }
    static void EndDrag() {
        Touches::Lift(0, finger);
        Advance(1);
    }
    static inline Vector2 finger;
};

TEST_F(PetChoiceTest, ChosenPetIsPassedToTheActivity) {
    OpenWith(3);
    Tap(At("PetChoice/Overlay/Return"));
    OpenMenu();
    Tap(InMenu("ActivitiesButton"));
    Tap(InMenu("ActivitiesTab/DressUp"));
    Tap(At("PetChoice/Overlay/Return"), 1);
    EXPECT_EQ(Scene::ActiveName(), "Room");

    Tap(InMenu("ActivitiesTab/DressUp"));
    // Three pets are owned, so the fourth seat is empty and must not select anything.
    Tap(OnBoards("Board1/Pet4"), 1);
    EXPECT_FALSE(AnimalSelection::TryGetSelectedAnimal()) << "a tap on an empty seat has selected a pet";
    // Two seats are tapped together, and the first one must win: Pet3 holds the pet with index 2.
    TapBoth(OnBoards("Board1/Pet3"), OnBoards("Board1/Pet1"));
    EXPECT_EQ(Scene::ActiveName(), "DressUp");
    ASSERT_TRUE(AnimalSelection::TryGetSelectedAnimal());
    EXPECT_EQ(AnimalSelection::TryGetSelectedAnimal()->selectedUnicornType, Pet(2));
    EXPECT_EQ(AnimalSelection::TryGetSelectedAnimal()->selectedUnicornCategory, UnicornCategory::Small);
}

TEST_F(PetChoiceTest, EachBoardHoldsTwelvePets) {
    for (const auto& [pets, boards] : {std::pair{1, 1}, {12, 1}, {13, 2}, {41, 4}}) {
        SCOPED_TRACE(testing::Message() << "number of pets: " << pets);
        OpenWith(pets);
        EXPECT_EQ(BoardAtRest(), 1);
        EXPECT_FALSE(IsSeen("Left"));
        EXPECT_EQ(IsSeen("Right"), boards > 1);
        // Four drags are more than the three needed to reach a fourth board, so this also checks
        // that the boards stop at the last one.
        for (int i = 0; i < 4; i++) {
            BeginDrag(-200);
            EndDrag();
        }
        EXPECT_EQ(BoardAtRest(), boards);
        EXPECT_EQ(IsSeen("Left"), boards > 1);
        EXPECT_FALSE(IsSeen("Right"));
        // Seats count from 1 on each board. For 41 pets, 40 % 12 + 1 gives Pet5 on Board4; for 12
        // pets, 11 % 12 + 1 gives Pet12 on Board1.
        const std::string last = "Board" + std::to_string(boards) + "/Pet" + std::to_string((pets - 1) % 12 + 1);
        EXPECT_EQ(Seat(last).Type(), Pet(pets - 1));
        EXPECT_FALSE(AnimalSelection::TryGetSelectedAnimal()) << "a drag has selected a pet";
    }
}

TEST_F(PetChoiceTest, BoardSpringsBackAfterAShortDrag) {
    OpenWith(41);
    BeginDrag(-40);
    EXPECT_NEAR(MiddleOf(OnBoards("Board1")).x, 600, 1);
    EndDrag();
    EXPECT_EQ(BoardAtRest(), 1);
    // There is no board to the left of the first one, so even a long drag to the right has to end
    // where it began.
    BeginDrag(300);
    EndDrag();
    EXPECT_EQ(BoardAtRest(), 1);

    Tap(OnBoards("Right"), 1);
    EXPECT_EQ(BoardAtRest(), 2);
    // The short wait leaves the slide from the second board to the third unfinished, so that the
    // drag catches it midway.
    Tap(OnBoards("Right"), 0.4);
    BeginDrag(200);
    Advance(1);
    EXPECT_TRUE(IsSeen("Board2")) << "the board has disappeared when a drag interrupted its movement";
    EndDrag();
    EXPECT_EQ(BoardAtRest(), 2);
    Tap(OnBoards("Left"), 1);
    EXPECT_EQ(BoardAtRest(), 1);
}

TEST_F(PetChoiceTest, NewPetTakesTheFirstFreePlace) {
    OpenWith(3);
    // Turning the second pet back into an egg frees its seat, while the third pet has to keep its
    // own.
    Own(Pet(1), AnimalLifeTypes::Egg);
    OpenWith(0);
    EXPECT_FALSE(Seat("Board1/Pet2").IsSet());
    Own(UnicornTypes::PegasieBee);
    OpenWith(0);
    EXPECT_EQ(Seat("Board1/Pet1").Type(), Pet(0));
    EXPECT_EQ(Seat("Board1/Pet2").Type(), UnicornTypes::PegasieBee);
    EXPECT_EQ(Seat("Board1/Pet2").figure->Skeleton()->skeleton, Assets::Load<SkeletonData>("WingedPet"));
    EXPECT_EQ(Seat("Board1/Pet3").Type(), Pet(2));
}

TEST_F(PetChoiceTest, PetIsAnimatedOnlyWhileItIsPressed) {
    OpenWith(1);
    const auto movesWithin = [](double seconds) {
        const SkeletonPose& pose = Seat("Board1/Pet1").figure->Skeleton()->Pose();
        const Placement before = pose.BoneAt(pose.Data().Bone("head"));
        Advance(seconds);
        const Placement after = pose.BoneAt(pose.Data().Bone("head"));
        // A change in either the position or the direction of the head bone counts as movement.
        return before.at != after.at || before.up != after.up;
    };
    EXPECT_FALSE(movesWithin(0.3));
    Touches::Press(0, MiddleOf(OnBoards("Board1/Pet1")));
    EXPECT_TRUE(movesWithin(0.3));
    Touches::Cancel(0);
    // Gives the pet a moment to come to rest after the cancelled touch before its stillness is
    // measured.
    Advance(0.1);
    EXPECT_FALSE(movesWithin(0.3));
}
