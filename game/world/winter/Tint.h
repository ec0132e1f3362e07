// Applies the room's light to an object that has its own colour. The object's own colour is remembered and restored in
// daylight. If other code changes the colour while the light is different, the new colour is remembered instead. The
// transparency isn't changed.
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
