// Animated figures that only decorate a scene, in the world or on a canvas. They play their animations automatically.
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

// Starts all `playableAnims` at once, on their own tracks.
class PlayAnimations : public FigureAnimator {
public:
    std::vector<PlayableAnimation> playableAnims;
    AUTHORED(FigureAnimator, playableAnims)

    void PlayAllAnims();

protected:
    void OnStart() override { PlayAllAnims(); }
};

enum class IdleAnimation { Idle1, Idle2, Idle3 };

// Switches to the next idle animation each time the figure disappears from view.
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

// Plays the idle animation for the current season, or nothing if the season has none.
class ThemeBasedIdleAnimations : public Component {
public:
    Needed<Figure> skeleton;
    std::vector<ThemeAnimation> idleAnims;
    AUTHORED(Component, skeleton, idleAnims)

    void PlayIdle();

protected:
    void OnStart() override { PlayIdle(); }
};
