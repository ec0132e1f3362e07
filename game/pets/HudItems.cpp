/*
 * Lets the player drag food and milk from the interface onto characters in the room, and brings
 * the items back afterwards. A touch starts the drag. OnUpdate then moves the item each frame
 * until the touch ends, tries to feed the character below it and starts the return. The base class
 * keeps this cycle in `state`, while the food box and the bottle add their own rules in
 * DraggingUpdate and TryConsume. Milk can also be drunk in the middle of a drag, so code that runs
 * after DraggingUpdate must check `state` again.
 */
#include "game/pets/HudItems.h"

#include "engine/physics/TouchShape.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/MainConfig.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/SoundController.h"
#include "game/core/touch/InputManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/pets/Surroundings.h"
#include "sdk/core/save/SavedKey.h"

// --- All items

void ItemBehaviour::OnStart() {
    initialPos = Get<Rectangle>()->AnchoredPosition();
}

void ItemBehaviour::OnTouch(const TouchRef& finger) {
    touch = finger;
    state = ItemState::Dragging;
    // Keeps the grabbed point of the item under the finger. Without the offset, the item's origin
    // would jump there.
    touchOffset = Object()->Position() - finger->screenPos;
    hasLeftSlot = false;
}

void ItemBehaviour::OnUpdate() {
    if (state == ItemState::Returning) ReturningUpdate();
    if (state != ItemState::Dragging) return;
    DraggingUpdate();
    // Milk may already have been drunk inside DraggingUpdate, which has then begun the return;
    // going on would try to feed a second time. A touch that is null counts as released.
    if (state != ItemState::Dragging || (touch && !touch->HasEnded() && InputManager::IsTouching())) return;
    TryConsume();
    CancelInteraction();
}

void ItemBehaviour::DraggingUpdate() {
    constexpr float SCREEN_PADDING = 64;
    if (!touch) return;
    Object()->SetPosition(touch->screenPos + touchOffset);
    // A dragged item scrolls the room at the edge of the screen. An item that starts near the edge must first be moved
    // away from its place, else it would scroll the room immediately.
    auto* area = Get<Rectangle>();
    // Once true, this stays true until the next touch, so an item carried back over its place
    // still scrolls the room. An item 120 wide must first get more than 60 away.
    hasLeftSlot = hasLeftSlot || glm::distance(area->AnchoredPosition(), initialPos) > area->Width() / 2;
    if (hasLeftSlot) Surroundings::ScrollAtEdges(touch->screenPos.x, SCREEN_PADDING);
}

void ItemBehaviour::ReturningUpdate() {
    timer += Clock::DeltaTime();
    auto* area = Get<Rectangle>();
    // The seconds since the release serve as the fraction of the remaining way that this frame
    // covers: at 0.5 s the item moves half of what is left.
    area->SetAnchoredPosition(Maths::Lerp(area->AnchoredPosition(), initialPos, timer));
    if (timer < 1) return;
    timer = 0;
    state = ItemState::None;
}

// Unlike CancelInteraction alone, this moves the item home at once. The state is still Returning
// for a second, during which the item rests in its place and can be touched again.
void ItemBehaviour::PutBack() {
    CancelInteraction();
    Get<Rectangle>()->SetAnchoredPosition(initialPos);
}

void ItemBehaviour::CancelInteraction() {
    // An idle item has nothing to return from, so a pause or a loss of focus leaves it alone.
    if (state == ItemState::None) return;
    timer = 0;
    state = ItemState::Returning;
    touch = nullptr;
}

// The end of the touch could go unnoticed while the game is in the background, so the drag ends
// here, without feeding anyone.
void ItemBehaviour::OnPause(bool paused) {
    if (paused) CancelInteraction();
}
void ItemBehaviour::OnFocus(bool focused) {
    if (!focused) CancelInteraction();
}

void ItemBehaviour::PlayAttentionEffect() {
    SoundController::PlaySound(Sounds::BoxOpen);
    Camera* camera = Camera::Main();
    if (!camera || !Surroundings::IsRoom()) return;
    const Vector3 position = camera->ToWorld({Vector2(Object()->Position()), 5});
    Surroundings::BurstOfStars(position, camera->Object());
}

IRoomCharacter* ItemBehaviour::TryGetBehaviour(std::string_view tag, bool bubblesToo) const {
    const Camera* camera = Camera::Main();
    if (!camera) return nullptr;
    for (const TouchShape* shape : TouchShape::FindInBox(camera->ToWorld(Object()->Position()), Vector2(1))) {
        const SceneObject* object = shape->Object();
        // An item over a character's thought bubble counts as being over the character.
        if (bubblesToo && object->HasTag("MindBubble")) object = object->Parent();
        // The tagged object may be only a part of the character, so the search goes upwards from
        // it. `object` is null if a bubble has no parent.
        auto* character = object && object->HasTag(tag) ? object->GetInParents<IRoomCharacter>() : nullptr;
        if (character) return character;
    }
    return nullptr;
}

// --- Food

void ItemFoodBox::SetFoodBasedOnTheme() {
    if (MainConfig::EVENT_THEME != EventTheme::Christmas) return SetFood(FoodType::Default);
    SetFood(Random::Shared().Chance(0.5f) ? FoodType::ChristmasCookieHuman : FoodType::ChristmasCookieStar);
}

void ItemFoodBox::SetFood(FoodType food) {
    // The order must match the values of `FoodType`, which index this array. A food without a
    // picture becomes the default food, for example a cookie after UnloadAssets.
    const std::shared_ptr<Artwork> pictures[] = {defaultFood, cookieHuman, cookieStar};
    foodType = pictures[int(food)] ? food : FoodType::Default;
    if (img) img->SetPicture(pictures[int(foodType)]);
}

