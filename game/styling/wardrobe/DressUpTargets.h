// The pet or the fairy girl in the wardrobe. What is put on or taken off is saved immediately.
#pragma once

#include "engine/ui/PointerEvents.h"
#include "game/styling/DressUpCategoryParticles.h"
#include "game/styling/FairyGirlSkinController.h"
#include "game/styling/SceneStartAnim.h"
#include "game/styling/UnicornSkinController.h"
#include "game/styling/wardrobe/UnicornDressUpAnimator.h"

class UnicornDressUpEffects : public Component {
public:
    std::vector<DressUpCategoryParticles> particles;
    Ref<Particles> unicornParticles;  // played for a new hairstyle
    AUTHORED(Component, particles, unicornParticles)

    void PlayClothesEffect(DressUpItemType kind) { DressUpCategoryParticles::Play(particles, kind); }
    void PlayEffect() {
        if (unicornParticles) unicornParticles->Play();
    }
};

class DressUpTargetBase : public Component, public IPointerDownHandler {
public:
    AUTHORED(Component)

    // Starts the entrance of the pet or the fairy girl.
    virtual void Initialize() = 0;
    // Takes off all items of this category. The category `Sets` stands for all clothes.
    virtual void TakeOff(DressUpCategoryType category) = 0;
    // Takes off clothes and hairstyle; body paint stays.
    virtual void TakeOffEverything() = 0;
    // Whether the button that takes off everything is shown.
    virtual bool ContainsClothesCheck() const { return true; }
};

class DressUpUnicorn : public DressUpTargetBase {
public:
    Needed<UnicornSkinController> unicornSkin;
    Needed<UnicornDressUpAnimator> unicornAnimator;
    Needed<UnicornDressUpEffects> unicornEffects;
    Needed<SceneStartUnicornAnim> startAnimations;
    float blinkInterval = 3;
    AUTHORED(DressUpTargetBase, unicornSkin, unicornAnimator, unicornEffects, startAnimations, blinkInterval)

    void InitSkin(UnicornTypes unicornType);
    void Initialize() override;

    void ApplyClothes(DressUpCategoryType category, const DressUpData& data) { PutOn(category, {&data, 1}); }
    void ApplyClothes(DressUpCategoryType category, const DressUpSetData& set) { PutOn(category, set.dressUpItems); }
    void ApplyHairstyle(const DressUpHairstyleData& data);
    void TakeOff(DressUpCategoryType category) override;
    void TakeOffEverything() override { unicornSkin->ResetSkin(false, true, false, true); }
    bool ContainsClothesCheck() const override;

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnUpdate() override;

private:
    void PutOn(DressUpCategoryType category, std::span<const DressUpData> items);
    void StartAnimationCompleted();
    void UnicornAnimationCompleted(DressupUnicornAnimationCompletedType type);
    void UpdateBlinkTimer();

    std::optional<double> blinkTimer;  // game time of the next blink; empty while another animation plays
};

class DressUpFairyGirl : public DressUpTargetBase {
public:
    Needed<FairyGirlAnimationsData> animations;
    Needed<SceneStartAnimFairyGirl> startAnimations;
    Needed<FairyGirlSkinController> skinController;
    Ref<UnicornDressUpEffects> categoryEffects;
    AUTHORED(DressUpTargetBase, animations, startAnimations, skinController, categoryEffects)

    void Initialize() override;

    void ApplyClothes(DressUpCategoryType category, const DressUpDataFairyGirl& data);
    void TakeOff(DressUpCategoryType category) override;
    void TakeOffEverything() override { skinController->ResetSkin(); }

    void OnPointerDown(const PointerEvent&) override;

private:
    void React(FairyGirlAnimationBundleName bundle);
    void GoIdle();
};
