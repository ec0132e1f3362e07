/*
 * Collects functions in two lists and runs each list at its moment during the start.
 */
#include "engine/system/Startup.h"

#include <exception>
#include <utility>

#include "engine/system/Log.h"

namespace {
using Calls = std::vector<std::function<void()>>;
PerRun<Calls> before, after;
void (*services)() = nullptr;  // the function passed to `Use`; kept when the game starts again in the same process

void CallAll(PerRun<Calls>& calls) {
    // The list is emptied before the loop, so a function runs once per registration. One that is
    // registered during the loop waits for the next `CallAll` on that list.
    for (const auto& call : std::exchange(*calls, {})) {
        try {
            call();
        } catch (const std::exception& failure) {
            Log::Exception(failure.what());
        }
    }
}
}  // namespace

void Startup::Use(void (*list)()) {
    services = list;
}
void Startup::BeforeFirstScene(std::function<void()> call) {
    before->push_back(std::move(call));
}
void Startup::AfterFirstScene(std::function<void()> call) {
    after->push_back(std::move(call));
}

void Startup::Begin() {
    // This must come first, because it fills the list that the next line runs.
    if (services) services();
    CallAll(before);
}

void Startup::FirstSceneIsThere() {
    CallAll(after);
}
