// Which test the player takes part in. None, as long as no configuration offers one.
#pragma once

#include "engine/system/PerRun.h"

struct ABAssignment {
    int state = 0;
    int variantId = 0;
};

class ABTesting {
public:
    static constexpr int STATE_DISABLED = 0, STATE_INITIALIZING = 1, STATE_ENABLED = 2;

    static int State() { return assignment->state; }
    static int VariantId() { return assignment->variantId; }

    // For those who try out a variant.
    static void Assign(int variantId) { assignment = ABAssignment{STATE_ENABLED, variantId}; }

private:
    static inline PerRun<ABAssignment> assignment{ABAssignment()};
};
