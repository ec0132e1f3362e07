// One pet in an activity, without the life it leads in a room: it has a figure for each kind of body, and shows the one
// that fits. templates/Pets/Display is ready for use; its place is between the pet's feet, and the tallest pet is 5.4
// units high.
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
    bool loadClothes = true;  // or else its plain skin
    AUTHORED(Component, unicorns, loadClothes)

    virtual void Init(UnicornTypes unicornType);

    // These do nothing while no pet is shown. Wings beat along with the first one.
    void PlayAnimation(ZumbleAnimation anim, bool loop, Direction dir = Direction::Neutral);
    void PlayAnimation(ZumbleAnimation anim, std::function<void()> callback);

    Vector3 Position() const { return Object()->Position(); }
    void SetPosition(Vector3 position) { Object()->SetPosition(position); }
    UnicornAnimations* CurrentAnimations() const { return currentAnimations; }  // none before Init
    UnicornCategory Category() const { return unicornCategory; }

protected:
    Ref<UnicornAnimations> currentAnimations;
    UnicornCategory unicornCategory = UnicornCategory::Null;
};
