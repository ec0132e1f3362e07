// Basketball, in which a cannon shoots a pet into a moving basket. The child watches the basket's movement and aims at
// the place where the basket will be when the pet arrives.
#include "engine/system/Clock.h"
#include "game/minigames/basketball/BasketballGameController.h"
#include "trials/journey/activities/Activities.h"
#include "trials/journey/activities/Stay.h"

namespace Activities {
namespace {

using Basketball::BasketballCannon;
using Court = Basketball::BasketballGameController;

constexpr double AIMING = 1;         // seconds until the cannon's barrel points to the finger
constexpr double SLOWEST_SWING = 2;  // seconds for a complete swing of a slow basket; a fast one makes two in this time
const Vector2 ABOVE_RIM{0.1f, 0.6f};  // where to aim, relative to the basket

// The positions of the moving basket, frame by frame, during its last complete swing.
struct Swing {
    std::vector<Vector2> places;

    Vector2 PlaceIn(double seconds) const {
        return places[size_t(seconds / SLOWEST_SWING * double(places.size())) % places.size()];
    }
};

Swing Watch(Child& child, const Court& court) {
    Swing swing;
    for (const double end = child.SecondsPlayed() + SLOWEST_SWING; child.SecondsPlayed() < end; child.NextFrame())
        swing.places.emplace_back(court.basket->basketLarge->Position());
    return swing;
}

// How far above the target the pet passes if the cannon shoots it in this direction. Negative if it passes below.
float HeightOverMark(const BasketballCannon& cannon, Vector2 direction, const Swing& swing) {
    Vector2 place = Vector2(cannon.pivotRotTransform->Position()) + direction * cannon.dotShift;
    Vector2 velocity = direction * cannon.shootForce;
    for (double time = AIMING;; time += Clock::FIXED_STEP) {
        const Vector2 mark = swing.PlaceIn(time) + ABOVE_RIM;
        if (place.x >= mark.x) return place.y - mark.y;
        velocity += Vector2(Physics::GRAVITY) * float(Clock::FIXED_STEP);
        place += velocity * float(Clock::FIXED_STEP);
    }
}

// The steepest direction that reaches the target.
Vector2 BestDirection(const BasketballCannon& cannon, const Swing& swing) {
    for (float degrees = 10;; degrees += 0.1f) {
        const Vector2 direction(std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees)));
        if (degrees > 40 || HeightOverMark(cannon, direction, swing) >= 0) return direction;
    }
}

void ShootBaskets(Child& child) {
    constexpr float FINGER_FROM_CANNON = 5;
    const Ref<Court> court = Arrive<Court>(child);
    const BasketballCannon& cannon = *court->cannon;
    const auto mayAim = [&] {
        return cannon.State() == ToyState::Equipped && court->State() == Basketball::BasketballGameState::Gameplay;
    };
    for (bool isFirst = true;; isFirst = false) {
        child.Until("the next pet in the cannon", [&] { return HasResult() || mayAim(); });
        if (HasResult()) return;
        const Vector2 direction = BestDirection(cannon, Watch(child, *court));
        child.Press(PixelOf(cannon.pivotRotTransform->Position() + Vector3(direction * FINGER_FROM_CANNON, 0)));
        child.Wait(AIMING);
        if (isFirst) TakePicture(child);
        child.Lift();
        child.Until(
            "the shot", [&] { return !mayAim(); }, 1);
    }
}

}  // namespace

void WinBasketball(Child& child) {
    PlayUntilWon(child, [&] { ShootBaskets(child); });
    Leave(child, "Home");
}

}  // namespace Activities
