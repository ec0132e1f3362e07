/*
 * Leads the portal from locked box to open door, with the saved portal state deciding which of the
 * two the room shows. Grown pets make the box appear and open its locks; OnBoxOpen then saves the
 * new state, and Unwrapping swaps the box for the portal. Enabling the portal starts a chain of
 * clips that ends with the prize on the screen. A pet dropped on the portal shrinks into it, and
 * the end of that tween changes the scene.
 */
#include "game/world/portal/PortalController.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/World.h"
#include "game/world/portal/CameraPause.h"
#include "sdk/core/save/SavedData.h"

static constexpr float PORTAL_GLIDE_TIME = 1.5f;

static void TrackPortalStep(std::string_view action) {
    AnalyticsTracker::TrackCustom("Portal", action, "Average session", SavedData::SessionNum());
}

bool PortalController::IsPortalAvailable() {
    return PlayerDataManager::PortalState() != PortalStates::Unavailable;
}

void PortalController::OnCreate() {
    portalBox->OnBoxOpen.Add(this, &PortalController::OnBoxOpen);
}

void PortalController::OnStart() {
    PlayerDataManager::LoadAndTryFixPortalCooldownTimes(0);
}

// --- When the room loads

void PortalController::InitPortal() {
    // This check runs on every call, but the hunt and the starting range are set up once, because
    // a second pass would set up the tunes again.
    ShowBoxOrPortal();
    if (std::exchange(isInitialized, true)) return;
    // This flag is still set if the player has chosen a minigame but pressed the back key before it started.
    TempDataManager::Data().CollectingTunesInMinigame = false;
    InitHunt();
    // Measured last, since the range depends on whether the box is shown and on the tunes in the
    // room.
    reachAtStart = GetMinMaxPosition();
}

// Runs when the room loads and again when it is ready, so a repeat must change nothing. If the
// portal is available but the box is still visible, Unwrapping is in progress and enables the
// portal itself at its end.
void PortalController::ShowBoxOrPortal() {
    if (!IsPortalAvailable())
        TryShowBox();
    else if (!portal->IsShownItself() && !portalBox->Object()->IsShownItself())
        EnablePortal();
}

// Returns true only if the box appears now. False means that it is already there or that no pet
// has reached the required life stage.
bool PortalController::TryShowBox() {
    if (portalBox->Object()->IsShownItself()) return false;
    if (PlayerDataManager::GetAnimalsCount(portalData->unlockAfterAnimalLifeType) == 0) return false;
    portalBox->Init(portalData);
    return true;
}

void PortalController::InitHunt() {
    tunesController->HideBar();
    const PortalStates state = PlayerDataManager::PortalState();
    if (tunesController->IsPortalEggUnlocked()) {
        // When there is nothing left to buy with tunes, every game behind the portal gives coins.
        if (state == PortalStates::SpawnTune && PlayerDataManager::AllArcadeRoomToysUnlocked())
            PlayerDataManager::PortalState.Set(PortalStates::SpawnCoins);
        return;
    }
    if (state == PortalStates::SpawnTune && !PlayerDataManager::SpawnedPortalLockedEgg()) {
        AnalyticsTracker::TrackCustom("Portal", "Collected Egg");
        PlayerDataManager::PortalMinigameLevel.Set(portalData->initialPortalJumperStarDifficultyLevel);
        // Saved before the tunes are scattered, so the next visit takes the branch below and
        // restores the hunt instead of starting it again.
        PlayerDataManager::SpawnedPortalLockedEgg.Set(true);
        tunesController->SpawnTunes();
    } else if (state == PortalStates::SpawnTune || state == PortalStates::SpawnCoins) {
        tunesController->Init();
    }
}

Vector2 PortalController::GetMinMaxPosition() const {
    if (!IsPortalAvailable()) return {0, portalBox->Object()->IsShownItself() ? portalBox->Object()->Position().x : 0};
    // Without tunes this is (0, 0), which leaves the range from 0 to the portal. With tunes from
    // -6 to 4 and the portal at 12, the result is (-6, 12).
    const Vector2 tunes = tunesController->GetMinMaxTunes();
    return {std::min(tunes.x, 0.f), std::max(tunes.y, portal->Position().x)};
}

// This range never shrinks during a visit, because a narrower room would cut off pets that are walking there.
std::optional<Vector2> PortalController::Reach() const {
    // If the room began with (-6, 12) and the leftmost tunes are gone, so that the range is now
    // (-2, 12), the result is still (-6, 12).
    const Vector2 now = GetMinMaxPosition();
    return Vector2(std::min(now.x, reachAtStart.x), std::max(now.y, reachAtStart.y));
}

