#include "sdk/browser/viewer/WebPage.h"

#include <set>

#include "engine/scene/Assets.h"
#include "engine/system/Device.h"
#include "engine/system/Text.h"
#include "sdk/browser/viewer/PageLimits.h"
#include "sdk/browser/viewer/PageRecorder.h"
#include "sdk/browser/viewer/PageSource.h"

// These headers must be included after litehtml.h.
#include <litehtml/el_space.h>
#include <litehtml/el_text.h>

namespace Harbleck::IABrowser {

namespace {
// The maximum number of images and style sheets, and of pixels in all images together. Further files are left out.
constexpr size_t MOST_FILES = 40;
constexpr float MOST_PIXELS = 16e6;

litehtml::element::ptr FindAnchor(const litehtml::element::ptr& element, std::string_view anchor) {
    if (element->get_attr("id", "") == anchor || element->get_attr("name", "") == anchor) return element;
    for (size_t i = 0; i < element->get_children_count(); i++)
        if (auto found = FindAnchor(element->get_child(int(i)), anchor)) return found;
    return nullptr;
}

// Prepares a style sheet, or a text that contains one, for litehtml. Since litehtml loses the text in a table's header
// and footer groups, these groups become normal rows.
std::string WithReadableStyles(std::string text) {
    for (const char* group : {"table-header-group", "table-footer-group"})
        text = Text::Replace(text, group, "table-row-group");
    return PageLimits::WithoutNestedVariables(std::move(text));
}

void AddStyles(litehtml::element& element, const std::string& styles) {
    element.add_style(styles, "");
    element.parse_styles(true);
}

// Replaces styles that litehtml can't show: flexible boxes become normal blocks, scrolling boxes become as high as
// their contents, and fixed banners scroll with the page. Otherwise litehtml would treat a flexible box as `inline`,
// without padding.
void ReplaceUnknownStyles(litehtml::element& element) {
    const auto has = [&](const char* property, std::initializer_list<const char*> values) {
        const char* value = element.get_style_property(property, false, "");
        return value && std::ranges::any_of(values, [&](const char* each) { return std::strstr(value, each); });
    };
    const bool isFlexible = has("display", {"flex", "grid"});
    bool hasFloats = false, isAfterWords = false;
    for (size_t i = 0; i < element.get_children_count(); i++) {
        litehtml::element& child = *element.get_child(int(i));
        ReplaceUnknownStyles(child);
        // Inside a flexible box there is often no space between links, so add a margin. Otherwise their words would run
        // together.
        if (isFlexible && isAfterWords && child.get_display() == litehtml::display_inline)
            AddStyles(child, "margin-left: 1em");
        if (!child.is_white_space()) isAfterWords = child.get_display() != litehtml::display_block;
        hasFloats |= child.get_float() != litehtml::float_none;
    }
    if (isFlexible)
        AddStyles(element,
                  has("display", {"inline"}) ? "display: inline-block !important" : "display: block !important");
    if (has("position", {"fixed"}) && !has("visibility", {"hidden"})) AddStyles(element, "position: static !important");
    if (has("overflow", {"auto", "scroll"}) || has("overflow-y", {"auto", "scroll"})) {
        AddStyles(element, "height: auto !important; max-height: none !important");
        // Keep `overflow` if the box has CSS floats, otherwise the floats would stick out of it.
        if (!hasFloats) AddStyles(element, "overflow: visible !important");
    }
}
}  // namespace

// Implements litehtml's remaining callbacks, for the page's URL, its style sheets and its images.
class WebPage::Container final : public PageRecorder {
public:
    Container(std::string html, Url url) : html(WithReadableStyles(std::move(html))), url(url), base(std::move(url)) {
        context.load_master_stylesheet(Assets::ReadText("web/Viewer/Master.css").c_str());
    }
    // The document's destructor calls functions of this object, so destroy the document first.
    ~Container() override { document.reset(); }

