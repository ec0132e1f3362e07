#include "game/economy/CoinsBar.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/ui/Canvas.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/popups/Purse.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/services/Trackers.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/MathHelper.h"
#include "sdk/core/save/SavedKey.h"

static constexpr SavedKey<SavedCount> COINS{"Coins"}, NOT_ADDED_COINS{"CoinsNotAdded"};
static const Color NOT_ENOUGH_COLOR{1, 0.35f, 0.45f, 1};
static constexpr double COIN_ARRIVING_TIME = 0.5;

// --- The wallet

int CoinsBar::GetCoinsCount() {
    return Instance() ? Instance()->value : COINS();
}

static void SaveAndNotify(int count) {
    COINS.Set(count);
    CoinsBar::OnCoinsCountChanged(count);
}

bool CoinsBar::TrySpend(int price, std::string_view reason) {
    CoinsBar* bar = Instance();
    if (!CanBuy(price)) {
        if (!bar) return false;
        SoundController::PlaySound(Sounds::NotEnough);
        bar->Pulse();
        OnCoinsNotEnough();
        return false;
    }
    bar ? bar->SetValueAndLog(bar->value - price) : SaveAndNotify(GetCoinsCount() - price);
    SavedData::SaveSoon();
    Log::Info("Spent " + std::to_string(price) + " coins on " + std::string(reason));
    AnalyticsTracker::TrackCoinsConsumed(Scenes(Scene::ActiveNumber()), reason, price);
    return true;
}

// Adds earned coins to the statistics. A single coin doesn't save the game, since single coins often arrive in large
// numbers.
static void NoteEarned(int amount) {
    CoinTracker::Add(amount);
    if (amount > 1) SavedData::SaveSoon();
}

void CoinsBar::AddCoins(int amount) {
    NoteEarned(amount);
    const int count = MathHelper::AddToCount(GetCoinsCount(), amount);
    if (Instance()) return Instance()->SetValueAndLog(count);
    SaveAndNotify(count);
    SavedData::Save();
}

void CoinsBar::AddCoinsNoSave(int amount) {
    Instance() ? AddCoins(amount) : CoinTracker::Add(amount);
}

void CoinsBar::AddCoins(int amount, Vector3 worldPosition) {
    CoinsBar* bar = Instance();
    if (!bar || !Camera::Main() || !bar->coinPrefab) return AddCoins(amount);
    bar->Send(amount, worldPosition);
}

void CoinsBar::AddNotSavedCoins(int amount) {
    NOT_ADDED_COINS.Set(MathHelper::AddToCount(NOT_ADDED_COINS(), amount));
}

// --- The purse

// Adds the coins that were still flying when the previous scene ended. `OnCreate` would be too late for a purse that is
// hidden at first: it would also add coins that are flying in this scene.
void CoinsBar::OnPlaced() {
    if (Instance()) return;
    const int flying = NOT_ADDED_COINS();
    NOT_ADDED_COINS.Set(0);
    COINS.Set(MathHelper::AddToCount(COINS(), flying));
}

void CoinsBar::OnCreate() {
    PrivateSingleton::OnCreate();
    if (IsInstance()) SetValue(COINS());
    if (image) authoredSprite = image->Picture();
}

void CoinsBar::OnStart() {
    SetCoinbar(true);
    if (!button) return;
    button->OnClick.Add(this, [] {
        SoundController::PlaySound(Sounds::ButtonClick);
        PopupsManager::ShowPopup(Popups::FreeDailyGift);
    });
}

void CoinsBar::SetCoinbar(bool plain) {
    CoinsBar* bar = Instance();
    if (!bar || bar->enableShopOpenInScene) return;
    if (bar->image) bar->image->SetPicture(plain ? bar->noAdsSprite : bar->authoredSprite);
    if (bar->button) bar->button->interactable = !plain;
}

void CoinsBar::SetValue(int newValue) {
    value = newValue;
    if (text) ShowValue();
    SaveAndNotify(value);
}

// Scales a long number down to the width of its rectangle, so that it doesn't cover the coin.
void CoinsBar::ShowValue() {
    text->SetText(std::to_string(value));
    text->Object()->SetLocalScale(std::min(1.f, text->Get<Rectangle>()->Width() / text->MeasuredSize().x));
}

// Use `SetValue` instead for coins that arrive one by one, since a log line for each of them would be too many.
void CoinsBar::SetValueAndLog(int newValue) {
    SetValue(newValue);
    Log::Info("Saving coins: " + std::to_string(value));
}

void CoinsBar::OnDestroy() {
    if (IsInstance()) SavedData::Save();
    PrivateSingleton::OnDestroy();
}

void CoinsBar::Pulse() {
    if (Tween::IsRunning(pulse)) return;
    pulse = Tween::Scale(Object(), 1.15f, 0.3f, {.thereAndBack = true});
    if (text) Tween::Tint(text, NOT_ENOUGH_COLOR, 0.3f, {.thereAndBack = true});
}

void CoinsBar::SetActive(bool shown) {
    if (Instance()) Instance()->Object()->SetShown(shown);
}

Rectangle* CoinsBar::GetRectTransform() {
    if (!Instance()) return nullptr;
    return Instance()->barRect ? Instance()->barRect.Get() : Instance()->Get<Rectangle>();
}

void CoinsBar::ChangeInteractivity(bool on) {
    auto* group = Get<CanvasGroup>();
    if (!group) return;
    group->interactive = on;
    group->alpha = on ? 1 : 0.5f;
}

// --- Flying coins

Vector3 CoinsBar::EndPoint() const {
    return (barRect ? barRect->Object() : Object())->Position();
}

void CoinsBar::Send(int amount, Vector3 worldPosition) {
    NoteEarned(amount);
    AddNotSavedCoins(amount);
    const Vector3 start(Vector2(Camera::Main()->ToScreen(worldPosition)), 0);
    SceneObject* coin = coinPrefab->CopyAt(start, Object());
    coin->SetLocalScale(1);
    coins.push_back({coin, start, Clock::Time(), amount});
}

void CoinsBar::OnUpdate() {
    while (!coins.empty() && Clock::Time() - coins.front().time >= COIN_ARRIVING_TIME) {
        const Flight landed = coins.front();
        coins.erase(coins.begin());
        Land(landed);
    }
    for (const Flight& flight : coins)
        if (flight.coin)
            flight.coin->SetPosition(
                Maths::Lerp(flight.origin, EndPoint(), float((Clock::Time() - flight.time) / COIN_ARRIVING_TIME)));
}

// A flying coin has reached the bar. The saved numbers of flying and of collected coins change in the same step, so
// that no coin is lost or counted twice.
void CoinsBar::Land(const Flight& flight) {
    RemoveNotSavedCoins(flight.amount);
    SetValue(MathHelper::AddToCount(value, flight.amount));
    if (!coinAudio.IsPlaying()) coinAudio = SoundController::PlaySound(Sounds::EarnCoin);
    if (flight.coin) flight.coin->Destroy();
}

// --- For popups

void Purse::Earn(int coins) {
    CoinsBar::AddCoins(coins);
}
bool Purse::TrySpend(int price, std::string_view reason) {
    return CoinsBar::TrySpend(price, reason);
}
