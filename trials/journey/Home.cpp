// What the simulated player does inside the rooms, such as buying eggs and feeding pets.
#include "engine/app/Aim.h"
#include "game/core/popups/PopupsManager.h"
#include "game/dance/floor/room/ForceDance.h"
#include "game/economy/CoinsBar.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/economy/daily/FreeDailyGift.h"
#include "game/economy/shop/UnicornShopButton.h"
#include "game/minigames/basketball/trophies/BasketBallRewardsController.h"
#include "game/minigames/matching/Machine.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/pets/HudItems.h"
#include "game/world/CameraMovement.h"
#include "game/world/Giftbox.h"
#include "game/world/RoomUIManager.h"
#include "game/world/TrashController.h"
#include "game/world/World.h"
#include "game/world/WorldCoin.h"
#include "game/world/arcade/BackstageRoomController.h"
#include "game/world/boxes/LockedBox.h"
#include "game/world/wardrobes/WardrobeToy.h"
#include "trials/Hands.h"
#include "trials/Sitting.h"
#include "trials/journey/Day.h"

namespace Journey {

using namespace Hands;

// --- Chores that can't be postponed

// The arcade room begins with a lesson, in which the shop only accepts taps on one pet. The simulated player taps this
// pet.
bool Day::FollowTheLesson() {
    if (!BackstageRoomController::Instance() || BackstageRoomController::IsRoomVisited()) return false;
    if (!PopupsManager::HasActivePopup() && !Open(child, "Interface/Shop", Popups::Shop)) return true;
    for (const UnicornShopButton* entry : Scene::FindAll<UnicornShopButton>()) {
        if (!entry->button->interactable) continue;
        Remember("Lesson");
        child.Tap(*entry->Object());
        break;
    }
    child.Wait(1);
    return true;
}

bool Day::ClosePopup() {
    const Ref<PopupController> popup = PopupsManager::HasActivePopup() ? Scene::Find<PopupController>() : nullptr;
    if (!popup) return false;
    child.Wait(PopupController::APPEAR_TIME);
    if (!popup || !popup->Object()->IsShown()) return true;
    for (const char* path : {"Done", "Close", "Awning/Close"})
        if (const SceneObject* button = popup->Object()->Child(path)) {
            child.Tap(*button);
            return true;
        }
    throw TrialFailure(popup->Object()->Path() + " has no button that closes it");
}

bool Day::EndTheDance() {
    if (!ForceDance::IsForceDanceWorking()) return false;
    child.Wait(2);
    Remember("PrizeDance");
    TapFirstDancer(child);
    return true;
}

// Waits while the player can only watch, for example while the camera moves.
bool Day::WatchAShow() {
    return BaseRoomController::UiManager()->IsHidden() || CameraMovement::IsFollowing() || RoomThings::HoldCamera() ||
           Scene::Find<Basketball::BasketballProgressReward>() || Scene::Find<WorldCoin>();
}

// --- Presents

bool Day::OpenBoxes() {
    Ref<Component> box = Nearest<Giftbox>();
    if (!box) box = Nearest<LockedBox>([](LockedBox& locked) { return locked.AllLocksUnlocked(); });
    if (!box) return false;
    // Don't open the box before the next autosave, so that `Keepsakes` can copy a saved game with a closed box. The
    // tests of damaged data need one.
    child.Wait(Sitting::LONGEST_SAVE_DELAY + 0.1);
    if (box) TapOn(child, box->Object());
    child.Wait(0.2);
    return true;
}

bool Day::TakeDailyGift() {
    if (!World::Instance() || !FreeDailyGift::IsAvailable()) return false;
    if (!Open(child, "Interface/Purse", Popups::FreeDailyGift)) return true;
    Remember("DailyGift");
    child.Tap("Popups/DailyGift/Slot");
    return true;
}

// --- Pets

bool Day::RaiseTheYoung() {
    if (!TendTheYoung(child)) return false;
    const auto isDrinking = [](BaseBabyBehaviour& baby) { return baby.Status() == AnimalBabyStatus::Eat; };
    if (Nearest<BaseBabyBehaviour>(isDrinking)) Remember("Room");
    return true;
}

bool Day::WaitForTheYoung() {
    return AnimalController::TotalBabyCount() > 0;
}

// Buys eggs in the shop's order, which begins with the pets that unlock activities.
bool Day::BuyAnEgg() {
    const UnicornSpawnData* next = NextEggOnSale();
    if (!World::Instance() || !next || !CoinsBar::CanBuy(next->price)) return false;
    TapInShop(child, next->unicornType);
    return true;
}

// Puts two pets into the matching machine and starts it. A speech bubble over the machine shows which two.
bool Day::Match() {
    const Ref<Machine> machine = Scene::Find<Machine>();
    if (!machine || !machine->matchingHint->CanMatch()) return false;
    if (machine->pod1->IsWorking() || machine->pod2->IsWorking()) return true;

    const MatchingData* recipe = machine->matchingHint->CurrentlyShownHint();
    const bool isShown = recipe && machine->matchingHint->State() == PopupState::Active;
    if (machine->Result() == MachineResults::Correct || !isShown) {
        if (machine->Result() == MachineResults::Correct) Remember("Matching");
        TapOn(child, machine->Object()->Child("Picture/Start"));
        child.Wait(0.7);
        return true;
    }
    const UnicornTypes first = recipe->unicorn1->unicornType, second = recipe->unicorn2->unicornType;
    if (PlayerDataManager::IsZumbleAsleep(first) || PlayerDataManager::IsZumbleAsleep(second)) return false;

    const bool isFirstSeated = machine->pod1->Animal() && machine->pod1->Animal()->Type() == first;
    const MatchingMachinePod& pod = isFirstSeated ? *machine->pod2 : *machine->pod1;
    const UnicornTypes parent = isFirstSeated ? second : first;
    if (pod.Animal())
        PutDown(child, pod.Animal());
    else if (!AnimalController::FindAnimalByType(parent))
        TapInShop(child, parent);  // tapping the pet's image in the shop brings the pet into this room
    else
        TapOn(child, pod.hintAnimal->Object());
    return true;
}

// Feeds a grown pet once a day, so that the journey tests feeding, too.
bool Day::FeedAPet() {
    const auto* food = Scene::Find<ItemFoodBox>();
    if (hasFed || !food) return false;
    const Ref<BaseAnimalBehaviour> pet = Nearest<BaseAnimalBehaviour>(
        [](BaseAnimalBehaviour& each) { return each.CanEat() && IsOnScreen(*each.Object()); });
    if (!pet) return false;
    Offer(child, food->Object(), pet->Object());
    hasFed = pet && pet->IsEating();
    if (hasFed) diary.NoteFirst("feeds a grown pet");
    return true;
}

// --- Toys and litter

bool Day::TryAToy() {
    const auto ride = [](const ToyBase& toy) { return "gives a ride on " + toy.Object()->Path(); };
    const Ref<ToyBase> toy = Nearest<ToyBase>([&](ToyBase& each) {
        return each.State() == ToyState::Empty && !each.Get<WardrobeToy>() && !diary.Has(ride(each));
    });
    if (!toy) return false;
    const Ref<BaseAnimalBehaviour> pet = CarryAPet(child, toy->Object());
    if (toy && pet && toy->Rider() == pet) diary.Note(ride(*toy));
    return true;
}

bool Day::TidyUp() {
    const TrashBehaviour* trash = Nearest<TrashBehaviour>();
    if (trash) TapOn(child, trash->Object());
    return trash;
}

}  // namespace Journey
