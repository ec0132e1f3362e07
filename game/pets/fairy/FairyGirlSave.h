// Saves where the fairy girl is and what she is doing, for the player's next visit.
#pragma once

#include "sdk/core/save/SavedKey.h"

// Saved games contain these numbers, so they must not change.
// clang-format off
enum class FairyGirlState {
    IdleInAir, IdleOnGround, Dragging, InPod, InToy, Eating, TakingOff, Flying, Landing, GreetingPlayer, IdleAtHome,
    Dancing, Walking, EquippingToy, InteractWithUnicorn, WaitingForAnimal, InertiaSlowingDown,
};
// clang-format on

struct FairyGirlSaveData {
    Vector3 position{0};
    FairyGirlState state = FairyGirlState::IdleOnGround;
    RECORD(position, state)
};

class FairyGirlSave {
public:
    static constexpr SavedKey<FairyGirlSaveData> SAVE_KEY{"FairyGirlSave"};

    static FairyGirlSaveData Load() { return AtRest(SAVE_KEY()); }
    static void Save(const FairyGirlSaveData& data) { SAVE_KEY.Set(AtRest(data)); }

private:
    // Replaces an unfinished action, such as flying or eating, with floating in the air.
    static FairyGirlSaveData AtRest(FairyGirlSaveData data) {
        using enum FairyGirlState;
        if (data.state != IdleOnGround && data.state != IdleAtHome) data.state = IdleInAir;
        return data;
    }
};
