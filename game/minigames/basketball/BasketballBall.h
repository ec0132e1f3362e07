// A pet in a ball. It rolls in from the left, waits in the queue and is shot from the cannon. If it scores, it rolls
// back into the queue, otherwise it leaves to the right. It doesn't know the game's levels, but notifies the game
// controller through events.
//
// Physics moves the ball in the air and in the queue; a rolling ball is animated instead. The ball recognises other
// objects by their names: "Ground", "board", "rim", and the triggers "Cannon", "basketLarge" (above the rim) and
// "reward" (in the net).
#pragma once

#include "engine/physics/Physics.h"
#include "engine/scene/Event.h"
#include "game/core/save/PetTypes.h"

namespace Basketball {

// `AddToRow`: the ball has scored, and returns to the queue when it has stopped bouncing. `RemoveFromScreen`: the ball
// has missed, and leaves when it has stopped bouncing.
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
    // Friction and bounciness: `ball` while the ball flies and bounces, `animal` while it rolls or waits for its turn.
    Surface ball, animal;
    float screenYPos = -10.61f;  // y position of the ball while it waits outside the screen
    Needed<SceneObject> poofFX;
    AUTHORED(Component, shadow, rb, myCollider, ball, animal, screenYPos, poofFX)

    static constexpr float GROUND_POSITION_Y = -9.5f;         // a ball below this height has landed
    static constexpr float FALLING_SEQUENCE_DURATION = 1.5f;  // seconds that the ball bounces before it rolls away

    Event<BasketballBall&> OnNextBallMount;    // raised when the cannon shoots this ball; the queue then moves forward
    Event<Vector3> OnClearShot;                // raised when the ball scores, with the position of the reward
    Event<> OnLevelIncrease;                   // raised when the ball has come down after scoring
    Event<BasketballBall&> OnRemoveFromStage;  // raised when the ball has come down without scoring
    Event<> OnMoveFromScreen;                  // raised when the ball starts to roll off the screen

    BasketballAnimalState State() const { return state; }
    Direction Heading() const { return destination.x >= startPos.x ? Direction::Right : Direction::Left; }

    // Sets the positions beside the screen where the ball waits and where it leaves. `halfWidth` is half the width of
    // the camera's view. A ball with a higher index waits farther out.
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
    Ref<SceneObject> target;  // the ball's place in the queue
    Vector3 screenLeftPos{0}, screenRightPos{0};
    Vector3 startPos{0}, destination{0};
    float moveTime = 1, moveTimer = 0;
    bool isClearShot = false;    // the ball has been above the rim; else it can't score
    bool isRewardTaken = false;  // the ball has just taken the reward in the net, and is still falling
    bool spawnPoofParticles = false;
};

}  // namespace Basketball
