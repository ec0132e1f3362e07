// The hill runner: a pet in a bubble is pushed to the right. When the player touches the screen, the pet jumps if it is
// on the ground, and dives if it is in the air. Flying into a hill head-on and at high speed ends the game. The higher
// the pet is, the larger the visible area.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/skeleton/Figure.h"

namespace HillRunner {

class PlayerController : public Component, public IContactHandler {
public:
    Needed<FlatBody> body;
    Needed<Camera> cam;
    Needed<SceneObject> backdrop;  // a child of the camera; its size fits a camera with a half height of 1
    int groundLayer = 1;
    float runForce = 0;
    Vector2 jumpForce{0}, diveForce{0};
    float camOffset = 10;
    Needed<Figure> pet;
    Needed<SceneObject> bubble, crashEffect, againHint;
    AUTHORED(Component, body, cam, backdrop, groundLayer, runForce, jumpForce, diveForce, camOffset, pet, bubble,
             crashEffect, againHint)

    bool IsGameOver() const { return gameOver; }
    void OnContactBegin(const Contact& contact) override;

protected:
    void OnFixedUpdate() override;
    void OnUpdate() override;

private:
    bool TouchesGround() const;
    void MoveCamera();

    Vector3 lastVel{0};  // velocity before the last physics step, which may have stopped the pet
    bool gameOver = false, isJumping = false;
};

}  // namespace HillRunner
