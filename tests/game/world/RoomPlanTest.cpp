// Checks the layout of the main room: every object stays within its rectangle, and no rectangle covers another. New
// places in the scene and new toys are checked automatically.
#include "engine/physics/TouchShape.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/Figure.h"
#include "game/core/MainConfig.h"
#include "game/world/World.h"
#include "tests/game/FurnishedRoom.h"

// The constructor enters the room and turns each entry of SIZES into an area in `furniture`, in
// the same order, so index i means the same object in both. The tests then compare these areas
// with each other through ExpectApart, or with the parts that are really drawn and touchable
// through ExpectWithin.
class RoomPlanTest : public FurnishedRoom {
protected:
    // The name has to match an object in the room, since Place looks it up. For toys it is also
    // compared with the item name and completes the template path "Toys/<name>".
    struct Size {
        std::string_view name;
        float width, height;
    };
    // Width and height of the area that each object covers while a pet uses it. The object's position is in the middle
    // of the area's lower edge.
    // clang-format off
    static constexpr Size SIZES[] = {
        {"BallPitSlide", 7, 5}, {"Slingshot", 5, 5}, {"Tree", 5, 5}, {"Seesaw", 6, 3}, {"JumpRope", 4, 4},
        {"Drums", 4, 3}, {"Piano", 6, 3}, {"DanceFloor", 10, 4.5}, {"Trampoline", 3, 3.7}, {"ClothesMachine", 3, 3.5},
        {"DressUp", 3, 3.5}, {"MatchingMachine", 5, 5}, {"Swing", 4, 3.5}, {"ChristmasTree", 2.6, 2.6},
        {"FairyIsland", 3, 2.5}, {"Bed", 5, 3}, {"Slide", 5, 3}, {"HairColoring", 3, 3.5}, {"Lift", 3, 3.5},
        {"Portal", 4, 5}, {"TrophyShelf", 4, 5}, {"Skate", 8, 1}, {"Bathtub", 4, 4}, {"Treadmill", 4, 3},
        {"BallPit", 5, 5}, {"Volleyball", 7, 4}, {"BubbleMachine", 4, 4}, {"FerrisWheel", 6, 5.3},
    };
    // clang-format on
    static constexpr float SLACK = 0.1f, HAIR = 0.001f;

    // A rectangle in world x and y. Depth is dropped, so two objects count as overlapping even if
    // one stands far behind the other.
    struct Area {
        std::string name;
        Vector2 low, high;

        // HAIR lets rectangles share an edge despite rounding. The gap widens the test only
        // sideways. With x from 0 to 4 and from 4.3 to 8, a gap of 0.5 gives 4.3 - 0.5 + 0.001 =
        // 3.801 < 4, an overlap if the heights also meet; without a gap, 4.301 < 4 fails and they
        // are apart.
        bool Overlaps(const Area& other, float gap = 0) const {
            return low.x - gap + HAIR < other.high.x && other.low.x - gap + HAIR < high.x &&
                   low.y + HAIR < other.high.y && other.low.y + HAIR < high.y;
        }
    };
    // The foot is the middle of the lower edge: foot (10, 1) with size (4, 3) gives the corners
    // (8, 1) and (12, 4).
    static Area Standing(std::string_view name, Vector3 foot, Vector2 size) {
        return {std::string(name), Vector2(foot) - Vector2(size.x / 2, 0), Vector2(foot) + Vector2(size.x / 2, size.y)};
    }

    RoomPlanTest() {
        MainConfig::EVENT_THEME = EventTheme::Christmas;  // the room is fullest at Christmas
        // The theme has to be set before this call, because the room is filled while it is
        // entered.
        Enter();
        // Place reads `toys`, so this has to be set before the loop below.
        toys = Scene::Find<ItemsDisplayBase>();
        for (const Size& size : SIZES)
            furniture.push_back(Standing(size.name, Place(size.name)->Position(), {size.width, size.height}));
    }

