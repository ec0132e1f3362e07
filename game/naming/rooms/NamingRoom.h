// A room of the carousel. Each type of room shows another value of the pet's naming record.
//
// The scenery is hidden while the player can't see it. The room's own object stays shown, so that its sequences
// continue. Therefore, start sequences on the room, and move objects in the scenery with tweens.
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
    // `Init` shows the saved value immediately. `PlayEffect` shows a new choice with an animation, which replaces the
    // previous one.
    virtual void Init(const NamingData& record) = 0;
    void PlayEffect(const NamingData& record, float delay);

    NamingSceneState PrevState = NamingSceneState::Ready;  // the scene's state when the player left this room

    // --- The position in the carousel
    float TargetX = 0;  // the room's x or, while it is moving, the x of its destination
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
