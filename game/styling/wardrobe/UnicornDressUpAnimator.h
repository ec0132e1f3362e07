// What a pet plays in the wardrobe: it idles, answers a tap, and shows off what it was given. The end of a clip within
// `animationOverInterval` of its start doesn't count, so all these clips must be longer, or the pet would stand frozen.
#pragma once

#include "game/pets/figures/UnicornAnimations.h"

enum class DressupUnicornAnimationCompletedType { DressUp, Blink };

struct UnicornDressUpAnimation {
    std::vector<DressUpCategoryType> categories;
    std::vector<ZumbleAnimation> anims;
    RECORD(categories, anims)
};

class UnicornDressUpAnimator : public Component {
public:
    enum class AnimationType { Idle, Click, DressUp };

    Ref<UnicornAnimations> animations;  // none: the one on this object
    std::vector<UnicornDressUpAnimation> dressUpAnimations;
    std::vector<ZumbleAnimation> unicornIdleAnimations, unicornClickAnimations;
    std::string unicornEyesClosed = "blink";  // a clip that ends with open eyes
    ZumbleAnimation flyingAnimation = ZumbleAnimation::WingIdle;
    bool isPegasie = false;
    float animationOverInterval = 0.5f;
    AUTHORED(Component, animations, dressUpAnimations, unicornIdleAnimations, unicornClickAnimations, unicornEyesClosed,
             flyingAnimation, isPegasie, animationOverInterval)

    void Init(UnicornTypes unicornType);
    void PlayIdle();
    void PlayClick();
    void PlayDressUp(DressUpCategoryType category);
    void PlayFlying();
    void PlayBlink();

    AnimationType Current() const { return currentUnicornAnimation; }
    Event<DressupUnicornAnimationCompletedType> OnAnimationCompleted;

protected:
    void OnCreate() override;

private:
    void PlayAnimation(ZumbleAnimation animation, AnimationType type);
    void OnClipEnded(TrackEntry& entry);

    AnimationType currentUnicornAnimation = AnimationType::Idle;
    double animationEndAllowedTime = 0;
};
