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
    // Returns a position with height 0. Missing or invalid numbers count as 0, and the caller must move the position
    // into the room.
    static Vector3 SavedPosition(std::string_view key);

protected:
    void OnUpdate() override;

private:
    float timer = 0;
};
