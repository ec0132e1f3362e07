// The part of the main room's controller that manages gift boxes.
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/Saveable.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/PopupCoinsController.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/World.h"
#include "game/world/WorldCoin.h"
#include "game/world/menus/DanceFloorItem.h"
#include "sdk/core/save/PerGame.h"

static constexpr SavedKey<bool> COIN_GIFT_ACTIVE{"CoinGiftActive"};

static constexpr SavedKey<double> APP_EXIT_TIME{"appExitTime"};  // Unix time when the player left the game

// Whether the player has been in the room since the last absence, and so has received the coins for it.
static PerGame<bool> hasBeenInRoom;

// Saves the current time in whole seconds. An `int` would overflow in 2038.
static void SaveExitTime() {
    if (!hasBeenInRoom) return;
    SavedKey<std::string>{APP_EXIT_TIME.name}.Set(std::to_string(int64_t(Clock::UtcNow().ToUnix())));
}

// The position of a gift box. A box with a toy is at the toy's place in the room. If another toy has filled that place
// since the box was saved, the next free place is used.
Vector3 World::PlaceOf(GiftData& gift) const {
    Vector3 position(gift.x, RoomRestrictions::GetYFromZ(gift.z), gift.z);
    SceneObject* slot = itemsDisplay->GetDisplayItemByLevel(gift.giftIndex);
    const bool isToy = gift.type == GiftboxType::ItemLevel;
    if (slot && (isToy || gift.x == 0)) {
        const SceneObject* mark = isToy ? slot->Child("GiftPos") : nullptr;
        position = (mark ? mark : slot)->Position() - Vector3(0, 0, 0.2f);
        if (isToy) gift.giftIndex = itemsDisplay->GetToyGiftIndexByItem(slot);
    }
    if (position.y > maxGiftY) position = {position.x, maxGiftY, RoomRestrictions::GetZFromY(maxGiftY)};
    return position;
}

// The nearest position without a gift box, searched alternately to the left and to the right.
Vector3 World::BesideOtherBoxes(Vector3 position) const {
    constexpr float BOX_WIDTH = 1.5f;
    const auto isTaken = [&](const GiftData& other) {
        return other.go && std::abs(other.go->Position().x - position.x) < BOX_WIDTH - 0.01f;
    };
    for (int step = 1; std::ranges::any_of(listGifts->list, isTaken); step++)
        position.x += float(step % 2 ? -step : step) * BOX_WIDTH;
    return position;
}

void World::CreateBox(GiftData& gift, Vector3 position) {
    if (gift.type == GiftboxType::Coins) position = BesideOtherBoxes(position);
    SceneObject* box = giftBoxTemplate->Object()->CopyAt(position, gameParent);
    gift.go = box;
    box->Get<Giftbox>()->Init(gift);
}

// Loads the saved gift boxes when they are first needed, which may be while the room is still loading.
std::vector<GiftData>& World::Gifts() {
    if (!listGifts) listGifts = GiftList::Load();
    return listGifts->list;
}

// Whether to create a box for the dance floor. There is only one dance floor, so there must never be two boxes.
static bool NeedsDanceFloorBox(const std::vector<GiftData>& gifts) {
    if (PlayerDataManager::IsDanceFloorSpawned()) {
        Log::Info("Not loading dance floor gift because dance floor object is already spawned");
        return false;
    }
    const auto isBox = [](const GiftData& gift) { return gift.type == GiftboxType::DanceFloor && gift.go; };
    if (std::ranges::none_of(gifts, isBox)) return true;
    Log::Info("Not loading dance floor gift because it has already been created.");
    return false;
}

// Creates the boxes that were saved. Saves the list even if it is empty, because minigames can only add boxes to a
// saved list.
SceneObject* World::LoadGifts() {
    SceneObject* last = nullptr;
    for (GiftData& gift : Gifts()) {
        if (gift.go || (gift.type == GiftboxType::DanceFloor && !NeedsDanceFloorBox(Gifts()))) continue;
        CreateBox(gift, PlaceOf(gift));
        last = gift.go;
    }
    listGifts->Save();
    return last;
}

void World::CreateGift(GiftboxType type, std::optional<Vector3> position, int coinAmount) {
    GiftData gift{.type = type, .giftIndex = std::max(1, TOY_GIFT_INDEX()) - 1};
    gift.coinAmount = coinAmount != DEFAULT_AMOUNT ? coinAmount : type == GiftboxType::Coins ? 10 : 0;
    Vector3 boxPosition(-7, RoomRestrictions::GetYFromZ(-4), -4);
    if (type == GiftboxType::ItemLevel && !itemsDisplay->GetDisplayItemByLevel(gift.giftIndex)) return;
    if (type == GiftboxType::ItemLevel) boxPosition = PlaceOf(gift);
    if (type == GiftboxType::MatchingMachine) boxPosition = matchingMachinePosition;
    if (type == GiftboxType::DanceFloor && position)
        boxPosition = {position->x, position->y, RoomRestrictions::GetZFromY(position->y)};
    if (type == GiftboxType::ClothesRack || type == GiftboxType::DressUp)
        boxPosition = {-7, 1.5f, RoomRestrictions::GetZFromY(1.5f)};
    if (type == GiftboxType::Coins && position) boxPosition.x = position->x;
    if (type == GiftboxType::Coins) COIN_GIFT_ACTIVE.Set(true);
    gift.x = boxPosition.x;
    gift.z = boxPosition.z;
    CreateBox(Gifts().emplace_back(gift), boxPosition);
    listGifts->Save();
    SoundController::PlaySound(Sounds::GiftAppear);
    ExtendRoom();
}

