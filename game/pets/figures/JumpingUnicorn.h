// A pet in its plain skin that jumps from point to point: it squats, flies along an arc, and squats again. Whoever
// wants a jump asks for it in every frame until he hears that it is over. templates/Pets/Jumping is ready for use.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/pets/figures/Decorations.h"

// Moves one of its three figures. Face and wings play by themselves, as those of any decoration.
class UnicornDancingAnimationList : public PlayAnimations {
public:
    WeightedAnimations bodySquats, bodyInTheAirs, bodyIdles;
    AUTHORED(PlayAnimations, bodySquats, bodyInTheAirs, bodyIdles)

    static constexpr int TRACK_MOVEMENT = int(AnimationTrack::Body);
};

class JumpingUnicorn : public Component {
public:
    std::vector<Needed<UnicornDancingAnimationList>> skeletons;  // small, tall, winged
    AUTHORED(Component, skeletons)

    // Before anything else. Where it stands now is its home; `animSpeed` hurries its jumps and clips alike.
    void Init(UnicornTypes type, float animSpeed);
    // One step. The start counts when a jump begins, the target in every step.
    void PerformJump(Vector3 start, Vector3 target, const std::function<void()>& onFinish, bool homeJump);
    // InTheAir, Squat, or else an idle one; -1 leaves the choice to chance.
    TrackClip GetAnimation(Animations anim, int index = -1) const;

    Vector3 StartingPos() const { return startingPos; }
    JumpState State() const { return jumpState; }
    UnicornDancingAnimationList* AnimList() const { return animList; }  // of the figure that is shown

private:
    EntryRef Play(const TrackClip& clip, bool loop, float timeScale);
    bool MoveAlongArc(Vector3 target, bool homeJump);  // true when it has landed

    Ref<UnicornDancingAnimationList> animList;
    Vector3 startingPos{0}, jumpStartPos{0};
    float speed = 1;
    float jumpTime = 0;  // 0 at take-off, 1 at landing
    JumpState jumpState = JumpState::Neutral;
    EntryRef trackEntry;  // the squat that the jump waits for
};
