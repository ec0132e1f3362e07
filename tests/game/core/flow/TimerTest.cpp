/*
 * Checks two kinds of countdown. `GenericTimer` is initialised with a duration, begun, and saves
 * its elapsed seconds when it is hidden or destroyed, so that a new timer can continue from them.
 * `Timer` instead compares a given end date with the clock. The tests fix the clock at a known
 * date and move it by hand to imitate the time between two runs of the game.
 */
#include "engine/system/Clock.h"
#include "game/core/flow/GenericTimer.h"
#include "game/core/flow/Timer.h"
#include "sdk/core/save/SavedData.h"
#include "tests/TestRun.h"

class TimerTest : public TestRun {
protected:
    TimerTest() {
        Clock::SetNow(*DateTime::Of(2024, 6, 10, 12, 0, 0, DateTime::Zone::Local));
        SavedData::Init();
    }
    // Moves only the clock. No frame runs, so existing timers do not notice this as play time.
    static void Later(double seconds) { Clock::SetNow(Clock::Now() + seconds); }
};

TEST_F(TimerTest, TimerContinuesFromItsSavedTimeAfterAGameRestart) {
    const auto make = [](bool countOffline) {
        auto* timer = SceneObject::Make("timer")->Add<GenericTimer>();
        timer->loadSaveOnInit = true;
        timer->countOffline = countOffline;
        timer->Initialize(nullptr, {}, 1000);
        return timer;
    };
    auto* timer = make(true);
    timer->Begin();
    Advance(1.5);
    timer->Object()->DestroyNow();
    // The elapsed time is saved, not the remaining time, and cut to whole seconds: 1.5 becomes 1.
    EXPECT_EQ(SavedData::GetInt("Generic_Timer_Seconds"), 1);
    Later(200);
    // With offline time, 1000 - 1 - 200 leaves 799 seconds. Without it, only the saved second is
    // taken off and 999 remain.
    EXPECT_NEAR(make(true)->TimeLeftSeconds(), 799, 1);  // dates are saved in whole seconds
    EXPECT_EQ(make(false)->TimeLeftSeconds(), 999);
}

TEST_F(TimerTest, ResettingAnUninitialisedTimerLeavesTheSavedTimeUnchanged) {
    SavedData::SetInt("Generic_Timer_Seconds", 40);
    auto* timer = SceneObject::Make("timer")->Add<GenericTimer>();
    timer->loadSaveOnInit = true;
    // The timer has not read its saved time yet, so neither this reset nor the destruction after
    // it may overwrite the 40 seconds with zero.
    timer->Reset(false);
    timer->Object()->DestroyNow();
    EXPECT_EQ(SavedData::GetInt("Generic_Timer_Seconds"), 40);
}

TEST_F(TimerTest, ReinitialisedTimerStartsWithTheNewDuration) {
    auto* timer = SceneObject::Make("timer")->Add<GenericTimer>();
    timer->loadSaveOnInit = true;
    int ends = 0;
    timer->Initialize(
        nullptr, [&] { ends++; }, 1);
    timer->Begin();
    Advance(1.2);
    EXPECT_EQ(ends, 1);
    timer->Object()->Hide();  // hiding a timer saves its time, unless it has ended
    EXPECT_FALSE(SavedData::HasKey("Generic_Timer_Seconds"));
    timer->Object()->Show();
    // The ended timer left no saved time behind, so loading finds nothing to subtract from the new
    // 60 seconds.
    timer->Initialize(nullptr, {}, 60);
    EXPECT_EQ(timer->TimeLeftSeconds(), 60);
}

TEST_F(TimerTest, TextShowsTheRemainingTime) {
    SceneObject* object = SceneObject::Make("timer");
    auto* timer = object->Add<TextTimer>();
    timer->text = object->Add<Label>();
    const struct {
        int seconds;
        bool single;
        // Hours appear only when needed: 3700 seconds are 1 hour, 1 minute and 40 seconds.
        // `single` drops the leading zero of the minutes.
        const char* text;
    } CASES[] = {{90, false, "01:30"}, {90, true, "1:30"}, {3700, false, "01:01:40"}};
    for (const auto& [seconds, single, text] : CASES) {
        timer->singleMinuteFormat = single;
        timer->Initialize(nullptr, {}, seconds);
        timer->Begin();
        EXPECT_EQ(timer->text->Text(), "<mspace=mspace=2.5em>" + std::string(text) + "</mspace>");
    }
}

TEST_F(TimerTest, EndOfAWallClockTimerIsReportedOnce) {
    auto* timer = SceneObject::Make("egg")->Add<Timer>();
    timer->SetTime(Clock::Now() + 630, Clock::Now());
    EXPECT_FALSE(timer->IsDone());
    timer->Skip();
    // The remaining 630 seconds are 10.5 minutes, and skipping rounds up to 11 so that the end is
    // surely reached.
    EXPECT_EQ(timer->skipMinutes, 11);
    EXPECT_TRUE(timer->IsDone());
    // Asking is not free of effects: the first true answer uses up the report, so a caller must
    // act on it at once.
    EXPECT_FALSE(timer->IsDone());
}
