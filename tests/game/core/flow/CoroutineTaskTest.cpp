// `CoroutineTask`, a sequence that other code may pause, stop and start again.
#include "game/core/flow/CoroutineTask.h"

#include "tests/TestRun.h"

class CoroutineTaskTest : public TestRun {
protected:
    CoroutineTaskTest() { Scene::Build(R"({"name": "room"})"); }

    // Counts before it waits, so a count to 3 waits for two frames and ends during its third step.
    // `steps` belongs to the fixture, which outlives the tasks made in the tests.
    static Sequence Count(int* steps, int last) {
        while (++*steps < last) co_await NextFrame();
    }
    static Sequence StopItself(CoroutineTask* task) {
        task->Stop();
        co_return;
    }

    int steps = 0;
    std::vector<bool> ends;
    // Records one entry for each finish event: false for a sequence that ran to its end, true for
    // one that was stopped.
    void Listen(CoroutineTask& task) {
        task.OnFinish().Add([this](bool wasStopped) { ends.push_back(wasStopped); });
    }
};

TEST_F(CoroutineTaskTest, TaskRunsToItsEndAcrossSceneChanges) {
    CoroutineTask task(Count(&steps, 3));
    Listen(task);
    // The task starts by itself, but its first step waits for the next frame.
    EXPECT_EQ(steps, 0);
    Advance(0);
    task.Start();  // has no effect, since it is already running
    Advance(0);
    // Two frames allow at most two steps. A second start that ran the sequence twice would count
    // further.
    EXPECT_LE(steps, 2);
    Scene::Build(R"({"name": "next room"})");
    Advance(0.1);
    EXPECT_EQ(steps, 3);
    EXPECT_FALSE(task.IsRunning());
    EXPECT_EQ(ends, std::vector<bool>{false});
}

TEST_F(CoroutineTaskTest, PausedOrStoppedTaskContinuesWhereItLeftOff) {
    CoroutineTask task(Count(&steps, 100));
    Listen(task);
    Advance(0.1);
    task.Pause();
    const int before = steps;
    Advance(0.5);
    EXPECT_EQ(steps, before);
    // A paused task still counts as running; only a stop or the end of its sequence changes that.
    EXPECT_TRUE(task.IsRunning());
    task.Resume();
    Advance(0.1);
    EXPECT_GT(steps, before);

    task.Stop();
    EXPECT_FALSE(task.IsRunning());
    const int atStop = steps;
    Advance(0.5);
    EXPECT_EQ(steps, atStop);
    // A stop from outside raises no finish event, and the later start resumes the same sequence at
    // its old count instead of beginning again.
    EXPECT_TRUE(ends.empty());
    task.Start();
    Advance(3);
    EXPECT_EQ(steps, 100);
    EXPECT_EQ(ends, std::vector<bool>{false});
}

TEST_F(CoroutineTaskTest, FinishEventReportsThatTheTaskCancelledItself) {
    CoroutineTask task;
    // The sequence needs the address of its own task, so the empty task is made first. Assigning
    // to it keeps that address valid.
    task = CoroutineTask(StopItself(&task));
    Listen(task);
    Advance(0.1);
    EXPECT_EQ(ends, std::vector<bool>{true});
}

TEST_F(CoroutineTaskTest, TaskEndsWhenItsHandleIsDestroyed) {
    {
        CoroutineTask task(Count(&steps, 100));
        Advance(0.1);
    }
    const int before = steps;
    Advance(0.5);
    EXPECT_EQ(steps, before);
}

TEST_F(CoroutineTaskTest, TaskPausedBeforeItsStartWaitsUntilItIsResumed) {
    // With false as its second argument the task does not start by itself. The pause set before
    // `Start` still holds, so no step runs until `Resume`.
    CoroutineTask task(Count(&steps, 3), false);
    task.Pause();
    task.Start();
    Advance(0.1);
    EXPECT_EQ(steps, 0);
    task.Resume();
    Advance(0.1);
    EXPECT_EQ(steps, 3);
}
