// The life of particles as plain numbers: how they are born, move and fade, without anything to show them. `Particles`
// puts them on the screen.
#pragma once

#include <vector>

#include "engine/draw/Gradient.h"
#include "engine/scene/Curve.h"
#include "engine/system/Random.h"

// One number, or one of many by chance. In content files: 3, or [2, 4].
struct Range {
    float low = 0, high = 0;

    Range(float value = 0) : low(value), high(value) {}
    Range(float low, float high) : low(low), high(high) {}
    bool operator==(const Range&) const = default;
    float Pick(Random& random) const { return low == high ? low : random.Float(low, high); }
};
FIELD_TRAITS(Range)

struct ParticleBurst {
    float time = 0;  // seconds from the start of a round
    Range count{10};
    RECORD(time, count)
};

// Where particles are born, and which way they go.
enum class ParticleShape {
    Fan,   // at one point, upwards within `spread` degrees
    Disc,  // within a circle, away from its middle
    Box,   // anywhere in a rectangle, upwards within `spread` degrees
};

// Lengths are units of the effect's object, times are seconds of game time and angles degrees.
struct ParticleSettings {
    float duration = 1;    // of one round, in which particles are born
    bool loop = false;     // round after round, until it is stopped
    bool prewarm = false;  // a looping effect begins as if it had run for a while
    float rate = 0;        // born in a second
    std::vector<ParticleBurst> bursts;
    int limit = 200;  // alive at the same time; who comes too late isn't born

    ParticleShape shape = ParticleShape::Fan;
    Vector2 shapeSize{0};
    float spread = 360;
    Vector3 shapeAngles{0};  // the turn of the shape, with all directions

    Range startLife{1}, startSpeed{1}, startSize{0.3f};
    Range startTurn;  // in the picture's plane
    Range startFlip;  // about the upright axis: at 180 the picture is mirrored
    Gradient startColor;
    bool anyColor = false;  // each particle takes one of the gradient's colours, not the one of its moment

    Range turnSpeed, flipSpeed;
    float gravity = 0;
    // What a particle was born with is multiplied by these, from 0 at its birth to 1 at its end. Empty: it stays.
    Curve sizeOverLife, speedOverLife;
    Gradient colorOverLife;

    bool inWorld = true;  // once born, particles don't move with the object
};

struct Particle {
    Vector2 position{0}, velocity{0};
    float left = 0, life = 1;  // seconds to live, and all it had
    float size = 1, turn = 0, flip = 0, turnSpeed = 0, flipSpeed = 0;
    float gravity = 0, fall = 0;
    Color color;
    int picture = 0;

    float Age() const { return std::clamp(1 - left / life, 0.f, 1.f); }
};

class ParticleFlow {
public:
    explicit ParticleFlow(uint64_t seed = 1) : random(seed) {}

    // Begins a first round with the next step, unless one is running.
    void Play();
    // Nothing more is born; the living go on.
    void Stop() { emitting = false; }
    void Clear() { particles.clear(); }

    // Any number of seconds at once comes out like many small steps. `place` is that of the effect's object now.
    void Advance(const ParticleSettings& settings, float seconds, const Matrix& place);

    bool IsEmitting() const { return emitting; }
    bool IsOver() const { return !emitting && particles.empty(); }

    // The oldest first. What is written here counts at once.
    std::vector<Particle> particles;

private:
    void Step(const ParticleSettings& settings, float seconds, const Matrix& from, const Matrix& to);
    // Those of a part of the round that ended so many seconds `ago`.
    void Emit(const ParticleSettings& settings, float seconds, float ago, const Matrix& from, const Matrix& to);
    void Bear(const ParticleSettings& settings, const Matrix& place, float age);
    static void Move(const ParticleSettings& settings, Particle& particle, float seconds);

    Random random;
    bool emitting = false;
    bool begins = false;  // played since the last step
    float time = 0;       // in the round
    float due = 0;        // the part of the next particle that has gathered
    Matrix lastPlace{1};
};
