// Saves its object's position once a second.
#pragma once

#include <string>

#include "engine/scene/Scene.h"

class Saveable : public Component {
public:
    std::string key;
    AUTHORED(Component, key)

    void ForceSave();

    // Saves x and z with two decimals. The height isn't saved, since it depends on the floor.
    static void SavePosition(std::string_view key, Vector3 position);
    // Returns the saved position with height 0. Missing or invalid numbers are read as 0. The position may be outside
    // the room, so the caller must correct it.
    static Vector3 SavedPosition(std::string_view key);

protected:
    void OnUpdate() override;

private:
    float timer = 0;
};
