// Volleyball for two pets. After a certain number of hits, both pets leave. A tap on the toy lets them play longer.
#pragma once

#include "game/world/toys/SeatForTwo.h"

class ToyVolleyBall;

class ToyVolleyBallSeat : public SeatForTwo {
public:
    Needed<ToyVolleyBall> volleyBall;
    AUTHORED(SeatForTwo, volleyBall)

    void BeginRemove() override;
    void EndRemove() override;

protected:
    void EndEquip() override;
    void EquippedUpdate() override;
};

class ToyVolleyBall : public Component, public ITouchable {
public:
    Needed<SceneObject> ball;
    std::vector<Ref<ToyVolleyBallSeat>> seats;  // left and right
    float jumpHeight = 1;                       // height of a pet's hop
    float offset = 1;                           // how far above the pet the ball is hit
    float ballHeight = 2;                       // height of the ball's arc above the straight line
    int side = 1;                               // the pet that hits next: 1 is the right one, -1 the left one
    int jumpCount = 6;                          // number of hits in a rally
    AUTHORED(Component, ball, seats, jumpHeight, offset, ballHeight, side, jumpCount)

    bool IsFull() const { return seats[0]->IsTaken() && seats[1]->IsTaken(); }
    // True from the end of a rally until the ball lies still.
    bool IsOver() const { return isOver; }
    void EndRally() { isOver = true; }
    void StopToyAnimation() { ball->SetPosition(SeatOn(-1).toySnapPosition->Position()); }

    void OnTouch(const TouchRef& touch) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    ToyVolleyBallSeat& SeatOn(int which) const { return *seats[which > 0]; }
    Vector3 Above(int which, float height) const;
    void AllowForceUnequipped(bool allow);
    void Hop();
    void Land();
    void MoveBall();
    void Settle();

    float restingHeight = 0;
    bool isOver = false;
    int jumpCounter = 0;
    float jumpTimer = 0, ballTimer = 0;
    int ballSide = 1;              // the side to which the ball is flying
    bool isSwitched = false;       // true if the pet has already hit the ball in its current hop
    bool startVolleyBall = false;  // the first hit of the rally is done
};
