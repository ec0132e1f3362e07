// The full-screen web page, with a real server.
#include <sys/resource.h>

#include <csignal>
#include <fstream>

#include "engine/app/App.h"
#include "engine/draw/Drawing.h"
#include "engine/ui/Typing.h"
#include "sdk/browser/VemraInAppBrowseriOS.h"
#include "sdk/browser/WebSubView.h"
#include "tests/sdk/browser/BrowserRun.h"

namespace Harbleck::IABrowser {
namespace {

// Adds helpers that look at the drawn page, at the packaged page in its place and at the page's
// process. The tests open a page and compare the events that `Heard` returns. `Heard` also waits
// for the browser to settle and empties the record, so a call whose result is dropped keeps
// earlier events out of the next check.
class BrowserTest : public BrowserRun {
protected:
    // The colour at this place of the page.
    static Pixel PageColor(const Texture& picture, int x, int down) {
        // Pictures count their rows from the bottom, but `down` counts from the top of the page,
        // below the header: on a screen 576 pixels high, a `down` of 20 reads row 576 - 85 - 20 =
        // 471. A negative `down` reaches into the header.
        return Pixel::From(picture.GetPixel(x, Screen::Height() - int(HEADER) - down));
    }
    // The name of the page from the game's own files that is shown, such as "Failed" after an
    // error, or an empty string if there is none.
    static std::string ShownPackagedPage() {
        const PackagedPage* shown = Scene::Find<PackagedPage>();
        return shown ? shown->Object()->Name() : "";
    }
    // The process ID of the page's program, which is also the ID of its process group.
    static int PageProcess() {
        // Reads the first child of the calling thread, so it must run on the thread that started
        // the page's program. The result stays 0 if there is no child.
        int program = 0;
        std::ifstream("/proc/thread-self/children") >> program;
        return program;
    }
    // Draws frames until the condition holds, and returns their number.
    static int WaitUntil(const auto& condition) {
        // The limit ends a wait for a condition that never holds after 100,000 frames of at least
        // a millisecond each. Callers that ignore the number notice this only in their next check.
        int frames = 0;
        for (; !condition() && frames < 100'000; frames++) {
            Advance(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return frames;
    }
    static constexpr DisplayOptions WITH_LINKS{.navigation_enabled = true, .fullscreen_header_enabled = true};
    static constexpr Pixel RED{255, 0, 0}, GREEN{0, 255, 0}, BLUE{0, 0, 255};
};

TEST_F(BrowserTest, EachPageReportsHowItsLoadingEnded) {
    const std::string site = Serve({
        {"/page", Page("<title>Hello</title>")},
        {"/moved", "HTTP/1.1 302 Found\r\nLocation: /page\r\n\r\n"},
        {"/missing", "HTTP/1.1 404 Not Found\r\n\r\nNothing here"},
        {"/locked", "HTTP/1.1 401 Unauthorized\r\nWWW-Authenticate: Basic realm=\"makers\"\r\n\r\nFor makers"},
        {"/broken", "HTTP/1.1 503 Service Unavailable\r\n\r\n"},
        {"/circle", "HTTP/1.1 302 Found\r\nLocation: /circle\r\n\r\n"},
        {"/escape", "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\n\r\n"},
        {"/archive", Page("PK", "application/zip")},
        {"/endless", Page("<p>La la")},
    });
    server->endless = {{"/endless", "la "}};
    // `story` is what follows the "started" event. A redirect reports only its target, so "/moved"
    // gives a response for "/page". The 404 and 401 answers with a text count as finished pages,
    // while the empty 503, the archive and the bad redirects fail and bring up the packaged page
    // "Failed".
    const struct {
        std::string path, story, packagedPage;
    } cases[] = {
        {"/page", "response /page 200, finished /page", ""},
        {"/moved", "response /page 200, finished /page", ""},
        {"/missing", "response /missing 404, finished /missing", ""},
        {"/locked", "response /locked 401, finished /locked", ""},
        {"/broken", "response /broken 503, failed /broken net::ERR_INVALID_RESPONSE", "Failed"},
        {"/circle", "failed /circle net::ERR_FAILED", "Failed"},
        {"/escape", "failed /escape net::ERR_FAILED", "Failed"},
        {"/archive", "response /archive 200, failed /archive net::ERR_INVALID_RESPONSE", "Failed"},
        {"/endless", "response /endless 200, finished /endless", ""},
        {"/silent", "failed /silent net::ERR_CONNECTION_TIMED_OUT", "Failed"},
        {"/offline", "failed /offline net::ERR_INTERNET_DISCONNECTED", "Failed"},
    };
    for (const auto& [path, story, packagedPage] : cases) {
        // These changes stay in force for the cases after them, so the three paths must stay at
        // the end of the table: after "/silent" a page has only 0.1 seconds, and after "/offline"
        // there is no network. The server has no answer for "/silent", which is why its time runs
        // out.
        if (path == "/endless") SettingBase::Set("page-seconds", "15");
        if (path == "/silent") SettingBase::Set("page-seconds", "0.1");
        if (path == "/offline") Device::This().SetNetwork(NetworkKind::None);
        Browser().OpenURL(site + path);
        // Reads the record directly, because `Heard` would draw frames: `OpenURL` must return
        // before the first event is raised.
        EXPECT_EQ(heard, "");
        EXPECT_EQ(Heard(), "started " + path + ", " + story);
        EXPECT_TRUE(Browser().IsInAppBrowserOpened());
        EXPECT_EQ(ShownPackagedPage(), packagedPage) << path;
        Browser().CloseBrowser();
        // Closing a closed browser must not raise a second "closed".
        Browser().CloseBrowser();
        EXPECT_EQ(Heard(), "closed");
    }
}

TEST_F(BrowserTest, EveryWordOfAPolicyIsOnThePage) {
    // The footer's words come before the body's because `innerText` follows the order of the
    // source. Without a declared charset, the byte FC is read as ü. On the web, ISO-8859-1 means
    // Windows-1252, so the byte 80 is the euro sign, while B9 in ISO-8859-2 is š.
    const std::pair<std::string, std::string> cases[] = {
        {Page("<table><thead><tr><th>Data<th>Kept for</thead><tfoot><tr><td>All<td>Safe</tfoot>"
              "<tbody><tr><td>Name<td>1 year</table>"),
         "Data\tKept for\nAll\tSafe\nName\t1 year"},
        {Page("<nav style='display: flex'><b>Our Games</b><a href=a>Privacy</a></nav>"), "Our Games\nPrivacy"},
        {Page("<body><script>document.body.append('Made by a script')</script>"), "Made by a script"},
        {Page("<noscript>No</noscript>Yes"), "Yes"},
        {Page("F\xFCr Eltern"), "Für Eltern"},
        {Page("<meta charset=utf-8>Für Eltern"), "Für Eltern"},
        {Page("<meta http-equiv=Content-Type content='text/html; charset=iso-8859-2'>\xB9"), "š"},
        {Page("\x80 5", "text/html; charset=\"ISO-8859-1\""), "€ 5"},
        {Page("For <parents>", "text/plain"), "For <parents>"},
    };
    // The empty page is only a place from which a script can navigate to each case, so it is
    // opened with links allowed.
    Browser().LoadHTML("", WITH_LINKS);
    Heard();
    for (const auto& [page, words] : cases) {
        Browser().ExecuteJS("location = '" + Serve({{"/", page}}) + "'");
        // This also empties the record for `Ask`, which cuts the length of "called " from the
        // start of whatever was heard.
        EXPECT_THAT(Heard(), testing::EndsWith("finished /")) << page;
        EXPECT_EQ(Ask("document.body.innerText.trim()"), words);
    }
}

TEST_F(BrowserTest, ReplacedOrClosedPageRaisesNoFurtherEvents) {
    const std::string site =
        Serve({{"/a", Page("a")}, {"/b", Page("<title>Zo\xEB</title>", "text/html; charset=ISO-8859-1")}});
    // No frame is drawn between the two calls, so "/a" is replaced while it is still loading. It
    // has reported its start and must stay silent from then on, as it must after `CloseBrowser`
    // below.
    Browser().OpenURL(site + "/a");
    Browser().OpenURL(site + "/b");
    EXPECT_EQ(Heard(), "started /a, started /b, response /b 200, finished /b");
    EXPECT_EQ(Title(), "Zoë");
    Browser().OpenURL(site + "/a");
    Browser().CloseBrowser();
    EXPECT_EQ(Heard(), "started /a, closed");
}

TEST_F(BrowserTest, GameGoesOnWhenAPageHangsOrCrashes) {
    const std::string site = Serve({{"/busy", Page("<p>Hello<script>for (;;);</script>")}, {"/page", Page("Hello")}});
    const auto hasPageEnded = [] { return !ShownPackagedPage().empty(); };
    Browser().OpenURL(site + "/busy");
    // The page's script never ends. More than 100 frames before the page is given up show that the
    // game went on drawing instead of waiting for it.
    EXPECT_GT(WaitUntil(hasPageEnded), 100);
    EXPECT_EQ(Heard(), "started /busy, response /busy 200, failed /busy net::ERR_FAILED");
    EXPECT_EQ(ShownPackagedPage(), "Failed");

    Browser().OpenURL(site + "/page");
    Heard();
    EXPECT_EQ(ShownPackagedPage(), "");
    // With an ID of 0, `kill` would end the test's own process group.
    ASSERT_GT(PageProcess(), 0);
    kill(PageProcess(), SIGKILL);
    WaitUntil(hasPageEnded);
    EXPECT_EQ(Heard(), "failed /page net::ERR_FAILED");
    EXPECT_EQ(ShownPackagedPage(), "Failed");
}

TEST_F(BrowserTest, PageHasALowPriorityOnceItHasLoaded) {
    const std::string site =
        Serve({{"/page", Page("<title>Hello</title><iframe src=silent></iframe>")}, {"/next", Page("Hello")}});
    // A higher number means a lower priority, and 19 is the highest on Linux: a test that runs at
    // 0 expects 10, and one at 12 expects 19 instead of 22.
    const int own = getpriority(PRIO_PROCESS, 0), low = std::min(own + 10, 19);
    Browser().OpenURL(site + "/page", WITH_LINKS);
    // Waits only for the title, because the server has no answer for the iframe's address and the
    // page is still loading. Until it has finished, its priority must equal the test's.
    WaitUntil([] { return Title() == "Hello"; });
    EXPECT_EQ(getpriority(PRIO_PGRP, PageProcess()), own);
    // Without the iframe the first page can finish. The second script loads another page, which
    // must have the low priority after its loading too.
    for (const std::string script : {"document.querySelector('iframe').remove()", "location = 'next'"}) {
        Browser().ExecuteJS(script);
        EXPECT_THAT(Heard(), testing::HasSubstr("finished"));
        EXPECT_EQ(getpriority(PRIO_PGRP, PageProcess()), low) << script;
    }
}

TEST_F(BrowserTest, PagesNeedASandbox) {
    // The base class turns the sandbox off for all other tests.
    SettingBase::Set("page-sandbox", "true");
    // Copied into a string, since `setenv` may invalidate the text that `getenv` returned.
    const std::string path = getenv("PATH");
    setenv("PATH", "/nowhere", 1);  // where the program that makes the sandbox is missing
    Browser().LoadHTML("Hello");
    EXPECT_EQ(Heard(), "started about:blank, failed about:blank net::ERR_FAILED");
    // Restored only after `Heard`, so that the whole attempt to load the page runs without the
    // program.
    setenv("PATH", path.c_str(), 1);
    EXPECT_EQ(ShownPackagedPage(), "Failed");
    EXPECT_THAT(lines, testing::Contains(testing::HasSubstr("--set page-sandbox=false")));
}

TEST_F(BrowserTest, BrowserOpensOnlyFilesThatBelongToTheGame) {
    // `OpenURL` refuses these before anything starts, so there is no "started" event and no open
    // browser. This includes a file of the game itself, which has to be opened with
    // `OpenLocalFile`.
    for (const std::string address :
         {"file:///etc/passwd", "file:///android_asset/Viewer/Failed.html", "javascript:1", ""}) {
        Browser().OpenURL(address);
        EXPECT_EQ(Heard(), "failed " + address + " net::ERR_DISALLOWED_URL_SCHEME");
        EXPECT_FALSE(Browser().IsInAppBrowserOpened());
    }
    // The second name is `../README.md` in percent-encoding, so the rule must hold for the decoded
    // path as well. The comma in the expected text shows that another event precedes the failure,
    // unlike in `OpenURL` above.
    for (const char* file : {"../README.md", "%2E%2E%2FREADME.md", "/etc/passwd", "Viewer", "Nothing.html", ""}) {
        Browser().OpenLocalFile(file);
        EXPECT_THAT(Heard(), testing::HasSubstr(", failed ")) << file;
    }
    Browser().OpenLocalFile("Viewer/Failed.html");
    EXPECT_THAT(Heard(), testing::EndsWith("finished file:///android_asset/Viewer/Failed.html"));
}

TEST_F(BrowserTest, LinksAreFollowedOnlyIfTheyAreAllowed) {
    const std::string site =
        Serve({{"/legal/a", Page(R"(<style>body {margin: 0} a {display: block; height: 80px}</style>
        <a href="b"><b>next</b></a><a href="b" target="_blank">next</a><a href="mailto:us@makers.example">mail</a>
        <a href="#end">down</a><a href="/legal/a#end">down</a>
        <div style="height: 900px"></div><p id="end" style="height: 900px">The end</p>)")},
               {"/legal/b", Page("b")}});
    Browser().OpenURL(site + "/legal/a");
    Heard();
    // Each link is a block 80 pixels high and the body has no margin, so the middles are at 40,
    // 120, 200, 280 and 360. The first two lead to "/legal/b", the third to a mail address, and
    // the last two to the anchor on this page.
    for (const float toOther : {40, 120, 200}) {
        TapPage(10, toOther);
        EXPECT_EQ(Heard(), "");
    }
    // Anchors of the same page work even where links are forbidden, whether written as `#end` or
    // with the full path, and raise no event. The target lies below 5 × 80 + 900 = 1300 pixels.
    // Each round scrolls back to the top, or the next tap would miss its link.
    for (const float toEnd : {280, 360}) {
        TapPage(10, toEnd);
        EXPECT_EQ(Heard(), "");
        EXPECT_GT(std::stof(Ask("scrollY")), 500);
        Browser().ExecuteJS("scrollTo(0, 0)");
    }

    // The new options must apply to the page that is already open.
    Browser().SetDisplayOptions(WITH_LINKS);
    const std::string title = Title();
    TapPage(10, 200);
    EXPECT_EQ(Heard(), "failed mailto:us@makers.example net::ERR_DISALLOWED_URL_SCHEME");
    EXPECT_EQ(Title(), title);
    // The second link asks for a new window, but has to open in this browser like the first.
    for (const float toNext : {40, 120}) {
        TapPage(10, toNext);
        EXPECT_EQ(Heard(), "started /legal/b, response /legal/b 200, finished /legal/b");
        Browser().ExecuteJS("history.back()");
        EXPECT_THAT(Heard(), testing::HasSubstr("finished /legal/a"));
    }
}

TEST_F(BrowserTest, PageMayLoadItselfAgainWhereLinksAreForbidden) {
    const std::string page = Page(R"(<style>body {margin: 0} a, button {display: block; height: 80px}</style>
        <button onclick=location.reload()>I agree</button><a href="">again</a><a href="#end">down</a>
        <a href="/other">other</a><p id="end" style="margin: 900px 0">The end</p>)");
    const std::string site = Serve({{"/policy", page}, {"/en/policy", page}, {"/other", Page("Other")}});
    Browser().OpenURL(site + "/policy");
    Heard();
    for (const std::string address : {"/policy", "/en/policy"}) {
        // A script can change the address without loading another page.
        Browser().ExecuteJS("history.replaceState(0, '', '" + address + "')");
        // The middles are at 40 for the button, 120 for the empty link, which means the current
        // address, 200 for the anchor and 280 for "/other". Only the last one leaves the page and
        // must do nothing. The page's own address is the one that the script has just set, not the
        // one that was opened.
        TapPage(10, 200);
        EXPECT_EQ(Heard(), "");
        EXPECT_GT(std::stof(Ask("scrollY")), 500) << address;

        // The tap on the anchor has scrolled the page and added `#end` to its address. Both are
        // undone, so that the taps hit their targets and the events name the plain address.
        Browser().ExecuteJS("history.replaceState(0, '', '" + address + "'); scrollTo(0, 0)");
        for (const float toItself : {40, 120}) {
            TapPage(10, toItself);
            EXPECT_EQ(Heard(), "started " + address + ", response " + address + " 200, finished " + address);
        }
        TapPage(10, 280);
        EXPECT_EQ(Heard(), "");
    }
}

TEST_F(BrowserTest, ScriptsAndTheGameTalkToEachOther) {
    // A `WebSubView` works without the full-screen browser and reports through its own events.
    // Values from scripts arrive as text, so 1 + 1 is heard as "2".
    const auto subView = WebSubView::Create({});
    subView->JSCallbackEvent.Add(Hearing("view called"));
    subView->LoadHtml("<script>webkit.messageHandlers.game.postMessage('hello')</script>");
    EXPECT_EQ(Heard(), "view called hello");
    subView->ExecuteJs("webkit.messageHandlers.game.postMessage(1 + 1)");
    EXPECT_EQ(Heard(), "view called 2");
    Browser().LoadHTML("<p id=name>Zoë");
    Heard();
    Browser().ExecuteJS("webkit.messageHandlers.game.postMessage(document.getElementById('name').innerText)");
    EXPECT_EQ(Heard(), "called Zoë");
}

TEST_F(BrowserTest, PlayerTypesIntoFormsOnlyIfAllowed) {
    const DisplayOptions withInput{.input_html_tags_enabled = true, .fullscreen_header_enabled = true};
    // The same taps and keys must leave the field empty in the first round. In the second,
    // Backspace removes the 8 from "Zoë 78".
    for (const auto& [options, text] : {std::pair{WITH_LINKS, ""}, {withInput, "Zoë 7"}}) {
        Browser().LoadHTML("<body style='margin: 0'><input id=name style='width: 400px; height: 100px'>", options);
        Heard();
        TapPage(200, 50);
        Heard();
        Typing::Text("Zoë 78");
        Typing::Key(TypingKey::Backspace);
        Heard();
        EXPECT_EQ(Ask("document.getElementById('name').value"), text);
    }
    // The field of the last round was being typed into, so closing the page must also end the
    // typing.
    Typing::Key(TypingKey::Escape);
    Heard();
    EXPECT_FALSE(Browser().IsInAppBrowserOpened());
    EXPECT_FALSE(Typing::IsOn());
}

TEST_F(BrowserTest, OpenPageReceivesAllTouchesAndTheBackKey) {
    Browser().LoadHTML("<p>Hello");
    Heard();
    BuildScene();
    for (const Vector2 pixel : {Vector2(1, 1), Vector2(500, 300), Vector2(1, 575)})
        EXPECT_TRUE(Pointers::Under(pixel)->GetInParents<PageView>());
    // The first press closes the page and is hidden from the game; the second finds no page and
    // reaches the game.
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
        {"/css/a.css", Page(R"(@import url(b.css); :root {--sea: #00F} body {margin: 0} img {display: block}
            #tall {height: 2000px; background: var(--sea)})",
                            "text/css")},
        {"/css/b.css", Page("#red {height: 100px; background: linear-gradient(#F00, #F00)}", "text/css")},
        {"/green.png", Page(green.ToPng(), "image/png")},
    });
    Browser().OpenURL(site);
    Heard();
    const auto top = Drawing::TakePicture();
    // The image covers the first 40 pixels, the red block those up to 140, and the blue one the
    // rest, so 20, 100 and 160 hit one each. Red depends on the imported style sheet, and blue on
    // the variable `--sea`.
    EXPECT_EQ(PageColor(*top, 20, 20), GREEN);
    EXPECT_EQ(PageColor(*top, 20, 100), RED);
    EXPECT_EQ(PageColor(*top, 20, 160), BLUE);

    // Touches count from the bottom, so the finger moves up by 300 pixels and pulls the page with
    // it. Place 20 then shows what was about 300 pixels further down, in the blue block, while the
    // header stays where it was.
    Touches::Press(1, {500, 50});
    for (const float y : {100, 200, 350}) {
        Touches::Move(1, {500, y});
        Heard();  // lets the page follow each movement, since WebKit ignores a finger that moves too quickly
    }
    const auto scrolled = Drawing::TakePicture();
    EXPECT_EQ(PageColor(*scrolled, 20, 20), BLUE);
    EXPECT_EQ(PageColor(*scrolled, 20, -20), PageColor(*top, 20, -20));
}

TEST_F(BrowserTest, ThinLinesOfATableAreVisibleOnALargeScreen) {
    Screen::SetSize(1280, 720);
    Browser().LoadHTML(
        "<body style='margin: 0'><table style='border-collapse: collapse'>"
        "<td style='border: 1px solid #F00; width: 100px; height: 900px'></table>");
    Heard();
    const auto picture = Drawing::TakePicture();
    int lines = 0;
    // At this size, a pixel of the page is 1280 / 1024 = 1.25 pixels of the screen. The left and
    // right borders must still be one pure red pixel each: a blurred line would not be counted,
    // and a thicker one would be counted twice.
    for (int x = 0; x < 200; x++) lines += PageColor(*picture, x, 300) == RED;
    EXPECT_EQ(lines, 2);
}

TEST_F(BrowserTest, SizeOfTheScreenDoesNotChangeTheLayout) {
    Screen::SetSize(1280, 720);
    Browser().LoadHTML("<style>p {font-size: 5vw} @media (min-width: 60em) {p {width: 700px}}</style><p>Hello");
    Heard();
    for (const auto& [width, height] : {std::pair{1024, 576}, {2048, 1152}}) {
        Screen::SetSize(width, height);
        Heard();
        // The page is laid out 1024 pixels wide at each of these sizes. The rule for 60em, or 960
        // pixels, therefore applies, and 5vw is 51.2, which `parseInt` cuts to 51.
        EXPECT_EQ(Ask("document.querySelector('p').offsetWidth"), "700") << width;
        EXPECT_EQ(Ask("parseInt(getComputedStyle(document.querySelector('p')).fontSize)"), "51") << width;
    }
}

TEST_F(BrowserTest, ScriptsKnowTheResolutionInWhichToDraw) {
    Screen::SetSize(1280, 720);
    Browser().LoadHTML("Hello");
    Heard();
    // The screen's width of 1280 divided by the layout's 1024.
    EXPECT_EQ(Ask("devicePixelRatio"), "1.25");
}

TEST_F(BrowserTest, PageFitsAWindowThatWasResizedOnAnotherSite) {
    const std::string site = Serve({{"/", Page("Hello")}});
    Browser().OpenURL(site, WITH_LINKS);
    Heard();
    for (const char* script : {"location.hostname = 'localhost'", "history.back()"}) {
        Browser().ExecuteJS(script);
        // `Heard` wouldn't wait for this page, since WebKit first starts a process for the other site.
        WaitUntil([this] { return heard.find("finished") != heard.npos; });
        EXPECT_THAT(Heard(), testing::HasSubstr("finished"));
        EXPECT_EQ(Ask("innerWidth"), "1024");
        // Changes the window while the first site is out of sight, so in the second round
        // `history.back()` returns to a page that was last shown at the old size. It must still be
        // 1024 wide.
        Screen::SetSize(5760, 1080);
        Heard();
    }
}

TEST_F(BrowserTest, PageScrollsToTheAnchorInItsUrl) {
    const std::string page =
        "<style>html {scroll-behavior: smooth} p {margin: 900px 0}</style><p id=end>The end"
        "<script>onscroll = () => scrollY > 500 && webkit.messageHandlers.game.postMessage('end')</script>";
    Browser().OpenURL(Serve({{"/", Page(page)}, {"/next", Page(page)}}) + "/#end", WITH_LINKS);
    // Each script runs at the end of its round: the first round checks the anchor of the opened
    // URL, the second that of "/next#end", and the empty script does nothing.
    for (const char* script : {"location = '/next#end'", ""}) {
        // The page scrolls smoothly and sends its message only beyond 500 pixels, which can be
        // well after the loading has finished.
        WaitUntil([this] { return heard.find("called end") != heard.npos; });
        EXPECT_THAT(Heard(), testing::HasSubstr("called end"));
        Browser().ExecuteJS(script);
    }
}

TEST_F(BrowserTest, PolicyIsReadable) {
    // The screenshots are for people who change the browser.
    const auto takePicture = [](const char* name) {
        const auto picture = Drawing::TakePicture();
        // Resolves the link to the running program, so the pictures land in the folder `visits`
        // beside it, whatever the working directory is.
        Files::Write(std::filesystem::canonical("/proc/self/exe").parent_path() / "visits" / name, picture->ToPng());
        return picture;
    };
    Browser().OpenURL(Serve({{"/", Page(Files::Read("tests/sdk/browser/Policy.html").value())}}) + "/");
    Heard();
    const auto top = takePicture("policy-top.png");
    const Pixel paper(0xFF, 0xFA, 0xF0), header = PageColor(*top, 5, 5);
    EXPECT_EQ(PageColor(*top, 5, 300), paper);
    EXPECT_NE(header, paper);

    // Aims 5 pixels below the upper edge of the first link, wherever the layout has put it.
    const float toLink = std::stof(Ask("document.querySelector('a').getBoundingClientRect().y + 5"));
    TapPage(60, toLink);
    Heard();
    const auto end = takePicture("policy-rights.png");
    EXPECT_GT(std::stof(Ask("scrollY")), 500);
    EXPECT_EQ(PageColor(*end, 5, 5), header) << "the sticky header has moved";
}

TEST_F(BrowserTest, IosCallbackRaisesTheBrowserEventOfTheSameName) {
    const VemraInAppBrowseriOS platform(Browser());
    const auto subView = WebSubView::Create({});
    subView->StartedLoadingEvent.Add(Hearing("view started"));
    subView->JSCallbackEvent.Add(Hearing("view script"));
    // The ID 0 stands for the full-screen browser, and other IDs for the sub-view that has them.
    // Names must match exactly, so the last two raise nothing and eight calls give six events.
    // Each event picks its own details from the same three texts: the script callback, for
    // example, passes on only "200".
    for (const char* name :
         {"OnBrowserStartedLoading", "OnBrowserHttpResponse", "OnBrowserFinishedLoading",
          "OnBrowserFinishedLoadingWithError", "OnBrowserJSCallback", "OnBrowserClosed", "onBrowserClosed", ""})
        platform.OnBrowserCallback(0, name, "page", "200", "error");
    platform.OnBrowserCallback(subView->Id(), SubviewEvents::STARTED_LOADING, "page", "200", "");
    platform.OnBrowserCallback(subView->Id(), SubviewEvents::JS_CALLBACK, "", "hello", "");
    EXPECT_EQ(Heard(),
              "started page, response page 200, finished page, failed page error, called 200, closed, "
              "view started page, view script hello");
}

}  // namespace
}  // namespace Harbleck::IABrowser
