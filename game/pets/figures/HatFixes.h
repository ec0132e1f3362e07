// For hats that are objects of their own, carried by a figure, and no part of its skin.
#pragma once

#include "engine/draw/Mesh.h"

// Keeps the hat from being mirrored with its pet.
class HatFlipFix : public Component {
public:
    AUTHORED(Component)

protected:
    void OnLateUpdate() override;
};

// Gives the hat the size of the texture on its mesh.
class HatScaleFix : public Component {
public:
    Needed<Mesh> mRend;
    AUTHORED(Component, mRend)

protected:
    void OnStart() override;
};
