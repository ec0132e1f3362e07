// One frame of pictures, for the frame loop: who is seen, what cameras draw into textures, and the window's own image.
#pragma once

#include <memory>
#include <string>

#include "engine/draw/Texture.h"

// Tells renderers what came into view and what left it. Needs no graphics card.
void UpdateSeen();

// What cameras draw into textures. In every run, also without a window: the game saves such pictures.
void DrawTextures();

// The cameras of the window, then the overlays. In a headless run only when somebody wants to see it.
void DrawScreen();

// The whole frame as it would stand in the window now.
std::shared_ptr<Texture> TakePicture();
// As a PNG file; false if it can't be written.
bool SavePicture(const std::string& file);
