/*
 * Runs the dance floor from the countdown to the reward. `OnStart` places the dancers and builds
 * the menus, and `CountingDown` opens the menus and starts the timer. Until the time is up, taps
 * go through `PickMove` and `PickFormation` to the dancers, while `OnUpdate` gives a hint after a
 * pause. The timer then calls `GiveReward`, whose boombox leads through two callbacks to
 * `EndActivity`. `goHome` marks that the player is leaving and stops the later steps of the
 * reward.
 */
#include "game/dance/floor/DanceFloorController.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "engine/ui/developer/Gui.h"
#include "game/core/flow/FadeController.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/MusicController.h"
#include "game/core/utility/RandomHelper.h"
#include "sdk/debug/console/DebugConsole.h"

namespace Disco {

static constexpr float MOVE_BUTTON_SIZE = 260, COUNTDOWN_TIME_INTERVAL = 1, COUNTDOWN_TEXT_SCALE_TIME = 0.3f;
static constexpr float DELAY_BEFORE_EXIT = 3, INACTIVITY_TIME_INTERVAL = 4;
// Also what the dancers return to when a move is unselected.
static constexpr ZumbleAnimation READY_TO_DANCE_ANIM = ZumbleAnimation::BodyHeadNod;

// Returns random positions on the dance floor for two to four dancers.
static std::vector<int> DrawSlotsFor(int count) {
    using Slots = std::vector<int>;
    const float drawn = Random::Shared().Float(0, 1);
    // The draw picks one of three layouts with about equal chance: 0.8 gives 0, 1, 3, 4, while 0.5
    // gives 1, 2, 3, 4.
    if (count == 4) return drawn > 0.66f ? Slots{0, 1, 3, 4} : drawn > 0.33f ? Slots{1, 2, 3, 4} : Slots{0, 1, 2, 3};
    if (count == 3) return drawn > 0.5f ? Slots{0, 2, 4} : Slots{1, 2, 3};
    return drawn > 0.66f ? Slots{1, 3} : drawn > 0.33f ? Slots{1, 2} : Slots{2, 3};
}

// --- Getting ready

void DanceFloorController::OnStart() {
    BaseActivityController::OnStart();
    AnalyticsTracker::TrackSceneVisit();
    AnalyticsTracker::TrackCustom("DanceFloor", "Started");
    // Must come before the icon and the music, which both depend on the type of boombox drawn
    // here.
    boombox->InitRandomReward();
    boomboxIcon->SetBoomboxImage(boombox->GetBoomboxType());
    boomboxIcon->Hide(true);
    PlayMusic(false);

    // A selection that is too small is dropped as a whole, including the fairy, and replaced by
    // grown pets.
    if (DancerCount() < 2) {
        ClearSelectedData();
        SelectGrownPets();
    }
    PlaceDancers();
    BuildMenus();
    timer->SetTime(DANCE_TIME);
    timer->OnTimerOver.Add(this, &DanceFloorController::GiveReward);
    countdownText->SetText("");
    // The countdown waits until the scene is visible.
    FadeController::FadeOut([this] { Start(CountingDown()); });
}

void DanceFloorController::ClearSelectedData() {
    selectedUnicorns->clear();
    fairyJoined = false;
}

void DanceFloorController::SelectGrownPets() {
    std::vector<UnicornTypes> grown = PlayerDataManager::GetAdultUnicorns();
    if (grown.size() > dancers.size()) grown = RandomHelper::GetReorderedList(grown, dancers.size());
    // The pets get the positions 0, 1, 2 and so on for now. If the floor is not full,
    // `SpreadSelection` moves them afterwards.
    for (int index = 0; const UnicornTypes type : grown) SelectUnicorn(index++, type);
}

// Distributes the selected pets over the floor. Returns the index of the position in the middle, where the fairy dances
// if she takes part.
int DanceFloorController::SpreadSelection() {
    std::vector<int> slots = DrawSlotsFor(DancerCount());
    // Three pets and the fairy make four dancers. If the slots are 1, 2, 3, 4, the fairy gets
    // slots[2], which is 3, and the pets share 1, 2 and 4.
    const int fairySlot = slots[size_t(DancerCount() / 2)];
    if (fairyJoined) std::erase(slots, fairySlot);
    // The old selection is taken out first, so that old and new positions don't mix while the pets
    // are entered again.
    for (size_t next = 0; const auto& [pod, type] : std::exchange(*selectedUnicorns, {}))
        SelectUnicorn(slots.at(next++), type);
    return fairySlot;
}

void DanceFloorController::PlaceDancers() {
    std::optional<int> fairySlot;  // the fairy's position; if empty, the fairy takes the only position without a pet
    if (DancerCount() < std::ssize(dancers)) fairySlot = SpreadSelection();
    for (int slot = 0; slot < std::ssize(dancers); slot++) {
        if (const auto pet = selectedUnicorns->find(slot); pet != selectedUnicorns->end())
            dancers[slot]->SpawnUnicorn(pet->second, unicornPrefab);
        else if (fairyJoined && slot == fairySlot.value_or(slot))
            dancers[slot]->SpawnFairy(fairyGirlPrefab);
        dancers[slot]->PlayStartSequence();
    }
}

void DanceFloorController::BuildMenus() {
    movesScroller->DestroyChildren();
    // The button's action keeps a reference to its entry in `danceMoves`, so that list must not
    // change while the buttons exist. The same holds for `danceFormations` below.
    for (const MoveData& move : danceMoves)
        if (MoveSelectButton* button = AddButton(*movesScroller, moveBtnPrefab, *move.move))
            button->Init(move.move->displayIcon, [this, button, &move] { PickMove(*button, move); });
    formationsScroller->DestroyChildren();
    for (const FormationData& shape : danceFormations)
        if (MoveSelectButton* button = AddButton(*formationsScroller, formationBtnPrefab, *shape.formation))
            button->Init(shape.formation->displayIcon, [this, button, &shape] { PickFormation(*button, shape); });
    for (ScrollViewButton* menu : {movesScroller.Get(), formationsScroller.Get()}) {
        // Counts the buttons in the menu rather than the items, because items the player doesn't
        // own get no button. Both menus then stay closed until the countdown is over.
        menu->SetHeight(int(menu->ScrollViewContainer()->Children().size()), MOVE_BUTTON_SIZE);
        menu->Close(true);
    }
}

// Adds a button for the item to the menu. Returns null if the player doesn't own the item.
MoveSelectButton* DanceFloorController::AddButton(const ScrollViewButton& menu, const Ref<MoveSelectButton>& prefab,
                                                  const MoveItemData& item) {
    if (!item.IsAvailable() && !showAllDanceMoves) return nullptr;
    MoveSelectButton* button = Copy(prefab, menu.ScrollViewContainer());
    button->Object()->SetName(std::string(item.Name()));
    return button;
}

Sequence DanceFloorController::CountingDown() {
    for (const std::string& text : texts) {
        countdownText->SetText(text);
        // Compares addresses and not words, so only the last entry gets the special treatment,
        // even if an earlier one has the same text.
        if (&text == &texts.back()) {
            Tween::Scale(countdownText->Object(), lastTextSizeMultiplier, 2 * COUNTDOWN_TEXT_SCALE_TIME,
                         {.ease = Ease::InOutSine, .thereAndBack = true});
            SoundController::PlaySound(Sounds::MachineApprove);
        } else {
            SoundController::PlaySound(countdownSfx);
        }
        co_await COUNTDOWN_TIME_INTERVAL;
    }
    countdownFade->Hide();
    movesScroller->Open(false);
    formationsScroller->Open(false);
    for (DanceFloorDancer* dancer : dancers) dancer->PlayDanceAnimation(READY_TO_DANCE_ANIM, false);
    boomboxIcon->Appear();
    timer->StartTimer();
    // From here on, `OnUpdate` counts down to the first hint.
    inactivityTimer = INACTIVITY_TIME_INTERVAL;
}

// --- Dancing. A menu that is closing can still be tapped, but then has no effect on the dancers.

// Selects the button, or unselects it if it was selected. Returns whether it is selected now.
bool DanceFloorController::TogglePick(Ref<MoveSelectButton>& picked, MoveSelectButton& button) {
    inactivityTimer = INACTIVITY_TIME_INTERVAL;
    if (picked) picked->Unselect();
    // Tapping the selected button again leaves nothing selected; tapping another one replaces it.
    picked = picked == &button ? nullptr : &button;
    return picked;
}

void DanceFloorController::PickMove(MoveSelectButton& button, const MoveData& move) {
    // Comes before the check below, so that the selection in the menu stays correct even when the
    // dancers no longer react.
    const bool isPicked = TogglePick(selectedMoveBtn, button);
    if (IsOver()) return;
    for (DanceFloorDancer* dancer : dancers)
        isPicked ? dancer->PlayDanceAnimation(move.move->danceAnimation, true, move.sfx)
                 : dancer->PlayDanceAnimation(READY_TO_DANCE_ANIM, true);
    if (isPicked) Applaud();
}

void DanceFloorController::PickFormation(MoveSelectButton& button, const FormationData& formation) {
    const bool isPicked = TogglePick(selectedFormationBtn, button);
    if (IsOver()) return;
    if (isPicked) {
        ApplyFormation(formation);
        return Applaud();
    }
    // Without a formation, the dancers go back to where they started.
    for (DanceFloorDancer* dancer : dancers) dancer->GoToPosition(dancer->InitPos());
}

void DanceFloorController::ApplyFormation(const FormationData& formation) {
    const std::vector<Vector3>& positions = formation.positions;
    if (positions.empty()) return Log::Warning("Formation's positions not defined.");
    // The loop at the end gives each dancer the position with its own index, so there must be at
    // least as many positions as dancers.
    if (positions.size() < dancers.size())
        return Log::Warning("Formation's positions count not equal to the dancers count.");
    // Exceptions count only the dancers that are really there. With dancers at 0, 2 and 4 and the
    // indexes 1, 2, 3, the dancer at 2 is the second one and goes to positions[2].
    std::vector<Ref<DanceFloorDancer>> spawned = dancers;
    std::erase_if(spawned, [](const DanceFloorDancer* dancer) { return !dancer->IsSpawned(); });
    for (const FormationException& exception : formation.exceptions) {
        if (!exception.CheckIfCanUseThisException(int(spawned.size()))) continue;
        // The first exception that fits is used. It needs an index for each spawned dancer, and
        // `at` throws if an index lies outside the positions.
        for (size_t k = 0; k < spawned.size(); k++)
            spawned[k]->GoToPosition(positions.at(size_t(exception.indexesFromPositions[k])));
        return;
    }
    for (size_t slot = 0; slot < dancers.size(); slot++) dancers[slot]->GoToPosition(positions[slot]);
}

void DanceFloorController::Applaud() {
    constexpr int PICKS_WITHOUT_PRAISE = 3;
    if (!effects->IsPlaying()) {
        effects->PlayRandomEffect();
        PlayCheerSfx(false);
    }
    // Praise starts with the fourth pick and then comes with each further one, until a hint sets
    // the counter back to 0. Unselecting doesn't count.
    if (++clickCounter > PICKS_WITHOUT_PRAISE) textEffects->PlayFX(false, {});
}

void DanceFloorController::OnUpdate() {
    BaseActivityController::OnUpdate();
    ShowDeveloperButtons();
    // At 0 or below, the timer rests, so a single pause leads to one hint and not to one per
    // frame. A tap or the callback in `GiveHint` starts it again.
    if (IsOver() || inactivityTimer <= 0) return;
    inactivityTimer -= Clock::DeltaTime();
    if (inactivityTimer <= 0) GiveHint();
}

// Shakes a button as a hint: alternately a move and a formation. If no formation can be shaken, a move is shaken again.
void DanceFloorController::GiveHint() {
    const auto shake = [this](ScrollViewButton* menu) {
        // If no button can be shaken, the state stays as it is and the next menu can be tried.
        if (!menu->TryShakeRandomButton([this] { inactivityTimer = INACTIVITY_TIME_INTERVAL; })) return false;
        lastNotifiedScroller = menu;
        clickCounter = 0;
        return true;
    };
    const auto shakeInTurn = [&](ScrollViewButton* menu) { return lastNotifiedScroller != menu && shake(menu); };
    // After a move, the first call is skipped and a formation is tried; if that fails, the last
    // call shakes a move again. After a formation, the first call already tries a move.
    if (shakeInTurn(movesScroller) || shakeInTurn(formationsScroller) || shake(movesScroller)) return;
    // Nothing could be shaken, so the timer is restarted here, and the next attempt may try both
    // menus.
    lastNotifiedScroller = nullptr;
    inactivityTimer = INACTIVITY_TIME_INTERVAL;
}

void DanceFloorController::ShowDeveloperButtons() {
    // Once the console has been open, the buttons remain after it is closed.
    isDevOptionsOn |= Harbleck::Utils::Debug::Console::DebugConsole::ConsoleOpen();
    if (!isDevOptionsOn) return;
    const float top = float(Screen::Height()) - 100;
    if (Gui::Button({200, top, 200, 90}, showAllDanceMoves ? "Hide dance moves" : "Show dance moves")) {
        showAllDanceMoves = !showAllDanceMoves;
        // The menus are built in `OnStart`, so the scene has to start again for the change to
        // show.
        ReloadScene();
    }
    if (Gui::Button({410, top, 200, 90}, "Reload scene")) ReloadScene();
}

// --- The reward

void DanceFloorController::GiveReward() {
    // The time can run out while the scene is already fading out; then there is no reward.
    if (goHome) return;
    AnalyticsTracker::TrackCustom("DanceFloor", "Completed");
    givingReward = true;
    // The boombox is credited before its animation starts, so the player keeps it even when
    // leaving during the fall.
    PlayerDataManager::AddBoombox(boombox->GetBoomboxType());
    TempDataManager::Data().NewBoombox = true;

    boomboxIcon->Hide(false);
    for (ScrollViewButton* menu : {movesScroller.Get(), formationsScroller.Get()}) {
        menu->Close(false);
        menu->Disable();
    }
    PlayCheerSfx(false);
    for (size_t slot = 0; slot < dancers.size(); slot++)
        dancers[slot]->PlayEndSequence(endData.at(slot).position, endData.at(slot).direction);
    boombox->ShowReward([this] { OnBoomboxLanded(); }, [this] { OnBoomboxPlay(); });
}

void DanceFloorController::OnBoomboxLanded() {
    PlayCheerSfx(false);
    // Each clip sounds from the x position of a randomly chosen dancer, so the voices are spread
    // over the floor.
    for (const auto& clip : surprisedSfx)
        SoundController::PlaySound(clip, {.x = RandomHelper::GetRandom(dancers)->Object()->Position().x});
    for (DanceFloorDancer* dancer : dancers) dancer->PlaySurprisedAnimation();
}

void DanceFloorController::OnBoomboxPlay() {
    // If the player left while the boombox was falling, the party is skipped, and with it the
    // second exit that it would schedule.
    if (goHome) return;
    PlayMusic(true);
    PlayCheerSfx(true);
    confettiParticles->Play();
    for (DanceFloorDancer* dancer : dancers) dancer->PlayRandomDanceAnimation();
    CallLater(DELAY_BEFORE_EXIT, [this] { EndActivity(); });
}

void DanceFloorController::PlayCheerSfx(bool allSfx) const {
    // Given the whole list, `PlaySound` picks one random clip; the loop below plays all of them at
    // the same time.
    if (!allSfx) return void(SoundController::PlaySound(winSfx));
    for (const auto& clip : winSfx) SoundController::PlaySound(clip);
}

// The prize of the dance is a boombox. Plays the song for this type of boombox.
void DanceFloorController::PlayMusic(bool instantFade) const {
    const Track song = OfBoombox(boombox->GetBoomboxType(), Track::DanceFloor1, Track::DanceFloor2, Track::DanceFloor3);
    // `Track::None` leaves the current music as it is.
    if (song != Track::None) MusicController::PlaySoundtrack(song, instantFade);
}

// --- Leaving

void DanceFloorController::ExitGame() {
    BaseActivityController::ExitGame();
    EndActivity();
}

void DanceFloorController::EndActivity() {
    // The selection outlives a single dance unless it is emptied, and the next `OnStart` would
    // find the same dancers again.
    ClearSelectedData();
    // Set before the fade, so that a reward that falls due in the meantime is ignored.
    goHome = true;
    FadeController::FadeIn([this] { GoToRoom(); });
}

}  // namespace Disco
