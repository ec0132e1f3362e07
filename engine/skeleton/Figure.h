// A figure of bones in a scene or on a canvas: a pet, an egg, a toy, a door. It is ready from its first use on, even
// before OnStart. It plays clips on tracks and moves on each frame after all updates, seen or not, unless it is told
// that somebody else steps it.
//
// Off, it stands still and keeps everything: its tracks, its pose and what it last looked like. What is seen of it is
// its FigurePicture, which has order, mask and material and tells who comes into view.
#pragma once

#include "engine/scene/Colored.h"
#include "engine/scene/Event.h"
#include "engine/skeleton/FigurePicture.h"
#include "engine/skeleton/SkeletonTracks.h"

class Figure : public Component, public IColored {
public:
    std::shared_ptr<SkeletonData> skeleton;
    std::string skin;  // these two are what it begins with
    std::string clip;
    bool loop = true;
    float speed = 1;
    bool stepsItself = true;
    AUTHORED(Component, skeleton, skin, clip, loop, speed, stepsItself)

    // --- What it plays
    SkeletonTracks& Tracks();
    EntryRef Play(std::string_view clip, bool loop = false, int track = 0) { return Tracks().Set(track, clip, loop); }
    // Every end of a clip and of each pass of a loop; and the named events of clips. Told after the step.
    Event<TrackEntry&> OnEnded;
    Event<TrackEntry&, const std::string&> OnReached;

    // --- What it looks like
    SkeletonPose& Pose();
    const SkeletonData& Data() { return Pose().Data(); }
    // Throws if there is no such skin, and the old one stays.
    void SetSkin(std::string_view name) { Pose().SetSkin(name); }
    void SetSkin(std::shared_ptr<Skin> skin) { Pose().SetSkin(std::move(skin)); }
    // Figures are drawn facing left.
    void Face(bool right) { Pose().scale.x = right ? -1.f : 1.f; }
    FigurePicture& Picture();
    Color GetColor() const override;
    void SetColor(Color color) override;

    // --- Time
    // Moves everything on and shows it. 0 seconds show the tracks again after the pose was changed.
    void Step(float seconds);
    // Shows changes of the pose or the skin without a step.
    void Refresh() { changes++; }
    // Begins anew, with its present skeleton, skin and clip.
    void Restart();
    void Restart(std::shared_ptr<SkeletonData> skeleton, std::string skin, std::string clip, bool loop = true);

    // --- Drawn in parts, so that something may stand in the middle of it: the slots before the named one, and those
    // from it on, each become a child with a depth and an order of its own.
    const std::vector<Ref<SceneObject>>& SplitAt(std::string_view slot);
    void Join();
    bool IsSplit() const { return !parts.empty(); }

    // In the world; only the turn in the picture's plane counts.
    struct Spot {
        Vector2 position;
        float degrees = 0;
    };
    Spot SpotOf(int bone);
    Event<> OnPosed;  // when the bones have moved, before anything else hears of the step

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
    Motion& Living();
    void Tell();

    std::unique_ptr<Motion> motion;
    Ref<FigurePicture> picture;
    std::vector<Ref<SceneObject>> parts;
    int changes = 1;  // a picture compares it to know whether to build its triangles anew
};

// Carries its object along with a bone, in place and turn but not in depth, so that whoever sits on it never lags
// behind.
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
