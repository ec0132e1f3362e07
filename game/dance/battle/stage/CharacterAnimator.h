// Plays a move's animation clips and reports when the move is finished. A dancer never stops automatically: until
// another animation is requested, it repeats the last clip and calls back after each repeat.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/dance/battle/levels/LevelSettings.h"
#include "game/pets/figures/UnicornAnimations.h"

namespace DancingMinigameV2 {

class CharacterAnimator;
using Callback = std::function<void()>;

struct ZumbleAnimWithSound {
    ZumbleAnimation anim = ZumbleAnimation::BodyHeadNod;
    bool loop = false;
    std::shared_ptr<SoundClip> sfx;
    RECORD(anim, loop, sfx)
};

// Plays several clips one after the other, as the dancer's greeting.
class HelloAnimationSequence : public Component {
public:
    std::vector<ZumbleAnimWithSound> animSequence;
    AUTHORED(Component, animSequence)

    void PlayAnimations(CharacterAnimator& characterAnimator, Callback onCompleted);

private:
    Sequence Greeting(Ref<CharacterAnimator> animator, Callback onCompleted);

    SequenceHandle greeting;
};

class CharacterAnimator : public Component {
public:
    Needed<UnicornAnimations> animations;
    ZumbleAnimation idle = ZumbleAnimation::BodyIdle01, wrong = ZumbleAnimation::BodyHeadShake;
    std::vector<ZumbleAnimation> walkAnims{ZumbleAnimation::BodyWalk01};
    Needed<HelloAnimationSequence> helloSequence;
    Vector3 walkStartPos{0}, walkTargetPos{0};
    float walkTime = 1;
    AUTHORED(Component, animations, idle, wrong, walkAnims, helloSequence, walkStartPos, walkTargetPos, walkTime)

    // The `Play` functions replace the current animation, whose callback is then never called.
    void PlayAnimation(ZumbleAnimation animation, Callback onCompleted, bool loop);
    void PlayIdle(Callback onCompleted);
    void PlayWrong(Callback onCompleted);
    void PlayMoveAnimation(const MoveRef& move, Callback onCompleted);
    // The dancer walks in and greets.
    void EnterSceneAnimation(Callback onCompleted);

protected:
    void OnCreate() override;

private:
    void Expect(Callback onCompleted, MoveRef move);
    void Play(ZumbleAnimation animation, bool loop, float speed);
    void AnimationOver();

    Callback onComplete;
    MoveRef currentMoveAnim;
    SequenceHandle customTime;
    int repeatsDone = 0;
    double animationStartTime = 0;
};

}  // namespace DancingMinigameV2
