// Fixes for hats that are separate objects on a pet's figure instead of parts of its skin.
#pragma once

#include "engine/draw/Mesh.h"

// Prevents the hat from being mirrored together with its pet.
class HatFlipFix : public Component {
public:
    AUTHORED(Component)

protected:
    void OnLateUpdate() override;
};

// Scales the hat to the size of the texture on its mesh.
class HatScaleFix : public Component {
public:
    Needed<Mesh> mRend;
    AUTHORED(Component, mRend)

protected:
    void OnStart() override;
};
