// A window that shows a web page or one of the game's own pages, with a header and a close button. Each load raises
// OnStarted, OnResponse, and OnFinished or OnFailed. A load that is replaced by another one before its end raises no
// more events. If a load fails, the previous page stays visible.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/system/Url.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Typing.h"
#include "sdk/browser/NativeBrowserBridge.h"
#include "sdk/browser/viewer/PackagedPage.h"
#include "sdk/browser/viewer/PageProgram.h"

namespace Harbleck::IABrowser {

class PageView : public Component, public ITypist {
public:
    // Only the full-screen page has a header with a title, and is closed by the back key. In a sub-view, `header` and
    // `title` are null.
    Ref<Rectangle> header;
    Ref<Label> title;
    Needed<Rectangle> window, body;
    Needed<Image> picture;              // of the web page
    Needed<SceneObject> packagedPages;  // the parent for one of the game's own pages
    Needed<Image> closeButton;
    Needed<SceneObject> busy;  // shown while a page is being loaded
    AUTHORED(Component, header, title, window, body, picture, packagedPages, closeButton, busy)

    // Opens a page from the web, or one of the game's own.
    void Open(const std::string& url);
    void ShowHtml(const std::string& html);
    void RunScript(const std::string& script);
    // Destroys the view. No more events are raised.
    void Close();

    void SetOptions(const DisplayOptions& options);
    void SetCloseButtonImage(const std::string& png);
    void SetCloseButtonShown(bool shown) { closeButton->Object()->SetShown(shown); }
    void SetMargins(const Margins& margins);
    // A hidden page continues to load.
    void SetShown(bool shown) { window->Object()->SetShown(shown); }

    void AskToClose() { OnCloseAsked(); }
    OPERATIONS(AskToClose)

    Event<const std::string&> OnStarted, OnFinished;
    // Arguments: URL and status code for `OnResponse`, URL and error message for `OnFailed`.
    Event<const std::string&, const std::string&> OnResponse, OnFailed;
    Event<const std::string&> OnCalled;  // the text that a script of the page has sent to the game
    Event<> OnCloseAsked;

    void OnText(std::string_view text) override;
    void OnKey(TypingKey key) override;
    void OnTypingEnded() override {}

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    void Load(PageMessage what);
    bool ShowPackaged(const Url& url);
    void FollowLink(const std::string& url);
    PageProgram* Current() const { return next ? next.get() : page.get(); }
    void Hear(const PageMessage& message);
    void Present();
    void Fail(const std::string& url, const std::string& error);

    void TellOptions(PageProgram& program) const;
    void TellSize(PageProgram& program) const;
    void ShowPicture(const PageProgram::Picture& latest);
    void FitToBody();
    void PassOnTouches();
    void PassOnWheel();
    void SetTitle(std::string_view text);
    void PlaceCloseButton();

    DisplayOptions options;
    // The visible page, and the one that will replace it as soon as it has something to show.
    std::unique_ptr<PageProgram> page, next;
    std::shared_ptr<Texture> texture;
    Ref<PackagedPage> packagedPage;
    bool isWhole = false;          // whether the visible page has been loaded completely
    std::string address, caption;  // URL and title of the page that is being loaded, or was loaded last
    std::vector<int64_t> presses;  // the touches that began on the page
    Vector2 fittedTo{0};
};

}  // namespace Harbleck::IABrowser
