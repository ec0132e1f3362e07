// A pet's name on something of a fixed width: the board, a ribbon, a tag in the shop.
#pragma once

#include "engine/draw/text/Label.h"

// A long name gets smaller letters, and one that would then be unreadable loses its end; the saved name stays whole.
// `width` is in the units of the label's parent.
void WriteName(Label& label, std::string_view name, float width);
// Into the label's own rectangle.
void WriteName(Label& label, std::string_view name);
