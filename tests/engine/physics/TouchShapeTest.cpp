// Finding touch shapes at a point, in a box, or along a line.
#include "engine/draw/Mesh.h"
#include "engine/draw/SortingGroup.h"
#include "tests/engine/physics/PhysicsTest.h"

// Each test builds its own shapes and searches for them right away. Only the rolling ball test
// advances the physics, through `Steps`.
class TouchShapes : public PhysicsTest {
protected:
    static SceneObject* MakeBox(std::string name, Vector3 position) {
        SceneObject* object = SceneObject::Make(std::move(name));
        object->SetPosition(position);
        object->Add<TouchBox>()->size = {2, 2};
        return object;
    }
    static std::string FrontAt(Vector2 point) {
        // `Front` gives null when no shape lies at the point. The name "nobody" then stands for
        // the empty result, so that a case can expect it like any other name.
        TouchShape* front = TouchShape::FindAt(point).Front();
        return front ? front->Object()->Name() : "nobody";
    }
};

TEST_F(TouchShapes, FrontmostShapeIsFound) {
    SceneObject* pet = MakeBox("Pet", {0, 0, -2});
    SceneObject* door = MakeBox("Door", {0, 0, 3});
    SceneObject* toy = MakeBox("Toy", {0, 0, 0});
    // Each change stays in force for the cases after it, so the order of the entries matters. The
    // toy's shape, for example, is switched off in the fifth case and never switched on again,
    // which is why the last case finds nobody once the door is destroyed and the pet has shrunk.
    struct {
        const char* what;
        std::function<void()> change;
        const char* front;
    } cases[] = {
        {"the pet has the smallest z", [] {}, "Pet"},
        {"the pet was moved just before the search",
         [&] {
             // No step runs between the move and the search, so the search itself must take up the
             // new position. With the pet at x = 5, the toy at z = 0 lies before the door at z =
             // 3.
             pet->SetPosition({5, 0, -2});
         },
         "Toy"},
        {"the toy is hidden", [&] { toy->Hide(); }, "Door"},
        {"the toy is shown again", [&] { toy->Show(); }, "Toy"},
        {"the toy's shape is switched off", [&] { toy->Get<TouchBox>()->SetOn(false); }, "Door"},
        {"the door becomes a trigger, which can still be touched", [&] { door->Get<TouchBox>()->trigger = true; },
         "Door"},
        {"pet and door have the same z, and the door is drawn later",
         [&] {
             // Brings the pet back over the searched point at the door's z, so that depth no
             // longer decides between the two.
             pet->SetPosition({0, 0, 3});
         },
         "Door"},
        {"the pet is drawn with a higher order", [&] { pet->Add<Mesh>()->SetOrder(1); }, "Pet"},
        {"the pet is in a group that is drawn below the door", [&] { pet->Add<SortingGroup>()->order = -1; }, "Door"},
        {"the door is being destroyed", [&] { door->Destroy(); }, "Pet"},
        {"the pet's shape is too small for the finger",
         [&] {
             pet->Get<TouchBox>()->size = {0.1f, 0.1f};
         },
         "nobody"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        c.change();
        EXPECT_EQ(FrontAt({0.5f, 0.5f}), c.front);
    }
}

TEST_F(TouchShapes, HoleIsNotPartOfThePolygon) {
    SceneObject* canvas = SceneObject::Make("Canvas");
    TouchPolygon* polygon = canvas->Add<TouchPolygon>();
    // The outline is a ring of 24 corners, 15 degrees apart and 10 from the centre.
    for (int i = 0; i < 24; i++)
        polygon->corners.push_back(10.f *
                                   Vector2(std::cos(i * glm::pi<float>() / 12), std::sin(i * glm::pi<float>() / 12)));
    polygon->hollows = {{{-2, -2}, {2, -2}, {2, 2}, {-2, 2}}};
    // Mirroring and a quarter turn map both the ring and the square hole onto themselves, so the
    // expected results are those of the unturned shape. The mirroring does reverse the direction
    // in which the corners run.
    canvas->SetLocalScale({-1, 1, 1});
    canvas->SetAngles({0, 0, 90});
    EXPECT_TRUE(polygon->Contains({5, 5}));
    EXPECT_FALSE(polygon->Contains({1, 1}));
    // This point is about 12.7 from the centre and thus outside the ring, although it lies within
    // the square that encloses it.
    EXPECT_FALSE(polygon->Contains({9, 9}));
    EXPECT_TRUE(TouchShape::FindInBox({0, 0}, {1, 1}).empty())
        << "a box inside the polygon's hole has found the polygon";
    EXPECT_EQ(TouchShape::FindInBox({2, 0}, {1, 1}).size(), 1u)
        << "a box across the edge of the polygon's hole has not found the polygon";
    // The hole's edges are 2 from the centre, so a radius of 2.1 just reaches the solid part.
    EXPECT_EQ(TouchShape::FindInCircle({0, 0}, 2.1f).size(), 1u);
}

TEST_F(TouchShapes, SearchInARectangleReturnsTouchShapesFromFrontToBack) {
    // The centres run from x = 0 to 0.7, so all eight boxes overlap the searched area. Their z
    // rises with `i`, and every second one is in layer 1, which makes four there.
    for (int i = 0; i < 8; i++) MakeBox("Neighbour", {0.1f * float(i), 0, float(i)})->SetLayer(i % 2);
    MakeBox("Door", {1, 1, 20});
    const FoundShapes all = TouchShape::FindInBox({0.5f, 0.5f}, {0.5f, 0.5f});
    ASSERT_EQ(all.size(), 9u);
    EXPECT_EQ(all[8]->Object()->Name(), "Door");
    EXPECT_EQ(TouchShape::FindInBox({0.5f, 0.5f}, {0.5f, 0.5f}, {.maximum = 5}).size(), 5u);
    EXPECT_EQ(TouchShape::FindAt({0.5f, 0.5f}, {.layers = LayerBit(1)}).size(), 4u);
}

TEST_F(TouchShapes, SearchAlongALineFindsTheNearestShapeFirst) {
    SceneObject* circle = SceneObject::Make("Circle");
    circle->SetPosition({5, 0, 0});
    circle->Add<TouchCircle>()->radius = 1;
    MakeBox("Box", {2, 0, 0});
    const FoundShapes met = TouchShape::FindAlong({0, 0}, {10, 0});
    ASSERT_EQ(met.size(), 2u);
    // The circle was made first, but it begins at x = 4, beyond the box around x = 2. Distance
    // along the line must decide, not age.
    EXPECT_EQ(met.Front()->Object()->Name(), "Box");
    EXPECT_TRUE(TouchShape::FindAlong({0, 3}, {10, 3}).empty());
    EXPECT_NEAR(circle->Get<TouchCircle>()->Closest({5, 9}).y, 1, 1e-5);
    EXPECT_NEAR(met.Front()->Closest({2.5f, 9}).x, 2.5, 1e-5);
}

TEST_F(TouchShapes, RollingBallStaysOnTheGroundWhenTheGroundLineIsReplaced) {
    SceneObject* ground = SceneObject::Make("Ground");
    TouchLine* line = ground->Add<TouchLine>();
    const auto height = [](float x) { return 0.3f * std::sin(x); };
    // Fills the line with 1024 points, 0.1 apart, from `from` to about 102 further right. The
    // heights depend on x alone, so a replaced line follows the same hills and differs only in
    // where its points lie.
    const auto hills = [&](float from) {
        line->points.clear();
        for (int i = 0; i < 1024; i++) line->points.push_back({from + 0.1f * float(i), height(from + 0.1f * float(i))});
    };
    hills(-50);
    SceneObject* runner = MakeBall("Runner", true, Moving::Dynamic, false, {0, 1, 0});
    runner->Get<FlatBody>()->gravity = true;
    runner->Get<FlatBody>()->drag = 2;
    for (int i = 0; i < 400; i++) {
        // Starting 50 to the left of the ball keeps it near the middle of the new line, far from
        // both ends.
        if (i % 50 == 0) hills(runner->Position().x - 50);
        runner->Get<FlatBody>()->AddForce({6, 0, 0});
        Steps(1);
        ASSERT_GT(runner->Position().y, height(runner->Position().x) + 0.4f)
            << "the ball sank into the ground in step " << i;
    }
    EXPECT_GT(runner->Position().x, 5);
    EXPECT_GT(Ear(runner).Heard("stay Ground"), 340) << "the ball hops instead of rolling";
}
