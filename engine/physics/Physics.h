// The two worlds of a scene: solid bodies, which walk, fall and are thrown, and flat touch shapes. The frame runs them
// in fixed steps; the game asks here what stands where in the solid world, and TouchShape for the flat one.
#pragma once

#include <vector>

#include "engine/physics/Body.h"
#include "engine/physics/BodyShape.h"
#include "engine/physics/Contact.h"
#include "engine/physics/TouchShape.h"

struct RayHit {
    BodyShape* shape = nullptr;
    Vector3 point{0};
    float distance = 0;
};

class Physics {
public:
    static constexpr Vector3 GRAVITY{0, -9.81f, 0};

    // Whether a sphere touches any solid shape or trigger of these layers, as they stood at the last step. Cheap: every
    // pet feels for its ground this way.
    static bool SphereTouches(Vector3 center, float radius, uint32_t layers);
    // All that a ray meets, the nearest first, triggers included.
    static std::vector<RayHit> Ray(Vector3 from, Vector3 direction, float length, uint32_t layers = ALL_LAYERS);

    // What is on one layer passes through what is on the other, in both worlds, until taken back or the scene ends.
    static void IgnoreLayers(int one, int other, bool ignored = true);
    static bool LayersIgnoreEachOther(int one, int other);

    // --- For the frame loop
    // Before the first fixed step of a frame: bodies that are drawn between steps go back to their places.
    static void BeginSteps();
    // After OnFixedUpdate: moves everything by one fixed step, then tells who touched whom.
    static void Step();
    // After the last fixed step: puts those bodies where they are to be seen.
    static void EndSteps();
};
