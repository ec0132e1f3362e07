// A pet's animations in the wardrobe: idling, reacting to a tap, and presenting a new item.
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

    Ref<UnicornAnimations> animations;  // null: the component on this object
    std::vector<UnicornDressUpAnimation> dressUpAnimations;
    std::vector<ZumbleAnimation> unicornIdleAnimations, unicornClickAnimations;
    std::string unicornEyesClosed = "blink";  // name of the blinking clip, which must end with open eyes
    ZumbleAnimation flyingAnimation = ZumbleAnimation::WingIdle;
    bool isPegasie = false;
    float animationOverInterval = 0.5f;  // clips must be longer than this, else the pet stands still after them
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
