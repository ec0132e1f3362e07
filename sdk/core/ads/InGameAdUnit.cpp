/*
 * Ties an ad unit's life to `AdServices`: it is registered there while it is enabled, and asks for
 * an advert as soon as it is. The ad service answers through `SetShowing`, which alone moves the
 * unit to `ShowingAd`. Taps take the other direction, from the click handler through `Interact` to
 * the listeners of `InteractEvent`, and `SetHandleClick` switches the handler and its colliders.
 */
#include "sdk/core/ads/InGameAdUnit.h"

#include "engine/draw/Renderer.h"
#include "engine/physics/Collider.h"
#include "sdk/core/ads/AdServices.h"

namespace Harbleck {

void InGameAdUnit::OnCreate() {
    if (deactivatePlaceholderRendererOnAwake) DeactivatePlaceholderRenderer();
}

void InGameAdUnit::OnEnable() {
    AdServices::AddInGameAdUnit(*this);
    // Must come before `Show`, because `SetShowing` ignores a unit that isn't `Enabled`.
    internalState = State::Enabled;
    Show();
}

void InGameAdUnit::OnDisable() {
    AdServices::RemoveInGameAdUnit(*this);
    Reset();
}

bool InGameAdUnit::Show() {
    return internalState != State::ShowingAd && AdServices::ShowAd(AdLocation::KEYWORD_IN_GAME, nullptr, {this});
}

void InGameAdUnit::SetShowing(AdService& service) {
    if (internalState != State::Enabled) return;
    activeService = &service;
    internalState = State::ShowingAd;
}

void InGameAdUnit::Reset() {
    activeService = nullptr;
    internalState = State::Disabled;
}

void InGameAdUnit::DeactivatePlaceholderRenderer() {
    if (!Placeholder) return;
    for (Renderer* renderer : Placeholder->GetAll<Renderer>()) renderer->SetOn(false);
}

void InGameAdUnit::Interact() {
    if (InteractableUnit) InteractEvent(*this);
}

void InGameAdUnit::SetHandleClick(bool value) {
    // `exchange` stores the new value and returns the old one, so listeners hear only of real
    // changes.
    if (std::exchange(handleClick, value) != value) HandleClickStateChangedEvent(*this, value);
}

// --- Taps

void InGameAdUnitClickHandler::OnCreate() {
    ad_unit = GetInParents<InGameAdUnit>();
    if (!ad_unit) return SetOn(false);
    // Applies the current value first, since the event reports only later changes.
    Follow(ad_unit->HandleClick());
    ad_unit->HandleClickStateChangedEvent.Add(this, [this](InGameAdUnit&, bool value) { Follow(value); });
}

void InGameAdUnitClickHandler::Follow(bool handleClick) {
    SetOn(handleClick);
    for (Collider* collider : Object()->GetAll<Collider>()) collider->SetOn(handleClick);
}

void InGameAdUnitClickHandler::OnPointerClick(const PointerEvent&) {
    if (IsOn() && ad_unit) ad_unit->Interact();
}

}  // namespace Harbleck
