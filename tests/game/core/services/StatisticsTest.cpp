/*
 * Checks which statistics events are reported at which moment, and what one start of the game
 * leaves for the next. PlayOn stands for a start on a given day: it restarts the game, sets the
 * clock, collects reported events in told and builds a scene with the time trackers. Tests call it
 * again to see what a later start makes of the data saved by the earlier one, and pick the events
 * in question with Told.
 */
#include "engine/system/Clock.h"
#include "engine/system/Preferences.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/services/Trackers.h"
#include "tests/sdk/core/save/SavedRuns.h"

using testing::ElementsAre;
using testing::IsEmpty;

class Statistics : public SavedRuns {
protected:
    using Tracked = AnalyticsTracker::Tracked;

    // Starts the game on this day of May 2024 and runs its first frame.
    void PlayOn(int day, int hour = 12) {
        StartAgain();
        Clock::SetNow(*DateTime::Of(2024, 5, day, hour, 0, 0, DateTime::Zone::Local));
        told.clear();
        // Added before the scene is built, because the trackers already report events in the
        // scene's first frame. told is emptied after the restart, since ending the previous run
        // reports events too.
        AnalyticsTracker::OnTracked->Add([this](const Tracked& event) { told.push_back(event); });
        Scene::Build(R"({"objects": [{"name": "Statistics", "GameplayTimeTracker": {}, "ABSessionTracker": {}},
                                     {"name": "Time", "SceneTimeTracker": {}}]})",
                     "Room");
        Advance(0);
    }

    // The reported events whose category or action is this text.
    std::vector<Tracked> Told(std::string_view words) const {
        std::vector<Tracked> found = told;
        std::erase_if(found, [&](const Tracked& event) { return event.category != words && event.action != words; });
        return found;
    }

    std::vector<Tracked> told;
};

TEST_F(Statistics, FirstTimeEventsAreReportedOncePerPlayer) {
    PlayOn(1);
    AnalyticsTracker::TrackEventFirstTime("bath", "Bathed");
    AnalyticsTracker::TrackEventFirstTime("bath", "Bathed");
    EXPECT_THAT(Told("First Time"), ElementsAre(Tracked{"First Time", "Bathed", ""}));
    EXPECT_EQ(SavedData::GetInt("tracked bath"), 1);

    // The mark in the saved data outlasts a restart, so the event stays unreported until that data
    // is cleared.
    PlayOn(1);
    AnalyticsTracker::TrackEventFirstTime("bath", "Bathed");
    EXPECT_THAT(Told("First Time"), IsEmpty());
    SavedData::Clear();
    AnalyticsTracker::TrackEventFirstTime("bath", "Bathed");
    EXPECT_EQ(Told("First Time").size(), 1u);
}

TEST_F(Statistics, TotalPlayTimeIncludesEarlierGameSessions) {
    PlayOn(1);
    EXPECT_THAT(Told("Drop rate by time"), ElementsAre(Tracked{"Drop rate by time", "0 minutes", ""}));
    Preferences::SetInt("PlayTime", 298);
    // 200 frames of 1/60 s make 3.33 s, and 298 + 3.33 gives 301 whole seconds. Asking for the
    // total in each frame must not lose the fractions.
    for (int frame = 0; frame < 200; frame++) {
        Advance(0);
        GameplayTimeTracker::TotalPlayTimeSeconds();
    }
    EXPECT_EQ(GameplayTimeTracker::TotalPlayTimeSeconds(), 301);

    PlayOn(1);
    Advance(1);
    EXPECT_EQ(GameplayTimeTracker::TotalPlayTimeMinutes(), 5);
    EXPECT_THAT(Told("Drop rate by time"), ElementsAre(Tracked{"Drop rate by time", "5 minutes", ""}));
    EXPECT_EQ(Preferences::GetInt("ABSession"), SavedData::SessionNum());
}

TEST_F(Statistics, EachDayOfPlayIsCountedOnce) {
    PlayOn(1, 8);
    EXPECT_THAT(Told("ActiveCustomer"), ElementsAre(Tracked{"Balance", "ActiveCustomer", "Day 1"}));
    PlayOn(1, 23);
    EXPECT_THAT(Told("ActiveCustomer"), IsEmpty());
    // Days of play are counted, not calendar days: six days later is Day 2. The start at 23:00
    // added nothing because its date was the same.
    PlayOn(7, 1);
    EXPECT_THAT(Told("ActiveCustomer"), ElementsAre(Tracked{"Balance", "ActiveCustomer", "Day 2"}));
    EXPECT_EQ(SavedData::GetString("ActiveDayDate"), "05/07/2024 01:00:00");
}

TEST_F(Statistics, CoinsPerMinuteAreReportedAtTheNextStartOfTheGame) {
    PlayOn(1);
    AnalyticsTracker::RegisterCPM(Scenes::Room, 40);
    AnalyticsTracker::RegisterCPM(Scenes::Room, 50);
    AnalyticsTracker::RegisterTimeSpentInScene(Scenes::Room, 58);
    // Intro gets time but no coins, and Jumper coins but hardly any time, so the next start
    // reports a rate for Room alone.
    AnalyticsTracker::RegisterTimeSpentInScene(Scenes::Intro, 30);
    AnalyticsTracker::RegisterCPM(Scenes::Jumper, 7);
    CoinTracker::Add(3);
    Advance(2.1);
    Scene::Build(R"({"objects": []})", "Jumper");
    Advance(0);
    EXPECT_EQ(GameplayTimeTracker::GetCPM().at(Scenes::Room).coins, 3);
    EXPECT_EQ(GameplayTimeTracker::GetCPM().at(Scenes::Room).seconds, 2);

    PlayOn(1);
    EXPECT_THAT(Told("CoinsPerMinute"), ElementsAre(Tracked{"Balance", "CoinsPerMinute", "Room", 9000}));
    // The counters are removed at the next start, even for scenes without a report, so they can't
    // be counted twice.
    for (const char* key : {"CoinsCount_Room", "SecondsPlayed_Room", "SecondsPlayed_Intro", "CoinsCount_Jumper"})
        EXPECT_FALSE(SavedData::HasKey(key)) << key;
}

TEST_F(Statistics, QuittingReportsTheTimeSpentInEachScene) {
    PlayOn(1);
    AnalyticsTracker::unlockedMinigamesCount = [] { return 2; };
    AnalyticsTracker::RegisterTimeSpentInScene(Scenes::Dancing, 1);
    Advance(3.95);
    // Not PlayOn, which would empty told and lose the events reported while the run ends.
    StartAgain();
    EXPECT_THAT(Told("TimeSpent 2"), ElementsAre(Tracked{"Balance", "TimeSpent 2", "Dancing", 25}));
}
