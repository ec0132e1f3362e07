// The crowd behind the stage: silhouettes that bob up and down, each at a random speed.
#include "engine/draw/Sprite.h"
#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"

namespace DancingMinigameV2 {

class Spectator : public Component {
public:
    Needed<Sprite> sr;
    Curve curve;  // repeats endlessly; the spectator rises while the value is above 0.5, otherwise it sinks
    Vector2 speedRange{1}, heightRange{1};
    float maxHeight = 0;  // a spectator that would be above this y coordinate is shown at its start height
    Color targetColor{0, 0, 0, 1};
    AUTHORED(Component, sr, curve, speedRange, heightRange, maxHeight, targetColor)

    void Initialize() {
        sr->SetColor(targetColor);
        randomSpeed = Random::Shared().Float(speedRange.x, speedRange.y);
        randomHeight = Random::Shared().Float(heightRange.x, heightRange.y);
        startY = y = Object()->Position().y;
        initialized = true;
    }

protected:
    void OnUpdate() override {
        if (!initialized) return;
        timer += Clock::DeltaTime() * randomSpeed;
        y += randomHeight * Clock::DeltaTime() * (curve.At(timer) - 0.5f) * 2;
        Object()->SetY(y >= maxHeight ? startY : y);
    }

private:
    bool initialized = false;
    float timer = 0, randomSpeed = 0, randomHeight = 0;
    float y = 0, startY = 0;
};

// Starts the animation of all spectators below this object in the object tree.
class SpectatorsController : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override {
        for (Spectator* spectator : Object()->GetAllInChildren<Spectator>()) spectator->Initialize();
    }
};

}  // namespace DancingMinigameV2
