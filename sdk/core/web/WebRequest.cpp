/*
 * Builds GET and POST requests from a URL, its parameters and a set of options, sends them, and
 * turns each outcome into a `WebResponse`. The parameters are joined to the URL first, then the
 * options are applied on top of what the body has already set. `Send` reports a request that can't
 * be started through the same callback as one that fails later, so callers handle errors in one
 * place.
 */
#include "sdk/core/web/WebRequest.h"

#include "engine/system/Text.h"
#include "sdk/core/VemraLogger.h"

namespace Harbleck::Utils::Web {

WebRequestOptions& WebRequestOptions::WithHeader(const std::string& name, std::string value) {
    headers[name] = std::move(value);
    return *this;
}

WebRequestOptions& WebRequestOptions::WithTimeout(int seconds) {
    TimeoutSeconds = seconds;
    return *this;
}

// --- Responses

WebResponse WebResponse::FromRequest(std::string url, const HttpAnswer& answer) {
    const bool isSuccess = answer.IsSuccess();
    return {std::move(url), answer.status, isSuccess, isSuccess ? std::nullopt : std::optional(answer.error),
            answer.text};
}

WebResponse WebResponse::FromError(std::string url, std::string error) {
    return {std::move(url), 0, false, std::move(error), ""};
}

std::string WebResponse::ToString() const {
    return "[" + std::to_string(StatusCode) + "] " + Url + (IsSuccess ? "" : " failed: " + Error.value_or(""));
}

// --- URLs

void WebRequestParameterBuilder::Append(std::string_view loneKey, std::string_view loneValue) {
    // Both texts come from a record with the single field "lone". For "lone=page" and "lone=2",
    // the part after the first '=' gives the name "page", which replaces the field's name in the
    // value, so "page=2" is added. If either text is empty, the pair is left out.
    if (loneKey.empty() || loneValue.empty()) return;
    const std::string name(loneKey.substr(loneKey.find('=') + 1));
    query += (query.empty() ? "" : "&") + Text::Replace(loneValue, "lone=", name + "=");
}

std::string WebRequestParameterBuilder::AppendToUrl(std::string_view url) const {
    // No separator is needed here. Otherwise "/list" and "page=2" give "/list?page=2", while
    // "/list?sort=1" gives "/list?sort=1&page=2".
    if (query.empty() || url.ends_with('?') || url.ends_with('&')) return std::string(url) + query;
    return std::string(url) + (url.find('?') == url.npos ? '?' : '&') + query;
}

// --- Bodies

WebBody::WebBody() {
    request.method = "POST";
}
WebBody::WebBody(const Bytes& bytes)
    : request(HttpRequest::Post("", {bytes.begin(), bytes.end()}, WebRequest::CONTENT_TYPE_BINARY)) {}
WebBody::WebBody(std::string text) : request(HttpRequest::Post("", std::move(text), WebRequest::CONTENT_TYPE_JSON)) {}
WebBody::WebBody(const std::map<std::string, std::string>& simpleForm)
    : request(HttpRequest::PostForm("", {simpleForm.begin(), simpleForm.end()})) {}
WebBody::WebBody(const WebForm& form) : request(HttpRequest::PostFile("", form.file, form.fields)) {}

HttpRequest WebBody::PostTo(std::string url) const {
    // The constructors leave the URL empty. Filling it in on a copy lets one body be posted to
    // several URLs.
    HttpRequest post = request;
    post.url = std::move(url);
    return post;
}

// --- Requests

HttpRequest WebRequest::Get(std::string_view url, const Query& parameters, const WebRequestOptions& options) {
    HttpRequest request = HttpRequest::Get(BuildUrl(url, parameters));
    ApplyOptions(request, options);
    return request;
}

HttpRequest WebRequest::Post(std::string_view url, const WebBody& body, const Query& parameters,
                             const WebRequestOptions& options) {
    HttpRequest request = body.PostTo(BuildUrl(url, parameters));
    ApplyOptions(request, options);
    return request;
}

void WebRequest::ApplyOptions(HttpRequest& request, const WebRequestOptions& options) {
    request.timeout = options.TimeoutSeconds;
    // Raises `silence` to at least the timeout: with a timeout of 60, a value of 30 becomes 60,
    // but with a timeout of 10 it stays 30.
    request.silence = std::max(request.silence, request.timeout);
    request.redirects = options.RedirectLimit;
    if (options.ContentType && !options.ContentType->empty()) SetHeader(request, "Content-Type", *options.ContentType);
    // These come last, so a "Content-Type" among them is set after the one from `ContentType`.
    for (const auto& [name, value] : options.headers) SetHeader(request, name, value);
}

void WebRequest::SetHeader(HttpRequest& request, std::string_view name, std::string_view value) {
    if (name.empty()) return;
    // Catching the error for each header lets `ApplyOptions` go on with the remaining ones.
    try {
        request.SetHeader(name, value);
    } catch (const std::invalid_argument& error) {
        VemraLogger::LogWarning("Could not set header '" + std::string(name) + "': " + error.what(), LOG_TAG);
    }
}

Work<HttpAnswer> WebRequest::Send(HttpRequest request, OnComplete onComplete) {
    // Copied before the request is moved away, since both the callback and the error path need it.
    const std::string url = request.url;
    try {
        return Http::Send(std::move(request)).Then([url, onComplete](const Work<HttpAnswer>& work) {
            if (!onComplete) return;
            onComplete(work.HasFailed() ? WebResponse::FromError(url, work.Error())
                                        : WebResponse::FromRequest(url, work.Result()));
        });
    } catch (const std::exception& error) {
        // Here the callback runs before `Send` returns, so it can't rely on the caller already
        // having the returned `Work`.
        if (onComplete) onComplete(WebResponse::FromError(url, error.what()));
        return {};
    }
}

}  // namespace Harbleck::Utils::Web