    // The children of the toy display are searched first, so an object of the same name elsewhere
    // in the scene can't take a toy's place. A missing object throws, which lets callers use the
    // result without a null check.
    SceneObject* Place(std::string_view name) const {
        SceneObject* place = toys->Object()->Child(name);
        if (!place) place = Scene::FindByName(name);
        if (!place) throw std::runtime_error("the room has no place for " + std::string(name));
        return place;
    }
    // The rectangles of all children of this object, each centred on its child.
    std::vector<Area> Hanging(std::string_view group, Vector2 size) const {
        std::vector<Area> areas;
        // Standing expects the lower edge, so the centre is moved down by half the height: a
        // painting at y 4 with height 1.2 gets the foot 3.4 and covers y 3.4 to 4.6.
        for (const SceneObject* each : Place(group)->Children())
            areas.push_back(Standing(each->Name(), each->Position() - Vector3(0, size.y / 2, 0), size));
        return areas;
    }
    // The area that the figure covers now. The bounds of its image are larger, since they include all skins and room
    // for movement.
    static Rect CoveredBy(Figure& figure) {
        SkeletonMesh mesh;
        figure.Step(0);
        mesh.Build(figure.Pose());
        // Both corners start at the object's own position. The result therefore always includes
        // that point, and a figure without any corners gives an empty rectangle there.
        Vector2 low(figure.Object()->Position()), high = low;
        for (int slot = 0; slot < std::ssize(figure.Data().slots); slot++)
            for (const Vertex& corner : mesh.CornersOf(slot)) {
                // Mesh corners are relative to the figure, while the planned areas are in world
                // coordinates.
                const Vector2 point(figure.Object()->ToWorld(Vector3(corner.position, 0)));
                low = glm::min(low, point);
                high = glm::max(high, point);
            }
        return Rect::Between(low, high);
    }
    // Compares each pair once, since k stays below i. Expectations don't stop the test, so one run
    // names all overlapping pairs.
    static void ExpectApart(const std::vector<Area>& areas, float gap = 0) {
        for (size_t i = 0; i < areas.size(); i++)
            for (size_t k = 0; k < i; k++)
                EXPECT_FALSE(areas[i].Overlaps(areas[k], gap)) << areas[i].name << " overlaps " << areas[k].name;
    }
    // Parts may stick out by 0.1 to the left, to the right and at the top, but by 0.5 at the
    // bottom: in a frame that starts at y 0, a part may begin at y -0.5.
    static void ExpectWithin(const Rect& part, const Area& frame, const SceneObject& object) {
        const bool isWithin = part.x >= frame.low.x - SLACK && part.x + part.width <= frame.high.x + SLACK &&
                              // An object's front feet may be slightly below its rectangle.
                              part.y >= frame.low.y - 5 * SLACK && part.y + part.height <= frame.high.y + SLACK;
        EXPECT_TRUE(isWithin) << object.Path() << " leaves its rectangle: it covers x " << part.x << " to "
                              << part.x + part.width << ", y " << part.y << " to " << part.y + part.height;
    }

    ItemsDisplayBase* toys = nullptr;
    // Keep the order of SIZES: FurnitureIsNotLargerThanPlanned pairs this list with its own by
    // index.
    std::vector<Area> furniture;
};

TEST_F(RoomPlanTest, NoObjectCoversAnother) {
    // Furniture needs half a unit of free space at its sides. The small hanging things are added
    // only afterwards, because they may come closer as long as nothing overlaps.
    ExpectApart(furniture, 0.5f);
    std::vector<Area> all = furniture;
    for (const auto& more :
         {Hanging("Paintings", {1.6, 1.2}), Hanging("TuneSpots", {1, 1}), Hanging("Lanterns", {1, 1})})
        all.insert(all.end(), more.begin(), more.end());
    ExpectApart(all);
    for (const Area& area : all) EXPECT_TRUE(area.low.y >= -2.5f && area.high.y <= 6.5f) << area.name;
    // All furniture shares the same depth.
    for (const Size& size : SIZES) EXPECT_NEAR(Place(size.name)->Position().z, 3, 0.01) << size.name;
    EXPECT_EQ(World::Instance()->matchingMachinePosition, Place("MatchingMachine")->Position());
}

