// The egg over the daily bonus board. It shatters on the first day, and each claim puts one of seven pieces back.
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

    // With so many pieces in it, from 0 to 7.
    void InitEggAnimation(int parts);
    void TryShowExplodingEgg();  // only while it has no piece
    void GlueUpEgg();
    void ShowCompletedEgg();
    // Calls back when the piece, from 1 to 7, is in its place.
    void ClaimPart(int part, std::function<void()> callback);
    void Hide(float duration);

private:
    std::optional<int> parts;  // none before it is initialised
};
