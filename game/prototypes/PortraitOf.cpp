#include "engine/scene/SceneObject.h"
#include "game/pets/figures/UISkeletonController.h"

// Tells the portrait on its object whom to show, in games that always have the same pet.
class PortraitOf : public Component {
    UnicornTypes pet = UnicornTypes::SmallBlue;
    AUTHORED(Component, pet)

    void OnStart() override { Get<UISkeletonController>()->Init(pet); }
};
