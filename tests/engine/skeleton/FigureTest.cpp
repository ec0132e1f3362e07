// `Figure`, the component that shows an animated skeleton in a scene.
#include "engine/skeleton/Figure.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "tests/engine/draw/PictureRun.h"
#include "tests/engine/draw/TestOverlay.h"

namespace {

// Shows a duck of about 1.7 × 2 units, centred at (0, 0.5).
class Figures : public PictureRun {
protected:
    // The fields go inside the Figure entry after the clip, so they must begin with a comma. The
    // place is the text of the coordinates, as in "50, 0".
    static Figure& Duck(const std::string& fields = "", const std::string& place = "0, 0") {
        Show(R"({"name": "Duck", "at": [)" + place + R"(], "Figure": {"skeleton": "Duckling", "skin": "yellow", )" +
             R"("clip": "idle")" + fields + "}},");
        return *Scene::FindByName("Duck")->Get<Figure>();
    }
    // The limit on blue rules out white, the one on green rules out the red table.
    static bool IsYellow(Color color) { return color.r > 0.9f && color.g > 0.7f && color.b < 0.7f; }
};

}  // namespace

class Rider : public Component {
public:
    std::string playedAtFirst;
    AUTHORED(Component)

protected:
    // Reads the first track, so the figure must have loaded its skeleton and started its clip by
    // now, though the scene lists Rider before Figure.
    void OnCreate() override { playedAtFirst = Get<Figure>()->Tracks().Current(0)->Name(); }
};

TEST_F(Figures, OtherComponentsCanUseTheSkeletonInTheirCreateCallback) {
    Show(R"({"name": "Duck", "Rider": {}, "Figure": {"skeleton": "Duckling", "clip": "waddle"}},)");
    EXPECT_EQ(Scene::FindByName("Duck")->Get<Rider>()->playedAtFirst, "waddle");
}

TEST_F(Figures, SwitchedOffFigureKeepsItsPose) {
    Figure& duck = Duck();
    Advance(0.5);
    EXPECT_TRUE(IsYellow(ColorAt(-0.3f, 0.45f)));
    duck.SetOn(false);
    const float time = duck.Tracks().Current(0)->Time();
    Advance(1);
    EXPECT_EQ(duck.Tracks().Current(0)->Time(), time);
    EXPECT_TRUE(IsYellow(ColorAt(-0.3f, 0.45f)));
    duck.Step(0.25f);
    EXPECT_NEAR(duck.Tracks().Current(0)->Time(), time + 0.25f, 1e-4);
}

TEST_F(Figures, FigureIsAnimatedWhileInvisible) {
    // At x = 50 the duck is out of view, yet its clip must run on so that it has the right pose
    // when it comes into view.
    Figure& duck = Duck("", "50, 0");
    EXPECT_FALSE(duck.Picture().IsSeen());
    Advance(1);
    EXPECT_NEAR(duck.Tracks().Current(0)->Time(), 1, 0.05);
    duck.Object()->SetX(0);
    Advance(0);
    EXPECT_TRUE(duck.Picture().IsSeen());
    EXPECT_TRUE(IsYellow(ColorAt(-0.3f, 0.45f)));
}

TEST_F(Figures, AnimationEventHandlerCanSafelyDestroyTheSkeleton) {
    // Without its own steps, the call to Step below is what triggers the event.
    Figure& duck = Duck(R"(, "stepsItself": false)");
    int heard = 0;
    duck.OnReached.Add([&](TrackEntry&, const std::string& event) {
        EXPECT_EQ(event, "step");
        heard++;
        // The figure is destroyed while Step is still delivering its event, so Step must not touch
        // it afterwards. The counter lives in the test and can still be read; duck cannot.
        duck.Object()->DestroyNow();
    });
    duck.Play("waddle", true);
    duck.Step(4);
    EXPECT_EQ(heard, 1);
    Advance(0.1);
    EXPECT_EQ(Scene::FindByName("Duck"), nullptr);
}

