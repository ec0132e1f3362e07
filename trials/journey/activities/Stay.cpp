/*
 * Turns positions and objects of the scene into touches, and waits until the game has reacted to
 * them. Whether an object can be touched is decided by looking up what lies under its aimed pixel,
 * and a grab waits for that before it presses. For games that can be lost, a loop plays a round,
 * reads the popup and starts again after a loss.
 */
#include "trials/journey/activities/Stay.h"

#include "engine/app/Aim.h"
#include "engine/draw/Camera.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/popups/PopupsManager.h"

namespace Activities {

void TakePicture(Child& child) {
    child.Picture(Scene::ActiveName());
}

void Leave(Child& child, const std::string& button) {
    // Read before the tap, which may already change the scene.
    const int scene = Scene::ActiveNumber();
    child.Tap(button);
    child.Until("the way out by " + button, [scene] { return Scene::ActiveNumber() != scene; });
}

Vector2 PixelOf(Vector3 place) {
    return Vector2(Camera::Main()->ToScreen(place));
}

bool IsInReach(const SceneObject& object) {
    const auto pixel = Aim::At(object);
    // The touch may meet a child of the object, such as the image on a button, so the search
    // climbs through the parents. An object without a visible pixel is out of reach.
    for (const SceneObject* met = pixel ? Pointers::Under(*pixel) : nullptr; met; met = met->Parent())
        if (met == &object) return true;
    return false;
}

void Grab(Child& child, Ref<SceneObject> object) {
    child.Until(object->Path() + " to be in reach", [&] { return IsInReach(*object); });
    // `Aim::At` has a value here, because `IsInReach` has just required one. The finger stays
    // down, so the caller must lift it.
    child.Press(*Aim::At(*object));
    child.NextFrame();
}

bool HasResult() {
    return PopupsManager::HasActivePopup();
}

void PlayUntilWon(Child& child, const std::function<void()>& playRound) {
    constexpr int PATIENCE = 10;
    constexpr double GROWING = PopupController::APPEAR_TIME + 0.1, FADING = 2;
    for (int round = 0; round < PATIENCE; round++) {
        playRound();
        child.Until("the result of the game", HasResult);
        child.Wait(GROWING);
        if (PopupsManager::GetPopup(Popups::Win)->Object()->IsShown()) return;
        child.Tap("No");
        child.Wait(GROWING);
        child.Tap("Again");
        // The old popup must be gone before the next round, which would otherwise take it for its
        // own result and end at once.
        child.Until(
            "the game to begin anew", [] { return !HasResult(); }, FADING);
    }
    throw TrialFailure("the game was lost " + std::to_string(PATIENCE) + " times in a row");
}

}  // namespace Activities
