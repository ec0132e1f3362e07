// The pet of the flying game: it rises while the player touches the screen, and sinks otherwise.
#pragma once

#include "engine/physics/Physics.h"
#include "game/core/flow/Singleton.h"
#include "game/pets/figures/JumpingUnicorn.h"

namespace Flying {

// Raises events for the touches of the first finger.
class FlyingGameInputManager : public Singleton<FlyingGameInputManager> {
public:
    AUTHORED(Singleton)
    Event<> OnTouchStart, OnTouch, OnTouchEnd;

protected:
    void OnUpdate() override;
};

class FlyingUnicornController : public Component, public IContactHandler {
public:
    Needed<FlatBody> rb;
    Needed<JumpingUnicorn> look;
    float force = 20, gravityMultiplier = 1;
    float maxVelocity = 5;
    AUTHORED(Component, rb, look, force, gravityMultiplier, maxVelocity)

    // Called when the pet hits an obstacle. If this is null, the player loses a life instead.
    std::function<void(const Contact&)> onObstacleHit;

    void OnTouchStart() { isTouched = true; }
    void OnTouchEnd() { isTouched = false; }
    void SetAlpha(float alpha);
    UnicornTypes Type() const { return type; }

    void OnContactBegin(const Contact& contact) override;
    void OnTriggerEnter(const Contact& contact) override;

protected:
    void OnStart() override;
    void OnFixedUpdate() override;

private:
    UnicornTypes type = UnicornTypes::SmallBlue;
    bool isTouched = false;
};

}  // namespace Flying
