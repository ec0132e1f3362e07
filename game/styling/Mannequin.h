// The golden pet that shows one thing to wear at a time, and strikes a pose for it. Nothing of it is saved.
// templates/Pets/Mannequin is one.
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

    void Initialize();  // once; at the start if nobody has called it before
    void ResetSkin() { Wear({}); }
    // In place of what it wore.
    void SetMannequinSkin(const DressUpData& data);
    void PlayParticles(DressUpItemType category) { DressUpCategoryParticles::Play(particles, category); }

protected:
    void OnStart() override { Initialize(); }

private:
    void Wear(const std::vector<ClothesItem>& pieces);

    bool initializationDone = false;
};
