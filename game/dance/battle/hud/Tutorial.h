// In a tutorial level, particles in the button's colour mark the button that must be tapped next. Objects below the
// particles in the object tree move along with them.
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
