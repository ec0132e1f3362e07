/*
 * Caches rendered letters in shared texture pages. `Find` rounds the height and outline, looks the
 * letter up and, if it is new, has the font draw it and `Sheet` pack it. Packing fills rows, then
 * pages, and never moves a letter. `BeginAnew` empties the cache, which invalidates all letters
 * that `Find` has returned.
 */
#include "engine/draw/text/LetterSheet.h"

#include <bit>
#include <cmath>
#include <map>
#include <unordered_map>
#include <vector>

#include "engine/system/PerRun.h"

namespace {

constexpr int PAGE_SIZE = 512;
constexpr int LEAST_HEIGHT = 8, GREATEST_HEIGHT = 256;

// Rounds the letter height up, so that a growing label can reuse its bitmaps. Small letters are rounded less, to stay
// sharp.
int DrawnHeight(float pixels) {
    constexpr int LARGE = 64;
    const int wanted = std::clamp(int(std::ceil(pixels)), LEAST_HEIGHT, GREATEST_HEIGHT);
    // Steps grow with the height: 41 is rounded up in steps of 4 to 44, and 100 in steps of 32 to
    // 128. The result never exceeds 256, since that is itself a multiple of its step.
    const int step = int(std::bit_floor(unsigned(wanted))) / (wanted > LARGE ? 2 : 8);
    return (wanted + step - 1) / step * step;
}

std::shared_ptr<Texture> NewPage() {
    return std::make_shared<Texture>(PAGE_SIZE, PAGE_SIZE, TextureFormat::Alpha);
}

// Pages with letters in rows from left to right. A row is as high as its highest letter.
struct Sheet {
    // For each font: the letters by character, height and outline.
    std::map<std::shared_ptr<const Font>, std::unordered_map<uint64_t, LetterSheet::Letter>> fonts;
    // Owns the textures to which the letters' `page` pointers refer.
    std::vector<std::shared_ptr<Texture>> pages;
    size_t usedPages = 0;
    int x = 0, y = 0, rowHeight = 0;

    void MakeRoom(int width, int height) {
        if (x + width > PAGE_SIZE) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        if (usedPages == 0 || y + height > PAGE_SIZE) {
            // Takes a page prepared by `BeginAnew` if one is left, else creates one.
            if (++usedPages > pages.size()) pages.push_back(NewPage());
            x = y = rowHeight = 0;
        }
        rowHeight = std::max(rowHeight, height);
    }

    // Adds a transparent pixel on all sides, which texture filtering needs.
    LetterSheet::Letter Add(const LetterPicture& picture, int height) {
        // Spaces, failed drawings and letters too large for a page get a null `page`, and `Find`
        // caches that too.
        if (picture.width == 0 || picture.width + 2 > PAGE_SIZE || picture.height + 2 > PAGE_SIZE) return {};
        const int width = picture.width + 2, rows = picture.height + 2;
        MakeRoom(width, rows);
        Texture& current = *pages[usedPages - 1];
        // Picture rows run downwards but texture rows upwards, so row 0 goes to the top. Pixels
        // without coverage are skipped, which requires the page to be clear beforehand.
        for (int row = 0; row < picture.height; row++)
            for (int column = 0; column < picture.width; column++)
                if (const uint8_t coverage = picture.coverage[row * picture.width + column])
                    current.SetPixel(x + 1 + column, y + picture.height - row, WHITE.WithAlpha(float(coverage) / 255));
        const float page = PAGE_SIZE, scale = 1 / float(height);
        // `area` includes the margin. At height 40, a 20 by 30 picture with its corner at (2, 30)
        // gives x 0.025, y -0.025, width 0.55 and height 0.8.
        const LetterSheet::Letter letter{&current,
                                         {float(x) / page, float(y) / page, float(width) / page, float(rows) / page},
                                         {(picture.corner.x - 1) * scale, (picture.corner.y + 1 - float(rows)) * scale,
                                          float(width) * scale, float(rows) * scale}};
        x += width;
        return letter;
    }
};

PerRun<Sheet> sheet;

}  // namespace

const LetterSheet::Letter& LetterSheet::Find(const std::shared_ptr<const Font>& font, char32_t letter, float pixels,
                                             float outline) {
    const int height = DrawnHeight(pixels);
    // Outlines are rounded to 1/128 of the letter height, so that nearly equal ones share a
    // bitmap: 0.1 becomes 13/128.
    const int outlineSteps = int(std::lround(outline * 128));
    // The height is at most 256 and fits its 16 bits. The outline must stay below 65536 steps, or
    // it would run into them.
    const uint64_t key = uint64_t(letter) << 32 | uint64_t(height) << 16 | uint64_t(outlineSteps);
    const auto [found, isNew] = sheet->fonts[font].try_emplace(key);
    if (isNew) found->second = sheet->Add(font->Draw(letter, height, float(outlineSteps) / 128), height);
    return found->second;
}

void LetterSheet::BeginAnew() {
    constexpr size_t READY_PAGES = 3;
    sheet->fonts.clear();
    sheet->pages.resize(READY_PAGES);
    for (size_t i = 0; i < READY_PAGES; i++) {
        std::shared_ptr<Texture>& page = sheet->pages[i];
        if (!page) page = NewPage();
        // Only pages that have held letters need clearing.
        if (i < sheet->usedPages) page->Fill(CLEAR);
        page->OnGpu();
    }
    // Makes the next `MakeRoom` start on the first page and reset the position there.
    sheet->usedPages = 0;
}
