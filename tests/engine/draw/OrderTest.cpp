// Checks which of several overlapping squares is drawn on top, by the colour of the pixel in the middle.
#include "tests/engine/draw/PictureRun.h"

using OrderTest = PictureRun;

struct OrderCase {
    std::string what, objects;
    Color top;
};

TEST_F(OrderTest, ObjectsAreSortedByTheirOrderValueFirstAndThenByDepth) {
    // The camera looks from z = -10, so a smaller z is nearer. Depths of children are relative to
    // their group: in the first group case, A is at 3 - 3 = 0 with order 9, yet B at 2 covers it,
    // because the group counts as a whole with order 0 and depth 3.
    const OrderCase CASES[] = {
        {"the square nearer to the camera", Square("A", RED, 0, 1) + Square("B", GREEN, 0, 2), RED},
        {"a higher order is more important than depth", Square("A", RED, 0, 1) + Square("B", GREEN, 1, 2), GREEN},
        {"a difference in depth of 0.0001", Square("A", RED, 0, 4.9999) + Square("B", GREEN, 0, 5), RED},
        {"the square created later, if order and depth are equal", Square("A", RED, 0, 1) + Square("B", GREEN, 0, 1),
         GREEN},
        {"a square behind the camera is drawn on top", Square("A", RED, 0, -50) + Square("B", GREEN, 0, 1), RED},
        {"a square in the camera's own plane is drawn on top", Square("A", RED, 0, -10) + Square("B", GREEN, 0, 1),
         RED},
        {"a mirrored square", Square("A", RED, 0, 1, R"(, "scale": [-1, 1, 1])") + Square("B", GREEN, 0, 2), RED},
        {"a group is sorted by its own depth", Group(0, 3, Square("A", RED, 9, -3)) + Square("B", GREEN, 0, 2), GREEN},
        {"squares within a group are sorted by their own order",
         Group(0, 1, Square("A", RED, 9, 0) + Square("C", BLUE, 0, -3)) + Square("B", GREEN, 0, 2), RED},
        {"a group within a group", Group(1, 5, Group(0, 0, Square("A", RED, 0, 0)) + Square("C", BLUE, 0, 1)), RED},
    };
    for (const OrderCase& one : CASES) {
        Show(one.objects);
        EXPECT_EQ(ColorAt(0, 0), one.top) << one.what;
    }
}

TEST_F(OrderTest, ChangedOrderTakesEffectInTheNextFrame) {
    Show(Group(0, 3, Square("A", RED, 0, 0)) + Square("B", GREEN, 0, 2));
    auto* group = Scene::Find<SortingGroup>();
    ASSERT_EQ(ColorAt(0, 0), GREEN);
    // There is no `Advance` after this or the later changes, so each new picture has to sort by
    // the current values.
    group->order = 1;
    EXPECT_EQ(ColorAt(0, 0), RED);
    group->SetOn(false);
    // Without its group, A counts by itself, with order 0 at depth 3, and is behind B at depth 2
    // again.
    EXPECT_EQ(ColorAt(0, 0), GREEN);
    Scene::FindByName("A")->Get<Renderer>()->SetOrder(1);
    EXPECT_EQ(ColorAt(0, 0), RED);
    // Once both squares are in one group, the group's order of 1 lifts both alike, and their own
    // orders decide: B with 0 covers A with -1.
    Scene::FindByName("B")->SetParent(group->Object());
    group->SetOn(true);
    Scene::FindByName("A")->Get<Renderer>()->SetOrder(-1);
    EXPECT_EQ(ColorAt(0, 0), GREEN);
}
