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
    // Prepares the images of all visible renderers together, so that all cores rasterise them.
    static void PrepareSeen();
    // Prepares the images that may become visible soon: those in and next to the view, and the whole interface. Hidden
    // objects are included.
    static void PrepareNear();
    // Draws everything that this camera sees, masks first.
    static void Paint(const Camera& camera, Painter& painter);

    // Called by renderers and sorting groups.
    static void Add(Renderer& renderer);
    static void Remove(Renderer& renderer);
    static bool IsInView(const Renderer& renderer);
    // Increases whenever a renderer's overlay or sorting group may have changed without a change of the renderer's
    // parents.
    static int FamilyChange();
    static void FamilyChanged();
};
