/*
 * Runs a skeleton's animation and passes the result to whatever draws or follows it. The pose and
 * its tracks are made on first use from the skeleton, skin and clip fields, so a later change to
 * those fields has no effect until a restart. A step advances the tracks, writes them into the
 * pose and places the bones, then raises the change counter that makes the picture rebuild its
 * triangles, tells followers, and raises clip events last. Objects carried by a bone listen for
 * the posed event while they are enabled.
 */
#include "engine/skeleton/Figure.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"

void Figure::OnCreate() {
    Picture();
    CurrentMotion();
}

Figure::Motion& Figure::CurrentMotion() {
    if (motion) return *motion;
    motion = std::make_unique<Motion>(skeleton ? skeleton : std::make_shared<SkeletonData>());
    try {
        // A skin name that is refused with `std::invalid_argument` is logged, and the figure still
        // gets a pose and its clip.
        if (!skin.empty()) motion->pose.SetSkin(skin);
    } catch (const std::invalid_argument& problem) {
        Log::Error(problem.what());
    }
    if (!clip.empty()) motion->tracks.Set(0, clip, loop);
    motion->tracks.Apply(motion->pose);
    motion->pose.PlaceBones();
    return *motion;
}

SkeletonTracks& Figure::Tracks() {
    return CurrentMotion().tracks;
}
SkeletonPose& Figure::Pose() {
    return CurrentMotion().pose;
}

FigurePicture& Figure::Picture() {
    if (!picture) picture = Get<FigurePicture>();
    if (!picture) picture = Object()->Add<FigurePicture>();
    return *picture;
}

Color Figure::GetColor() const {
    return const_cast<Figure*>(this)->Picture().GetColor();
}
void Figure::SetColor(Color color) {
    Picture().SetColor(color);
    for (const Ref<SceneObject>& part : parts)
        if (part) part->Get<FigurePicture>()->SetColor(color);
}

// --- Time

void Figure::OnAnimate() {
    if (stepsItself) Step(Clock::DeltaTime());
}

void Figure::Step(float seconds) {
    Motion& current = CurrentMotion();
    current.tracks.Advance(double(seconds) * speed);
    current.tracks.Apply(current.pose);
    current.pose.PlaceBones();
    Refresh();
    OnPosed();
    RaiseEvents();
}

// Handlers may play another clip, change the skeleton or destroy this component, so check before each event whether it
// still applies.
void Figure::RaiseEvents() {
    // This reference is a local variable, so it can still be read after a handler has destroyed
    // the component. It must be tested before `IsDying()`, which needs a living object.
    const Ref<Figure> self(this);
    for (const TrackNotice& notice : motion->tracks.TakeNotices()) {
        if (!self || IsDying()) return;
        if (SkeletonTracks::IsVoid(notice)) continue;
        if (notice.event)
            OnReached(*notice.entry, *notice.event);
        else
            OnEnded(*notice.entry);
    }
}

void Figure::Restart() {
    // Destroys the pose and the tracks, so references obtained earlier from `Pose()` or `Tracks()`
    // become invalid.
    motion.reset();
    CurrentMotion();
    Refresh();
    Picture().Reshaped();
}

void Figure::Restart(std::shared_ptr<SkeletonData> newSkeleton, std::string newSkin, std::string newClip,
                     bool newLoop) {
    skeleton = std::move(newSkeleton);
    skin = std::move(newSkin);
    clip = std::move(newClip);
    loop = newLoop;
    Restart();
}

// --- Parts

const std::vector<Ref<SceneObject>>& Figure::SplitAt(std::string_view slot) {
    // Removes an earlier split first. If the slot is unknown, the figure therefore stays whole and
    // the returned list is empty.
    Join();
    const int middle = Data().Slot(slot);
    if (middle < 0) {
        Log::Error(Data().name + " has no slot \"" + std::string(slot) + "\" to be split at");
        return parts;
    }
    // With `middle` 3, the first part draws slots 0 to 2 and the second draws slot 3 and those
    // after it.
    for (int i = 0; i < 2; i++) {
        SceneObject* part = SceneObject::Make("Part " + std::to_string(i), Object());
        part->SetLayer(Object()->Layer());
        auto* shown = part->Add<FigurePicture>();
        shown->figure = this;
        (i == 0 ? shown->lastSlot : shown->firstSlot) = middle;
        shown->SetColor(GetColor());
        shown->SetMask(Picture().Mask());
        shown->SetMaterial(Picture().GetMaterial());
        parts.push_back(part);
    }
    Picture().SetPainted(false);
    return parts;
}

void Figure::Join() {
    for (const Ref<SceneObject>& part : parts)
        if (part) part->DestroyNow();
    parts.clear();
    Picture().SetPainted(true);
}

// --- Bones in the world

Figure::Spot Figure::SpotOf(int bone) {
    // An unknown bone name gives -1, which stands for the figure's own place.
    if (bone < 0) return {Vector2(Object()->Position()), Object()->Angles().z};
    const Placement& place = Pose().BoneAt(bone);
    const Matrix& world = Object()->WorldMatrix();
    const float unit = Picture().Enlargement() / PIXELS_PER_UNIT;
    // Read the angle from the bone's up direction, since mirroring the skeleton reverses the bone's right direction.
    const Vector2 up = Vector2(world * Vector4(place.up, 0, 0));
    // An up direction of (0, 1) gives 0 degrees, and (-1, 0) gives 90.
    return {Vector2(world * Vector4(place.at * unit, 0, 1)), glm::degrees(std::atan2(-up.x, up.y))};
}

void CarriedByBone::Follow(Figure* newFigure, std::string_view newBone) {
    figure = newFigure;
    bone = newBone;
    if (!IsRunning()) return;
    OnDisable();
    OnEnable();
}

void CarriedByBone::OnEnable() {
    // Remembers which figure holds the subscription, since `figure` may be changed before
    // `OnDisable` has to remove it.
    followed = figure;
    if (!followed) return;
    followed->OnPosed.Add(this, [this] { Move(); });
    Move();
}

void CarriedByBone::OnDisable() {
    if (followed) followed->OnPosed.Remove(this);
    followed = nullptr;
}

void CarriedByBone::Move() {
    // Looks the bone up by name on each move, so the index stays right after a restart with
    // another skeleton.
    const Figure::Spot spot = followed->SpotOf(followed->Data().Bone(bone));
    Object()->SetPosition({spot.position, Object()->Position().z});
    Object()->SetAngles({0, 0, spot.degrees});
}
