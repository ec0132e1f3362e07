/*
 * Steers the simulated player with taps and swipes, and looks at the game's state to learn when to
 * go on. `IntoTheRoom` must be called before the welcome screen has been left, since it waits for
 * that screen first. `ScrollTo` needs the room's camera; it swipes from a spot without objects and
 * measures the remaining way again after each swipe.
 */
#include "trials/Ways.h"

#include "engine/draw/Screen.h"
#include "engine/ui/PointerEvents.h"
#include "game/economy/daily/DailyBonusController.h"
#include "game/world/CameraMovement.h"

namespace Ways {

bool IsOpen() {
    return !Scene::FindByName("Curtain");
}

void IntoTheRoom(Child& child) {
    child.Until("the welcome screen", [] { return Scene::ActiveName() == "Intro" && IsOpen(); });
    child.Wait(0.6);
    const bool hasBonus = DailyBonusController::IsDailyBonusAvailable();
    const auto isThere = [] { return Scene::ActiveName() == "Room"; };
    child.Tap("Play");
    if (hasBonus) {
        child.Until("the daily bonus", [] { return Child::Sees("DailyBonus/Claim"); });
        child.Wait(0.4);
        child.Tap("DailyBonus/Claim");
        // On the seventh day the daily bonus is an egg, which must be tapped to continue.
        if (!child.Within(6, isThere)) child.Tap(Screen::Size() * Vector2(0.6f, 0.15f));
    }
    child.Until("the room", [&] { return isThere() && IsOpen(); });
}

// Finds a place near the left or right edge of the screen where a touch hits no object.
static std::optional<Vector2> BareSpot(bool atTheLeft) {
    for (float across = 0.04f; across < 0.7f; across += 0.04f)
        for (float up = 0.95f; up > 0; up -= 0.1f) {
            const Vector2 pixel = Screen::Size() * Vector2(atTheLeft ? across : 1 - across, up);
            if (!Pointers::Under(pixel)) return pixel;
        }
    return {};
}

bool ScrollTo(Child& child, float x) {
    constexpr float NEAR_ENOUGH = 0.5f, SWIPE_TIME = 0.15f;
    const Ref<CameraMovement> camera = CameraMovement::Instance();
    // The signed way that the camera still has to go, after `x` has been limited to what the walls
    // allow. Negative if the target has a smaller `x` than the camera.
    const auto way = [&] { return camera->ClampX(x, camera->CamHalfWidth()) - camera->Object()->Position().x; };
    while (camera && std::abs(way()) > NEAR_ENOUGH) {
        const float before = way(), width = Screen::Size().x;
        const auto from = BareSpot(before < 0);
        if (!from) return false;
        // The finger moves against the camera's way. With a half width of 5 and a screen of 1000
        // pixels, a way of -4 needs a drag by 400 pixels to the right.
        const float to = from->x - before / (2 * camera->CamHalfWidth()) * width;
        child.Drag(*from, {std::clamp(to, 1.f, width - 1), from->y}, SWIPE_TIME);
        // Gives up if the swipe has gained less than 0.25, or the loop might never end.
        if (!camera || std::abs(way()) > std::abs(before) - NEAR_ENOUGH / 2) return false;
    }
    return bool(camera);
}

}  // namespace Ways
