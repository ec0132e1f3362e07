/*
 * Leads the player through shots and levels. Aim offers the buttons and starts the arrow; Shoot
 * stops it, and when the character's clip ends, a projectile gets its speed and damage from the
 * stopped arrow. When that projectile disappears, ShootCallback decides between a win, a loss and
 * another round of aiming. The level and the ammo are counted by two small components, which are
 * reset from here.
 */
#include "game/prototypes/fight/S_FightController.h"

#include "game/core/sound/SoundController.h"

namespace Fight {

void S_Level::CompleteLevel() {
    // The index stays on the last level, else GetRotationTime would read past the end of `levels`.
    if (!IsLastLevel()) currentLevel++;
    UpdateText();
}

void S_Level::ResetLevel() {
    currentLevel = 0;
    UpdateText();
}

void S_AmmoController::Initialize() {
    ammoIndex = int(ammoList.size());
    for (int i = 0; i < ammoIndex; i++) {
        // The image may still be shrinking from ConsumeAmmo, which would work against the growth.
        Tween::Cancel(ammoList[i].Get());
        Tween::Scale(ammoList[i], 1, 0.4f, {.ease = Ease::OutBack, .delay = 0.05f * float(i)});
    }
}

void S_AmmoController::ConsumeAmmo() {
    // Images disappear from the end of the list: with three of them, the first shot lowers the
    // count to 2 and shrinks the image at index 2.
    if (--ammoIndex < 0) return;
    Tween::Cancel(ammoList[ammoIndex].Get());
    Tween::Scale(ammoList[ammoIndex], 0, 0.4f, {.ease = Ease::InSine});
}

static void Offer(AnimatableButton* button) {
    button->Enable();
    button->Show();
}

// Disables the button first, so that the player can't press it while it shrinks.
static void Withdraw(AnimatableButton* button, float seconds = 0.2f) {
    button->Disable();
    button->Hide(seconds);
}

void S_FightController::OnStart() {
    ResetIndicator();
    levelController->UpdateText();
    using Self = S_FightController;
    for (const auto& [button, action] : {std::pair{shootBtn, &Self::Shoot},
                                         {continueBtn, &Self::NextLevel},
                                         {restartBtn, &Self::Restart},
                                         {changeIndicatorBtn, &Self::ChangeIndicator}}) {
        button->OnClick.Add(this, action);
        Withdraw(button, 0);
    }
    // Only the scale is 0, since ShowIndicator lets this object grow to 1 after the landing.
    Indicator().Object()->SetLocalScale(0);
    animal->FallDown([this] { ShowIndicator(); });
}

void S_FightController::ShowIndicator() {
    animal->ChangeState(GlimpetState::Idle);
    Tween::MoveLocalY(levelInfoParent, 0, 0.5f, {.ease = Ease::InSine});
    Indicator().Appear();
    // Begin comes after 0.5 s, while the arrow's own growth takes 0.6 s. Its change to Rotating
    // cancels the rest of that growth and sets the full scale.
    Tween::Scale(Indicator().Object(), 1, 0.5f, {.ease = Ease::OutBack, .then = [this] { Begin(); }});
}

void S_FightController::Begin() {
    // The effect may still be playing if the player restarts after winning the last level.
    levelWin->Stop();
    Offer(restartBtn);
    ammoController->Initialize();
    animal->ChangeState(GlimpetState::Idle);
    Aim();
}

void S_FightController::Aim() {
    Offer(shootBtn);
    Offer(changeIndicatorBtn);
    Indicator().Begin(levelController->GetRotationTime());
}

// --- A shot

void S_FightController::Shoot() {
    // The arrow must stand still from here on, because ContinueShoot reads its angle only after
    // the clip.
    Indicator().Stop();
    Withdraw(shootBtn);
    Withdraw(changeIndicatorBtn);
    animal->ChangeStateAnimationCallback(GlimpetState::ShootBegin, [this] { ContinueShoot(); });
}

void S_FightController::ContinueShoot() {
    animal->ChangeState(GlimpetState::Waiting);
    ammoController->ConsumeAmmo();
    projectile = CopyAt(projectilePrefab, projectilePivot->Position());
    projectile->damageFrac = Damage();
    projectile->DestroyCallback.Add(this, &S_FightController::ShootCallback);
    // With a force of 10, an amplitude of 25 and the arrow at 5 degrees, the accuracy is 0.8 and
    // the speed 8.
    projectile->Shoot(target->Position(), perfectForce * Indicator().GetHitAccuracy());
}

float S_FightController::Damage() const {
    constexpr int LAST_EASY_LEVEL = 10;
    const IndicatorColor color = Indicator().GetIndicatorColor();
    // Levels count from 0, so indices 0 to 10 take half the health for a yellow shot. Two such
    // hits win there; at 0.35, it takes three.
    if (color == IndicatorColor::Yellow) return levelController->CurrentLevel() <= LAST_EASY_LEVEL ? 0.5f : 0.35f;
    return color == IndicatorColor::Green ? 1 : 0;
}

void S_FightController::ShootCallback(bool hitSuccess) {
    // Must come before the check of the ammo, so that a last shot that defeats the enemy still
    // wins.
    if (enemy->CurrentHealth() == 0) return WinLevel();
    if (ammoController->IsOutOfAmmo()) return LoseLevel();
    animal->ChangeStateAnimationCallback(hitSuccess ? GlimpetState::ReactingToHit : GlimpetState::ReactingToMiss,
                                         [this] { animal->ChangeState(GlimpetState::Idle); });
    // The player can shoot again during the reaction. The new state then drops the callback that
    // would return to Idle.
    Aim();
}

// --- From level to level

void S_FightController::WinLevel() {
    animal->ChangeState(GlimpetState::ReactingToWin);
    if (levelController->IsLastLevel()) {
        // No continue button is offered here; the restart button stays available.
        levelWin->Play();
        return HideIndicators();
    }
    ammoController->Initialize();
    Withdraw(restartBtn);
    Offer(continueBtn);
}

void S_FightController::NextLevel() {
    Withdraw(continueBtn);
    enemy->Reset();
    levelController->CompleteLevel();
    Begin();
}

void S_FightController::Restart() {
    // Doesn't raise DestroyCallback, so ShootCallback won't judge the abandoned shot.
    if (projectile) projectile->Object()->Destroy();  // else it could hit the enemy after the restart
    ResetIndicator();
    levelController->ResetLevel();
    enemy->Reset();
    SoundController::PlaySound(Sounds::Sparkles);
    // Also drops a shot whose opening clip is still playing, since Begin changes the character's
    // state.
    Begin();
}

// --- The two indicators

void S_FightController::ChangeIndicator() {
    indicatorIndex++;
    ResetIndicator();
    Indicator().Begin(levelController->GetRotationTime());
}

void S_FightController::ResetIndicator() {
    HideIndicators();
    Indicator().Object()->Parent()->Show();
}

void S_FightController::HideIndicators() {
    indicator1->Object()->Parent()->Hide();
    indicator2->Object()->Parent()->Hide();
}

}  // namespace Fight
