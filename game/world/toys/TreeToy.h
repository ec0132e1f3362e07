// Rocks a pet in its branches. The pet leaves at the height of its seat and drops to the floor at the depth of the
// toy's parent, which must therefore lie where pets walk.
#pragma once

#include "game/world/toys/ToyBase.h"

// Marks a place to sit.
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
