#include "engine/system/Http.h"

#include <curl/curl.h>
#include <strings.h>

#include <algorithm>
#include <charconv>
#include <cstring>
#include <list>
#include <stdexcept>
#include <thread>

#include "engine/system/Clock.h"
#include "engine/system/Crypto.h"
#include "engine/system/Device.h"
#include "engine/system/MainThread.h"
#include "engine/system/PerRun.h"
#include "engine/system/Text.h"
#include "engine/system/Url.h"

namespace {
using State = Work<HttpAnswer>::State;
using Outcome = HttpAnswer::Outcome;

void Answer(const std::shared_ptr<State>& state, HttpAnswer answer) {
    state->result.emplace(std::move(answer));
    state->End();
}

// One running request.
class Transfer {
public:
    Transfer(HttpRequest request, std::shared_ptr<State> state)
        : request(std::move(request)), state(std::move(state)) {}

    // curl keeps pointers to this object and to strings inside it, so it must stay at one address.
    // That is why transfers are passed around as `unique_ptr`.
    Transfer(const Transfer&) = delete;
    ~Transfer() {
        // The handle goes first because it still refers to the header lines. Both calls accept
        // null, which they get if `Begin` has never run.
        curl_easy_cleanup(handle);
        curl_slist_free_all(lines);
    }

    CURL* Begin() {
        handle = curl_easy_init();
        Set(CURLOPT_URL, request.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        // An encrypted request stays encrypted.
        Set(CURLOPT_REDIR_PROTOCOLS_STR, IsEncrypted() ? "https" : "http,https");
        // With 0 redirects, a status such as 302 isn't followed. It reaches `End` as the final
        // status and becomes a `ProtocolError`.
        Set(CURLOPT_FOLLOWLOCATION, long(request.redirects > 0));
        Set(CURLOPT_MAXREDIRS, long(request.redirects));
        // Repeat a redirected POST as a POST. By default, curl repeats it as a GET without a body, which loses the data
        // and is only correct for status 303.
        Set(CURLOPT_POSTREDIR, long(CURL_REDIR_POST_301 | CURL_REDIR_POST_302));
        // Without this, curl may use signals for timeouts, which doesn't work reliably in a
        // program with several threads.
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_ACCEPT_ENCODING, "");
        Set(CURLOPT_CONNECTTIMEOUT_MS, long(request.silence * 1000));
        Set(CURLOPT_LOW_SPEED_LIMIT, 1L);
        // The request fails if it stays below 1 byte per second for this long. curl counts whole
        // seconds and takes 0 as "no check", so a silence of 0.5 is raised to 1.
        Set(CURLOPT_LOW_SPEED_TIME, std::max(1L, long(request.silence)));
        // curl takes 0 as "no limit", so a tiny timeout that rounds down to 0 ms becomes 1 ms.
        if (request.timeout > 0) Set(CURLOPT_TIMEOUT_MS, std::max(1L, long(request.timeout * 1000)));
        if (request.method != "GET") {
            // The explicit size lets the body contain zero bytes. curl doesn't copy the body, but
            // reads it from `request`, which lives as long as the handle.
            Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
            Set(CURLOPT_POSTFIELDS, request.body.data());
            // An empty value removes the header. With "Expect", curl would first ask some servers whether they accept
            // the body, and wait a second for the answer.
            Add("Expect:");
            // An empty value removes the header. Otherwise curl would declare the body as form data.
            if (!request.GetHeaders().contains("Content-Type")) Add("Content-Type:");
        }
        // `CURLOPT_POSTFIELDS` has already selected POST. For a method such as PUT, this replaces
        // the word in the request line, and the body is still sent.
        if (request.method != "GET" && request.method != "POST") Set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
        // curl takes "Name:" as an order to remove the header, and "Name;" as a header with an
        // empty value.
        for (const auto& [name, value] : request.GetHeaders()) Add(name + (value.empty() ? ";" : ": " + value));
        Set(CURLOPT_HTTPHEADER, lines);
        Set(CURLOPT_WRITEFUNCTION, &Transfer::OnBytes);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_HEADERFUNCTION, &Transfer::OnHeader);
        Set(CURLOPT_HEADERDATA, this);
        Set(CURLOPT_PRIVATE, this);
        return handle;
    }

