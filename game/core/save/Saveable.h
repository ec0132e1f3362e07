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

protected:
    void OnUpdate() override;

private:
    float timer = 0;
};
