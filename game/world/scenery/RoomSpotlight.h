// A cone of light in a room. It is dark at first, and swings while it is switched on.
#pragma once

#include "engine/draw/Sprite.h"
#include "game/core/motion/SpotlightRotator.h"

class RoomSpotlight : public SpotlightRotator {
public:
    bool allowRotation = true;
    Needed<Sprite> sr;  // the light cone
    AUTHORED(SpotlightRotator, allowRotation, sr)

    void Show(float time, float delay);
    void Hide(float time);

protected:
    void OnCreate() override;
    void OnUpdate() override;
    virtual void SetAlpha(float fraction);

private:
    void Fade(float to, float time, float delay, bool swingsThen);

    Color initColor;
    bool updateRotation = false;
    float fraction = 0;
};

// A spotlight with an additional glow, which fades together with the cone.
class BigSpotlight : public RoomSpotlight {
public:
    Needed<Sprite> sr2;
    AUTHORED(RoomSpotlight, sr2)

protected:
    void OnCreate() override;
    void SetAlpha(float fraction) override;

private:
    Color initColor2;
};
