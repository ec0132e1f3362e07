// How the fairy girl moves: walking in a straight line, flying along a curve, and drifting after a throw.
#include "engine/draw/Screen.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/utility/MathHelper.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/fairy/FairyGirlBehaviour.h"
#include "game/world/fairy/FairySceneController.h"

static constexpr float CHANCE_TO_WALK = 0.8f;  // used when she and her destination are on the floor

static float Within(float value, Vector2 bounds) {
    return std::clamp(value, bounds.x, bounds.y);
}

// --- Choosing a destination

void FairyGirlBehaviour::GoToRandomDestination() {
    Random& chance = Random::Shared();
    const Vector2 position = BaseRoomController::NewDestinationForAnimal(*this);
    State arrival = NextStateOnTargetReach;
    if (chance.Chance(0.5f)) {
        const float height = std::max(position.y + float(chance.Int(2, 5)), RoomRestrictions::GetYFromZ(0));
        SetDestination({position.x, height, 0});
        ClampDestPos();
        arrival = State::IdleInAir;
    } else if (CanLandOnPosition({position, 0})) {
        return GoToDestinationOnGround({position, 0});
    } else {
        SetDestination(destPos);  // she can't land at `position`, so she keeps her old destination
    }
    UpdateFlightVariables(flySpeed);
    BeginMovement(IsOnTheGround() ? State::TakingOff : State::Flying, arrival);
}

void FairyGirlBehaviour::GoToDestinationOnGround(Vector3 destination, std::optional<State> nextState,
                                                 std::optional<float> verticalOffset) {
    SetDestinationOnGround(destination);
    if (IsOnTheGround() && !nextState && Random::Shared().Chance(CHANCE_TO_WALK))
        return BeginMovement(State::Walking, State::IdleOnGround);
    UpdateFlightVariables(flySpeed, verticalOffset);
    BeginMovement(IsOnTheGround() ? State::TakingOff : State::Flying, nextState.value_or(State::Landing));
}

void FairyGirlBehaviour::BeginMovement(State movement, State nextState) {
    NextStateOnTargetReach = nextState;
    ChangeState(movement);
}

void FairyGirlBehaviour::SetDestination(Vector3 point) {
    destPos = point;
    lookDirection = point.x > Position().x ? Direction::Right : Direction::Left;
}

// Limits the height and depth of her destination. The room has already limited its x.
void FairyGirlBehaviour::ClampDestPos() {
    destPos = {destPos.x, Within(destPos.y, yBounds), Within(destPos.z, zBounds)};
}

void FairyGirlBehaviour::SetDestinationOnGround(Vector3 point) {
    const float floor = Within(RoomRestrictions::GetYFromZ(point.z), yBounds);
    SetDestination(FairySceneController::ApplyLandingRestrictions({point.x, floor, Within(point.z, zBounds)}));
}

bool FairyGirlBehaviour::CanLandOnPosition(Vector3 point) {
    constexpr float BELOW_ANY_FLOOR = 30;
    return std::ranges::none_of(Physics::Ray(point, {0, -1, 0}, BELOW_ANY_FLOOR), [](const RayHit& hit) {
        return hit.shape->Object()->HasTag("Toy") || hit.shape->Object()->HasTag("NoStanding");
    });
}

Vector3 FairyGirlBehaviour::GetRandomScreenPosition() const {
    Random& chance = Random::Shared();
    return Camera::Main()->ToWorld(
        {chance.Int(0, Screen::Width()), chance.Int(0, Screen::Height()), chance.Float(zBounds.x, zBounds.y)});
}

Vector3 FairyGirlBehaviour::InsideRoom(Vector3 point) const {
    return {Within(point.x, FairySceneController::BetweenWalls()), Within(point.y, yBounds), Within(point.z, zBounds)};
}

// --- Moving

void FairyGirlBehaviour::UpdateFlightVariables(float speed, std::optional<float> verticalOffset) {
    timer = 0;
    startPos = Position();
    if (!verticalOffset) verticalOffset = Random::Shared().Float(destPos.y < startPos.y ? 1 : -2, 4);
    controlPos = (startPos + destPos) / 2.f;
    // Prevents a downward curve from leading through the floor.
    controlPos.y = Within(std::max(controlPos.y + *verticalOffset, RoomRestrictions::GetYFromZ(controlPos.z)), yBounds);
    flightTime = glm::distance(startPos, destPos) / speed;
}

void FairyGirlBehaviour::UpdateMovement() {
    timer += Clock::DeltaTime();
    if (currentState == State::Walking) {
        SetPosition(Maths::MoveTowards(Position(), destPos, walkSpeed * Clock::DeltaTime()));
    } else {
        const float t = timer < flightTime ? timer / flightTime : 1;
        SetPosition(Bezier::EvaluateQuadratic(startPos, controlPos, destPos, t));
    }
    const Vector3 rest = destPos - Position();
    if (glm::dot(rest, rest) <= 0.001f) ChangeState(NextStateOnTargetReach);
}

// Slows her down after a throw. The player may have released her outside the room's limits; then she must not drift
// farther out.
void FairyGirlBehaviour::UpdateCoasting() {
    Vector3 velocity = Maths::MoveTowards(rb->Velocity(), Vector3(0), slowDownSpeed * Clock::DeltaTime());
    const Vector3 outside = Position() - InsideRoom(Position());
    for (int axis = 0; axis < 3; axis++)
        if (outside[axis] * velocity[axis] > 0) velocity[axis] = 0;
    rb->SetVelocity(velocity);
    if (glm::dot(velocity, velocity) < 0.04f) ChangeState(State::IdleInAir);
}

void FairyGirlBehaviour::OnContactStay(const Contact& contact) {
    // In seconds. The fairy girl is slow when she starts to move, and must not be regarded as blocked then.
    constexpr float TIME_TO_ACCELERATE = 0.25f;
    if (IsBusy() || NextStateOnTargetReach == State::IdleAtHome || currentState == State::Dragging) return;
    const SceneObject* other = contact.other.Object();
    if (other->HasTag("Bottom") && currentState == State::Flying) {
        rb->SetVelocity(Vector3(0));
    } else if (other->HasTag("Bottom")) {
        // Removes the movement in z, so that she doesn't slide down the slope.
        rb->SetVelocity(rb->Velocity() * Vector3(1, 1, 0));
        Object()->SetZ(lastZ);
    }
    const bool isInHerWay =
        currentState == State::Walking || (currentState == State::Flying && !other->Get<BaseAnimalBehaviour>());
    if (isInHerWay && timer > TIME_TO_ACCELERATE && glm::length(rb->Velocity()) <= 0.1f) GoToRandomDestination();
}
