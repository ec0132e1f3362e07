/*
 * Checks how sequences, coroutines that belong to a component or run as tasks, wait, resume, stop
 * and fail. An actor's sequences append to its text, so the text records which steps ran and in
 * which order. The tests start them, move the frames on with Advance and compare the text in
 * between. Failures are read from the captured error output, so capturing must begin before the
 * frame in which the exception is thrown.
 */
#include "engine/scene/Sequence.h"

#include "engine/scene/Signal.h"
#include "engine/system/Background.h"
#include "engine/system/Clock.h"
#include "engine/system/MainThread.h"
#include "tests/TestRun.h"

class Actor : public Component {
public:
    AUTHORED(Component)
    std::string said;
    bool cue = false;

    // The text is taken by value, because the coroutine outlives the call and a reference to a
    // temporary would dangle after the first wait.
    Sequence Say(std::string text, double after) {
        co_await after;
        said += text;
    }
    Sequence Play() {
        said += "a";
        co_await Say("b", 0.1);
        co_await Until([this] { return cue; });
        said += "c";
        co_await NextFrame();
        said += "d";
    }
    Sequence WaitFor(SequenceHandle other) {
        co_await other;
        said += "!";
    }
    // Hiding the object does not cut off the running step: the text after Hide is still added, and
    // the sequence ends at its next wait.
    Sequence HideMyself() {
        co_await NextFrame();
        Object()->Hide();
        said += "still in this step";
        co_await NextFrame();
        said += ", never reached";
    }
    // After DestroyNow the actor is gone, so nothing from there on may touch its members.
    Sequence DestroyMyself() {
        co_await NextFrame();
        Object()->DestroyNow();
        co_await NextFrame();
        ADD_FAILURE() << "the sequence has continued after its object was destroyed";
    }
    Sequence Think() {
        const Work<int> thinking = co_await Background::Run("thoughts", [] { return 42; });
        said += std::to_string(thinking.Result());
    }
    Sequence WaitForCurtain(Signal<std::string> curtain) { said += (co_await curtain).Result(); }
    Sequence WaitForFaultyCue() {
        co_await Until([this] { return cue ? throw std::runtime_error("no such cue") : false; });
        said += "never";
    }
    Sequence Fail() {
        co_await NextFrame();
        throw std::runtime_error("the actor forgot the text");
    }
    Sequence WaitForFailure() {
        co_await Fail();
        said += "never";
    }
};

class SequenceTest : public TestRun {
protected:
    SequenceTest() : actor(SceneObject::Make("actor")->Add<Actor>()) {}
    Ref<Actor> actor;
};

TEST_F(SequenceTest, SequenceRunsItsStepsInOrder) {
    SequenceHandle play = actor->Start(actor->Play());
    EXPECT_EQ(actor->said, "a") << "the first step has not run within the call to Start";
    Advance(0.15);
    EXPECT_EQ(actor->said, "ab");
    actor->cue = true;
    Advance(0);
    EXPECT_EQ(actor->said, "abc");
    EXPECT_TRUE(play.IsRunning());
    Advance(0);
    EXPECT_EQ(actor->said, "abcd");
    EXPECT_FALSE(play.IsRunning());
}

TEST_F(SequenceTest, WaitsOfEqualLengthEndInTheOrderOfTheirStart) {
    const SequenceHandle first = actor->Start(actor->Say("1", 0.1));
    actor->Start(actor->Say("2", 0.1));
    actor->Start(actor->WaitFor(first));
    actor->Start(actor->Say("3", 0));
    Advance(0.2);
    // The wait of zero seconds ends first, then 1 and 2 in the order of their start. The sequence
    // that waits for the first adds its mark after both.
    EXPECT_EQ(actor->said, "312!");
}

TEST_F(SequenceTest, SequenceEndsWhenItsObjectIsHiddenOrDestroyed) {
    actor->Start(actor->HideMyself());
    Advance(0.1);
    EXPECT_EQ(actor->said, "still in this step");
    actor->Object()->Show();
    Advance(0.1);
    EXPECT_EQ(actor->said, "still in this step")
        << "the sequence has continued after its hidden object was shown again";
    actor->Start(actor->DestroyMyself());
    Advance(0.1);
    EXPECT_FALSE(actor);
}

TEST_F(SequenceTest, StoppingOneSequenceLeavesTheOthersRunning) {
    // Shares the object with the first actor, so StopSequences must end the sequences of one
    // component and not of the whole object.
    Actor* neighbour = actor->Object()->Add<Actor>();
    neighbour->Start(neighbour->Say("I go on", 0.1));
    SequenceHandle stopped = actor->Start(actor->Say("stopped", 0.1));
    actor->Start(actor->Say("one", 0.1));
    stopped.Stop();
    Advance(0.2);
    EXPECT_EQ(actor->said, "one");
    actor->Start(actor->Say("two", 0.1));
    actor->StopSequences();
    Advance(0.2);
    EXPECT_EQ(actor->said, "one");
    EXPECT_EQ(neighbour->said, "I go on");
}

