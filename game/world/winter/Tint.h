// Multiplies an object's colour by the room's light. Remembers the original colour, so that white light restores it.
#pragma once

#include <optional>

#include "engine/scene/Colored.h"

class Tint {
public:
    Color Over(Color present, Color light) {
        if (shown != present.WithAlpha(1)) own = present;  // other code has set a new colour
        shown = (own * light).WithAlpha(1);
        return shown->WithAlpha(present.a);
    }
    void Lay(IColored& thing, Color light) { thing.SetColor(Over(thing.GetColor(), light)); }

private:
    Color own;
    std::optional<Color> shown;
};
