// The cannon takes one pet at a time, points at the player's finger, shows the pet's trajectory as dots, and shoots
// when the finger is lifted. Its touch area covers the whole court.
#pragma once

#include "game/core/motion/LerpAnimations.h"
#include "game/core/touch/VemraTouch.h"
#include "game/minigames/basketball/BasketballBall.h"
#include "game/minigames/basketball/BasketballLevel.h"
#include "game/minigames/basketball/CourtEffects.h"
#include "game/world/toys/ToyBase.h"

namespace Basketball {

// `UserRotateCannon`: the player's finger aims. `UserButtonClick`: the barrel swings automatically, and the player only
// chooses when to shoot.
enum class ControllType { UserRotateCannon, UserButtonClick };

class BasketballCannon : public Component, public ITouchable {
public:
    Needed<SceneObject> pivotRotTransform;  // the barrel; its up axis is the direction of the shot
    Needed<SceneObject> toySnapPosition;    // where the pet sits, `dotShift` units up the barrel
    Needed<SceneObject> trajectoryObj;      // the dots of the trajectory are its children
    Needed<SceneObject> cannonShotFX;
    Ref<SceneObject> shootFx;  // effect of a shot; moves with the barrel, unlike `cannonShotFX`
    Ref<SceneObject> hint;     // shown until the player has aimed for the first time
    Ref<CameraShake> cameraShake;
    Needed<LerpScale> lerpScale;
    ControllType controlType = ControllType::UserRotateCannon;
    float shootForce = 10;  // speed of the shot in units per second, despite its name
    float dotShift = 2;
    float jumpHeight = 2;
    float smoothTime = 0.2f;
    AUTHORED(Component, pivotRotTransform, toySnapPosition, trajectoryObj, cannonShotFX, shootFx, hint, cameraShake,
             lerpScale, controlType, shootForce, dotShift, jumpHeight, smoothTime)

    static constexpr float WIDEST_ANGLE = 60;  // largest angle between the barrel and the vertical, in degrees
    static constexpr int STEPS_PER_DOT = 3, FIRST_DOT = 2;

    ToyState State() const { return state; }
    void SetCurrentGameState(BasketballGameState gameState) { currentGameState = gameState; }
    void BeginEquip(BasketballBall& pet);
    void OnTouch(const TouchRef& finger) override { touch = finger; }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    bool MayBeAimed() const;
    Sequence Mounting();
    void TurnToFinger();
    void SwingBarrel();
    void SeatPet();
    void DrawTajectory();
    void EndRemove();

    ToyState state = ToyState::Empty;
    BasketballGameState currentGameState = BasketballGameState::Init;
    Ref<BasketballBall> ball;
    TouchRef touch;  // aims the cannon as soon as it can be aimed
    bool wasTouched = false;
    float rotationVelocity = 0, lerpTimer = 0;
};

}  // namespace Basketball
