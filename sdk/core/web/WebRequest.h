// Sends HTTP requests. A struct contains the URL's parameters, and the response's JSON can be read into another struct:
//
//     WebRequest::SendGet(url, Search{.text = "pony"}, [](const WebResponse& response) { ... });
//
// engine/system/Parameters.h explains how the fields of a struct become parameters.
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
    std::optional<std::string> ContentType = {};  // replaces the content type of the body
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
    int64_t StatusCode = 0;  // 0 if there was no response
    bool IsSuccess = false;
    std::optional<std::string> Error;
    std::string Text;

    static WebResponse FromRequest(std::string url, const HttpAnswer& answer);
    static WebResponse FromError(std::string url, std::string error);

    Bytes Data() const { return {Text.begin(), Text.end()}; }
    std::string ToString() const;

    // Parses `Text` as JSON. Returns a default `T` if it is empty, and throws a JsonError if it isn't JSON.
    template <class T>
    T Deserialize() const {
        return Text.empty() ? T{} : FromJson<T>(Text);
    }
    // Returns nothing if the request has failed or the text isn't JSON.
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

// Builds a URL's parameters from the fields of a record or the entries of a dictionary.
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
    // Wraps a key or value in a record, because `Parameters::ToQuery` only accepts records. `Append` then replaces the
    // field's name, "lone", so don't rename it.
    template <class T>
    struct Lone {
        T lone;
        RECORD(lone)
    };
    void Append(std::string_view loneKey, std::string_view loneValue);

    std::string query;
};

// A form that uploads a file.
struct WebForm {
    HttpRequest::File file;
    HttpRequest::Fields fields;
};

// The body of a POST request: empty, bytes, a JSON text, a form, or any value that can be converted to JSON.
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
    // Used by all requests that don't pass their own options.
    static inline PerRun<WebRequestOptions> DefaultOptions;

    static std::string BuildUrl(std::string_view url, const Query& parameters) { return parameters.AppendToUrl(url); }
    static HttpRequest Get(std::string_view url, const Query& parameters = {},
                           const WebRequestOptions& options = DefaultOptions);
    static HttpRequest Post(std::string_view url, const WebBody& body, const Query& parameters = {},
                            const WebRequestOptions& options = DefaultOptions);
    static void ApplyOptions(HttpRequest& request, const WebRequestOptions& options);
    // A header that can't be sent is left out and logged, but without its value, which may be secret.
    static void SetHeader(HttpRequest& request, std::string_view name, std::string_view value);

    // `onComplete` is called once, on the main thread. The returned `Work` is empty if the request couldn't be started.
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
