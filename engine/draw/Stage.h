// All renderers that run: who of them is seen, and in which order they are painted. Needs no graphics card until
// something is painted.
#pragma once

#include "engine/system/Values.h"

class Camera;
class Painter;
class Renderer;

class Stage {
public:
    // Compares all with the views of the cameras and tells who came into view or left it.
    static void UpdateSeen();
    // Those that are in view, all at once, so that all cores draw their pictures.
    static void PrepareSeen();
    // Those that may come into view soon: what lies beside the picture, and the whole interface, hidden or not.
    static void PrepareNear();
    // What this camera sees of the world, masks first.
    static void Paint(const Camera& camera, Painter& painter);

    // For renderers and groups.
    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);
    static bool IsInView(const Renderer& renderer);
    // Grows whenever what renderers stand below may have changed without their being moved.
    static int FamilyChange();
    static void FamilyChanged();
};
