/*
 * Keeps the watching pets idle, finds the one nearest to a caught item and makes it dance before
 * it returns to idling.
 */
#include "game/prototypes/dance/catchers/DancingV4Crowd.h"

#include "engine/system/Log.h"

namespace Catchers {

void DancingV4Crowd::OnStart() {
    for (const auto& [pet] : members)
        if (pet) pet->PlayAnimation(Animations::Idle, true, Direction::Neutral, true);
}

const CrowdMember* DancingV4Crowd::GetClosestMember(Vector3 point) const {
    const CrowdMember* closest = nullptr;
    // Any real distance is smaller, so the first assigned pet is accepted.
    float least = INFINITY;
    for (const CrowdMember& member : members) {
        if (!member.memberSpine) continue;
        const float distance = glm::distance(member.memberSpine->Object()->Position(), point);
        if (distance > least) continue;
        least = distance;
        // Points into `members`, so the result is valid only while that list is unchanged.
        closest = &member;
    }
    return closest;
}

void DancingV4Crowd::PickADance(const CrowdMember& member) {
    constexpr int BODY = 0, OVER_BODY = 1;
    UnicornAnimations* pet = member.memberSpine;
    if (!pet) return Log::Error("memberSpine :: Not assigned");
    pet->PlayAnimation(ZumbleAnimation::FaceEmpty, false, OVER_BODY);
    pet->PlayAnimation(ZumbleAnimation::RandomDance, BODY, [pet] {
        pet->PlayAnimation(Animations::IdleDirectional, true);
        // The face animation above has taken over this track, so a pegasus needs its wing movement
        // started again.
        if (dynamic_cast<PegasiAnimations*>(pet)) pet->PlayAnimation(ZumbleAnimation::WingIdle, true, OVER_BODY);
    });
}

}  // namespace Catchers
