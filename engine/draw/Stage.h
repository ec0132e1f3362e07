// Manages all active renderers: which of them are visible, and in which order they are drawn. Needs no GPU until
// something is drawn.
#pragma once

#include "engine/system/Values.h"

class Camera;
class Painter;
class Renderer;

class Stage {
public:
    // Compares all renderers with the cameras' views and notifies those that have become visible or invisible.
    static void UpdateSeen();
    // Starts to rasterise the images of all visible renderers, so that all cores share the work.
    static void PrepareSeen();
    // Starts to rasterise the images that may become visible soon: those in and next to the view, and the whole
    // interface. Hidden objects are included.
    static void PrepareNear();
    // Draws everything that this camera sees, masks first.
    static void Paint(const Camera& camera, Painter& painter);

    // Each renderer calls these when it is enabled or disabled.
    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);
    static bool IsInView(const Renderer& renderer);
    // A counter that increases whenever a sorting group is switched on or off. Renderers then search for their group
    // again.
    static int FamilyChange();
    static void FamilyChanged();
};
