/*
 * Queues work by key, runs it on at most eight threads, and brings the outcome back to the main
 * thread. A finished piece of work calls `End`, which wakes waiting threads and posts `Notice`;
 * that in turn posts the callbacks. The queues are guarded by one lock, and each `WorkState` has
 * its own.
 */
#include "engine/system/Background.h"

#include <atomic>
#include <deque>
#include <map>
#include <stdexcept>
#include <thread>

#include "engine/system/Log.h"
#include "engine/system/MainThread.h"
#include "engine/system/PerRun.h"

namespace {
// The threads that run background work. Work with the same key runs in order, one piece at a time. An idle thread takes
// the key that has waited longest, runs its first piece of work, and queues the key again if there is more.
class Workers {
public:
    void Queue(std::string key, std::function<void()> work) {
        std::scoped_lock hold(lock);
        auto& queue = queues[key];
        queue.push_back(std::move(work));
        // Running work stays at the front of its queue, so a longer queue means that the key is
        // already in `ready` or being worked on. Adding it again would let two threads run the
        // same key at once.
        if (queue.size() > 1) return;
        ready.push_back(std::move(key));
        if (idleThreads < ready.size() && threads.size() < MOST_THREADS) {
            PerRunBase::EndThreadsAtExit();
            threads.emplace_back([this] { WorkOn(); });
        }
        // Workers and waiting callers share `changed`. Waking just one thread could wake a caller
        // and leave the work lying.
        changed.notify_all();
    }

    bool IsIdle(std::string_view key) {
        std::scoped_lock hold(lock);
        return !queues.contains(key);
    }

    bool IsIdle() {
        std::scoped_lock hold(lock);
        return queues.empty();
    }

    // Also waits for work that is added to the key in the meantime. Work must not wait for its own
    // key, which stays in `queues` until that work returns.
    void WaitFor(std::string_view key) {
        std::unique_lock hold(lock);
        changed.wait(hold, [&] { return !queues.contains(key); });
    }

    void WaitForAll() {
        std::unique_lock hold(lock);
        changed.wait(hold, [&] { return queues.empty(); });
    }

    // Ends the threads after they have finished all queued work.
    void EndThreads() {
        WaitForAll();
        {
            std::scoped_lock hold(lock);
            ending = true;
            changed.notify_all();
        }
        // Join without holding the lock, which the threads need to return from their wait.
        for (std::thread& thread : threads) thread.join();
        threads.clear();
    }

    ~Workers() { EndThreads(); }

private:
    static constexpr size_t MOST_THREADS = 8;

    void WorkOn() {
        std::unique_lock hold(lock);
        while (true) {
            idleThreads++;
            changed.wait(hold, [&] { return ending || !ready.empty(); });
            idleThreads--;
            if (ready.empty()) return;
            const std::string key = std::move(ready.front());
            ready.pop_front();
            // The reference stays valid while the lock is released: a map doesn't move its
            // elements, and only the thread that works on a key erases it.
            auto& queue = queues[key];
            std::function<void()> work = std::move(queue.front());
            hold.unlock();
            work();
            // Destroys what the work has captured before the key can count as idle, and without
            // the lock, so that destructors may queue work.
            work = nullptr;
            hold.lock();
            queue.pop_front();
            if (queue.empty()) {
                queues.erase(key);
            } else {
                ready.push_back(key);
            }
            changed.notify_all();
        }
    }

    std::mutex lock;
    std::condition_variable changed;
    std::map<std::string, std::deque<std::function<void()>>, std::less<>> queues;
    std::deque<std::string> ready;
    std::vector<std::thread> threads;
    size_t idleThreads = 0;
    bool ending = false;
};
PerRun<Workers> workers;
PerRun<std::atomic<int>> underWay{0};
}  // namespace

void Background::Queue(std::string key, std::function<void()> work) {
    workers->Queue(std::move(key), std::move(work));
}
bool Background::IsIdle(std::string_view key) {
    return workers->IsIdle(key);
}
void Background::WaitFor(std::string_view key) {
    workers->WaitFor(key);
}
void Background::WaitForAll() {
    workers->WaitForAll();
}
bool Background::IsBusy() {
    return !workers->IsIdle() || *underWay > 0;
}

UnderWay::UnderWay() {
    ++*underWay;
}
UnderWay::~UnderWay() {
    --*underWay;
}

// Post the notification before waking the threads that wait for this work: they may expect the notification in the next
// frame.
void WorkState::End(std::exception_ptr reason) {
    std::scoped_lock hold(lock);
    // After `Abandon`, a late result changes nothing.
    if (ended) return;
    ended = true;
    failure = std::move(reason);
    MainThread::PostForNextFrame([self = shared_from_this()] { self->Notice(); });
    over.notify_all();
}

void WorkState::Abandon() {
    std::scoped_lock hold(lock);
    ended = true;
    failure = std::make_exception_ptr(std::runtime_error("The game has quit"));
    over.notify_all();
}

// Takes the callbacks out under the lock but posts them without it, so that they can use this
// state.
void WorkState::Notice() {
    std::vector<Callback> toCall;
    {
        std::scoped_lock hold(lock);
        noticed = true;
        toCall.swap(callbacks);
    }
    for (auto& callback : toCall)
        MainThread::Post([self = shared_from_this(), callback = std::move(callback)] { callback(self); });
}

void WorkState::Wait() {
    std::unique_lock hold(lock);
    // Waits for `ended`, so `IsDone` may still be false afterwards, until `Notice` has run.
    over.wait(hold, [&] { return ended; });
}

void WorkState::Then(Callback callback) {
    {
        std::scoped_lock hold(lock);
        // Checked under the same lock as in `Notice`: a callback either joins the list before it
        // is taken, or is posted below.
        if (!noticed) {
            callbacks.push_back(std::move(callback));
            return;
        }
    }
    MainThread::PostForNextFrame([self = shared_from_this(), callback = std::move(callback)] { callback(self); });
}

std::string Describe(std::exception_ptr failure) {
    if (!failure) return {};
    try {
        // The type of the exception can only be found by throwing it again.
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "unknown failure";
    }
}
