// An animated skeleton in a scene or on a canvas: a pet, an egg, a toy, a door. It plays clips on several tracks, even
// while it is invisible. Other components can already use it in their `OnCreate`.
//
// While the component is switched off, the animation pauses. The component `FigurePicture` draws the skeleton.
#pragma once

#include "engine/scene/Colored.h"
#include "engine/scene/Event.h"
#include "engine/skeleton/FigurePicture.h"
#include "engine/skeleton/SkeletonTracks.h"

class Figure : public Component, public IColored {
public:
    std::shared_ptr<SkeletonData> skeleton;
    std::string skin;  // the skin at the start and after `Restart()`
    std::string clip;  // the clip that plays at the start and after `Restart()`
    bool loop = true;
    float speed = 1;
    bool stepsItself = true;  // false: other code must call `Step`
    AUTHORED(Component, skeleton, skin, clip, loop, speed, stepsItself)

    // --- Clips
    SkeletonTracks& Tracks();
    EntryRef Play(std::string_view clip, bool loop = false, int track = 0) { return Tracks().Set(track, clip, loop); }
    // `OnEnded` is raised when a clip or a pass of a loop has ended, `OnReached` at the named events of a clip. Both
    // are raised after the pose was updated.
    Event<TrackEntry&> OnEnded;
    Event<TrackEntry&, const std::string&> OnReached;

    // --- Appearance
    SkeletonPose& Pose();
    const SkeletonData& Data() { return Pose().Data(); }
    // If there is no such skin, throws and keeps the current one.
    void SetSkin(std::string_view name) { Pose().SetSkin(name); }
    void SetSkin(std::shared_ptr<Skin> skin) { Pose().SetSkin(std::move(skin)); }
    // Turns the skeleton to the right or to the left. Skeletons are drawn facing left, and mirrored to face right.
    void Face(bool right) { Pose().scale.x = right ? -1.f : 1.f; }
    FigurePicture& Picture();
    Color GetColor() const override;
    void SetColor(Color color) override;

    // --- Time
    // Advances the animation and shows the new pose. With 0 seconds, applies the clips again after other code has
    // changed the pose.
    void Step(float seconds);
    // Shows changes of the pose or skin without advancing the animation.
    void Refresh() { changes++; }
    // Resets the pose and plays the first clip again.
    void Restart();
    // Replaces the skeleton, skin and clip, then plays the new clip.
    void Restart(std::shared_ptr<SkeletonData> skeleton, std::string skin, std::string clip, bool loop = true);

    // --- Drawing in two parts
    // Splits the skeleton in two, so that another object can be shown between the halves. Returns two new child
    // objects: the first draws everything behind `slot`, the second draws `slot` and everything in front of it. Each
    // has its own z and order.
    const std::vector<Ref<SceneObject>>& SplitAt(std::string_view slot);
    void Join();
    bool IsSplit() const { return !parts.empty(); }

    // A position in the world, and the rotation in the picture plane.
    struct Spot {
        Vector2 position;
        float degrees = 0;
    };
    Spot SpotOf(int bone);
    Event<> OnPosed;  // raised when the bones have moved, before `OnEnded` and `OnReached`

protected:
    void OnCreate() override;
    void OnAnimate() override;

private:
    friend class FigurePicture;
    struct Motion {
        explicit Motion(std::shared_ptr<const SkeletonData> data) : pose(data), tracks(std::move(data)) {}
        SkeletonPose pose;
        SkeletonTracks tracks;
    };
    Motion& CurrentMotion();
    void RaiseEvents();

    std::unique_ptr<Motion> motion;
    Ref<FigurePicture> picture;
    std::vector<Ref<SceneObject>> parts;
    int changes = 1;  // number of changes, which tells `FigurePicture` when to build its triangles again
};

// Moves and rotates its object together with a bone, but keeps the object's z. The object follows in the same frame, so
// a rider never lags behind.
class CarriedByBone : public Component {
public:
    Ref<Figure> figure;
    std::string bone;
    AUTHORED(Component, figure, bone)

    void Follow(Figure* figure, std::string_view bone);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Move();

    Ref<Figure> followed;
};
