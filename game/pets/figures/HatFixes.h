// Corrections for hats that aren't part of a pet's skin.
#pragma once

#include "engine/draw/Mesh.h"

// Prevents the hat from being mirrored together with its pet.
class HatFlipFix : public Component {
public:
    AUTHORED(Component)

protected:
    void OnLateUpdate() override;
};

// Scales the hat in proportion to the size of its image: 350 pixels are one unit.
class HatScaleFix : public Component {
public:
    Needed<Mesh> mRend;
    AUTHORED(Component, mRend)

protected:
    void OnStart() override;
};
