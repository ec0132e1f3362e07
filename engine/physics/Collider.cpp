/*
 * Keeps the pairs of shapes and of layers that pass through each other. Insertions and layer
 * changes go through `ForChange`, which on first use subscribes to changes of the active scene, so
 * that both records are then emptied. Each real change raises the version, so callers can tell
 * that an earlier answer may be outdated.
 */
#include "engine/physics/Collider.h"

#include <array>
#include <set>

#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "engine/system/PerRun.h"

namespace {

// Pairs of shapes, and pairs of layers, that don't collide with each other in the current scene.
struct Ignored {
    std::set<std::pair<int64_t, int64_t>> shapes;
    std::array<uint32_t, 32> layers{};
    int version = 0;
    bool listens = false;
};
PerRun<Ignored> ignored;

Ignored& ForChange() {
    if (!ignored->listens) {
        Scene::OnActiveSceneChanged->Add([] {
            ignored->shapes.clear();
            ignored->layers.fill(0);
            ignored->version++;
        });
        ignored->listens = true;
    }
    return *ignored;
}

// Puts the smaller number first, so shapes 7 and 3 share the key (3, 7), whichever of them asks.
std::pair<int64_t, int64_t> Ordered(const Collider& one, const Collider& other) {
    return std::minmax(one.Number(), other.Number());
}

}  // namespace

void Collider::Ignore(const Collider* other, bool isIgnored) {
    if (!other || other == this || Ignores(*other) == isIgnored) return;
    ignored->version++;
    // Erasing doesn't need `ForChange`, because a pair can only be in the set after an insertion
    // that has already subscribed.
    if (isIgnored)
        ForChange().shapes.insert(Ordered(*this, *other));
    else
        ignored->shapes.erase(Ordered(*this, *other));
}

bool Collider::Ignores(const Collider& other) const {
    return !ignored->shapes.empty() && ignored->shapes.contains(Ordered(*this, other));
}

int Collider::IgnoringVersion() {
    return ignored->version;
}

void Physics::IgnoreLayers(int one, int other, bool isIgnored) {
    if (LayersIgnoreEachOther(one, other) != isIgnored) ignored->version++;
    // Layers 2 and 5 set bit 5 in entry 2 and bit 2 in entry 5, so a query needs to read only one
    // entry.
    const auto set = [&](int layer, int bit) {
        uint32_t& bits = ForChange().layers.at(layer);
        bits = isIgnored ? bits | LayerBit(bit) : bits & ~LayerBit(bit);
    };
    set(one, other);
    set(other, one);
}

bool Physics::LayersIgnoreEachOther(int one, int other) {
    return ignored->layers[one & 31] & LayerBit(other & 31);
}
