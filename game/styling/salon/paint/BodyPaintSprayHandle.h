// The spray gun on its hose. The pet is painted when the player has held the spray gun for three seconds, at any place
// on the screen.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "game/core/sound/SoundController.h"
#include "game/styling/ClothesSaves.h"
#include "game/styling/salon/HoseHead.h"

class BodyPaintSprayHandle : public HoseHead {
public:
    Needed<Sprite> handleSpriteRenderer;
    Needed<Particles> sprayParticles;
    Sounds sfx = Sounds::Spray;
    float TIME_TO_CONSUME = 3;
    AUTHORED(HoseHead, handleSpriteRenderer, sprayParticles, sfx, TIME_TO_CONSUME)

    Event<> OnPickup;
    Event<float> OnConsume;  // raised in each frame while the player sprays; the value grows from 0 to 1
    // The second parameter is true if the spray gun was held long enough to paint the pet.
    Event<BodyPatternInfo, bool> OnRelease;

    void SetBodyPaintDetails(BodyPatterns pattern, Color color);

protected:
    Vector3 TowardsPipe() const override { return {0, -1, 0}; }
    void OnGrabbed() override;
    void OnLetGo() override;
    void OnCreate() override;
    void OnUpdate() override;

private:
    void RotateTo(float degrees);

    BodyPatternInfo selected;
    float timer = 0, initRotZ = 0;
    Voice hiss;
};
