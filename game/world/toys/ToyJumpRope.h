// A jump rope. The rope swings once for each hop, so it stays in step with the pet.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/world/figures/ToyAnimations.h"
#include "game/world/toys/ToyBase.h"

class ToyJumpRope : public ToyBase {
public:
    Needed<JumpRopeAnimations> animList;
    int minJumps = 3, maxJumps = 5;  // a ride has `minJumps` to `maxJumps` hops
    std::shared_ptr<SoundClip> ropeUpSound, ropeDownSound;
    AUTHORED(ToyBase, animList, minJumps, maxJumps, ropeUpSound, ropeDownSound)

    void EndRemove() override;

protected:
    void OnCreate() override;
    void EndEquip() override;
    void EquippedUpdate() override;
    void BeginToyAnimation() override;
    void StopToyAnimation() override;

private:
    void Land();
    void QueueSwing();

    int jumpCount = 0;  // remaining hops
};
