// A tree that rocks a pet in its branches. After the ride the pet falls to the floor, at the z of the toy's parent.
// This z must be where pets can walk.
#pragma once

#include "game/world/toys/ToyBase.h"

// Marks an object as a seat of the tree.
class TreeToySeat : public Component {
public:
    AUTHORED(Component)
};

class TreeToy : public ToyBase {
public:
    std::vector<Ref<TreeToySeat>> seats;
    AUTHORED(ToyBase, seats)

protected:
    void BeginEquip() override;
    void EndEquip() override;
};
