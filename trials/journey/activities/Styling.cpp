// How the child plays in the wardrobe, the hair salon and the body paint studio.
#include "engine/app/Aim.h"
#include "engine/draw/Screen.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/styling/salon/hair/HairColoringController.h"
#include "game/styling/salon/paint/BodyPaintController.h"
#include "game/styling/wardrobe/DressUpController.h"
#include "trials/journey/activities/Activities.h"
#include "trials/journey/activities/Stay.h"

namespace Activities {
namespace {

constexpr double ENTRANCE = 3;  // seconds until the pet and all items have appeared
constexpr double ADMIRING = 1.2;

// --- Clothes

// An item that the pet doesn't wear yet, or null. Prefers items with a price.
ClothesItemButton* ChooseClothes(const DressUpCategoryBase& shelf, bool mayBuy) {
    // Keeps the last free item as a fallback, while the first affordable locked one ends the
    // search. With two free items followed by one that can be bought, the choice is the third, or
    // the second if `mayBuy` is false.
    ClothesItemButton* choice = nullptr;
    for (ClothesItemButton* button : shelf.GetClothesButtons()) {
        if (button->IsActive() || !IsInReach(*button->Object())) continue;
        if (!button->IsLocked())
            choice = button;
        else if (mayBuy && CoinsBar::CanBuy(button->Item().Price()))
            return button;
    }
    return choice;
}

// --- Hair

HairColoringSprayCan& ChooseCan(const HairColoringController& salon) {
    // The pet is either a unicorn or a fairy girl, and their hair colours are saved separately.
    const auto pet = AnimalSelection::TryGetSelectedAnimal();
    const HairColor worn = salon.CurrentUnicorn()
                               ? PlayerDataManager::GetCurrentHairColorUnicorn(pet->selectedUnicornType)
                               : PlayerDataManager::GetCurrentHairColorFairyGirl();
    // Starting with the first can guarantees a result even if no can suits, but the list must not
    // be empty.
    HairColoringSprayCan* choice = salon.sprays.front();
    for (HairColoringSprayCan* can : salon.sprays) {
        if (can->IsShowerHead() || can->initColor == worn) continue;
        // Unlike with clothes, a can that costs no coins wins at once. One that must be bought is
        // taken only if no such can follows.
        if (can->Lock() != LockType::CoinsLock) return *can;
        if (CoinsBar::CanBuy(HairColoringController::DEFAULT_SPRAY_PRICE)) choice = can;
    }
    return *choice;
}

// --- Paint

void Pour(Child& child, Ref<BodyPaintColorJar> jar, const BPColorContainer& bucket) {
    // The finger must hold the jar above the bucket until the paint has run in, so it is lifted
    // only after the filling time.
    Grab(child, jar->Object());
    // The offset is added in the world, before the conversion to pixels, so it doesn't depend on
    // the size of the screen.
    child.Slide(PixelOf(bucket.Object()->Position() + Vector3(0.8f, 2, 0)), 0.4);
    child.Until(
        "the jar to pour", [&] { return jar->IsPouring(); }, 2);
    child.Wait(BPColorContainer::LIQUID_FILL_TIME);
    child.Lift();
    child.Wait(ADMIRING);
}

// The bubble is released over the slot first and only then awaited, the reverse of the order in
// `Pour`.
void PutInSlot(Child& child, Ref<BPPatternBubble> bubble, const BPPatternContainer& slot) {
    Grab(child, bubble->Object());
    child.Slide(PixelOf(slot.snapPos->Position()), 0.4);
    child.Lift();
    child.Until(
        "the pattern to be in the slot", [&] { return slot.CurrentPattern() == bubble->pattern; }, 2);
}

}  // namespace

void DressUp(Child& child) {
    const auto wardrobe = Arrive<DressUpController>(child);
    child.Wait(ENTRANCE);
    // `hasBought` limits the visit to one purchase; the later tabs then offer only unlocked
    // clothes.
    bool hasBought = false, hasChanged = false;
    for (const Ref<ChangeCategoryButton>& tab : wardrobe->categoriesController->changeCategoryButtons) {
        if (!IsInReach(*tab->Object())) continue;
        child.Tap(*tab->Object());
        child.Wait(ADMIRING);
        const Ref<ClothesItemButton> thing = ChooseClothes(*tab->categoryToActivate, !hasBought);
        if (!thing) continue;
        // Must come before the tap, since the purchase may unlock the item.
        hasBought |= thing->IsLocked();
        child.Tap(*thing->Object());
        child.Until(
            thing->Object()->Name() + " to be worn", [&] { return thing->IsAppliedOnTarget(); }, 2);
        hasChanged = true;
    }
    if (!hasChanged) throw TrialFailure("no clothes can be put on");
    child.Wait(ADMIRING);
    TakePicture(child);
    Leave(child, "Done");
}

void ColourHair(Child& child) {
    const auto salon = Arrive<HairColoringController>(child);
    // The last can in the list stands for all: once it can be dragged, the others are taken to be
    // ready too.
    child.Until("the cans", [&] { return salon->sprays.back()->draggingEnabled; });
    child.Wait(ADMIRING);
    const Ref<HairColoringSprayCan> can = &ChooseCan(*salon);
    // A can with a price must be bought by a tap before it can be dragged. The wait ends when its
    // lock has changed.
    if (can->Lock() == LockType::CoinsLock) {
        child.Tap(*can->Object());
        child.Until(
            "the can to be bought", [&] { return can->Lock() != LockType::CoinsLock; }, 2);
    }
    Grab(child, can->Object());
    child.Slide(Screen::Size() * Vector2(0.56f, 0.55f), 0.4);
    // The finger stays down until the game itself lets go of the can; lifting it sooner could cut
    // the colouring short.
    child.Until("the can to have done its work", [&] { return !can->IsPicked(); });
    child.Lift();
    // This proves a change only because `ChooseCan` avoids the colour that the pet already wears.
    if (Scene::Find<HairColoringTargetBase>()->CurrentColor() != can->initColor)
        throw TrialFailure("the hair has not changed its colour");
    child.Wait(2 * ADMIRING);
    TakePicture(child);
    Leave(child, "Exit");
}

void PaintBody(Child& child) {
    const auto studio = Arrive<BodyPaintController>(child);
    const Ref<BodyPaintUnicorn> pet = studio->CurrentUnicorn();
    const auto& jars = studio->colorContainer->colors;
    const auto& bubbles = studio->patternContainer->patterns;
    // Choose another pattern: the one that follows the pet's current pattern in the list.
    const auto worn = std::ranges::find(bubbles, pet->CurrentPattern(), &BPPatternBubble::pattern);
    // With six patterns, the last one, 5, is followed by 0. If the pet's pattern isn't in the
    // list, `worn` is the end and the result is 1. The list must not be empty.
    const size_t next = size_t(worn - bubbles.begin() + 1) % bubbles.size();
    child.Wait(ENTRANCE);
    // There may be fewer jars than patterns, so the index wraps around: pattern 4 of a list goes
    // with jar 1 if there are three jars.
    Pour(child, jars[next % jars.size()], *studio->colorContainer);
    PutInSlot(child, bubbles[next], *studio->patternContainer);

    Grab(child, studio->sprayHandle->Object());
    child.Slide(Screen::Size() * Vector2(0.52f, 0.47f), 0.4);
    // The finger keeps holding the spray until the pet has the new pattern, which differs from the
    // old one if there are at least two.
    child.Until("the pattern to be on the pet", [&] { return pet->CurrentPattern() == bubbles[next]->pattern; });
    child.Lift();
    child.Until("the tools to be free", [&] { return studio->sprayHandle->DraggingEnabled; });
    child.Wait(ADMIRING);
    TakePicture(child);
    Leave(child, "Exit");
}

}  // namespace Activities