TEST_F(RoomPlanTest, FurnitureNeverCoversEggsGiftsOrMusicNotes) {
    const std::vector<float>& eggs = Scene::Find<AnimalController>()->eggPositions;
    // The loop below picks eggs by fixed indexes, so a changed number of eggs must stop the test
    // here.
    ASSERT_EQ(eggs.size(), 30u);
    std::vector<Area> all = Hanging("TuneSpots", {1, 1});
    for (size_t i = 0; i < eggs.size(); i++) {
        // Indexes 13 to 28 are left out. Eggs 0 to 12 and 29 remain, which makes 14 areas.
        const bool isOverflow = i >= 13 && i < 29;
        // The egg list holds only x. The height is that of the floor at depth -2.
        const Vector3 foot(eggs[i], RoomRestrictions::GetYFromZ(-2), 0);
        if (!isOverflow) all.push_back(Standing("egg " + std::to_string(i), foot, {1.4, 1.7}));
    }
    for (const auto& item : toys->items)
        all.push_back(Standing("gift of " + item.itemName, item.gameObject->Child("GiftPos")->Position(), {1.5, 1.5}));
    all.insert(all.end(), furniture.begin(), furniture.end());
    // All pairs are compared, so eggs, gifts and music spots must also keep clear of each other.
    ExpectApart(all);
}

TEST_F(RoomPlanTest, ToysAreAddedNextToEachOther) {
    // Toys are added alternately: to the left of the wardrobe, and to the right of the lift.
    float edge[] = {Place("DressUp")->Position().x - 1.5f, Place("Lift")->Position().x + 1.5f};
    // Starting at 0 forces the first toy on the left to a negative x and the first on the right to
    // a positive one.
    float last[] = {0, 0};
    for (size_t i = 0; i < toys->items.size(); i++) {
        // Only the toy box may lack a planned size. It is skipped, but its index still counts for
        // the alternation between the sides.
        const auto frame = std::ranges::find(furniture, toys->items[i].itemName, &Area::name);
        if (frame == furniture.end()) {
            EXPECT_EQ(toys->items[i].itemName, "ToyBox")
                << "add the size of " << toys->items[i].itemName << " to SIZES";
            continue;
        }
        const bool isRight = i % 2;
        // Multiplying by `side` mirrors the left half, so that larger always means further out. On
        // the left, a toy at x -20 after one at -12 is compared as 20 > 12.
        const float side = isRight ? 1 : -1, x = toys->items[i].gameObject->Position().x;
        EXPECT_GT(side * x, side * last[isRight]) << frame->name;
        // Measures from the outermost edge so far to the toy's inner edge. With a left edge at -10
        // and a toy that ends at -18, the distance is 8, which is allowed.
        EXPECT_LT(side * ((isRight ? frame->low.x : frame->high.x) - edge[isRight]), 12) << frame->name;
        last[isRight] = x;
        // The edge only ever moves outwards.
        edge[isRight] = isRight ? std::max(edge[1], frame->high.x) : std::min(edge[0], frame->low.x);
    }
}

TEST_F(RoomPlanTest, FurnitureIsNotLargerThanPlanned) {
    std::vector<SceneObject*> things;
    for (const Area& frame : furniture) {
        // Toys of the display are measured on a fresh copy of their template and not on the object
        // that stands in the room. The matching machine gets the same treatment below; other
        // furniture is measured itself.
        const SceneObject* toy = toys->Object()->Child(frame.name) ? Template::Find("Toys/" + frame.name) : nullptr;
        if (frame.name == "MatchingMachine") toy = World::Instance()->matchingMachineTemplate;
        // Copies are put at the original's position, so the planned area applies to them
        // unchanged.
        things.push_back(toy ? toy->CopyAt(Place(frame.name)->Position()) : Place(frame.name));
    }
    Advance(0.5);
    for (size_t i = 0; i < things.size(); i++) {
        // The close button of the matching machine's hint may overlap other furniture, because it is only shown for a
        // short time.
        const SceneObject* close = things[i]->Child("Hint/Close");
        // Accepts parts that are switched on and belong to this object, except for the close
        // button and anything below it.
        const auto isOf = [&](const Component* part) {
            return part->IsOn() && part->Object()->IsUnder(things[i]) && !(close && part->Object()->IsUnder(close));
        };
        // Fully transparent sprites and shadows may leave the rectangle.
        for (const Sprite* part : Scene::FindAll<Sprite>())
            if (isOf(part) && part->GetColor().a > 0 && part->Object()->Name() != "Shadow")
                ExpectWithin(part->Bounds(), furniture[i], *part->Object());
        for (Figure* figure : Scene::FindAll<Figure>())
            if (isOf(figure)) ExpectWithin(CoveredBy(*figure), furniture[i], *figure->Object());
        // Touch shapes are held to the same limits, so that a toy doesn't catch touches meant for
        // its neighbour.
        for (const TouchShape* shape : Scene::FindAll<TouchShape>())
            if (isOf(shape)) ExpectWithin(shape->Bounds(), furniture[i], *shape->Object());
    }
}

