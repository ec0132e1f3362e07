// The pet in the body paint salon. Painting and washing it changes its saved outfit immediately.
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
    UnicornCategory unicornCategory = UnicornCategory::Small;  // the body type for which this figure is used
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
    // Whether spraying with this pattern would change the pet. `Default` only recolours the pet's pattern, so the pet
    // must have one.
    bool CanShow(BodyPatterns pattern) const {
        return pattern != BodyPatterns::Default || CurrentPattern() != BodyPatterns::Default;
    }
    // Paints the pet. The pattern `Default` keeps the pet's pattern and only changes its colour.
    void CompleteApplyBodyPaint(const BodyPatternInfo& info);

    void BeginRemoving() { unicornAnimator->SetState(BodyPaintCharacterState::BodyPaintRemoving); }
    void ShakeOff() { unicornAnimator->SetState(BodyPaintCharacterState::BodyPaintRemoveCompleted); }
    // Washes the pattern off. Returns false if the pet has none.
    bool CompleteRemovingBodyPaint();

private:
    void TakePatternOff() { unicornSkin->ResetSkin(true, false, true, true); }
    void Burst(Color color);

    UnicornTypes type = UnicornTypes::None;
};
