// The room's light on one thing that has a colour of its own. It remembers that colour, so that the thing gets it back
// in plain daylight; if somebody else has coloured it meanwhile, that is its own colour from then on. How transparent
// a thing is stays its own affair.
#pragma once

#include <optional>

#include "engine/scene/Colored.h"

class Tint {
public:
    Color Over(Color present, Color light) {
        if (shown != present.WithAlpha(1)) own = present;
        shown = (own * light).WithAlpha(1);
        return shown->WithAlpha(present.a);
    }
    void Lay(IColored& thing, Color light) { thing.SetColor(Over(thing.GetColor(), light)); }

private:
    Color own;
    std::optional<Color> shown;
};
