// The browser plug-in for machines that aren't phones. Each page is a `PageView` in the game's own window. Pages have
// neither sound nor video, and each begins with an empty cache, so functions that concern these do nothing.
#pragma once

#include <map>

#include "sdk/browser/NativeBrowserBridge.h"
#include "sdk/browser/viewer/PageView.h"

namespace Harbleck::IABrowser {

class LocalBrowser : public NativeBrowserBridge {
public:
    void SetDelegate(IVemraBrowserEventListener& newListener) override { listener = &newListener; }

    void OpenURL(const std::string& url, const DisplayOptions& options) override { FullScreen(options).Open(url); }
    void LoadHTML(const std::string& html, const DisplayOptions& options) override;
    void CloseBrowser() override;
    void ExecuteJS(const std::string& command) override;
    void ClearCache() override {}
    bool IsInAppBrowserOpened() override { return fullScreen; }
    void SetDisplayOptions(const DisplayOptions& options) override;
    void SetCloseButtonImage(const std::string& png) override;

    int CreateSubview() override;
    void DestroySubview(int id) override;
    void LoadSubviewUrl(int id, const std::string& url) override { With(id, &PageView::Open, url); }
    void LoadSubviewHtml(int id, const std::string& html) override { With(id, &PageView::ShowHtml, html); }
    void ShowSubview(int id, const Margins& margins) override;
    void ResizeSubview(int id, const Margins& margins) override { With(id, &PageView::SetMargins, margins); }
    void HideSubview(int id, bool) override { With(id, &PageView::SetShown, false); }
    void SetSubviewDisplayOptions(int id, const DisplayOptions& options) override;
    void SetSubviewCloseButtonImage(int id, const std::string& png) override;
    void ShowSubviewCloseButton(int id) override { With(id, &PageView::SetCloseButtonShown, true); }
    void HideSubviewCloseButton(int id) override { With(id, &PageView::SetCloseButtonShown, false); }
    void ExecuteSubviewJS(int id, const std::string& command) override { With(id, &PageView::RunScript, command); }
    void ClearSubviewCache(int) override {}

private:
    PageView& FullScreen(const DisplayOptions& options);

    // Calls a method of the sub-view with this id, or does nothing if the sub-view doesn't exist.
    template <class Method, class Value>
    void With(int id, Method method, const Value& value) {
        if (const auto found = subviews.find(id); found != subviews.end() && found->second)
            (found->second.Get()->*method)(value);
    }

    IVemraBrowserEventListener* listener = nullptr;
    Ref<PageView> fullScreen;
    std::string closeButtonPng;
    std::map<int, Ref<PageView>> subviews;
    int lastId = 0;
};

}  // namespace Harbleck::IABrowser
