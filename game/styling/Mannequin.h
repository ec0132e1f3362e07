// The golden figure that shows one piece of clothing and strikes a pose.
#pragma once

#include "game/styling/Clothes.h"
#include "game/styling/DressUpCategoryParticles.h"
#include "game/world/figures/ArcadeAnimations.h"

class MannequinSkinController : public Component {
public:
    static constexpr std::string_view MANNEQUIN_SKIN = "tallSkins/goldenMannequin";

    Needed<MannequinAnimations> mannequinAnims;
    std::vector<DressUpCategoryParticles> particles;
    AUTHORED(Component, mannequinAnims, particles)

    void Initialize();  // called by `OnStart`; does nothing if the mannequin is already dressed
    void ResetSkin() { Wear({}); }
    // Shows this item instead of the previous one, and plays a random pose.
    void SetMannequinSkin(const DressUpData& data);
    void PlayParticles(DressUpItemType category) { DressUpCategoryParticles::Play(particles, category); }

protected:
    void OnStart() override { Initialize(); }

private:
    void Wear(const std::vector<ClothesItem>& pieces);

    bool initializationDone = false;
};
