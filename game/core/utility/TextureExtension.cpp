#include "game/core/utility/TextureExtension.h"

#include <bit>
#include <cstring>

// Marks the pixels that the flood fill may still colour: the "open" pixels. A margin of closed pixels around the image
// makes checks for its edges unnecessary.
class OpenPixels {
public:
    template <class IsOpen>
    OpenPixels(const Texture& texture, std::span<const Pixel> pixels, IsOpen isOpen)
        : width(texture.Width()), stride(width + 2), open(size_t(stride) * (texture.Height() + 2)) {
        for (int y = 0; y < texture.Height(); y++) {
            const Pixel* from = &pixels[size_t(y) * width];
            std::transform(from, from + width, &open[IndexOf(0, y)], isOpen);
        }
    }

    // Flood fill from (x, y). Calls `fillPiece` for each filled piece of a row, with its first pixel and its length.
    template <class FillPiece>
    void Fill(int x, int y, FillPiece fillPiece) {
        std::vector<size_t> waiting{IndexOf(x, y)};
        while (!waiting.empty()) {
            const size_t index = waiting.back();
            waiting.pop_back();
            if (!open[index]) continue;
            size_t first = index;
            while (open[first - 1]) first--;
            const size_t end = Find(false, index, open.size());
            std::fill(&open[first], &open[end], false);
            fillPiece(PixelAt(first), end - first);
            AddPieces(first - stride, end - stride, waiting);
            AddPieces(first + stride, end + stride, waiting);
        }
    }

private:
    size_t IndexOf(int x, int y) const { return size_t(y + 1) * stride + x + 1; }
    size_t PixelAt(size_t index) const { return (index / stride - 1) * width + index % stride - 1; }

    // Searches a part of a row, from `index` to `end`, for pixels that aren't filled yet. Adds the first pixel of each
    // continuous piece to `waiting`, so that the piece is filled later.
    void AddPieces(size_t index, size_t end, std::vector<size_t>& waiting) const {
        for (index = Find(true, index, end); index < end; index = Find(true, Find(false, index, end), end))
            waiting.push_back(index);
    }
    size_t Find(bool isOpen, size_t index, size_t end) const {
        const void* found = std::memchr(&open[index], isOpen, end - index);
        return found ? size_t(static_cast<const uint8_t*>(found) - open.data()) : end;
    }

    int width, stride;
    std::vector<uint8_t> open;
};

template <class IsOpen>
static void Fill(Texture& texture, int x, int y, const Color& color, IsOpen isOpen) {
    std::vector<Pixel> pixels = texture.GetPixels();
    OpenPixels(texture, pixels, isOpen).Fill(x, y, [&, fill = Pixel::From(color)](size_t first, size_t count) {
        std::fill_n(&pixels[first], count, fill);
    });
    texture.SetPixels(pixels);
}

static uint32_t Bits(Pixel pixel) {
    return std::bit_cast<uint32_t>(pixel);
}

static bool IsWithin(const Texture& texture, int x, int y) {
    return x >= 0 && y >= 0 && x < texture.Width() && y < texture.Height();
}

void TextureExtension::FloodFillArea(Texture& texture, int x, int y, const Color& fillColor) {
    if (!IsWithin(texture, x, y)) return;
    const uint32_t old = Bits(Pixel::From(texture.GetPixel(x, y)));
    if (old != Bits(Pixel::From(fillColor)))
        Fill(texture, x, y, fillColor, [old](Pixel pixel) { return Bits(pixel) == old; });
}

void TextureExtension::FloodFillBorder(Texture& texture, int x, int y, const Color& fillColor,
                                       const Color& borderColor) {
    if (!IsWithin(texture, x, y)) return;
    const uint32_t border = Bits(Pixel::From(borderColor));
    // If the player taps a border line, fill the area to its left.
    if (x > 0 && Bits(Pixel::From(texture.GetPixel(x, y))) == border) x--;
    Fill(texture, x, y, fillColor, [border](Pixel pixel) { return Bits(pixel) != border; });
}
