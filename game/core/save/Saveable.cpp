#include "game/core/save/Saveable.h"

#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "sdk/core/save/SavedData.h"

void Saveable::OnUpdate() {
    timer += Clock::DeltaTime();
    if (timer >= 1) ForceSave();
}

void Saveable::ForceSave() {
    timer = 0;
    SavePosition(key, Object()->Position());
}

void Saveable::SavePosition(std::string_view key, Vector3 position) {
    SavedData::SetString(std::string(key) + "x", Culture::Current().Write(position.x, 2));
    SavedData::SetString(std::string(key) + "z", Culture::Current().Write(position.z, 2));
}
