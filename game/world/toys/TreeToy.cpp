/*
 * Sets the height and depth of beginPos before the ride, then holds the pet at toySnapPosition.
 */
#include "game/world/toys/TreeToy.h"

void TreeToy::BeginEquip() {
    ToyBase::BeginEquip();
    beginPos.y = toySnapPosition->Position().y;
    if (const SceneObject* parent = Object()->Parent()) beginPos.z = parent->Position().z;
}

void TreeToy::EndEquip() {
    ToyBase::EndEquip();
    KeepRiderStill(toySnapPosition);
}