// Furniture fills half of the screen, so it must not block scrolling. Only the slingshot may, while it is aimed.
TEST_F(RoomPlanTest, NoLargeObjectBlocksScrolling) {
    SavedData::SetInt("Portal", int(PortalStates::SpawnCoins));
    for (const char* key : {"DressUpSpawned", "HairColoringSpawned", "BackstageVisited"}) SavedData::SetInt(key, 1);
    // The unlock flags are numbered by the toy's index in the display. They are written before the
    // restart below, so that the new session starts with them.
    for (size_t i = 0; i < toys->items.size(); i++) SavedData::SetInt("SortedItemUnlocked" + std::to_string(i), 1);
    ComeBackAfter(1);
    for (const Scenes room : {Scenes::Room, Scenes::ArcadeRoom}) {
        Scene::Load(room);
        Advance(1);
        for (const TouchShape* shape : Scene::FindAll<TouchShape>(true)) {
            // Both sides have to exceed 2.5: a long, flat shape of 8 by 1 isn't large.
            const bool isLarge = shape->Bounds().width > 2.5f && shape->Bounds().height > 2.5f;
            if (!isLarge || shape->Object()->Name() == "Hint") continue;
            EXPECT_TRUE(shape->Get<IScrollsRoom>()) << shape->Object()->Path();
        }
    }
}

TEST_F(RoomPlanTest, BackgroundAndFloorCoverTheLargestRoom) {
    const auto isPaintedAt = [](float x) {
        // A tile with a picture counts as covering 6 units to each side of its position: one at x
        // 12 covers 6 to 18. Tiles without a picture cover nothing.
        return std::ranges::any_of(Scene::FindByName("Backdrop")->Child("Tiles")->Children(), [x](SceneObject* tile) {
            return tile->Get<Sprite>()->Picture() && std::abs(tile->Position().x - x) <= 6;
        });
    };
    // Shows that the background ends somewhere before the room is widened; otherwise the checks
    // below would prove little.
    EXPECT_FALSE(isPaintedAt(-60) || isPaintedAt(60));
    Own(UnicornTypes::SmallPeach);
    ComeBackAfter(1);
    Enter();
    BaseAnimalBehaviour* pet = AnimalController::Animals().front();
    const auto xOf = [](const auto& item) { return item.gameObject->Position().x; };
    // The display is looked up again because `toys` was found before the restart.
    const auto [left, right] = std::ranges::minmax(Scene::Find<ItemsDisplayBase>()->items, {}, xOf);
    for (const float end : {xOf(left), xOf(right)}) {
        World::Instance()->ExtendRoomWidth(end);
        // RoomWidthLeft is a distance, so the left wall is at its negative value.
        for (float x = -World::RoomWidthLeft(); x <= World::RoomWidthRight(); x++)
            EXPECT_TRUE(isPaintedAt(x)) << "no background at x " << x << ": add a tile to Backdrop.json";
        // The pet is put 3 units beyond the toy, away from the middle: a toy at -40 gives -43.
        pet->SetPosition({end + std::copysign(3.f, end), 0.2f, 0});
        Advance(1);
        EXPECT_TRUE(IsOnFloor(*pet)) << end;
    }
}
