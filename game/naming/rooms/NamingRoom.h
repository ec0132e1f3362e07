// One room of the carousel. It shows what the pet has in one slot of its record, in a way of its own.
//
// Out of sight its scenery is hidden and costs nothing. The room's own object stays shown, so that a change that has
// begun is finished: sequences belong on the room, and things in the scenery move by tweens.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/naming/NamingArea.h"

namespace PetNaming {

class NamingRoom : public Component {
public:
    Needed<SceneObject> scenery;
    AUTHORED(Component, scenery)

    static constexpr float WIDTH = 23.27f;

    virtual NamingArea Type() const = 0;
    // What was saved, at once; and what was just picked, with a show that takes the place of the last one.
    virtual void Init(const NamingData& record) = 0;
    void PlayEffect(const NamingData& record, float delay);

    NamingSceneState PrevState = NamingSceneState::Ready;  // in which it was left

    // --- Its place on the ring
    float TargetX = 0;  // where it rests, or will
    float X() const { return Object()->Position().x; }
    void ChangePosition(float x);
    void MoveTo(float x, float time);
    bool IsTweening() const;

protected:
    virtual Sequence Changing(NamingData record) = 0;

private:
    Sequence ChangingAfter(NamingData record, float delay);

    int move = -1;
};

// What a room stands its guest on: further out where the screen is wide enough.
class NamingPlatform : public Component {
public:
    float wideAspect = 1.5f;
    float leftPosX = 0, rightPosX = 0;
    AUTHORED(Component, wideAspect, leftPosX, rightPosX)

protected:
    void OnCreate() override;

private:
    void Place();
};

}  // namespace PetNaming
