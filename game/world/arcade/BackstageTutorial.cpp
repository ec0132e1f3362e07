/*
 * Teaches the player on the first visit to call pets through the shop. `Teaching` lets one pet
 * arrive by lift, then runs `Fetching` for up to two friends, lets them all dance, and ends the
 * tutorial. Steps that report back through callbacks are turned into waits by `Signal` and
 * `Signalled`, which share a single flag. `EndTutorial` gives the player an egg, reports
 * completion, restores the controls and destroys the tutorial, so it has to be the last step.
 */
#include "game/world/arcade/BackstageTutorial.h"

#include "engine/system/Log.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/MusicController.h"
#include "game/economy/shop/ShopPopup.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/CameraMovement.h"

static constexpr Vector3 TO_THE_RIGHT{4.5f, 0, 0};  // distance between the three pets, which stand in a row
static constexpr float WISH_ENLARGEMENT = 2;        // scale of the thought bubble
static constexpr UnicornTypes LESSON_EGG = UnicornTypes::PegasieGinger;
static constexpr int LESSON_EGG_PLACE = 29;

// Chooses up to two adult pets to be called, never the arriving one. The result has fewer than two
// entries if the player doesn't have enough suitable adults.
std::vector<UnicornTypes> BackstageTutorial::TrySetTutorialZumbles(UnicornTypes arriving) {
    using enum UnicornTypes;
    const auto counts = [arriving](UnicornTypes type) {
        return type != arriving && type != TallRetro && type != None &&
               PlayerDataManager::GetAnimalLifeType(type) == AnimalLifeTypes::Adult;
    };
    std::vector friends =
        arriving == SmallBlue ? std::vector{SmallChonky, TallEmo} : std::vector{SmallBlue, SmallChonky};
    // Replace each unsuitable favourite with the first suitable type that isn't in the list yet.
    // If `SmallBlue` arrives and `SmallChonky` isn't an adult, the first adult other than
    // `SmallBlue` and `TallEmo` takes its place. If there is none, the favourite stays here and is
    // removed below.
    for (UnicornTypes& chosen : friends)
        for (int i = 0; i < UNICORN_TYPE_COUNT && !counts(chosen); i++)
            if (counts(UnicornTypes(i)) && !std::ranges::count(friends, UnicornTypes(i))) chosen = UnicornTypes(i);
    std::erase_if(friends, std::not_fn(counts));
    return friends;
}

void BackstageTutorial::BeginTutorial(UnicornTypes type, std::function<void()> onComplete) {
    exit->TutorialEnabled = true;
    OnComplete.Add(this, std::move(onComplete));
    MusicController::ChangeMusicVolume(Object(), -0.5f, 0, 100);
    ShopPopup::OfScene()->RefreshShop();
    ShopPopup::OfScene()->SetTutorialMode(true);
    Start(Teaching(type));
}

Sequence BackstageTutorial::Teaching(UnicornTypes arriving) {
    std::vector friends = TrySetTutorialZumbles(arriving);
    if (testModeOn) friends = {UnicornTypes::SmallBlue, UnicornTypes::SmallChonky};
    // The tutorial still runs with fewer friends; the steps for the missing ones are skipped.
    if (friends.size() < 2) Log::Warning("No available zumbles to start tutorial. Maybe try enabling test mode?");
    const Ref<BaseAnimalBehaviour> pet = AnimalController::SpawnAdult(exit->AnimalSpawnPos(), arriving, true, false);
    // The arriving pet must be first in the list, because `Fetching` shows the wishes in the
    // bubble of the first pet.
    tutorialZumbles = {pet};
    exit->ShowZumbleEntering(*pet, true, Signal());
    co_await Signalled();
    pet->ForceMoveToTarget(animalMoveTarget1->Position(), Signal(), 4);
    co_await Signalled();

    pet->PlayAnimation(Animations::Idle, true);
    // The friends stand on both sides of the first pet. If it is at x = 2, they appear at -2.5 and
    // 6.5.
    if (!friends.empty()) co_await Fetching(friends[0], pet->Position() - TO_THE_RIGHT, step1WaitTime);
    CameraMovement::FollowObject(exit->ZoomTransform(), 1.1f, 2, 0.13f);
    pet->PlayAnimation(Animations::Surprise, false);
    pet->PlayAnimation(Animations::Idle, true, Direction::Neutral, true);
    if (friends.size() > 1) co_await Fetching(friends[1], pet->Position() + TO_THE_RIGHT, 0);

    for (const auto& dancer : tutorialZumbles) dancer->PlayAnimation(Animations::Dance, false);
    co_await 1.5;
    // Release them all together: the first pet has been under manual control since its arrival,
    // the others since `Fetching`.
    for (const auto& dancer : tutorialZumbles) dancer->EndManualControl();
    co_await 0.5;
    CameraMovement::StopFollowingObject(1);
    EndTutorial();
}

