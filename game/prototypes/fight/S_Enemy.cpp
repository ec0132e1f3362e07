/*
 * Keeps the plant's health and state, and handles the flight and end of a projectile. A projectile
 * that touches the enemy calls TakeDamage, which chooses the next state. The state chooses a
 * random clip, and the end of that clip leads back to Idle, except after Destroying. Damage is
 * applied before DestroyCallback is raised, so its listeners already see the new health.
 */
#include "game/prototypes/fight/S_Enemy.h"

#include "engine/scene/Tween.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"

namespace Fight {

TrackClip S_EnemyAnimations::GetAnimation(EvilPlantAnimations name, int) {
    const auto& [appear, taunt, idle, hit, death, openMouth] = animations;
    // The array must keep the order of EvilPlantAnimations, since the enum value is the index.
    return {*std::array{&appear, &taunt, &idle, &hit, &death, &openMouth}[int(name)], 0};
}

void S_EnemyAnimations::PlayStateAnimation(EvilPlantState state, const std::function<void()>& callback) {
    for (const EvilPlantAnimationBundle& entry : animationBundles) {
        if (entry.state != state || entry.bundles.empty()) continue;
        const auto& [animation, loop] = RandomHelper::GetRandom(entry.bundles);
        if (callback)
            PlayAnimation(animation, 0, callback);
        else
            PlayAnimation(animation, loop, 0);
    }
}

void S_Enemy::Reset() {
    currentHealth = float(initHealth);
    healthBar->SetFraction(0);
    ChangeState(EvilPlantState::Appearing);
}

void S_Enemy::TakeDamage(float frac) {
    using enum EvilPlantState;
    // Another hit during the death would start its clip again.
    if (currentState == Destroying) return;
    SoundController::PlaySound(Sounds::AnimalOuch);
    // The limit makes the test for exactly 0 below reliable. With 100 health and hits of 0.35,
    // about 65, 30 and then 0 remain, and the bar shows 0.35, 0.7 and 1.
    currentHealth = std::max(currentHealth - float(initHealth) * frac, 0.f);
    ChangeState(currentHealth == 0 ? Destroying : frac != 0 ? ReactingToHit : ReactingToMiss);
    healthBar->SetFraction(1 - currentHealth / float(initHealth));
}

void S_Enemy::ChangeState(EvilPlantState state) {
    using enum EvilPlantState;
    currentState = state;
    if (state == Idle || state == Destroying) return animations->PlayStateAnimation(state);
    animations->PlayStateAnimation(state, [this] { ChangeState(Idle); });
    if (state == ReactingToHit) Tween::Tint(animations->Skeleton(), {1, 0, 0, 1}, 0.3f, {.thereAndBack = true});
}

// Throws the projectile towards the target with the speed `force`, plus half of that speed upwards.
void S_Projectile::Shoot(Vector3 target, float force) {
    const Vector2 way(target - Object()->Position());
    // A target at the projectile's own place gives no direction, and normalizing a zero vector
    // would divide by zero.
    const Vector2 direction = glm::length(way) > 0.00001f ? glm::normalize(way) : Vector2(0);
    // For a target straight to the right and a force of 10, the velocity is (10, 5, 0).
    rb->SetVelocity(Vector3(direction.x, direction.y + 0.5f, 0) * force);
}

void S_Projectile::OnTriggerEnter(const Contact& contact) {
    if (auto* enemy = contact.other.Get<S_Enemy>()) {
        enemy->TakeDamage(damageFrac);
        DestroyProjectile(true);
    } else if (contact.other.Object()->HasTag("Bottom")) {
        DestroyProjectile(false);
    }
}

void S_Projectile::DestroyProjectile(bool success) {
    DestroyCallback(success);
    SoundController::PlaySound(Sounds::Poof, {.x = Object()->Position().x});
    ParticlesPlayer::PlayParticlesSimple(destroyParticles, Object()->Position());
    Object()->Destroy();
}

}  // namespace Fight
