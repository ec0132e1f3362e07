// Opens the privacy policy and the terms of use. Their URLs are in the configuration, or else in the options
// `terms-page` and `privacy-page`. Games of other publishers have their own option, such as `privacy-page-pindrel`.
#pragma once

#include <memory>
#include <string>

namespace Harbleck {

// Shows one page at a time; while it is open, further calls do nothing. Without a network connection or a valid `url`,
// shows an error page from the game's files.
class UrlOpener {
public:
    static void Show(const std::string& url);
};

class ICustomPrivacyHandler {
public:
    virtual ~ICustomPrivacyHandler() = default;
    virtual void Show() = 0;
};

class PrivacyPolicyController {
public:
    static void Show();
    // A game can set a handler to show its privacy policy in its own way.
    static std::shared_ptr<ICustomPrivacyHandler>& CustomPrivacyPolicyHandler();

private:
    static std::string GetPrivacyPolicyURL();
};

class TermsController {
public:
    static void OpenTermsOfServicePage();
};

}  // namespace Harbleck