// Gives the player the contents of a box. Returns false if that isn't possible now; the box then stays in the room.
bool World::GiveGift(const GiftData& gift) {
    switch (gift.type) {
        case GiftboxType::Coins: {
            auto* popup = PopupsManager::TryShowPopup<PopupCoinsController>(Popups::BonusCoins);
            if (!popup) return false;
            COIN_GIFT_ACTIVE.Set(false);
            popup->Init(gift.coinAmount, gift.go ? gift.go->Position() : Vector3(0));
            return true;
        }
        case GiftboxType::ItemLevel: {
            // Another toy may have filled this place since the box appeared; then use the next free place.
            SceneObject* slot = itemsDisplay->GetDisplayItemByLevel(gift.giftIndex);
            if (!slot) return false;
            const int index = itemsDisplay->GetToyGiftIndexByItem(slot);
            itemsDisplay->UnlockItem(index);
            AnalyticsTracker::TrackToy(std::to_string(index + 1));
            return true;
        }
        case GiftboxType::MatchingMachine: {
            if (!matchingMachineTemplate) return false;
            HAS_MATCHING_MACHINE.Set(true);
            CreateMatchingMachine();
            return true;
        }
        case GiftboxType::DanceFloor: {
            auto* item = Scene::Find<DanceFloorItem>();
            return item && item->Unwrap();
        }
        case GiftboxType::ClothesRack:
            SavedKey<bool>{"ClothesRackOwned"}.Set(true);
            return true;
        default:
            return false;
    }
}

void World::CreateMatchingMachine() {
    if (!HAS_MATCHING_MACHINE() || !matchingMachineTemplate) return;
    SceneObject* machine = matchingMachineTemplate->CopyAt(matchingMachinePosition, gameParent);
    machine->Add<Saveable>()->key = "MatchingMachine";
}

void World::OpenGift(Giftbox& box) {
    const auto gift = std::ranges::find(Gifts(), box.Object(), [](const GiftData& each) { return each.go.Get(); });
    if (gift == Gifts().end() || !GiveGift(*gift)) return;
    Gifts().erase(gift);
    listGifts->Save();
    SoundController::PlaySound(Sounds::BoxOpen);
    const SceneObject* body = box.Object()->Child("Body");
    ParticlesPlayer::PlayParticlesSimple(StarExplodeTemplate(), (body ? body : box.Object())->Position());
    box.Object()->Destroy();
    ExtendRoom();
}

void World::TakeBackGift(GiftboxType type) {
    const auto gift = std::ranges::find(Gifts(), type, &GiftData::type);
    if (gift == Gifts().end()) return;
    if (gift->go) gift->go->Destroy();
    Gifts().erase(gift);
    listGifts->Save();
}

// Creates a box of coins for players who return after an hour. There is at most one such box at a time.
SceneObject* World::TryCreateCoinRewardGift() {
    hasBeenInRoom = true;
    const bool isWaiting =
        std::ranges::any_of(Gifts(), [](const GiftData& gift) { return gift.type == GiftboxType::Coins; });
    COIN_GIFT_ACTIVE.Set(isWaiting);
    if (isWaiting || !APP_EXIT_TIME.Exists()) return nullptr;
    if (Clock::UtcNow().ToUnix() - APP_EXIT_TIME() < COIN_REWARD_AFTER_TIME) return nullptr;
    CreateGift(GiftboxType::Coins);
    SaveExitTime();
    return Gifts().back().go;
}

// Phones usually suspend a game instead of quitting it, so save the exit time here, too.
void World::OnPause(bool paused) {
    if (!paused) return;
    SaveExitTime();
    // On the welcome screen, keep the saved exit time: the coins for the player's absence only appear in the room.
    if (IsIntro()) hasBeenInRoom = false;
}

void World::OnQuit() {
    SaveExitTime();
    SavedData::Save();
}

Vector2 World::GetGiftsMinMax() const {
    Vector2 reach(0);
    if (!listGifts) return reach;
    for (const GiftData& gift : listGifts->list) {
        const float x = gift.go ? gift.go->Position().x : gift.x;
        reach = {std::min(reach.x, x), std::max(reach.y, x)};
    }
    return reach;
}

void World::SpawnCoins(int count, Vector3 position) {
    if (!coin) return CoinsBar::AddCoins(count);
    Random& chance = Random::Shared();
    // Each coin is a physical body, so limit their number. If there are more coins, each body is worth several.
    constexpr int MOST_BODIES = 100;
    const int bodies = std::min(count, MOST_BODIES);
    for (int i = 0; i < bodies; i++) {
        const Vector3 start =
            position + Vector3(chance.Float(-0.5f, 0.5f), chance.Float(0.5f, 1), chance.Float(-0.5f, 0.5f));
        coin->Object()->CopyAt(start, gameParent)->Get<WorldCoin>()->InitCoin(count / bodies + (i < count % bodies));
    }
}
