// A pet without clothes that jumps from point to point: it squats, flies along an arc, and squats again. For a jump,
// call `PerformJump` in every frame until `onFinish` is called. Use templates/Pets/Jumping.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/pets/figures/Decorations.h"

// The squatting, jumping and idle clips for one body type of pets: small, tall or winged.
class UnicornDancingAnimationList : public PlayAnimations {
public:
    WeightedAnimations bodySquats, bodyInTheAirs, bodyIdles;
    AUTHORED(PlayAnimations, bodySquats, bodyInTheAirs, bodyIdles)

    static constexpr int TRACK_MOVEMENT = int(AnimationTrack::Body);
};

class JumpingUnicorn : public Component {
public:
    // One each for small, tall and winged pets, in this order.
    std::vector<Needed<UnicornDancingAnimationList>> skeletons;
    AUTHORED(Component, skeletons)

    // Shows this type of pet. Call it before all other functions. The current position becomes `StartingPos`;
    // `animSpeed` is the speed of jumps and clips.
    void Init(UnicornTypes type, float animSpeed);
    // Performs one frame of the jump. `start` is used only in the jump's first frame, `target` in all frames.
    void PerformJump(Vector3 start, Vector3 target, const std::function<void()>& onFinish, bool homeJump);
    // Returns a clip for `InTheAir` or `Squat`, and an idle clip for all other values. The index -1 picks one at
    // random.
    TrackClip GetAnimation(Animations anim, int index = -1) const;

    Vector3 StartingPos() const { return startingPos; }
    JumpState State() const { return jumpState; }
    UnicornDancingAnimationList* AnimList() const { return animList; }  // the animations for the pet's body type

private:
    EntryRef Play(const TrackClip& clip, bool loop, float timeScale);
    bool MoveAlongArc(Vector3 target, bool homeJump);  // returns true after the landing

    Ref<UnicornDancingAnimationList> animList;
    Vector3 startingPos{0}, jumpStartPos{0};
    float speed = 1;
    float jumpTime = 0;  // 0 at the start of the flight, 1 at the landing
    JumpState jumpState = JumpState::Neutral;
    EntryRef trackEntry;  // the pet's squat before or after the jump
};
