// Decides when a body may sleep: when it hasn't moved for half a second, and nothing has changed that could move it.
// Scripts may change a body's fields at any time without notification, so changes are found by comparison. Setting a
// field to its current value doesn't wake the body.
#pragma once

#include "engine/physics/Body.h"

namespace Solid {

class Rest {
public:
    bool IsDue() const { return stillFor >= SECONDS_TO_SLEEP; }
    void Disturb() { stillFor = 0; }

    // --- Called in each step, in this order
    // Called before each step: keeps the body awake if it moves or if the game has changed it.
    void Watch(const MovingBody& body, float seconds);
    // Called once for each solid shape that the body touches. If the number changes, the body can't sleep: something
    // may have hit it, or its ground may have disappeared.
    void CountTouch() { touches++; }
    void CompareTouches();
    // Called after each step: stores the body's speed, so that the next step can detect a push.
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
    float speed = 0, spin = 0;  // the body's speeds after the last step
    int touches = 0, touchesBefore = 0;
};

}  // namespace Solid