// --- The box

void PortalController::TryUnlockPortal(BaseAnimalBehaviour& pet) {
    if (IsPortalAvailable()) return;
    // Init reads the locks from the saved pets, so the call that brings the box stops here and
    // doesn't play the opening of a lock.
    if (TryShowBox()) {
        SoundController::PlaySound(Sounds::GiftAppear);
        portalBox->PlayFx(portalBox->DefaultBoxFxPos());
        return BaseRoomController::ExtendRoomWidth();
    }
    const bool isFirst = pet.Type() == portalData->unlockAfterAnimal1->unicornType;
    const bool isSecond = pet.Type() == portalData->unlockAfterAnimal2->unicornType &&
                          pet.Data().lifeType == portalData->unlockAfterAnimalLifeType;
    if (isFirst || isSecond) portalBox->UnlockLock(isFirst, pet);
}

// Save the portal's new state together with the coins, before the box flies away. Otherwise a player who leaves the
// room during the flight would get the coins again.
void PortalController::OnBoxOpen() {
    PlayerDataManager::PortalState.Set(PortalStates::SpawnEgg);
    const Vector3 beside = portal->Position() + Vector3(2, 0, 0);  // where the camera moves next
    if (World* world = World::Instance())
        world->CreateGift(GiftboxType::Coins, beside, portalData->boxUnlockBonusCoins);
    TrackPortalStep("Unlocked Toy");
    Start(Unwrapping());
}

Sequence PortalController::Unwrapping() {
    constexpr float FALL_TIME = 0.7f;
    const Vector3 position = portal->Position();
    const Ref<SceneObject> box = portalBox->Object();
    co_await portalBox->FlyUp();
    // The box moves over the portal's place while it is up in the air and keeps its height, so
    // that it can drop straight down once the camera has arrived.
    box->SetPosition({position.x, box->Position().y, position.z});
    // The pause lasts until End at the bottom, so an early exit added in between would have to end
    // it too.
    co_await CameraPause::BeginAt(position.x, PORTAL_GLIDE_TIME);

    SoundController::PlaySound(Sounds::PortalBoxDown, {.x = position.x});
    Tween::MoveY(box, position.y, FALL_TIME, {.ease = Ease::InQuart});
    co_await FALL_TIME;

    portalBox->PlayFx(position + Vector3(0, 3, -1));
    box->Hide();
    EnablePortal();
    // The size must be read before the scale is set to 0, as it is the target of the tween. The
    // scaler stays off meanwhile so that the two don't both set the scale.
    const Vector3 size = portal->LocalScale();
    scaler->SetOn(false);
    portal->SetLocalScale(0);
    Tween::Scale(portal, size, 0.3f, {.ease = Ease::InSine, .then = [this] { scaler->SetOn(true); }});
    CameraPause::End();
}

// --- The portal

void PortalController::EnablePortal() {
    // Level 0 counts as not set yet; a level that was already saved is kept.
    if (PlayerDataManager::PortalMinigameLevel() == 0)
        PlayerDataManager::PortalMinigameLevel.Set(portalData->initialPortalJumperDifficultyLevel);
    TempDataManager::Data().ClosePortal = false;
    portal->Show();
    portalAnims->PlayAnimation(PortalAnimation::Idle, true, 0);
    OpenPortal();
}

void PortalController::OpenPortal() {
    // The screen starts fully transparent, and ShowReward fades it in once the picture is set.
    monitor->SetColor({1, 1, 1, 0});
    SoundController::PlaySound(Sounds::PortalOpen, {.x = portal->Position().x});
    // Each opening clip starts the next step in its callback: the door opens, then the lamps turn
    // on, then OnPortalOpened runs. The door and the lamps keep looping their final clips on their
    // own tracks.
    portalAnims->PlayAnimation(PortalAnimation::DoorOpening, PortalAnimations::TRACK_DOOR, [this] {
        portalAnims->PlayAnimation(PortalAnimation::DoorOpen, true, PortalAnimations::TRACK_DOOR);
        portalAnims->PlayAnimation(PortalAnimation::LedTurningOn, PortalAnimations::TRACK_LED,
                                   [this] { OnPortalOpened(); });
    });
}

