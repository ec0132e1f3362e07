// Work on other threads, and its results on the main thread.
#include "engine/system/Background.h"

#include <gtest/gtest.h>

#include <atomic>
#include <thread>

#include "engine/system/Log.h"
#include "engine/system/MainThread.h"
#include "engine/system/PerRun.h"

namespace {
// The reset runs after the local variables of a test are gone. A test must therefore finish the
// jobs and callbacks that refer to its variables before it returns.
class BackgroundTest : public testing::Test {
protected:
    ~BackgroundTest() override { PerRunBase::ResetAll(); }
};

// Waiting first means that the results of all running jobs are already posted when the posted
// functions run. In the other order, they would be left for a later frame.
void Frame() {
    Background::WaitForAll();
    MainThread::RunPosted();
}

TEST_F(BackgroundTest, WorkWithTheSameKeyRunsInOrder) {
    constexpr int THREADS = 4, EACH = 500, KEYS = 5;
    // These lists need no lock. The posted and finished ones change only on the main thread, and
    // each worked list only in jobs with the same key, which run one after another.
    std::vector<int> posted[THREADS], worked[KEYS], finished[KEYS];
    std::vector<std::thread> threads;
    for (int thread = 0; thread < THREADS; thread++) {
        threads.emplace_back([&, thread] {
            for (int i = 0; i < EACH; i++) {
                // The thread number and the counter are captured by value, since the function runs
                // after the loop has moved on.
                MainThread::Post([&, thread, i] { posted[thread].push_back(i); });
                if (i % 100 == 0) Log::Info("still posting");
            }
        });
    }
    for (int i = 0; i < EACH; i++) {
        const int key = i % KEYS;
        Background::Run(std::to_string(key), [&worked, key, i] {
            worked[key].push_back(i);
            return i;
        }).Then([&finished, key](const Work<int>& work) { finished[key].push_back(work.Result()); });
        // Functions are run here while the other threads are still posting, so both sides use the
        // queue at the same time.
        MainThread::RunPosted();
    }
    // The threads must have ended before the last frame, or some of their functions could arrive
    // after it.
    for (std::thread& thread : threads) thread.join();
    Frame();

    std::vector<int> all;
    for (int i = 0; i < EACH; i++) all.push_back(i);
    for (const auto& order : posted) EXPECT_EQ(order, all);
    for (int key = 0; key < KEYS; key++) {
        // Key 2 gets 2, 7, 12 and so on, 100 numbers in all.
        EXPECT_EQ(worked[key].size(), EACH / KEYS);
        EXPECT_TRUE(std::is_sorted(worked[key].begin(), worked[key].end()));
        EXPECT_EQ(finished[key], worked[key]);
    }
}

TEST_F(BackgroundTest, BackgroundJobsInDifferentQueuesRunInParallel) {
    std::atomic<bool> secondRan = false;
    // Spins until the job in the other queue has run. If both queues shared one thread, this would
    // never end.
    auto first = Background::Run("a", [&] {
        while (!secondRan) std::this_thread::yield();
    });
    Background::Run("b", [&] { secondRan = true; });
    first.Wait();
    Background::WaitFor("b");
    EXPECT_TRUE(Background::IsIdle("b"));
}

TEST_F(BackgroundTest, ResultOfAFinishedBackgroundJobArrivesInTheNextFrame) {
    int answer = 0;
    auto work = Background::Run("a", [] { return 42; });
    Background::WaitForAll();
    // The job has ended, but its result counts as done only after the main thread has run the
    // posted functions.
    EXPECT_FALSE(work.IsDone());
    MainThread::Post([&] {
        EXPECT_TRUE(work.IsDone());
        // Even if the work ends immediately, its result arrives only in the next frame.
        Background::Run("b", [] { return 1; }).Then([&](const Work<int>& more) { answer += more.Result(); });
        Background::WaitForAll();
    });
    // The result of "a" was posted before the function above, so it arrives first. What is posted
    // during this call waits for the next one.
    MainThread::RunPosted();
    EXPECT_EQ(answer, 0);
    MainThread::RunPosted();
    EXPECT_EQ(answer, 1);
}

TEST_F(BackgroundTest, ExceptionInBackgroundWorkIsPassedToItsCallback) {
    auto work = Background::Run("a", []() -> int { throw std::runtime_error("no such egg"); });
    std::string heard;
    work.Then([&](const Work<int>& failed) { heard = failed.Error(); });
    Frame();
    EXPECT_EQ(heard, "no such egg");
    EXPECT_TRUE(work.HasFailed());
    // Asking for the result throws the job's exception again on the calling thread.
    EXPECT_THROW(work.Result(), std::runtime_error);
    // A failed job does not block its queue, and Wait returns the result without a frame.
    EXPECT_EQ(Background::Run("a", [] { return 2; }).Wait(), 2);
}

TEST_F(BackgroundTest, ExceptionInAPostedFunctionDelaysLaterFunctionsByOneFrame) {
    std::string order;
    MainThread::Post([&] {
        order += 'a';
        MainThread::Post([&] { order += 'd'; });
    });
    MainThread::Post([&] { order += 'b'; });
    MainThread::Post([] { throw std::runtime_error("stumbled"); });
    MainThread::Post([&] { order += 'c'; });
    // The exception does not leave this call, but it ends the frame, so "c" has to wait.
    MainThread::RunPosted();
    EXPECT_EQ(order, "ab");
    MainThread::RunPosted();
    // The function left over from the last frame runs before "d", which was posted later.
    EXPECT_EQ(order, "abcd");
}

TEST_F(BackgroundTest, RestartedGameIgnoresResultsOfEarlierWork) {
    std::atomic<int> done = 0;
    bool told = false;
    for (int i = 0; i < 20; i++) Background::Run("save", [&] { done++; }).Then([&](const Work<void>&) { told = true; });
    // The reset lets the jobs finish, so a save is not cut off, but drops their callbacks.
    PerRunBase::ResetAll();
    EXPECT_EQ(done, 20);
    MainThread::RunPosted();
    EXPECT_FALSE(told);
    EXPECT_EQ(Background::Run("save", [] { return 3; }).Wait(), 3);
}
}  // namespace
