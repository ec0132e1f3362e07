/*
 * Runs the scene as a state machine. `SetState` is where the state changes, and arrows, lights,
 * bubbles and the owed coins follow from it. Starting the scene loads the pet and plays the intro
 * as a coroutine, which ends in Ready. From there the bubble machine's buttons lead to
 * SpawningBubbles, either directly or by way of Refresh. Picks are stored on the board first and
 * then reach `ShowPick`, which saves and celebrates them. The record lives in the board, so the
 * board must be loaded before anything reads `Record()`.
 */
#include "game/naming/NamingController.h"

#include "engine/draw/Screen.h"
#include "engine/system/Clock.h"
#include "engine/ui/Touches.h"
#include "engine/ui/developer/Gui.h"
#include "game/core/flow/FadeController.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/MathHelper.h"
#include "game/core/utility/RandomHelper.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/pets/AnimalSelection.h"
#include "sdk/debug/console/DebugConsole.h"

namespace PetNaming {

static constexpr float EFFECTS_DELAY_TIME = 0.5f;  // seconds after which the room changes to match the player's choice

void NamingController::OnStart() {
    BaseActivityController::OnStart();
    AnalyticsTracker::TrackSceneVisit();
    Touches::SetMultiTouch(false);
    AnalyticsTracker::TrackNamingVisit();
    MusicController::PlaySoundtrack(Track::Naming);
    CoinsBar::SetActive(true);

    bubbleMachine->InitButton(
        this, [this] { SetState(NamingSceneState::SpawningBubbles); }, [this] { SetState(NamingSceneState::Refresh); });
    arrowLeft->AddTriggerAction(this, [this] { roomCarousel->ClickLeft(); });
    arrowRight->AddTriggerAction(this, [this] { roomCarousel->ClickRight(); });
    roomCarousel->OnSwitchedRoom.Add(this, &NamingController::SwitchedRoom);
    LoadAnimal();
    board->AssignBoardButtonEvents(*roomCarousel);

    FadeController::FadeOut();
    SetState(NamingSceneState::Intro);
}

void NamingController::LoadAnimal() {
    const auto& selected = AnimalSelection::TryGetSelectedAnimal();
    // Takes the developer's choice and resets it in one step, so it counts for a single load.
    // After that the selected pet is used, and `defaultAnimal` if there is none.
    currentUnicorn = std::exchange(*devUnicorn, UnicornTypes::None);
    if (currentUnicorn == UnicornTypes::None) currentUnicorn = selected ? selected->selectedUnicornType : defaultAnimal;
    animalController->Init(currentUnicorn);
    board->InitBoardData(currentUnicorn);
    // Must come after `InitBoardData`, because `Record()` returns the board's record, which would
    // otherwise not belong to this pet yet.
    roomCarousel->LoadRoomData(Record());
    NamingDatabase::InitAvailableUnicornsAndDressUps(currentUnicorn);
}

void NamingController::OnUpdate() {
    // The end of a room switch is polled here: once the carousel stands still, the scene takes on
    // the state that the carousel reports.
    if (currentState == NamingSceneState::SwitchingRoom && !roomCarousel->IsMoving())
        SetState(roomCarousel->PrevRoomState());
    // Stays on once the console has been open, so the buttons remain after it is closed.
    isDevOptionsOn = isDevOptionsOn || Harbleck::Utils::Debug::Console::DebugConsole::ConsoleOpen();
    if (isDevOptionsOn) OfferDevOptions();
}

// --- States

void NamingController::SetState(NamingSceneState state) {
    using enum NamingSceneState;
    // A room whose choice is already made offers a refresh instead of the first play. Callers can
    // therefore ask for Ready without checking the record.
    if (state == Ready && board->HasAreaData(CurrentArea())) state = Selection;
    const NamingSceneState previous = std::exchange(currentState, state);

    // The debt lasts through SpawningBubbles, which doesn't touch it, and is settled when the
    // bubbles are unpacked or a selection is possible.
    if (state == Refresh) Owe(BubbleMachineButton::REFRESH_PRICE);
    if (state == UnpackingBubbles || state == Selection) Owe(0);
    // SwitchingRoom keeps the permission of the state before it. Each other state sets it anew,
    // and only Ready and Selection grant it.
    if (state != SwitchingRoom) AllowSwitching(state == Ready || state == Selection);
    bubbleMachine->DisableButton(state, previous);
    switch (state) {
        case Intro:
            Start(Introducing());
            break;
        case Ready:
            bubbleMachine->ShowPlayButton();
            roomLights->HideOverlay();
            break;
        case SpawningBubbles:
            ShowArrows(false);
            roomLights->ShowOverlay();
            Start(bubbleMachine->SpawBubbles(roomCarousel->CurrentRoom().scenery, CurrentArea()));
            break;
        case UnpackingBubbles:
            ShowArrows(false);
            break;
        case Selection:
            ShowArrows(true);
            bubbleMachine->ShowRefreshButton();
            break;
        case Refresh:
            ShowArrows(false);
            Start(Refreshing());
            break;
        case SwitchingRoom:
            LightRoomInView();
            break;
    }
}

// Until the new bubbles arrive, their price counts as coins that are flying to the purse. So the player gets it back in
// the next scene, even if the game is killed.
void NamingController::Owe(int coins) {
    // Passes on only the difference to the previous debt, so repeated calls with the same amount
    // add nothing. With a price of 10, Refresh adds 10 - 0 = 10, UnpackingBubbles adds 0 - 10 =
    // -10, and a later Selection adds 0.
    CoinsBar::AddNotSavedCoins(coins - std::exchange(owedCoins, coins));
}

void NamingController::AllowSwitching(bool allowed) {
    canSwitchRooms = allowed;
    board->EnableButtons(allowed);
    for (AnimatableButton* arrow : {arrowLeft.Get(), arrowRight.Get()}) allowed ? arrow->Enable() : arrow->Disable();
}

void NamingController::ShowArrows(bool shown) {
    for (AnimatableButton* arrow : {arrowLeft.Get(), arrowRight.Get()}) shown ? arrow->Show() : arrow->Hide();
}

// Dims the room while it contains items to choose from, so that the spotlights make them stand out.
void NamingController::LightRoomInView() {
    bubbleMachine->HasSpawnedItems(CurrentArea()) ? roomLights->ShowOverlay() : roomLights->HideOverlay();
}

Sequence NamingController::Introducing() {
    constexpr float JUMP_SPEED = 1.5f, JUMP_HEIGHT = 2;
    arrowLeft->Hide(0);
    arrowRight->Hide(0);
    board->Hide();
    // Has to be read before the pet is moved to the start of its jump, since the scene's placement
    // is the only record of the landing point.
    const Vector3 landing = animalController->Position();
    animalController->SetPosition(jumpStartPos);
    co_await 1;

    SoundController::PlaySound(zumbleJumpSfx);
    animalController->PlayAnimation(ZumbleAnimation::BodyInTheAir, true,
                                    landing.x <= jumpStartPos.x ? Direction::Left : Direction::Right);
    // At a speed of 1.5 the jump takes about 0.67 seconds. With frames of 0.1 seconds, t grows by
    // 0.15 and reaches 0.9 after six frames; the seventh would give 1.05 and is cut to 1, which
    // ends the loop.
    for (float t = 0; t < 1;) {
        // Limited to 1, else the pet would land below the stage.
        t = std::min(t + JUMP_SPEED * Clock::DeltaTime(), 1.f);
        animalController->SetPosition(MathHelper::Parabola(jumpStartPos, landing, JUMP_HEIGHT, t));
        co_await NextFrame();
    }

    animalController->Land();
    SoundController::PlaySound(boardAppearSfx);
    board->Show(1);
    co_await 1;

    board->SelectButton(CurrentArea());
    // Ready doesn't show the arrows by itself, and they have been hidden since the start of the
    // intro.
    ShowArrows(true);
    SetState(NamingSceneState::Ready);
}

Sequence NamingController::Refreshing() {
    co_await bubbleMachine->Refresh(CurrentArea());
    SetState(NamingSceneState::SpawningBubbles);
}

// --- Actions of the player

void NamingController::SwitchedRoom(NamingArea area) {
    board->SelectButton(area);
    animalController->SetAnimalState(NamingAnimalState::LookAround);
}

// Runs after the board has stored the pick, because the setters evaluate the board's call as an
// argument. So `Save` already writes the new choice. `completesRecord` is true just for the pick
// that fills the last gap, not for later changes.
void NamingController::ShowPick(NamingArea area, bool completesRecord) {
    Save();
    animalController->SetAnimalState(completesRecord ? NamingAnimalState::CompletedNaming : NamingAnimalState::Happy);
    roomLights->HideOverlay(completesRecord ? hideOverlayDelay : 0);
    if (completesRecord) {
        particleEffects->PlayStartEffects();
        board->PlayShinyEffect(boardShineDelay);
    }
    // The effect belongs to the room in view, so a pick for another area is saved without it.
    if (area == CurrentArea()) roomCarousel->CurrentRoom().PlayEffect(Record(), EFFECTS_DELAY_TIME);
}

// --- Leaving

void NamingController::Save() {
    // The pet is None until `LoadAnimal` has run. A pause before that must not store a record that
    // was never loaded.
    if (currentUnicorn != UnicornTypes::None) board->SaveNamingData(currentUnicorn);
}

// Multi-touch is switched on again here, since `OnDestroy` is called no matter how the player leaves the scene.
void NamingController::OnDestroy() {
    Touches::SetMultiTouch(true);
    BaseActivityController::OnDestroy();
}

void NamingController::ExitGame() {
    Save();
    BaseActivityController::ExitGame();
    // The fade outlasts this call, so the callback holds a `Ref` and does nothing if the
    // controller is gone by then.
    FadeController::FadeIn([self = Ref(this)] {
        if (self) self->GoToRoom();
    });
}

void NamingController::Reload(bool save) {
    if (save) Save();
    ReloadScene();
}

void NamingController::OfferDevOptions() {
    const Vector2 corner = Screen::Size();
    if (Gui::Button({corner.x - 210, corner.y - 100, 200, 90}, "Change zUMBle")) {
        // The choice is static, so it survives the reload and `LoadAnimal` picks it up. The draw
        // covers all pets and can return the current one.
        devUnicorn = RandomHelper::GetRandom(UnicornSpawnData::All())->unicornType;
        Reload(true);
    }
    if (Gui::Button({corner.x - 210, corner.y - 200, 200, 90}, "Clear Naming Data")) {
        PlayerDataManager::DeleteNamingData(currentUnicorn);
        // Saving here would write the board's record back and undo the deletion.
        Reload(false);
    }
}

}  // namespace PetNaming
