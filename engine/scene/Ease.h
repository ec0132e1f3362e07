// How a movement begins and ends. Chosen by name in scene files.
#pragma once

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    InElastic,
    OutElastic,
    InOutElastic,
    Step,  // stays at the start until the time is over
};

// From 0 at 0 to 1 at 1; back and elastic ones go beyond on the way.
float Eased(Ease ease, float share);
