// The pets that watch the player catch items. A caught item flies to the nearest of these pets, which then dances.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/pets/figures/UnicornAnimations.h"

namespace Catchers {

struct CrowdMember {
    Ref<UnicornAnimations> memberSpine;
    RECORD(memberSpine)
};

class DancingV4Crowd : public Component {
public:
    std::vector<CrowdMember> members;
    AUTHORED(Component, members)

    // Null if there are no pets. If two are equally near, the later one in the list is returned.
    const CrowdMember* GetClosestMember(Vector3 point) const;
    static void PickADance(const CrowdMember& member);

protected:
    void OnStart() override;
};

}  // namespace Catchers
