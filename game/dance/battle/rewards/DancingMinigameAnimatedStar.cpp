/*
 * Moves a star from where it stands to its slot, one step per frame, with a single curve value for
 * both place and opacity. Activating resets first, so a star activated again in mid-flight starts
 * from its original place.
 */
#include "game/dance/battle/rewards/DancingMinigameAnimatedStar.h"

#include "engine/scene/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"

namespace DancingMinigameV2 {

void DancingMinigameAnimatedStar::Activate(bool earned) {
    ResetStar();
    if (!earned) image->SetPicture(disabledStar);
    startPos = Object()->LocalPosition();
    flight = Start(Flying(*startPos));
}

Sequence DancingMinigameAnimatedStar::Flying(Vector3 from) {
    for (float flown = 0; flown < time; flown += Clock::DeltaTime()) {
        const float share = curve.At(flown / time);
        image->SetColor(WHITE.WithAlpha(share));
        Object()->SetLocalPosition(Maths::Lerp(from, goToTransform->LocalPosition(), share));
        co_await NextFrame();
    }
}

void DancingMinigameAnimatedStar::ResetStar() {
    if (!startPos) return;
    flight.Stop();
    // Emptying `startPos` makes a second reset return at the guard above.
    Object()->SetLocalPosition(*std::exchange(startPos, {}));
    image->SetColor(CLEAR);
}

}  // namespace DancingMinigameV2
