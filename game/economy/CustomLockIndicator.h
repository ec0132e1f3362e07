// Base class of components that show whether an item is locked, unlocked or partly unlocked.
#pragma once

#include "engine/scene/Component.h"

class CustomLockIndicator : public Component {
public:
    AUTHORED(Component)

    virtual void ShowLocked() = 0;
    virtual void ShowUnlocked() = 0;
    virtual void ShowPartiallyUnlocked(float progress) = 0;  // from 0 to 1
    OPERATIONS(ShowLocked, ShowUnlocked, ShowPartiallyUnlocked)
};
