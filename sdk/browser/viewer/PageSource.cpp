#include "sdk/browser/viewer/PageSource.h"

#include <unicode/unistr.h>

#include "engine/scene/Assets.h"
#include "engine/system/Choice.h"
#include "engine/system/Files.h"
#include "engine/system/Text.h"
#include "sdk/browser/LoadErrors.h"
#include "sdk/browser/NativeBrowserBridge.h"

namespace Harbleck::IABrowser {

namespace {
using Trouble = HttpAnswer::Trouble;

Choice<double> pageSeconds{"page-seconds", 20};
Choice<int> pageBytes{"page-bytes", 2 << 20};

constexpr std::pair<Trouble, const char*> ERRORS_OF_TROUBLES[] = {
    {Trouble::Offline, LoadErrors::DISCONNECTED}, {Trouble::NoSuchHost, LoadErrors::NO_SUCH_HOST},
    {Trouble::TimedOut, LoadErrors::TIMED_OUT},   {Trouble::BrokenOff, LoadErrors::BROKEN_OFF},
    {Trouble::Refused, LoadErrors::REFUSED},      {Trouble::Insecure, LoadErrors::INSECURE},
};

std::string ContentType(const HttpAnswer& answer) {
    return Text::Lower(answer.Header("Content-Type"));
}

// From "name=value" among others; empty where it is missing.
std::string ValueIn(std::string_view list, char separator, const std::string& name) {
    for (const std::string_view pair : Text::Split(list, separator))
        if (const auto trimmed = Text::Trim(pair); trimmed.starts_with(name + "="))
            return std::string(trimmed.substr(name.size() + 1));
    return {};
}

std::string EscapedForHtml(std::string text) {
    for (const auto& [sign, name] : {std::pair{"&", "&amp;"}, {"\"", "&quot;"}, {"'", "&#39;"}, {"<", "&lt;"}})
        text = Text::Replace(text, sign, name);
    return text;
}
}  // namespace

bool PageSource::IsPackaged(const Url& url) {
    return url.text.starts_with(PACKAGED_PAGES);
}

std::optional<std::string> PageSource::ReadPackaged(const Url& url) {
    if (!IsPackaged(url)) return std::nullopt;
    const std::string file = url.text.substr(0, url.text.find_first_of("?#")).substr(PACKAGED_PAGES.size());
    try {
        return Files::Read(Files::Inside(Path(Assets::Folder()) / "web", Http::Unescape(file)));
    } catch (const FileError&) {
        return std::nullopt;
    }
}

std::string PageSource::FillIn(std::string_view html, const Url& url) {
    const std::string target = Http::Unescape(ValueIn(url.query, '&', "redirectUrl"));
    const bool hasLink = Url::IsWeb(target);
    return Text::Replace(Text::Replace(html, "{{link}}", hasLink ? "with-link" : "without-link"), "{{redirectUrl}}",
                         hasLink ? EscapedForHtml(target) : "");
}

Work<HttpAnswer> PageSource::Fetch(const Url& url) {
    HttpRequest request = HttpRequest::Get(url.text);
    request.timeout = pageSeconds;
    request.largest = size_t(int(pageBytes));
    return Http::Send(std::move(request));
}

std::string PageSource::ErrorOf(const HttpAnswer& answer) {
    if (answer.outcome == HttpAnswer::Outcome::ConnectionError) {
        for (const auto& [trouble, error] : ERRORS_OF_TROUBLES)
            if (trouble == answer.trouble) return error;
        return LoadErrors::OTHER;
    }
    // An error without a word of its own would be a blank page.
    if (!answer.IsSuccess() && Text::IsBlank(answer.text)) return LoadErrors::UNREADABLE;
    const std::string type = ContentType(answer);
    const bool isPage = type.empty() || type.starts_with("text/") || type.starts_with("application/xhtml");
    return isPage && answer.outcome != HttpAnswer::Outcome::DataError ? "" : LoadErrors::UNREADABLE;
}

std::string PageSource::HtmlOf(const HttpAnswer& answer) {
    const std::string type = ContentType(answer);
    const std::string charset = Text::Replace(ValueIn(type, ';', "charset"), "\"", "");
    std::string html = type.starts_with("text/plain") ? "<plaintext>" : "";
    const icu::UnicodeString text(answer.text.data(), int32_t(answer.text.size()),
                                  charset.empty() ? "utf-8" : charset.c_str());
    return text.isBogus() ? html + answer.text : text.toUTF8String(html);
}

}  // namespace Harbleck::IABrowser
