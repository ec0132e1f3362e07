// The functions that each platform implements for `VemraInAppBrowser` and `WebSubView`. Images are passed as the bytes
// of PNG files.
#pragma once

#include "sdk/browser/NativeBrowserBridge.h"

namespace Harbleck::IABrowser {

// By default each function does nothing, for platforms that don't support it.
class IVemraInAppBrowser {
public:
    virtual ~IVemraInAppBrowser() = default;

    virtual void OpenURL(const std::string& /*url*/, const DisplayOptions&) {}
    virtual void OpenLocalFile(const std::string& /*fileName*/, const DisplayOptions&) {}
    virtual void LoadHTML(const std::string& /*html*/, const DisplayOptions&) {}
    virtual void CloseBrowser() {}
    virtual void ExecuteJS(const std::string& /*command*/) {}
    virtual void ClearCache() {}
    virtual void SetDisplayOptions(const DisplayOptions&) {}
    virtual void SetCloseButtonImage(const std::string& /*png*/) {}
    virtual bool IsInAppBrowserOpened() { return false; }

    virtual int CreateSubview() = 0;
    virtual void DestroySubview(int /*id*/) {}
    virtual void SubviewOpenUrl(int /*id*/, const std::string& /*url*/) {}
    virtual void SubviewLoadHtml(int /*id*/, const std::string& /*html*/) {}
    virtual void SubviewShow(int /*id*/, const Margins&) {}
    virtual void SubviewResize(int /*id*/, const Margins&) {}
    virtual void SubviewHide(int /*id*/, bool /*clearCache*/) {}
    virtual void SubviewSetDisplayOptions(int /*id*/, const DisplayOptions&) {}
    virtual void SubviewSetCloseButtonImage(int /*id*/, const std::string& /*png*/) {}
    virtual void SubviewShowCloseButton(int /*id*/) {}
    virtual void SubviewHideCloseButton(int /*id*/) {}
    virtual void SubviewExecuteJs(int /*id*/, const std::string& /*command*/) {}
    virtual void SubviewClearCache(int /*id*/) {}
};

// For platforms without a browser: never shows a page.
class VemraInAppBrowserDummy : public IVemraInAppBrowser {
public:
    int CreateSubview() override { return nextDummyId++; }

private:
    int nextDummyId = 1;
};

}  // namespace Harbleck::IABrowser
