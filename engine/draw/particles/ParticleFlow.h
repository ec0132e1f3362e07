// Simulates particles: how they are emitted, move and fade. `Particles` draws them.
#pragma once

#include <vector>

#include "engine/draw/Gradient.h"
#include "engine/scene/Curve.h"
#include "engine/system/Random.h"

// A number, or a random one from a range. In content files: 3, or [2, 4].
struct Range {
    float low = 0, high = 0;

    Range(float value = 0) : low(value), high(value) {}
    Range(float low, float high) : low(low), high(high) {}
    bool operator==(const Range&) const = default;
    float Pick(Random& random) const { return low == high ? low : random.Float(low, high); }
};
FIELD_TRAITS(Range)

struct ParticleBurst {
    float time = 0;  // seconds since the start of a cycle
    Range count{10};
    RECORD(time, count)
};

// The shape from which particles are emitted, and their initial direction.
enum class ParticleShape {
    Fan,   // particles start at one point and fly upwards in a fan
    Disc,  // particles start in a disc and fly away from its centre
    Box,   // particles start in a rectangle and fly upwards in a fan
};

// Times are in seconds, angles in degrees. Lengths are in world units, or on a canvas in units of 100 pixels, and are
// multiplied by the scale of the effect's object.
struct ParticleSettings {
    float duration = 1;    // length of an emission cycle
    bool loop = false;     // starts the next cycle automatically, until `Stop`
    bool prewarm = false;  // a looping effect starts as if it had already been running for a while
    float rate = 0;        // particles per second
    std::vector<ParticleBurst> bursts;
    int limit = 200;  // maximum number of particles; while it is reached, none are emitted

    ParticleShape shape = ParticleShape::Fan;
    Vector2 shapeSize{0};
    float spread = 360;
    Vector3 shapeAngles{0};  // rotation of the shape and of all initial directions

    Range startLife{1}, startSpeed{1}, startSize{0.3f};
    Range startTurn;  // initial rotation in the picture plane
    Range startFlip;  // initial rotation about the y axis; 180 mirrors the particle
    Gradient startColor;
    // True: each particle starts with a random colour of `startColor`. False: `startColor` is a gradient over the
    // emission cycle.
    bool anyColor = false;

    Range turnSpeed, flipSpeed;
    float gravity = 0;
    // Factors by which the particle's initial size, speed and colour change during its life, from 0 (start) to 1 (end).
    // An empty curve changes nothing.
    Curve sizeOverLife, speedOverLife;
    Gradient colorOverLife;

    bool inWorld = true;  // true: emitted particles stay where they are when the effect's object moves
};

struct Particle {
    Vector2 position{0}, velocity{0};
    float left = 0, life = 1;  // remaining and total lifetime in seconds
    float size = 1, turn = 0, flip = 0, turnSpeed = 0, flipSpeed = 0;
    float gravity = 0, fall = 0;  // `fall`: downward speed that gravity has caused
    Color color;
    int picture = 0;

    float Age() const { return std::clamp(1 - left / life, 0.f, 1.f); }
};

class ParticleFlow {
public:
    explicit ParticleFlow(uint64_t seed = 1) : random(seed) {}

    // Starts an emission cycle. Does nothing while a cycle is running.
    void Play();
    // Ends the emission. Existing particles live on.
    void Stop() { emitting = false; }
    void Clear() { particles.clear(); }

    // Simulates any number of seconds with the same result as many small steps. `place` is the current transform of the
    // effect's object.
    void Advance(const ParticleSettings& settings, float seconds, const Matrix& place);

    bool IsEmitting() const { return emitting; }
    bool IsOver() const { return !emitting && particles.empty(); }

    // All living particles, the oldest first. Callers may change them.
    std::vector<Particle> particles;

private:
    void Step(const ParticleSettings& settings, float seconds, const Matrix& from, const Matrix& to);
    // Emits the particles of a period of `seconds`, which ended `ago` seconds ago.
    void Emit(const ParticleSettings& settings, float seconds, float ago, const Matrix& from, const Matrix& to);
    void Spawn(const ParticleSettings& settings, const Matrix& place, float age);
    static void Move(const ParticleSettings& settings, Particle& particle, float seconds);

    Random random;
    bool emitting = false;
    bool begins = false;  // `Play` was called since the last step
    float time = 0;       // seconds since the start of the cycle
    float due = 0;        // progress towards the next particle, from 0 to 1
    Matrix lastPlace{1};
};
