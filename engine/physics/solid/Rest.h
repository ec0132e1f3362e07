// Whether a body may sleep: it has lain still for a while, and nothing has happened that could move it. Scripts write a
// body's fields as they like and tell nobody, so all is found out by comparing; to write what is there disturbs nobody.
#pragma once

#include "engine/physics/Body.h"

namespace Solid {

class Rest {
public:
    bool IsDue() const { return stillFor >= SECONDS_TO_SLEEP; }
    void Disturb() { stillFor = 0; }

    // --- In each step, in this order
    // What scripts have made of the body since the last one.
    void Watch(const MovingBody& body, float seconds);
    // Once for everything solid that it touches. One more or less than before may be a blow, or the ground gone.
    void CountTouch() { touches++; }
    void CompareTouches();
    // How the step has left it.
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
    Pose place;  // where it has lain for that long
    Settings settings;
    float speed = 0, spin = 0;  // as the last step left them
    int touches = 0, touchesBefore = 0;
};

}  // namespace Solid
