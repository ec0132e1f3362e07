// The pet of the flying game: it rises while a finger is down and sinks while none is.
#pragma once

#include "engine/physics/Physics.h"
#include "game/core/flow/Singleton.h"
#include "game/pets/figures/JumpingUnicorn.h"

namespace Flying {

// Tells what the first finger does.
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

    // While it is set, obstacles cost no life and are its business.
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
