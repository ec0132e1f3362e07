/*
 * Plays short animation clips, written as JSON, on a toy with two children, and compares the
 * objects with values worked out by hand. Each test starts a clip by name, advances the game and
 * reads back position, angle, scale, visibility or picture. The animator writes to its objects
 * while a clip runs, so tests also check who wins when code or a tween writes to the same object.
 * Most tests share one set of clips, and one replaces it before playing.
 */
#include "engine/draw/Animator.h"

#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Graphic.h"
#include "tests/TestRun.h"

namespace {

// Each key starts with its time in seconds, followed by the values and perhaps a kind of easing.
// Parts are found by name below the animator's object, and "." is that object itself. Blink states
// a length of 1 because its last key is at 0.5 already.
constexpr auto CLIPS = R"({
    "Slide": {"then": "Bounce", "parts": {
        "Seat": {"at": [[0, 0, 2, "Linear"], [1, 4, 0]], "turn": [[0, 0, "Linear"], [0.5, 90]]}}},
    "Bounce": {"parts": {"Seat": {"scale": [[0, 1, 1], [0.2, 1.5, 0.5], [0.4, 1, 1]]}}},
    "Wheel": {"loop": true, "parts": {".": {"turn": [[0, 0, "Linear"], [1, 720]]}}},
    "Blink": {"length": 1, "parts": {"Light": {"shown": [[0, false], [0.5, true]]}}},
    "Empty": {}
})";

class AnimatorTest : public TestRun {
protected:
    AnimatorTest() {
        toy = SceneObject::Make("Toy");
        seat = SceneObject::Make("Seat", toy);
        light = SceneObject::Make("Light", toy);
        // Clips give x and y, so the 7 in z must survive them, while both nines are overwritten.
        seat->SetLocalPosition({9, 9, 7});
        animator = toy->Add<Animator>();
        animator->clips = MotionSet::FromText(CLIPS, "test");
    }
    SceneObject *toy, *seat, *light;
    Animator* animator;
};

void ExpectNear(Vector3 found, Vector3 expected) {
    // Time moves in whole frames. In one frame Slide moves the seat by about 0.07, so 0.1 allows
    // for being one frame off.
    EXPECT_LT(glm::distance(found, expected), 0.1f) << found.x << ", " << found.y;
}

TEST_F(AnimatorTest, NextClipStartsWhenTheFirstOneHasEnded) {
    animator->Play("Slide");
    Advance(0.5);
    ExpectNear(seat->LocalPosition(), {2, 1, 7});
    EXPECT_NEAR(seat->LocalAngles().z, 90, 3);
    Advance(0.45);
    EXPECT_EQ(animator->Playing(), "Slide");
    // At 1.15 seconds Slide is over and Bounce has run for about 0.15, with the scale close to its
    // peak of 1.5 at 0.2.
    Advance(0.2);
    EXPECT_EQ(animator->Playing(), "Bounce");
    EXPECT_EQ(seat->LocalPosition(), Vector3(4, 0, 7)) << "the finished clip has not set its last position exactly";
    EXPECT_GT(seat->LocalScale().x, 1.2f);
    Advance(0.5);
    // Bounce names no next clip, so it remains the current one after its end, with its last values
    // in place.
    EXPECT_EQ(animator->Playing(), "Bounce");
    EXPECT_TRUE(animator->IsOver());
    EXPECT_EQ(seat->LocalScale(), Vector3(1));
}

