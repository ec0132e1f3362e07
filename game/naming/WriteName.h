// Writes a pet's name on something with a fixed width, such as the board, a ribbon or a tag in the shop.
#pragma once

#include "engine/draw/text/Label.h"

// Scales a long name down. A name that would become unreadable is cut off, but the saved name doesn't change. `width`
// is in the units of the label's parent.
void WriteName(Label& label, std::string_view name, float width);
// Fits the name into the width of the label's own rectangle.
void WriteName(Label& label, std::string_view name);