    CURL* Handle() const { return handle; }

    void End(CURLcode result) {
        // Stays 0 if no answer arrived. A connection that breaks off in the middle of the body can
        // have status 200 here, so `result` is checked before the status.
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        answer.status = int(status);
        char* url = nullptr;
        curl_easy_getinfo(handle, CURLINFO_EFFECTIVE_URL, &url);
        // The address belongs to the handle and is freed with it, so it is copied.
        answer.url = url ? url : "";
        if (result != CURLE_OK) {
            // `OnBytes` stops a transfer by returning 0, which curl reports as a write error. An
            // answer that is too large is thus a `DataError`.
            const bool isData = result == CURLE_WRITE_ERROR || result == CURLE_BAD_CONTENT_ENCODING;
            answer.outcome = isData ? Outcome::DataError : Outcome::ConnectionError;
            // Use curl's general message, since the detailed one may contain the address, which must never be logged.
            answer.error = isTooLarge ? "The answer is too large" : curl_easy_strerror(result);
        } else if (status >= 300) {
            answer.outcome = Outcome::ProtocolError;
            answer.error = "HTTP status " + std::to_string(status);
        }
        Answer(state, std::move(answer));
    }

    void CutOff() {
        // Don't wait for a name server that hasn't answered yet, since the game is quitting.
        Set(CURLOPT_QUICK_EXIT, 1L);
        state->Abandon();
    }

private:
    bool IsEncrypted() const {
        const auto url = Url::Parse(request.url);
        return url && url->scheme == "https";
    }
    template <class T>
    void Set(CURLoption option, T value) {
        curl_easy_setopt(handle, option, value);
    }
    void Add(const std::string& line) { lines = curl_slist_append(lines, line.c_str()); }

    static size_t OnBytes(const char* bytes, size_t, size_t count, Transfer* self) {
        // The check comes before the bytes are added, so `text` can't exceed the limit. With a
        // limit of 100 and 90 bytes present, 10 more are accepted, but 20 make curl stop the
        // transfer, because the returned 0 differs from `count`.
        self->isTooLarge = self->answer.text.size() + count > self->request.largest;
        if (self->isTooLarge) return 0;
        self->answer.text.append(bytes, count);
        return count;
    }

    static size_t OnHeader(const char* bytes, size_t, size_t count, Transfer* self) {
        const std::string_view line(bytes, count);
        // After a redirect, the headers of the new answer replace the old ones.
        if (line.starts_with("HTTP/")) self->answer.headers.clear();
        if (const size_t colon = line.find(':'); colon != line.npos)
            self->answer.headers[std::string(line.substr(0, colon))] = Text::Trim(line.substr(colon + 1));
        return count;
    }

    HttpRequest request;
    std::shared_ptr<State> state;
    HttpAnswer answer;
    UnderWay underWay;
    CURL* handle = nullptr;
    curl_slist* lines = nullptr;
    bool isTooLarge = false;
};

// Runs all requests on one thread.
class Network {
public:
    void Send(std::unique_ptr<Transfer> transfer) {
        std::scoped_lock hold(lock);
        // Once `ending` is set, the thread may have emptied `fresh` for the last time, so a
        // transfer added now could stay there forever.
        if (ending) return transfer->CutOff();
        if (!thread.joinable()) {
            PerRunBase::EndThreadsAtExit();
            curl_global_init(CURL_GLOBAL_DEFAULT);
            multi = curl_multi_init();
            thread = std::thread([this] { RunTransfers(); });
        }
        fresh.push_back(std::move(transfer));
        // Interrupts `curl_multi_poll`, which could otherwise wait for up to a second before the
        // request starts. If the thread isn't waiting at the moment, its next poll returns
        // immediately.
        curl_multi_wakeup(multi);
    }

    void EndThreads() {
        {
            std::scoped_lock hold(lock);
            ending = true;
            // No thread was ever started, or an earlier call has joined it. This makes a second
            // call harmless, such as the one from the destructor after `Http::CutOff`.
            if (!thread.joinable()) return;
            curl_multi_wakeup(multi);
        }
        // The lock must be released by now: the thread needs it in `TakeFresh` to notice `ending`,
        // so joining while holding it would wait forever.
        thread.join();
        curl_multi_cleanup(multi);
    }

