// The particle effects that are played when a pet puts on an item, for example at the feet for shoes.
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
