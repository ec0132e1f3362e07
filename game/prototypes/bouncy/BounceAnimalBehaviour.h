// The lanes of the bouncy-ball board, and the pet that jumps from lane to lane towards the player's finger.
#pragma once

#include "engine/physics/Physics.h"
#include "game/core/flow/Singleton.h"
#include "game/pets/figures/UnicornAnimations.h"

namespace Zumbles_temp {

// Builds the fences between the lanes, and stores in which lane the pet is.
class RailsController : public Singleton<RailsController> {
public:
    Needed<SceneObject> fencePrefab, leftFenceLimit, rightFenceLimit;
    AUTHORED(Singleton, fencePrefab, leftFenceLimit, rightFenceLimit)

    float InitializeRails(int railsCount);  // returns the width of a lane; `railsCount` must be odd
    void Reset();
    // Changes to the next lane and returns the x of its middle. Returns nothing at the edge of the board.
    std::optional<float> TryGetRailSlotPositionX(Direction direction);
    float TotalDistance() const { return std::abs(leftFenceLimit->Position().x - rightFenceLimit->Position().x); }

private:
    std::vector<Ref<SceneObject>> currentFences;
    int currentRailIndex = 0, maxRailIndex = 0;  // the lane in the middle is 0, lanes to its left are negative
    float distanceBetweenFences = 0;
    bool isInitialized = false;
};

// The pet of the bouncy-ball board. It catches the balls that fall into its lane, except while it is jumping.
class BounceAnimalBehaviour : public Component, public IContactHandler {
public:
    int ballLayer = 0;
    Needed<UnicornAnimations> animations;
    Needed<BodyBox> boxCol;
    AUTHORED(Component, ballLayer, animations, boxCol)

    Event<> OnBallCollect;

    void Initialize(float railSize);
    void TryMove(Direction direction);
    bool IsMoving() const { return isMoving; }
    void OnTriggerEnter(const Contact& contact) override;

protected:
    void OnUpdate() override;

private:
    static constexpr float JUMP_DURATION = 0.4f, JUMP_HEIGHT = 1.5f;

    void JumpToPosition(Vector3 target);
    void Hop();
    void EndJump();

    Vector3 previousPos{0}, targetJumpPos{0};
    float currentJumpTime = 0;
    bool isMoving = false;
};

}  // namespace Zumbles_temp
