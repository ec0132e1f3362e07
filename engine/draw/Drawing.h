// Draws a frame: decides which renderers are visible, lets cameras draw into their textures, and draws the screen.
// Called by the frame loop.
#pragma once

#include <memory>
#include <string>

#include "engine/draw/Texture.h"
#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

class Painter;

class Drawing {
public:
    // Notifies renderers that have become visible or invisible.
    static void UpdateSeen();
    // Lets all cameras with a target texture draw. This also happens without a window, since the game saves some of
    // these textures.
    static void DrawTextures();
    // Draws the cameras of the screen and then the overlays. A headless run calls it only for a screenshot.
    static void DrawScreen();
    // Called after each frame if the game has a window: spends a little time on preparing images that later frames may
    // show.
    static void PrepareAhead();
    // Raised when the frame is finished. Handlers may draw over it, in pixels from the lower left corner.
    inline static PerRun<Event<Painter&>> OnScreenDrawn;

    // A screenshot of the current frame. Null on a machine without OpenGL.
    static std::shared_ptr<Texture> TakePicture();
    // Saves a screenshot as a PNG file. Returns false on failure.
    static bool SavePicture(const std::string& file);
};
