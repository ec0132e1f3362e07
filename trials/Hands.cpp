#include "trials/Hands.h"

#include "engine/app/Aim.h"
#include "engine/draw/Screen.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/shop/UnicornShopTabBase.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/pets/HudItems.h"
#include "game/world/CameraMovement.h"
#include "trials/Ways.h"

namespace Hands {

namespace {

// The middle part of the screen, as a share of its width. Dragging an object there doesn't scroll the room.
constexpr float PLAIN_VIEW = 0.75f;

Vector2 PixelOf(Vector2 point) {
    return Camera::Main()->ToScreen(Vector3(point, 0));
}

// The centre of the object's first touch shape.
Vector2 MiddleOf(const SceneObject& thing) {
    for (const TouchShape* shape : thing.GetAllInChildren<TouchShape>())
        if (shape->IsOn()) return PixelOf((shape->Bounds().Min() + shape->Bounds().Max()) / 2.f);
    return PixelOf(thing.Position());
}

bool Reaches(Vector2 pixel, const SceneObject& thing) {
    if (!Rect::Between(Vector2(0), Screen::Size()).Contains(pixel) || !Pointers::ObjectsAt(pixel).empty()) return false;
    const FoundShapes shapes = TouchShape::FindAt(Camera::Main()->ToWorld(Vector3(pixel, 0)));
    // A collectable object receives the touch before all others, so look for one first.
    for (const TouchShape* shape : shapes)
        if (shape->GetInParents<ICollectable>()) return shape->Object()->IsUnder(&thing);
    return !shapes.empty() && shapes.Front()->Object()->IsUnder(&thing);
}

// A point where the object receives touches; empty if it is completely covered.
std::optional<Vector2> FreeSpotOn(const SceneObject& thing) {
    constexpr float SHARES[] = {0.5f, 0.7f, 0.3f, 0.9f, 0.1f};
    for (const TouchShape* shape : thing.GetAllInChildren<TouchShape>())
        for (const float up : SHARES)
            for (const float across : SHARES) {
                const Rect area = shape->Bounds();
                const Vector2 pixel = PixelOf(glm::mix(area.Min(), area.Max(), Vector2(across, up)));
                if (Reaches(pixel, thing)) return pixel;
            }
    return {};
}

// Puts a finger on the pet. Returns true if this has picked up the pet; the finger then stays down.
bool PickUp(Child& child, Ref<BaseAnimalBehaviour> pet) {
    const auto spot = pet ? FreeSpotOn(*pet->Object()) : std::nullopt;
    if (!spot) return false;
    child.Press(*spot);
    child.NextFrame();
    if (pet && pet->State() == AnimalState::Dragging) return true;
    child.Lift();
    child.NextFrame();
    return false;
}

// Holds the finger still before lifting it, since a moving pet would be thrown.
void DropAt(Child& child, Vector2 pixel) {
    child.Slide(pixel, 0.3);
    child.Wait(0.4);
    child.Lift();
    child.Wait(0.1);
}

bool IsAtHand(BaseAnimalBehaviour& pet) {
    return !pet.Holder() && pet.Allows(PetStates::PICK_UP) && IsOnScreen(*pet.Object()) && FreeSpotOn(*pet.Object());
}

void CallAPet(Child& child) {
    for (const UnicornTypes type : PlayerDataManager::GetAdultUnicorns()) {
        const BaseAnimalBehaviour* pet = AnimalController::FindAnimalByType(type);
        if (!PlayerDataManager::IsZumbleAsleep(type) && !(pet && (pet->IsSleeping() || pet->IsTooBusyToCome())))
            return TapInShop(child, type);
    }
}

// Scrolls the list until the entry is in its middle part or the list is at its end.
void BringIntoView(Child& child, const Ref<ScrollView>& list, const Ref<SceneObject>& entry) {
    const Vector2 middle = Screen::Size() / 2.f;
    for (float before = INFINITY; list && entry;) {
        const float way = middle.y - entry->Position().y;
        if (std::abs(way) < 0.4f * middle.y || std::abs(way - before) < 1) return;
        before = way;
        const Vector2 half(0, std::clamp(way, -middle.y, middle.y) / 2);
        child.Press(middle - half);
        child.NextFrame();
        child.Slide(middle + half, 0.15);
        child.Wait(0.2);  // hold the finger still, otherwise the list would glide on after `Lift`
        child.Lift();
        child.NextFrame();
    }
}

}  // namespace

float WayTo(const SceneObject& thing) {
    return std::abs(thing.Position().x - Camera::Main()->Object()->Position().x);
}

bool IsOnScreen(const SceneObject& thing) {
    return WayTo(thing) < PLAIN_VIEW * CameraMovement::Instance()->CamHalfWidth();
}

bool GoTo(Child& child, Ref<SceneObject> thing) {
    if (!thing) return false;
    const bool isInView = IsOnScreen(*thing) && Pointers::ObjectsAt(MiddleOf(*thing)).empty();
    return (isInView || Ways::ScrollTo(child, thing->Position().x)) && thing;
}

void TapOn(Child& child, Ref<SceneObject> thing) {
    if (!GoTo(child, thing)) return;
    // If the object is completely covered, tap its centre anyway: litter that covers the object disappears when tapped.
    child.Tap(FreeSpotOn(*thing).value_or(MiddleOf(*thing)));
}

void Offer(Child& child, Ref<SceneObject> item, Ref<SceneObject> eater) {
    const auto from = GoTo(child, eater) && item ? Aim::At(*item) : std::nullopt;
    if (from) child.Drag(*from, MiddleOf(*eater), 0.25);
}

Ref<BaseAnimalBehaviour> CarryAPet(Child& child, Ref<SceneObject> place) {
    if (!Ways::ScrollTo(child, place->Position().x)) return {};
    if (!Nearest<BaseAnimalBehaviour>(IsAtHand)) CallAPet(child);
    if (!place) return {};
    const Ref<BaseAnimalBehaviour> pet = Nearest<BaseAnimalBehaviour>(IsAtHand);
    if (!PickUp(child, pet)) return {};
    DropAt(child, MiddleOf(*place));
    return pet;
}

void PutDown(Child& child, Ref<BaseAnimalBehaviour> pet) {
    if (GoTo(child, pet->Object()) && PickUp(child, pet)) DropAt(child, Screen::Size() * Vector2(0.5f, 0.2f));
}

bool TendTheYoung(Child& child) {
    const auto wantsATap = [](BaseBabyBehaviour& baby) { return baby.State() == AnimalBabyState::CanGrow; };
    const Ref<BaseBabyBehaviour> baby =
        Nearest<BaseBabyBehaviour>([&](BaseBabyBehaviour& each) { return wantsATap(each) || each.CanEat(); });
    if (!baby) return false;
    if (wantsATap(*baby)) {
        TapOn(child, baby->Object());
        child.Wait(0.45);
    } else if (const auto* milk = Scene::Find<ItemMilkBottle>(); milk && milk->State() == ItemState::None) {
        Offer(child, milk->Object(), baby->Object());
    }
    return true;
}

void TapFirstDancer(Child& child) {
    const std::vector<BaseAnimalBehaviour*> pets = AnimalController::Animals();
    const auto first = std::ranges::find_if(pets, &BaseAnimalBehaviour::IsDancing);
    if (first != pets.end()) TapOn(child, (*first)->Object());
}

bool Open(Child& child, const std::string& button, Popups popup) {
    const auto isOpen = [popup] {
        const PopupController* window = PopupsManager::GetPopup(popup);
        return window && window->Object()->IsShown();
    };
    if (!Child::Sees(button)) return false;
    child.Tap(button);
    if (!child.Within(0.5, isOpen)) return false;
    child.Wait(PopupController::APPEAR_TIME + 0.1);
    return isOpen();
}

void TapInShop(Child& child, UnicornTypes type) {
    if (!Open(child, "Interface/Shop", Popups::Shop)) return;
    const std::string name = "UnicornShopButton_" + std::string(NameOf(type));
    const auto* tab = Scene::Find<UnicornShopTabBase>();
    if (!tab) throw TrialFailure("the shop has opened without its pets");
    BringIntoView(child, tab->scrollRect, Aim::Find(name));
    child.Tap(name);
    child.Wait(0.3);
}

const UnicornSpawnData* NextEggOnSale() {
    for (const auto& pet : UnicornSpawnData::All())
        if (pet->canPurchase && !PlayerDataManager::AnimalExists(pet->unicornType)) return &*pet;
    return nullptr;
}

}  // namespace Hands
