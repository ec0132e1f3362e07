#include "engine/system/PerRun.h"

#include <cstdlib>

// A plain pointer, because it must be initialised before the constructors of all static variables.
static PerRunBase* youngest = nullptr;

PerRunBase::PerRunBase() : previous(youngest) {
    if (youngest) youngest->next = this;
    youngest = this;
}

PerRunBase::~PerRunBase() {
    if (previous) previous->next = next;
    (next ? next->previous : youngest) = previous;
}

void PerRunBase::EndAllThreads() {
    for (PerRunBase* variable = youngest; variable; variable = variable->previous) variable->EndThreads();
}

void PerRunBase::EndThreadsAtExit() {
    // Call `atexit` only now, when the first thread starts: the threads then end before the static variables that they
    // use are destroyed.
    [[maybe_unused]] static const int asked = std::atexit(EndAllThreads);
}

void PerRunBase::ResetAll() {
    EndAllThreads();
    for (PerRunBase* variable = youngest; variable; variable = variable->previous) variable->Reset();
}
