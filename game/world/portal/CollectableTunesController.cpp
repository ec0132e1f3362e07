/*
 * Runs the hunt for the notes that pay for the portal egg. `SpawnTunes` starts a hunt by saving
 * all spots as available, after which `Scattering` shows the locked egg and shoots the notes out
 * of it; `Init` restores a saved hunt without this scene. The saved list of spots connects the
 * steps: `PickingUp` removes a spot, `ShowATune` chooses from the rest and the purchase empties
 * the list. A touch on the egg tries to buy it and otherwise offers hints.
 */
#include "game/world/portal/CollectableTunesController.h"

#include <numeric>

#include "engine/system/Random.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalController.h"
#include "game/world/BaseRoomController.h"
#include "game/world/CameraMovement.h"
#include "game/world/portal/CameraPause.h"
#include "game/world/portal/PortalController.h"
#include "game/world/portal/TuneHintsPopupController.h"

// How long the camera and a flying tune need to cross the whole room, in seconds.
static constexpr float HUNT_GLIDE_TIME = 2, TUNE_SHOT_TIME = 5;

static Vector3 EggPlace() {
    return AnimalController::GetSpecialSpawnPosition(PortalController::SPECIAL_EGG_POSITION);
}

// The indices in `tunesSpots` of the notes that the player can still collect. Ignores invalid saved indices.
std::vector<int> CollectableTunesController::AvailableTunes() const {
    std::vector<int> spots;
    // With three spots, a saved list of 2, 5, 2 gives only 2: index 5 doesn't exist, and the
    // duplicate would put two notes on one spot.
    for (const int spot : PlayerDataManager::AvailableTunes())
        if (spot >= 0 && spot < std::ssize(tunesSpots) && !std::ranges::count(spots, spot)) spots.push_back(spot);
    return spots;
}

Vector2 CollectableTunesController::GetMinMaxTunes() const {
    std::vector<float> places;
    for (const int spot : AvailableTunes()) places.push_back(tunesSpots[spot]->Position().x);
    // The minimum and maximum of an empty list are undefined, so an empty hunt gives (0, 0).
    return places.empty() ? Vector2(0) : Vector2(std::ranges::min(places), std::ranges::max(places));
}

// --- Beginning

void CollectableTunesController::OnCreate() {
    tunesBar = BaseRoomController::UiManager()->tunesBar;
}

void CollectableTunesController::Activate() {
    tunesBar->Show(true);
    tunesBar->OnBarClick().Add(this, &CollectableTunesController::OnBarClick);
    if (auto* hints = TuneHintsPopupController::OfScene())
        hints->OnMapHintClick().Add(this, &CollectableTunesController::ShowATune);
}

void CollectableTunesController::OnDisable() {
    // The bar or its button may already be gone when the scene is left.
    if (tunesBar && tunesBar->barButton) tunesBar->OnBarClick().Remove(this);
    if (auto* hints = TuneHintsPopupController::OfScene(); hints && hints->mapButton)
        hints->OnMapHintClick().Remove(this);
}

void CollectableTunesController::Init() {
    if (IsPortalEggUnlocked()) return;
    Activate();
    // These notes already lie on their spots, so they can be collected at once. In `ShootTune`,
    // `Init` has to wait for the end of the flight.
    for (const int spot : AvailableTunes()) CreateTune(spot).Init();
    CreateLockedEgg();
}

void CollectableTunesController::SpawnTunes() {
    // A list that still has spots belongs to a hunt in progress. Filling it again would bring back
    // notes that the player has already collected.
    if (!AvailableTunes().empty()) return Init();
    Activate();
    std::vector<int> spots(tunesSpots.size());
    std::iota(spots.begin(), spots.end(), 0);
    // Saved before the sequence starts, so that `Init` can restore the hunt even if the sequence
    // is cut short.
    PlayerDataManager::AvailableTunes.Set(std::move(spots));
    BaseRoomController::ExtendRoomWidth();
    Start(Scattering());
}

Sequence CollectableTunesController::Scattering() {
    co_await CameraPause::BeginAt(EggPlace().x, HUNT_GLIDE_TIME);
    co_await 0.25;
    // Checked again after each pause, because a popup may have opened in the meantime and would
    // cover the egg.
    co_await WaitingForPopups();
    CreateLockedEgg();
    lockedEgg->ShowAppearEffects();
    co_await 2;
    co_await WaitingForPopups();
    tunesBar->UpdateCount();
    lockedEgg->ShowSpawnStarsEffects();
    // The player can scroll again as soon as the notes start, and doesn't have to wait until they
    // land.
    CameraPause::End();
    for (const int spot : AvailableTunes()) ShootTune(CreateTune(spot));
    SoundController::PlaySound(Sounds::EggHatch);
}

// If a popup is open, waits until it is closed, and then moves the camera back to the locked egg. Buying an egg in the
// shop may have moved the camera away.
Sequence CollectableTunesController::WaitingForPopups() {
    // A loop, because another popup may open while the camera is moving back.
    while (PopupsManager::HasActivePopup()) {
        co_await Until([] { return !PopupsManager::HasActivePopup(); });
        co_await CameraPause::BeginAt(EggPlace().x, HUNT_GLIDE_TIME);
    }
}

// --- Tunes

CollectableTune& CollectableTunesController::CreateTune(int spot) {
    CollectableTune& tune = *Copy(tunePrefab, tunesSpots[spot]);
    // Keeps the index of the spot, because that is what the saved list contains, and a reference
    // to the object for the flight to the bar.
    tune.OnTouched.Add(this, [this, spot, object = Ref(tune.Object())] { Start(PickingUp(spot, object)); });
    return tune;
}

