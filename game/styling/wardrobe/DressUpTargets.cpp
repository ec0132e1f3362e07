/*
 * Dresses the two kinds of characters and plays their reactions. For both, a change goes to the
 * skin first, then an effect and an animation follow, and the character returns to idling when the
 * animation ends. The pet also blinks while idle: `blinkTimer` holds the time of the next blink
 * and is empty while none is due. The fairy girl has no timer and finds her reactions in a table
 * of panels.
 */
#include "game/styling/wardrobe/DressUpTargets.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/sound/SoundController.h"

// --- A pet

void DressUpUnicorn::InitSkin(UnicornTypes unicornType) {
    unicornSkin->SetSkinWithClothes(unicornType);
    unicornAnimator->Init(unicornType);
}

void DressUpUnicorn::Initialize() {
    startAnimations->StartAnimations([this] { StartAnimationCompleted(); });
}

void DressUpUnicorn::StartAnimationCompleted() {
    // Connected only now, so animations that end during the opening don't send the pet to idle or
    // start the blink timer.
    unicornAnimator->OnAnimationCompleted.Add(this, &DressUpUnicorn::UnicornAnimationCompleted);
    unicornAnimator->PlayIdle();
    unicornAnimator->PlayFlying();
    UpdateBlinkTimer();
}

// Stops the blink timer so that no blink starts during the reaction; `UnicornAnimationCompleted`
// starts it again. A set passes several items here: each gets its own effect, but the pet reacts
// only once.
void DressUpUnicorn::PutOn(DressUpCategoryType category, std::span<const DressUpData> items) {
    blinkTimer.reset();
    unicornSkin->Animations()->ResetClothesAnimation(category);
    for (const DressUpData& item : items) {
        unicornSkin->AddClothesToCurrentSkin(item, true);
        unicornEffects->PlayClothesEffect(item.category);
    }
    unicornAnimator->PlayDressUp(category);
}

void DressUpUnicorn::ApplyHairstyle(const DressUpHairstyleData& data) {
    blinkTimer.reset();
    unicornSkin->Animations()->ResetClothesAnimation(DressUpCategoryType::Hairstyle);
    unicornSkin->AddHairstyleToCurrentSkin(data.hairstyle, true);
    unicornEffects->PlayEffect();
    unicornAnimator->PlayDressUp(DressUpCategoryType::Hairstyle);
}

// Hairstyles and sets are reset through the skin as a whole. Other categories are taken off kind
// by kind.
void DressUpUnicorn::TakeOff(DressUpCategoryType category) {
    if (category == DressUpCategoryType::Hairstyle) return unicornSkin->ResetSkin(false, true, true, true);
    if (category == DressUpCategoryType::Sets) return unicornSkin->ResetSkin(true, true, false, true);
    // A panel may contain several kinds of items, such as hats and antlers. Take all of them off.
    for (int i = 0; i <= int(DressUpItemType::ClothesSet); i++)
        if (const auto kind = DressUpItemType(i); GetCategoryFromItemType(kind) == category)
            unicornSkin->RemoveCategoryClothesFromCurrentSkin(kind, AttachmentsOf(kind));
}

// Returns false only if the pet has no hairstyle and wears nothing but two images named "shape_default". The catalogue
// contains no such images, so at present every pet counts as dressed.
bool DressUpUnicorn::ContainsClothesCheck() const {
    const std::vector<ClothesItem>& pieces = unicornSkin->GetClothesItems();
    const auto isPlain = [](const ClothesItem& piece) {
        return piece.spritePath.find("shape_default") != std::string::npos;
    };
    // A pet with no pieces at all also counts as dressed, since the size isn't 2.
    return unicornSkin->GetHairstyle() != Hairstyle::Default || pieces.size() != 2 ||
           !std::ranges::all_of(pieces, isPlain);
}

void DressUpUnicorn::OnPointerDown(const PointerEvent&) {
    blinkTimer.reset();
    SoundController::PlaySound(Sounds::AnimalHappy);
    unicornAnimator->PlayClick();
}

