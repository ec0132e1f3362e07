/*
 * Simulates the particles of one effect. `Play` starts the emission, and `Advance` divides the
 * time of each frame into short steps. Each step moves the existing particles, emits new ones and
 * removes those whose life is over. New particles are born at their exact moment within the step
 * and then moved by the time that has passed since, so the result hardly depends on the frame
 * rate. `time` is the position in the emission cycle, and `due` carries the fraction of the next
 * particle from step to step.
 */
#include "engine/draw/particles/ParticleFlow.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace {

constexpr float LONGEST_STEP = 1 / 30.f;

// Rotates in the same order as scene objects: about z, then x, then y.
Vector2 Rotate(Vector2 vector, Vector3 degrees) {
    // The rightmost rotation acts first. Dropping z at the end makes a tilt shorten the vector:
    // (0, 1) turned by 60 degrees about x becomes (0, 0.5).
    const Vector3 angles = glm::radians(degrees);
    return Vector2(glm::angleAxis(angles.y, Vector3(0, 1, 0)) * glm::angleAxis(angles.x, Vector3(1, 0, 0)) *
                   glm::angleAxis(angles.z, Vector3(0, 0, 1)) * Vector3(vector, 0));
}

// Positive angles turn counterclockwise: 0 gives (0, 1) and 90 gives (-1, 0).
Vector2 Heading(float degreesFromUp) {
    const float angle = glm::radians(degreesFromUp);
    return {-std::sin(angle), std::cos(angle)};
}

}  // namespace

// Has no effect while the effect is still emitting. Particles left from an earlier run stay alive.
void ParticleFlow::Play() {
    if (emitting) return;
    emitting = begins = true;
    time = due = 0;
}

void ParticleFlow::Advance(const ParticleSettings& settings, float seconds, const Matrix& place) {
    if (begins) {
        begins = false;
        lastPlace = place;  // not in `Play`, since a copied effect is moved to its place only afterwards
        // Simulates a whole cycle or the longest life in advance, whichever is longer, so that a
        // looping effect looks as if it had been running for a while.
        if (settings.loop && settings.prewarm && particles.empty())
            seconds += std::max(settings.duration, settings.startLife.high);
    }
    // A frame of 0.05 seconds becomes two steps of 0.025. With 0 seconds there are no steps, and
    // only `lastPlace` is updated.
    const int steps = int(std::ceil(seconds / LONGEST_STEP));
    const Matrix start = lastPlace;
    for (int i = 0; i < steps && !IsOver(); i++) {
        // Spread new particles along the object's path since the last step, so that a fast object leaves an even trail.
        const auto placeAt = [&](int step) { return start + (place - start) * (float(step) / float(steps)); };
        Step(settings, seconds / float(steps), placeAt(i), placeAt(i + 1));
    }
    lastPlace = place;
}

void ParticleFlow::Step(const ParticleSettings& settings, float seconds, const Matrix& from, const Matrix& to) {
    // Must come before the emission, since `Spawn` already moves new particles by their own age.
    for (Particle& particle : particles) Move(settings, particle, seconds);
    while (emitting && seconds > 0) {
        // Cuts the step where the cycle ends. With a duration of 1, a time of 0.99 and a step of
        // 0.03, the first pass emits for 0.01 seconds, and its particles are 0.02 seconds older.
        // The second pass emits for the remaining 0.02 in the next cycle.
        const float part = std::clamp(settings.duration - time, 0.f, seconds);
        seconds -= part;
        Emit(settings, part, seconds, from, to);
        time += part;
        if (time < settings.duration) continue;
        time = 0;
        // Without a duration, `part` would be 0 in each pass and a looping effect would never
        // leave this loop.
        emitting = settings.loop && settings.duration > 0;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.left <= 0; });
}

void ParticleFlow::Emit(const ParticleSettings& settings, float seconds, float ago, const Matrix& from,
                        const Matrix& to) {
    // A burst belongs to the interval that ends with it, so one on the border of two steps fires
    // once. Bursts at time 0 have no interval before them and need this extra case.
    const bool first = time == 0;
    for (const ParticleBurst& burst : settings.bursts)
        if ((burst.time > time || (first && burst.time <= 0)) && burst.time <= time + seconds)
            for (int i = int(std::lround(burst.count.Pick(random))); i > 0; i--)
                Spawn(settings, to, time + seconds - burst.time + ago);

    const float gathered = due + settings.rate * seconds;
    const float ready = gathered + 1e-4f;  // tolerates the rounding errors of a sum of many small numbers
    for (float next = 1; next <= ready; next++) {
        // The moment of birth as a share of the interval. With `due` 0.4, a rate of 30 and 0.05
        // seconds, `gathered` is 1.9: one particle is born at share 0.4, is 0.03 seconds old, and
        // leaves 0.9 in `due`. The limit of 1 prevents a negative age when the tolerance lets a
        // particle through early.
        const float share = std::min((next - due) / (gathered - due), 1.f);
        Spawn(settings, from + (to - from) * share, seconds * (1 - share) + ago);
    }
    due = gathered - std::floor(ready);
}

