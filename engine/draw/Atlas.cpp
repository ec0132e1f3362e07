#include "engine/draw/Atlas.h"

#include <GLES3/gl3.h>

#include <optional>
#include <vector>

#include "engine/draw/CardTexture.h"
#include "engine/draw/Graphics.h"

static constexpr int PAGE = 2048, LARGEST = 1024;
static constexpr int LEVELS = 4;                 // down to an eighth
static constexpr int GRAIN = 1 << (LEVELS - 1);  // a pixel of the smallest copy
static constexpr int MARGIN = GRAIN;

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
    if (layers.card != Graphics::Card()) layers = {.name = 0, .card = Graphics::Card(), .taken = {}};
    const auto free = std::find(layers.taken.begin(), layers.taken.end(), false);
    const int layer = int(free - layers.taken.begin());
    if (free == layers.taken.end()) {
        const uint32_t larger = MakeLayers(std::max(2 * layer, 1));
        if (layer) CopyLayers(layers.name, layer, larger);
        glDeleteTextures(1, &layers.name);
        layers.name = larger;
        layers.taken.resize(std::max(2 * layer, 1));
    }
    layers.taken[layer] = true;
    return layer;
}

struct Slot {
    int x, y, width, height;
    bool taken = true;
};

// Slots stand in rows; one that was given back is used again for a picture that nearly fills it.
class AtlasPage {
public:
    const int layer = TakeLayer(), card = layers.card;
    std::vector<Slot> slots;

    AtlasPage() = default;
    AtlasPage(const AtlasPage&) = delete;
    ~AtlasPage() {
        if (IsAlive()) layers.taken[layer] = false;
    }
    bool IsAlive() const { return Graphics::IsOpen() && card == Graphics::Card(); }

    std::optional<int> Take(int width, int height) {
        for (size_t i = 0; i < slots.size(); i++) {
            Slot& slot = slots[i];
            if (slot.taken || slot.width < width || slot.height < height) continue;
            if (slot.width * slot.height > 2 * width * height) continue;
            slot.taken = true;
            return int(i);
        }
        if (rowEnd + width > PAGE) {
            rowStart += rowHeight;
            rowEnd = rowHeight = 0;
        }
        if (rowStart + height > PAGE) return {};
        slots.push_back({rowEnd, rowStart, width, height});
        rowEnd += width;
        rowHeight = std::max(rowHeight, height);
        return int(slots.size()) - 1;
    }

private:
    int rowStart = 0, rowHeight = 0, rowEnd = 0;
};

// A page lives as long as a picture on it does.
static std::vector<std::weak_ptr<AtlasPage>> pages;

static int WithMargin(int length) {
    return (length + 2 * MARGIN + GRAIN - 1) / GRAIN * GRAIN;
}

static std::vector<Pixel> HalfAsLarge(const std::vector<Pixel>& pixels, int width, int height) {
    std::vector<Pixel> half(size_t(width / 2) * (height / 2));
    for (int y = 0; y < height / 2; y++) {
        const Pixel* row = &pixels[size_t(2 * y) * width];
        for (int x = 0; x < width / 2; x++) {
            const Pixel &a = row[2 * x], &b = row[2 * x + 1], &c = row[2 * x + width], &d = row[2 * x + 1 + width];
            const auto mean = [](int sum) { return uint8_t((sum + 2) / 4); };
            half[size_t(y) * (width / 2) + x] = {mean(a.r + b.r + c.r + d.r), mean(a.g + b.g + c.g + d.g),
                                                 mean(a.b + b.b + c.b + d.b), mean(a.a + b.a + c.a + d.a)};
        }
    }
    return half;
}

bool AtlasPlace::Fits(int width, int height) {
    return width <= LARGEST && height <= LARGEST;
}

std::unique_ptr<AtlasPlace> AtlasPlace::Take(int width, int height, std::span<const Pixel> pixels) {
    int fullWidth = WithMargin(width), fullHeight = WithMargin(height);
    auto place = std::make_unique<AtlasPlace>();
    std::erase_if(pages, [](const auto& page) { return page.expired(); });
    for (const auto& weak : pages) {
        const auto page = weak.lock();
        const std::optional<int> slot = page->IsAlive() ? page->Take(fullWidth, fullHeight) : std::nullopt;
        if (!slot) continue;
        place->page = page;
        place->slot = *slot;
        break;
    }
    if (!place->page) {
        place->page = std::make_shared<AtlasPage>();
        place->slot = *place->page->Take(fullWidth, fullHeight);
        pages.push_back(place->page);
    }

    const Slot& slot = place->page->slots[place->slot];
    std::vector<Pixel> framed(size_t(fullWidth) * fullHeight);
    for (int y = 0; y < fullHeight; y++) {
        const Pixel* row = &pixels[size_t(std::clamp(y - MARGIN, 0, height - 1)) * width];
        for (int x = 0; x < fullWidth; x++)
            framed[size_t(y) * fullWidth + x] = row[std::clamp(x - MARGIN, 0, width - 1)];
    }
    framed = Premultiplied(std::move(framed));
    glBindTexture(GL_TEXTURE_2D_ARRAY, layers.name);
    for (int level = 0; level < LEVELS; level++) {
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, slot.x >> level, slot.y >> level, place->page->layer, fullWidth,
                        fullHeight, 1, GL_RGBA, GL_UNSIGNED_BYTE, framed.data());
        framed = HalfAsLarge(framed, fullWidth, fullHeight);
        fullWidth /= 2;
        fullHeight /= 2;
    }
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
    return layers.name;
}
