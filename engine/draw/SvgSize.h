// The size of an SVG picture as its author wrote it, read without drawing it: `width` and `height`, or else the view
// box. Zero if the text is no such picture.
#pragma once

#include <string_view>

#include "engine/system/Values.h"

Vector2 SvgSize(std::string_view text);
