// The evil plant of the fight game, and the projectile that is thrown at it.
#pragma once

#include "engine/physics/Physics.h"
#include "game/core/widgets/ProgressBars.h"
#include "game/pets/figures/FigureAnimator.h"

namespace Fight {

enum class EvilPlantState { Appearing, Idle, ReactingToMiss, ReactingToHit, Destroying };
enum class EvilPlantAnimations { Appear, Taunt, Idle, Hit, Death, OpenMouth };

struct VillainAnimationList {
    std::string appear, taunt, idle, hit, death, openMouth;
    RECORD(appear, taunt, idle, hit, death, openMouth)
};

struct VillainAnimationBundle {
    EvilPlantAnimations animation = EvilPlantAnimations::Idle;
    bool loop = false;
    RECORD(animation, loop)
};

struct EvilPlantAnimationBundle {
    EvilPlantState state = EvilPlantState::Idle;
    std::vector<VillainAnimationBundle> bundles;
    RECORD(state, bundles)
};

class S_EnemyAnimations : public NamedAnimator<EvilPlantAnimations> {
public:
    std::vector<EvilPlantAnimationBundle> animationBundles;
    VillainAnimationList animations;
    AUTHORED(NamedAnimator, animationBundles, animations)

    // Plays a random clip for the state. With a callback, the clip is played only once.
    void PlayStateAnimation(EvilPlantState state, const std::function<void()>& callback = {});
    TrackClip GetAnimation(EvilPlantAnimations name, int index = -1) override;
};

class S_Enemy : public Component {
public:
    Needed<S_EnemyAnimations> animations;
    Needed<GenericProgressBar> healthBar;  // shows the damage, not the remaining health
    int initHealth = 100;
    AUTHORED(Component, animations, healthBar, initHealth)

    void Reset();
    void TakeDamage(float frac);  // `frac` is a share of the enemy's full health
    float CurrentHealth() const { return currentHealth; }
    EvilPlantState CurrentState() const { return currentState; }

protected:
    void OnStart() override { Reset(); }

private:
    void ChangeState(EvilPlantState state);

    float currentHealth = 0;
    EvilPlantState currentState = EvilPlantState::Appearing;
};

// Disappears when it hits an `S_Enemy` or the ground (an object with the tag "Bottom"). The ground must stop every shot
// that misses, else the game would wait for ever.
class S_Projectile : public Component, public IContactHandler {
public:
    Needed<FlatBody> rb;
    Ref<Particles> destroyParticles;
    AUTHORED(Component, rb, destroyParticles)

    float damageFrac = 0;
    Event<bool> DestroyCallback;  // raised when this projectile disappears; true if it has hit the enemy

    void Shoot(Vector3 target, float force);
    void OnTriggerEnter(const Contact& contact) override;

private:
    void DestroyProjectile(bool success);
};

}  // namespace Fight