void ParticleFlow::Spawn(const ParticleSettings& settings, const Matrix& place, float age) {
    if (int(particles.size()) >= settings.limit) return;
    Particle particle;
    // `spread` is the whole angle: 60 allows headings from -30 to 30 degrees.
    Vector2 heading = Heading(random.Float(-0.5f, 0.5f) * settings.spread);
    if (settings.shape == ParticleShape::Box) {
        particle.position = Vector2(random.Float(-0.5f, 0.5f), random.Float(-0.5f, 0.5f)) * settings.shapeSize;
    } else if (settings.shape == ParticleShape::Disc) {
        const Vector2 point = random.InCircle(0.5f);
        particle.position = point * settings.shapeSize;
        // Particles fly outwards from the centre. Exactly at the centre there is no direction to
        // normalise, so the random heading stays.
        if (point != Vector2(0)) heading = glm::normalize(point);
    }
    particle.position = Rotate(particle.position, settings.shapeAngles);
    particle.velocity = Rotate(heading, settings.shapeAngles) * settings.startSpeed.Pick(random);
    particle.life = particle.left = std::max(settings.startLife.Pick(random), 0.001f);
    particle.size = settings.startSize.Pick(random);
    particle.turn = settings.startTurn.Pick(random);
    particle.flip = settings.startFlip.Pick(random);
    particle.turnSpeed = settings.turnSpeed.Pick(random);
    particle.flipSpeed = settings.flipSpeed.Pick(random);
    particle.gravity = settings.gravity;
    const std::vector<Gradient::ColorPoint>& colors = settings.startColor.Colors();
    const float progress = settings.duration > 0 ? time / settings.duration : 0;
    particle.color =
        settings.startColor.At(settings.anyColor ? colors[random.Int(0, int(colors.size()))].time : progress);
    particle.picture = random.Int(0, 1 << 16);

    // Converts the particle to world coordinates once, so that it no longer follows the object.
    // The 1 in the position's vector applies the object's translation, which the 0 leaves out for
    // the velocity.
    if (settings.inWorld) {
        const float enlargement = glm::length(Vector3(place[1]));
        particle.position = Vector2(place * Vector4(particle.position, 0, 1));
        particle.velocity = Vector2(place * Vector4(particle.velocity, 0, 0));
        // Read the object's rotation from its y axis, since the x axis points the other way if the object is mirrored.
        particle.turn += glm::degrees(std::atan2(-place[1].x, place[1].y));
        // The comparison holds only if the object is mirrored: with an x axis of (-1, 0) and a y
        // axis of (0, 1), -1 is less than 0.
        if (place[0].x * place[1].y < place[0].y * place[1].x) particle.flip += 180;
        particle.size *= enlargement;
        particle.gravity *= enlargement;
    }
    Move(settings, particle, age);
    particles.push_back(particle);
}

void ParticleFlow::Move(const ParticleSettings& settings, Particle& particle, float seconds) {
    const Curve& speeds = settings.speedOverLife;
    const float speed = speeds.Keys().empty() ? 1 : speeds.At(particle.Age());
    particle.position += particle.velocity * speed * seconds;
    // Falling is kept apart from `velocity`, so `speedOverLife` doesn't slow it. Half of the
    // gained speed makes the distance independent of the step length: with gravity 10, one step of
    // 0.1 seconds and two of 0.05 both fall 0.05.
    particle.position.y -= (particle.fall + particle.gravity * seconds / 2) * seconds;
    particle.fall += particle.gravity * seconds;
    particle.turn += particle.turnSpeed * seconds;
    particle.flip += particle.flipSpeed * seconds;
    particle.left -= seconds;
}

// Any other JSON leaves `range` unchanged and is passed to `reader.Expected`.
void FieldTraits<Range>::Read(Range& range, const Json& json, FieldReader& reader) {
    if (json.is_number())
        range = json.get<float>();
    else if (json.is_array() && json.size() == 2 && json[0].is_number() && json[1].is_number())
        range = {json[0].get<float>(), json[1].get<float>()};
    else
        reader.Expected("a number or [lowest, highest]", json);
}

void FieldTraits<Range>::Write(const Range& range, Json& json) {
    json = Json::array({range.low, range.high});
}