TEST_F(SequenceTest, TimeScaleZeroPausesTimedWaitsButNotTasks) {
    Clock::SetTimeScale(0);
    actor->Start(actor->Say("seconds", 0.1));
    actor->Start(actor->Say("frame ", 0));
    StartTask(actor->Say("task ", 0.1));
    // Scaled time stands still, so the sequence's wait of 0.1 seconds does not end, while a wait
    // of zero seconds still does and the task goes by unscaled time.
    Advance(0.5);
    EXPECT_EQ(actor->said, "frame task ");
    Clock::SetTimeScale(1);
    Advance(0.2);
    EXPECT_EQ(actor->said, "frame task seconds");
}

TEST_F(SequenceTest, PausedWaitKeepsItsRemainingTime) {
    SequenceHandle wait = actor->Start(actor->Say("done", 0.5));
    // Leaves 0.2 of 0.5 seconds. The paused second does not count, 0.1 more makes 0.4, and another
    // 0.15 makes 0.55, which ends the wait.
    Advance(0.3);
    wait.SetPaused(true);
    Advance(1);
    wait.SetPaused(false);
    Advance(0.1);
    EXPECT_EQ(actor->said, "");
    Advance(0.15);
    EXPECT_EQ(actor->said, "done");
}

TEST_F(SequenceTest, ExceptionEndsTheOuterSequenceAndIsLoggedOnce) {
    SequenceHandle waiting = actor->Start(actor->WaitForFailure());
    testing::internal::CaptureStderr();
    Advance(0.1);
    const std::string log = testing::internal::GetCapturedStderr();
    // The first and the last occurrence are the same and, by the next check, exist: the message
    // was logged exactly once.
    EXPECT_EQ(log.find("forgot the text"), log.rfind("forgot the text"));
    EXPECT_NE(log.find("forgot the text"), std::string::npos);
    EXPECT_FALSE(waiting.IsRunning());
    EXPECT_EQ(actor->said, "");
}

TEST_F(SequenceTest, FailedSequenceEndsAllSequencesThatWaitForIt) {
    const SequenceHandle failing = actor->Start(actor->Fail());
    const SequenceHandle waiting = actor->Start(actor->WaitFor(failing));
    const SequenceHandle farther = actor->Start(actor->WaitFor(waiting));
    testing::internal::CaptureStderr();
    Advance(0.1);
    // Waiting for a sequence that has already failed must end the waiter too, without its mark and
    // without another line in the log.
    const SequenceHandle late = actor->Start(actor->WaitFor(failing));
    Advance(0.1);
    const std::string told = testing::internal::GetCapturedStderr();
    EXPECT_EQ(told.find("forgot the text"), told.rfind("forgot the text"));
    EXPECT_EQ(std::ranges::count(told, '\n'), 1) << told;
    EXPECT_EQ(actor->said, "");
    EXPECT_FALSE(waiting.IsRunning() || farther.IsRunning() || late.IsRunning());
}

TEST_F(SequenceTest, ConditionThatThrowsEndsOnlyItsOwnSequence) {
    SequenceHandle waiting = actor->Start(actor->WaitForFaultyCue());
    actor->Start(actor->Say("others go on", 0.1));
    Advance(0);
    actor->cue = true;
    testing::internal::CaptureStderr();
    Advance(0.2);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("a sequence of actor: no such cue"), std::string::npos);
    EXPECT_FALSE(waiting.IsRunning());
    EXPECT_EQ(actor->said, "others go on");
}

TEST_F(SequenceTest, SequenceWaitingForASignalResumesInTheFrameAfterTheSignal) {
    Signal<std::string> curtain;
    actor->Start(actor->WaitForCurtain(curtain));
    StartTask(actor->WaitForCurtain(curtain));
    Advance(0.1);
    EXPECT_EQ(actor->said, "");
    curtain.Complete("up ");
    // The first result stands: the second call changes nothing, so all three waiters add the first
    // text.
    curtain.Complete("down ");
    EXPECT_EQ(actor->said, "") << "a waiting sequence has resumed within the call to Complete";
    actor->Start(actor->WaitForCurtain(curtain));
    EXPECT_EQ(actor->said, "up ") << "a sequence that starts after the signal must not wait for it";
    Advance(0);
    EXPECT_EQ(actor->said, "up up up ");
}

TEST_F(SequenceTest, SequenceMayWaitForWorkOnAnotherThread) {
    actor->Start(actor->Think());
    // Finished work alone does not resume the sequence, hence RunPosted and a frame on the main
    // thread before the result is checked.
    Background::WaitForAll();
    EXPECT_EQ(actor->said, "");
    MainThread::RunPosted();
    Advance(0.02);
    EXPECT_EQ(actor->said, "42");
}
