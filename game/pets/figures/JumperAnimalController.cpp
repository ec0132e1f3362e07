/*
 * Init shows the figure whose category matches the pet, hides the others and keeps the match in
 * `currentAnimations`, to which both play functions pass their calls.
 */
#include "game/pets/figures/JumperAnimalController.h"

#include "engine/system/Log.h"
#include "game/pets/AnimalData.h"
#include "game/styling/UnicornSkinController.h"

void JumperAnimalController::Init(UnicornTypes unicornType) {
    unicornCategory = AnimalData::GetUnicornCategoryFromUnicornType(unicornType);
    // Cleared first, so that a category without a figure leaves null and later play calls do
    // nothing, instead of driving the figure of an earlier pet.
    currentAnimations = nullptr;
    for (const auto& [category, animations] : unicorns) {
        animations->Object()->SetShown(category == unicornCategory);
        if (category == unicornCategory) currentAnimations = animations;
    }
    if (!currentAnimations)
        return Log::Error("Animations for " + std::string(NameOf(unicornCategory)) + " weren't found.");

    currentAnimations->TryPlayCustomAnimation(unicornType);
    currentAnimations->InitParticles(unicornType);
    // Without clothes the skin is set by name directly on the figure, and the skin controller
    // isn't involved.
    if (!loadClothes) return currentAnimations->SetSkinName(AnimalData::GetUnicornSkinNameByType(unicornType));
    if (auto* skin = currentAnimations->Get<UnicornSkinController>()) {
        skin->Initialize();
        skin->SetSkinWithClothes(unicornType);
    }
}

void JumperAnimalController::PlayAnimation(ZumbleAnimation anim, bool loop, Direction dir) {
    if (!currentAnimations) return;
    currentAnimations->PlayAnimation(anim, loop, dir);
    // The wings get the same `loop` and `dir` as the body.
    if (unicornCategory == UnicornCategory::Flying)
        currentAnimations->PlayAnimation(ZumbleAnimation::WingIdle, loop, dir);
}

void JumperAnimalController::PlayAnimation(ZumbleAnimation anim, std::function<void()> callback) {
    if (currentAnimations) currentAnimations->PlayAnimation(anim, int(AnimationTrack::Body), std::move(callback));
}
