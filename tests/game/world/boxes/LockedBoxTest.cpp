// A chained box with two locks: when it rattles, and when it opens.
#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "game/core/touch/InputManager.h"
#include "game/world/boxes/LockedBox.h"
#include "tests/TestRun.h"

// Lets a test decide when the locks count as open, and makes two inherited members public. The
// scene description below creates the box under this class name.
class BoxOpenedByTest : public LockedBox {
public:
    AUTHORED(LockedBox)

    bool AllLocksUnlocked() const override { return isFree; }
    bool isFree = false;

    using LockedBox::playingAnimation;
    using LockedBox::SetAndPlayUnchainedAnimation;
};

class LockedBoxTest : public TestRun {
protected:
    // `autoOpen`, the position and the listener are set before `Init`. The camera shows 10 units
    // of height and so about 17.8 of width: a box at x 0 is in view, one at 40 is far outside.
    void PutUp(bool autoOpen, float x = 0) {
        Screen::SetSize(1280, 720);
        Scene::Build(R"({"objects": [
            {"name": "Camera", "tags": ["MainCamera"], "at": [0, 0, -20], "Camera": {"halfHeight": 5}},
            {"name": "Fingers", "InputManager": {}},
            {"template": "Room/Boxes/Double", "Sprite": {"picture": "Room/Shadow"}, "BoxOpenedByTest": {"anim": ".", "animations": [{},
                {"track": "FirstLock", "idleAnim": "Lock1Idle", "unchainedAnim": "Lock1Empty", "unlockAnim": "Lock1Unlock"},
                {"track": "SecondLock", "idleAnim": "Lock2Idle", "unchainedAnim": "Lock2Empty", "unlockAnim": "Lock2Unlock"}]}}]})");
        box = Scene::Find<BoxOpenedByTest>();
        box->autoOpen = autoOpen;
        box->Object()->SetX(x);
        box->OnBoxOpen.Add([this] { opened++; });
        box->Init();
        Advance(0.1);
    }
    // Press and release are separate steps of zero seconds, so tapping does not move the box's
    // timers on.
    static void Tap() {
        Touches::Press(1, {640, 460});
        Advance(0);
        Touches::Lift(1, {640, 460});
        Advance(0);
    }
    std::string ClipOn(BoxTrack track) const { return box->anim->Skeleton()->Tracks().Current(int(track))->Name(); }

    BoxOpenedByTest* box = nullptr;
    int opened = 0;
};

TEST_F(LockedBoxTest, BoxRattlesRegularlyEvenOutsideTheView) {
    PutUp(false, 40);
    for (int round = 0; round < 3; round++) {
        double waited = 0, rattled = 0;
        // Both loops stop when the flag turns, so the end of one phase is the start of the next.
        // The limit of 20 ends a loop whose flag does not change.
        for (; !box->playingAnimation && waited < 20; waited += 0.1) Advance(0.1);
        for (; box->playingAnimation && rattled < 20; rattled += 0.1) Advance(0.1);
        EXPECT_NEAR(waited, 10, 2.2);
        EXPECT_NEAR(rattled, box->anim->GetAnimationDuration(BoxAnimation::Idle), 0.2);
    }
    EXPECT_EQ(opened, 0);
}

TEST_F(LockedBoxTest, UnlockedBoxOpensWithOneTap) {
    PutUp(false);
    // The box is still locked, so this tap just shakes it. The taps that are expected to count
    // come 1.1 seconds later, when the shaking is over.
    Tap();
    EXPECT_TRUE(box->playingAnimation);
    box->isFree = true;
    Tap();
    EXPECT_EQ(opened, 0) << "the box has opened while it was still shaking";
    Advance(1.1);
    Tap();
    EXPECT_EQ(opened, 1);
    Advance(1.1);
    Tap();
    EXPECT_EQ(opened, 1);
}

TEST_F(LockedBoxTest, LockFallsOffEvenWhileTheBoxIsShaking) {
    PutUp(false);
    Tap();
    const EntryRef fall = box->anim->PlayAnimation(BoxAnimation::Lock1Unlock, BoxTrack::FirstLock, false);
    Advance(1.5);
    // The shaking must neither replace nor restart the clip of the falling lock, which has
    // therefore reached 1.5 seconds.
    EXPECT_EQ(ClipOn(BoxTrack::FirstLock), fall->Name());
    EXPECT_NEAR(fall->Time(), 1.5, 0.1);

    box->SetAndPlayUnchainedAnimation(BoxTrack::FirstLock, false);
    Tap();
    EXPECT_EQ(ClipOn(BoxTrack::SecondLock), box->anim->GetAnimation(BoxAnimation::Lock2Idle).name);
    Advance(2);
    EXPECT_EQ(ClipOn(BoxTrack::FirstLock), box->anim->lockEmpty);
}

TEST_F(LockedBoxTest, UnlockedBoxOpensAutomaticallyAfterSevenSeconds) {
    PutUp(true);
    // Time counts only while the box is unlocked and input is on. These 8 seconds and the 10 below
    // are left out: 4 + 2.8 = 6.8 is too early, and 0.4 more makes 7.2.
    Advance(8);
    box->isFree = true;
    Advance(4);
    InputManager::DisableInput();
    Advance(10);
    InputManager::EnableInput();
    Advance(2.8);
    EXPECT_EQ(opened, 0);
    Advance(0.4);
    EXPECT_EQ(opened, 1);
}

TEST_F(LockedBoxTest, BoxOpensAutomaticallyOnlyWhileItIsVisible) {
    PutUp(true, 40);
    box->isFree = true;
    Advance(9);
    EXPECT_EQ(opened, 0);
    // The nine seconds out of view do count: they exceed the seven needed, so the box opens as
    // soon as the camera shows it.
    Camera::Main()->Object()->SetX(40);
    Advance(0.1);
    EXPECT_EQ(opened, 1);
}

TEST_F(LockedBoxTest, EachBoxHasAnAnimationForEachOfItsLocks) {
    // Relies on the order of the enum, with three animations for a further lock. A Single box must
    // have those up to Lock1Unlock, a Double box three more, a Triple box six more. A duration of
    // zero means that the box lacks the animation.
    int last = int(BoxAnimation::Lock1Unlock);
    for (const std::string kind : {"Single", "Double", "Triple"}) {
        auto* clips = Template::Find("Room/Boxes/" + kind)->CopyAt(Vector3(0))->Get<LockedBoxAnimations>();
        for (int i = 0; i <= int(BoxAnimation::Lock3Unlock); i++)
            EXPECT_EQ(clips->GetAnimationDuration(BoxAnimation(i)) > 0, i <= last) << kind << " box, animation " << i;
        last += 3;
    }
}
