// Plays the clips of one figure for whoever owns it: pets, eggs, the fairy, toys, doors. It moves the figure itself, at
// most `targetFPS` times a second and only while it is in view, so that a crowded room stays cheap. Out of view the
// clips stand still; a callback for the end of a clip comes in time nevertheless.
//
// The same animator serves a figure on a canvas, which moves as long as it is shown, on the screen or beside it.
//
// NamedAnimator adds the names of an enumeration:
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
    Ref<Figure> skeleton;  // none: the one on this object or below it
    float targetFPS = 60;  // 0 stops the figure
    bool updateWhenInvisible = false;
    AUTHORED(Component, skeleton, targetFPS, updateWhenInvisible)

    Figure* Skeleton();  // none if there is no figure anywhere
    bool IsVisible();
    void SetTargetFPS(int target);  // 0 to 60
    // Now, with the time that has gathered or a time of one's own.
    void ManualUpdate() { ManualUpdate(gathered); }
    void ManualUpdate(float seconds);
    // A paused figure takes one more step, so that it shows what it was asked last; another one when it is shown anew.
    void SetPause(bool paused);
    bool Pause() const { return pause; }

    // --- By the names of clips. A missing clip counts as ended.
    EntryRef PlayAnimation(std::string_view clip, bool loop, int track);
    // Calls back after the clip's own length, whatever its speed; a missing clip in the next frame. Whatever is played
    // meanwhile, on any track, drops the callback that is still waiting.
    void PlayAnimationCallback(std::string_view clip, std::function<void()> callback, int track = 0);
    void CancelCurrentCallback();
    // Shows the clip's last pose at once.
    void SetAnimationStateComplete(std::string_view clip, int track);

    // --- On tracks. A track keeps its speed for the clips that follow.
    EntryRef PlayAnimation(const TrackClip& animation, bool loop, Direction dir = Direction::Neutral);
    // When the present one ends.
    EntryRef AddToPlaySequence(const TrackClip& animation, bool loop, float delay = 0);
    void SetTrackSpeed(int track, float speed);
    void ClearTrack(int track);  // the pose stays
    void ResetTrack(int track);  // back to the set-up pose
    void SetEmptyAnimation(int track, float mixDuration);
    void StopAnimation();            // empties all tracks
    void SetTimeScale(float speed);  // of all tracks together

    void Turn(Direction direction);  // Neutral: as before

    // --- What it looks like. Throws if the figure has no such skin; an empty name is refused.
    void SetSkinName(std::string_view name);
    std::string SkinName();  // "runtime" without one
    // Begins anew as this figure, in its set-up pose, with nothing playing.
    void SetSkeleton(std::shared_ptr<SkeletonData> data, std::string skinName);
    // The same, unless it is this figure already: then it keeps its skin, too.
    void ChangeSkeletonData(std::shared_ptr<SkeletonData> data, std::string skinName);

protected:
    void OnCreate() override { Skeleton(); }
    void OnDisable() override { wasUpdatedAfterPause = false; }
    void OnAnimate() override;

    // Lets callbacks of different tracks wait side by side, whatever is played meanwhile.
    bool callbackForEachTrack = false;
    // For figures that move on several tracks at once, as pets do: only the next callback replaces the waiting one.
    virtual bool CallbackOutlastsPlays() const { return callbackForEachTrack; }

private:
    struct Callback {
        std::function<void()> function;
        SequenceHandle wait;
    };
    Sequence CallBackAfter(float seconds, int place);

    float gathered = 0;  // seconds since the last step
    bool pause = false, wasUpdatedAfterPause = false;
    std::optional<bool> isOnCanvas;  // asked at its first step
    std::map<int, float> speeds;
    std::map<int, Callback> callbacks;
};

template <class T>
class NamedAnimator : public FigureAnimator {
public:
    // -1 leaves the choice to chance.
    virtual TrackClip GetAnimation(T name, int index = -1) = 0;

    using FigureAnimator::PlayAnimation;
    virtual EntryRef PlayAnimation(T name, bool loop, Direction dir = Direction::Neutral) {
        return PlayAnimation(GetAnimation(name), loop, dir);
    }
    // On a track other than its own.
    virtual EntryRef PlayAnimation(T name, bool loop, int track) {
        return PlayAnimation(GetAnimation(name).name, loop, track);
    }
    virtual void PlayAnimation(T name, int track, std::function<void()> callback) {
        PlayAnimationCallback(GetAnimation(name).name, std::move(callback), track);
    }

    using FigureAnimator::SetAnimationStateComplete;
    void SetAnimationStateComplete(T name, int track) { SetAnimationStateComplete(GetAnimation(name).name, track); }

    // For loops that must not begin anew: false if just this one loops there already. Other plays end it.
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
