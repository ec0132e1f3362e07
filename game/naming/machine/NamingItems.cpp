/*
 * Gives the items from the bubbles their shared behaviour: appearing, floating, reacting to
 * touches and shrinking away. A click that passes CanClick raises OnClicked, and the machine
 * answers by calling Select, Choose and later DestroyItem. Each kind of item adds an Init, which
 * stores and draws its value, and a Choose, which hands that value to the matching setter of the
 * scene; the name item reads it back from its label.
 */
#include "game/naming/machine/NamingItems.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/naming/NamingController.h"
#include "game/pets/AnimalData.h"
#include "game/styling/Clothes.h"

namespace PetNaming {

void NamingItem::OnCreate() {
    // Floating is computed from this fixed point in every frame, so the offsets never add up. Any
    // other change of the local position is overwritten while canFloat is set.
    initPos = Object()->LocalPosition();
    if (!checkmark) return;
    // The authored scale is saved before the checkmark is hidden, because Select needs it to show
    // the mark again.
    initCheckmarkScale = checkmark->LocalScale();
    checkmark->SetLocalScale(0);
}

void NamingItem::OnUpdate() {
    constexpr float FLOAT_AMPLITUDE = 0.15f, FLOAT_SPEED = 2;
    if (!canFloat) return;
    Object()->SetLocalPosition(initPos + Vector3(0, FLOAT_AMPLITUDE * std::sin(FLOAT_SPEED * Clock::Time()), 0));
}

void NamingItem::AnimateAppearing() {
    // Blocks clicks for the 0.5 seconds of delay and growth; a touch would otherwise start a
    // second scale animation on the same object.
    isAnimating = true;
    Object()->SetLocalScale(0);
    Tween::Scale(Object(), 1, 0.4f, {.ease = Ease::OutBack, .delay = 0.1f, .then = [this] { isAnimating = false; }});
}

void NamingItem::Select(bool animate) {
    if (!checkmark) return;
    Tween::Cancel(checkmark);
    if (animate) SoundController::PlaySound(Sounds::DanceLandCorrect);
    Tween::Scale(checkmark, initCheckmarkScale, animate ? 0.3f : 0, {.ease = Ease::OutBack});
}

void NamingItem::DestroyItem() {
    // From here on CanClick is false, so a touch can't scale the item up again while it shrinks.
    DisabledInteraction = true;
    // An item may be removed while it is still appearing, and both animations would then set its
    // scale.
    Tween::Cancel(Object());
    Tween::Scale(Object(), 0, 0.2f, {.ease = Ease::InBack, .then = [this] { Object()->Destroy(); }});
}

bool NamingItem::CanClick() const {
    const NamingController& scene = *NamingController::NamingInstance();
    // Items can stay behind in other rooms, so the item's area must also be the one the player is
    // in.
    return !DisabledInteraction && !isAnimating && scene.State() == NamingSceneState::Selection &&
           scene.CurrentArea() == Area();
}

void NamingItem::OnPointerDown(const PointerEvent&) {
    if (CanClick()) Tween::Scale(Object(), 0.9f, 0.15f);
}

void NamingItem::OnPointerUp(const PointerEvent&) {
    if (CanClick()) Tween::Scale(Object(), 1, 0.15f, {.ease = Ease::OutBack});
}

void NamingItem::OnPointerClick(const PointerEvent&) {
    if (CanClick()) OnClicked(*this);
}

// --- The five kinds of items

void NamingName::Choose(NamingController& scene) const {
    scene.SetName(nameTxt->Text());
}

void NamingColor::Init(FavoriteColor value) {
    color = value;
    const FavoriteColorData* data = NamingDatabase::GetColorData(color);
    // Without data the item keeps the look of its template, but Choose still passes on the stored
    // colour.
    if (!data) return;
    colorIcon->SetColor(data->color);
    Material& paint = colorIcon->OwnMaterial();
    paint.SetColor("_ColorTop", data->TopColor());
    paint.SetColor("_ColorMid", data->MiddleColor());
    paint.SetColor("_ColorBot", data->BottomColor());
}

void NamingColor::Choose(NamingController& scene) const {
    scene.SetColor(color);
}

void NamingHobby::Init(Hobby value) {
    hobby = value;
    hobbyIcon->SetPicture(NamingDatabase::GetHobbyToySprite(hobby));
}

void NamingHobby::Choose(NamingController& scene) const {
    scene.SetHobby(hobby);
}

void NamingUnicorn::Init(UnicornTypes value) {
    unicorn = value;
    // The template has one image for tall unicorns and one for small ones. Only the fitting one
    // gets the picture, and the other is hidden.
    const bool isTall = AnimalData::GetUnicornCategoryFromUnicornType(unicorn) == UnicornCategory::Tall;
    (isTall ? unicornTall : unicornSmall)->SetPicture(NamingDatabase::GetUnicornSprite(unicorn));
    (isTall ? unicornSmall : unicornTall)->Object()->Hide();
    bg->SetColor(bgGradient.At(Random::Shared().Float(0, 1)));
}

void NamingUnicorn::Choose(NamingController& scene) const {
    scene.SetBFF(unicorn);
}

// Corrects the scale of the icon, so that all kinds of clothes seem equally large.
static float IconFactor(DressUpItemType category) {
    using enum DressUpItemType;
    // clang-format off
    switch (category) {
        case Glasses: case Skirt:                return 1.05f;
        case Shoe:                               return 0.9f;
        case Earring: case EyeIris: case Shirt:  return 0.85f;
        default:                                 return 1;
    }
    // clang-format on
}

void NamingDressUp::Init(UnicornDressUpItem value) {
    constexpr float PREFERRED_SPRITE_SIZE = 140;
    item = value;
    const DressUpData* data = NamingDatabase::GetDressUpData(item);
    const std::shared_ptr<Artwork> picture = data ? data->Thumbnail() : nullptr;
    // Covers both an unknown item and one without a thumbnail, so data can't be null below.
    if (!picture) return;
    icon->SetPicture(picture);
    // Scales by width, so that pictures of different resolution look alike: one 280 wide gets 140
    // / 280 = 0.5, and glasses of that width get 0.5 * 1.05 = 0.525.
    icon->Object()->SetLocalScale(PREFERRED_SPRITE_SIZE / picture->Width() * IconFactor(data->category));
}

void NamingDressUp::Choose(NamingController& scene) const {
    scene.SetDressUp(item);
}

}  // namespace PetNaming
