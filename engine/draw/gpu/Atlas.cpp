#include "engine/draw/gpu/Atlas.h"

#include <GLES3/gl3.h>

#include <utility>
#include <vector>

#include "engine/draw/Graphics.h"
#include "engine/draw/gpu/SecondContext.h"
#include "engine/draw/gpu/Shelves.h"
#include "engine/system/Background.h"

static constexpr int LEVELS = PictureLevels::COUNT;
// The sides of images in the atlas are multiples of this length, so that two images never share a pixel of a mipmap.
static constexpr int GRAIN = AtlasPlace::MARGIN;

struct AtlasPages {
    AtlasPages(int count, int side) : side(side), shelves(count, Shelves(side)) {
        glGenTextures(1, &name);
        glBindTexture(GL_TEXTURE_2D_ARRAY, name);
        glTexStorage3D(GL_TEXTURE_2D_ARRAY, LEVELS, GL_RGBA8, side, side, count);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }
    ~AtlasPages() {
        if (IsAlive()) glDeleteTextures(1, &name);
    }
    bool IsAlive() const { return Graphics::IsOpen() && openingNumber == Graphics::OpeningNumber(); }
    bool Has(int pages, int leastSide) const { return IsAlive() && std::ssize(shelves) >= pages && side >= leastSide; }

    const int side;
    std::vector<Shelves> shelves;  // one for each page
    uint32_t name = 0;
    const int openingNumber = Graphics::OpeningNumber();
};

// The current atlas, and a larger one that another thread may be creating. Tests that start the game repeatedly keep
// them. They are never destroyed, because the graphics driver may be unloaded before static destructors run.
static auto& atlas = *new std::shared_ptr<AtlasPages>;
static auto& ordered = *new Work<std::shared_ptr<AtlasPages>>;

int AtlasPlace::WithMargin(int length) {
    return (length + 2 * MARGIN + GRAIN - 1) / GRAIN * GRAIN;
}

void AtlasPlace::Order(int pages, int side) {
    if (ordered || (atlas && atlas->Has(pages, side))) return;
    ordered = Background::Run("atlas", [=] {
        std::shared_ptr<AtlasPages> made;
        SecondContext::Use([&] { made = std::make_shared<AtlasPages>(pages, side); });
        return made;
    });
}

bool AtlasPlace::Provide(int pages, int side) {
    const auto isEnough = [=] { return atlas && atlas->Has(pages, side); };
    if (isEnough()) return false;
    if (ordered) atlas = std::move(std::exchange(ordered, {}).Wait());
    if (isEnough()) return true;
    atlas.reset();  // free the old atlas first, to save memory
    atlas = std::make_shared<AtlasPages>(pages, side);
    return true;
}

std::unique_ptr<AtlasPlace> AtlasPlace::Take(const PictureLevels& picture) {
    if (!atlas || !atlas->IsAlive()) return nullptr;
    const glm::ivec2 size{WithMargin(picture.width), WithMargin(picture.height)};
    for (int page = 0; page < std::ssize(atlas->shelves); page++) {
        const std::optional<glm::ivec2> corner = atlas->shelves[page].Take(size);
        if (!corner) continue;
        glBindTexture(GL_TEXTURE_2D_ARRAY, atlas->name);
        for (int level = 0; level < LEVELS; level++)
            glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, corner->x >> level, corner->y >> level, page, size.x >> level,
                            size.y >> level, 1, GL_RGBA, GL_UNSIGNED_BYTE, picture.levels[level].data());
        auto place = std::make_unique<AtlasPlace>();
        place->pages = atlas;
        place->page = page;
        place->corner = *corner;
        place->area = picture.Area(*corner, glm::ivec2(atlas->side));
        return place;
    }
    return nullptr;
}

AtlasPlace::~AtlasPlace() {
    if (const auto own = pages.lock()) own->shelves[page].GiveBack(corner);
}

bool AtlasPlace::IsAlive() const {
    return !pages.expired() && atlas->IsAlive();
}

uint32_t AtlasPlace::OnGpu() {
    return atlas->name;
}
