// Items that carry the pet over several rows: the trampoline throws it, the guitar flies with it. These classes only
// play the effects; JumperMoves.cpp moves the pet.
#pragma once

#include "engine/audio/Voice.h"
#include "engine/draw/particles/Particles.h"
#include "game/minigames/jumper/JumperItems.h"
#include "game/pets/figures/FigureAnimator.h"

namespace Jumper {

enum class JumperPowerUpType { Trampoline, Guitar };
enum class PowerUpAnimation { Idle, Start, Active, End };

struct PowerUpInfo {
    float powerupJumpHeight = 0;  // height of the jump's arc; only for the trampoline
    int powerupSkipDistance = 0;  // number of rows that the pet skips; at most JumperTower::MAX_SKIP_DISTANCE
    // The unit depends on the power-up: seconds for the guitar; for the trampoline, 1 is the duration of a normal jump.
    float powerupSkipDuration = 1;
    RECORD(powerupJumpHeight, powerupSkipDistance, powerupSkipDuration)
};

class PowerUpAnimations : public NamedAnimator<PowerUpAnimation> {
public:
    std::string idle = "idle", start = "start", active = "active", end = "end";
    AUTHORED(NamedAnimator, idle, start, active, end)

    TrackClip GetAnimation(PowerUpAnimation name, int index = -1) override;
};

class JumperPowerUp : public Component {
public:
    Needed<SceneObject> animalJumpTarget;  // where the pet lands on the power-up
    PowerUpInfo powerupInfo;
    AUTHORED(Component, animalJumpTarget, powerupInfo)

    virtual JumperPowerUpType Type() const = 0;
    Vector3 AnimalJumpPos() const { return animalJumpTarget->Position(); }
    // Called when the pet has landed on the power-up.
    virtual void PlayEffects() = 0;
};

class JumperPowerUpTrampoline : public JumperPowerUp {
public:
    Needed<PowerUpAnimations> animations;
    AUTHORED(JumperPowerUp, animations)

    JumperPowerUpType Type() const override { return JumperPowerUpType::Trampoline; }
    void PlayEffects() override;
};

class JumperPowerUpGuitar : public JumperPowerUp {
public:
    Needed<JumperFloatingItem> floatingFX;
    Needed<SceneObject> trail;  // visible while the guitar flies
    Needed<Particles> particles;
    AUTHORED(JumperPowerUp, floatingFX, trail, particles)

    JumperPowerUpType Type() const override { return JumperPowerUpType::Guitar; }
    void PlayEffects() override;
    // Fades out the effects, then calls `callback`.
    void StopEffects(std::function<void()> callback);

protected:
    void OnStart() override;
    void OnDestroy() override { rocketEngineAudioSource.Stop(); }

private:
    Voice rocketEngineAudioSource;
};

}  // namespace Jumper
