// One frame of pictures, for the frame loop: who is seen, what cameras draw into textures, and the window's own image.
#pragma once

#include <memory>
#include <string>

#include "engine/draw/Texture.h"
#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

class Painter;

class Drawing {
public:
    // Tells renderers what came into view and what left it. Needs no graphics card.
    static void UpdateSeen();
    // What cameras draw into textures. In every run, also without a window: the game saves such pictures.
    static void DrawTextures();
    // The cameras of the window, then the overlays. A headless run does it only when somebody wants to see.
    static void DrawScreen();
    // For one who draws every frame: gets ready, a little each time, what later frames will show.
    static void PrepareAhead();
    // Whoever paints over the finished picture, in pixels from the lower left corner, does it now.
    inline static PerRun<Event<Painter&>> OnScreenDrawn;

    // The whole frame as it stands now; none on a machine without any graphics.
    static std::shared_ptr<Texture> TakePicture();
    // The same, as a PNG file. False if there is nothing to save or no place for it.
    static bool SavePicture(const std::string& file);
};
