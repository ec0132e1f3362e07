// The sparkles that go with putting on a kind of thing: at the feet for shoes, at the head for a hat.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/styling/ClothesKinds.h"

struct DressUpCategoryParticles {
    DressUpItemType category = DressUpItemType::Null;
    std::vector<Ref<Particles>> particles;
    RECORD(category, particles)

    // Those of the first entry for this kind, if there is one.
    static void Play(const std::vector<DressUpCategoryParticles>& entries, DressUpItemType category) {
        const auto found = std::ranges::find(entries, category, &DressUpCategoryParticles::category);
        if (found == entries.end()) return;
        for (const Ref<Particles>& effect : found->particles)
            if (effect) effect->Play();
    }
};
