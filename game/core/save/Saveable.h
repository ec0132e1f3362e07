// Remembers where its object stands, once a second.
#pragma once

#include <string>

#include "engine/scene/Scene.h"

class Saveable : public Component {
public:
    std::string key;
    AUTHORED(Component, key)

    void ForceSave();

    // x and z, with two decimals; the height follows from the floor.
    static void SavePosition(std::string_view key, Vector3 position);
    // At height 0. What is missing or is no number reads as 0; the caller brings it into its room.
    static Vector3 SavedPosition(std::string_view key);

protected:
    void OnUpdate() override;

private:
    float timer = 0;
};
