// A rigid body: it falls, can be pushed and collides. It consists of all collision shapes on its object and on the
// object's descendants. `Body` uses solid shapes (spheres and boxes), `FlatBody` uses 2D touch shapes.
//
// Setting the object's position moves the body there immediately, without giving it a velocity.
//
// A `Body` that hasn't moved for half a second falls asleep and then costs almost nothing. It wakes automatically when
// anything could move it. Contacts and searches include sleeping bodies.
#pragma once

#include "engine/scene/SceneObject.h"

struct Axes {
    bool x = false, y = false, z = false;

    bool operator==(const Axes&) const = default;
    RECORD(x, y, z)
};
inline constexpr Axes NO_AXES{}, ALL_AXES{true, true, true};

struct Pose {
    Vector3 position{0};
    Quaternion rotation{1, 0, 0, 0};

    // `turn` is half the angle by which the rotations may differ, in radians.
    bool IsNear(const Pose& other, float distance, float turn) const;
};

class MovingBody : public Component {
public:
    float mass = 1;
    // Slows the body down: each physics step multiplies the velocity by 1 − drag × 0.02. A drag of 50 stops the body.
    float drag = 0;
    float angularDrag = 0.05f;
    bool gravity = true;
    bool collides = true;  // false: the body's shapes don't collide with anything
    Axes frozenPlace, frozenTurn;
    // Interpolates the displayed position between the last two physics steps, for smooth movement.
    bool blended = false;
    // Prevents a fast body from passing through thin shapes, but costs more time.
    bool fast = false;
    AUTHORED(Component, mass, drag, angularDrag, gravity, collides, frozenPlace, frozenTurn, blended, fast, kinematic)

    // A kinematic body only moves with its object. It pushes other bodies aside but isn't pushed itself.
    bool IsKinematic() const { return kinematic; }
    void SetKinematic(bool kinematic);

    // Velocity is in units per second, angular velocity in radians per second about each axis. A flat body rotates only
    // about z.
    Vector3 Velocity() const { return velocity; }
    Vector3 AngularVelocity() const { return spin; }
    void SetVelocity(Vector3 velocity);
    void SetAngularVelocity(Vector3 spin);

    // Acts only during the next step. For a constant force, call it in every `OnFixedUpdate`.
    void AddForce(Vector3 force);
    // A force away from a point, which decreases with the distance and is 0 at `radius`.
    void AddExplosion(float force, Vector3 from, float radius);
    void AddImpulse(Vector3 impulse) { AddVelocity(impulse / Mass()); }
    void AddVelocity(Vector3 change) { SetVelocity(velocity + change); }
    void AddSpinImpulse(Vector3 impulse);

    // --- For the physics worlds, which move the body
    float Mass() const { return std::max(mass, 0.001f); }
    bool IsMoved() const { return !kinematic && IsRunning() && !IsDying(); }
    bool IsPushed() const { return force != Vector3(0) || spinImpulse != Vector3(0); }
    void ApplyForces(float seconds);
    Vector3 TakeSpinImpulse();
    // Checks whether other code has moved the object since the last step. `Moves` counts these moves.
    void NoticeMove();
    int Moves() const { return moves; }
    const Pose& Place() const { return now; }
    void MoveTo(const Pose& pose);
    void ShowBetweenSteps(float share);
    void ShowAtStep();
    bool IsAsleep() const { return asleep; }
    void FallAsleep();
    void Wake() { asleep = false; }

protected:
    bool kinematic = false;

private:
    void Write(const Pose& pose);

    Vector3 velocity{0}, spin{0}, force{0}, spinImpulse{0};
    Pose before, now;
    Pose written;                 // the pose that this body last gave its object, to notice when other code moves it
    uint32_t placeVersion = ~0u;  // the `PlaceVersion` of the object when the body last read its position
    int moves = 0;
    bool asleep = false;
};

class Body : public MovingBody {
public:
    AUTHORED(MovingBody)

protected:
    void OnEnable() override;

private:
    bool isKnown = false;  // whether it has been added to the physics world
};

class FlatBody : public MovingBody {
public:
    AUTHORED(MovingBody)
};
