// Skins that are created at run time, and the positions of their images.
#include <gmock/gmock.h>

#include "engine/skeleton/SkeletonMesh.h"

using testing::ElementsAre;

namespace glm {
// Stands in the namespace of vec2, where GoogleTest finds it by argument-dependent lookup, so
// failed comparisons show coordinates.
inline void PrintTo(const vec2& point, std::ostream* out) {
    *out << "(" << point.x << ", " << point.y << ")";
}
}  // namespace glm

namespace {

// Indices into the slots of the skeleton, so the order must match the list in the constructor
// below.
enum Slots { BOX, LID };

std::shared_ptr<Artwork> Picture(int width, int height, Vector2 pivot = {0.5f, 0.5f}) {
    return std::make_shared<Artwork>(std::make_shared<Texture>(width, height), pivot);
}

// The skeleton is a box of 200 × 200 pixels with a lid of 200 × 100 pixels on top. The lid's bone is upside down.
class Skins : public testing::Test {
protected:
    // The lid's own turn of 180 degrees cancels that of its bone, and its offset of -50 points
    // upwards there: 200 + 50 puts the centre at y = 250 and the image between 200 and 300.
    Skins() {
        data->bones = {{.name = "root"}, {.name = "lid", .parent = 0, .at = {0, 200}, .turn = 180}};
        data->slots = {{.name = "box", .bone = 0, .drawing = "box"}, {.name = "lid", .bone = 1, .drawing = "lid"}};
        standard->Set(BOX, "box", Drawing({0, 100}, 0, 200, 200));
        standard->Set(LID, "lid", Drawing({0, -50}, 180, 200, 100));
        data->skins = {standard};
    }

    static std::shared_ptr<SkinDrawing> Drawing(Vector2 at, float turn, int width, int height) {
        auto drawing = std::make_shared<SkinDrawing>();
        drawing->picture = Picture(width, height);
        drawing->place = Placement::Of(at, turn, {1, 1});
        return drawing;
    }

    // Returns the lower left and the upper right corner of a slot's image in pixels, or nothing if the slot is empty.
    static std::vector<Vector2> Corners(SkeletonPose& pose, int slot) {
        // Has to come before Build, so that a change of the pose, such as its scale, reaches the
        // corners.
        pose.PlaceBones();
        SkeletonMesh mesh;
        mesh.Build(pose);
        const auto points = mesh.CornersOf(slot);
        if (points.empty()) return {};
        // Turns units into pixels. Rounding removes float errors, so the tests can compare
        // exactly.
        return {glm::round(points.front().position * 100.f), glm::round(points.back().position * 100.f)};
    }

    std::shared_ptr<SkeletonData> data = std::make_shared<SkeletonData>();
    std::shared_ptr<Skin> standard = std::make_shared<Skin>("default");
};

}  // namespace

TEST_F(Skins, ChangeOfASharedSkinAffectsAllFigures) {
    auto shared = std::make_shared<Skin>("shared"), other = std::make_shared<Skin>("other");
    shared->Add(*standard);
    other->Add(*standard);
    SkeletonPose first(data), second(data), third(data);
    first.SetSkin(shared);
    second.SetSkin(shared);
    third.SetSkin(other);

    const auto glasses = Drawing({0, 0}, 0, 10, 10);
    // The poses already use the skin; they must pick up the new drawing without another call to
    // SetSkin.
    shared->Set(BOX, "box", glasses);
    EXPECT_EQ(first.Shown(BOX), glasses.get());
    EXPECT_EQ(second.Shown(BOX), glasses.get());
    EXPECT_EQ(third.Shown(BOX), standard->Get(BOX, "box").get());
}

TEST_F(Skins, TintingACopyLeavesTheOriginalWhite) {
    const auto copy = standard->Get(BOX, "box")->Copy();
    copy->color = CLEAR;
    EXPECT_EQ(standard->Get(BOX, "box")->color, WHITE);
}

