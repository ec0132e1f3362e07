/*
 * Runs the shop popup: it sets up the tabs once, shows one of them at a time and passes questions
 * about pets, moves and formations on to the tab that holds the entries. `RefreshSoon` only marks
 * the shop as stale, and the next late update refreshes all tabs unless a reward is being shown.
 * `tabs` must follow the order of `Tab`, because the code uses those values as indices and casts
 * the results. The pet methods reach their tab through `UnicornTab`, which calls `Initialize`
 * first, so they also work before the shop has been opened.
 */
#include "game/economy/shop/ShopPopup.h"

#include "game/core/popups/PopupsManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/dance/moves/RewardPopup.h"
#include "game/economy/shop/DanceShopTab.h"
#include "game/economy/shop/UnicornShopTabBase.h"

ShopPopup* ShopPopup::OfScene() {
    return PopupsManager::TryGetPopupOfType<ShopPopup>(Popups::Shop);
}

void ShopPopup::ShowKeys(const std::vector<UnicornTypes>& keys) {
    auto* shop = dynamic_cast<ShopPopup*>(PopupsManager::ShowPopup(Popups::Shop));
    if (!shop) return;
    // Doesn't wait for the next late update, because the pulsing that starts in the next line is
    // based on the icon colours that a refresh sets.
    shop->RefreshShop();
    shop->ShowNecessaryEggs(keys, AnimalLifeTypes::Adult, false);
}

// --- Opening and closing

void ShopPopup::Initialize() {
    // The flag is set before the work begins, so a nested call during the setup returns at once.
    if (std::exchange(initialized, true)) return;
    closeBtn->OnClick.Add(this, [this] { Close(); });
    for (int i = 0; i < std::ssize(tabs); i++) {
        tabs[i]->Initialize();
        if (tabs[i]->buttonNotification) tabs[i]->buttonNotification->Init();
        tabs[i]->tabButton->OnClick.Add(this, [this, i] { ButtonPressed(i); });
    }
}

void ShopPopup::OnEnable() {
    PopupController::OnEnable();
    Initialize();
    RefreshSoon();
    // The shop opens on the pets even if the player left it on another tab. `PrepareReward` must
    // therefore run after the popup has been enabled, or this call would switch away from its tab.
    EnableTab(Pets);
    EnableDanceShops(UnlockConditionsManager::IsConditionAchieved(UnlockCondition::Dancing));
}

void ShopPopup::HandleShopOpened() {
    // Call a copy of `OnShopOpen`, since the callback may replace it.
    if (const auto callback = OnShopOpen) callback();
}

void ShopPopup::OnClose() {
    // Looked up before the base class closes the popup, so the tab that was open gets finished
    // even if closing changes `currentTab`. It is null if the pets were open.
    DanceShopTab* open = DanceTab(currentTab);
    PopupController::OnClose();
    if (open) open->FinishReward();
}

void ShopPopup::OnDisable() {
    PopupController::OnDisable();
    AnalyticsTracker::TrackSceneVisit("Room");
}

void ShopPopup::RefreshShop() {
    Initialize();
    // Cleared before the tabs are refreshed, so a `RefreshSoon` call during the refresh isn't lost
    // but leads to another one.
    isStale = false;
    for (const auto& tab : tabs) tab->RefreshTab();
}

void ShopPopup::OnLateUpdate() {
    // A reward only postpones the refresh: `isStale` stays set until the animation is over.
    if (isStale && !IsShowingReward()) RefreshShop();
}

// --- Tabs

void ShopPopup::ButtonPressed(int index) {
    // These checks apply only to taps. Code that calls `EnableTab` directly, such as
    // `PrepareReward`, can switch tabs at any time.
    if (index == currentTab || (isTutorialMode && index != Pets) || IsShowingReward()) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    EnableTab(index);
}

void ShopPopup::EnableTab(int index) {
    // Empties `OnShopOpen` before calling the old callback. It thus runs only once, and a new
    // callback that it registers itself isn't erased.
    if (index == Pets && isTutorialMode && OnShopOpen) std::exchange(OnShopOpen, {})();
    currentTab = index;
    if (const auto& mark = tabs[index]->buttonNotification) mark->RemoveOneTimeNotification();
    for (int i = 0; i < std::ssize(tabs); i++) {
        tabs[i]->tabButton->Get<Image>()->SetPicture(i == index ? pressed : unpressed);
        tabs[i]->tabButton->interactable = i != index;
        tabs[i]->Object()->SetShown(i == index);
    }
}

