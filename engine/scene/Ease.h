// Easing functions for tweens and clips. Scene files choose them by name.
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
    Step,  // keeps the start value until the end
};

// Maps progress from 0 to 1 to the eased progress. `Back` and `Elastic` eases overshoot this range.
float Eased(Ease ease, float share);
