// Applies the room's light to an object that has its own colour. It remembers that colour to restore it in daylight. If
// other code changes the object's colour meanwhile, the new one is remembered. The object's transparency isn't
// affected.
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
