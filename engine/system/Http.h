// HTTP requests. Only http and https addresses are allowed, certificates are checked, and a request over https isn't
// redirected to http. Addresses and headers are never logged, since they may contain secrets. For a request with a
// password or token, set `redirects` to 0, so that no other server receives it.
//
//     Http::Send(HttpRequest::Get(url)).Then([](const Work<HttpAnswer>& work) { Show(work.Result().text); });
//
// The answer arrives in the next frame at the earliest. Dropping the handle doesn't cancel the request; only quitting
// does.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/system/Background.h"

// Compares header names case-insensitively.
struct HeaderOrder {
    bool operator()(std::string_view a, std::string_view b) const;
};
using Headers = std::map<std::string, std::string, HeaderOrder>;

struct HttpRequest {
    std::string url;
    std::string method = "GET";
    std::string body;
    double timeout = 30;  // longest duration of the whole request in seconds; 0: no limit
    double silence = 30;  // seconds without any data after which the request fails
    int redirects = 5;
    size_t largest = 64 << 20;  // limit for the answer's size in bytes

    static HttpRequest Get(std::string url);
    static HttpRequest Post(std::string url, std::string body, std::string_view contentType);
    using Fields = std::vector<std::pair<std::string, std::string>>;
    static HttpRequest PostForm(std::string url, const Fields& fields);
    struct File {
        std::string field, name, contentType, bytes;
    };
    static HttpRequest PostFile(std::string url, const File& file, const Fields& fields = {});

    // Replaces a header of the same name. Throws if the name or value contains a line break, which could add another
    // header.
    void SetHeader(std::string_view name, std::string_view value);
    const Headers& GetHeaders() const { return headers; }

private:
    Headers headers;
};

struct HttpAnswer {
    enum class Outcome { Success, ConnectionError, ProtocolError, DataError };
    Outcome outcome = Outcome::Success;
    int status = 0;     // 0 if there was no answer
    std::string error;  // empty if the request succeeded
    std::string text;   // the body, possibly binary; also set for error statuses
    Headers headers;
    std::string url = "";  // the last address after redirects; empty if no request was sent

    bool IsSuccess() const { return outcome == Outcome::Success; }
    std::string Header(std::string_view name) const;
    static HttpAnswer Of(int status, std::string text, Headers headers = {});
    static HttpAnswer NoConnection(std::string error);
};

class Http {
public:
    // Callable from any thread.
    static Work<HttpAnswer> Send(HttpRequest request);

    // For quitting: cancels all running requests without calling their callbacks. Requests that are sent afterwards are
    // never answered.
    static void CutOff();

    // Percent-encodes everything but letters, digits and "-_.~".
    static std::string Escape(std::string_view text);
    static std::string Unescape(std::string_view text);

    // The answer that a test gives to a request, and after how many seconds on the game's clock it arrives.
    struct Prepared {
        HttpAnswer answer;
        double seconds = 0;
    };
    // Lets a function answer all requests instead of the network. If it returns nothing, the request gets no answer.
    static void SetStandIn(std::function<std::optional<Prepared>(const HttpRequest&)> answers);
};
