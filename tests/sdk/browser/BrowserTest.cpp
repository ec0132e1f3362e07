// The full-screen web page, with a real server.
#include <unicode/unistr.h>

#include <future>
#include <ranges>

#include "engine/app/App.h"
#include "engine/draw/Drawing.h"
#include "engine/ui/ScrollView.h"
#include "sdk/browser/VemraInAppBrowseriOS.h"
#include "sdk/browser/WebSubView.h"
#include "sdk/browser/viewer/PageLimits.h"
#include "tests/sdk/browser/BrowserRun.h"

namespace Harbleck::IABrowser {
namespace {

class BrowserTest : public BrowserRun {
protected:
    static std::string Times(int count, const std::string& text) {
        std::string all;
        for (int i = 0; i < count; i++) all += text;
        return all;
    }
    static Pixel PageColor(const Texture& picture, int x, int down) {
        return Pixel::From(picture.GetPixel(x, Screen::Height() - int(HEADER) - down));
    }
    // Returns the visible text, line by line. A vertical bar separates words that are further apart than a space.
    static std::string WordsOnPage() {
        // Lines from top to bottom, and the words of each from left to right.
        std::map<float, std::map<float, const PageMark*>> lines;
        for (const PageMark& mark : Scene::Find<PageView>()->sheet->Marks())
            if (std::holds_alternative<PageMark::Word>(mark.what) && !mark.clip)
                lines[mark.area.y][mark.area.x] = &mark;
        std::string text;
        for (const auto& [height, line] : std::views::reverse(lines)) {
            if (!text.empty()) text += "\n";
            for (float end = line.begin()->first; const auto& [x, mark] : line) {
                text += x > end + 10 ? " | " : x > end ? " " : "";
                const std::u32string& letters = std::get<PageMark::Word>(mark->what).letters;
                icu::UnicodeString::fromUTF32(reinterpret_cast<const UChar32*>(letters.data()), int(letters.size()))
                    .toUTF8String(text);
                end = mark->area.Max().x;
            }
        }
        return text;
    }
    static constexpr DisplayOptions WITH_LINKS{.navigation_enabled = true, .fullscreen_header_enabled = true};
};

TEST_F(BrowserTest, EachPageReportsHowItsLoadingEnded) {
    const std::string site = Serve({
        {"/page", Page("<title>Hello</title>")},
        {"/moved", "HTTP/1.1 302 Found\r\nLocation: /page\r\n\r\n"},
        {"/missing", "HTTP/1.1 404 Not Found\r\n\r\nNothing here"},
        {"/broken", "HTTP/1.1 503 Service Unavailable\r\n\r\n"},
        {"/circle", "HTTP/1.1 302 Found\r\nLocation: /circle\r\n\r\n"},
        {"/escape", "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\n\r\n"},
        {"/cut", "HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\n<p>"},
        {"/huge", Page(std::string(12000, 'x'))},
        {"/paper", Page("%PDF", "application/pdf")},
        {"/styled", Page("<link rel=stylesheet href=self.css><img src=gone.png>")},
        {"/self.css", Page("@import url(self.css);", "text/css")},
        {"/gone.png", Page("no picture", "image/png")},
    });
    SettingBase::Set("page-bytes", "10000");
    const std::pair<std::string, std::string> cases[] = {
        {"/page", "response /page 200, finished /page"},
        {"/moved", "response /page 200, finished /page"},
        {"/missing", "response /missing 404, finished /missing"},
        {"/broken", "response /broken 503, failed /broken net::ERR_INVALID_RESPONSE"},
        {"/styled", "response /styled 200, finished /styled"},
        {"/circle", "response /circle 302, failed /circle net::ERR_FAILED"},
        {"/escape", "response /escape 302, failed /escape net::ERR_FAILED"},
        {"/cut", "response /cut 200, failed /cut net::ERR_CONNECTION_ABORTED"},
        {"/huge", "response /huge 200, failed /huge net::ERR_INVALID_RESPONSE"},
        {"/paper", "response /paper 200, failed /paper net::ERR_INVALID_RESPONSE"},
        {"/silent", "failed /silent net::ERR_CONNECTION_TIMED_OUT"},
        {"/offline", "failed /offline net::ERR_INTERNET_DISCONNECTED"},
    };
    for (const auto& [path, story] : cases) {
        if (path == "/silent") SettingBase::Set("page-seconds", "0.1");
        if (path == "/offline") Device::This().SetNetwork(NetworkKind::None);
        Browser().OpenURL(site + path);
        EXPECT_EQ(heard, "");
        EXPECT_EQ(Heard(), "started " + path + ", " + story);
        EXPECT_TRUE(Browser().IsInAppBrowserOpened());
        Browser().CloseBrowser();
        Browser().CloseBrowser();
        EXPECT_EQ(Heard(), "closed");
    }
}

TEST_F(BrowserTest, EveryWordOfAPolicyIsVisible) {
    Texture seal(40, 40);
    const std::string paragraphs = "<p>One<p>Two<p>Three</div><p>After", read = "One\nTwo\nThree\nAfter";
    const struct {
        std::string what, page, words;
    } cases[] = {
        {"table with head and foot",
         Page("<table><thead><tr><th>Data<th>Kept for</thead><tfoot><tr><td>All<td>Safe</tfoot>"
              "<tbody><tr><td>Name<td>1 year</table>"),
         "Data | Kept for\nAll | Safe\nName | 1 year"},
        {"table whose head is repeated when printed",
         Page("<style>thead {display: "
              "table-header-group}</style><table><thead><tr><th>Data</thead><tr><td>Name</table>"),
         "Data\nName"},
        {"scrolling box", Page("<div style='height: 40px; overflow: auto'>" + paragraphs), read},
        {"box that scrolls downwards",
         Page("<style>div {max-height: 40px; overflow-y: scroll}</style><div>" + paragraphs), read},
        {"columns in a scrolling box",
         Page("<div style='overflow: auto'><p style='float: left'>One<p style='float: right'>Two</div><p>After"),
         "One | Two\nAfter"},
        {"page that is locked under a banner",
         Page("<style>html, body {height: 40px; overflow: hidden}</style><div>" + paragraphs), read},
        {"page under a banner that stays in view",
         Page("<p>One<div style='position: fixed; top: 0'>We use cookies</div>"), "One\nWe use cookies"},
        {"row of links",
         Page("<nav style='display: flex'><b>Our Games</b><a href=a>Privacy</a><a href=b>Terms</a></nav>"),
         "Our Games | Privacy | Terms"},
        {"grid within a line of text", Page("See <b style='display: inline-grid'><i>our terms</i></b> too"),
         "See our terms too"},
        {"list", Page("<ol style='line-height: 3'><li>One<li>Two</ol>"), "1. One\n2. Two"},
        {"missing image",
         Page("<style>img {width: 9px; height: 9px}</style>By <img src=gone.png alt='Our  Games'>, <img src=gone.png>"
              "<img style='display: none' src=gone.png alt=counter>2024"),
         "By Our Games , 2024"},
        {"image in another folder", Page("<base href='/art/'>By <img src=seal.png alt=seal>"), "By"},
        {"encoding given in the page", Page("<meta charset='windows-1252'>F\xFCr Eltern"), "Für Eltern"},
        {"encoding given in the old form",
         Page("<meta http-equiv=Content-Type content='text/html; charset=iso-8859-2'>\xB9"), "š"},
        {"wrong encoding given in the page", Page("<meta charset=utf-16>Für"), "Für"},
        {"encoding given in the HTTP header", Page("\x80 5", "text/html; charset=\"ISO-8859-1\""), "€ 5"},
    };
    for (const auto& [what, page, words] : cases) {
        Browser().OpenURL(Serve({{"/", page},
                                 {"/gone.png", "HTTP/1.1 404 Not Found\r\n\r\n"},
                                 {"/art/seal.png", Page(seal.ToPng(), "image/png")}}) +
                          "/");
        EXPECT_THAT(Heard(), testing::EndsWith("finished /")) << what;
        EXPECT_EQ(WordsOnPage(), words) << what;
    }
}

TEST_F(BrowserTest, TableHeadHasItsBackgroundColour) {
    Browser().LoadHTML("<style>body {margin: 0} thead {background: #F00}</style><table><thead><tr><th>Data</table>");
    Heard();
    EXPECT_EQ(PageColor(*Drawing::TakePicture(), 5, 5), Pixel(255, 0, 0));
}

TEST_F(BrowserTest, EndlessAnswerOfAServerIsCancelled) {
    const std::string site = Serve({{"/flood", Page("<p>")},
                                    {"/headers", "HTTP/1.1 200 OK\r\n"},
                                    {"/drip", Page("<p>")},
                                    {"/illustrated", Page("<img src=flood>")}});
    server->endless = {{"/flood", Times(20000, "la ")},
                       {"/headers", Times(100, "Song: " + Times(100, "la ") + "\r\n")},
                       {"/drip", "a"}};
    const std::pair<std::string, std::string> cases[] = {
        {"/flood", "failed /flood net::ERR_INVALID_RESPONSE"},
        {"/illustrated", "finished /illustrated"},
        {"/headers", "failed /headers net::ERR_CONNECTION_ABORTED"},
        {"/drip", "failed /drip net::ERR_CONNECTION_TIMED_OUT"},
    };
    for (const auto& [path, end] : cases) {
        if (path == "/drip") SettingBase::Set("page-seconds", "1");
        Browser().OpenURL(site + path);
        EXPECT_EQ(Heard(), "started " + path + ", response " + path + " 200, " + end);
    }
}

TEST_F(BrowserTest, ReplacedOrClosedPageRaisesNoFurtherEvents) {
    const std::string site =
        Serve({{"/a", Page("a")}, {"/b", Page("<title>Zo\xEB</title>", "text/html; charset=ISO-8859-1")}});
    Browser().OpenURL(site + "/a");
    Browser().OpenURL(site + "/b");
    EXPECT_EQ(Heard(), "started /a, started /b, response /b 200, finished /b");
    EXPECT_EQ(Title(), "Zoë");
    Browser().OpenURL(site + "/a");
    Browser().CloseBrowser();
    EXPECT_EQ(Heard(), "started /a, closed");
}

TEST_F(BrowserTest, PagesThatWouldFreezeTheGameAreRefused) {
    std::string openTags = "<p>";
    for (int i = 0; i < 2000; i++) openTags += "<b id=" + std::to_string(i) + ">";
    for (const std::string& html :
         {Times(16, "<table><tr><td>") + "x", Times(5000, "<div>"), openTags + Times(15000, "<p>x"),
          Times(30000, "<br>"), Times(200000, "a "), "<img alt='" + Times(200000, "a ") + "'>",
          "<style>div {float: left}</style>" + Times(40, "<div>") + "x",
          std::string("<table><td colspan=900000000>")}) {
        Browser().LoadHTML(html);
        EXPECT_EQ(Heard(), "started about:blank, failed about:blank net::ERR_INVALID_RESPONSE") << html.substr(0, 40);
    }
    Browser().LoadHTML(Times(3, "<table><tr><td>") + Times(200, "<p>Some words for parents.</p>"));
    EXPECT_EQ(Heard(), "started about:blank, finished about:blank");
}

TEST_F(BrowserTest, BrowserRefusesPagesWhoseCssTakesTooLongToProcess) {
    const std::string endlessSearch = "p " + Times(16, "div ") + "{color: red}", deepPage = Times(50, "<div>") + "x";
    const std::string site = Serve({
        {"/inside", Page("<style>" + endlessSearch + "</style>" + deepPage)},
        {"/linked", Page("<link rel=stylesheet href=a.css>" + deepPage)},
        {"/a.css", Page(endlessSearch, "text/css")},
        {"/media", Page("<style>" + Times(20000, "@media all {") + Times(20000, "}") + "</style>x")},
        {"/not", Page("<style>p" + Times(20000, ":not(") + "b" + Times(20000, ")") + " {color: red}</style><p>x")},
        {"/plain", Page(deepPage)},
    });
    SettingBase::Set("page-layout-seconds", "1");
    for (const std::string path : {"/inside", "/linked", "/media", "/not"}) {
        Browser().OpenURL(site + path);
        EXPECT_THAT(Heard(), testing::EndsWith("failed " + path + " net::ERR_INVALID_RESPONSE"));
    }
    Browser().OpenURL(site + "/plain");
    EXPECT_THAT(Heard(), testing::EndsWith("finished /plain"));
}

TEST_F(BrowserTest, BrowserGivesUpOnAPageLayoutThatNeverFinishes) {
    std::mutex lock;
    std::promise<void> isHeld, isCopied;
    const std::jthread other([&] {
        const std::scoped_lock hold(lock);
        isHeld.set_value();
        isCopied.get_future().wait();
    });
    isHeld.get_future().wait();
    const Work<bool> stuck = PageLimits::Rehearse([&] { lock.lock(); });
    isCopied.set_value();
    EXPECT_FALSE(stuck.Wait());
    EXPECT_TRUE(PageLimits::Rehearse([] {}).Wait());
}

TEST_F(BrowserTest, RecursiveStyleVariableDoesNotFreezeTheGame) {
    const std::string circle = "html {--ink: var(--ink)} p {color: var(--ink)}";
    const std::string site = Serve({{"/inside", Page("<style>" + circle + "</style><p>Hello")},
                                    {"/linked", Page("<link rel=stylesheet href=a.css><p>Hello")},
                                    {"/a.css", Page(circle, "text/css")}});
    for (const std::string path : {"/inside", "/linked"}) {
        Browser().OpenURL(site + path);
        EXPECT_THAT(Heard(), testing::EndsWith("finished " + path));
    }
}

TEST_F(BrowserTest, BrowserOpensOnlyFilesThatBelongToTheGame) {
    for (const std::string address :
         {"file:///etc/passwd", "file:///android_asset/Viewer/Failed.html", "javascript:1", ""}) {
        Browser().OpenURL(address);
        EXPECT_EQ(Heard(), "failed " + address + " net::ERR_DISALLOWED_URL_SCHEME");
        EXPECT_FALSE(Browser().IsInAppBrowserOpened());
    }
    for (const char* file : {"../README.md", "%2E%2E%2FREADME.md", "/etc/passwd", "Viewer", "Nothing.html"}) {
        Browser().OpenLocalFile(file);
        EXPECT_THAT(Heard(), testing::HasSubstr(", failed ")) << file;
    }
    Browser().OpenLocalFile("Viewer/Failed.html");
    EXPECT_THAT(Heard(), testing::EndsWith("finished file:///android_asset/Viewer/Failed.html"));
}

TEST_F(BrowserTest, LinksAreFollowedOnlyIfTheyAreAllowed) {
    const std::string site =
        Serve({{"/legal/a", Page(R"(<style>body {margin: 0} a {display: block; height: 100px}</style>
        <a href="b"><b>next</b></a><a href="file:///android_asset/Viewer/Failed.html">file</a><a href="#end">down</a><a href="/legal/a#end">down</a>
        <div style="height: 900px"></div><p id="end" style="height: 900px">The end</p>)")},
               {"/legal/b", Page("b")}});
    Browser().OpenURL(site + "/legal/a");
    Heard();
    TapPage(10, 10);
    EXPECT_EQ(Heard(), "");
    ScrollView* scroll = Scene::Find<ScrollView>();
    for (const float toEnd : {250, 350}) {
        TapPage(10, toEnd);
        EXPECT_LT(scroll->Position().y, 0.3f);
        scroll->SetPosition({0, 1});
    }

    Browser().SetDisplayOptions(WITH_LINKS);
    const std::string title = Title();
    TapPage(10, 150);
    EXPECT_EQ(Heard(), "failed file:///android_asset/Viewer/Failed.html net::ERR_DISALLOWED_URL_SCHEME");
    EXPECT_EQ(Title(), title);
    TapPage(10, 10);
    EXPECT_EQ(Heard(), "started /legal/b, response /legal/b 200, finished /legal/b");
}

TEST_F(BrowserTest, OpenPageReceivesAllTouchesAndTheBackKey) {
    Browser().LoadHTML("<p>Hello");
    Heard();
    BuildScene();
    for (const Vector2 pixel : {Vector2(1, 1), Vector2(500, 300), Vector2(1, 575)})
        EXPECT_TRUE(Pointers::Under(pixel)->GetInParents<PageView>());
    for (const bool isForGame : {false, true}) {
        App::PressBack();
        Advance(0);
        EXPECT_EQ(App::BackPressed(), isForGame);
        EXPECT_EQ(Heard(), isForGame ? "" : "closed");
    }
    Browser().LoadHTML("<p>Again");
    Heard();
    TapClose();
    EXPECT_EQ(Heard(), "closed");
    EXPECT_FALSE(Pointers::Under({500, 300}));
}

TEST_F(BrowserTest, PageIsShownWithItsStylesAndImages) {
    Texture green(40, 40);
    green.Fill({0, 1, 0, 1});
    const std::string site = Serve({
        {"/",
         Page(
             R"(<link rel="stylesheet" href="css/a.css"><img src="green.png"><div id="red"></div><div id="tall"></div>)")},
        {"/css/a.css", Page(R"(@import url(b.css); body {margin: 0} img {display: block}
            #tall {height: 2000px; background-image: url(../green.png); background-color: #00F})",
                            "text/css")},
        {"/css/b.css", Page("#red {height: 100px; background-color: #F00}", "text/css")},
        {"/green.png", Page(green.ToPng(), "image/png")},
    });
    Browser().OpenURL(site);
    Heard();
    const Pixel RED{255, 0, 0}, GREEN{0, 255, 0}, BLUE{0, 0, 255};
    const auto top = Drawing::TakePicture();
    EXPECT_EQ(PageColor(*top, 20, 20), GREEN);
    EXPECT_EQ(PageColor(*top, 20, 100), RED);
    EXPECT_EQ(PageColor(*top, 20, 160), GREEN);
    EXPECT_EQ(PageColor(*top, 20, 200), BLUE);

    Touches::Press(1, {500, 50});
    for (const float y : {100, 200, 350}) {
        Touches::Move(1, {500, y});
        Advance(0.05);
    }
    const auto scrolled = Drawing::TakePicture();
    EXPECT_EQ(PageColor(*scrolled, 20, 20), BLUE);
    EXPECT_EQ(PageColor(*scrolled, 20, -20), PageColor(*top, 20, -20));
}

TEST_F(BrowserTest, IosCallbackRaisesTheBrowserEventOfTheSameName) {
    const VemraInAppBrowseriOS platform(Browser());
    const auto subView = WebSubView::Create({});
    Browser().BrowserJSCallbackEvent.Add(Hearing("script"));
    subView->StartedLoadingEvent.Add(Hearing("view started"));
    subView->JSCallbackEvent.Add(Hearing("view script"));
    for (const char* name :
         {"OnBrowserStartedLoading", "OnBrowserHttpResponse", "OnBrowserFinishedLoading",
          "OnBrowserFinishedLoadingWithError", "OnBrowserJSCallback", "OnBrowserClosed", "onBrowserClosed", ""})
        platform.OnBrowserCallback(0, name, "page", "200", "error");
    platform.OnBrowserCallback(subView->Id(), SubviewEvents::STARTED_LOADING, "page", "200", "");
    platform.OnBrowserCallback(subView->Id(), SubviewEvents::JS_CALLBACK, "", "hello", "");
    EXPECT_EQ(Heard(),
              "started page, response page 200, finished page, failed page error, script 200, closed, "
              "view started page, view script hello");
}

}  // namespace
}  // namespace Harbleck::IABrowser
