// A light on dancing pets that fades in and out, in the dance battle and in the main room.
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
