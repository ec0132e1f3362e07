/*
 * Counts frame time until an object's lifetime is over, then destroys it; DestroyTimer starts
 * counting only after DestroyIn.
 */
#include "game/core/motion/Lifetimes.h"

#include "engine/system/Clock.h"

void DestroySelf::OnUpdate() {
    timer -= Clock::DeltaTime();
    if (timer <= 0) Object()->Destroy();
}

void DestroyTimer::DestroyIn(float seconds) {
    time = seconds;
    begin = true;
}

void DestroyTimer::OnUpdate() {
    if (!begin) return;
    timer += Clock::DeltaTime();
    if (timer >= time) Object()->Destroy();
}
