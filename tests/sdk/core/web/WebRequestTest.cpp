// Web requests of the SDK: what the server receives, and how its answer is passed on.
#include "sdk/core/web/WebRequest.h"

#include <gmock/gmock.h>

#include "engine/system/Log.h"
#include "tests/LoopbackServer.h"
#include "tests/TestRun.h"

namespace Harbleck::Utils::Web {
namespace {
using testing::HasSubstr;

// Checks how records, maps and raw bodies become addresses and requests, and how answers come back
// to the caller. The first two tests only build a request and look at it, while the last one sends
// real requests to a server on this machine. The record below covers the rules for choosing and
// naming the fields that are sent, and the one after it serves as parameters, as a body and as the
// expected answer.
struct Search {
    std::string text, note, secret;
    std::vector<int> ages;
    RECORD(text, note, secret, ages)
    static std::vector<SentField<Search>> Sending() {
        // The text is sent under another name, even when it is empty. The note has no entry here,
        // so it is left out when empty. The condition of the secret throws, and a field whose
        // condition fails must not be sent.
        return {{.field = "text", .name = "q", .whenEmpty = true},
                {.field = "secret", .when = [](const Search&) -> bool { throw std::runtime_error("cannot tell"); }}};
    }
};
struct Pony {
    std::string name;
    RECORD(name)
};

using WebRequestTest = TestRun;

TEST_F(WebRequestTest, ParametersAreAppendedToTheAddress) {
    const Search search{"", "", "hush", {3, 4}};
    // Each pair holds an address and the start expected after joining. A "?" is added if there is
    // none, and a "&" only after an existing parameter, so "a?" and "a?b=1&" stay as they are.
    for (const auto& [url, start] : {std::pair<std::string, std::string>{"", "?"},
                                     {"a", "a?"},
                                     {"a?", "a?"},
                                     {"a?b=1", "a?b=1&"},
                                     {"a?b=1&", "a?b=1&"}})
        EXPECT_EQ(WebRequest::BuildUrl(url, search), start + "q=&ages=3&ages=4");
    // Without parameters, not even a "?" is added.
    EXPECT_EQ(WebRequest::BuildUrl("a", {}), "a");
    // An entry with an empty name, an empty item and an empty list all vanish. Names and values
    // are escaped byte by byte, so the two UTF-8 bytes of "é" become %C3%A9.
    const std::map<std::string, std::vector<std::string>> lists{{"", {"x"}}, {"a&b", {"lone=1", "", "é"}}, {"c", {}}};
    EXPECT_EQ(WebRequest::BuildUrl("", lists), "?a%26b=lone%3D1&a%26b=%C3%A9");
    EXPECT_EQ(WebRequest::BuildUrl("", std::map<int, bool>{{1, true}, {2, false}}), "?1=true&2=false");
}

TEST_F(WebRequestTest, ContentTypeHeaderMatchesTheTypeOfTheBodyByDefault) {
    // Puts method, content type and body into one line, with "-" for a missing type.
    const auto sent = [](const WebBody& body, const WebRequestOptions& options = {}) {
        const HttpRequest request = WebRequest::Post("a", body, {}, options);
        const auto type = request.GetHeaders().find("Content-Type");
        return request.method + " " + (type == request.GetHeaders().end() ? "-" : type->second) + " " + request.body;
    };
    EXPECT_EQ(sent({}), "POST - ");
    EXPECT_EQ(sent("as it is"), "POST application/json as it is");
    EXPECT_EQ(sent(Pony{"Pip"}), R"(POST application/json {"name":"Pip"})");
    EXPECT_EQ(sent(Bytes{65, 66}), "POST application/octet-stream AB");
    EXPECT_EQ(sent(std::map<std::string, std::string>{{"a", "b&c"}}), "POST application/x-www-form-urlencoded a=b%26c");
    // The type of a form also names the boundary between its parts, so only its start is compared.
    EXPECT_THAT(sent(WebForm{{"file", "a.txt", "text/plain", "words"}, {}}), HasSubstr("multipart/form-data"));
    WebRequestOptions options{.ContentType = "image/png"};
    // An explicit type wins over the one derived from the body, and a header wins over both, even
    // if its name is written in lower case.
    EXPECT_EQ(sent(Bytes{65}, options), "POST image/png A");
    EXPECT_EQ(sent(Bytes{65}, options.WithHeader("content-type", "text/plain")), "POST text/plain A");
}

TEST_F(WebRequestTest, EveryRequestIsAnsweredOnce) {
    // The three answers are a good record, a success whose body is no JSON, and a failure whose
    // body would be a valid record.
    LoopbackServer server({{"/pony?name=Pip", "HTTP/1.1 200 OK\r\n\r\n{\"name\": \"Pip\"}"},
                           {"/words?name=Pip", "HTTP/1.1 200 OK\r\n\r\nno record"},
                           {"/gone?name=Pip", "HTTP/1.1 404 Not Found\r\n\r\n{\"name\": \"Nobody\"}"}});
    std::string log;
    Log::Listen([&](const LogLine& line) { log += line.text; });
    const auto get = [&](const std::string& path) {
        std::vector<WebResponse> responses;
        // The value contains a line break. If it were sent as it is, the server would see a second
        // header.
        const auto options = WebRequestOptions().WithBearerToken("key").WithHeader("X-Bad", "hush\r\nX-More: 1");
        WebRequest::SendGet(
            server.url + path, Pony{"Pip"}, [&](const WebResponse& response) { responses.push_back(response); },
            options)
            .Wait();
        // Leaves time for a second answer, which the count in the next line would reveal.
        Advance(0.1);
        EXPECT_EQ(responses.size(), 1u);
        return responses.at(0);
    };
    const WebResponse pony = get("/pony"), words = get("/words"), gone = get("/gone");
    EXPECT_EQ(pony.TryDeserialize<Pony>().value().name, "Pip");
    EXPECT_EQ(pony.ToString(), "[200] " + server.url + "/pony?name=Pip");
    EXPECT_FALSE(words.TryDeserialize<Pony>());
    EXPECT_THROW(words.Deserialize<Pony>(), JsonError);
    // The body could be parsed, but the status 404 means that it isn't the pony that was asked
    // for.
    EXPECT_FALSE(gone.TryDeserialize<Pony>());
    EXPECT_THAT(gone.ToString(), HasSubstr("[404] " + server.url + "/gone?name=Pip failed: "));

    EXPECT_THAT(server.asked, HasSubstr("Authorization: Bearer key\r\n"));
    EXPECT_THAT(log, HasSubstr("Could not set header 'X-Bad': "));
    // The refused value must neither reach the server nor show up in the log, which names only the
    // header.
    EXPECT_THAT(server.asked + log, Not(HasSubstr("hush")));
}

}  // namespace
}  // namespace Harbleck::Utils::Web
