// Functions that read or change an SVG text without rasterising it.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/system/Values.h"

// The authored size: `width` and `height`, or else that of the `viewBox`. Zero if the text isn't an SVG image.
Vector2 SvgSize(std::string_view text);

// Returns an SVG text for a horizontal band of an image: `rows` rows from `firstRow` on, counted from the top. `pixels`
// is the size of the whole image.
std::string BandOfSvg(std::string text, glm::ivec2 pixels, int firstRow, int rows);

// Fills `numbers` with the values of an attribute of the <svg> tag. Returns false if there are too few values.
bool ReadSvgNumbers(std::string_view text, std::string_view attribute, std::span<float> numbers);

// Throws a `ContentError` with the file and the tag if a tag isn't closed or is closed by the wrong end tag. The SVG
// library would draw the image up to that point without reporting an error.
void CheckSvgTags(std::string_view text, const std::string& file);
