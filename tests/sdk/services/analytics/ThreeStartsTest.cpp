// Runs the whole program three times, with a real web server as the analytics host.
#include <gmock/gmock.h>

#include <mutex>
#include <nlohmann/json.hpp>

#include "engine/app/Program.h"
#include "engine/system/Files.h"
#include "engine/system/Startup.h"
#include "game/Services.h"
#include "tests/LoopbackServer.h"

namespace {

// Plays the game several times on one data folder, so that what a failed start has saved is there
// for the next one. Play runs the whole program and waits for its end, while the host calls Answer
// for each request. Answer hands out the rules, refuses as many posts as Play has set, and notes
// the events of the others in `taken`, which Play returns and empties.
class ThreeStartsTest : public testing::Test {
protected:
    ThreeStartsTest() {
        Startup::Use(Services);
        host.answering = [this](const std::string& request) { return Answer(request); };
        Files::Write(folder / "script", "wait 1\nminimise\nrestore\nwait 0.2\n");
    }
    ~ThreeStartsTest() override {
        Startup::Use(nullptr);
        Files::Delete(folder);
    }

    // Runs the game once and returns the events that the host has received, as "name/session".
    std::vector<std::string> Play(const std::string& url, int postsToRefuse) {
        refusals = postsToRefuse;
        // These need names because `words` holds pointers into them until RunProgram has ended.
        const std::string data = folder / "home", script = folder / "script", setting = "analytics-host=" + url;
        const char* const words[] = {"--headless",    "--script",   script.c_str(),
                                     "--data",        data.c_str(), "--set",
                                     setting.c_str(), "--set",      "install-referrer=utm_source=a%22b"};
        EXPECT_EQ(RunProgram("Test", SOURCE_FOLDER "/content", words), 0);
        const std::scoped_lock hold(lock);
        return std::exchange(taken, {});
    }

    LoopbackServer host{std::map<std::string, std::string>()};

private:
    std::string Answer(const std::string& request) {
        const std::scoped_lock hold(lock);
        if (request.starts_with("GET /api/v1/config?")) return "HTTP/1.0 200 OK\r\n\r\n" + Rules();
        EXPECT_THAT(request, testing::HasSubstr("Content-Type: application/json"));
        // The text starts with the blank line after the headers, which JSON skips as white space.
        // The last argument makes a bad body return a discarded value instead of throwing.
        const auto body = nlohmann::json::parse(request.substr(request.find("\r\n\r\n")), nullptr, false);
        EXPECT_FALSE(body.is_discarded()) << request;
        // A body that cannot be parsed does not use up a refusal.
        if (body.is_discarded() || refusals-- > 0) return "HTTP/1.0 503 Busy\r\n\r\n";
        for (const auto& record : body["records"]) {
            EXPECT_EQ(record["value"].value("ists", ""), "a\"b");
            taken.push_back(record["value"].value("ev", "") + "/" + record["value"].value("sn", ""));
        }
        return "HTTP/1.0 200 OK\r\n\r\n";
    }

    std::string Rules() const {
        nlohmann::json config{
            {"trackingEndpoint", host.url + "/track"}, {"defaultEventsEnabled", true}, {"maxSessionLength", 60}};
        for (const char* name : {"app_open", "first_open", "gameplay_time"})
            config["defaultEvents"].push_back({{"ev", name}, {"en", true}, {"mts", 1}, {"mp", -1}, {"p", 1}});
        return config.dump();
    }

    const Path folder = Files::NewTemporaryFolder();
    std::mutex lock;
    std::atomic<int> refusals = 0;
    std::vector<std::string> taken;
};

TEST_F(ThreeStartsTest, FirstStartOfTheGameIsReportedExactlyOnce) {
    // This server is gone at the end of the statement, so the first start finds no host at its
    // address.
    const std::string hostThatIsDown = LoopbackServer({}).url;
    EXPECT_THAT(Play(hostThatIsDown, 0), testing::IsEmpty());
    // The first start's first_open arrives now, still with session 1, though one post is refused
    // on the way. The app_open of session 1 does not come back.
    EXPECT_THAT(Play(host.url, 1), testing::ElementsAre("app_open/2", "first_open/1", "gameplay_time/2"));
    EXPECT_THAT(Play(host.url, 0), testing::ElementsAre("app_open/3", "gameplay_time/3"));
}

}  // namespace
