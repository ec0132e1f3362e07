// What a pet wears, on its figure in the world. So far: the plain skin of its type.
#pragma once

#include "game/pets/figures/UnicornAnimations.h"

class UnicornSkinController : public Component {
public:
    Ref<UnicornAnimations> skeletonAnimation;  // none: the one on this object
    bool autoloadSkin = false;                 // dresses by itself, as this type:
    UnicornTypes autoloadUnicornType = UnicornTypes::None;
    AUTHORED(Component, skeletonAnimation, autoloadSkin, autoloadUnicornType)

    void Initialize();  // once; at the start if nobody has called it before
    void SetSkin(UnicornTypes unicornType);
    UnicornTypes CurrentUnicornType() const { return currentUnicornType; }
    UnicornAnimations* Animations();

protected:
    void OnStart() override { Initialize(); }

private:
    bool initializationDone = false;
    UnicornTypes currentUnicornType = UnicornTypes::None;
};
