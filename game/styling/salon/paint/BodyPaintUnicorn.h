// The pet at the body painter's. What is sprayed on or washed off is saved in her outfit at once.
#pragma once

#include "game/styling/SceneStartAnim.h"
#include "game/styling/UnicornSkinController.h"
#include "game/styling/salon/SalonAnimator.h"

// clang-format off
enum class BodyPaintCharacterState {
    None, Idle, BodyPaintApplying, BodyPaintApplyCompleted, BodyPaintRemoving, BodyPaintRemoveCompleted,
};
// clang-format on

class BodyPaintUnicornAnimator : public SalonAnimator<BodyPaintCharacterState>, public SalonPetMoves {
public:
    AUTHORED(SalonAnimator, animations)

protected:
    void Enter(BodyPaintCharacterState state) override;
};

class BodyPaintUnicorn : public Component {
public:
    Needed<UnicornSkinController> unicornSkin;
    Needed<BodyPaintUnicornAnimator> unicornAnimator;
    UnicornCategory unicornCategory = UnicornCategory::Small;  // the pets that this figure can be
    Needed<Particles> applyEffects;
    Color removeParticlesColor;
    Needed<SceneStartAnimBase> startAnimations;
    AUTHORED(Component, unicornSkin, unicornAnimator, unicornCategory, applyEffects, removeParticlesColor,
             startAnimations)

    void Init(UnicornTypes unicornType);
    BodyPatterns CurrentPattern() const { return unicornSkin->GetBodyPattern(); }
    Color CurrentPatternColor() const { return unicornSkin->GetBodyPatternColor(); }

    void BeginApplying() { unicornAnimator->SetState(BodyPaintCharacterState::BodyPaintApplying); }
    void Stop() { unicornAnimator->SetState(BodyPaintCharacterState::Idle); }
    // False for no pattern on a pet that has none: a colour alone is not seen.
    bool CanShow(BodyPatterns pattern) const {
        return pattern != BodyPatterns::Default || CurrentPattern() != BodyPatterns::Default;
    }
    // Without a pattern, the one that she has gets the colour.
    void CompleteApplyBodyPaint(const BodyPatternInfo& info);

    void BeginRemoving() { unicornAnimator->SetState(BodyPaintCharacterState::BodyPaintRemoving); }
    void ShakeOff() { unicornAnimator->SetState(BodyPaintCharacterState::BodyPaintRemoveCompleted); }
    // False if there is nothing to wash off.
    bool CompleteRemovingBodyPaint();

private:
    void TakePatternOff() { unicornSkin->ResetSkin(true, false, true, true); }
    void Burst(Color color);

    UnicornTypes type = UnicornTypes::None;
};