// A blink that ends while the pet is idle starts the wait for the next one. If a tap or new
// clothes interrupted the idling, the blink is ignored here, and the end of that reaction brings
// back both idling and timer.
void DressUpUnicorn::UnicornAnimationCompleted(DressupUnicornAnimationCompletedType type) {
    const bool isIdle = unicornAnimator->Current() == UnicornDressUpAnimator::AnimationType::Idle;
    if (type == DressupUnicornAnimationCompletedType::Blink) {
        if (isIdle) UpdateBlinkTimer();
    } else if (!isIdle) {
        unicornAnimator->PlayIdle();
        UpdateBlinkTimer();
    }
}

void DressUpUnicorn::UpdateBlinkTimer() {
    if (blinkInterval == 0) Log::Warning("Blink interval = 0");
    // At time 12 with an interval of 5, the next blink is due at 17. An interval of 0 makes it due
    // at the next update.
    blinkTimer = Clock::Time() + blinkInterval;
}

void DressUpUnicorn::OnUpdate() {
    if (!blinkTimer || Clock::Time() < *blinkTimer) return;
    // Cleared before the blink, otherwise each further update would start another one.
    blinkTimer.reset();
    unicornAnimator->PlayBlink();
}

// --- The fairy girl

namespace {
struct FairyPanel {
    DressUpCategoryType category;
    DressUpItemType kind;
    FairyGirlAnimationBundleName reactions;
    std::vector<ClothesAttachmentFairyGirl> attachments;
};

// Returns null for a category without a row. The table is static, so the returned pointer stays
// valid after the call.
const FairyPanel* FairyPanelOf(DressUpCategoryType category) {
    using enum FairyGirlAnimationBundleName;
    using enum ClothesAttachmentFairyGirl;
    static const FairyPanel PANELS[] = {
        {DressUpCategoryType::Dress, DressUpItemType::Dress, DressUpDressReactions, {dressSlim, dressWide, sleeveR}},
        {DressUpCategoryType::Shoe, DressUpItemType::Shoe, DressUpShoesReactions, {shoeFront, shoeInner, shoeOuter}},
        {DressUpCategoryType::Necklace, DressUpItemType::Necklace, DressUpNecklacesReactions, {necklace}},
    };
    const auto found = std::ranges::find(PANELS, category, &FairyPanel::category);
    return found == std::end(PANELS) ? nullptr : found;
}
}  // namespace

void DressUpFairyGirl::Initialize() {
    skinController->SetSkinWithClothes();
    startAnimations->StartAnimations([this] { GoIdle(); });
}

void DressUpFairyGirl::ApplyClothes(DressUpCategoryType category, const DressUpDataFairyGirl& data) {
    skinController->AddClothesToCurrentSkin(data, true);
    if (categoryEffects) categoryEffects->PlayClothesEffect(data.category);
    const FairyPanel* panel = FairyPanelOf(category);
    // A category without a row still gets its item, with the hair colour reaction. `TakeOff` does
    // nothing for such a category, so a panel whose items can be removed needs a row.
    React(panel ? panel->reactions : FairyGirlAnimationBundleName::HairColorReactions);
}

void DressUpFairyGirl::TakeOff(DressUpCategoryType category) {
    if (const FairyPanel* panel = FairyPanelOf(category))
        skinController->RemoveCategoryClothesFromCurrentSkin(panel->kind, panel->attachments);
}

void DressUpFairyGirl::OnPointerDown(const PointerEvent&) {
    React(FairyGirlAnimationBundleName::ActivityIdleClickReactions);
}

// Each reaction, whether to clothes or to a tap, leads back to idling through this callback.
void DressUpFairyGirl::React(FairyGirlAnimationBundleName bundle) {
    animations->PlayRandomInBundle(bundle, [this] { GoIdle(); });
}

void DressUpFairyGirl::GoIdle() {
    animations->PlayRandomInBundle(FairyGirlAnimationBundleName::IdlesOnGround, true);
}
