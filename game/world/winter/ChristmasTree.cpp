/*
 * Fades the star in and out, with `fading` holding the tween that currently controls its alpha.
 */
#include "game/world/winter/ChristmasTree.h"

#include "engine/scene/Tween.h"

void ChristmasTree::TurnOn(float time, float delay) {
    // Stores its own tween in `fading`, so that `TurnOff` can end the otherwise endless twinkling.
    const auto twinkle = [this] { fading = Tween::Alpha(starLight, 0.4f, 4, {.rounds = -1, .thereAndBack = true}); };
    Tween::Cancel(fading);
    fading = Tween::Alpha(starLight, 1, time, {.delay = delay, .then = twinkle});
}

void ChristmasTree::TurnOff(float time) {
    Tween::Cancel(fading);
    fading = Tween::Alpha(starLight, 0, time);
}
