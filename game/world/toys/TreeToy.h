// A tree that rocks a pet in its branches. Afterwards the pet drops from its seat to the floor, at the depth of the
// toy's parent, which must be where pets can walk.
#pragma once

#include "game/world/toys/ToyBase.h"

// Marks a seat.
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
