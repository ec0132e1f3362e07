// The pet or fairy girl in the hair salon. The controller calls its functions when the player picks up a spray can,
// puts it down, and has applied its colour. `HairColor::Default` stands for the shower head, which washes the colour
// out.
#pragma once

#include "game/core/motion/ParticleEffects.h"
#include "game/styling/SceneStartAnim.h"
#include "game/styling/UnicornSkinController.h"
#include "game/styling/salon/hair/HairColoringAnimators.h"

class IHairColoringTarget {
public:
    virtual HairColor CurrentColor() const = 0;  // the last colour applied during this visit
    virtual void BeginApplyColor(HairColor target) = 0;
    virtual void StopApplyingColor() = 0;
    virtual void CompleteApplyColor(HairColor target) = 0;
    virtual void SaveAppliedColor() = 0;

protected:
    virtual ~IHairColoringTarget() = default;
};

class HairColoringTargetBase : public Component, public IHairColoringTarget {
public:
    ParticlesWithSfx colorParticles;
    Needed<SceneStartAnimBase> startAnimations;
    AUTHORED(Component, colorParticles, startAnimations)

    Event<> OnAnimalAppear;  // raised when the pet or the fairy girl has arrived in the salon

    HairColor CurrentColor() const override { return currentColor; }
    void BeginApplyColor(HairColor target) override;
    void StopApplyingColor() override { TheAnimator().StopColoring(); }
    void CompleteApplyColor(HairColor target) override;

protected:
    virtual HairColoringCharacterAnimatorBase& TheAnimator() = 0;
    void MakeEntrance();

private:
    HairColor currentColor = HairColor::Default;
};

class HairColoringUnicorn : public HairColoringTargetBase {
public:
    Needed<UnicornSkinController> unicornSkin;
    Needed<HairColoringUnicornAnimator> unicornAnimator;
    UnicornCategory unicornCategory = UnicornCategory::Small;
    AUTHORED(HairColoringTargetBase, unicornSkin, unicornAnimator, unicornCategory)

    void Init(UnicornTypes type);
    // Whether the pet has no hair. Two pet types are bald until they get a hairstyle in the wardrobe.
    bool IsBald() const;
    void SaveAppliedColor() override;

protected:
    HairColoringCharacterAnimatorBase& TheAnimator() override { return *unicornAnimator; }

private:
    UnicornTypes unicornType = UnicornTypes::None;
};

class HairColoringFairyGirl : public HairColoringTargetBase {
public:
    Needed<HairColoringFairyGirlAnimator> animator;
    AUTHORED(HairColoringTargetBase, animator)

    void Init() { MakeEntrance(); }
    void SaveAppliedColor() override;

protected:
    HairColoringCharacterAnimatorBase& TheAnimator() override { return *animator; }
};