    bool Build() {
        base = url;
        imported.clear();
        auto fresh = litehtml::document::createFromUTF8(html.c_str(), this, &context);
        if (!fresh || !fresh->root()) return false;
        ReplaceUnknownStyles(*fresh->root());
        if (!PageLimits::AllowLayout(*fresh->root())) return false;
        document = std::move(fresh);
        return true;
    }

    // Returns what to draw, and the size of the whole page.
    std::pair<std::vector<PageMark>, Vector2> LayOut() {
        document->render(int(window.x));
        const Vector2 size = glm::max(window, Vector2(document->width(), document->height()));
        return {Record(*document, size), size};
    }

    const std::string html;
    const Url url;
    Url base;
    std::string title;
    Vector2 window{0};
    std::map<std::string, std::string> files;  // by URL; the text is empty until the file is loaded
    Missing missing;
    litehtml::document::ptr document;
    bool isRehearsal = false;  // true in the forked process that only tests the layout; it loads no images

private:
    // A link in a style sheet is relative to that sheet, other links are relative to the page.
    std::optional<Url> AddressOf(const char* link, const char* sheet) const {
        if (!link || !*link) return std::nullopt;
        const auto file = Url::Parse(sheet ? sheet : "").value_or(base).Follow(link);
        const bool isAllowed = file && (PageSource::IsPackaged(url) ? PageSource::IsPackaged(*file) : file->IsWeb());
        return isAllowed ? file : std::nullopt;
    }

    std::string_view BytesOf(const Url& file, bool isStyleSheet) {
        if (const auto known = files.find(file.text); known != files.end()) return known->second;
        if (files.size() >= MOST_FILES) return {};
        if (file.IsWeb()) {
            missing.files.push_back(file);
            missing.hasStyleSheets |= isStyleSheet;
        }
        return files[file.text] = PageSource::ReadPackaged(file).value_or("");
    }

    std::shared_ptr<Artwork> FindPicture(const char* link, const char* sheet) override {
        const auto file = AddressOf(link, sheet);
        if (!file || isRehearsal) return nullptr;
        if (const auto known = pictures.find(file->text); known != pictures.end()) return known->second;
        const std::string_view bytes = BytesOf(*file, false);
        if (bytes.empty() || pixels > MOST_PIXELS) return nullptr;
        auto texture = Texture::FromPng(bytes);
        if (!texture) texture = Texture::FromJpeg(bytes);
        std::shared_ptr<Artwork>& picture = pictures[file->text];
        // Only the game's own files may be SVG images, since our SVG parser isn't made for untrusted files.
        if (!file->IsWeb()) picture = Artwork::FromSvg(std::string(bytes));
        if (texture) picture = std::make_shared<Artwork>(texture);
        if (picture) pixels += picture->Width() * picture->Height();
        return picture;
    }

    // Returns true if the image is loaded or still being loaded.
    bool CanExpectPicture(const char* link) {
        if (FindPicture(link, nullptr)) return true;
        const auto file = AddressOf(link, nullptr);
        return file && std::ranges::count(missing.files, file->text, &Url::text) > 0;
    }

    // Imports each style sheet only once, since a sheet may import itself.
    void import_css(std::string& text, const std::string& link, std::string& sheet) override {
        const auto file = AddressOf(link.c_str(), sheet.c_str());
        if (!file || !imported.insert(file->text).second) return;
        text = WithReadableStyles(std::string(BytesOf(*file, true)));
        sheet = file->text;
    }

    void set_caption(const char* caption) override { title = Text::Trim(caption ? caption : ""); }
    void set_base_url(const char* link) override { base = AddressOf(link, nullptr).value_or(base); }
    void get_client_rect(litehtml::position& area) const override { area = {0, 0, int(window.x), int(window.y)}; }
    void get_language(std::string& language, std::string&) const override {
        language = Text::Split(Device::This().Language(), '-').front();
    }
    void get_media_features(litehtml::media_features& media) const override {
        media.type = litehtml::media_type_screen;
        media.width = media.device_width = int(window.x);
        media.height = media.device_height = int(window.y);
        media.color = 8;
        media.resolution = 96;
    }

