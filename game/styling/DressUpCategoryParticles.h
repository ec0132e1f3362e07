// The particle effect for putting on an item: at the feet for shoes, at the head for a hat.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/styling/ClothesKinds.h"

struct DressUpCategoryParticles {
    DressUpItemType category = DressUpItemType::Null;
    std::vector<Ref<Particles>> particles;
    RECORD(category, particles)

    // Plays the effect of the first entry for this kind of item, if there is one.
    static void Play(const std::vector<DressUpCategoryParticles>& entries, DressUpItemType category) {
        const auto found = std::ranges::find(entries, category, &DressUpCategoryParticles::category);
        if (found == entries.end()) return;
        for (const Ref<Particles>& effect : found->particles)
            if (effect) effect->Play();
    }
};
