// Opens the privacy policy and the terms of use, which are for parents. The URLs come from the configuration, or
// otherwise from the options `privacy-page` (`privacy-page-pindrel`, `-merrowby` and `-tolvane` for the other
// publishers' accounts) and `terms-page`.
#pragma once

#include <memory>
#include <string>

namespace Harbleck {

// Shows one page at a time; while it is open, further calls do nothing. Without a network connection, it shows a page
// from the game's files that says so and offers to try again. If `url` isn't a web address, it shows that page without
// the offer.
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
