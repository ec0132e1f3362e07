#include "engine/system/PerRun.h"

#include <cstdlib>

// A plain pointer: it is ready before the first variable of any file is made.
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
    // Asked for once everything static is there, and therefore called before any of it is gone.
    [[maybe_unused]] static const int asked = std::atexit(EndAllThreads);
}

void PerRunBase::ResetAll() {
    EndAllThreads();
    for (PerRunBase* variable = youngest; variable; variable = variable->previous) variable->Reset();
}
