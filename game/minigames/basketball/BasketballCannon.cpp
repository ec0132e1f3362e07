#include "game/minigames/basketball/BasketballCannon.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"

namespace Basketball {

static constexpr float TRAJECTORY_DOT_SCALE = 4;

void BasketballCannon::OnStart() {
    trajectoryObj->Hide();
    for (SceneObject* dot : trajectoryObj->Children()) {
        dot->SetShown(dot->SiblingIndex() >= FIRST_DOT);
        dot->SetLocalScale(TRAJECTORY_DOT_SCALE);
    }
}

// --- The pet gets in

void BasketballCannon::BeginEquip(BasketballBall& pet) {
    ball = &pet;
    pet.SetCannonMode();
    state = ToyState::Equipping;
    Start(Mounting());
}

Sequence BasketballCannon::Mounting() {
    const Vector3 startPos = ball->Object()->Position();
    float turnVelocity = 0;
    for (float share = 0; share < 1; share += Clock::DeltaTime() * 1.5f) {
        SceneObject& pet = *ball->Object();
        const Vector3 arc(0, 4 * jumpHeight * share * (1 - share), 0);
        pet.SetPosition(Maths::Lerp(startPos, toySnapPosition->Position(), share) + arc);
        pet.SetLocalTurn(Maths::SmoothDampAngle(pet.Angles().z, toySnapPosition->Angles().z, turnVelocity, smoothTime,
                                                Clock::DeltaTime()));
        ball->shadow->Hide();
        co_await NextFrame();
    }
    state = ToyState::Equipped;
    SeatPet();
    trajectoryObj->Show();
}

// --- Aiming

bool BasketballCannon::MayBeAimed() const {
    return state == ToyState::Equipped && currentGameState == BasketballGameState::Gameplay;
}

void BasketballCannon::OnUpdate() {
    const bool mayBeAimed = MayBeAimed();
    wasTouched = wasTouched || (mayBeAimed && touch);
    if (hint) hint->SetShown(mayBeAimed && !wasTouched);
    // When the player lifts the finger, `EndRemove` fires the cannon. But there must be no shot if the system has
    // cancelled the touch, or if the finger was lifted too early, else the player would lose a pet.
    if (touch && touch->HasEnded() && std::exchange(touch, nullptr)->WasLifted() && mayBeAimed) return EndRemove();
    if (state != ToyState::Equipped) return;
    if (controlType == ControllType::UserButtonClick)
        SwingBarrel();
    else if (touch && mayBeAimed)
        TurnToFinger();
    SeatPet();
}

void BasketballCannon::TurnToFinger() {
    const Vector2 way = glm::clamp(Vector2(touch->pos - pivotRotTransform->Position()), -10.f, 10.f);
    const float wanted = glm::degrees(std::atan2(-way.x, way.y));
    const float angle =
        Maths::SmoothDampAngle(pivotRotTransform->Angles().z, wanted, rotationVelocity, smoothTime, Clock::DeltaTime());
    pivotRotTransform->SetLocalTurn(std::clamp(Maths::AngleBetween(0, angle), -WIDEST_ANGLE, WIDEST_ANGLE));
}

void BasketballCannon::SwingBarrel() {
    lerpTimer = Maths::Repeat(lerpTimer + Clock::DeltaTime(), 8);
    pivotRotTransform->SetLocalTurn(40 * Maths::PingPong(lerpTimer / 4, 1) - 50);
}

void BasketballCannon::SeatPet() {
    ball->Object()->SetPosition(toySnapPosition->Position());
    ball->Object()->SetRotation(toySnapPosition->Rotation());
    DrawTajectory();
}

// Calculates the dots of the trajectory like the physics engine moves the pet: with the same time steps, and with
// gravity before each movement. Else the pet wouldn't fly through the dots.
void BasketballCannon::DrawTajectory() {
    Vector3 velocity = pivotRotTransform->Up() * shootForce;
    Vector3 place(Vector2(pivotRotTransform->Position() + pivotRotTransform->Up() * dotShift), -2);
    const std::vector<SceneObject*>& dots = trajectoryObj->Children();
    for (size_t step = 0; step < dots.size() * STEPS_PER_DOT; step++) {
        velocity += Physics::GRAVITY * Clock::FIXED_STEP;
        place += velocity * Clock::FIXED_STEP;
        if (step % STEPS_PER_DOT == 0) dots[step / STEPS_PER_DOT]->SetPosition(place);
    }
}

// --- The shot

void BasketballCannon::EndRemove() {
    state = ToyState::Empty;
    trajectoryObj->Hide();
    // Tilt a barrel that points straight up, else the pet would fall back into it.
    if (pivotRotTransform->Angles().z == 0) pivotRotTransform->SetLocalTurn(0.5f);
    std::exchange(ball, nullptr)->ShootFromCannon(pivotRotTransform->Up() * shootForce);

    lerpScale->StartLerp();
    if (cameraShake) cameraShake->shakeDuration = 0.35f;
    SoundController::PlaySound(Sounds::CannonShoot, {.x = 0});
    cannonShotFX->CopyAt({Vector2(toySnapPosition->Position()), 0});
    if (shootFx) shootFx->Copy(toySnapPosition);
}

}  // namespace Basketball
