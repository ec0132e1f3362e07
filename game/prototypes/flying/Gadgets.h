// What the flying pet wears while a power-up lasts.
#pragma once

#include "engine/draw/Line.h"
#include "engine/physics/Contact.h"

namespace Flying {

// Draws the coins and power-ups that are within its trigger, the nearer the faster.
class CoinAtractor : public Component, public IContactHandler {
public:
    float force = 1;         // their speed
    float gravityForce = 1;  // at this distance
    AUTHORED(Component, force, gravityForce)

    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerLeave(const Contact& contact) override;

protected:
    void OnLateUpdate() override;

private:
    std::vector<Ref<SceneObject>> closeObjects;
};

// A line from its object to some point, which flashes up and is gone again.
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

// Turns the first obstacle ahead into a coin, again and again.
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
