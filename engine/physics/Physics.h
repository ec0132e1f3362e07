// The physics of a scene: solid bodies in 3D, and 2D touch shapes. The functions here search for solid shapes; to
// search for touch shapes, use `TouchShape`.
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

    // Whether a sphere touches any solid shape or trigger of these layers. A shape that was moved since the last step
    // may be missed. Cheap enough for every pet to check in each step whether it stands on the ground.
    static bool SphereTouches(Vector3 center, float radius, uint32_t layers);
    // All shapes that a ray hits, sorted by distance, including triggers.
    static std::vector<RayHit> Ray(Vector3 from, Vector3 direction, float length, uint32_t layers = ALL_LAYERS);

    // Lets objects on layer `one` pass through objects on layer `other`, until the scene changes or the same call is
    // made with `ignored = false`.
    static void IgnoreLayers(int one, int other, bool ignored = true);
    static bool LayersIgnoreEachOther(int one, int other);

    // --- For the frame loop
    // Called before the first fixed step of a frame: moves interpolated bodies back from their displayed to their real
    // positions.
    static void BeginSteps();
    // Called after `OnFixedUpdate`: simulates one fixed step, then notifies the contact handlers.
    static void Step();
    // Called after the last fixed step of a frame: moves interpolated bodies to their displayed positions.
    static void EndSteps();
};
