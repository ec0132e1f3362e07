// Figures that only stand about and play something by themselves, in the world or on a canvas.
#pragma once

#include "game/core/MainConfig.h"
#include "game/pets/figures/FigureAnimator.h"

struct PlayableAnimation {
    std::string name;
    AnimationTrack track = AnimationTrack::Body;
    bool loop = true;
    Direction dir = Direction::Neutral;
    RECORD(name, track, loop, dir)
};

// Plays all of these when it starts.
class PlayAnimations : public FigureAnimator {
public:
    std::vector<PlayableAnimation> playableAnims;
    AUTHORED(FigureAnimator, playableAnims)

    void PlayAllAnims();

protected:
    void OnStart() override { PlayAllAnims(); }
};

enum class IdleAnimation { Idle1, Idle2, Idle3 };

// Does something else each time it comes back into view.
class IdleAnimations : public NamedAnimator<IdleAnimation>, public ISeen {
public:
    std::vector<std::string> idles;
    AUTHORED(NamedAnimator, idles)

    TrackClip GetAnimation(IdleAnimation name, int index = -1) override;
    void PlayNextIdleAnimation();
    void IncrementIndex();
    void OnBecameInvisible() override { PlayNextIdleAnimation(); }

protected:
    void OnStart() override { PlayNextIdleAnimation(); }

private:
    int index = -1;
};

struct ThemeAnimation {
    EventTheme theme = EventTheme::None;
    std::string anim;
    RECORD(theme, anim)
};

// Idles as the season asks; in one that it has no clip for, not at all.
class ThemeBasedIdleAnimations : public Component {
public:
    Needed<Figure> skeleton;
    std::vector<ThemeAnimation> idleAnims;
    AUTHORED(Component, skeleton, idleAnims)

    void PlayIdle();

protected:
    void OnStart() override { PlayIdle(); }
};
