// A lantern that shines while it snows. The player can then switch it off and on with taps. When it doesn't snow, it
// shines only while a finger touches it.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/touch/InputManager.h"

class Lantern : public Component, public IScrollsRoom, public IPointerDownHandler, public IPointerUpHandler {
public:
    Needed<Sprite> lantern;           // body of the lantern, which is tinted in the evening
    std::vector<Ref<Sprite>> lights;  // the shining parts; the scene file sets their full brightness
    AUTHORED(Component, lantern, lights)

    void ShowLight(float time, float delay);
    void HideLight(float time);
    virtual void SetLightAlpha(float value);
    float LightFraction() const { return lightFraction; }

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

protected:
    void OnCreate() override;

private:
    void Fade(float to, float time, float delay = 0);

    std::vector<Color> initColors;
    float lightFraction = 0;
    int lightsTweenId = -1;
    bool isShowingLight = false;
    bool clickedOnLight = false;  // the player has switched the lantern off
};
