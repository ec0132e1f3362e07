#include "engine/scene/SceneObject.h"
#include "game/pets/figures/UISkeletonController.h"

// Shows a certain pet in the portrait on the same object, for games in which the player's pet is always the same.
class PortraitOf : public Component {
    UnicornTypes pet = UnicornTypes::SmallBlue;
    AUTHORED(Component, pet)

    void OnStart() override { Get<UISkeletonController>()->Init(pet); }
};
