// A pet in its ball. It rolls in from the left, waits in the queue, is shot, and then rolls back into the queue if it
// has scored, or out to the right if not. It knows nothing of levels: it tells the game what happens to it.
//
// In the air and in the queue its body moves it; it rolls by the clock. It knows what it meets by the names of the
// objects: "Ground", "board", "rim", and the triggers "Cannon", "basketLarge" (above the rim) and "reward" (in the
// net).
#pragma once

#include "engine/physics/Physics.h"
#include "engine/scene/Event.h"
#include "game/core/save/PetTypes.h"

namespace Basketball {

// `RemoveFromScreen`: it has missed, and still bounces. `AddToRow`: the same after a score.
enum class BasketballAnimalState {
    Init,
    Ready,
    MoveToTarget,
    InAir,
    RemoveFromScreen,
    AddToRow,
    Removed,
    MoveOffScreen
};
using PetState = BasketballAnimalState;

class BasketballBall : public Component, public IContactHandler {
public:
    Needed<SceneObject> shadow;
    Needed<Body> rb;
    Needed<Collider> myCollider;
    Surface ball, animal;        // from the cannon on, and on its way to the queue
    float screenYPos = -10.61f;  // of its middle, where it waits beside the screen
    Needed<SceneObject> poofFX;
    AUTHORED(Component, shadow, rb, myCollider, ball, animal, screenYPos, poofFX)

    static constexpr float GROUND_POSITION_Y = -9.5f;         // a flight ends below this line
    static constexpr float FALLING_SEQUENCE_DURATION = 1.5f;  // seconds of bouncing before it rolls away

    Event<BasketballBall&> OnNextBallMount;    // it was shot
    Event<Vector3> OnClearShot;                // it has touched the reward, which hangs there
    Event<> OnLevelIncrease;                   // it has come down after that
    Event<BasketballBall&> OnRemoveFromStage;  // it has come down without
    Event<> OnMoveFromScreen;                  // and now rolls away

    BasketballAnimalState State() const { return state; }
    Direction Heading() const { return destination.x >= startPos.x ? Direction::Right : Direction::Left; }

    // Where it waits and where it leaves, for a view of this half width. A higher index waits farther out.
    void InitOffSreenPosition(int index, float halfWidth);
    void SetTarget(SceneObject* spot) { target = spot; }
    void GoToTarget();

    // --- For the cannon
    void SetCannonMode();
    void ShootFromCannon(Vector3 velocity);

    void OnContactBegin(const Contact& contact) override;
    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerLeave(const Contact& contact) override;

protected:
    void OnFixedUpdate() override;

private:
    void BeginRolling(Vector3 from, Vector3 to, BasketballAnimalState rolling);
    bool Roll();
    bool IsDown() const { return Object()->LocalPosition().y <= GROUND_POSITION_Y; }
    bool HasBouncedEnough();
    void RemoveFromStage();
    void MoveFromScreen();
    void FallThroughNet();
    void TouchGround();

    BasketballAnimalState state = BasketballAnimalState::Init;
    Ref<SceneObject> target;  // its spot in the queue
    Vector3 screenLeftPos{0}, screenRightPos{0};
    Vector3 startPos{0}, destination{0};
    float moveTime = 1, moveTimer = 0;
    bool isClearShot = false;    // it has been above the rim in this flight
    bool isRewardTaken = false;  // and the level has not been raised for it yet
    bool spawnPoofParticles = false;
};

}  // namespace Basketball
