// Plays the clips of one figure: a pet, an egg, the fairy girl, a toy or a door. It updates the figure itself, at most
// `targetFPS` times per second and only while it is visible, which keeps a crowded room fast. While the figure is
// invisible its clips pause, but callbacks for the end of a clip still come on time.
//
// A figure on a canvas is updated whenever its object is shown, even outside of the screen.
//
// Derive from `NamedAnimator` to play clips by the values of an enumeration:
//
//     class FanAnimator : public NamedAnimator<FanAnimation> {
//         AUTHORED(NamedAnimator)
//         TrackClip GetAnimation(FanAnimation name, int) override { return {std::string(NameOf(name)), 0}; }
//     };
#pragma once

#include <functional>
#include <map>

#include "engine/skeleton/Figure.h"
#include "game/core/save/PetTypes.h"
#include "game/pets/figures/WeightedAnimations.h"

class FigureAnimator : public Component {
public:
    Ref<Figure> skeleton;  // null: the one on this object or below it
    float targetFPS = 60;  // 0 pauses the figure
    bool updateWhenInvisible = false;
    AUTHORED(Component, skeleton, targetFPS, updateWhenInvisible)

    Figure* Skeleton();  // null if there is no figure
    bool IsVisible();
    void SetTargetFPS(int target);  // from 0 to 60
    // Updates the figure now, by the accumulated or the given time.
    void ManualUpdate() { ManualUpdate(elapsed); }
    void ManualUpdate(float seconds);
    // A paused figure is updated once more, to show the animation that was started last, and again each time it is
    // shown.
    void SetPause(bool paused);
    bool Pause() const { return pause; }

    // --- Clips by name. A missing clip counts as ended.
    EntryRef PlayAnimation(std::string_view clip, bool loop, int track);
    // Calls the function after the length of the clip, independent of its speed; for a missing clip in the next frame.
    // Playing anything else on any track drops a waiting callback.
    void PlayAnimationCallback(std::string_view clip, std::function<void()> callback, int track = 0);
    void CancelCurrentCallback();
    // Shows the last pose of the clip immediately.
    void SetAnimationStateComplete(std::string_view clip, int track);

    // --- Clips on their own track. A track keeps its speed for the following clips.
    EntryRef PlayAnimation(const TrackClip& animation, bool loop, Direction dir = Direction::Neutral);
    // Plays the animation after the current one.
    EntryRef AddToPlaySequence(const TrackClip& animation, bool loop, float delay = 0);
    void SetTrackSpeed(int track, float speed);
    void ClearTrack(int track);  // keeps the current pose
    void ResetTrack(int track);  // returns to the set-up pose
    void SetEmptyAnimation(int track, float mixDuration);
    void StopAnimation();            // clears all tracks
    void SetTimeScale(float speed);  // for all tracks

    void Turn(Direction direction);  // Neutral: no change

    // --- Skins. `SetSkinName` throws if the figure has no such skin, and ignores an empty name.
    void SetSkinName(std::string_view name);
    std::string SkinName();  // "runtime" without a named skin
    // Replaces the skeleton and starts in its set-up pose without any animation.
    void SetSkeleton(std::shared_ptr<SkeletonData> data, std::string skinName);
    // The same, but if the figure already has this skeleton, nothing changes, not even the skin.
    void ChangeSkeletonData(std::shared_ptr<SkeletonData> data, std::string skinName);

protected:
    void OnCreate() override { Skeleton(); }
    void OnDisable() override { wasUpdatedAfterPause = false; }
    void OnAnimate() override;

    // Lets a callback wait on each track, instead of one for the whole figure. Other animations don't drop them.
    bool callbackForEachTrack = false;
    // Whether a waiting callback is kept when another animation is played. Overridden for figures that use several
    // tracks at once, such as pets.
    virtual bool CallbackOutlastsPlays() const { return callbackForEachTrack; }

private:
    struct Callback {
        std::function<void()> function;
        SequenceHandle wait;
    };
    Sequence CallBackAfter(float seconds, int key);

    float elapsed = 0;  // seconds since the last update
    bool pause = false, wasUpdatedAfterPause = false;
    std::optional<bool> isOnCanvas;  // determined in the first update
    std::map<int, float> speeds;
    std::map<int, Callback> callbacks;
};

template <class T>
class NamedAnimator : public FigureAnimator {
public:
    // With the index -1, chooses at random.
    virtual TrackClip GetAnimation(T name, int index = -1) = 0;

    using FigureAnimator::PlayAnimation;
    virtual EntryRef PlayAnimation(T name, bool loop, Direction dir = Direction::Neutral) {
        return PlayAnimation(GetAnimation(name), loop, dir);
    }
    // Plays it on the given track instead of its own.
    virtual EntryRef PlayAnimation(T name, bool loop, int track) {
        return PlayAnimation(GetAnimation(name).name, loop, track);
    }
    virtual void PlayAnimation(T name, int track, std::function<void()> callback) {
        PlayAnimationCallback(GetAnimation(name).name, std::move(callback), track);
    }

    using FigureAnimator::SetAnimationStateComplete;
    void SetAnimationStateComplete(T name, int track) { SetAnimationStateComplete(GetAnimation(name).name, track); }

    // For loops that must not restart: returns false if this loop is already playing on the track. A call with `loop`
    // false forgets the track's loop.
    bool TryHandleLoopAnimation(bool loop, T name, int track) {
        if (!loop) {
            looping.erase(track);
            return true;
        }
        if (IsLoopingSameAnimationOnTrack(name, track)) return false;
        looping[track] = name;
        return true;
    }
    bool IsLoopingSameAnimationOnTrack(T name, int track) const {
        const auto found = looping.find(track);
        return found != looping.end() && found->second == name;
    }

private:
    std::map<int, T> looping;
};
