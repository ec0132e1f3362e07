#include "engine/scene/SceneObject.h"
#include "game/pets/figures/UISkeletonController.h"

// Always shows the same pet in a portrait. The object must also have a `UISkeletonController`, which draws the pet.
class PortraitOf : public Component {
    UnicornTypes pet = UnicornTypes::SmallBlue;
    AUTHORED(Component, pet)

    void OnStart() override { Get<UISkeletonController>()->Init(pet); }
};
