// Plays the clips of one figure: a pet, an egg, the fairy girl, a toy or a door. The figure is updated at most
// `targetFPS` times per second and only while it is visible, which keeps a crowded room fast.
//
// A figure on a canvas is updated whenever its object is shown, even outside of the screen.
//
// Derive from `NamedAnimator` to play clips by the values of an enumeration:
//
//     class FanAnimator : public NamedAnimator<FanAnimation> {
//         AUTHORED(NamedAnimator)  // lets scene files use the class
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
    Ref<Figure> skeleton;  // if null, the figure on this object or on a child is used
    float targetFPS = 60;  // 0 pauses the figure
    bool updateWhenInvisible = false;
    AUTHORED(Component, skeleton, targetFPS, updateWhenInvisible)

    Figure* Skeleton();  // null if there is no figure
    bool IsVisible();
    void SetTargetFPS(int target);  // frames per second, from 0 to 60
    // Updates the figure immediately instead of in the next frame.
    void ManualUpdate() { ManualUpdate(elapsed); }
    void ManualUpdate(float seconds);
    // Pauses or resumes the figure. A paused figure is still updated once after the pause has begun, and once whenever
    // it is shown again, so that it shows its newest animation.
    void SetPause(bool paused);
    bool Pause() const { return pause; }

    // --- Clips by name. A missing clip counts as ended.
    EntryRef PlayAnimation(std::string_view clip, bool loop, int track);
    // Calls the function after the clip's length at normal speed, even if the figure is invisible. A missing clip ends
    // in the next frame. Playing another animation on any track cancels the callback, unless `CallbackOutlastsPlays`
    // returns true.
    void PlayAnimationCallback(std::string_view clip, std::function<void()> callback, int track = 0);
    void CancelCurrentCallback();
    // Shows the last pose of the clip immediately.
    void SetAnimationStateComplete(std::string_view clip, int track);

    // --- Clips on their own track. A track keeps its speed for the following clips.
    EntryRef PlayAnimation(const TrackClip& animation, bool loop, Direction dir = Direction::Neutral);
    // Queues the animation after the current one on its track.
    EntryRef AddToPlaySequence(const TrackClip& animation, bool loop, float delay = 0);
    void SetTrackSpeed(int track, float speed);
    void ClearTrack(int track);  // the figure keeps its current pose
    void ResetTrack(int track);  // the figure returns to its set-up pose
    void SetEmptyAnimation(int track, float mixDuration);
    void StopAnimation();            // clears all tracks
    void SetTimeScale(float speed);  // for all tracks

    void Turn(Direction direction);  // `Neutral` changes nothing

    // --- Skins. `SetSkinName` throws if the figure has no such skin, and ignores an empty name.
    void SetSkinName(std::string_view name);
    std::string SkinName();  // "runtime" if the current skin has no name
    // Replaces the skeleton and starts in its set-up pose without any animation.
    void SetSkeleton(std::shared_ptr<SkeletonData> data, std::string skinName);
    // Like `SetSkeleton`, but changes nothing, not even the skin, if the figure already has this skeleton.
    void ChangeSkeletonData(std::shared_ptr<SkeletonData> data, std::string skinName);

protected:
    void OnCreate() override { Skeleton(); }
    void OnDisable() override { wasUpdatedAfterPause = false; }
    void OnAnimate() override;

    // True: each animation track has its own callback. False: the figure has a single callback.
    bool callbackForEachTrack = false;
    // Whether a callback is kept when the figure starts another animation.
    virtual bool CallbackOutlastsPlays() const { return callbackForEachTrack; }

private:
    struct Callback {
        std::function<void()> function;
        SequenceHandle wait;
    };
    Sequence CallBackAfter(float seconds, int key);

    float elapsed = 0;  // seconds since the last update
    bool pause = false, wasUpdatedAfterPause = false;
    std::optional<bool> isOnCanvas;  // whether the figure is on a canvas; determined in its first update
    std::map<int, float> speeds;
    std::map<int, Callback> callbacks;
};

template <class T>
class NamedAnimator : public FigureAnimator {
public:
    // Returns the clip for this name. The index -1 picks one of several clips at random.
    virtual TrackClip GetAnimation(T name, int index = -1) = 0;

    using FigureAnimator::PlayAnimation;
    virtual EntryRef PlayAnimation(T name, bool loop, Direction dir = Direction::Neutral) {
        return PlayAnimation(GetAnimation(name), loop, dir);
    }
    // Plays the animation on the given track instead of the track that belongs to the animation.
    virtual EntryRef PlayAnimation(T name, bool loop, int track) {
        return PlayAnimation(GetAnimation(name).name, loop, track);
    }
    virtual void PlayAnimation(T name, int track, std::function<void()> callback) {
        PlayAnimationCallback(GetAnimation(name).name, std::move(callback), track);
    }

    using FigureAnimator::SetAnimationStateComplete;
    void SetAnimationStateComplete(T name, int track) { SetAnimationStateComplete(GetAnimation(name).name, track); }

    // Returns false if the same loop is already playing on the track, so that the caller doesn't restart it. Call this
    // function with `loop` = false when another animation replaces the loop, else the loop can't be started again.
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
