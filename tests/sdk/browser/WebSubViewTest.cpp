// Web pages inside a rectangle of the screen.
#include "engine/app/App.h"
#include "sdk/browser/UIWebView.h"
#include "tests/sdk/browser/BrowserRun.h"

namespace Harbleck::IABrowser {
namespace {
using WebSubViewTest = BrowserRun;

TEST_F(WebSubViewTest, GameLowersTheFrameRateWhileAnEmbeddedWebPageIsShown) {
    App::SetTargetFrameRate(50);
    const auto first = WebSubView::Create({}), second = WebSubView::Create({}), unseen = WebSubView::Create({});
    // Showing a view twice counts once, since a single Hide is enough to undo it. The rate stays
    // at 10 while the second view is visible, and the game's own 50 returns when that one is
    // destroyed.
    first->Show({});
    first->Show({});
    second->Show({});
    // A view that was not shown must not lower the count of visible views when it is destroyed.
    // Opening an address in it afterwards has no effect on the frame rate either.
    unseen->Destroy();
    unseen->OpenUrl("https://nowhere.example/");
    first->Hide();
    EXPECT_EQ(App::TargetFrameRate(), 10);
    second->Destroy();
    EXPECT_EQ(App::TargetFrameRate(), 50);
}

TEST_F(WebSubViewTest, EmbeddedWebPageFillsItsInterfaceElement) {
    // The canvas is not scaled, and the anchors and the pivot are at zero, so position and size of
    // the element can be compared directly with the bounds of the window.
    Scene::Build(R"({"objects": [{"name": "Canvas", "Canvas": {"scaled": false}, "children": [
        {"name": "Web", "at": [20, 30], "Harbleck::IABrowser::UIWebView": {},
         "Rectangle": {"anchorMin": [0, 0], "anchorMax": [0, 0], "pivot": [0, 0], "size": [400, 200]}}]}]})");
    const Ref<UIWebView> web = Scene::Find<UIWebView>();
    web->OnStartedLoading.Add(Hearing("sub started"));
    web->OnHttpResponse.Add(Hearing("sub response"));
    web->OnFinishedLoading.Add(Hearing("sub finished"));
    web->OnFinishedLoadingWithError.Add(Hearing("sub failed"));
    web->OnBrowserClosed.Add(Hearing("sub closed"));
    web->SetLink("file:///android_asset/Viewer/Failed.html");
    EXPECT_THAT(Heard(), testing::EndsWith("net::ERR_DISALLOWED_URL_SCHEME"));
    web->SetLink(Serve({{"/", Page("Hello")}}) + "/");
    EXPECT_EQ(Heard(), "sub started /, sub response / 200, sub finished /");

    const Ref<PageView> view = Scene::Find<PageView>();
    EXPECT_EQ(view->window->Bounds(), (Rect{20, 30, 400, 200}));
    web->Get<Rectangle>()->SetSize({500, 300});
    web->SetDisplayOptions({.subview_close_button_enabled = true,
                            .subview_close_button_offset_x = 10,
                            .subview_close_button_offset_y = 20,
                            .subview_close_button_width = 60,
                            .subview_close_button_height = 50,
                            .subview_close_button_anchor = CloseButtonAnchor::BottomRight});
    web->SetCloseButtonImage(Assets::Load<Artwork>("Interface/Panel").get());
    Advance(0.1);
    // The right edge is at 20 + 500 = 520, and 520 - 10 - 60 gives x = 450. The bottom edge is at
    // 30, and the offset of 20 gives y = 50. The new size of the element is used, not the 400 by
    // 200 from the scene.
    EXPECT_EQ(view->closeButton->Get<Rectangle>()->Bounds(), (Rect{450, 50, 60, 50}));
    EXPECT_EQ(view->closeButton->Picture()->Size(), Vector2(300, 300));

    TapClose();
    EXPECT_EQ(Heard(), "sub closed");
    // The closed page must not catch taps meant for the game behind it.
    EXPECT_FALSE(Pointers::Under({100, 100}));
    EXPECT_EQ(App::TargetFrameRate(), 60);
    // Closing keeps the view, so showing the element again brings back the same window.
    web->Object()->Show();
    EXPECT_TRUE(view->window->Object()->IsShown());
    // Replacing the scene destroys the element. That closes the page with one more event, removes
    // the view and restores the frame rate.
    BuildScene();
    EXPECT_EQ(Heard(), "sub closed");
    EXPECT_FALSE(view);
    EXPECT_EQ(App::TargetFrameRate(), 60);
}

}  // namespace
}  // namespace Harbleck::IABrowser
