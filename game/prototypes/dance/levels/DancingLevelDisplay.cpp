/*
 * Fills the list of levels, hands over perfect badges and starts the chosen level. `SetupDisplays`
 * passes the highest unlocked level to each item, which then either locks itself or shows its
 * stars. An item won without mistakes waits in a coroutine until the popup has opened, then gives
 * its badge to the ribbon bar. The bar in turn calls `MoveToLevel` to scroll to that badge before
 * it flies.
 */
#include "game/prototypes/dance/levels/DancingLevelDisplay.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"

namespace PadDance {

// --- One level

void DancingLevelDisplayItem::Setup(int currentLevel) {
    number->SetText(std::to_string(data.level + 1));
    // The current level itself is playable: if it is 2, levels 0 to 2 are open and 3 is locked.
    if (currentLevel < data.level) return Disable();

    // The clamp keeps the number of stars between 0 and LIVES, even if the saved value is out of
    // range.
    const int mistakes = std::clamp(MISTAKES[data.level](), 0, LIVES);
    for (int i = 0; i < LIVES - mistakes; i++) stars.at(i)->SetPicture(DancingLevelDisplay::Instance()->star);
    if (mistakes > 0) return;
    perfect->Show();
    Start(Awarding());
}

void DancingLevelDisplayItem::Disable() {
    greyedOut->SetColor({0.5f, 0.5f, 0.5f, 0.5f});
    greyedOut->catchesTouches = true;
    button->SetInteractable(false);
    padlock->Show();
}

Sequence DancingLevelDisplayItem::Awarding() {
    // Any value but 0 means that the ribbon was received earlier, so the badge is shown but
    // doesn't fly again.
    if (SavedKey<int>{ClaimedKey()}() != 0) co_return;
    while (!DancingLevelDisplay::Instance()->popup->HasOpened()) co_await NextFrame();
    TryGiveAward();
}

// Only queues the ribbon. BarController marks it as claimed when its turn comes, or when the bar
// is disabled before that.
void DancingLevelDisplayItem::TryGiveAward() {
    AnalyticsTracker::TrackEventFirstTime("DanceLevelPerfect", "Dance Level Perfect", std::to_string(data.level));
    DancingLevelDisplay::Instance()->ribbonBar->AddRibbon(perfect, ClaimedKey());
}

void DancingLevelDisplayItem::Load() {
    DancingLevelDisplay::Instance()->StartLevel(data);
}

// --- The list

int DancingLevelDisplay::GetCurrentLevel() {
    // A missing or negative value is replaced by 0, so the first level is always open.
    if (!CURRENT_LEVEL.Exists() || CURRENT_LEVEL() < 0) CURRENT_LEVEL.Set(0);
    return CURRENT_LEVEL();
}

void DancingLevelDisplay::SetupDisplays() {
    const int current = GetCurrentLevel();
    for (auto* item : content->Object()->GetAllInChildren<DancingLevelDisplayItem>()) item->Setup(current);
}

void DancingLevelDisplay::StartLevel(DancingLevelData data) {
    SoundController::PlaySound(Sounds::ButtonClick);
    std::vector<UnicornTypes> dancers;
    for (const BaseAnimalBehaviour* pet : AnimalController::Animals())
        if (pet->Type() != data.opponentSkin) dancers.push_back(pet->Type());
    // If no pet qualifies, the skin that came with the level data is kept.
    if (!dancers.empty()) data.playerSkin = RandomHelper::GetRandom(dancers);

    // Must exist before the scene changes: DanceGameManager takes its level from this carrier and
    // makes one up if there is none.
    Copy(carrierPrefab)->Init(std::make_shared<DancingLevelData>(std::move(data)), nullptr);
    BaseRoomController::ChangeScene(Scenes::Dancing);
}

// Scrolls the item's row to the middle of the visible area, as far as the length of the list allows.
Sequence DancingLevelDisplay::MoveToLevel(Ref<DancingLevelDisplayItem> item) {
    constexpr int COLUMNS = 4;
    constexpr float ROW_HEIGHT = 360, FARTHEST = 1080, SECONDS = 1;
    // The integer division gives the row. Index 9 is in row 2, whose top is at 720, so the list
    // scrolls to 540. Row 0 would give -180, which becomes 0.
    const float rowTop = float(item->Object()->SiblingIndex() / COLUMNS) * ROW_HEIGHT;
    const float way = std::clamp(rowTop - ROW_HEIGHT / 2, 0.f, FARTHEST);
    const float from = content->AnchoredPosition().y;
    // Spares the wait of a second when the next badge is in a row that is already in place.
    if (std::abs(way - from) < 1) co_return;
    for (float time = Clock::DeltaTime(); time < SECONDS; time += Clock::DeltaTime()) {
        content->SetAnchoredPosition({0, Maths::Lerp(from, way, ribbonBar->curve.At(time / SECONDS))});
        co_await NextFrame();
    }
    // The loop ends before the share reaches 1, so the exact target is set here.
    content->SetAnchoredPosition({0, way});
}

}  // namespace PadDance
