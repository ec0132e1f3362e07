#include "engine/scene/SceneObject.h"
#include "game/pets/figures/UISkeletonController.h"

// Sets the pet of the portrait on the same object, for games that always have the same pet.
class PortraitOf : public Component {
    UnicornTypes pet = UnicornTypes::SmallBlue;
    AUTHORED(Component, pet)

    void OnStart() override { Get<UISkeletonController>()->Init(pet); }
};