    void link(const litehtml::document::ptr&, const litehtml::element::ptr&) override {}
    void on_anchor_click(const char*, const litehtml::element::ptr&) override {}
    void set_cursor(const char*) override {}
    litehtml::element::ptr create_element(const char* tag, const litehtml::string_map& attributes,
                                          const litehtml::document::ptr& owner) override {
        const auto valueOf = [&](const char* name) {
            const auto found = attributes.find(name);
            return found == attributes.end() ? "" : found->second;
        };
        // litehtml sets the base URL only after creating all elements, which is too late for images.
        if (tag == std::string_view("base")) {
            set_base_url(valueOf("href").c_str());
            return std::make_shared<litehtml::html_tag>(owner);
        }
        if (tag != std::string_view("img") || CanExpectPicture(valueOf("src").c_str())) return nullptr;
        const auto text = std::make_shared<litehtml::html_tag>(owner);
        text->set_attr("as-text", "");
        for (const std::string& words = valueOf("alt"); const std::string_view word : Text::Split(words, ' ')) {
            text->appendChild(std::make_shared<litehtml::el_text>(std::string(word).c_str(), owner));
            text->appendChild(std::make_shared<litehtml::el_space>(" ", owner));
        }
        return text;
    }

    litehtml::context context;
    std::set<std::string> imported;
    std::map<std::string, std::shared_ptr<Artwork>> pictures;
    float pixels = 0;
};

WebPage::WebPage(std::string html, Url url) : container(std::make_unique<Container>(std::move(html), std::move(url))) {}

WebPage::~WebPage() = default;

const Url& WebPage::Address() const {
    return container->url;
}

const std::string& WebPage::Title() const {
    return container->title;
}

Work<bool> WebPage::Rehearse(Vector2 window) {
    return PageLimits::Rehearse([&] {
        container->isRehearsal = true;
        if (Build(window)) container->LayOut();
    });
}

bool WebPage::Build(Vector2 window) {
    container->window = window;
    return container->Build();
}

WebPage::Missing WebPage::TakeMissing() {
    return std::exchange(container->missing, {});
}

void WebPage::Give(const Url& file, std::string bytes) {
    container->files[file.text] = std::move(bytes);
}

void WebPage::LayOut(Vector2 window, PageSheet& sheet) {
    // A new window size can change the styles, so a packaged page is built again. A page from the web isn't, because
    // `Rehearse` would first have to test whether building it takes too long.
    if (std::exchange(container->window, window) != window && PageSource::IsPackaged(Address())) container->Build();
    auto [marks, size] = container->LayOut();
    sheet.Show(std::move(marks), size);
}

std::optional<std::string> WebPage::LinkAt(Vector2 point) const {
    const int x = int(point.x), y = int(point.y);
    for (auto element = container->document->root()->get_element_by_point(x, y, x, y); element;
         element = element->parent())
        if (const char* link = element->get_attr("href"); link && element->get_tagName() == std::string_view("a"))
            return link;
    return std::nullopt;
}

std::optional<Url> WebPage::Follow(std::string_view link) const {
    return container->base.Follow(link);
}

std::optional<std::string> WebPage::AnchorIn(const std::string& link) const {
    const size_t end = link.find('#');
    if (end == link.npos) return std::nullopt;
    const auto target = end > 0 ? Follow(link.substr(0, end)) : Address();
    const auto page = [](const Url& url) { return std::tie(url.scheme, url.authority, url.path, url.query); };
    if (!target || page(*target) != page(Address())) return std::nullopt;
    return Http::Unescape(link.substr(end + 1));
}

std::optional<float> WebPage::PlaceOf(std::string_view anchor) const {
    const auto element = anchor.empty() ? nullptr : FindAnchor(container->document->root(), anchor);
    return element ? std::optional(float(element->get_placement().y)) : std::nullopt;
}

}  // namespace Harbleck::IABrowser