    ~Network() { EndThreads(); }

private:
    void RunTransfers() {
        std::list<std::unique_ptr<Transfer>> running;
        // The last call returns false but still takes over the waiting requests, so the loop at
        // the end abandons these as well.
        while (TakeFresh(running)) {
            int count = 0;
            curl_multi_perform(multi, &count);
            while (const CURLMsg* message = curl_multi_info_read(multi, &count)) {
                if (message->msg != CURLMSG_DONE) continue;
                // Copied because removing the handle below invalidates the message.
                const CURLcode result = message->data.result;
                const auto done = std::find_if(running.begin(), running.end(), [&](const auto& transfer) {
                    return transfer->Handle() == message->easy_handle;
                });
                curl_multi_remove_handle(multi, message->easy_handle);
                (*done)->End(result);
                // Destroys the transfer and its handle, which curl requires to be removed from
                // `multi` first.
                running.erase(done);
            }
            // Sleeps until there is network activity, a wake-up or a second has passed.
            curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
        }
        for (const auto& transfer : running) {
            transfer->CutOff();
            curl_multi_remove_handle(multi, transfer->Handle());
        }
    }

    bool TakeFresh(std::list<std::unique_ptr<Transfer>>& running) {
        std::scoped_lock hold(lock);
        for (auto& transfer : fresh) {
            // The handle is created here rather than in `Send`, so that the network thread is the
            // one that works with it.
            curl_multi_add_handle(multi, transfer->Begin());
            running.push_back(std::move(transfer));
        }
        fresh.clear();
        return !ending;
    }

    std::mutex lock;
    std::vector<std::unique_ptr<Transfer>> fresh;
    std::thread thread;
    CURLM* multi = nullptr;
    bool ending = false;
};
PerRun<Network> network;

struct StandIn {
    std::mutex lock;
    std::function<std::optional<Http::Prepared>(const HttpRequest&)> answers;
};
PerRun<StandIn> standIn;

void AnswerAt(double time, const std::shared_ptr<State>& state, const HttpAnswer& answer) {
    MainThread::PostForNextFrame([=] {
        // Posts itself again until the time has come. An answer due in 0.5 seconds, requested at
        // 10.0, arrives in the first frame at 10.5 or later. The copied `state` pointer keeps the
        // state alive meanwhile.
        if (Clock::RealTime() < time) return AnswerAt(time, state, answer);
        Answer(state, answer);
    });
}

bool IsPlain(char c) {
    // `strchr` also finds the zero at the end of its text, so this returns true for a zero
    // character. `Escape` therefore checks for it separately.
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || std::strchr("-_.~", c);
}
}  // namespace

Work<HttpAnswer> Http::Send(HttpRequest request) {
    const auto state = std::make_shared<State>();
    std::unique_lock hold(standIn->lock);
    if (standIn->answers) {
        if (const auto prepared = standIn->answers(request))
            AnswerAt(Clock::RealTime() + prepared->seconds, state, prepared->answer);
    } else if (Device::This().IsOffline()) {
        Answer(state, HttpAnswer::NoConnection("No network"));
    } else {
        hold.unlock();
        network->Send(std::make_unique<Transfer>(std::move(request), state));
    }
    return Work<HttpAnswer>(state);
}

void Http::SetStandIn(std::function<std::optional<Prepared>(const HttpRequest&)> answers) {
    std::scoped_lock hold(standIn->lock);
    standIn->answers = std::move(answers);
}

void Http::CutOff() {
    network->EndThreads();
}

std::string Http::Escape(std::string_view text) {
    constexpr const char* DIGITS = "0123456789ABCDEF";
    std::string escaped;
    for (const char c : text) {
        if (c && IsPlain(c)) {
            escaped += c;
        } else {
            // Without the cast, a byte above 127 could be negative and give a wrong index. The
            // byte 0xC3 splits into 12 and 3 and becomes "%C3".
            escaped += {'%', DIGITS[uint8_t(c) >> 4], DIGITS[uint8_t(c) & 15]};
        }
    }
    return escaped;
}

std::string Http::Unescape(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); i++) {
        uint8_t byte = 0;
        const char* digits = text.data() + i + 1;
        // Both digits must exist and be hexadecimal; otherwise the percent sign is kept as it is.
        // "%41" becomes "A", while "100%" and "%4G" stay unchanged. A "+" isn't turned into a
        // space.
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2) {
            plain += char(byte);
            i += 2;
        } else {
            plain += text[i];
        }
    }
    return plain;
}