void ShopPopup::EnableDanceShops(bool state) {
    for (const Tab tab : {Moves, Formations}) tabs[tab]->tabButton->Object()->SetShown(state);
}

std::shared_ptr<Artwork> ShopPopup::TryGetNotifiedShopTab() {
    Initialize();
    for (const auto& tab : tabs)
        if (const auto& mark = tab->buttonNotification; mark && mark->IsNotified()) return mark->notificationSprite;
    return nullptr;
}

// --- Pets

UnicornShopTabBase& ShopPopup::UnicornTab() {
    Initialize();
    // Throws if the list has no such tab or if its first tab isn't a `UnicornShopTabBase`.
    return dynamic_cast<UnicornShopTabBase&>(*tabs.at(Pets));
}

std::shared_ptr<Artwork> ShopPopup::TryGetAvailableEggToBuy() {
    return UnicornTab().TryGetAvailableEggToBuy();
}

void ShopPopup::ShowNecessaryEggs(const std::vector<UnicornTypes>& types, AnimalLifeTypes lifeType, bool alwaysNotify) {
    UnicornTab().ShowNecessaryEggs(types, lifeType, alwaysNotify, false);
}

void ShopPopup::SetTutorialMode(bool enabled) {
    isTutorialMode = enabled;
    closeBtn->Object()->SetShown(!enabled);
    UnicornTab().SetTutorialMode(enabled);
    // Leaving the tutorial makes all pets clickable for the moment. The refresh then blocks those
    // that are asleep or not grown up.
    RefreshSoon();
}

void ShopPopup::SetTutorialZumbleCallback(UnicornTypes type, std::function<void()> callback) {
    UnicornTab().SetTutorialUnicorn(type, std::move(callback));
}

SceneObject* ShopPopup::GetZumbleTransform(UnicornTypes type) {
    return UnicornTab().GetZumbleTransform(type);
}

std::shared_ptr<Artwork> ShopPopup::GetAnimalThumbnail(UnicornTypes type) {
    return UnicornTab().GetThumbnail(type);
}

// --- Moves and formations

DanceShopTab* ShopPopup::DanceTab(int index) const {
    // Null for the pets' tab, which is how `OnClose` and `IsShowingReward` recognise that no
    // reward can be running.
    return dynamic_cast<DanceShopTab*>(tabs.at(index).Get());
}

bool ShopPopup::IsShowingReward() const {
    return DanceTab(currentTab) && DanceTab(currentTab)->IsShowingReward();
}

std::shared_ptr<MoveItemData> ShopPopup::TryGetLockedMoveItem(int level) const {
    for (const Tab tab : {Moves, Formations})
        if (auto item = DanceTab(tab)->TryGetLockedItem(level)) return item;
    return nullptr;
}

void ShopPopup::PrepareReward(std::string_view itemName, std::function<void()> onComplete) {
    const Tab tab = MoveNames::IsFormation(itemName) ? Formations : Moves;
    EnableTab(tab);
    DanceTab(tab)->ShowReward(itemName, std::move(onComplete));
}

void ShopPopup::Buy(std::string_view key, int /*price*/) {
    MoveNames::SetOwned(key);
    SoundController::PlaySound(Sounds::Buy);
}

void ShopPopup::ShowItem(const MoveItemData& item) {
    if (auto* preview = PopupsManager::TryShowPopup<RewardPopup>(Popups::DancingMinigameLevelSelect))
        preview->Init(item.Name(), FixStringForFormation(item.displayTitle));
}

// Joins the lines of a title: the list shows it in several lines, but the preview has room for only one.
std::string ShopPopup::FixStringForFormation(std::string_view text) {
    // Each run of white space becomes one space, so "Moon", a line break, two spaces and "Walk"
    // give "Moon Walk". A run at the start or end also leaves one space.
    std::string line;
    // The letters are unsigned because `std::isspace` is undefined for negative values, which the
    // bytes of non-ASCII letters may have.
    for (const unsigned char letter : text)
        if (!std::isspace(letter))
            line += char(letter);
        else if (!line.ends_with(' '))
            line += ' ';
    return line;
}
