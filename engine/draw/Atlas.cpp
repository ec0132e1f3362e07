/*
 * Packs pictures into pages, each of which is one layer of a shared array texture.
 * `AtlasPlace::Take` looks for a slot on the living pages, then calls `makeRoom` and looks again,
 * and only then begins a new page, which takes a free layer or enlarges the texture. After that it
 * uploads the picture's levels. Places own their page jointly: when the last one goes, the page
 * goes too and its layer becomes free.
 */
#include "engine/draw/Atlas.h"

#include <GLES3/gl3.h>

#include <optional>
#include <vector>

#include "engine/draw/CardTexture.h"
#include "engine/draw/Graphics.h"

static constexpr int PAGE = 2048, LARGEST = 1024;
static constexpr int LEVELS = PictureLevels::COUNT;
static constexpr int GRAIN = AtlasPlace::MARGIN;

// The texture that all pages are layers of. It belongs to the card, not to a run.
static struct {
    uint32_t name = 0;
    int card = 0;
    std::vector<bool> taken;
} layers;

static uint32_t MakeLayers(int count) {
    uint32_t name;
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D_ARRAY, name);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, LEVELS, GL_RGBA8, PAGE, PAGE, count);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    return name;
}

static void CopyLayers(uint32_t from, int count, uint32_t to) {
    int drawnInto;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &drawnInto);
    uint32_t reader;
    glGenFramebuffers(1, &reader);
    glBindFramebuffer(GL_FRAMEBUFFER, reader);
    glBindTexture(GL_TEXTURE_2D_ARRAY, to);
    for (int layer = 0; layer < count; layer++)
        for (int level = 0; level < LEVELS; level++) {
            glFramebufferTextureLayer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, from, level, layer);
            glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, layer, 0, 0, PAGE >> level, PAGE >> level);
        }
    glBindFramebuffer(GL_FRAMEBUFFER, drawnInto);
    glDeleteFramebuffers(1, &reader);
}

static int TakeLayer() {
    // After the card was opened anew, the old texture's name means nothing there: it is forgotten,
    // not deleted.
    if (layers.card != Graphics::Card()) layers = {.name = 0, .card = Graphics::Card(), .taken = {}};
    const auto free = std::find(layers.taken.begin(), layers.taken.end(), false);
    const int layer = int(free - layers.taken.begin());
    if (free == layers.taken.end()) {
        // A texture made with `glTexStorage3D` can't grow, so a larger one replaces it. `layer`
        // equals the old number of layers here. The number goes 1, 2, 4, 8, 12: doubled at first,
        // then 4 more each time.
        const int count = layer + std::clamp(layer, 1, 4);
        const uint32_t larger = MakeLayers(count);
        if (layer) CopyLayers(layers.name, layer, larger);
        glDeleteTextures(1, &layers.name);
        layers.name = larger;
        layers.taken.resize(count);
    }
    layers.taken[layer] = true;
    return layer;
}

struct Slot {
    int x, y, width, height;
    bool taken = true;
};

// Slots stand in rows of about their own height; one that was given back is used again for a picture that nearly fills
// it.
class AtlasPage {
public:
    // `TakeLayer` may reset `layers` for a new card, so `card` has to be read after it.
    const int layer = TakeLayer(), card = layers.card;
    std::vector<Slot> slots;

    AtlasPage() = default;
    AtlasPage(const AtlasPage&) = delete;
    ~AtlasPage() {
        // A page from an earlier card must not free a layer of the current texture that happens to
        // have the same number.
        if (IsAlive()) layers.taken[layer] = false;
    }
    bool IsAlive() const { return Graphics::IsOpen() && card == Graphics::Card(); }

    std::optional<int> Take(int width, int height) {
        for (size_t i = 0; i < slots.size(); i++) {
            Slot& slot = slots[i];
            if (slot.taken || slot.width < width || slot.height < height) continue;
            // Leaves large slots to larger pictures: one of 64 by 64 may use a slot of at most
            // 8192 pixels in area, twice its own.
            if (slot.width * slot.height > 2 * width * height) continue;
            slot.taken = true;
            return int(i);
        }
        const auto suits = [&](const Row& row) {
            // A row may be somewhat too high. With a grain of 8, a height of 64 accepts rows from
            // 64 to 64 + 16 + 8 = 88.
            return row.end + width <= PAGE && row.height >= height && row.height <= height + height / 4 + GRAIN;
        };
        auto row = std::ranges::find_if(rows, suits);
        if (row == rows.end()) {
            const int top = rows.empty() ? 0 : rows.back().y + rows.back().height;
            if (top + height > PAGE) return {};
            row = rows.insert(rows.end(), {top, height, 0});
        }
        slots.push_back({row->end, row->y, width, row->height});
        row->end += width;
        return int(slots.size()) - 1;
    }

private:
    struct Row {
        int y, height, end;
    };
    std::vector<Row> rows;
};

// A page lives as long as a picture on it does.
static std::vector<std::weak_ptr<AtlasPage>> pages;

int AtlasPlace::WithMargin(int length) {
    // Adds a margin on both sides and rounds up to whole grains: if `MARGIN` is 8, 50 becomes 72.
    // Multiples of the grain keep a slot's position and size exact when they are halved for each
    // level.
    return (length + 2 * MARGIN + GRAIN - 1) / GRAIN * GRAIN;
}

bool AtlasPlace::Fits(int width, int height) {
    return width <= LARGEST && height <= LARGEST;
}

std::unique_ptr<AtlasPlace> AtlasPlace::Take(const PictureLevels& picture, void (*makeRoom)()) {
    const int width = picture.width, height = picture.height;
    const int fullWidth = WithMargin(width), fullHeight = WithMargin(height);
    auto place = std::make_unique<AtlasPlace>();
    const auto findSlot = [&] {
        std::erase_if(pages, [](const auto& page) { return page.expired(); });
        for (const auto& weak : pages) {
            const auto page = weak.lock();
            const std::optional<int> slot = page->IsAlive() ? page->Take(fullWidth, fullHeight) : std::nullopt;
            if (!slot) continue;
            place->page = page;
            place->slot = *slot;
            return true;
        }
        return false;
    };
    if (!findSlot()) makeRoom();
    if (!place->page && !findSlot()) {
        place->page = std::make_shared<AtlasPage>();
        // The result is used unchecked: the picture has to fit an empty page, which callers can
        // ask `Fits` beforehand.
        place->slot = *place->page->Take(fullWidth, fullHeight);
        pages.push_back(place->page);
    }

    const Slot& slot = place->page->slots[place->slot];
    glBindTexture(GL_TEXTURE_2D_ARRAY, layers.name);
    // The levels have to contain the margin: level n is read as `fullWidth >> n` by `fullHeight >>
    // n` pixels.
    for (int level = 0; level < LEVELS; level++)
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, slot.x >> level, slot.y >> level, place->page->layer,
                        fullWidth >> level, fullHeight >> level, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                        picture.levels[level].data());
    place->area = {float(slot.x + MARGIN) / PAGE, float(slot.y + MARGIN) / PAGE, float(width) / PAGE,
                   float(height) / PAGE};
    return place;
}

AtlasPlace::~AtlasPlace() {
    if (page) page->slots[slot].taken = false;
}

bool AtlasPlace::IsAlive() const {
    return page->IsAlive();
}
int AtlasPlace::Page() const {
    return page->layer;
}
uint32_t AtlasPlace::OnCard() {
    // The name changes when the texture grows, so ask for it again instead of keeping it.
    return layers.name;
}
