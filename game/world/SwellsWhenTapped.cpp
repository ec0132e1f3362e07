/*
 * Forwards a tap to the object's `HoverFeedback`, which it therefore needs.
 */
#include "game/world/SwellsWhenTapped.h"

#include "game/world/ScaleByZ.h"

void SwellsWhenTapped::OnTap() {
    Get<HoverFeedback>()->Swell();
}
