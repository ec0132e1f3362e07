// Requests for the SDK's packages, in one call: parameters and bodies from records, answers into records.
//
//     WebRequest::SendGet(url, Search{.text = "pony"}, [](const WebResponse& response) { ... });
//
// How a record names, formats and leaves out its parameters is told in engine/system/Parameters.h.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/Http.h"
#include "engine/system/JsonText.h"
#include "engine/system/Parameters.h"
#include "engine/system/PerRun.h"

namespace Harbleck::Utils::Web {

using Bytes = std::vector<uint8_t>;

struct WebRequestOptions {
    static constexpr int DEFAULT_TIMEOUT_SECONDS = 30;

    int TimeoutSeconds = DEFAULT_TIMEOUT_SECONDS;
    int RedirectLimit = 32;
    std::optional<std::string> ContentType = {};  // in place of the body's own
    Headers headers = {};

    bool HasHeaders() const { return !headers.empty(); }
    WebRequestOptions& WithHeader(const std::string& name, std::string value);
    WebRequestOptions& WithBearerToken(const std::string& token) {
        return WithHeader("Authorization", "Bearer " + token);
    }
    WebRequestOptions& WithTimeout(int seconds);
};

struct WebResponse {
    std::string Url;
    int64_t StatusCode = 0;  // 0 without an answer
    bool IsSuccess = false;
    std::optional<std::string> Error;
    std::string Text;

    static WebResponse FromRequest(std::string url, const HttpAnswer& answer);
    static WebResponse FromError(std::string url, std::string error);

    Bytes Data() const { return {Text.begin(), Text.end()}; }
    std::string ToString() const;

    // An empty text gives the default; one that is no JSON throws a JsonError.
    template <class T>
    T Deserialize() const {
        return Text.empty() ? T{} : FromJson<T>(Text);
    }
    // None unless the request has succeeded and brought JSON.
    template <class T>
    std::optional<T> TryDeserialize() const {
        if (!IsSuccess || Text.empty()) return std::nullopt;
        try {
            return FromJson<T>(Text);
        } catch (const JsonError&) {
            return std::nullopt;
        }
    }
};

// The parameters of an address: none, a record, or a dictionary.
class WebRequestParameterBuilder {
public:
    WebRequestParameterBuilder() = default;
    template <HasFields Record>
    WebRequestParameterBuilder(const Record& record) : query(Parameters::ToQuery(record)) {}
    template <class Key, class Value>
    WebRequestParameterBuilder(const std::map<Key, Value>& dictionary) {
        for (const auto& [key, value] : dictionary)
            Append(Parameters::ToQuery(Lone<Key>{key}), Parameters::ToQuery(Lone<Value>{value}));
    }

    const std::string& BuildQuery() const { return query; }
    std::string AppendToUrl(std::string_view url) const;

private:
    // Has a key or a value of a dictionary written as a record's field is: "lone=a&lone=b".
    template <class T>
    struct Lone {
        T lone;
        RECORD(lone)
    };
    void Append(std::string_view loneKey, std::string_view loneValue);

    std::string query;
};

// A form that carries a file.
struct WebForm {
    HttpRequest::File file;
    HttpRequest::Fields fields;
};

// What is posted: nothing, bytes, a JSON text, a form, or anything else that can be written as JSON.
class WebBody {
public:
    WebBody();
    WebBody(const Bytes& bytes);
    WebBody(std::string text);
    WebBody(const char* text) : WebBody(std::string(text)) {}
    WebBody(const std::map<std::string, std::string>& simpleForm);
    WebBody(const WebForm& form);
    template <class T>
    WebBody(const T& value) : WebBody(ToJson(value)) {}

    HttpRequest PostTo(std::string url) const;

private:
    HttpRequest request;
};

class WebRequest {
public:
    using Query = WebRequestParameterBuilder;
    using OnComplete = std::function<void(const WebResponse&)>;
    static constexpr std::string_view LOG_TAG = "WebRequest";
    static constexpr std::string_view CONTENT_TYPE_JSON = "application/json",
                                      CONTENT_TYPE_BINARY = "application/octet-stream",
                                      CONTENT_TYPE_FORM = "application/x-www-form-urlencoded";
    // For all requests that bring none.
    static inline PerRun<WebRequestOptions> DefaultOptions;

    static std::string BuildUrl(std::string_view url, const Query& parameters) { return parameters.AppendToUrl(url); }
    static HttpRequest Get(std::string_view url, const Query& parameters = {},
                           const WebRequestOptions& options = DefaultOptions);
    static HttpRequest Post(std::string_view url, const WebBody& body, const Query& parameters = {},
                            const WebRequestOptions& options = DefaultOptions);
    static void ApplyOptions(HttpRequest& request, const WebRequestOptions& options);
    // One that cannot be sent is logged, without its value, and left out.
    static void SetHeader(HttpRequest& request, std::string_view name, std::string_view value);

    // Calls back once, on the main thread. The work is none if it could not even begin.
    static Work<HttpAnswer> Send(HttpRequest request, OnComplete onComplete);
    static Work<HttpAnswer> SendGet(std::string_view url, const Query& parameters, OnComplete onComplete,
                                    const WebRequestOptions& options = DefaultOptions) {
        return Send(Get(url, parameters, options), std::move(onComplete));
    }
    static Work<HttpAnswer> SendPost(std::string_view url, const WebBody& body, const Query& parameters,
                                     OnComplete onComplete, const WebRequestOptions& options = DefaultOptions) {
        return Send(Post(url, body, parameters, options), std::move(onComplete));
    }
};

}  // namespace Harbleck::Utils::Web
