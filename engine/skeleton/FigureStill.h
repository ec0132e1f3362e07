// Creates a still image of a skeleton, for shop items, locks and thought bubbles. It is made from the skeleton's own
// parts, so nobody has to draw these images separately.
#pragma once

#include "engine/skeleton/SkeletonData.h"

// Shows the skeleton's set-up pose (its pose without any clip) in one skin, scaled to fit into a square of `side`
// pixels. Throws if there is no such skin.
std::shared_ptr<Artwork> FigureStill(std::shared_ptr<const SkeletonData> figure, std::string_view skin, int side);