TEST_F(Figures, ObjectCarriedByABoneFollowsItInEveryFrame) {
    Show(R"({"name": "Duck", "at": [1, 0], "scale": [2, 2], "Figure": {"skeleton": "Duckling", "clip": "waddle"}},
            {"name": "Seat", "CarriedByBone": {"figure": "Duck", "bone": "head"}, "children": [{"name": "Pet"}]},)");
    Figure& duck = *Scene::FindByName("Duck")->Get<Figure>();
    SceneObject* seat = Scene::FindByName("Seat");
    // The bone governs x and y alone, so z must still reach 5.
    Tween::MoveZ(seat, 5, 0.5f);
    float lowest = 100, highest = -100;
    for (int frame = 0; frame < 60; frame++) {
        // Turns the duck round halfway, so the seat is also compared with the bone of a figure
        // that faces the other way.
        duck.Face(frame > 30);
        Advance(0);
        const Figure::Spot head = duck.SpotOf(duck.Data().Bone("head"));
        const Vector3 pet = seat->Child("Pet")->Position();
        EXPECT_LT(glm::distance(Vector2(pet), head.position), 1e-4);
        lowest = std::min(lowest, pet.y);
        highest = std::max(highest, pet.y);
    }
    // Without this, a head that did not move at all would pass the comparison above.
    EXPECT_GT(highest, lowest + 0.05f);
    EXPECT_FLOAT_EQ(seat->Position().z, 5);
    seat->Get<CarriedByBone>()->bone = "footNear";
    Advance(0);
    EXPECT_LT(seat->Position().y, 1);
}

TEST_F(Figures, ObjectCanBeDrawnBetweenTheBodyAndHeadOfASkeleton) {
    Figure& duck = Duck();
    SceneObject* table = SceneObject::Make("Table");
    // Smaller z is nearer to the viewer: the table at -0.5 covers the duck at 0, and the head,
    // once moved to -1, covers the table.
    table->SetPosition({0, 0.5f, -0.5f});
    auto* wood = table->Add<Mesh>();
    wood->SetPoints({{-2, -0.5f}, {2, -0.5f}, {-2, 1.5f}, {2, 1.5f}});
    wood->SetColor(RED);
    Advance(0);
    const auto body = [] { return ColorAt(-0.3f, 0.45f); };
    const auto head = [] { return ColorAt(-0.1f, 1.5f); };
    EXPECT_EQ(head(), RED);

    const auto parts = duck.SplitAt("head");
    ASSERT_EQ(parts.size(), 2u);
    parts[1]->SetLocalPosition({0, 0, -1});
    Advance(0);
    EXPECT_EQ(body(), RED);
    EXPECT_TRUE(IsYellow(head()));
    EXPECT_TRUE(duck.Picture().IsSeen());

    duck.Join();
    Advance(0);
    EXPECT_EQ(head(), RED);
    table->DestroyNow();
    EXPECT_TRUE(IsYellow(body()));
}

TEST_F(Figures, FigureOnACanvasIsMeasuredInPixels) {
    Show(R"({"name": "Canvas", "TestOverlay": {}, "children": [
                {"name": "Duck", "at": [50, 10], "Figure": {"skeleton": "Duckling", "clip": "waddle"}}]},)");
    Figure& duck = *Scene::FindByName("Duck")->Get<Figure>();
    // One unit of the skeleton's extents is 100 pixels on a canvas.
    EXPECT_FLOAT_EQ(duck.Picture().Bounds().height, duck.Data().extents.height * 100);

    const auto old = duck.Tracks().Current(0);
    duck.Restart(Assets::Load<SkeletonData>("SmallPet"), "smallSkins/smallBlue", "idle 1");
    EXPECT_EQ(duck.Tracks().Current(0)->Name(), "idle 1");
    EXPECT_EQ(old->Name(), "waddle");
    duck.Restart(Assets::Load<SkeletonData>("Duckling"), "yellow", "");
    // The head lies 24 pixels to the left of the duck's place at (50, 10) and 84 above it, that is
    // at (26, 94).
    const Vector2 head = duck.SpotOf(duck.Data().Bone("head")).position;
    EXPECT_LT(glm::distance(head, Vector2(50 - 24, 10 + 84)), 0.01f);
}
