/*
 * Writes an object's position to the saved data about once a second and reads it back. `OnUpdate`
 * measures the time and calls `ForceSave`, which other code may also call directly; both
 * directions build their keys with `KeyOfAxis`, so they stay in step.
 */
#include "game/core/save/Saveable.h"

#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "sdk/core/save/SaveLater.h"
#include "sdk/core/save/SavedData.h"

static std::string KeyOfAxis(std::string_view key, char axis) {
    return std::string(key) + axis;
}

void Saveable::OnUpdate() {
    timer += Clock::DeltaTime();
    if (timer < 1) return;
    const SaveLater later;
    ForceSave();
}

void Saveable::ForceSave() {
    // Reset here and not in `OnUpdate`, so a direct call also delays the next regular save by a
    // full second.
    timer = 0;
    SavePosition(key, Object()->Position());
}

void Saveable::SavePosition(std::string_view key, Vector3 position) {
    SavedData::SetString(KeyOfAxis(key, 'x'), Culture::Current().Write(position.x, 2));
    SavedData::SetString(KeyOfAxis(key, 'z'), Culture::Current().Write(position.z, 2));
}

Vector3 Saveable::SavedPosition(std::string_view key) {
    const auto read = [key](char axis) {
        constexpr double FARTHEST = 1000;
        const double number = SavedData::GetDouble(KeyOfAxis(key, axis));
        // The test for finite numbers comes first because `std::clamp` would let NaN through. For
        // example, 2500 becomes 1000, but infinity becomes 0.
        return std::isfinite(number) ? float(std::clamp(number, -FARTHEST, FARTHEST)) : 0;
    };
    return {read('x'), 0, read('z')};
}
