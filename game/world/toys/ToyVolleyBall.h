// Two pets hit a ball over a net by turns, for so many hits; a touch begins the count anew. When one of them leaves,
// the other does too.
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
    std::vector<Ref<ToyVolleyBallSeat>> seats;  // left, right
    float jumpHeight = 1;                       // of a pet's hop
    float offset = 1;                           // the ball is hit so much higher still
    float ballHeight = 2;                       // of its arc
    int side = 1;                               // of the seat that hits next
    int jumpCount = 6;                          // hits of a rally
    AUTHORED(Component, ball, seats, jumpHeight, offset, ballHeight, side, jumpCount)

    bool IsFull() const { return seats[0]->IsTaken() && seats[1]->IsTaken(); }
    // From the end of a rally until the ball lies still.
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
    int ballSide = 1;              // to which it flies
    bool isSwitched = false;       // it has been hit in this hop
    bool startVolleyBall = false;  // it has been served
};
