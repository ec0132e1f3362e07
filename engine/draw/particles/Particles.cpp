/*
 * Runs a particle effect together with the effects on its child objects. `Play`, `Stop` and
 * `Clear` act on the whole group, but each effect simulates its own particles in `flow`.
 * `OnAnimate` advances that flow while `isPlaying` is set and ends the effect once the group has
 * no emission and no particles left. Painting turns the living particles into textured quads, one
 * batch for each picture.
 */
#include "engine/draw/particles/Particles.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"

void Particles::OnCreate() {
    flow = ParticleFlow(uint64_t(Random::Shared().Int(0, 1 << 30)));
}

void Particles::OnEnable() {
    Renderer::OnEnable();
    if (playWhenShown) Play();
}

void Particles::OnDisable() {
    flow.Stop();
    flow.Clear();
    // `OnAnimate` returns at once from now on, so neither `OnEnded` nor `atEnd` follows.
    isPlaying = false;
    Renderer::OnDisable();
}

void Particles::Play() {
    if (!IsRunning()) return;
    isPlaying = true;
    flow.Play();
    for (Particles* child : Below()) child->Play();
}

void Particles::Stop() {
    flow.Stop();
    // `Below` already includes deeper descendants, so their flows are stopped directly.
    // `isPlaying` stays true until `OnAnimate` finds all flows over.
    for (Particles* child : Below()) child->flow.Stop();
}

void Particles::Clear() {
    Stop();
    flow.Clear();
    for (Particles* child : Below()) child->flow.Clear();
}

std::vector<Particles*> Particles::Below() const {
    std::vector<Particles*> found;
    for (const SceneObject* child : Object()->Children())
        if (child->IsShownItself())
            for (Particles* one : child->GetAllInChildren<Particles>()) found.push_back(one);
    return found;
}

Matrix Particles::Place() const {
    return glm::scale(Object()->WorldMatrix(), Vector3(Enlargement()));
}

void Particles::OnAnimate() {
    if (!isPlaying) return;
    flow.Advance(*this, Clock::DeltaTime(), Place());
    Reshaped();
    if (!flow.IsOver()) return;
    for (const Particles* child : Below())
        if (!child->flow.IsOver()) return;
    // Reset before the event, so that a handler can call `Play` again. The check of `isPlaying`
    // below then keeps the object.
    isPlaying = false;
    OnEnded(*this);
    if (atEnd == ParticlesEnd::DestroyObject && !isPlaying) Object()->Destroy();
}

Matrix Particles::Space() const {
    return inWorld ? Matrix(1) : Place();
}

Rect Particles::Extents() const {
    const Vector2 origin = inWorld ? Vector2(Object()->Position()) : Vector2(0);
    // Without particles, the loop below would leave infinite bounds.
    if (flow.particles.empty()) return {origin.x, origin.y, 0, 0};
    Vector2 low(INFINITY), high(-INFINITY);
    for (const Particle& particle : flow.particles) {
        // The margin is the full size because particles can be turned: the corners of a square
        // image of size 1 are 0.71 from its centre.
        low = glm::min(low, particle.position - particle.size);
        high = glm::max(high, particle.position + particle.size);
    }
    return Rect::Between(low, high);
}

void Particles::Paint(Painter& painter) const {
    const Brush brush = TheBrush();
    for (int i = 0; i < int(pictures.size()); i++) PaintPicture(painter, brush, i);
}

void Particles::PaintPicture(Painter& painter, const Brush& brush, int picture) const {
    static thread_local std::vector<Vertex> points;
    static thread_local std::vector<uint16_t> triangles;
    points.clear();
    triangles.clear();
    Brush ownBrush = brush;
    ownBrush.picture = pictures[picture].get();
    if (!ownBrush.picture) return;
    const float proportion = ownBrush.picture->Height() / ownBrush.picture->Width();
    for (const Particle& particle : flow.particles) {
        // Picture numbers beyond the list wrap around: with three pictures, 7 selects picture 1.
        if (particle.picture % int(pictures.size()) != picture) continue;
        const float age = particle.Age(), angle = glm::radians(particle.turn);
        const float half = particle.size / 2 * (sizeOverLife.Keys().empty() ? 1 : sizeOverLife.At(age));
        const Vector2 along(std::cos(angle), std::sin(angle)), upwards(-along.y, along.x);
        // The flip only narrows the width: its cosine is 0 at 90 degrees, which hides the
        // particle, and -1 at 180, which mirrors it.
        const Vector2 right = along * half * std::cos(glm::radians(particle.flip)), up = upwards * half * proportion;
        const Pixel light = Pixel::From(particle.color * colorOverLife.At(age));
        const uint16_t first = uint16_t(points.size());
        points.insert(points.end(), {{particle.position - right - up, {0, 0}, light},
                                     {particle.position + right - up, {1, 0}, light},
                                     {particle.position - right + up, {0, 1}, light},
                                     {particle.position + right + up, {1, 1}, light}});
        for (const int corner : {0, 1, 2, 2, 1, 3}) triangles.push_back(uint16_t(first + corner));
    }
    painter.Triangles(points, triangles, ownBrush);
}