// Teaches the player how to call a pet of this type into the room.
Sequence BackstageTutorial::Fetching(UnicornTypes type, Vector3 position, float thinkTime) {
    const Ref<ShopPopup> shop = ShopPopup::OfScene();
    const Ref<MindBubble> bubble = tutorialZumbles.front()->mindBubble;
    shop->SetTutorialZumble(type);
    shop->ListenToShopOpenAction(Signal());
    // Enlarge the bubble for this wish and remember the usual scale, which is restored below.
    // Otherwise the second wish would be twice as large again.
    const float usualSize = std::exchange(bubble->maxScale, bubble->maxScale * WISH_ENLARGEMENT);
    bubble->ShowCustom(shop->GetAnimalThumbnail(type));
    co_await thinkTime;

    // The controls were hidden at the start of the visit. They appear only after the thinking
    // time, when the player is meant to use them.
    BaseRoomController::ActivateUI(0);
    SequenceHandle pointing = Start(PointingAtShop());
    co_await Signalled();
    // `PointingAtShop` never ends by itself. Stop it before hiding the hand, or its next round
    // would show the hand again.
    pointing.Stop();
    hintHand->Disappear(0);

    bubble->Hide();
    bubble->maxScale = usualSize;
    // This is the second signal of the step: the first meant that the shop was opened, this one
    // that the pet was chosen.
    shop->SetTutorialZumbleCallback(type, Signal());
    // Scroll the shop's list to this pet, since the player can't scroll during the tutorial.
    shop->ShowNecessaryEggs({type}, AnimalLifeTypes::Adult, true);
    PointAt(shop->GetZumbleTransform(type));
    co_await Signalled();
    hintHand->Disappear(0);
    shop->SetTutorialZumble(type);

    BaseAnimalBehaviour* guest = AnimalController::SpawnAdult(position, type, true, true);
    Surroundings::BurstOfStars(guest->Position());
    tutorialZumbles.emplace_back(guest);
    guest->TakeManualControl();
    guest->PlayAnimation(Animations::Dance, true);
    PopupsManager::CloseActivePopup();
}

// Repeats until it is stopped: the hand slides to the shop button for a second, taps there,
// disappears, and returns after a pause of a second.
Sequence BackstageTutorial::PointingAtShop() {
    constexpr float SLIDE_TIME = 1;
    while (true) {
        hintHand->ShowHintSlide(hintHandInitSpawn, hintHandTargetShop, SLIDE_TIME, {});
        co_await SLIDE_TIME;
        hintHand->ShowHintTapping(hintHand->Object()->Position(), 3, [this] { hintHand->Disappear(0); });
        co_await Until([this] { return !hintHand->IsPresent(); });
        co_await 1;
    }
}

// Makes the hand tap the icon again and again until the hand is hidden.
void BackstageTutorial::PointAt(Ref<SceneObject> icon) {
    hintHand->ShowHintTapping(icon, 2, [this, icon] { PointAt(icon); }, {2, -2}, {0.2f, 0.85f});
}

void BackstageTutorial::EndTutorial() {
    MusicController::ResetMusicVolume(Object());
    exit->TutorialEnabled = false;
    // Save the new egg before the tutorial counts as completed. Otherwise the egg would be lost if the game ended in
    // between.
    AnimalController::SpawnAnimal(LESSON_EGG, true, LESSON_EGG_PLACE, true);
    // Runs the callback from `BeginTutorial`, with which the room marks itself as visited and
    // shows the fairy.
    OnComplete();
    ShopPopup::OfScene()->SetTutorialMode(false);
    BaseRoomController::UiManager()->SetDraggablesVisibility(true);
    BaseRoomController::UiManager()->DisableTutorialMode();
    BaseRoomController::ActivateUI(1);
    BaseRoomController::ExtendRoomWidth();
    hintHand->Object()->Destroy();
    // Keep this last, since the steps above still use members of this object.
    Object()->Destroy();
}

// Clears the shared flag and returns a callback that sets it. Only one signal can be pending at a
// time. Call this before the step starts, as the arguments above do; then even a callback that
// runs immediately is noticed.
std::function<void()> BackstageTutorial::Signal() {
    isSignalled = false;
    return [this] { isSignalled = true; };
}

// Checks the flag rather than an event, so a signal that came before the wait still counts.
Until BackstageTutorial::Signalled() {
    return Until([this] { return isSignalled; });
}
