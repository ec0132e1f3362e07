#include "engine/system/PerRun.h"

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

void PerRunBase::ResetAll() {
    for (PerRunBase* variable = youngest; variable; variable = variable->previous) variable->Reset();
}
