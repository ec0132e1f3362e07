// Touches on every object of the main room and the arcade room: a swipe only scrolls the room, and a tap has an effect.
#include "engine/app/Aim.h"
#include "engine/physics/TouchShape.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/MainConfig.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/touch/InteractiveObject.h"
#include "game/minigames/ToyGift.h"
#include "game/world/SwellsWhenTapped.h"
#include "game/world/arcade/toys/LavaLampToy.h"
#include "game/world/toys/LooseToy.h"
#include "game/world/toys/ToyFerrisWheel.h"
#include "tests/game/FurnishedRoom.h"

class RoomFingersTest : public FurnishedRoom {
protected:
    RoomFingersTest() {
        Own(UnicornTypes::SmallBlue);
        Own(UnicornTypes::TallRetro);  // the lift is locked without this pet
        for (const char* key :
             {"ArcadeEntranceUnlocked", "BackstageVisited", "FirstTimeIntro", "tutorialMode", "MatchingMachineUnlocked",
              "MatchingMachine", "DanceFloorUnlocked", "DanceFloorSpawned"})
            SavedData::SetInt(key, 1);
        for (int i = 0; i < ToyGift::PlaceCount(); i++) SavedData::SetInt("SortedItemUnlocked" + std::to_string(i), 1);
        ComeBackAfter(1);
    }
    void Open(Scenes room, bool hasPresents) {
        // A present stands in the room as long as its thing hasn't been spawned, so the keys are 0
        // with presents and 1 without.
        for (const char* key : {"DressUpSpawned", "HairColoringSpawned"}) SavedData::SetInt(key, !hasPresents);
        SavedData::SetInt("Portal", int(hasPresents ? PortalStates::Unavailable : PortalStates::SpawnCoins));
        ComeBackAfter(1);
        MainConfig::EVENT_THEME = EventTheme::Christmas;  // at Christmas, the rooms contain the most objects
        Scene::Load(room);
        Advance(1);
    }

    // Objects that are picked up, dragged or pressed directly, so that a finger on them doesn't scroll.
    static bool IsTakenInHand(const TouchShape& shape) {
        // Parents are searched too, because the touch shape may belong to a child of the thing
        // that is picked up.
        return shape.GetInParents<BaseAnimalBehaviour>() || shape.GetInParents<ICollectable>() ||
               shape.GetInParents<LooseToy>() || shape.GetInParents<DraggableObject>();
    }
    // Moves the camera to the object and returns a pixel of the object that nothing covers.
    static std::optional<Vector2> PixelOf(const TouchShape& shape) {
        const Rect area = shape.Bounds();
        CameraMovement::SetPosition(area.Center().x, true);
        // Runs a frame without letting time pass, so that the pixels are computed for the camera's
        // new place.
        Advance(0);
        // Tries 25 points, beginning in the middle. For an area from (2, 1) that is 4 wide and 2
        // high, the first point is (4, 2) and the next one (3.2, 2). The result is empty if
        // something else lies on top at each of them.
        for (const float y : {0.5f, 0.7f, 0.3f, 0.9f, 0.1f})
            for (const float x : {0.5f, 0.3f, 0.7f, 0.1f, 0.9f}) {
                const Vector2 point = area.Min() + Vector2(x * area.width, y * area.height);
                const Vector2 pixel(Camera::Main()->ToScreen(Vector3(point, 0)));
                if (Pointers::Under(pixel) == shape.Object()) return pixel;
            }
        return {};
    }
    static void Tap(Vector2 pixel) {
        Touches::Press(1, pixel);
        Advance(0.1);
        Touches::Lift(1, pixel);
        Advance(0.1);
    }
    // Swipes sideways, so that the camera moves towards the room's centre. Returns how far it moved.
    static float Scroll(Vector2 pixel) {
        // The room follows the finger, so a swipe to the right moves the camera to the left. With
        // the camera at x = 5 the finger goes 300 pixels to the right, in ten steps of 30; at 0 or
        // below it goes to the left. Swiping towards the centre keeps the room's edge from
        // stopping the camera.
        const float before = CameraX(), way = before > 0 ? 30 : -30;
        Touches::Press(1, pixel);
        for (int step = 1; step <= 10; step++) {
            // Each step gets a frame of its own, so the swipe arrives as a movement and not as one
            // jump.
            Advance(0);
            Touches::Move(1, pixel + Vector2(way * float(step), 0));
        }
        Advance(0);
        Touches::Lift(1, pixel + Vector2(way * 10, 0));
        Advance(0.1);
        return std::abs(CameraX() - before);
    }
    static float CameraX() { return Camera::Main()->Object()->Position().x; }
};