void CollectableTunesController::ShootTune(CollectableTune& tune) {
    // The copy was created on its spot, so the target must be read before the note is moved to the
    // egg.
    const Vector3 spot = tune.Object()->Position(), egg = EggPlace();
    const float room = BaseRoomController::RoomWidthLeft() + BaseRoomController::RoomWidthRight() - 2;
    tune.Object()->SetPosition({egg.x, egg.y, spot.z});
    // The time grows with the distance, so the notes fly at the same speed: with a `room` of 20, a
    // note 10 away needs 5 * 10 / 20 = 2.5 seconds.
    Tween::Move(tune.Object(), spot, TUNE_SHOT_TIME * glm::distance(spot, egg) / room,
                {.then = [&tune] { tune.Init(); }});
}

Sequence CollectableTunesController::PickingUp(int spot, Ref<SceneObject> tune) {
    // `FLIGHT_TIME` is in seconds, `SHRINKING_DISTANCE` in pixels. A tune that starts closer to the tunes bar than
    // `SHRINKING_DISTANCE` shrinks to nothing before it arrives.
    constexpr float FLIGHT_TIME = 0.5f, SHRINKING_DISTANCE = 500;
    std::vector<int> spots = AvailableTunes();
    // The spot is missing if the egg has been bought in the meantime, since the purchase empties
    // the list. Going on would count the note twice.
    if (std::erase(spots, spot) == 0) co_return;
    // Saved before the flight, so a note doesn't come back if the player leaves the room while it
    // is in the air.
    PlayerDataManager::AvailableTunes.Set(std::move(spots));
    tunesBar->ExpectTune();
    AnalyticsTracker::TrackCustom("Portal", "Tune Collected", "Main Room", spot);

    // Counts the notes on their way, because several can fly at once. If two are flying, the first
    // to finish lowers the count to 1 and the bar stays locked; the second one releases it.
    flyingTunes++;
    tunesBar->SetInteractable(false);
    const Vector3 bar = tunesBar->Object()->Position();
    // The bar's position is in screen coordinates, so the note's position is converted to the
    // screen for the distance, and the bar's position to the room for the movement.
    const float distance = glm::distance(Vector2(bar), Vector2(Camera::Main()->ToScreen(tune->Position())));
    Tween::Move(tune, {Vector2(Camera::Main()->ToWorld(bar)), tune->Position().z}, FLIGHT_TIME);
    // From 250 pixels away the note shrinks within 250 / 500 * 0.5 = 0.25 seconds, halfway through
    // the flight. From 500 pixels on it shrinks during the whole flight.
    Tween::Scale(tune, 0, std::min(distance / SHRINKING_DISTANCE, 1.f) * FLIGHT_TIME, {.ease = Ease::InQuad});
    co_await FLIGHT_TIME;

    tunesBar->ReceiveTune();
    co_await TunesBar::PULSE_TIME;
    tunesBar->SetInteractable(--flyingTunes == 0);
    tune->Destroy();
}

void CollectableTunesController::OnBarClick() {
    // Tells the popup whether there is still a note in the room that a hint could show.
    TuneHintsPopupController::Offer(!AvailableTunes().empty());
}

// Moves the camera to a random tune in the room. Never chooses the last tune of the list, unless it is the only one.
void CollectableTunesController::ShowATune() {
    TuneHintsPopupController::OfScene()->Close();
    const std::vector<int> spots = AvailableTunes();
    if (spots.empty() || !CameraMovement::Instance()) return;
    const SceneObject& spot = *tunesSpots[spots[Random::Shared().Int(0, int(spots.size()) - 1)]];
    CameraMovement::Instance()->MoveCameraTo(spot.Position().x, HUNT_GLIDE_TIME, {}, true);
}

// --- The egg

bool CollectableTunesController::IsPortalEggUnlocked() const {
    return PlayerDataManager::AnimalExists(portalData->spawnEgg);
}

std::optional<Vector3> CollectableTunesController::LockedEggPos() const {
    return lockedEgg ? std::optional(lockedEgg->Object()->Position()) : std::nullopt;
}

void CollectableTunesController::CreateLockedEgg() {
    lockedEgg = CopyAt(lockedEggPrefab, EggPlace(), BaseRoomController::GameParent());
    lockedEgg->SetStars(portalData->tunesPrice);
    lockedEgg->OnTouched.Add(this, &CollectableTunesController::OnEggTouched);
}

void CollectableTunesController::OnEggTouched() {
    // The second test keeps the hints away if the purchase failed only because the player already
    // owns the pet.
    if (TryAutoPurchasePortalEgg() || IsPortalEggUnlocked()) return;
    OnBarClick();
    tunesBar->Flash();
}

bool CollectableTunesController::TryAutoPurchasePortalEgg() {
    // `TryBuy` must come last because it spends the tunes: nothing may be paid while there is no
    // locked egg or if the pet already exists.
    if (!lockedEgg || IsPortalEggUnlocked() || !tunesBar->TryBuy(portalData->tunesPrice)) return false;
    CameraPause::End();  // the camera is still paused if the egg hasn't scattered its tunes yet
    // The player also gets the notes still lying in the room: with three spots left, three tunes
    // are added. This must happen before the list is emptied, or the number would be 0.
    PlayerDataManager::AddTunes(int(AvailableTunes().size()));
    // A note touched after this finds its spot missing in `PickingUp` and isn't counted again.
    PlayerDataManager::AvailableTunes.Set({});
    PortalController::UnlockPortalEgg(*portalData);
    tunesBar->Hide(true);
    lockedEgg->Object()->Destroy();
    Object()->Hide();
    return true;
}
