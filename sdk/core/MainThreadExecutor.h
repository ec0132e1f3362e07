// The door for callbacks of native code, which come on threads of their own.
#pragma once

#include "engine/system/MainThread.h"

class MainThreadExecutor {
public:
    // From any thread; the action runs on the main one, at the start of a frame, in the order of asking.
    static void Execute(std::function<void()> action) { MainThread::Post(std::move(action)); }
};
