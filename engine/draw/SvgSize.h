// What the opening tag of an SVG picture says, read without drawing it.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/system/Values.h"

// As its author wrote it: `width` and `height`, or else the view box. Zero if the text is no such picture.
Vector2 SvgSize(std::string_view text);

// Some rows of the same picture, counted from the top, when it is stretched to fill exactly so many pixels.
std::string BandOfSvg(std::string text, glm::ivec2 pixels, int firstRow, int rows);

// Fills in the numbers of an attribute. False where it is missing or holds fewer.
bool ReadSvgNumbers(std::string_view text, std::string_view attribute, std::span<float> numbers);
