// What the text of an SVG picture says, read without drawing it.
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

// Throws a ContentError that names the file and the tag where one is cut off or closed by another's end: the loader
// draws such a picture as far as it goes, and says nothing.
void CheckSvgTags(std::string_view text, const std::string& file);
