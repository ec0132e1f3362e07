// A figure as an ordinary picture, for shelves, locks and bubbles: it follows whatever is changed in the figure's
// parts, and nobody has to draw it a second time.
#pragma once

#include "engine/skeleton/SkeletonData.h"

// The set-up pose in one skin, as large as fits into a square of so many pixels. Throws if there is no such skin.
std::shared_ptr<Artwork> FigureStill(std::shared_ptr<const SkeletonData> figure, std::string_view skin, int side);
