// A room of the carousel. It shows one of the pet's attributes, such as its name or hobby.
//
// Start sequences on the room, not on its scenery. The scenery is hidden while the room is out of view, and sequences
// of hidden objects end.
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
    // `Init` shows the saved value immediately. `PlayEffect` shows a new value with an animation, and stops an
    // animation that is still running.
    virtual void Init(const NamingData& record) = 0;
    void PlayEffect(const NamingData& record, float delay);
    void SetInView(bool inView);  // shows the scenery only while the room is in view

    NamingSceneState PrevState = NamingSceneState::Ready;  // the scene's state when the player left this room

    // --- The position in the carousel
    float TargetX = 0;  // the room's x or, while it is moving, the x of its destination
    float X() const { return Object()->Position().x; }
    void ChangePosition(float x);
    void MoveTo(float x, float time);
    bool IsTweening() const;

protected:
    virtual Sequence Changing(NamingData record) = 0;
    virtual void OnComingIntoView() {}

private:
    Sequence ChangingAfter(NamingData record, float delay);

    int move = -1;
};

// A platform in a room. Its x is `rightPosX` on a wide screen, and otherwise `leftPosX`.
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
