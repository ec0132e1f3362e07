/*
 * Starts the animations of decorative figures from their lists: all at once, in turn, or by theme.
 */
#include "game/pets/figures/Decorations.h"

void PlayAnimations::PlayAllAnims() {
    for (const auto& [name, track, loop, dir] : playableAnims) PlayAnimation(TrackClip{name, int(track)}, loop, dir);
}

TrackClip IdleAnimations::GetAnimation(IdleAnimation name, int) {
    return {size_t(name) < idles.size() ? idles[size_t(name)] : ""};
}

void IdleAnimations::IncrementIndex() {
    // `index` starts at -1, so the first call gives 0. An empty list also gives 0, for which
    // `GetAnimation` returns an empty name.
    if (++index >= int(idles.size())) index = 0;
}

void IdleAnimations::PlayNextIdleAnimation() {
    IncrementIndex();
    PlayAnimation(IdleAnimation(index), true, 0);
}

void ThemeBasedIdleAnimations::PlayIdle() {
    for (const auto& [theme, anim] : idleAnims)
        if (theme == MainConfig::EVENT_THEME) return void(skeleton->Play(anim, true));
}
