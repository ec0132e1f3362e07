/*
 * Opens font files with FreeType, measures their letters and renders them to bitmaps. Fonts are
 * created in `Open`, which shares one FreeType library and a lock with the destructor of `Face`.
 * `Width` and `Draw` both choose the face through `With`, so a letter from the fallback font is
 * measured and drawn with the same face.
 */
#include "engine/draw/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <cmath>
#include <map>
#include <mutex>

#include "engine/scene/Assets.h"

namespace {

// FreeType's library object isn't thread-safe while fonts are opened and closed.
std::mutex libraryLock;

FT_Library Library() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

// FreeType uses units of 1/64 pixel.
constexpr float SUBPIXELS = 64;

// Returns all pixels of the hole around the pixel `first`, such as the inside of an "o". Returns none if the letter
// doesn't enclose that pixel.
std::vector<int> HoleAt(int first, const LetterPicture& picture, std::vector<bool>& isVisited) {
    // Both the result and the queue of the flood fill: the loop below visits the neighbours of
    // pixels that are appended while it runs.
    std::vector<int> hole;
    bool isOpen = false;
    const auto visit = [&](int x, int y) {
        const int at = y * picture.width + x;
        // The bounds must be checked before `at` is used: in a picture 10 wide, x = -1 in row 2
        // gives 19, a pixel of row 1. The fill goes on after it has met the edge, so that the
        // whole open area is marked as visited. Otherwise a later call could take the rest of it
        // for a hole.
        if (x < 0 || y < 0 || x >= picture.width || y >= picture.height) {
            isOpen = true;
        } else if (picture.coverage[at] < 255 && !isVisited[at]) {
            isVisited[at] = true;
            hole.push_back(at);
        }
    };
    visit(first % picture.width, first / picture.width);
    for (size_t i = 0; i < hole.size(); i++) {
        const int x = hole[i] % picture.width, y = hole[i] / picture.width;
        for (const int step : {-1, 1}) {
            visit(x + step, y);
            visit(x, y + step);
        }
    }
    return isOpen ? std::vector<int>() : hole;
}

// Closes tiny holes in a thick outline. FreeType leaves such a hole where the outline is thicker than the space inside
// a letter such as "e".
void ClosePinholes(LetterPicture& picture, float thickness) {
    std::vector<bool> isVisited(picture.coverage.size());
    for (int at = 0; at < std::ssize(picture.coverage); at++) {
        if (picture.coverage[at] == 255 || isVisited[at]) continue;
        // The limit is an area in pixels: an outline 4 pixels thick closes holes of up to 16
        // pixels. An open area comes back empty and changes nothing.
        if (const std::vector<int> hole = HoleAt(at, picture, isVisited); float(hole.size()) <= thickness * thickness)
            for (const int pixel : hole) picture.coverage[pixel] = 255;
    }
}

}  // namespace

struct Font::Face {
    FT_Face face = nullptr;
    mutable std::map<char32_t, float> widths;

    ~Face() {
        std::lock_guard lock(libraryLock);
        FT_Done_Face(face);
    }
    // Converts to letter heights: 600 units of a font with 1000 units per em are 0.6.
    float Part(FT_Long designUnits) const { return float(designUnits) / float(face->units_per_EM); }
    const Face& With(char32_t letter) const;
};

// Returns the font that draws the letter: this one, or the fallback font if only that contains the letter.
const Font::Face& Font::Face::With(char32_t letter) const {
    // Index 0 means that the font lacks the letter. The first missing letter opens the fallback
    // font, which takes `libraryLock`, so this method must not be called while that lock is held.
    if (FT_Get_Char_Index(face, letter)) return *this;
    // A bold font, so that the letters look similar to those of the default font.
    static const std::shared_ptr<Font> fallback = Open("/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf");
    // If neither font has the letter, this font draws its sign for missing letters.
    return fallback && FT_Get_Char_Index(fallback->face->face, letter) ? *fallback->face : *this;
}

