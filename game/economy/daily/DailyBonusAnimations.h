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
    void TryShowExplodingEgg();  // has no effect if the player has ever claimed a daily bonus
    void GlueUpEgg();
    void ShowCompletedEgg();
    // Plays the animation in which a piece returns to the broken egg. `part` is the piece's number, from 1 to 7.
    void ClaimPart(int part, std::function<void()> callback);
    void Hide(float duration);

private:
    std::optional<int> parts;  // how many pieces of the broken egg are back in place; empty before `InitEggAnimation`
};
