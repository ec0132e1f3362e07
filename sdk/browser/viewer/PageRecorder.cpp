/*
 * Turns a laid-out page into a list of marks, each with an area, a colour and a word, box or
 * picture to paint there. During the layout, litehtml asks for fonts, text widths and image sizes.
 * The fonts are kept in `styles`, and the handles given to litehtml lead back to them when text is
 * measured or drawn. `Record` then lets litehtml draw the page, and the drawing callbacks hand
 * their marks to `Add`, which applies the clips open at that moment. The marks keep the order of
 * drawing, so that later ones can cover earlier ones.
 */
#include "sdk/browser/viewer/PageRecorder.h"

#include <unicode/utf8.h>

#include "engine/system/Text.h"

namespace Harbleck::IABrowser {

namespace {
constexpr int BOLD = 600, LARGEST_LETTERS = 400;

// Turns the y axis round: litehtml counts downwards from the top of the page, but a `Rect` starts
// at its lower edge and counts upwards. A place at y 10 with height 20 becomes an area from -30 to
// -10.
Rect AreaOf(const litehtml::position& place) {
    return {float(place.x), -float(place.y) - float(place.height), float(place.width), float(place.height)};
}

Color ColorOf(const litehtml::web_color& color) {
    return Color::FromBytes(color.red, color.green, color.blue, color.alpha);
}

// If the areas don't overlap, the result is empty. Without the outer `max`, it would get a
// negative size.
Rect Common(const Rect& a, const Rect& b) {
    const Vector2 low = glm::max(a.Min(), b.Min());
    return Rect::Between(low, glm::max(low, glm::min(a.Max(), b.Max())));
}

// Removes invisible characters, such as those that mark where a word may break, and replaces special spaces by plain
// ones.
std::u32string LettersOf(std::string_view text) {
    std::u32string letters;
    for (size_t i = 0; i < text.size();) {
        UChar32 letter;
        // Moves `i` past the whole letter, so the loop needs no step of its own. Malformed bytes
        // become U+FFFD.
        U8_NEXT_OR_FFFD(text, i, text.size(), letter);
        const bool isHint = letter == 0xAD || letter == 0xFEFF || (letter >= 0x200B && letter <= 0x200F) ||
                            (letter >= 0xFE00 && letter <= 0xFE0F);
        if (!isHint) letters += letter < ' ' || (letter >= 0x2000 && letter <= 0x200A) ? U' ' : char32_t(letter);
    }
    return letters;
}
}  // namespace

std::vector<PageMark> PageRecorder::Record(litehtml::document& document, Vector2 size) {
    const litehtml::position all(0, 0, int(size.x), int(size.y));
    document.draw(0, 0, 0, &all);
    return std::exchange(marks, {});
}

void PageRecorder::Add(PageMark mark) {
    // Clips can be nested, so a mark is cut to what all of them have in common, including a clip
    // that it already brings along.
    for (const Rect& clip : clips) mark.clip = Common(mark.clip.value_or(clip), clip);
    // A mark that lies completely inside its clip doesn't need it, which saves `PageSheet::Paint`
    // from setting one.
    if (mark.clip && Common(*mark.clip, mark.area) == mark.area) mark.clip.reset();
    if (mark.color.a > 0 && mark.area.width > 0 && mark.area.height > 0) marks.push_back(std::move(mark));
}

// --- Text. All typefaces that a page asks for are replaced by the game's own.

PageRecorder::Handle PageRecorder::create_font(const char*, int wanted, int weight, litehtml::font_style style,
                                               unsigned decoration, litehtml::font_metrics* metrics) {
    const auto font = Font::Find(std::string(Font::HOUSE_FONT) + (weight >= BOLD ? "Bold" : ""));
    // The page chooses this size, so keep it within a range that the game can draw.
    const float size = float(std::clamp(wanted, 0, LARGEST_LETTERS));
    metrics->ascent = int(std::ceil(font->Ascent() * size));
    metrics->descent = int(std::ceil(font->Descent() * size));
    metrics->height = metrics->ascent + metrics->descent;
    metrics->x_height = int(size / 2);
    // Spaces need to be drawn only if they are decorated, otherwise an underline would have gaps
    // between the words.
    metrics->draw_spaces = decoration != litehtml::font_decoration_none;
    styles.push_back(
        {{U"", font, size, float(metrics->ascent), style == litehtml::fontStyleItalic}, decoration, metrics->height});
    // The size after adding is the new index plus 1, so a handle is never 0, which `text_width`
    // and `draw_text` take as "no font".
    return styles.size();
}

// Measures the same letters that `draw_text` records, so that the layout leaves the right space
// for them. Rounds up, since litehtml calculates in whole pixels.
int PageRecorder::text_width(const char* text, Handle font) {
    if (!font) return 0;
    const PageMark::Word& word = styles[font - 1].word;
    float width = 0;
    for (const char32_t letter : LettersOf(text)) width += word.font->Width(letter) * word.size;
    return int(std::ceil(width));
}

void PageRecorder::transform_text(std::string& text, litehtml::text_transform how) {
    if (how == litehtml::text_transform_uppercase) text = Text::Upper(text);
    if (how == litehtml::text_transform_lowercase) text = Text::Lower(text);
    if (const auto first = Text::Cut(text, 1); how == litehtml::text_transform_capitalize)
        text = Text::Upper(first) + text.substr(first.size());
}

void PageRecorder::draw_text(Handle, const char* text, Handle font, litehtml::web_color color,
                             const litehtml::position& place) {
    if (!font) return;
    // This copies the style, so the template in `styles` keeps its empty text.
    auto [word, decoration, height] = styles[font - 1];
    word.letters = LettersOf(text);
    // The area for the number of a list item is higher than the text, so centre the text in it.
    const Rect area = AreaOf({place.x, place.y + (place.height - height) / 2, place.width, height});
    Add({area, ColorOf(color), word});

    // `above` is the distance from the baseline to the line's lower edge, as a share of the letter
    // size. At size 32, the underline starts 5.12 below the baseline and is 2 thick.
    const auto addLine = [&, baseline = area.Max().y - word.ascent, size = word.size](float above) {
        Add({{area.x, baseline + above * size, area.width, std::max(1.f, size / 16)}, ColorOf(color), PageMark::Box()});
    };
    // The decorations are bits that can be combined, so one text may get several lines.
    if (decoration & litehtml::font_decoration_underline) addLine(-0.16f);
    if (decoration & litehtml::font_decoration_linethrough) addLine(0.25f);
    if (decoration & litehtml::font_decoration_overline) addLine(0.8f);
}

// --- Boxes and images

void PageRecorder::get_image_size(const char* link, const char* base, litehtml::size& size) {
    const auto picture = FindPicture(link, base);
    size.width = picture ? int(picture->Width()) : 0;
    size.height = picture ? int(picture->Height()) : 0;
}

// Draws the bullet or image of a list item. Numbers and letters are drawn by `draw_text`.
void PageRecorder::draw_list_marker(Handle, const litehtml::list_marker& marker) {
    const Rect area = AreaOf(marker.pos);
    if (const auto picture = FindPicture(marker.image.c_str(), marker.baseurl)) return Add({area, WHITE, picture});
    const bool isSquare = marker.marker_type == litehtml::list_style_type_square;
    const bool isRing = marker.marker_type == litehtml::list_style_type_circle;
    // The radius of a round bullet is deliberately too large: `PaintMark` reduces it to half the
    // box, which gives a circle. A frame of 0 means a filled shape.
    Add({area, ColorOf(marker.color), PageMark::Box{isSquare ? 0 : area.width, isRing ? 1.2f : 0}});
}

// A background image is drawn only once, even if the page wants to repeat it.
void PageRecorder::draw_background(Handle, const litehtml::background_paint& background) {
    const Rect area = AreaOf(background.clip_box);
    // The colour comes first, so that it shows through the transparent parts of the image. If
    // there is no colour, `Add` drops this mark.
    Add({area, ColorOf(background.color), PageMark::Box{float(background.border_radius.top_left_x)}});
    if (const auto picture = FindPicture(background.image.c_str(), background.baseurl.c_str())) {
        const auto& size = background.image_size;
        // The image can be larger than the box or stick out of it, so the box is its clip.
        Add({AreaOf({background.position_x, background.position_y, size.width, size.height}), WHITE, picture, area});
    }
}

// Dotted and dashed borders are drawn as solid lines. If a border has round corners, all its sides look like the upper
// one.
void PageRecorder::draw_borders(Handle, const litehtml::borders& borders, const litehtml::position& place, bool) {
    // The styles "none" and "hidden" come first in litehtml's list, so any style after them is
    // visible.
    const auto widthOf = [](const litehtml::border& side) {
        return side.width > 0 && side.style > litehtml::border_style_hidden ? float(side.width) : 0;
    };
    const Rect box = AreaOf(place);
    const float top = widthOf(borders.top), right = widthOf(borders.right);
    // A single framed box replaces the four sides here. If there is no upper border, the sides are
    // drawn separately below, with square corners.
    if (borders.radius.top_left_x > 0 && top > 0)
        return Add({box, ColorOf(borders.top.color), PageMark::Box{float(borders.radius.top_left_x), top}});
    const std::pair<const litehtml::border&, Rect> sides[] = {
        {borders.top, {box.x, box.Max().y - top, box.width, top}},
        {borders.bottom, {box.x, box.y, box.width, widthOf(borders.bottom)}},
        {borders.left, {box.x, box.y, widthOf(borders.left), box.height}},
        {borders.right, {box.Max().x - right, box.y, right, box.height}}};
    for (const auto& [side, area] : sides)
        if (widthOf(side) > 0) Add({area, ColorOf(side.color), PageMark::Box()});
}

// Clips form a stack: `Add` applies those that are set while a mark is recorded, and `del_clip`
// removes the latest. Round corners are ignored, so the clip is a plain rectangle.
void PageRecorder::set_clip(const litehtml::position& place, const litehtml::border_radiuses&, bool, bool) {
    clips.push_back(AreaOf(place));
}

void PageRecorder::del_clip() {
    if (!clips.empty()) clips.pop_back();
}

}  // namespace Harbleck::IABrowser
