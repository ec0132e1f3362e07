// Makes its object, with all shapes on it and below it, a thing that falls, is pushed and bumps into others. `Body`
// lives among the solid shapes (spheres, boxes), `FlatBody` among the touch shapes.
//
// The object's place is the body's place: whoever writes it moves the body there at once, without any speed.
//
// A `Body` that has lain still for half a second falls asleep, and costs next to nothing until anything happens that
// could move it. Nobody need wake it or ask: it goes on hearing "stay", and is met and found like any other.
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

    // The turn is a distance between quaternions: about half the angle, in radians.
    bool IsNear(const Pose& other, float distance, float turn) const;
};

class MovingBody : public Component {
public:
    float mass = 1;
    // Share of the speed that is lost in a second, taken off in each step; from 50 on nothing moves.
    float drag = 0;
    float angularDrag = 0.05f;
    bool gravity = true;
    bool collides = true;  // off: none of its shapes meets anything
    Axes frozenPlace, frozenTurn;
    // What is drawn and read in frames lies smoothly between the last two steps.
    bool blended = false;
    // Cannot slip through thin things however fast it is; costs more.
    bool fast = false;
    AUTHORED(Component, mass, drag, angularDrag, gravity, collides, frozenPlace, frozenTurn, blended, fast, kinematic)

    // A kinematic body goes where its object goes and nowhere else. It pushes aside what it meets, but throws nothing.
    bool IsKinematic() const { return kinematic; }
    void SetKinematic(bool kinematic);

    // Units a second; the turn in radians a second about each axis, for flat bodies about z alone.
    Vector3 Velocity() const { return velocity; }
    Vector3 AngularVelocity() const { return spin; }
    void SetVelocity(Vector3 velocity);
    void SetAngularVelocity(Vector3 spin);

    // Acts during the next step only: whoever pushes on asks again in every OnFixedUpdate.
    void AddForce(Vector3 force);
    // The same, away from a point, and the weaker the farther: nothing at the radius.
    void AddExplosion(float force, Vector3 from, float radius);
    void AddImpulse(Vector3 impulse) { AddVelocity(impulse / Mass()); }
    void AddVelocity(Vector3 change) { SetVelocity(velocity + change); }
    void AddSpinImpulse(Vector3 impulse);

    // --- For the worlds, which move it
    float Mass() const { return std::max(mass, 0.001f); }
    bool IsMoved() const { return !kinematic && IsRunning() && !IsDying(); }
    bool IsPushed() const { return force != Vector3(0) || spinImpulse != Vector3(0); }
    void ApplyForces(float seconds);
    Vector3 TakeSpinImpulse();
    // Looks whether somebody else has moved the object; the count of such moves tells a world that it must follow.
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
    Pose written;                 // as the object gave it back: anything else was written by others
    uint32_t placeVersion = ~0u;  // unknown yet
    int moves = 0;
    bool asleep = false;
};

class Body : public MovingBody {
public:
    AUTHORED(MovingBody)

protected:
    void OnEnable() override;

private:
    bool isKnown = false;  // to the world
};

class FlatBody : public MovingBody {
public:
    AUTHORED(MovingBody)
};
