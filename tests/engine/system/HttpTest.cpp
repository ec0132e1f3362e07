// Web requests to a local server, which also answers with errors or not at all.
#include "engine/system/Http.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/system/Clock.h"
#include "engine/system/Device.h"
#include "engine/system/MainThread.h"
#include "engine/system/PerRun.h"
#include "tests/LoopbackServer.h"

using testing::HasSubstr;
using Outcome = HttpAnswer::Outcome;

namespace {
class HttpTest : public testing::Test {
protected:
    ~HttpTest() override { PerRunBase::ResetAll(); }
};

TEST_F(HttpTest, AnswerHasItsStatusAndTextEvenAfterAnError) {
    // Maps each path, including its query, to the raw answer that the server sends for it.
    LoopbackServer server({
        {"/good?a=%26", "HTTP/1.1 200 OK\r\nContent-Type: application/zip\r\n\r\nPK\x01"},
        {"/missing", "HTTP/1.1 404 Not Found\r\nX-Why: gone\r\n\r\n{\"status\":\"failed\"}"},
        {"/moved", "HTTP/1.1 302 Found\r\nLocation: /missing\r\n\r\n"},
        {"/file", "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\n\r\n"},
        {"/circle", "HTTP/1.1 302 Found\r\nLocation: /circle\r\n\r\n"},
        {"/large", "HTTP/1.1 200 OK\r\n\r\n" + std::string(2000, 'x')},
        {"/packed", "HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\n\r\nthis is not packed"},
    });
    // An error status still delivers its text as a ProtocolError. A redirect that is refused or
    // runs in circles is a ConnectionError and keeps the status 302 of the last answer. An answer
    // that arrives but cannot be used is a DataError with its status but without text.
    struct {
        std::string path;
        Outcome outcome;
        int status;
        std::string text;
    } const cases[] = {
        {"/good?a=%26", Outcome::Success, 200, "PK\x01"},
        {"/missing", Outcome::ProtocolError, 404, "{\"status\":\"failed\"}"},
        {"/moved", Outcome::ProtocolError, 404, "{\"status\":\"failed\"}"},
        {"/file", Outcome::ConnectionError, 302, ""},
        {"/circle", Outcome::ConnectionError, 302, ""},
        {"/large", Outcome::DataError, 200, ""},
        {"/packed", Outcome::DataError, 200, ""},
    };
    for (const auto& [path, outcome, status, text] : cases) {
        HttpRequest request = HttpRequest::Get(server.url + path);
        // Lies between the short answers and the 2000 characters of "/large", so only that one is
        // refused for its size.
        request.largest = 1000;
        const HttpAnswer answer = Http::Send(request).Wait();
        EXPECT_EQ(answer.outcome, outcome) << path << ": " << answer.error;
        EXPECT_EQ(answer.status, status) << path;
        EXPECT_EQ(answer.text, text) << path;
        // An error message exists exactly when the request failed, so callers may test either.
        EXPECT_EQ(answer.error.empty(), answer.IsSuccess());
        // Messages may be shown or logged, so they must not contain the server's address.
        EXPECT_THAT(answer.error, Not(HasSubstr("127.0.0.1")));
    }
    // The server sends "Content-Type", so this also checks that upper and lower case make no
    // difference when a header is looked up.
    EXPECT_EQ(Http::Send(HttpRequest::Get(server.url + "/good?a=%26")).Wait().Header("content-type"),
              "application/zip");

    // A request that allows no redirects, such as a log-in, returns the redirect itself.
    HttpRequest secret = HttpRequest::Get(server.url + "/moved");
    // Without this, the request would follow the redirect to "/missing" and return 404, as in the
    // table above.
    secret.redirects = 0;
    EXPECT_EQ(Http::Send(secret).Wait().status, 302);
    EXPECT_EQ(Http::Send(secret).Wait().outcome, Outcome::ProtocolError);
    EXPECT_EQ(Http::Send(HttpRequest::Get("file:///etc/passwd")).Wait().outcome, Outcome::ConnectionError);
}

// Only 303 turns the request into a GET without a body. For 301 and 302 the POST is kept, unlike
// in browsers, which commonly switch to GET there.
TEST_F(HttpTest, RedirectedPostArrivesWithItsBody) {
    const std::pair<const char*, const char*> cases[] = {{"301 Moved Permanently", "POST /new"},
                                                         {"302 Found", "POST /new"},
                                                         {"303 See Other", "GET /new"},
                                                         {"307 Temporary Redirect", "POST /new"},
                                                         {"308 Permanent Redirect", "POST /new"}};
    for (const auto& [status, begin] : cases) {
        SCOPED_TRACE(status);
        LoopbackServer server({{"/old", "HTTP/1.1 " + std::string(status) + "\r\nLocation: /new\r\n\r\n"},
                               {"/new", "HTTP/1.1 200 OK\r\n\r\n"}});
        EXPECT_TRUE(Http::Send(HttpRequest::Post(server.url + "/old", "records", "text/plain")).Wait().IsSuccess());
        const bool isPost = std::string_view(begin).starts_with("POST");
        // Holds the latest request as raw text, which after the redirect is the one for "/new".
        EXPECT_THAT(server.asked, testing::StartsWith(begin));
        // The body follows the empty line that ends the headers. After a 303 it must be gone, not
        // merely the method changed.
        EXPECT_EQ(server.asked.ends_with("\r\n\r\nrecords"), isPost);
    }
}

TEST_F(HttpTest, RequestContainsItsFieldsFilesAndHeaders) {
    LoopbackServer server(std::map<std::string, std::string>{{"/", "HTTP/1.1 200 OK\r\n\r\n"}});
    Http::Send(HttpRequest::PostForm(server.url, {{"a b", "1&2"}, {"c", ""}})).Wait();
    // Spaces and separators within names and values are escaped, so only the "=" and "&" between
    // the fields stay as they are. An empty value keeps its field, as "c=".
    EXPECT_THAT(server.asked, HasSubstr("\r\n\r\na%20b=1%262&c="));

    HttpRequest request = HttpRequest::PostFile(server.url, {"the \"room\"", "room.zip", "application/zip", "PK\r\n"});
    request.SetHeader("Authorization", "Bearer 1");
    // Differs from the line above only in upper and lower case, so it has to replace that header
    // instead of adding a second one.
    request.SetHeader("authorization", "Bearer 2");
    // A line break would end the header and begin another one, so it is refused in the value and,
    // below, in the name.
    EXPECT_THROW(request.SetHeader("X-Name", "a\r\nX-Evil: 1"), std::invalid_argument);
    EXPECT_THROW(request.SetHeader("X-Evil: 1\r\nX", "a"), std::invalid_argument);
    Http::Send(request).Wait();
    EXPECT_THAT(server.asked, HasSubstr("Bearer 2\r\n"));
    EXPECT_THAT(server.asked, Not(HasSubstr("Bearer 1")));
    // A plain quote would end the quoted field name early, hence %22. The line break at the end of
    // the file's contents is kept and followed by the one that belongs to the boundary.
    EXPECT_THAT(
        server.asked,
        HasSubstr(
            "name=\"the %22room%22\"; filename=\"room.zip\"\r\nContent-Type: application/zip\r\n\r\nPK\r\n\r\n--"));
    Http::Send(HttpRequest::Post(server.url, "", "")).Wait();
    // An empty type leaves out its header, but the length is sent even for an empty body, so the
    // server knows that nothing follows.
    EXPECT_THAT(server.asked, AllOf(HasSubstr("Content-Length: 0\r\n"), Not(HasSubstr("Content-Type"))));
    EXPECT_EQ(Http::Unescape(Http::Escape("Zoë + 100%&/?")), "Zoë + 100%&/?");
    // A percent sign without two hexadecimal digits after it stays as it is: before a comma,
    // before "zz" and at the end.
    EXPECT_EQ(Http::Unescape("100%, %zz %"), "100%, %zz %");
}

TEST_F(HttpTest, RequestToASilentServerTimesOut) {
    // Knows no paths, so requests to it get no answer.
    LoopbackServer server(std::map<std::string, std::string>{});
    HttpRequest request = HttpRequest::Get(server.url);
    request.silence = 1;
    EXPECT_EQ(Http::Send(request).Wait().outcome, Outcome::ConnectionError);
    // Starts with a new request, so that the silence limit set above is gone and the timeout alone
    // has to end this one.
    request = HttpRequest::Get(server.url);
    request.timeout = 0.05;
    EXPECT_EQ(Http::Send(request).Wait().outcome, Outcome::ConnectionError);

    bool told = false;
    const auto sending = Http::Send(HttpRequest::Get(server.url));
    sending.Then([&](const Work<HttpAnswer>&) { told = true; });
    EXPECT_TRUE(Background::IsBusy());
    const auto before = std::chrono::steady_clock::now();
    // Must end the waiting request and also keep the next one from starting. The time limit shows
    // that neither waits for the server, and afterwards nothing is left in the background.
    Http::CutOff();
    Http::Send(HttpRequest::Get(server.url));
    EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(1));
    EXPECT_FALSE(Background::IsBusy());
    // The request that was cut off has no answer to return, so waiting for it throws, and its
    // callback is not run even when the posted functions are.
    EXPECT_THROW(sending.Wait(), std::runtime_error);
    MainThread::RunPosted();
    EXPECT_FALSE(told);
}

