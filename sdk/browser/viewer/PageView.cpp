#include "sdk/browser/viewer/PageView.h"

#include "engine/app/App.h"
#include "engine/system/Text.h"
#include "sdk/browser/LoadErrors.h"
#include "sdk/browser/viewer/PageLimits.h"
#include "sdk/browser/viewer/PageSource.h"

namespace Harbleck::IABrowser {

namespace {
// Style sheets can refer to further style sheets and images, so missing files are requested in up to this many rounds.
constexpr int MOST_ROUNDS = 3;
constexpr size_t LONGEST_TITLE = 44;
constexpr const char* FAILED_PAGE = "file:///android_asset/Viewer/Failed.html";
constexpr const char* FAILED_TITLE = "That page could not be opened";
// The URL of a page whose HTML was passed to `ShowHtml`.
constexpr const char* NO_ADDRESS = "about:blank";
}  // namespace

void PageView::OnEnable() {
    sheet->OnTapped.Add(this, &PageView::FollowLinkAt);
    if (header) App::OnBackCaught->Add(this, &PageView::AskToClose);
}

void PageView::OnDisable() {
    if (sheet) sheet->OnTapped.Remove(this);
    App::OnBackCaught->Remove(this);
}

void PageView::OnLateUpdate() {
    if (page && sheet->SeenSize() != laidOutFor) Present(page);
}

void PageView::Close() {
    Object()->Hide();
    Object()->Destroy();
}

// --- Loading

void PageView::Open(const std::string& text) {
    Begin(text);
    const auto url = Url::Parse(text);
    if (url && url->IsWeb()) return void(Start(Fetching(*url)));
    if (!url || !PageSource::IsPackaged(*url)) return Fail(text, LoadErrors::FORBIDDEN_ADDRESS);
    const auto html = PageSource::ReadPackaged(*url);
    if (!html) return Fail(text, LoadErrors::NO_SUCH_FILE);
    Start(Showing(PageSource::FillIn(*html, *url), *url));
}

void PageView::ShowHtml(const std::string& html) {
    Begin(NO_ADDRESS);
    Url nowhere;
    nowhere.text = NO_ADDRESS;
    Start(Showing(html, nowhere));
}

void PageView::Begin(const std::string& url) {
    StopSequences();
    busy->Show();
    OnStarted(url);
}

Sequence PageView::Fetching(Url url) {
    const auto request = PageSource::Fetch(url);
    co_await request;
    const HttpAnswer& answer = request.Result();
    // A redirect to anything but a web address is refused. Then the original URL is reported.
    const Url reached = Url::IsWeb(answer.url) ? *Url::Parse(answer.url) : url;
    if (answer.status != 0) OnResponse(reached.text, std::to_string(answer.status));
    if (const std::string error = PageSource::ErrorOf(answer); !error.empty()) co_return Fail(url.text, error);
    co_await Showing(PageSource::HtmlOf(answer), reached);
}

Sequence PageView::Showing(std::string html, Url url) {
    const auto check = Background::Run("page viewer", [html] { return PageLimits::AllowText(html); });
    co_await check;
    if (!check.Result()) co_return Fail(url.text, LoadErrors::UNREADABLE);

    const auto next = std::make_shared<WebPage>(std::move(html), url);
    for (int round = 0;; round++) {
        const Vector2 size = sheet->SeenSize();
        if (!PageSource::IsPackaged(url)) {
            const auto rehearsal = next->Rehearse(size);
            co_await rehearsal;
            if (!rehearsal.Result()) co_return Fail(url.text, LoadErrors::UNREADABLE);
        }
        if (!next->Build(size)) co_return Fail(url.text, LoadErrors::UNREADABLE);
        const WebPage::Missing missing = next->TakeMissing();
        // Text is shown before its images are loaded, but not before its style sheets, which would change the layout.
        if (round > 0 || !missing.hasStyleSheets) Present(next);
        if (missing.files.empty() || round == MOST_ROUNDS) break;
        co_await Completing(next, missing.files);
    }
    OnFinished(url.text);
}

Sequence PageView::Completing(std::shared_ptr<WebPage> next, std::vector<Url> files) {
    std::vector<Work<HttpAnswer>> requests;
    std::ranges::transform(files, std::back_inserter(requests), PageSource::Fetch);
    for (size_t i = 0; i < files.size(); i++) {
        co_await requests[i];
        if (requests[i].Result().IsSuccess()) next->Give(files[i], requests[i].Result().text);
    }
}

void PageView::Present(std::shared_ptr<WebPage> next) {
    const bool isNew = next != page;
    page = std::move(next);
    laidOutFor = sheet->SeenSize();
    page->LayOut(laidOutFor, *sheet);
    if (!isNew) return;
    busy->Hide();
    SetTitle(page->Title().empty() ? page->Address().authority : page->Title());
    sheet->ScrollTo(page->PlaceOf(Http::Unescape(page->Address().fragment)).value_or(0));
}

void PageView::Fail(const std::string& url, const std::string& error) {
    if (!page) {
        const Url address = *Url::Parse(FAILED_PAGE);
        const auto apology = std::make_shared<WebPage>(PageSource::ReadPackaged(address).value_or(""), address);
        if (apology->Build(sheet->SeenSize())) Present(apology);
    }
    busy->Hide();
    SetTitle(FAILED_TITLE);
    OnFailed(url, error);
}

void PageView::FollowLinkAt(Vector2 point) {
    const auto link = page ? page->LinkAt(point) : std::nullopt;
    if (!link) return;
    // A link within the page works even if the options forbid links to other pages.
    if (const auto anchor = page->AnchorIn(*link)) return sheet->ScrollTo(page->PlaceOf(*anchor).value_or(0));
    if (!options.navigation_enabled) return;
    const auto target = page->Follow(*link);
    if (target && target->IsWeb()) return Open(target->text);
    // Links such as "mailto:" can't be opened. Don't call `Fail`, which would change the title of the page that stays
    // visible.
    OnFailed(*link, LoadErrors::FORBIDDEN_ADDRESS);
}

// --- Header and close button

void PageView::SetTitle(std::string_view text) {
    const std::string line = Text::Replace(Text::Cut(text, LONGEST_TITLE), "\n", " ");
    if (title) title->SetText(Text::Length(text) > LONGEST_TITLE ? line + "…" : line);
}

void PageView::SetOptions(const DisplayOptions& newOptions) {
    options = newOptions;
    if (!header) return PlaceCloseButton();
    header->Object()->SetShown(options.fullscreen_header_enabled);
    body->SetOffsetMax({0, options.fullscreen_header_enabled ? -header->Height() : 0});
    SetCloseButtonShown(options.fullscreen_header_enabled || options.fullscreen_close_button_enabled);
}

// Applies the position and size of the close button in `options`. If the size is 0, the button keeps its own.
void PageView::PlaceCloseButton() {
    using enum CloseButtonAnchor;
    const CloseButtonAnchor anchor = options.subview_close_button_anchor;
    const Vector2 corner(anchor == TopRight || anchor == BottomRight, anchor == TopLeft || anchor == TopRight);
    const float scale = Get<Canvas>()->Scale();
    const Vector2 size = Vector2(options.subview_close_button_width, options.subview_close_button_height) / scale;
    const Vector2 offset =
        Vector2(options.subview_close_button_offset_x, options.subview_close_button_offset_y) / scale;

    Rectangle* button = closeButton->Get<Rectangle>();
    button->SetAnchors(corner, corner);
    if (size.x > 0 && size.y > 0) button->SetSize(size);
    button->SetAnchoredPosition((offset + button->Size() / 2.f) * (1.f - 2.f * corner));
    SetCloseButtonShown(options.subview_close_button_enabled);
}

void PageView::SetCloseButtonImage(const std::string& png) {
    if (const auto texture = Texture::FromPng(png)) closeButton->SetPicture(std::make_shared<Artwork>(texture));
}

void PageView::SetMargins(const Margins& margins) {
    const float scale = Get<Canvas>()->Scale();
    window->SetOffsetMin(Vector2(margins.left, margins.bottom) / scale);
    window->SetOffsetMax(-Vector2(margins.right, margins.top) / scale);
}

}  // namespace Harbleck::IABrowser
