// The game's browser on all platforms, not only on Android. It forwards each call to the browser plug-in, which would
// open any kind of address. Since addresses come from configurations and links, this class only allows http and https,
// and files only through `OpenLocalFile`. Any other address is reported as a page that couldn't be loaded.
#pragma once

#include "sdk/browser/IVemraInAppBrowser.h"

namespace Harbleck::IABrowser {

class VemraInAppBrowserAndroid : public IVemraInAppBrowser {
public:
    explicit VemraInAppBrowserAndroid(IVemraBrowserEventListener& listener);

    void OpenURL(const std::string& url, const DisplayOptions& options) override;
    void OpenLocalFile(const std::string& fileName, const DisplayOptions& options) override;
    void LoadHTML(const std::string& html, const DisplayOptions& options) override { plugin.LoadHTML(html, options); }
    void CloseBrowser() override { plugin.CloseBrowser(); }
    void ExecuteJS(const std::string& command) override { plugin.ExecuteJS(command); }
    void ClearCache() override { plugin.ClearCache(); }
    void SetDisplayOptions(const DisplayOptions& options) override { plugin.SetDisplayOptions(options); }
    void SetCloseButtonImage(const std::string& png) override;
    bool IsInAppBrowserOpened() override { return plugin.IsInAppBrowserOpened(); }

    int CreateSubview() override { return plugin.CreateSubview(); }
    void DestroySubview(int id) override { plugin.DestroySubview(id); }
    void SubviewOpenUrl(int id, const std::string& url) override;
    void SubviewLoadHtml(int id, const std::string& html) override { plugin.LoadSubviewHtml(id, html); }
    void SubviewShow(int id, const Margins& margins) override { plugin.ShowSubview(id, margins); }
    void SubviewResize(int id, const Margins& margins) override { plugin.ResizeSubview(id, margins); }
    void SubviewHide(int id, bool clearCache) override { plugin.HideSubview(id, clearCache); }
    void SubviewSetDisplayOptions(int id, const DisplayOptions& options) override;
    void SubviewSetCloseButtonImage(int id, const std::string& png) override;
    void SubviewShowCloseButton(int id) override { plugin.ShowSubviewCloseButton(id); }
    void SubviewHideCloseButton(int id) override { plugin.HideSubviewCloseButton(id); }
    void SubviewExecuteJs(int id, const std::string& command) override { plugin.ExecuteSubviewJS(id, command); }
    void SubviewClearCache(int id) override { plugin.ClearSubviewCache(id); }

private:
    NativeBrowserBridge& plugin = NativeBrowserBridge::Current();
    IVemraBrowserEventListener& listener;
};

}  // namespace Harbleck::IABrowser
