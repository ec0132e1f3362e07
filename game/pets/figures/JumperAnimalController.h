// A pet that only plays animations, for minigames and other activities. It doesn't walk around or get hungry. The
// template Pets/Display contains such a pet: its origin is between the feet, and the tallest pet is 5.4 units high.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/pets/figures/UnicornAnimations.h"

struct UnicornAnimationsByCategory {
    UnicornCategory unicornCategory = UnicornCategory::Small;
    Needed<UnicornAnimations> animations;
    RECORD(unicornCategory, animations)
};

class JumperAnimalController : public Component {
public:
    std::vector<UnicornAnimationsByCategory> unicorns;
    bool loadClothes = true;  // false: shows the pet without its clothes
    AUTHORED(Component, unicorns, loadClothes)

    virtual void Init(UnicornTypes unicornType);

    // Both `PlayAnimation` functions do nothing before `Init`. Only the one with a direction also moves the wings of a
    // winged pet.
    void PlayAnimation(ZumbleAnimation anim, bool loop, Direction dir = Direction::Neutral);
    void PlayAnimation(ZumbleAnimation anim, std::function<void()> callback);

    Vector3 Position() const { return Object()->Position(); }
    void SetPosition(Vector3 position) { Object()->SetPosition(position); }
    UnicornAnimations* CurrentAnimations() const { return currentAnimations; }  // null before `Init`
    UnicornCategory Category() const { return unicornCategory; }

protected:
    Ref<UnicornAnimations> currentAnimations;
    UnicornCategory unicornCategory = UnicornCategory::Null;
};
