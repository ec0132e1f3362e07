/*
 * Switches a portrait to another pet by showing the one figure of its category, then setting its
 * skin, clothes and looped animations in that order.
 */
#include "game/pets/figures/UISkeletonController.h"

#include "game/pets/AnimalData.h"
#include "game/styling/UnicornSkinController.h"

void UISkeletonController::Init(UnicornTypes type) {
    // Starts as `None`, so a first call with `None` also ends here and leaves the figures as they
    // are.
    if (std::exchange(unicornType, type) == type) return;
    const UnicornCategory category = AnimalData::GetUnicornCategoryFromUnicornType(type);
    // For the type `None`, which has no category, hide all figures.
    const size_t shown = category == UnicornCategory::Null ? skeletons.size() : size_t(category);
    for (size_t i = 0; i < skeletons.size(); i++) skeletons[i]->Object()->SetShown(i == shown);
    if (shown >= skeletons.size()) return;

    FigureAnimator& figure = *skeletons[shown];
    figure.SetSkeleton(figure.Skeleton()->skeleton, AnimalData::GetUnicornSkinNameByType(type));
    auto* pet = figure.Get<UnicornFigureUI>();
    auto* skin = figure.Get<UnicornSkinController>();
    if (!pet || !skin) return;
    skin->SetSkinWithClothes(type);
    // A small pet skips the entries for the wings track.
    for (const auto& [anim, track] : animations)
        if (track != AnimationTrack::Wings || category != UnicornCategory::Small)
            pet->PlayAnimation(anim, true, int(track));
}
