#include "game/prototypes/dance/levels/BarController.h"

#include "engine/app/App.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/sound/SoundController.h"
#include "game/prototypes/dance/levels/DancingLevelDisplay.h"

namespace PadDance {

static constexpr int SLOTS = 4, COUNTS_PER_GIFT = SLOTS + 1;
static constexpr float BAR_HEIGHT = 32, LANDED_BAR_HEIGHT = 100;

// --- Counting ribbons

static int PrizeCount() {
    return std::clamp(BarController::PRIZES(), 0, 1'000'000);
}
static int FilledSlots() {
    return PrizeCount() % COUNTS_PER_GIFT;
}
// The index of the gift for which the bar is being filled.
static int NextGift() {
    return PrizeCount() / COUNTS_PER_GIFT;
}

// Saves the ribbon, and the gift if the bar is full. Called before the animation starts, so that nothing is lost if the
// game is killed meanwhile.
void BarController::CountRibbon(const Ribbon& ribbon) {
    SavedKey<bool>{ribbon.claimedKey}.Set(true);
    PRIZES.Set(PrizeCount() + 1);
    if (FilledSlots() == SLOTS) UnlockGift();
    SavedData::SaveSoon();
}

void BarController::UnlockGift() {
    if (NextGift() < std::ssize(gifts)) MoveNames::SetOwned(NameOf(gifts[NextGift()].giftString));
    PRIZES.Set(PrizeCount() + 1);
}

void BarController::ResetRibbons() {
    PRIZES.Set(0);
    RefreshBar();
}

// --- Showing and hiding

void BarController::OnCreate() {
    for (const auto& slot : ribbons) slotPlaces.push_back(slot->LocalPosition());
}

void BarController::OnEnable() {
    isAnimating = false;
    PutSlotsBack();
    RefreshBar();
}

// When the popup closes, also counts the ribbons that haven't flown to the bar yet, so that none is lost.
void BarController::OnDisable() {
    if (flying) flying->Destroy();
    for (const auto& ribbon : std::exchange(queue, {})) CountRibbon(ribbon);
}

// With the middle mouse button, a developer can preview the gifts without receiving them.
void BarController::OnUpdate() {
    if (!App::IsForDevelopers() || !App::MiddleButtonPressed() || isAnimating) return;
    if (rewardIndex + 1 < std::ssize(gifts)) Start(Giving(++rewardIndex));
}

void BarController::RefreshBar() {
    const int filled = FilledSlots(), gift = NextGift();
    SetBar(filled);
    for (int i = 0; i < SLOTS; i++) ribbons.at(i)->SetShown(i < filled);
    if (filled < SLOTS) return;
    UnlockGift();
    Start(Giving(gift));
}

void BarController::SetBar(int filled) {
    bar->SetSize({filled > 0 ? widthSteps.at(filled - 1) : 0, BAR_HEIGHT});
}

void BarController::PutSlotsBack() {
    for (size_t i = 0; i < ribbons.size(); i++) ribbons[i]->SetLocalPosition(slotPlaces[i]);
}

// --- Animations

void BarController::AddRibbon(SceneObject* badge, std::string claimedKey) {
    queue.push_back({badge, std::move(claimedKey)});
    CheckForNextRibbon();
}

void BarController::CheckForNextRibbon() {
    if (!queue.empty() && !isAnimating) Start(Filling());
}

Sequence BarController::Moving(std::function<void(float)> step) {
    for (float time = 0; time < animTime; time += Clock::DeltaTime()) {
        step(curve.At(time / animTime));
        co_await NextFrame();
    }
}

Sequence BarController::Filling() {
    isAnimating = true;
    const int slot = FilledSlots(), gift = NextGift();
    const Ref<SceneObject> badge = queue.front().badge;
    CountRibbon(queue.front());
    queue.pop_front();

    co_await DancingLevelDisplay::Instance()->MoveToLevel(badge->GetInParents<DancingLevelDisplayItem>());
    flying = badge->CopyAt(badge->Position(), Object());
    const float fromWidth = bar->Width(), toWidth = float(widthSteps.at(slot));
    const Vector3 from = flying->Position();
    const std::function<void(float)> fly = [&](float share) {
        bar->SetSize({Maths::LerpUnclamped(fromWidth, toWidth, share), BAR_HEIGHT});
        flying->SetPosition(Maths::Lerp(from, ribbons[slot]->Position(), share));
    };
    co_await Moving(fly);

    bar->SetSize({toWidth + float(ribbonWidth), LANDED_BAR_HEIGHT});
    flying->Destroy();
    FX->CopyAt({Vector2(ribbons[slot]->Position()), 0}, ribbons[slot]->Parent());
    SoundController::PlaySound(Sounds::Sparkles);
    ribbons[slot]->Show();
    co_await 0.1;

    if (slot == SLOTS - 1) co_return void(Start(Giving(gift)));
    isAnimating = false;
    CheckForNextRibbon();
}

Sequence BarController::Giving(int giftIndex) {
    isAnimating = true;
    const std::function<void(float)> gather = [this](float share) {
        for (size_t i = 0; i < ribbons.size(); i++)
            ribbons[i]->SetLocalPosition(Maths::Lerp(slotPlaces[i], giftLocation, share));
    };
    co_await Moving(gather);

    SceneObject* slots = ribbons.front()->Parent();
    FX->CopyAt(slots->ToWorld(giftLocation), slots);
    SoundController::PlaySound(Sounds::BoxOpen);
    PutSlotsBack();
    for (const auto& slot : ribbons) slot->Hide();
    co_await 0.2;

    RefreshBar();
    if (giftIndex < std::ssize(gifts)) ShowReward(gifts[giftIndex]);
    isAnimating = false;
    CheckForNextRibbon();
}

void BarController::ShowReward(const BarGift& gift) {
    RewardPopup* popup = Copy(rewardPopupPrefab, rewardParent);
    popup->Object()->Show();
    popup->Init(NameOf(gift.giftString), gift.visibleString);
    popup->OnPopupClose.Add(popup, [popup] {
        popup->Object()->Destroy();
        // Closing the gift's popup has also faded out the dark background. Show it again, since the popup with the
        // levels is still open.
        if (auto* manager = PopupsManager::Instance()) manager->FadeIn(0);
    });
}

}  // namespace PadDance
