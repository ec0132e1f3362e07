// The opening of the wardrobe and the salons: the pet or fairy girl jumps out of a cupboard in the background, lands
// and walks to the front, while the cupboard fades out.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/core/motion/Followers.h"
#include "game/pets/fairy/FairyGirlAnimationsData.h"
#include "game/pets/figures/UnicornAnimations.h"

class SceneStartAnimBase : public Component {
public:
    Needed<SceneObject> target;  // the pet or the fairy girl
    Needed<SceneObject> startPosition, jumpTarget, walkTarget;
    Vector3 startScale{0.4f}, targetScale{1};
    Needed<CurveAnimation> curveAnimation;  // on the pet or the fairy girl
    Ref<Particles> groundedEffect;
    AUTHORED(Component, target, startPosition, jumpTarget, walkTarget, startScale, targetScale, curveAnimation,
             groundedEffect)

    void StartAnimations(std::function<void()> onCompleted);

protected:
    enum class Step { InTheAir, Walk, Idle };
    virtual void PlayClipOf(Step step, bool loop) = 0;

private:
    void JumpAnimation();
    void StartWalkAnimation();
    void WalkAnimationOver();

    std::function<void()> onCompleted;
};

class SceneStartUnicornAnim : public SceneStartAnimBase {
public:
    Needed<UnicornAnimations> animations;
    ZumbleAnimation inTheAirAnimation = ZumbleAnimation::BodyInTheAir;
    ZumbleAnimation walkAnimation = ZumbleAnimation::BodyWalk01;
    ZumbleAnimation idleAnimation = ZumbleAnimation::BodyIdle01;
    AUTHORED(SceneStartAnimBase, animations, inTheAirAnimation, walkAnimation, idleAnimation)

protected:
    void PlayClipOf(Step step, bool loop) override;
};

class SceneStartAnimFairyGirl : public SceneStartAnimBase {
public:
    Needed<FairyGirlAnimationsData> animations;
    FairyGirlAnimName inTheAirAnimation = FairyGirlAnimName::Idle_Floating;
    FairyGirlAnimName walkAnimation = FairyGirlAnimName::Movement_WalkLeft;
    FairyGirlAnimName idleAnimation = FairyGirlAnimName::Idle_Standing;
    AUTHORED(SceneStartAnimBase, animations, inTheAirAnimation, walkAnimation, idleAnimation)

protected:
    void PlayClipOf(Step step, bool loop) override;
};

// The cupboard from which the pet or fairy girl jumps.
class DressUpSceneToyController : public Component {
public:
    Needed<Figure> skeletonAnimation;
    float startAnimationTime = 2;               // duration of the fade, in seconds
    std::vector<Ref<Renderer>> inObjectImages;  // images that fade out together with `skeletonAnimation`
    Ref<Particles> effect;
    std::shared_ptr<SoundClip> soundEffect;
    AUTHORED(Component, skeletonAnimation, startAnimationTime, inObjectImages, effect, soundEffect)

    void SceneStart() { Start(Fading()); }

private:
    Sequence Fading();
};
