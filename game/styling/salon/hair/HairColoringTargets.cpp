/*
 * Drives the salon character through a visit: the entrance ends in the idle state, a held tool
 * starts a looping reaction, and a finished one records the colour, recolours the hair and bursts
 * particles. The base class does this through `TheAnimator()`, so the pet and the fairy girl
 * differ only in their setup and in where their colour is saved. Applying and saving are separate
 * steps, and saving writes the colour that was applied last.
 */
#include "game/styling/salon/hair/HairColoringTargets.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/styling/salon/SalonController.h"

static Color BurstColorOf(HairColor color) {
    // clang-format off
    switch (color) {
        case HairColor::Red:    return Color::FromBytes(255, 0, 0);
        case HairColor::Pink:   return Color::FromBytes(255, 0, 255);
        case HairColor::Blue:   return Color::FromBytes(0, 0, 255);
        case HairColor::Green:  return Color::FromBytes(0, 255, 0);
        case HairColor::Orange: return Color::FromBytes(255, 140, 0);
        case HairColor::Yellow: return Color::FromBytes(255, 235, 4);
        // Washing passes `Default` and so ends in a white burst.
        default:                return WHITE;
    }
    // clang-format on
}

void HairColoringTargetBase::MakeEntrance() {
    startAnimations->StartAnimations([this] {
        TheAnimator().SetState(HairColoringStates::Idle);
        OnAnimalAppear();
    });
}

void HairColoringTargetBase::BeginApplyColor(HairColor target) {
    using enum HairColoringStates;
    TheAnimator().SetState(target == HairColor::Default ? HairColorRemoveLoop : HairShake);
}

void HairColoringTargetBase::CompleteApplyColor(HairColor target) {
    using enum HairColoringStates;
    currentColor = target;
    TheAnimator().SetHairColor(target);
    for (Particles* burst : colorParticles.particles) {
        burst->startColor = BurstColors(BurstColorOf(target));
        burst->Play();
    }
    if (colorParticles.sfx) SoundController::PlaySound(colorParticles.sfx);
    TheAnimator().SetState(target == HairColor::Default ? HairColorRemoveComplete : HairColorApplied);
}

// --- Pets

void HairColoringUnicorn::Init(UnicornTypes type) {
    unicornType = type;
    unicornSkin->SetSkinWithClothes(type);
    unicornAnimator->Initialize(type);
    // `IsBald()` reads both `unicornType` and the hairstyle of the skin, so those two must be set
    // before this line.
    unicornAnimator->isBald = IsBald();
    MakeEntrance();
}

bool HairColoringUnicorn::IsBald() const {
    return (unicornType == UnicornTypes::SmallRainbow || unicornType == UnicornTypes::SmallSnowy) &&
           unicornSkin->GetHairstyle() == Hairstyle::Default;
}

void HairColoringUnicorn::SaveAppliedColor() {
    // Until a colour has been applied, `CurrentColor()` is `Default`, and that is what a save
    // would store.
    PlayerDataManager::SaveHairColorUnicorn(unicornType, CurrentColor());
}

// --- The fairy girl

void HairColoringFairyGirl::SaveAppliedColor() {
    PlayerDataManager::SaveHairColorFairyGirl(CurrentColor());
}
