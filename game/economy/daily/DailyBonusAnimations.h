// The egg above the daily bonus board. It breaks into seven pieces on the first day, and each claimed bonus puts one
// piece back.
#pragma once

#include "game/world/figures/AnimationTable.h"

// clang-format off
enum class DailyBonusEggAnimations {
    AppearAndShatter, PartAppear1, PartAppear2, PartAppear3, PartAppear4, PartAppear5, PartAppear6, PartAppear7,
    BindingComplete, RemoveCracks,
};
// clang-format on

class DailyBonusEggAnimationsUI : public AnimationTable<DailyBonusEggAnimations> {
public:
    std::string appearAndShatter, partAppear1, partAppear2, partAppear3, partAppear4, partAppear5, partAppear6,
        partAppear7, completeBind, noCracks;
    AUTHORED(AnimationTable, appearAndShatter, partAppear1, partAppear2, partAppear3, partAppear4, partAppear5,
             partAppear6, partAppear7, completeBind, noCracks)

    TrackClip GetAnimation(DailyBonusEggAnimations name, int = -1) override;
};

class DailyBonusAnimations : public Component {
public:
    Needed<DailyBonusEggAnimationsUI> animations;
    AUTHORED(Component, animations)

    // Shows the egg with this number of pieces, from 0 to 7.
    void InitEggAnimation(int parts);
    void TryShowExplodingEgg();  // shows how the egg breaks; does nothing if a piece has already been put back
    void GlueUpEgg();
    void ShowCompletedEgg();
    // Puts the piece with this number, from 1 to 7, back into the egg, then calls the function.
    void ClaimPart(int part, std::function<void()> callback);
    void Hide(float duration);

private:
    std::optional<int> parts;  // empty before `InitEggAnimation`
};
