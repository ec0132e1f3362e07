// Base class for analytics tests: all analytics services, and a fake host that answers as the test says.
#pragma once

#include <nlohmann/json.hpp>

#include "engine/system/JsonText.h"
#include "engine/system/Startup.h"
#include "sdk/core/native/VemraTools.h"
#include "sdk/services/analytics/AnalyticsPackages.h"
#include "sdk/services/analytics/SingularWrapper.h"
#include "sdk/services/analytics/pulse/DefaultEvents.h"
#include "sdk/services/analytics/pulse/VemraPulseWrapper.h"
#include "tests/sdk/debug/console/ConsoleRun.h"

namespace Harbleck::VemraPulsePackage {

class PulseRuns : public ConsoleRun {
protected:
    PulseRuns() { BeNew(); }
    void BeNew() {
        Frame::EndRun();
        Files::Delete(home);
    }

    // The analytics server's settings for one event, as JSON. `fields` can override them.
    static std::string Rule(const std::string& name, const std::string& fields = "") {
        return R"({"ev": ")" + name + R"(", "en": true, "mts": -1, "mp": -1, "p": 1)" + fields + "}";
    }
    static std::string Rules(const std::string& rules, const std::string& fields = "") {
        return R"({"country": "LT", "trackingEndpoint": "http://host/track", "defaultEventsEnabled": true, "platformId": 2,
                   "customEventsEnabled": true, "maxSessionLength": 9999, "timestamp": 1700000000000, "defaultEvents": [)" +
               rules + "]" + fields + "}";
    }

    // Starts the game without waiting for the analytics server's answer.
    void Launch(const std::string& config, const Prepare& prepare = {}) {
        NextRun([&] {
            NoLoading();
            SettingBase::Set("analytics-host", "http://host/");
            Http::SetStandIn([this, config](const HttpRequest& request) {
                (request.method == "POST" ? posts : gets)
                    .push_back(request.method == "POST" ? request.body : request.url);
                return Http::Prepared{HttpAnswer::Of(request.method == "POST" ? postStatus : 200, config)};
            });
            ListAnalyticsServices();
            if (prepare) prepare();
            Startup::Begin();
        });
        posts.clear();
        gets.clear();
        SceneObject::Make("Tools")->Add<VemraTools>();
        Harbleck::Instance()->Object()->Add<SingularWrapper>();
        Harbleck::Instance()->Object()->Add<VemraPulseWrapper>();
        Startup::FirstSceneIsThere();
        AddConsole();
    }
    static void Settle(const std::string& appConfig = "{}") {
        Apply(appConfig);
        Background::WaitForAll();
        Advance(0.3);
    }
    void Start(const std::string& config, const Prepare& prepare = {}) {
        Launch(config, prepare);
        Settle();
    }

    // Returns one line for each request since the last call, with the names of its events, such as "session_start
    // ping". With another `key`, returns the values of this field instead of the names.
    Lines Posted(const std::string& key = "ev") {
        Lines all;
        for (const std::string& body : std::exchange(posts, {})) {
            std::string line;
            const Json json = Json::parse(body);
            for (const Json& record : json["records"]) {
                const Json value = record["value"].value(key, Json("none"));
                line += (line.empty() ? "" : " ") + (value.is_string() ? value.get<std::string>() : value.dump());
            }
            all.push_back(line);
        }
        return all;
    }
    void Track(const std::string& name, const EventParameters& parameters = {},
               EventType type = EventType::defaultEvent) {
        VemraPulseWrapper::TryTrackEvent(name, parameters, type,
                                         {.callback = [this](SendResult result) { heard.push_back(result); }});
    }

    int postStatus = 200;
    Lines gets, posts;
    std::vector<SendResult> heard;
};

}  // namespace Harbleck::VemraPulsePackage
