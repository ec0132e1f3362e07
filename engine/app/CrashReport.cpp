#include "engine/app/CrashReport.h"

#include <unistd.h>

#include <csignal>
#include <cstring>

#include "engine/scene/Lives.h"
#include "engine/system/CallStack.h"
#include "engine/system/Log.h"

[[maybe_unused]] static void Report(int signal) {
    // If the crashed thread holds the lock of the log or of the allocator, the report never finishes. An alarm then
    // ends the process after this many seconds.
    constexpr unsigned LONGEST_REPORT = 5;
    alarm(LONGEST_REPORT);
    std::string text = std::string("Crashed (") + strsignal(signal) + ") in";
    for (const Call& call : CallStack()) text += "\n  " + call.Name();
    Log::Error(text);
    if (const Component* component = RunningComponent::Get())
        Log::Error("It crashed in a handler of " + component->Object()->Path() + " (" +
                   std::string(component->Class().name) + ")");
    // The signal ends the process as soon as this function returns: `SA_RESETHAND` has already removed the function as
    // the signal's handler.
    std::raise(signal);
}

void CrashReport::Install() {
#ifndef __SANITIZE_ADDRESS__
    // A separate stack for the handler, since after endless recursion the normal one is full.
    static char space[1 << 16];
    stack_t stack{};
    stack.ss_sp = space;
    stack.ss_size = sizeof space;
    sigaltstack(&stack, nullptr);
    struct sigaction action {};
    action.sa_handler = Report;
    action.sa_flags = int(SA_RESETHAND | SA_ONSTACK);
    for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT}) sigaction(signal, &action, nullptr);
#endif
}