TEST_F(Skins, ColourOfASkeletonSlotTintsTheImageInThatSlot) {
    standard->Get(BOX, "box")->color = {1, 0.5f, 1, 0.5f};
    SkeletonPose pose(data);
    pose.SetSlotColor(BOX, {0, 1, 1, 0.4f});
    pose.SetSlotDark(BOX, {1, 0, 0, 1});
    SkeletonMesh mesh;
    mesh.Build(pose);
    // The drawing's colour times the slot's, channel by channel: 1 × 0, 0.5 × 1, 1 × 1 and 0.5 ×
    // 0.4. The dark colour passes unchanged.
    EXPECT_EQ(mesh.CornersOf(BOX).front().light, Pixel::From({0, 0.5f, 1, 0.2f}));
    EXPECT_EQ(mesh.CornersOf(BOX).front().dark, Pixel::From({1, 0, 0, 1}));
}

TEST_F(Skins, SlotsWithoutAnImageInTheSkinShowTheDefaultSkin) {
    auto lid = std::make_shared<Skin>("lid");
    lid->Set(LID, "lid", Drawing({0, 0}, 0, 50, 50));
    SkeletonPose pose(data);
    pose.SetSkin(lid);
    EXPECT_EQ(pose.Shown(LID), lid->Get(LID, "lid").get());
    EXPECT_EQ(pose.Shown(BOX), standard->Get(BOX, "box").get());
}

TEST_F(Skins, CurrentSkinStaysWhenTheRequestedSkinDoesNotExist) {
    SkeletonPose pose(data);
    pose.SetSkin("default");
    EXPECT_THROW(pose.SetSkin("golden"), std::invalid_argument);
    EXPECT_EQ(pose.CurrentSkin(), standard);
}

TEST_F(Skins, ReplacementImageInASkinKeepsItsOwnSizeAndPivot) {
    auto dressed = std::make_shared<Skin>("dressed");
    const auto show = [&](int slot, const char* name, std::shared_ptr<Artwork> picture) {
        dressed->Set(slot, name, standard->Get(slot, name)->Showing(std::move(picture), nullptr));
    };
    show(BOX, "box", Picture(40, 60, {0.5f, 0}));
    show(LID, "lid", Picture(20, 20, {0, 0}));

    SkeletonPose pose(data);
    // Still the full size, since Showing returns a new drawing and leaves the one in the default
    // skin alone.
    EXPECT_THAT(Corners(pose, BOX), ElementsAre(Vector2(-100, 0), Vector2(100, 200)));
    EXPECT_THAT(Corners(pose, LID), ElementsAre(Vector2(-100, 200), Vector2(100, 300)));
    pose.SetSkin(dressed);
    // The pivot goes to the drawing's place at (0, 100). As it is the middle of the lower edge,
    // the image reaches 20 pixels to either side and 60 upwards.
    EXPECT_THAT(Corners(pose, BOX), ElementsAre(Vector2(-20, 100), Vector2(20, 160)));
    EXPECT_THAT(Corners(pose, LID), ElementsAre(Vector2(0, 250), Vector2(20, 270)));
    pose.scale.x = -1;
    // Mirroring negates x, so the second corner moves from 20 to -20 and lies left of the first.
    EXPECT_THAT(Corners(pose, LID), ElementsAre(Vector2(0, 250), Vector2(-20, 270)));
}

TEST_F(Skins, ReplacingTheTextureOfAMeshKeepsItsShape) {
    auto shape = std::make_shared<MeshShape>();
    shape->points = {{{0, 0}, 0, 1}, {{1, 1}, 1, 1}};
    shape->pulls = {{0, 1, {-30, 0}}, {0, 1, {30, 10}}};
    auto drawing = Drawing({0, 0}, 0, 60, 10);
    drawing->mesh = shape;
    standard->Set(BOX, "box", drawing->Showing(Picture(500, 500, {0.75f, 0.5f}), nullptr));

    SkeletonPose pose(data);
    // The corners come from the pulls, -30 to 30 and 0 to 10, whatever the picture's 500 pixels
    // and its pivot.
    EXPECT_THAT(Corners(pose, BOX), ElementsAre(Vector2(-30, 0), Vector2(30, 10)));
    SkeletonMesh mesh;
    mesh.Build(pose);
    // The new pivot lies 0.75 - 0.5 = 0.25 to the right of the middle, which moves the texture
    // point from 0 to 0.25.
    EXPECT_EQ(mesh.CornersOf(BOX).front().texturePoint, Vector2(0.25f, 0));
}
