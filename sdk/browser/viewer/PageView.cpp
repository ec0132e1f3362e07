/*
 * Shows web pages that run in a `PageProgram`, and the game's own pages, which are copies of
 * templates and need no program. A web load starts in `next` while `page` stays visible; `Present`
 * swaps them once `next` has something to show. On each update the view passes size, touches and
 * wheel to the programs, handles the messages of the current one, and copies the newest picture of
 * `page` into a texture. `isWhole` decides what a failure does: a completely loaded page stays,
 * anything else gives way to the failure page.
 */
#include "sdk/browser/viewer/PageView.h"

#include "engine/app/App.h"
#include "engine/scene/Template.h"
#include "engine/system/Device.h"
#include "engine/system/Files.h"
#include "engine/system/Http.h"
#include "engine/system/Log.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Touches.h"
#include "sdk/browser/LoadErrors.h"

namespace Harbleck::IABrowser {

namespace {
// A silent server must not keep the player waiting for longer than this.
Setting<double> pageSeconds{"page-seconds", 20};
// Canvas units per pixel of the web page. With this value, the page is as wide as in a tablet's browser.
constexpr float ZOOM = 2;
constexpr float PIXELS_PER_NOTCH = 100;  // of the mouse wheel
constexpr float MOST_ROUNDING = 8;       // pixels by which a picture may be larger than its place
constexpr size_t LONGEST_TITLE = 44;
// `ShowPackaged` uses only the name without its ending, so this shows the template
// "Browser/Pages/Failed".
constexpr const char* FAILED_PAGE = "file:///android_asset/Failed.html";
constexpr const char* FAILED_TITLE = "That page could not be opened";
constexpr std::string_view LINK = "redirectUrl=";  // in the URL of one of the game's own pages
// The URL of a page whose HTML was passed to `ShowHtml`.
constexpr const char* NO_ADDRESS = "about:blank";
}  // namespace

void PageView::OnEnable() {
    Touches::IgnoreSecondTap();
    if (header) App::OnBackCaught->Add(this, &PageView::AskToClose);
}

void PageView::OnUpdate() {
    // Comes first, because `ShowPicture` compares the size of a new picture with `fittedTo`.
    FitToBody();
    PassOnTouches();
    PassOnWheel();
    if (page && next) page->Receive();  // its events no longer matter
    if (PageProgram* program = Current()) {
        // Compare again before each message, since handling one can replace the program. If `Fail`
        // shows the failure page, for example, there is no current program any more, and the
        // remaining messages are skipped.
        for (const PageMessage& message : program->Receive())
            if (program == Current()) Hear(message);
        // Checked after the messages, so that the last words of a program are still heard. If the
        // visible page has ended, clearing `isWhole` makes `Fail` replace its frozen picture. If
        // `next` has ended, a complete page stays.
        if (program == Current() && program->HasEnded()) {
            Log::Warning("The program of the web page has ended");
            if (program == page.get()) isWhole = false;
            Fail(address, LoadErrors::OTHER);
        }
    }
    // Only `page` is asked, so nothing of `next` is visible before `Present`.
    if (const auto latest = page ? page->NewPicture() : std::nullopt) ShowPicture(*latest);
}

void PageView::OnDisable() {
    Touches::IgnoreSecondTap();
    App::OnBackCaught->Remove(this);
    Typing::End(*this);
    page = nullptr;
    next = nullptr;
}

void PageView::Close() {
    Object()->Hide();
    Object()->Destroy();
}

// --- Loading

void PageView::Open(const std::string& text) {
    // Ends an unfinished load before `OnStarted`, so that it can't raise events in the middle of
    // the new one. The visible page keeps running.
    next = nullptr;
    // Raised before the checks, so that a rejected address also gets its `OnStarted` before
    // `OnFailed`.
    OnStarted(text);
    const auto url = Url::Parse(text);
    if (url && text.starts_with(PACKAGED_PAGES))
        return ShowPackaged(*url) ? OnFinished(text) : Fail(text, LoadErrors::NO_SUCH_FILE);
    if (!url || !url->IsWeb()) return Fail(text, LoadErrors::FORBIDDEN_ADDRESS);
    if (Device::This().IsOffline()) return Fail(text, LoadErrors::DISCONNECTED);
    // Set only when a program is going to load the address. After a rejected one, `address` still
    // belongs to the earlier page, whose messages are compared with it.
    address = text;
    Load({.kind = PageMessage::Open, .text = text});
}

void PageView::ShowHtml(const std::string& html) {
    OnStarted(NO_ADDRESS);
    address = NO_ADDRESS;
    Load({.kind = PageMessage::ShowHtml, .text = html});
}

void PageView::Load(PageMessage what) {
    caption.clear();
    busy->Show();
    next = std::make_unique<PageProgram>();
    // Size and options are sent before the page itself, so that the program knows them when it
    // starts to load.
    TellSize(*next);
    TellOptions(*next);
    next->Send(std::move(what));
}

bool PageView::ShowPackaged(const Url& url) {
    // "Failed.html" becomes "Browser/Pages/Failed". Without such a template, return before
    // anything changes, so that the visible page survives.
    SceneObject* original = Template::Find("Browser/Pages/" + Path(url.path).stem().string());
    if (!original) return false;
    page = nullptr;
    next = nullptr;
    busy->Hide();
    picture->Object()->Hide();
    if (packagedPage) packagedPage->Object()->Destroy();
    packagedPage = original->Copy(packagedPages)->Get<PackagedPage>();
    const std::string link = url.query.starts_with(LINK) ? Http::Unescape(url.query.substr(LINK.size())) : "";
    // A link that isn't a web address is dropped, so the page gets an empty one.
    packagedPage->SetLink(Url::IsWeb(link) ? link : "");
    packagedPage->OnLinkTapped.Add(this, &PageView::FollowLink);
    SetTitle(packagedPage->title);
    // Makes `FitToBody` run again on the next update even if the body kept its size, since the new
    // copy hasn't been scaled yet.
    fittedTo = {};
    isWhole = true;
    return true;
}

void PageView::FollowLink(const std::string& url) {
    if (options.navigation_enabled) Open(url);
}

void PageView::RunScript(const std::string& script) {
    // During a load, the script goes to the new page, not to the visible one. One of the game's
    // own pages has no program, so the script is ignored.
    if (PageProgram* program = Current()) program->Send({.kind = PageMessage::RunScript, .text = script});
}

void PageView::Hear(const PageMessage& message) {
    switch (message.kind) {
        case PageMessage::Started:
            address = message.text;
            caption.clear();
            busy->Show();
            return OnStarted(message.text);
        case PageMessage::Responded:
            address = message.text;
            return OnResponse(message.text, message.detail);
        case PageMessage::Shown:
            Present();
            // Something is visible, but until `Finished` arrives, a failure still replaces it with
            // the failure page.
            isWhole = false;
            return;
        case PageMessage::Finished:
            // Presents again, because a page may finish without a `Shown` before it. If it is
            // already visible, there is no `next` to move.
            Present();
            isWhole = true;
            return OnFinished(message.text);
        case PageMessage::Failed:
            // If the page can't open a link, nothing else happens to it.
            return message.text == address ? Fail(message.text, message.detail)
                                           : OnFailed(message.text, message.detail);
        case PageMessage::NoSandbox:
            return Log::Warning(
                "This machine doesn't allow the sandbox that protects it from web pages. Start the game with --set "
                "page-sandbox=false to open them all the same.");
        case PageMessage::Titled:
            caption = message.text;
            // While `next` is loading, the header still belongs to the visible page. `Present`
            // sets the remembered caption later.
            if (!next) SetTitle(caption);
            return;
        case PageMessage::Called:
            return OnCalled(message.text);
        default:
            return;
    }
}

void PageView::Present() {
    // Destroys the program of the previous page.
    if (next) page = std::move(next);
    if (packagedPage) packagedPage->Object()->Destroy();
    picture->Object()->Show();
    busy->Hide();
    const auto url = Url::Parse(address);
    // A page without a title is named after the authority in its URL.
    SetTitle(caption.empty() && url ? url->authority : caption);
}

void PageView::Fail(const std::string& url, const std::string& error) {
    next = nullptr;
    busy->Hide();
    if (!isWhole) ShowPackaged(*Url::Parse(FAILED_PAGE));
    // Must follow `ShowPackaged`, which sets the title of the page it shows.
    SetTitle(FAILED_TITLE);
    OnFailed(url, error);
}

// --- The page's program

void PageView::TellOptions(PageProgram& program) const {
    // Tells whether links may be followed, whether the device is online, and the time limit in
    // milliseconds: 20 seconds are sent as 20000.
    program.Send({.kind = PageMessage::Allow,
                  .a = options.navigation_enabled,
                  .b = !Device::This().IsOffline(),
                  .c = int(pageSeconds * 1000)});
}

void PageView::TellSize(PageProgram& program) const {
    // Rounded up, so that the picture covers a body of 800.4 pixels with 801. The lower limit of 1
    // applies while the body has no size.
    const Vector2 size = glm::clamp(glm::ceil(body->Bounds().Size()), 1.f, float(PageMessage::LONGEST_SIDE));
    // The scale is sent in thousandths, because the message carries integers: a canvas scale of
    // 1.5 gives 2 * 1.5 * 1000 = 3000.
    program.Send({.kind = PageMessage::Resize,
                  .a = int(size.x),
                  .b = int(size.y),
                  .c = int(ZOOM * Get<Canvas>()->Scale() * 1000)});
}

void PageView::ShowPicture(const PageProgram::Picture& latest) {
    // A page that draws huge pictures would slow down the game.
    const Vector2 excess = Vector2(latest.width, latest.height) - fittedTo;
    // Rounding up adds less than a pixel, which passes. After the body has shrunk, a picture still
    // drawn for the old size is skipped, and the previous one stays until a fitting one arrives.
    if (std::max(excess.x, excess.y) > MOST_ROUNDING) return;
    // While the size stays the same, the texture is reused and only its pixels change.
    if (texture && texture->Width() == latest.width && texture->Height() == latest.height)
        return texture->SetPixels(latest.pixels);
    texture = std::make_shared<Texture>(latest.width, latest.height,
                                        std::vector<Pixel>(latest.pixels.begin(), latest.pixels.end()));
    picture->SetPicture(std::make_shared<Artwork>(texture));
    // From pixels to canvas units, so that each pixel of the picture covers one of the screen:
    // 1600 pixels at scale 2 are 800 units.
    picture->Get<Rectangle>()->SetSize(Vector2(latest.width, latest.height) / Get<Canvas>()->Scale());
}

void PageView::FitToBody() {
    const Rect bounds = body->Bounds();
    if (bounds.Size() == fittedTo) return;
    fittedTo = bounds.Size();
    // Both programs need the new size, since `next` may soon take the place of `page`.
    for (PageProgram* program : {page.get(), next.get()})
        if (program) TellSize(*program);
    // The picture looks sharp only if its pixels are those of the screen.
    const float top = bounds.Max().y;
    // Moves the picture up to the next whole pixel. With the top at 700.3 and a scale of 2, that
    // is 0.7 pixels or 0.35 units.
    picture->Get<Rectangle>()->SetAnchoredPosition({0, (std::ceil(top) - top) / Get<Canvas>()->Scale()});
    if (!packagedPage) return;
    const Vector2 scale = body->Size() / packagedPage->Get<Rectangle>()->Size();
    // The smaller ratio keeps the whole page visible: a body of 1200 x 600 and a page of 1000 x
    // 800 give 1.2 and 0.75, so 0.75 is used.
    packagedPage->Object()->SetLocalScale(std::min(scale.x, scale.y));
}

void PageView::PassOnTouches() {
    const Rect bounds = picture->Get<Rectangle>()->Bounds();
    for (const Touch& touch : Touches::All()) {
        if (touch.phase == TouchPhase::Began) {
            // Only touches that begin on the picture itself count, not those on a button above it.
            // They are then followed until they end, even outside the page.
            const bool isOnPage = page && Pointers::Under(touch.position) == picture->Object();
            if (isOnPage) presses.push_back(touch.press);
            if (isOnPage && options.input_html_tags_enabled) Typing::Begin(*this);
            // A touch anywhere else takes the keyboard away from the page.
            if (!isOnPage) Typing::End(*this);
        }
        // Searched after the step above, so that a new touch is reported in the same update.
        const auto press = std::ranges::find(presses, touch.press);
        if (press == presses.end() || touch.phase == TouchPhase::Stationary) continue;
        const auto tell = [&](PageMessage::Kind kind, Vector2 place) {
            if (page) page->Send({.kind = kind, .a = int(touch.finger), .b = int(place.x), .c = int(place.y)});
        };
        // Screen positions have y pointing upwards, the page has it downwards from its top. With
        // the left edge at 10 and the top at 700, a touch at (110, 650) becomes (100, 50).
        const Vector2 place(touch.position.x - bounds.x, bounds.Max().y - touch.position.y);
        if (touch.phase == TouchPhase::Began) tell(PageMessage::Press, place);
        if (touch.phase == TouchPhase::Moved) tell(PageMessage::Move, place);
        if (touch.phase != TouchPhase::Ended) continue;
        // After a movement out of the page, it isn't a tap.
        if (touch.cancelled) tell(PageMessage::Move, Vector2(-PIXELS_PER_NOTCH));
        tell(PageMessage::Lift, touch.cancelled ? Vector2(-PIXELS_PER_NOTCH) : place);
        presses.erase(press);
    }
}

void PageView::PassOnWheel() {
    const auto mouse = Touches::Mouse();
    // The wheel is for the page only while the mouse is over its picture, so other scrolling areas
    // above it keep their own.
    if (!page || !mouse || Touches::Wheel() == Vector2(0) || Pointers::Under(*mouse) != picture->Object()) return;
    const Rect bounds = picture->Get<Rectangle>()->Bounds();
    const Vector2 distance = Touches::Wheel() * PIXELS_PER_NOTCH;
    page->Send({.kind = PageMessage::Wheel,
                .a = int(mouse->x - bounds.x),
                .b = int(bounds.Max().y - mouse->y),
                .c = int(distance.x),
                .d = int(distance.y)});
}

void PageView::OnText(std::string_view text) {
    if (page) page->Send({.kind = PageMessage::Type, .text = std::string(text)});
}

void PageView::OnKey(TypingKey key) {
    // Escape isn't sent to the page. It ends the typing and then acts as the back key.
    if (key != TypingKey::Escape && page) return page->Send({.kind = PageMessage::Key, .a = int(key)});
    Typing::End(*this);
    App::PressBack();
}

// --- Header and close button

void PageView::SetTitle(std::string_view text) {
    const std::string line = Text::Replace(Text::Cut(text, LONGEST_TITLE), "\n", " ");
    // Cut to 44 characters, with "…" added only if something was cut off. A sub-view has no title,
    // so nothing happens there.
    if (title) title->SetText(Text::Length(text) > LONGEST_TITLE ? line + "…" : line);
}

void PageView::SetOptions(const DisplayOptions& newOptions) {
    options = newOptions;
    if (!options.input_html_tags_enabled) Typing::End(*this);
    // Programs that are already running get the new options too, not only the next load.
    for (PageProgram* program : {page.get(), next.get()})
        if (program) TellOptions(*program);
    if (!header) return PlaceCloseButton();
    header->Object()->SetShown(options.fullscreen_header_enabled);
    // Makes room for the header at the top. `FitToBody` notices the new size of the body on the
    // next update and tells the programs.
    body->SetOffsetMax({0, options.fullscreen_header_enabled ? -header->Height() : 0});
    SetCloseButtonShown(options.fullscreen_header_enabled || options.fullscreen_close_button_enabled);
}

// Applies the position and size of the close button in `options`. If the size is 0, the button keeps its own.
void PageView::PlaceCloseButton() {
    using enum CloseButtonAnchor;
    const CloseButtonAnchor anchor = options.subview_close_button_anchor;
    // The anchor as 0 or 1 on each axis: top right is (1, 1), bottom left is (0, 0).
    const Vector2 corner(anchor == TopRight || anchor == BottomRight, anchor == TopLeft || anchor == TopRight);
    const float scale = Get<Canvas>()->Scale();
    const Vector2 size = Vector2(options.subview_close_button_width, options.subview_close_button_height) / scale;
    const Vector2 offset =
        Vector2(options.subview_close_button_offset_x, options.subview_close_button_offset_y) / scale;

    Rectangle* button = closeButton->Get<Rectangle>();
    button->SetAnchors(corner, corner);
    if (size.x > 0 && size.y > 0) button->SetSize(size);
    // The last factor is 1 at the left or bottom and -1 at the right or top, so the offset always
    // leads inwards. At the top right, a button of 40 x 40 with an offset of 10 goes to (-30,
    // -30). The size must be set before this, since half of it is added.
    button->SetAnchoredPosition((offset + button->Size() / 2.f) * (1.f - 2.f * corner));
    SetCloseButtonShown(options.subview_close_button_enabled);
}

void PageView::SetCloseButtonImage(const std::string& png) {
    // If the data can't be read as a PNG, the button keeps its present image.
    if (const auto texture = Texture::FromPng(png)) closeButton->SetPicture(std::make_shared<Artwork>(texture));
}

void PageView::SetMargins(const Margins& margins) {
    const float scale = Get<Canvas>()->Scale();
    window->SetOffsetMin(Vector2(margins.left, margins.bottom) / scale);
    // Negative, because this offset is measured from the upper right corner: margins of 100 at the
    // right and 50 at the top with a scale of 2 give (-50, -25).
    window->SetOffsetMax(-Vector2(margins.right, margins.top) / scale);
}

}  // namespace Harbleck::IABrowser
