/*
 * Turns an address into the text of a page. A packaged address is read from the `web` folder of
 * the game's assets, and `FillIn` puts the link from its parameters into the HTML. A web address
 * is fetched with limits on time and size; `ErrorOf` then judges the answer and `HtmlOf` decodes
 * it. Ask `ErrorOf` first, since `HtmlOf` decodes whatever text the answer holds.
 */
#include "sdk/browser/viewer/PageSource.h"

#include <unicode/ucnv.h>
#include <unicode/unistr.h>

#include "engine/scene/Assets.h"
#include "engine/system/Files.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"
#include "sdk/browser/LoadErrors.h"
#include "sdk/browser/NativeBrowserBridge.h"

namespace Harbleck::IABrowser {

namespace {
using Trouble = HttpAnswer::Trouble;

Setting<double> pageSeconds{"page-seconds", 20};
// 2 << 20 is 2,097,152 bytes, or 2 MiB.
Setting<int> pageBytes{"page-bytes", 2 << 20};
// Like browsers, search for the charset only in the first bytes of a page.
constexpr size_t BYTES_WITH_CHARSET = 1024;

constexpr std::pair<Trouble, const char*> ERRORS_OF_TROUBLES[] = {
    {Trouble::Offline, LoadErrors::DISCONNECTED}, {Trouble::NoSuchHost, LoadErrors::NO_SUCH_HOST},
    {Trouble::TimedOut, LoadErrors::TIMED_OUT},   {Trouble::BrokenOff, LoadErrors::BROKEN_OFF},
    {Trouble::Refused, LoadErrors::REFUSED},      {Trouble::Insecure, LoadErrors::INSECURE},
};

std::string ContentType(const HttpAnswer& answer) {
    return Text::Lower(answer.Header("Content-Type"));
}

// Finds a value in a list of "name=value" pairs. Empty if the name is missing.
std::string ValueIn(std::string_view list, char separator, const std::string& name) {
    // The first match wins. Only the first "name=" is cut off, so a value may itself contain "=".
    for (const std::string_view pair : Text::Split(list, separator))
        if (const auto trimmed = Text::Trim(pair); trimmed.starts_with(name + "="))
            return std::string(trimmed.substr(name.size() + 1));
    return {};
}

// The standard name of the charset in a header, or in <meta charset="…"> or <meta content="text/html; charset=…">.
std::string CharsetIn(std::string_view text) {
    constexpr std::string_view KEY = "charset=", MARKS = "\"' ;/>";
    const size_t key = text.find(KEY);
    if (key == text.npos) return {};
    const std::string_view rest = text.substr(key + KEY.size());
    // Skips an opening quote. In `"utf-8">` the name starts at 1 and the closing quote is at 6, so
    // 5 letters are taken. If no mark follows, `substr` stops at the end of the text; if nothing
    // but marks follows, the name is empty.
    const size_t from = std::min(rest.find_first_not_of(MARKS), rest.size());
    const std::string name(rest.substr(from, rest.find_first_of(MARKS, from) - from));
    UErrorCode error = U_ZERO_ERROR;
    const char* standard = ucnv_getStandardName(name.c_str(), "MIME", &error);
    // ICU returns null for a charset that it doesn't know. The name then stays as it was written.
    return standard ? standard : name;
}

std::string CharsetOf(const HttpAnswer& answer) {
    // The header takes precedence: <meta> tags are searched only while `charset` is empty, and the
    // first one that names a charset wins.
    std::string charset = CharsetIn(ContentType(answer));
    const std::string start = Text::Lower(std::string_view(answer.text).substr(0, BYTES_WITH_CHARSET));
    for (const std::string_view tag : Text::Split(start, '<'))
        if (charset.empty() && tag.starts_with("meta")) {
            charset = CharsetIn(tag);
            // The <meta> tag was readable as single bytes, so the text can't be UTF-16, even if the tag says so.
            if (charset.starts_with("UTF-16")) charset = "UTF-8";
        }
    // Do as browsers do, since many pages that claim to use Latin-1 really use windows-1252.
    if (charset == "ISO-8859-1" || charset == "US-ASCII") return "windows-1252";
    return charset.empty() ? "UTF-8" : charset;
}

std::string EscapedForHtml(std::string text) {
    // "&" must be replaced first. Otherwise the "&" of an escaped quote would be escaped again,
    // and `"` would end up as `&amp;quot;`.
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
    // Cut off the parameters before unescaping, so that an escaped "?" (%3F) remains part of the
    // file name. `Files::Inside` gets the unescaped path, in which an escaped ".." is visible.
    const std::string file = url.text.substr(0, url.text.find_first_of("?#")).substr(PACKAGED_PAGES.size());
    try {
        return Files::Read(Files::Inside(Path(Assets::Folder()) / "web", Http::Unescape(file)));
    } catch (const FileError&) {
        return std::nullopt;
    }
}

std::string PageSource::FillIn(std::string_view html, const Url& url) {
    // The parameters are split before unescaping, so an escaped "&" (%26) stays inside the target.
    const std::string target = Http::Unescape(ValueIn(url.query, '&', "redirectUrl"));
    const bool hasLink = Url::IsWeb(target);
    // "{{link}}" is replaced before the target is inserted, so a target that contains this
    // placeholder is left as it is.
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
        // A trouble that isn't in the table is reported as `OTHER`.
        for (const auto& [trouble, error] : ERRORS_OF_TROUBLES)
            if (trouble == answer.trouble) return error;
        return LoadErrors::OTHER;
    }
    // An error response without a text would show a blank page.
    if (!answer.IsSuccess() && Text::IsBlank(answer.text)) return LoadErrors::UNREADABLE;
    const std::string type = ContentType(answer);
    // An answer without a content type counts as a page; an image or a download doesn't.
    const bool isPage = type.empty() || type.starts_with("text/") || type.starts_with("application/xhtml");
    return isPage && answer.outcome != HttpAnswer::Outcome::DataError ? "" : LoadErrors::UNREADABLE;
}

std::string PageSource::HtmlOf(const HttpAnswer& answer) {
    const std::string type = ContentType(answer);
    // After <plaintext>, an HTML parser treats everything as text, so "<" in a text file doesn't
    // start a tag.
    std::string html = type.starts_with("text/plain") ? "<plaintext>" : "";
    // The string is bogus if ICU can't convert from this charset; the bytes are then passed on
    // unchanged. `toUTF8String` appends to `html`, which keeps <plaintext> in front.
    const icu::UnicodeString text(answer.text.data(), int32_t(answer.text.size()), CharsetOf(answer).c_str());
    return text.isBogus() ? html + answer.text : text.toUTF8String(html);
}

}  // namespace Harbleck::IABrowser