TEST_F(AnimatorTest, ObjectKeepsThePositionSetByCodeUnlessAnAnimationIsPlaying) {
    // Starts Slide, lets prepare change something, then moves the seat by hand. The result is true
    // if the animator has overwritten that position. The animator is switched on first because an
    // earlier call may have left it off.
    const auto touched = [&](const std::function<void()>& prepare) {
        animator->SetOn(true);
        animator->Play("Slide");
        Advance(0.2);
        prepare();
        seat->SetLocalPosition({-5, -5, 0});
        Advance(0.1);
        return seat->LocalPosition() != Vector3(-5, -5, 0);
    };
    EXPECT_TRUE(touched([] {}));
    EXPECT_FALSE(touched([&] { animator->SetOn(false); }));
    EXPECT_FALSE(touched([&] { animator->Play("Empty"); }));
    EXPECT_FALSE(touched([&] { animator->Play("Missing"); }));
    EXPECT_EQ(animator->Playing(), "");
    // Slide and Bounce take 1.4 seconds together, so both are over after 2.
    EXPECT_FALSE(touched([&] { Advance(2); })) << "a finished clip still moves its objects";
}

TEST_F(AnimatorTest, TweensOverrideAnimatedValues) {
    animator->Play("Slide");
    Tween::MoveLocal(seat, {-1, -1, 0}, 0.1f);
    Advance(0.1);
    // Slide alone would have the seat near (0.4, 1.8) by now.
    EXPECT_EQ(seat->LocalPosition(), Vector3(-1, -1, 0));
}

TEST_F(AnimatorTest, ClipLoopsUntilAnotherOneIsPlayed) {
    animator->Play("Wheel");
    Advance(5.125);
    // Five loops are full turns, and the remaining 0.125 seconds give 0.125 * 720 = 90 degrees.
    // One frame turns the wheel by 12 degrees, hence the tolerance of 13.
    EXPECT_NEAR(toy->LocalAngles().z, 90, 13);
    EXPECT_FALSE(animator->IsOver());
    animator->Play("Blink");
    Advance(0.1);
    EXPECT_FALSE(light->IsShown());
    Advance(0.5);
    EXPECT_TRUE(light->IsShown());
    // A length is the stated one or else the time of the last key. The clip named in "then" does
    // not count, and an unknown clip has length 0.
    EXPECT_EQ(animator->Length("Slide"), 1);
    EXPECT_EQ(animator->Length("Blink"), 1);
    EXPECT_EQ(animator->Length("Empty"), 0);
    EXPECT_EQ(animator->Length("Missing"), 0);
}

TEST_F(AnimatorTest, AnimationClipChangesWhichImageASpriteShows) {
    auto* sprite = seat->Add<Sprite>();
    auto* image = light->Add<Image>();
    animator->clips = MotionSet::FromText(R"({"Glow": {"parts": {
        "Seat": {"picture": [[0, "Particles/Star"], [0.2, "Particles/Heart"]]},
        "Light": {"picture": [[0.1, "Particles/Heart"]], "color": [[0, "#FF0000"], [0.2, "#0000FF"]]}}}})",
                                          "test");
    animator->Play("Glow");
    Advance(0.1);
    // Pictures can't be blended, so the star stays until the key at 0.2 is reached.
    EXPECT_EQ(sprite->Picture(), Assets::Load<Artwork>("Particles/Star"));
    Advance(0.2);
    EXPECT_EQ(sprite->Picture(), Assets::Load<Artwork>("Particles/Heart"));
    EXPECT_EQ(image->Picture(), sprite->Picture());
    EXPECT_EQ(image->GetColor(), (Color{0, 0, 1, 1}));
}

TEST_F(AnimatorTest, FaultInAClipFileIsReportedWithItsPlace) {
    // In order: a next clip that doesn't exist, keys that go back in time, an unknown property, a
    // list where a number belongs, and JSON that breaks off.
    const char* faults[] = {R"({"A": {"then": "B"}})", R"({"A": {"parts": {"x": {"turn": [[1, 0], [0, 0]]}}}})",
                            R"({"A": {"parts": {"x": {"turns": []}}}})",
                            R"({"A": {"parts": {"x": {"at": [[0, [1, 1]]]}}}})", R"({"A": )"};
    for (const char* fault : faults) EXPECT_THROW(MotionSet::FromText(fault, "test"), ContentError) << fault;
}

}  // namespace
