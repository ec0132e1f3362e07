// The hill runner: a pet in a bubble that is pushed to the right. A finger makes it jump on the ground and dive in the
// air; flying head-on into a hill at speed ends the run. The camera steps back as it climbs.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/skeleton/Figure.h"

namespace HillRunner {

class PlayerController : public Component, public IContactHandler {
public:
    Needed<FlatBody> body;
    Needed<Camera> cam;
    Needed<SceneObject> backdrop;  // below the camera, drawn for a half height of 1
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

    Vector3 lastVel{0};  // before the last step, in which it may have been stopped
    bool gameOver = false, isJumping = false;
};

}  // namespace HillRunner
