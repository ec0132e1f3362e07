// Decides when a body may sleep: it hasn't moved for a while, and nothing has changed that could move it. Scripts may
// change a body's fields at any time without notification, so changes are found by comparison. Setting a field to its
// current value doesn't wake the body.
#pragma once

#include "engine/physics/Body.h"

namespace Solid {

class Rest {
public:
    bool IsDue() const { return stillFor >= SECONDS_TO_SLEEP; }
    void Disturb() { stillFor = 0; }

    // --- In each step, in this order
    // Called before each step: checks what scripts have changed since the last one.
    void Watch(const MovingBody& body, float seconds);
    // Called once for each solid shape that the body touches. A changed number may mean that something hit the body or
    // that its ground has disappeared.
    void CountTouch() { touches++; }
    void CompareTouches();
    // Called after each step.
    void Remember(const MovingBody& body);

private:
    static constexpr float SECONDS_TO_SLEEP = 0.5f;

    struct Settings {
        float drag = 0, angularDrag = 0;
        bool gravity = false;
        Axes frozenPlace, frozenTurn;

        bool operator==(const Settings&) const = default;
    };

    bool IsDriven(const MovingBody& body) const;
    bool IsFalling() const;
    bool IsStill(const MovingBody& body) const;

    float stillFor = 0;
    Pose place;  // where the body has been resting
    Settings settings;
    float speed = 0, spin = 0;  // after the last step
    int touches = 0, touchesBefore = 0;
};

}  // namespace Solid
