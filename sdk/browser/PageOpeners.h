// The legal pages, for parents. Their addresses come from the configuration, else from the settings `privacy-page`
// (`privacy-page-pindrel`, `-merrowby` and `-tolvane` for the other publishers' accounts) and `terms-page`.
#pragma once

#include <memory>
#include <string>

namespace Harbleck {

// Keeps one page at a time on the screen: while it is there, others are not opened. Without a network a packaged page
// says so and offers to try again; for an address that is no web address it has nothing to offer.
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
    // A game that sets one shows its policy in its own way.
    static std::shared_ptr<ICustomPrivacyHandler>& CustomPrivacyPolicyHandler();

private:
    static std::string GetPrivacyPolicyURL();
};

class TermsController {
public:
    static void OpenTermsOfServicePage();
};

}  // namespace Harbleck
