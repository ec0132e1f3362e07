#include "engine/draw/Line.h"

#include "tests/engine/draw/PictureRun.h"

using LineTest = PictureRun;

TEST_F(LineTest, LineHasRoundedCornersAndEnds) {
    // The line's points are world coordinates, so the object's position doesn't move them.
    Show(R"({"name": "Hose", "at": [50, 50, 0], "Line": {"points": [[-3, 0, 0], [0, 0, 0], [0, 3, 0]],
             "startWidth": 1, "endWidth": 1, "startColor": "#FF0000", "endColor": "#0000FF"}})");
    const auto isDrawn = [](float x, float y) { return ColorAt(x, y) != BLACK; };
    EXPECT_TRUE(isDrawn(-1.5f, 0.35f) && isDrawn(0.35f, 1.5f));
    EXPECT_FALSE(isDrawn(-1.5f, 0.65f) || isDrawn(0.65f, 1.5f));
    EXPECT_TRUE(isDrawn(0.25f, -0.25f) && isDrawn(-3.3f, 0.05f) && isDrawn(0.05f, 3.3f));
    EXPECT_FALSE(isDrawn(0.55f, -0.55f) || isDrawn(-3.45f, 0.45f) || isDrawn(-3.65f, 0.05f));
    EXPECT_GT(ColorAt(-2.9f, 0).r, 0.95f);
    EXPECT_GT(ColorAt(0, 2.9f).b, 0.95f);

    auto* line = Scene::Find<Line>();
    line->SetPoint(0, {-3, -4, 0});
    EXPECT_FALSE(isDrawn(-2.5f, 0));
    EXPECT_TRUE(isDrawn(-3, -4));
    // A line whose points are all equal draws nothing.
    line->SetPoints(std::vector<Vector3>(8, Vector3(1, 1, 0)));
    EXPECT_FALSE(isDrawn(1, 1));
}
