// Objects that are attached to the flying pet while a power-up is active.
#pragma once

#include "engine/draw/Line.h"
#include "engine/physics/Contact.h"

namespace Flying {

// Attracts the coins and power-ups within its trigger. The closer they are, the faster they move.
class CoinAtractor : public Component, public IContactHandler {
public:
    float force = 1;         // an attracted object moves at the speed force * (gravityForce / distance)^2
    float gravityForce = 1;  // a distance in units, despite its name
    AUTHORED(Component, force, gravityForce)

    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerLeave(const Contact& contact) override;

protected:
    void OnLateUpdate() override;

private:
    std::vector<Ref<SceneObject>> closeObjects;
};

// A line from this object to a point. It is only visible for a moment.
class LineRendererController : public Component {
public:
    Needed<Line> lineRenderer;
    Color color;
    float pulseDuration = 0.1f;
    AUTHORED(Component, lineRenderer, color, pulseDuration)

    void DrawLineToPoint(Vector3 point);
    void ShowLine(bool shown);

protected:
    void OnStart() override { Init(); }
    void OnUpdate() override;
    virtual void Init() { ShowLine(false); }
    virtual void UpdateCall() {}

private:
    float timer = 0;
    bool isShowed = false;
};

// Regularly destroys the first obstacle ahead, for which the player gets a coin.
class DestructionLaser : public LineRendererController {
public:
    float shootingInterval = 1;
    AUTHORED(LineRendererController, shootingInterval)

    void Shoot();

protected:
    void UpdateCall() override;

private:
    float shootingTimer = 0;
};

}  // namespace Flying
