/*
 * Checks when tweens read their start value, write to their target and call back. A tween is
 * started with a target, an end value, a duration and options, and then moves on with each
 * Advance. Callbacks run within those frames, where they may cancel or restart tweens, including
 * their own.
 */
#include "engine/scene/Tween.h"

#include <cmath>

#include "engine/system/Clock.h"
#include "tests/TestRun.h"

class TweenTest : public TestRun {
protected:
    TweenTest() : coin(SceneObject::Make("coin")) {}
    Ref<SceneObject> coin;
};

TEST_F(TweenTest, DelayedTweenReadsItsStartValueAfterTheDelay) {
    bool isDone = false;
    Tween::MoveX(coin, 3, 0.5f, {.ease = Ease::OutBack, .delay = 0.2f, .then = [&] {
                                     isDone = true;
                                     EXPECT_EQ(coin->Position().x, 3);
                                 }});
    Advance(0.1);
    coin->SetX(2);
    // 0.25 seconds have now passed, 0.05 of them in motion. From 2 the coin is already beyond 2;
    // with a start value of 0, read at the call, it would be at about 1.2.
    Advance(0.15);
    EXPECT_GT(coin->Position().x, 2);
    EXPECT_FALSE(isDone);
    Advance(0.5);
    EXPECT_TRUE(isDone);
}

TEST_F(TweenTest, TweenWithoutDurationSetsItsValueImmediately) {
    bool isDone = false;
    // The value is set within the call but the callback waits for the next frame, so the caller
    // has the id before it runs.
    const int id = Tween::Scale(coin, 2, 0, {.then = [&] { isDone = true; }});
    EXPECT_EQ(coin->LocalScale().x, 2);
    EXPECT_FALSE(isDone);
    EXPECT_TRUE(Tween::IsRunning(id));
    Advance(0);
    EXPECT_TRUE(isDone);
}

TEST_F(TweenTest, TweenOfZeroSecondsDoesNotOverwriteALaterPositionChange) {
    int steps = 0;
    Tween::MoveX(coin, 1, 0, {.step = [&](float) { steps++; }});
    coin->SetX(2);
    Advance(0.1);
    EXPECT_EQ(coin->Position().x, 2);
    EXPECT_EQ(steps, 1);
}

TEST_F(TweenTest, TweenCancelledInItsStepCallbackNeverCompletes) {
    // 0.5 cancels midway; 1 cancels in the last step, right before the completion callback would
    // be due.
    for (const float until : {0.5f, 1.f}) {
        int id = -1;
        // Captures id by reference, because its value is known only after MoveX returns.
        const auto step = [&](float ratio) {
            if (ratio >= until) Tween::Cancel(id);
        };
        id = Tween::MoveX(coin, 1, 0.2f, {.step = step, .then = [] { FAIL() << "a cancelled tween has completed"; }});
        Advance(0.5);
        EXPECT_FALSE(Tween::IsRunning(id));
    }
}

TEST_F(TweenTest, TweenWithThreeRoundsMovesBackAndForthThreeTimes) {
    int tops = 0, ends = 0;
    float last = 0;
    bool rising = true;
    Tween::MoveY(coin, 1, 0.2f, {.rounds = 3, .thereAndBack = true, .then = [&] { ends++; }});
    for (int i = 0; i < 60; i++) {
        Advance(0);
        const float y = coin->Position().y;
        if (rising && y < last) tops++;
        // Frames without movement keep the direction, so a rest at the top still counts as one top
        // when the coin falls.
        if (y != last) rising = y > last;
        last = y;
    }
    EXPECT_EQ(tops, 3);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(coin->Position().y, 0);
}

TEST_F(TweenTest, CallbackMayCancelAndRestartItsTween) {
    int rounds = 0;
    // The first tween and those to 1 and 2 each end here, which makes three rounds and leaves the
    // coin at 2.
    std::function<void()> again = [&] {
        Tween::Cancel(coin);
        if (++rounds < 3) Tween::MoveX(coin, float(rounds), 0.05f, {.then = again});
    };
    Tween::MoveX(coin, 9, 0.05f, {.then = again});
    const int other = Tween::Value(coin, 0.f, 1.f, 10, [](float) {});
    Advance(0.5);
    EXPECT_EQ(rounds, 3);
    EXPECT_EQ(coin->Position().x, 2);
    EXPECT_FALSE(Tween::IsRunning(other)) << "cancelling an object's tweens must also cancel its value tweens";
    EXPECT_FALSE(Tween::IsTweening(coin));
    Tween::Cancel(other);
    Tween::Cancel(-1);
}

TEST_F(TweenTest, CallbackIsSkippedWhenTheTargetIsDestroyed) {
    Tween::MoveX(coin, 1, 0.2f, {.then = [] { FAIL() << "the callback has run though the coin was destroyed"; }});
    coin->Destroy();
    Advance(0.5);
}

TEST_F(TweenTest, OnlyUnscaledTweensMoveWhileTheGameIsPaused) {
    SceneObject* menu = SceneObject::Make("menu");
    Clock::SetTimeScale(0);
    Tween::MoveX(coin, 1, 0.2f);
    Tween::MoveX(menu, 1, 0.2f, {.unscaled = true});
    Advance(0.3);
    EXPECT_EQ(coin->Position().x, 0);
    EXPECT_EQ(menu->Position().x, 1);
}

TEST_F(TweenTest, EveryEaseStartsAtZeroAndEndsAtOne) {
    // InOutElastic must remain the last ease, or those after it are not checked.
    for (int i = 0; i <= int(Ease::InOutElastic); i++) {
        EXPECT_NEAR(Eased(Ease(i), 0), 0, 1e-4) << NameOf(Ease(i));
        EXPECT_NEAR(Eased(Ease(i), 1), 1, 1e-4) << NameOf(Ease(i));
        EXPECT_NEAR(Eased(Ease(i), 0.499f), Eased(Ease(i), 0.501f), 0.15) << NameOf(Ease(i)) << " jumps in the middle";
    }
}
