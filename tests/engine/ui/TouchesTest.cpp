/*
 * Checks how Touches turns presses, moves and lifts into a list of touches for each frame. The
 * helpers Press, Move and Lift only report input; Frame starts the next frame and writes its
 * touches as text, which the cases compare one frame after another. Input that comes faster than
 * the frames is spread over later ones, so a quick tap is still seen. This state outlives a test
 * and is therefore reset before each one.
 */
#include "engine/ui/Touches.h"

#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

namespace {

// Returns the touches of one frame, each as "finger:phase@x" with a "!" if it was cancelled.
std::string Frame() {
    Touches::BeginFrame();
    std::string text;
    for (const Touch& touch : Touches::All()) {
        if (!text.empty()) text += ' ';
        // The phase's number picks the letter, so the letters must stand in the order of the enum.
        text +=
            std::to_string(touch.finger) + ':' + "BMSE"[int(touch.phase)] + '@' + std::to_string(int(touch.position.x));
        if (touch.cancelled) text += '!';
    }
    return text;
}

void Press(int finger, float x) {
    Touches::Press(finger, {x, 0});
}
void Move(int finger, float x) {
    Touches::Move(finger, {x, 0});
}
void Lift(int finger, float x) {
    Touches::Lift(finger, {x, 0});
}

struct TouchCase {
    const char* name;
    std::function<void()> happens;
    std::vector<std::string> frames;
};

// The tests without a parameter use this class too and must not call GetParam.
class TouchesTest : public testing::TestWithParam<TouchCase> {
protected:
    void SetUp() override { PerRunBase::ResetAll(); }
};

TEST_P(TouchesTest, NoTouchBeginsAndEndsInTheSameFrame) {
    GetParam().happens();
    for (const std::string& frame : GetParam().frames) EXPECT_EQ(Frame(), frame);
    EXPECT_EQ(Frame(), "");
}

// A second tap waits until the first has ended, so two quick taps take four frames. A swipe within
// one frame skips its moves and ends at the last place, 9. If a finger presses again without a
// lift, its old touch ends as cancelled at its old place, 5, before the new one begins. CancelAll
// does not mark a tap that was already lifted.
const TouchCase CASES[] = {
    {"TapWithinOneFrame", [] { Press(1, 5), Lift(1, 5); }, {"1:B@5", "1:E@5"}},
    {"TwoTapsWithinOneFrame",
     [] { Press(1, 5), Lift(1, 5), Press(1, 7), Lift(1, 7); },
     {"1:B@5", "1:E@5", "1:B@7", "1:E@7"}},
    {"SwipeWithinOneFrame", [] { Press(1, 5), Move(1, 6), Move(1, 8), Lift(1, 9); }, {"1:B@5", "1:E@9"}},
    {"FingerAndMouseTogether",
     [] { Press(3, 5), Press(Touches::MOUSE, 6), Lift(3, 5), Lift(0, 6); },
     {"3:B@5 0:B@6", "3:E@5 0:E@6"}},
    {"CancelledBySystem", [] { Press(1, 5), Touches::Cancel(1); }, {"1:B@5", "1:E@5!"}},
    {"FocusLost", [] { Press(1, 5), Press(2, 6), Touches::CancelAll(); }, {"1:B@5 2:B@6", "1:E@5! 2:E@6!"}},
    {"FocusLostAfterTap", [] { Press(1, 5), Lift(1, 5), Touches::CancelAll(); }, {"1:B@5", "1:E@5"}},
    {"LiftGotLost", [] { Press(1, 5), Press(1, 7), Lift(1, 7); }, {"1:B@5", "1:E@5!", "1:B@7", "1:E@7"}},
    {"SecondFingerWithMultiTouchOff",
     [] { Touches::SetMultiTouch(false), Press(1, 5), Press(2, 6), Move(2, 7), Lift(2, 7), Lift(1, 5); },
     {"1:B@5", "1:E@5"}},
    {"MovesOfNobody", [] { Move(0, 5), Lift(4, 5), Touches::Cancel(6); }, {}},
};

INSTANTIATE_TEST_SUITE_P(Paths, TouchesTest, testing::ValuesIn(CASES), [](auto& info) { return info.param.name; });

TEST_F(TouchesTest, EachPressOfAFingerHasItsOwnNumber) {
    Press(1, 5), Lift(1, 5), Press(1, 7);
    Frame();
    const int64_t first = Touches::All()[0].press;
    // The earlier frame showed the first press; these two bring its lift and then the second
    // press.
    Frame(), Frame();
    EXPECT_NE(Touches::All()[0].press, first);
    EXPECT_EQ(Touches::Find(first), nullptr);
}

TEST_F(TouchesTest, OnlyTheSecondTapOfADoubleTapIsIgnored) {
    int logLines = 0;
    Log::Listen([&](const LogLine&) { logLines++; });
    // A tap counts if its first frame lists a touch. The other two frames let that touch end and
    // disappear before the next tap.
    const auto tap = [](float x) {
        Press(1, x), Lift(1, x);
        const bool counts = !Frame().empty();
        Frame(), Frame();
        return counts;
    };
    EXPECT_TRUE(tap(100));
    EXPECT_TRUE(tap(100)) << "nothing has opened or closed";
    // From here on, taps near x = 100 are ignored: 149 is near enough, 150 is not. Frame leaves
    // the Clock alone, so the test passes time itself. Taps are still ignored 0.3 seconds after
    // the slow frame, but no longer after 0.3 + 0.25 = 0.55.
    Touches::IgnoreSecondTap();
    Clock::BeginFrame(0.7f);
    EXPECT_FALSE(tap(149)) << "the tap came during a slow frame, before the player saw anything";
    Log::TellListeners();
    EXPECT_EQ(logLines, 1);
    Clock::BeginFrame(0.3f);
    EXPECT_FALSE(tap(149));
    EXPECT_TRUE(tap(150)) << "the ignored tap must not count as the first one";
    EXPECT_TRUE(tap(150)) << "nothing has opened or closed since the last tap";
    EXPECT_FALSE(tap(100)) << "another finger has tapped in between";
    Clock::BeginFrame(0.25f);
    EXPECT_TRUE(tap(100)) << "ignored taps must not prolong the time";
    Touches::IgnoreSecondTap();
    Frame();
    Touches::CancelAll();
    EXPECT_TRUE(tap(100)) << "the player has been away in between";
}

TEST_F(TouchesTest, SecondFingerNeverReplacesTheFirstFingerAsMainTouch) {
    Press(1, 5);
    Frame();
    EXPECT_TRUE(Touches::PointerPressed());
    // The second finger begins a touch of its own, but the pointer stays with the first and
    // reports no new press.
    Press(2, 50);
    Frame();
    EXPECT_FALSE(Touches::PointerPressed());
    Lift(1, 6);
    Frame();
    EXPECT_TRUE(Touches::PointerReleased());
    EXPECT_EQ(Touches::PointerPosition().x, 6);
    Frame();
    EXPECT_FALSE(Touches::PointerHeld()) << "the second finger has become the pointer";
}

}  // namespace
