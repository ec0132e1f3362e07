/*
 * `RunPosted` moves the functions held back in `forNextFrame` to the front of `actions`, then runs
 * them one by one until that queue is empty or one throws.
 */
#include "engine/system/MainThread.h"

#include <deque>
#include <exception>
#include <mutex>

#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

namespace {
struct Queues {
    std::mutex lock;
    std::deque<std::function<void()>> actions;
    std::deque<std::function<void()>> forNextFrame;
};
PerRun<Queues> queues;

// Takes a single function and releases the lock before it runs, so that it can post others. An
// empty result ends the loop in `RunPosted`.
std::function<void()> Next() {
    std::scoped_lock lock(queues->lock);
    if (queues->actions.empty()) return {};
    std::function<void()> action = std::move(queues->actions.front());
    queues->actions.pop_front();
    return action;
}
}  // namespace

void MainThread::Post(std::function<void()> action) {
    std::scoped_lock lock(queues->lock);
    queues->actions.push_back(std::move(action));
}

void MainThread::PostForNextFrame(std::function<void()> action) {
    std::scoped_lock lock(queues->lock);
    queues->forNextFrame.push_back(std::move(action));
}

void MainThread::RunPosted() {
    {
        std::scoped_lock lock(queues->lock);
        auto& answers = queues->forNextFrame;
        queues->actions.insert(queues->actions.begin(), std::make_move_iterator(answers.begin()),
                               std::make_move_iterator(answers.end()));
        // What is posted to this queue from now on waits for the next call.
        answers.clear();
    }
    try {
        while (auto action = Next()) action();
    } catch (const std::exception& failure) {
        Log::Exception(failure.what());
    }
}
