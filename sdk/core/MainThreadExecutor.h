// Runs callbacks from native code on the main thread, since native code calls them on its own threads.
#pragma once

#include "engine/system/MainThread.h"

class MainThreadExecutor {
public:
    // May be called from any thread. The actions run on the main thread at the start of a frame, in the order of the
    // calls.
    static void Execute(std::function<void()> action) { MainThread::Post(std::move(action)); }
};
