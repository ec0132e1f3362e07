// The pets that watch a catcher. Each point that is caught flies to the nearest of them, who dances for it.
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

    // Of two that are equally near, the later one. None if nobody is there.
    const CrowdMember* GetClosestMember(Vector3 point) const;
    static void PickADance(const CrowdMember& member);

protected:
    void OnStart() override;
};

}  // namespace Catchers