TEST_F(RoomFingersTest, SwipeOnAnyObjectOnlyScrollsTheRoom) {
    for (const auto& [room, hasPresents] :
         {std::pair(Scenes::Room, true), {Scenes::Room, false}, {Scenes::ArcadeRoom, false}}) {
        Open(room, hasPresents);
        // Swiping lets the room run on, and objects may disappear meanwhile. The list is therefore
        // copied first, and each reference is checked before use.
        std::vector<Ref<TouchShape>> shapes;
        for (TouchShape* shape : TouchShape::Running()) shapes.emplace_back(shape);
        for (const Ref<TouchShape>& shape : shapes) {
            if (!shape || IsTakenInHand(*shape)) continue;
            const auto pixel = PixelOf(*shape);
            // A shape that is covered at all the points tried can't be touched there, so it is
            // skipped.
            if (!pixel) continue;
            const std::string path = shape->Object()->Path();
            EXPECT_GT(Scroll(*pixel), 2) << path;
            EXPECT_FALSE(PopupsManager::HasActivePopup()) << path;
            // Closes a popup that has opened against expectation, so that it doesn't cover the
            // objects that follow and make them fail too.
            PopupsManager::CloseActivePopup();
            // Ends the test at once, because the remaining shapes belong to the room that was
            // left.
            ASSERT_EQ(Scene::ActiveNumber(), int(room)) << path;
        }
    }
}

TEST_F(RoomFingersTest, EachObjectThatCanBeTappedReactsToATap) {
    const auto shop = [] { return PopupsManager::GetPopup(Popups::Shop)->Object()->IsShown(); };
    const struct {
        Scenes room;
        const char* thing;
        // Tells whether the thing has reacted. It is asked repeatedly for up to 5 s, so it must
        // only look and change nothing.
        std::function<bool()> hasAnswered;
    } ROWS[] = {
        {Scenes::Room, "HairColoring/Box", shop},
        {Scenes::Room, "FerrisWheel/Gondola3",
         [] { return Scene::Find<ToyFerrisWheel>()->animList->Skeleton()->Tracks().Current(0)->Name() == "turn"; }},
        {Scenes::Room, "Lift", [] { return Scene::ActiveNumber() == int(Scenes::ArcadeRoom); }},
        {Scenes::ArcadeRoom, "LavaLamp/Picture", [] { return Scene::Find<LavaLampToy>()->particles->IsPlaying(); }},
    };
    for (const auto& [room, thing, hasAnswered] : ROWS) {
        Open(room, true);
        const SceneObject* object = Aim::Find(thing);
        ASSERT_TRUE(object) << thing;
        // Computed again for each touch, because the swipe has moved the camera and a pet may now
        // stand in front of the thing.
        const auto pixel = [&] { return PixelOf(*object->GetInChildren<TouchShape>()).value(); };
        Scroll(pixel());
        // No reaction is expected, so this waits the full 5 s and would also notice a late one.
        EXPECT_FALSE(Within(5, hasAnswered)) << thing << " has reacted to a finger that scrolled the room";
        // Input is off only during the tap itself. The wait comes after it is on again, so a tap
        // that was merely postponed would be noticed.
        InputManager::DisableInput();
        Tap(pixel());
        InputManager::EnableInput();
        EXPECT_FALSE(Within(5, hasAnswered)) << thing << " has reacted while input was off";
        bool answers = false;
        for (int taps = 0; taps < 3 && !answers; taps++) {  // a pet that walks past may catch the first tap
            Tap(pixel());
            answers = Within(5, hasAnswered);
        }
        EXPECT_TRUE(answers) << thing;
    }
}

TEST_F(RoomFingersTest, DoorsWardrobesAndMachinesGrowBrieflyWhenTapped) {
    for (const UnicornTypes type : {UnicornTypes::SmallChonky, UnicornTypes::SmallMint, UnicornTypes::PegasieGinger})
        Own(type);
    for (const auto& [room, doors] : {std::pair(Scenes::Room, 4u), {Scenes::ArcadeRoom, 2u}}) {
        Open(room, false);
        // The room is loaded without presents, and the number of things found is checked first,
        // since the loop would pass without testing anything if there were none.
        const auto all = Scene::FindAll<SwellsWhenTapped>();
        EXPECT_EQ(all.size(), doors);
        for (const SwellsWhenTapped* door : all) {
            // A reference, so that the checks below read the current size. The size at rest is
            // copied before the tap.
            const float& size = door->Get<HoverFeedback>()->scaleByZ->scaleMultiplier;
            const float atRest = size;
            Tap(PixelOf(*door->Get<TouchShape>()).value());
            // The thing must grow by more than 3 %, for example from 1 to above 1.03, and be back
            // at its old size a second later.
            EXPECT_TRUE(Within(0.3, [&] { return size > 1.03f * atRest; })) << door->Object()->Path();
            Advance(1);
            EXPECT_NEAR(size, atRest, 0.001) << door->Object()->Path();
        }
    }
}