bool HeaderOrder::operator()(std::string_view a, std::string_view b) const {
    const int order = strncasecmp(a.data(), b.data(), std::min(a.size(), b.size()));
    // If the common part is equal, the shorter name comes first: "Accept" before
    // "Accept-Language". Names that differ just in case are equal, so a map holds one of them.
    return order != 0 ? order < 0 : a.size() < b.size();
}

HttpRequest HttpRequest::Get(std::string url) {
    HttpRequest request;
    request.url = std::move(url);
    return request;
}

HttpRequest HttpRequest::Post(std::string url, std::string body, std::string_view contentType) {
    HttpRequest request = Get(std::move(url));
    request.method = "POST";
    request.body = std::move(body);
    if (!contentType.empty()) request.SetHeader("Content-Type", contentType);
    return request;
}

HttpRequest HttpRequest::PostForm(std::string url, const Fields& fields) {
    std::string body;
    // The fields ("q", "a b") and ("n", "1") give "q=a%20b&n=1".
    for (const auto& [name, value] : fields)
        body += (body.empty() ? "" : "&") + Http::Escape(name) + "=" + Http::Escape(value);
    return Post(std::move(url), body, "application/x-www-form-urlencoded");
}

HttpRequest HttpRequest::PostFile(std::string url, const File& file, const Fields& fields) {
    // Puts a text in quotes. Quotes and line breaks inside it would end it too early, so they are escaped.
    const auto quoted = [](std::string text) {
        for (const auto& [sign, code] : {std::pair{"\"", "%22"}, {"\r", "%0D"}, {"\n", "%0A"}})
            text = Text::Replace(text, sign, code);
        return "\"" + text + "\"";
    };
    // Separates the parts, so it must not occur in their contents. Nothing searches them for it; a
    // new GUID makes a match extremely unlikely.
    const std::string boundary = Crypto::NewGuid();
    const std::string begin = "--" + boundary + "\r\nContent-Disposition: form-data; name=";
    std::string body;
    for (const auto& [name, value] : fields) body += begin + quoted(name) + "\r\n\r\n" + value + "\r\n";
    // The file is the last part, so the closing boundary with its two extra hyphens follows
    // directly.
    body += begin + quoted(file.field) + "; filename=" + quoted(file.name) + "\r\nContent-Type: " + file.contentType +
            "\r\n\r\n" + file.bytes + "\r\n--" + boundary + "--\r\n";
    return Post(std::move(url), std::move(body), "multipart/form-data; boundary=" + boundary);
}

void HttpRequest::SetHeader(std::string_view name, std::string_view value) {
    // The cast keeps bytes above 127, as in UTF-8 text, from counting as negative and thus as
    // control characters.
    const auto isOdd = [](char c) { return uint8_t(c) < ' ' || c == 127; };
    if (name.empty() || std::any_of(name.begin(), name.end(), [&](char c) { return isOdd(c) || c == ' ' || c == ':'; }))
        throw std::invalid_argument("The name of the header contains a character that is not allowed");
    if (std::any_of(value.begin(), value.end(), [&](char c) { return isOdd(c) && c != '\t'; }))
        throw std::invalid_argument("The value of a header must not contain a line break");
    // Since the map ignores case, "content-type" replaces the value of "Content-Type", but the
    // first spelling of the name remains.
    headers.insert_or_assign(std::string(name), value);
}

std::string HttpAnswer::Header(std::string_view name) const {
    // A missing header and one with an empty value both give an empty text.
    const auto header = headers.find(std::string(name));
    return header == headers.end() ? "" : header->second;
}

HttpAnswer HttpAnswer::Of(int status, std::string text, Headers headers) {
    const bool isGood = status >= 200 && status < 300;
    return {isGood ? Outcome::Success : Outcome::ProtocolError, status,
            isGood ? "" : "HTTP status " + std::to_string(status), std::move(text), std::move(headers)};
}

HttpAnswer HttpAnswer::NoConnection(std::string error) {
    return {Outcome::ConnectionError, 0, std::move(error), "", {}};
}
