// Base class of the controllers of the hair salon and the body paint salon. Both scenes have an animated pet for each
// body type, an exit button, and tools that follow the first finger. Multi-touch is switched off while the scene is
// open.
#pragma once

#include "engine/draw/Gradient.h"
#include "engine/scene/SceneObject.h"
#include "game/core/flow/BaseActivityController.h"
#include "game/core/widgets/CurveButtons.h"
#include "game/naming/NameTag.h"
#include "game/pets/AnimalSelection.h"

class SalonController : public BaseActivityController {
public:
    Needed<ActivityExitButton> exitBtn;
    Needed<NameTag> nameTag;
    AUTHORED(BaseActivityController, exitBtn, nameTag)

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

    // Shows the pet that has the body type `category`, and hides the others.
    template <class Unicorn>
    static Unicorn* ShowCorrectUnicornType(const std::vector<Ref<Unicorn>>& unicorns, UnicornCategory category) {
        Unicorn* shown = nullptr;
        for (Unicorn* unicorn : unicorns) {
            if (!shown && unicorn->unicornCategory == category) shown = unicorn;
            unicorn->Object()->SetShown(unicorn == shown);
        }
        return shown;
    }
};

// Colours for a burst of particles after a colour has been applied: from this colour to white.
inline Gradient BurstColors(Color color) {
    return {{{0, Color{0, 0, 0}}, {0.25f, color}, {0.5f, color}, {1, WHITE}}, {{0.25f, 0}, {0.6f, 1}}};
}