std::shared_ptr<Font> Font::Find(std::string_view name) {
    const bool isThere = !name.empty() && Assets::Exists(std::string(FOLDER) + "/" + std::string(name) + ".ttf");
    return Assets::Load<Font>(isThere ? name : HOUSE_FONT);
}

std::shared_ptr<Font> Font::FromFile(const std::string& path) {
    return Open(Assets::Folder() + "/" + path + ".ttf");
}

std::shared_ptr<Font> Font::Open(const std::string& file) {
    std::lock_guard lock(libraryLock);
    FT_Face opened = nullptr;
    if (FT_New_Face(Library(), file.c_str(), 0, &opened)) return nullptr;
    // Fonts that contain only bitmaps are refused, since widths and outlines need scalable
    // letters.
    if (!FT_IS_SCALABLE(opened)) {
        // Closed directly because the lock is already held; the destructor of `Face` would lock it
        // a second time.
        FT_Done_Face(opened);
        return nullptr;
    }
    auto face = std::make_unique<Face>();
    face->face = opened;
    return std::shared_ptr<Font>(new Font(std::move(face)));
}

Font::Font(std::unique_ptr<Face> face) : face(std::move(face)) {}
// Defined here because deleting `face` needs the complete type `Face`.
Font::~Font() = default;

float Font::Width(char32_t letter) const {
    // The new entry starts as 0, which stays cached if the letter can't be loaded.
    const auto [known, isNew] = face->widths.try_emplace(letter, 0.f);
    if (!isNew) return known->second;
    const Face& drawn = face->With(letter);
    // Unscaled loading gives design units, independent of the pixel size that `Draw` has set. They
    // are converted by the face that has the letter, as the fallback font may have another em
    // size.
    if (!FT_Load_Char(drawn.face, letter, FT_LOAD_NO_SCALE)) known->second = drawn.Part(drawn.face->glyph->advance.x);
    return known->second;
}

float Font::Ascent() const {
    return face->Part(face->face->ascender);
}
float Font::Descent() const {
    // FreeType gives the descender as a negative number for fonts that reach below the baseline.
    return -face->Part(face->face->descender);
}
float Font::LineHeight() const {
    return face->Part(face->face->height);
}

LetterPicture Font::Draw(char32_t letter, int height, float outline) const {
    const FT_Face drawn = face->With(letter).face;
    FT_Set_Pixel_Sizes(drawn, 0, FT_UInt(height));
    FT_Glyph glyph = nullptr;
    // Without hinting, the shapes stay in proportion to the unscaled widths. Embedded bitmaps are
    // refused because the stroker needs an outline.
    if (FT_Load_Char(drawn, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
    if (FT_Get_Glyph(drawn->glyph, &glyph)) return {};
    if (outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(Library(), &stroker);
        // The radius is in 1/64 pixel: 0.1 at height 40 is 4 pixels, or 256.
        FT_Stroker_Set(stroker, FT_Fixed(std::lround(outline * float(height) * SUBPIXELS)), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        // Keeps only the outer border, so the result is a thickened, filled letter rather than a
        // ring. The original glyph is freed and replaced.
        FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    LetterPicture picture;
    if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        const auto rendered = FT_BitmapGlyph(glyph);
        const FT_Bitmap& bitmap = rendered->bitmap;
        picture.width = int(bitmap.width);
        picture.height = int(bitmap.rows);
        picture.corner = {rendered->left, rendered->top};
        for (int row = 0; row < picture.height; row++) {
            // Rows in FreeType's buffer may be padded, so they are copied one by one into a
            // picture without gaps.
            const uint8_t* first = bitmap.buffer + row * bitmap.pitch;
            picture.coverage.insert(picture.coverage.end(), first, first + picture.width);
        }
    }
    FT_Done_Glyph(glyph);
    if (outline > 0) ClosePinholes(picture, outline * float(height));
    return picture;
}
