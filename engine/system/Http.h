// Requests over the network. Only http and https are spoken, redirects included, and certificates are checked.
// Addresses and headers may carry secrets: they are never logged, and a log-in sets `redirects` to 0.
//
//     Http::Send(HttpRequest::Get(url)).Then([](const Work<HttpAnswer>& work) { Show(work.Result().text); });
//
// The answer is never there before the next frame. Whoever drops the handle has still sent the request; only quitting
// cuts it off.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/system/Background.h"

// By name, without regard to upper and lower case.
struct HeaderOrder {
    bool operator()(std::string_view a, std::string_view b) const;
};
using Headers = std::map<std::string, std::string, HeaderOrder>;

struct HttpRequest {
    std::string url;
    std::string method = "GET";
    std::string body;
    double timeout = 0;   // seconds for the whole request; 0 sets no end, as long as something arrives
    double silence = 30;  // seconds without a byte that are too many
    int redirects = 32;
    size_t largest = 64 << 20;  // bytes that an answer may have

    static HttpRequest Get(std::string url);
    static HttpRequest Post(std::string url, std::string body, std::string_view contentType);
    using Fields = std::vector<std::pair<std::string, std::string>>;
    static HttpRequest PostForm(std::string url, const Fields& fields);
    struct File {
        std::string field, name, contentType, bytes;
    };
    static HttpRequest PostFile(std::string url, const File& file, const Fields& fields = {});

    // Replaces one of the same name. Throws where name or value could smuggle in more than one header.
    void SetHeader(std::string_view name, std::string_view value);
    const Headers& GetHeaders() const { return headers; }

private:
    Headers headers;
};

struct HttpAnswer {
    enum class Outcome { Success, ConnectionError, ProtocolError, DataError };
    Outcome outcome = Outcome::Success;
    int status = 0;     // 0 without an answer
    std::string error;  // empty after a success
    std::string text;   // or bytes; what came with an error status, too
    Headers headers;
    // What a ConnectionError came of.
    enum class Trouble { Other, Offline, NoSuchHost, Refused, TimedOut, BrokenOff, Insecure };
    Trouble trouble = Trouble::Other;
    std::string url = "";  // that was asked last, after redirects; empty where none was

    bool IsSuccess() const { return outcome == Outcome::Success; }
    std::string Header(std::string_view name) const;
    static HttpAnswer Of(int status, std::string text, Headers headers = {});
    static HttpAnswer NoConnection(std::string error, Trouble trouble = Trouble::Other);
};

class Http {
public:
    // From any thread.
    static Work<HttpAnswer> Send(HttpRequest request);

    // For quitting: whatever is on its way is given up, and nobody is told. What is asked from here on stays
    // unanswered.
    static void CutOff();

    // For query values: everything but letters, digits and "-_.~" as %XX, and back.
    static std::string Escape(std::string_view text);
    static std::string Unescape(std::string_view text);

    // For tests: answers in place of the network, each after so many seconds of the run's clock. None never comes.
    struct Prepared {
        HttpAnswer answer;
        double seconds = 0;
    };
    static void SetStandIn(std::function<std::optional<Prepared>(const HttpRequest&)> answers);
};