void PortalController::OnPortalOpened() {
    SoundController::PlayLoopSound(Sounds::PortalIdle, {.x = portal->Position().x});
    portalAnims->PlayAnimation(PortalAnimation::LedOn, true, PortalAnimations::TRACK_LED);
    // This loop has no end of its own, so opening the portal twice would start a second one.
    // ShowBoxOrPortal avoids that by skipping a portal that is already shown.
    Start(NoteJumping());
    ShowReward();
}

void PortalController::ShowReward() {
    const auto show = [this](const std::shared_ptr<Artwork>& picture, float scale) {
        monitor->SetPicture(picture);
        monitor->Object()->SetLocalScale(scale);
    };
    // clang-format off
    switch (PlayerDataManager::PortalState()) {
        case PortalStates::SpawnEgg:   show(eggImage, eggImageScale); break;
        case PortalStates::SpawnCoins: show(coinImage, coinImageScale); break;
        case PortalStates::SpawnTune:  show(starImage, starImageScale); break;
        default:                       show(nullptr, 1);
    }
    // clang-format on
    Tween::Alpha(monitor, 1, 1);
}

Sequence PortalController::NoteJumping() {
    while (true) {
        portalAnims->PlayAnimation(PortalAnimation::NoteJump, false, PortalAnimations::TRACK_NOTE);
        co_await PORTAL_NOTE_ANIM_INTERVAL;
    }
}

// --- Going in

bool PortalController::TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) {
    return TryEnterPortal(pet, hit, [] { BaseRoomController::ChangeScene(Scenes::Portal); });
}

bool PortalController::TryEnterPortal(BaseAnimalBehaviour& pet, const SceneObject& hit,
                                      std::function<void()> onEntered) {
    constexpr float JUMP_TIME = 0.5f;
    // Refuses a pet while another is still on its way in, since the run's data holds just one
    // selected pet.
    if (!IsPortalAvailable() || &hit != portal.Get() || traveller) return false;
    TempData& run = TempDataManager::Data();
    // Stored before the jump, while the saved state still tells which prize this game is played
    // for.
    run.CollectingTunesInMinigame = PlayerDataManager::PortalState() == PortalStates::SpawnTune;
    run.SelectedAnimalForJumper = pet.Type();
    traveller = &pet;
    pet.TakeHold(*this, AnimalState::JumpingIntoPortal, {.isSolid = false});
    pet.sphereCollider->SetOn(false);
    pet.PlayAnimation(Animations::EnterPortal, true);
    Tween::Move(pet.Object(), targetPosition->Position(), JUMP_TIME);
    // Both tweens take the same time, so the pet reaches the target as it vanishes, and only then
    // does onEntered run.
    Tween::Scale(pet.Object(), 0, JUMP_TIME, {.then = std::move(onEntered)});
    return true;
}

// Takes back the entry: the tweens stop, the portal can accept another pet, and the tunes flag is
// cleared. The selected pet stays in the run's data until the next entry overwrites it.
void PortalController::LetGo(BaseAnimalBehaviour& pet) {
    Tween::Cancel(pet.Object());
    traveller = nullptr;
    TempDataManager::Data().CollectingTunesInMinigame = false;
}

// --- The egg

Vector3 PortalController::EggPosition() const {
    return tunesController->LockedEggPos().value_or(portal->Position());
}

std::optional<float> PortalController::AffordableEggX() const {
    const bool isLocked = PlayerDataManager::SpawnedPortalLockedEgg() && !tunesController->IsPortalEggUnlocked();
    // Having exactly the price is enough: at a price of 50, a player with 50 tunes gets the
    // position and one with 49 gets nothing.
    if (!isLocked || PlayerDataManager::GetTunesCount() < portalData->tunesPrice) return {};
    // The position comes from the room's list of places and not from the egg object, which may not
    // exist yet.
    return AnimalController::GetSpecialSpawnPosition(SPECIAL_EGG_POSITION).x;
}

void PortalController::UnlockPortalEgg(const PortalData& data) {
    // Once this is cleared, AffordableEggX no longer offers the egg.
    PlayerDataManager::SpawnedPortalLockedEgg.Set(false);
    TrackPortalStep("Unlocked Egg");
    AnimalController::SpawnAnimal(data.spawnEgg, true, SPECIAL_EGG_POSITION, true);
    const float x = AnimalController::GetSpecialSpawnPosition(SPECIAL_EGG_POSITION).x;
    if (CameraMovement* camera = CameraMovement::Instance()) camera->MoveCameraTo(x, PORTAL_GLIDE_TIME, {}, true);
}