void ItemFoodBox::OnTouch(const TouchRef& touch) {
    ItemBehaviour::OnTouch(touch);
    SoundController::PlaySound(Sounds::Pop);
}

void ItemFoodBox::DraggingUpdate() {
    ItemBehaviour::DraggingUpdate();
    IRoomCharacter* character = TryGetBehaviour(tagFilter, false);
    if (character && character->CanEat() && character->CanWait()) character->WaitForFood();
}

void ItemFoodBox::TryConsume() {
    IRoomCharacter* character = TryGetBehaviour(tagFilter, false);
    if (!character || !character->CanEat()) return;
    // The character must get the current food before SetFoodBasedOnTheme picks the next one, which
    // may differ.
    character->Eat(foodType);
    PutBack();
    SetFoodBasedOnTheme();
}

void ItemFoodBox::UnloadAssets() {
    cookieHuman = cookieStar = nullptr;
    // The image on display holds a reference too, so it must go before the unused assets are
    // released. OnEnable sets a picture again.
    if (img) img->SetPicture(nullptr);
    Assets::ReleaseUnused();
}

// --- Milk

static constexpr SavedKey<bool> WAS_SHOWN{"Tutorial_show_milk_bottle"};

void ItemMilkBottle::OnCreate() {
    Hide();
    if (animator) animator->SetOn(false);
}

void ItemMilkBottle::ShowWithDelay() {
    if (IsShown()) return;
    // Only the first bottle ever shown comes with a delay. The saved flag makes later ones appear
    // immediately.
    if (WAS_SHOWN()) return Show();
    isWaiting = true;
}

void ItemMilkBottle::Show() {
    isWaiting = false;
    if (IsShown()) return;
    SoundController::PlaySound(Sounds::BoxOpen);
    Object()->Show();
    if (img) img->SetOn(true);
    if (WAS_SHOWN()) return;
    PlayAttentionEffect();
    WAS_SHOWN.Set(true);
}

void ItemMilkBottle::Hide() {
    isWaiting = false;
    // The object itself stays active, so OnUpdate can still count down a delayed Show. This is
    // also why OnTouch has to check IsShown.
    if (img) img->SetOn(false);
}

void ItemMilkBottle::PlayAttentionEffect() {
    ItemBehaviour::PlayAttentionEffect();
    if (!animator) return;
    animator->SetOn(true);
    animator->Play(attentionAnim);
}

void ItemMilkBottle::OnTouch(const TouchRef& touch) {
    if (!IsShown()) return;
    if (animator) {
        // Stop the animation that draws attention to the bottle and undo its tilt, else the bottle could stay tilted
        // while it is dragged.
        animator->SetOn(false);
        animator->Object()->SetAngles(Vector3(0));
        animator->Object()->SetLocalScale(1);
    }
    SoundController::PlaySound(Sounds::Pop);
    ItemBehaviour::OnTouch(touch);
}

// Returns a hungry newborn if the player has never fed a pet, otherwise null.
static const BaseBabyBehaviour* FindFirstMeal() {
    const auto babies = AnimalController::BabyAnimals();
    const auto hungry = std::ranges::find_if(babies, &BaseBabyBehaviour::CanEat);
    // HasEaten finds newborns that were fed but haven't grown up yet; the number of adults covers
    // those that a grown pet has replaced.
    const bool isFirst = hungry != babies.end() && std::ranges::none_of(babies, &BaseBabyBehaviour::HasEaten) &&
                         PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult) == 0;
    return isFirst ? *hungry : nullptr;
}

void ItemMilkBottle::UpdateHint() {
    constexpr float PAUSE = 0.75f, SLIDE_TIME = 1.5f, REPEAT_TIME = 3;
    const Camera* camera = Camera::Main();
    if (!hintHand || !camera) return;
    const BaseBabyBehaviour* baby = IsShown() && state == ItemState::None ? FindFirstMeal() : nullptr;
    if (!baby) {
        hintHand->Disappear(0.1f);
        // Makes the hand wait 0.75 s after a newborn gets hungry or the bottle is back in its
        // place.
        hintCountdown = PAUSE;
        return;
    }
    hintCountdown -= Clock::DeltaTime();
    // One round lasts 3 s: the hand slides for 1.5 s, rests until 2.25 s, when the countdown falls
    // below 0.75, then fades and starts again at 3 s.
    if (hintCountdown < PAUSE) hintHand->Disappear(0.25f);
    if (hintCountdown > 0) return;
    hintCountdown = REPEAT_TIME;
    const Vector3 besideFace = baby->Position() + Vector3(0.7f, 0.8f, 0);
    hintHand->ShowHintSlide(Object()->Position(), camera->ToScreen(besideFace), SLIDE_TIME, {});
}

void ItemMilkBottle::OnUpdate() {
    ItemBehaviour::OnUpdate();
    UpdateHint();
    if (!isWaiting) return;
    delayTimer += Clock::DeltaTime();
    if (delayTimer >= delay) Show();
}

void ItemMilkBottle::DraggingUpdate() {
    ItemBehaviour::DraggingUpdate();
    // Only unbroken time over a newborn counts. After half a second it drinks without a release;
    // if it isn't hungry, the drag goes on and each further frame tries again.
    holdTimer = TryGetBehaviour(tagFilter, true) ? holdTimer + Clock::DeltaTime() : 0;
    if (holdTimer >= 0.5f) TryConsume();
}

void ItemMilkBottle::TryConsume() {
    IRoomCharacter* character = TryGetBehaviour(tagFilter, true);
    if (!character || !character->CanEat()) return;
    character->Eat(FoodType::Default);
    PutBack();
}
