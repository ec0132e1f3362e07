/*
 * Drives a figure's skeleton: clips are started on tracks, and `OnAnimate` decides in which frames
 * the figure moves on. Methods reach the figure through `Skeleton()`, which finds it when first
 * needed, and do without it if there is none. A callback belongs to a timed wait for the length of
 * its clip, stored by track or under the common key 0. Playing another clip normally cancels these
 * waits.
 */
#include "game/pets/figures/FigureAnimator.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"

Figure* FigureAnimator::Skeleton() {
    if (!skeleton) skeleton = Object()->GetInChildren<Figure>(true);
    // The figure must not advance by itself, since `ManualUpdate` does that. Otherwise the frame
    // rate limit and the pause would have no effect.
    if (skeleton) skeleton->stepsItself = false;
    return skeleton;
}

// --- Time

bool FigureAnimator::IsVisible() {
    return Skeleton() && skeleton->Picture().IsSeen();
}

void FigureAnimator::SetTargetFPS(int target) {
    // At 0, the test in `OnAnimate` never succeeds, so the figure moves only through
    // `ManualUpdate`.
    targetFPS = float(std::clamp(target, 0, 60));
    elapsed = 0;
}

void FigureAnimator::ManualUpdate(float seconds) {
    elapsed = 0;
    if (Skeleton()) skeleton->Step(seconds);
}

void FigureAnimator::SetPause(bool paused) {
    pause = paused;
    wasUpdatedAfterPause = false;
}

void FigureAnimator::OnAnimate() {
    if (pause) {
        // The first frame of a pause still updates the figure once, so that it shows its current
        // state. After that it stands still.
        if (!std::exchange(wasUpdatedAfterPause, true)) ManualUpdate();
        return;
    }
    // Looked up only once, so the result stays the same if the figure is moved to another parent
    // later. Figures on a canvas are updated without checking their visibility.
    if (!isOnCanvas) isOnCanvas = GetInParents<IOverlay>() != nullptr;
    if (!Skeleton() || (!updateWhenInvisible && !*isOnCanvas && !IsVisible())) return;
    elapsed += Clock::DeltaTime();
    // Update also if the frame comes slightly earlier than `targetFPS` demands. Otherwise the figure would wait for the
    // next frame and move at half the frame rate.
    constexpr float TOLERANCE = 0.9f;
    // For a target of 30, a frame of 1/60 s gives 0.5 and waits. The second one gives 1.0 and
    // updates.
    if (elapsed * targetFPS >= TOLERANCE) ManualUpdate();
}

// --- Clips

EntryRef FigureAnimator::PlayAnimation(std::string_view clip, bool loop, int track) {
    // This drops the pending callbacks of all tracks, not just of `track`.
    if (!CallbackOutlastsPlays()) CancelCurrentCallback();
    return Skeleton() ? skeleton->Play(clip, loop, track) : std::make_shared<TrackEntry>();
}

void FigureAnimator::PlayAnimationCallback(std::string_view clip, std::function<void()> callback, int track) {
    const int key = callbackForEachTrack ? track : 0;
    callbacks[key].wait.Stop();
    const float length = PlayAnimation(clip, false, track)->Length();
    // Stored only after the clip has started, because `PlayAnimation` may clear `callbacks` and
    // would remove the new function as well.
    callbacks[key].function = std::move(callback);
    callbacks[key].wait = Start(CallBackAfter(length, key));
}

Sequence FigureAnimator::CallBackAfter(float seconds, int key) {
    co_await double(seconds);
    // The function is taken out and its entry erased before the call, since it may start another
    // clip with a callback under the same key. Erasing afterwards would remove that new callback.
    const std::function<void()> function = std::move(callbacks[key].function);
    callbacks.erase(key);
    if (function) function();
}

void FigureAnimator::CancelCurrentCallback() {
    for (auto& [key, callback] : callbacks) callback.wait.Stop();
    callbacks.clear();
}

void FigureAnimator::SetAnimationStateComplete(std::string_view clip, int track) {
    const EntryRef entry = PlayAnimation(clip, false, track);
    entry->blend = 0;
    // Jumps almost to the end, for example to 1.998 s in a clip of 2 s. Without blending, the step
    // of 0 seconds below shows this pose at once.
    entry->SetTime(entry->Length() * 0.999f);
    if (Skeleton()) skeleton->Step(0);
}

// --- Tracks

EntryRef FigureAnimator::PlayAnimation(const TrackClip& animation, bool loop, Direction dir) {
    Turn(dir);
    const EntryRef entry = PlayAnimation(animation.name, loop, animation.track);
    // A new entry doesn't know the speed set for its track, so it is applied again here. The
    // overload that takes a plain clip name doesn't do this.
    if (const auto speed = speeds.find(animation.track); speed != speeds.end()) entry->speed = speed->second;
    return entry;
}

EntryRef FigureAnimator::AddToPlaySequence(const TrackClip& animation, bool loop, float delay) {
    if (!Skeleton()) return std::make_shared<TrackEntry>();
    return skeleton->Tracks().Queue(animation.track, animation.name, loop, delay);
}

void FigureAnimator::SetTrackSpeed(int track, float speed) {
    // Remembered even if there is no figure or clip yet, for clips that are played later.
    speeds[track] = speed;
    if (!Skeleton()) return;
    if (const EntryRef entry = skeleton->Tracks().Current(track)) entry->speed = speed;
}

void FigureAnimator::ClearTrack(int track) {
    if (Skeleton()) skeleton->Tracks().Clear(track);
}

void FigureAnimator::ResetTrack(int track) {
    if (!Skeleton()) return;
    skeleton->Tracks().Clear(track);
    skeleton->Pose().Reset();
    skeleton->Step(0);  // without this step, the poses of the other tracks would be missing for a frame
}

void FigureAnimator::SetEmptyAnimation(int track, float mixDuration) {
    if (Skeleton()) skeleton->Tracks().SetEmpty(track, mixDuration);
}

void FigureAnimator::StopAnimation() {
    if (Skeleton()) skeleton->Tracks().SetAllEmpty();
}

void FigureAnimator::SetTimeScale(float speed) {
    if (Skeleton()) skeleton->speed = speed;
}

void FigureAnimator::Turn(Direction direction) {
    // `Neutral` keeps the side to which the figure already looks.
    if (direction != Direction::Neutral && Skeleton()) skeleton->Face(direction == Direction::Right);
}

// --- Skins

void FigureAnimator::SetSkinName(std::string_view name) {
    if (!Skeleton()) return;
    if (name.empty()) return Log::Info("Failed to apply skin for " + std::string(Class().name));
    skeleton->SetSkin(name);
    // Must follow the change of skin, so that the slots are reset with the new one in place.
    skeleton->Pose().ResetSlots();
}

std::string FigureAnimator::SkinName() {
    const auto skin = Skeleton() ? skeleton->Pose().CurrentSkin() : nullptr;
    return skin && !skin->Name().empty() ? skin->Name() : "runtime";
}

void FigureAnimator::SetSkeleton(std::shared_ptr<SkeletonData> data, std::string skinName) {
    if (Skeleton()) skeleton->Restart(std::move(data), std::move(skinName), "");
}

void FigureAnimator::ChangeSkeletonData(std::shared_ptr<SkeletonData> data, std::string skinName) {
    // With the same data, nothing happens: the figure isn't restarted, and `skinName` is ignored.
    if (Skeleton() && skeleton->skeleton != data) SetSkeleton(std::move(data), std::move(skinName));
}
