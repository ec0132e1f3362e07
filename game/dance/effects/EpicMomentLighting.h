// The light on the dancers during the epic moment of the dance battle, and while pets perform a won move or formation
// in the main room: a sprite that fades in and out.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Tween.h"

class EpicMomentLighting : public Component {
public:
    Needed<Sprite> charactersLighting;
    float lightingTime = 0.8f;
    AUTHORED(Component, charactersLighting, lightingTime)

    void CharacterLighting(bool enable) {
        Tween::Cancel(fade);
        fade = Tween::Tint(charactersLighting, enable ? WHITE : CLEAR, lightingTime);
    }

protected:
    void OnStart() override { charactersLighting->SetColor(CLEAR); }

private:
    int fade = -1;
};