TEST_F(HttpTest, SimulatedHttpResponsesArriveAfterTheirConfiguredDelay) {
    // Answers in place of the network. An empty optional means that no answer ever comes, so
    // "lost" must not appear in what is heard.
    Http::SetStandIn([](const HttpRequest& request) -> std::optional<Http::Prepared> {
        if (request.url == "lost") return {};
        return Http::Prepared{HttpAnswer::Of(500, request.url), request.url == "late" ? 30. : 0.};
    });
    std::string heard;
    // Plays one frame of the game: first the time moves on, then the functions posted to the main
    // thread run.
    const auto frame = [](float seconds) {
        Clock::BeginFrame(seconds);
        MainThread::RunPosted();
    };
    MainThread::Post([&] {
        for (const char* url : {"late", "soon", "lost"})
            Http::Send(HttpRequest::Get(url)).Then([&](const Work<HttpAnswer>& work) { heard += work.Result().text; });
    });
    // The requests are sent during this frame, so even the answer without a delay is heard in a
    // later one.
    frame(0);
    EXPECT_EQ(heard, "");
    // Four frames make 28 seconds, just short of the delay of 30. The three below bring the total
    // to 49.
    for (int i = 0; i < 4; i++) frame(7);
    EXPECT_EQ(heard, "soon");
    for (int i = 0; i < 3; i++) frame(7);
    EXPECT_EQ(heard, "soonlate");

    PerRunBase::ResetAll();
    Device::This().SetNetwork(NetworkKind::None);
    EXPECT_EQ(Http::Send(HttpRequest::Get("http://127.0.0.1/")).Wait().outcome, Outcome::ConnectionError);
}
}  // namespace
