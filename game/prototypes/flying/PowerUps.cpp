/*
 * Applies the collected power-ups and ends their effects in time. ApplyPowerUp hands callbacks to
 * a new TemporaryEffect, which runs them on its own, so they must hold copies of what they need
 * rather than refer to the power-up. Crown, laser and star use Keep, whose repeated check restores
 * the effect if an overlapping one has ended; the diamond uses Init, and the heart acts at once.
 * Before that, a power-up drifts up and down by its curve.
 */
#include "game/prototypes/flying/PowerUps.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/prototypes/flying/FlyingGameManager.h"
#include "game/prototypes/flying/Gadgets.h"
#include "game/prototypes/flying/Obstacles.h"

namespace Flying {

constexpr float SLOWER = 0.6f, FASTER = 1.6666666f;  // multiplying by one of them undoes multiplying by the other

static FlyingGameManager& Game() {
    return *FlyingGameManager::Instance();
}

void TemporaryEffect::Init(float duration, const Callback& onStart, std::function<void(float)> onUpdate,
                           Callback onEnd) {
    this->duration = duration;
    this->onUpdate = std::move(onUpdate);
    this->onEnd = std::move(onEnd);
    onStart();
}

void TemporaryEffect::Keep(float duration, const Callback& ensure, Callback onEnd) {
    Init(
        duration, ensure, [ensure](float) { ensure(); }, std::move(onEnd));
}

void TemporaryEffect::OnUpdate() {
    if (!onEnd) return;
    // In the last frame this still runs before onEnd, so that Keep's check can't restore what the
    // end has just undone.
    if (onUpdate) onUpdate(timer);
    if ((timer += Clock::DeltaTime()) < duration) return;
    onEnd();
    Object()->Destroy();
}

void BasePowerUp::MovementUpdate() {
    timer += Clock::DeltaTime() * movementSpeed;
    Drift(*Object(), movementCurve, timer, curveMultiplier);
}

// Attaches the gadget to the pet for some seconds.
template <class Gadget>
static void Lend(const Ref<Gadget>& prefab, float seconds) {
    // Looked up anew on each call, as another effect may have removed the gadget in the meantime.
    const auto worn = [] { return Game().flyer->GetInChildren<Gadget>(); };
    const auto putOn = [worn, prefab] {
        if (!worn()) Copy(prefab, Game().flyer->Object());
    };
    Game().NewEffect()->Keep(seconds, putOn, [worn] {
        if (worn()) worn()->Object()->Destroy();
    });
}

class CrownPowerUp : public BasePowerUp {
    Needed<CoinAtractor> coinAtractor;
    AUTHORED(BasePowerUp, coinAtractor)

    void ApplyPowerUp() override { Lend(coinAtractor, powerUpDuration); }
};

class LaserPowerUp : public BasePowerUp {
    Needed<DestructionLaser> laser;
    AUTHORED(BasePowerUp, laser)

    void ApplyPowerUp() override { Lend(laser, powerUpDuration); }
};

class DiamondPowerUp : public BasePowerUp {
    AUTHORED(BasePowerUp)

    void ApplyPowerUp() override {
        // Diamonds stack, since each one multiplies once and undoes it once: starting from 1, two
        // give 0.6 * 0.6 = 0.36, and the multiplier passes 0.6 on its way back to 1.
        Game().NewEffect()->Init(
            powerUpDuration, [] { Game().baseScrollingSpeedMultiplier *= SLOWER; }, {},
            [] { Game().baseScrollingSpeedMultiplier *= FASTER; });
    }
};

class LifePowerUp : public BasePowerUp {
    AUTHORED(BasePowerUp)

    void ApplyPowerUp() override { Game().AddLife(); }
};

// Smashes obstacles while the star is active.
struct Smash {
    float strength;
    int amountOfParticles;
    Ref<FlatBody> particle;

    static Vector2 AnyPointOf(const TouchShape& shape) {
        Random& random = Random::Shared();
        const SceneObject& object = *shape.Object();
        const Rect bounds = shape.Bounds();
        if (shape.Kind() == ShapeKind::Circle) return bounds.Center() + random.InCircle(bounds.width / 2);

        const auto* box = dynamic_cast<const TouchBox*>(&shape);
        // The bounds of a turned box are larger than the box itself, so its own size is scaled and
        // then turned with the object.
        const Vector2 half = (box ? box->size * Vector2(object.Scale()) : bounds.Size()) / 2.f;
        const Vector3 offset(random.Float(-half.x, half.x), random.Float(-half.y, half.y), 0);
        return shape.Closest(bounds.Center() + Vector2(object.Rotation() * offset));
    }

    // The closer a piece is to the point of impact, the faster it flies away.
    void ObliterateObstacle(const Contact& contact) const {
        const auto& shape = static_cast<const TouchShape&>(contact.other);
        const Vector2 struck(contact.point), center = shape.Bounds().Center();
        for (int i = 0; i < amountOfParticles; i++) {
            const Vector2 place = AnyPointOf(shape);
            FlatBody* piece = CopyAt(particle, Vector3(place, 0));
            piece->Object()->SetRotation(shape.Object()->Rotation());
            // At distance 0.5 this is 0.05 / 0.0625 = 0.8; closer than about 0.24, the cap of 15
            // applies. The cap also keeps the value finite at distance 0, where the product below
            // would otherwise be undefined.
            const float blow = std::min(0.05f / std::pow(glm::distance(place, struck), 4.f), 15.f);
            piece->AddImpulse(Vector3(place - center + (place - struck) * strength * blow, 0));
        }
        SoundController::PlaySound(Sounds::GroundBreak);
        Game().TriggerShake(0.5f);
        shape.GetInParents<ObstacleInitialization>()->Object()->Destroy();
    }
};

class StarPowerUp : public BasePowerUp {
    float strength = 1;
    int amountOfParticles = 20;
    Needed<FlatBody> particle;
    AUTHORED(BasePowerUp, strength, amountOfParticles, particle)

    void ApplyPowerUp() override {
        const auto begin = [smash = Smash{strength, amountOfParticles, particle}] {
            // The handler doubles as the mark of an active star, so the speed is raised just once
            // although this runs in each frame. If stars of 5 seconds start at 0 and 3, the first
            // clears both at 5, the second sets them again, and clears them at 8.
            if (Game().flyer->onObstacleHit) return;
            Game().flyer->onObstacleHit = [smash](const Contact& contact) { smash.ObliterateObstacle(contact); };
            Game().baseScrollingSpeedMultiplier *= FASTER;
        };
        Game().NewEffect()->Keep(powerUpDuration, begin, [] {
            Game().flyer->onObstacleHit = nullptr;
            Game().baseScrollingSpeedMultiplier *= SLOWER;
        });
    }
};

}  // namespace Flying
