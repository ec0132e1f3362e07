#include "game/world/TrashController.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/CoinsBar.h"
#include "game/world/BaseRoomController.h"
#include "game/world/ParticlesDatabase.h"
#include "game/world/RoomRestrictions.h"

static constexpr int POOP = 0, COIN_TRASH_INDEX = 3;

static PerRun<int> trashCoinAmount{0};

// The smallest and the largest x for litter. Nearer to the room's ends, it would always be covered by buttons.
static Vector2 TrashLane() {
    constexpr float CLEAR_OF_BUTTONS = 5;
    return {std::min(0.f, CLEAR_OF_BUTTONS - BaseRoomController::RoomWidthLeft()),
            std::max(0.f, BaseRoomController::RoomWidthRight() - CLEAR_OF_BUTTONS)};
}

static constexpr SavedKey<TrashList> TRASH_LIST{"TrashList"};

static bool LiesInThisRoom(const TrashData& trash) {
    return trash.room == BaseRoomController::GetRoomType() || trash.room == RoomType::Undefined;
}

// Reads the time of the last visit now, because the room soon replaces it by the current time.
void TrashController::OnCreate() {
    PrivateSingleton::OnCreate();
    lastVisit = PlayerDataManager::LastTime();
    listTrash = TRASH_LIST();
}

// The room may have become smaller since the litter was saved. Move pieces outside the room back inside, or the player
// could never pick them up.
void TrashController::OnStart() {
    constexpr float NEAREST = -4, DEEPEST = 2.55f;
    const Vector2 lane = TrashLane();
    for (TrashData& trash : listTrash.list) {
        if (!LiesInThisRoom(trash)) continue;
        trash.x = std::clamp(trash.x, lane.x, lane.y);
        trash.z = std::clamp(trash.z, NEAREST, DEEPEST);
        trash.y = RoomRestrictions::GetYFromZ(trash.z);
    }
    ShowAll();
    Start(TopUp());
}

// The maximum number of pieces of litter, which depends on the number of pets. Only droppings after meals can exceed
// it.
static int Cap() {
    constexpr int CAPS[] = {5, 5, 8, 10};
    const int pets = PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult);
    return pets < int(std::size(CAPS)) ? CAPS[pets] : pets + 8;
}

bool TrashController::IsFull() {
    return Count() >= Cap();
}

// Adds the litter for the time since the last visit. Waits one frame first, because the room's size isn't known
// earlier.
Sequence TrashController::TopUp() {
    co_await NextFrame();
    constexpr double PERIOD = 300;
    const int pets = PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult);
    const double wanted = pets * std::floor((Clock::Now() - lastVisit) / PERIOD);
    const int missing = int(std::clamp<double>(wanted, 0, Cap())) - int(listTrash.list.size());
    Random& chance = Random::Shared();
    const Vector2 lane = TrashLane();
    for (int i = 0; i < missing; i++)
        CreateSingleTrash(false, {chance.Float(lane.x, lane.y), 0, chance.Float(-4, -0.9f)});
}

bool TrashController::IsRestricted(float x) const {
    return std::ranges::any_of(restrictedAreas, [x](const auto& area) { return x > area.minX && x < area.maxX; });
}

void TrashController::CreateRandomTrash(Vector3 position) {
    if (Instance()) Instance()->CreateSingleTrash(false, position);
}
void TrashController::CreateTrashPoop(Vector3 position) {
    if (Instance()) Instance()->CreateSingleTrash(true, position);
}

void TrashController::CreateSingleTrash(bool isPoop, Vector3 position) {
    if (IsRestricted(position.x)) return;
    int type = isPoop ? POOP : Random::Shared().Int(0, std::max(1, int(trashTemplates.size()) - 1));
    if (type == COIN_TRASH_INDEX) type++;
    float z = position.z + 0.05f, y = RoomRestrictions::GetYFromZ(std::min(z, 0.9f));
    if (type == POOP) y = RoomRestrictions::GetYFromZ(z += 1);
    AddTrash({.x = position.x, .z = z, .y = y, .type = uint8_t(type), .room = BaseRoomController::GetRoomType()});
    SaveTrash();
    isPoop ? void(Start(ShowLater())) : Show(listTrash.list.back());
}

// Shows new droppings after a second, when the pet has walked away.
Sequence TrashController::ShowLater() {
    co_await 1.0;
    ShowAll();
}

void TrashController::ShowAll() {
    for (TrashData& trash : listTrash.list)
        if (!trash.go && LiesInThisRoom(trash)) Show(trash);
}

// Adds this piece of litter to the room. Pieces of an unknown type stay in the saved list, but aren't shown.
void TrashController::Show(TrashData& trash) {
    const bool isKnown = trash.type < int(trashTemplates.size()) && trashTemplates[trash.type];
    if (!isKnown || IsRestricted(trash.x)) return;
    SceneObject* piece =
        trashTemplates[trash.type]->CopyAt({trash.x, trash.y, trash.z}, BaseRoomController::GameParent());
    piece->SetLocalScale(piece->LocalScale() * trashSizeMultiplier);
    trash.go = piece;
}

void TrashController::AddTrash(const TrashData& trash) {
    if (Instance()) Instance()->listTrash.list.push_back(trash);
}

void TrashController::RemoveTrashData(const TrashData& trash) {
    if (!Instance()) return;
    auto& list = Instance()->listTrash.list;
    if (const auto found = std::ranges::find(list, trash); found != list.end()) list.erase(found);
}

void TrashController::SaveTrash() {
    if (Instance()) TRASH_LIST.Set(Instance()->listTrash);
}

void TrashController::Collect(SceneObject* piece) {
    if (!Instance() || piece->IsDying()) return;
    auto& list = Instance()->listTrash.list;
    const auto trash = std::ranges::find(list, piece, [](const TrashData& each) { return each.go.Get(); });
    if (trash == list.end()) return;
    CoinsBar::AddCoins(trash->coinAmount, piece->Position());
    BaseRoomController::AddEarnedCoins(trash->coinAmount);
    if (trash->type == COIN_TRASH_INDEX) {
        SoundController::PlaySoundCustomPitch(Sounds::CoinPickUp, {.pitch = 1});
    } else {
        *trashCoinAmount += trash->coinAmount;
        const bool isPaper = trash->type == 1 || trash->type == 6;
        SoundController::PlaySound(isPaper ? Sounds::PickUpPaperTrash : Sounds::PickUpWetTrash);
    }
    RemoveTrashData(*trash);
    SaveTrash();
    ParticlesDatabase::PlayParticlesAt(ParticlesType::Poof, piece->Position());
    piece->Destroy();
}

void TrashController::CollectAllTrash() {
    if (!Instance()) return;
    for (const TrashData& trash : std::exchange(Instance()->listTrash.list, {})) {
        if (!trash.go) continue;
        CoinsBar::AddCoins(trash.coinAmount, trash.go->Position());
        trash.go->Destroy();
    }
    SaveTrash();
}

void TrashController::TrackCollectedTrashCoins() {
    if (trashCoinAmount <= 0) return;
    Log::Info("TRASH COIN AMOUNT :: " + std::to_string(trashCoinAmount));
    AnalyticsTracker::TrackCoinsEarned("Trash", trashCoinAmount);
}
