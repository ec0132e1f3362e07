// In a tutorial level, coloured particles mark the button that the player must tap next.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/flow/Singleton.h"
#include "game/dance/battle/hud/MoveButtons.h"

namespace DancingMinigameV2 {

class Tutorial : public Singleton<Tutorial> {
public:
    Needed<Particles> correctButtonEffect;  // on the canvas, drawn over the buttons
    AUTHORED(Singleton, correctButtonEffect)

    void SetCorrectButtonEffect(MoveButton* correctButton);
    void HideCorrectButtonEffect();

protected:
    void OnLateUpdate() override;

private:
    Sequence Placing();

    Ref<MoveButton> button;
    SequenceHandle placement;
};

}  // namespace DancingMinigameV2
