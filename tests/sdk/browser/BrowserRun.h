// Base class for browser tests: a window of 1024 × 576, where a pixel of the page is a pixel of the screen, and a
// record of the browser's events.
#pragma once

#include "engine/draw/Screen.h"
#include "engine/system/Text.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Touches.h"
#include "sdk/browser/VemraInAppBrowser.h"
#include "sdk/browser/viewer/PageView.h"
#include "tests/LoopbackServer.h"
#include "tests/sdk/core/SdkRuns.h"

namespace Harbleck::IABrowser {

class BrowserRun : public SdkRuns {
protected:
    using Answers = std::map<std::string, std::string>;
    static constexpr float HEADER = 85;

    BrowserRun() {
        NewPlayer(NoLoading);
        Screen::SetSize(1024, 576);
        SettingBase::Set("page-sandbox", "false");  // not every machine that runs tests allows it
        Device::This().SetNetwork(NetworkKind::Local);
        Browser().BrowserStartedLoadingEvent.Add(Hearing("started"));
        Browser().BrowserHttpResponseEvent.Add(Hearing("response"));
        Browser().BrowserFinishedLoadingEvent.Add(Hearing("finished"));
        Browser().BrowserFinishedLoadingWithErrorEvent.Add(Hearing("failed"));
        Browser().BrowserClosedEvent.Add(Hearing("closed"));
        Browser().BrowserJSCallbackEvent.Add(Hearing("called"));
    }

    static VemraInAppBrowser& Browser() { return VemraInAppBrowser::Instance(); }
    static std::string Page(const std::string& body, const std::string& type = "text/html") {
        return "HTTP/1.1 200 OK\r\nContent-Type: " + type + "\r\n\r\n" + body;
    }
    // Starts a web server with these answers, and returns its URL.
    std::string Serve(Answers answers) { return server.emplace(std::move(answers)).url; }

    // Waits until the browser has finished its work, and returns all events since the last call, without the test
    // server's address.
    std::string Heard() {
        for (int calm = 0; calm < 8; calm = Background::IsBusy() ? 0 : calm + 1) {
            Advance(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(Background::IsBusy()));
        }
        return Text::Replace(std::exchange(heard, ""), server ? server->url : "", "");
    }

    // The value of an expression in the page.
    std::string Ask(const std::string& expression) {
        Browser().ExecuteJS("webkit.messageHandlers.game.postMessage(" + expression + ")");
        return Heard().substr(std::string("called ").size());
    }

    static void Tap(Vector2 pixel) {
        Touches::Press(1, pixel);
        Touches::Lift(1, pixel);
        Advance(0.05);
    }
    static void TapPage(float x, float down) { Tap({x, float(Screen::Height()) - HEADER - down}); }
    static void TapClose() { Tap(Scene::Find<PageView>()->closeButton->Object()->Position()); }
    static std::string Title() { return Scene::Find<PageView>()->title->Text(); }

    struct Hearer {
        void operator()(const auto&... details) const {
            heard += heard.empty() ? what : ", " + what;
            ((heard += " " + details), ...);
        }
        std::string& heard;
        std::string what;
    };
    Hearer Hearing(std::string what) { return {heard, std::move(what)}; }

    std::optional<LoopbackServer> server;
    std::string heard;
};

}  // namespace Harbleck::IABrowser
