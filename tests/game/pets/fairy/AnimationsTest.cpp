// The fairy girl's animations.
#include <gmock/gmock.h>

#include "engine/system/Log.h"
#include "game/pets/fairy/FairyGirlAnimationsData.h"
#include "sdk/core/save/SavedData.h"
#include "tests/TestRun.h"

namespace {

class FairyAnimationsTest : public TestRun {
protected:
    using Name = FairyGirlAnimName;
    using Bundle = FairyGirlAnimationBundleName;

    FairyAnimationsTest() {
        SavedData::Init();
        Scene::Build(R"({"objects": [{"template": "Fairy/Figure"}]})");
        Advance(0);
        fairy = Scene::Find<FairyGirlAnimationsData>();
    }
    std::string Playing(int track = 0) { return fairy->Skeleton()->Tracks().Current(track)->Name(); }
    // The argument is an index into the figure's particles list, not an effect name.
    bool Shows(int effect) { return fairy->particlesController->particles[effect].particles->IsPlaying(); }

    Ref<FairyGirlAnimationsData> fairy;
};

TEST_F(FairyAnimationsTest, NoFairyAnimationIsMissing) {
    // The loop ends at Movement_SitDown and the next one at DressUpNecklacesReactions. Enumerators
    // added after these two are not checked until the bounds are moved.
    for (int i = 0; i <= int(Name::Movement_SitDown); i++)
        EXPECT_GT(fairy->PlayAnimation(Name(i), false)->Length(), 0) << NameOf(Name(i));
    for (int i = 0; i <= int(Bundle::DressUpNecklacesReactions); i++) {
        // Going back to Empty first exposes a bundle that plays nothing; otherwise the clip of the
        // previous bundle would still be on the track and the check would pass.
        fairy->PlayAnimation(Name::Empty, false);
        fairy->PlayRandomInBundle(Bundle(i), false);
        EXPECT_NE(Playing(), "Empty") << NameOf(Bundle(i));
    }
}

TEST_F(FairyAnimationsTest, LoopIsNotRestartedWhileItIsPlaying) {
    // The entry itself is kept for the comparison, because a restarted loop would have the same
    // name but be a new entry.
    const EntryRef first = fairy->PlayAnimation(Name::Idle_Standing, true);
    // The hair clip ends up on track 9, so the loop on track 0 is undisturbed and the repeated
    // request has to leave it alone.
    fairy->PlayAnimation(Name::HairColoring_HairBlue, false, 0);
    fairy->PlayAnimation(Name::Idle_Standing, true);
    EXPECT_EQ(fairy->Skeleton()->Tracks().Current(0), first);
    EXPECT_EQ(Playing(9), "HairColoring_HairBlue");

    // Three ways to take the idle loop off track 0. After each of them a new idle request must
    // really start the loop, so the figure may not go on believing that it is still playing.
    const std::function<void()> others[] = {
        [&] { fairy->PlayAnimation(Name::Dance_Waving, 0, [] {}); },
        [&] { fairy->RepeatLastAnimationInBundle(Bundle::Dances, true); },
        [&] { fairy->SetEmptyAnimation(Name::Idle_Standing, 0); },
    };
    for (const auto& other : others) {
        other();
        fairy->PlayAnimation(Name::Idle_Standing, true);
        EXPECT_EQ(Playing(), "Idle_Standing");
    }
}

TEST_F(FairyAnimationsTest, FairyPlaysAGroupOfAnimationsInOrder) {
    fairy->moves = Assets::Load<FairyGirlMoves>("FairyGirlMoves");
    fairy->moves->bundledAnimations.resize(1);
    FairyGirlAnimationsBundle& dances = fairy->moves->bundledAnimations.front();
    dances.bundleName = Bundle::Dances;
    // The second values are weights. They matter for random picks only: Dance_Idle has 0 and is
    // still played when the bundle is stepped through in order.
    dances.animations = {{Name::Dance_Waving, 100}, {Name::Dance_Idle, 0}, {Name::Dance_BowDown, 300}};
    // Stepping begins with the second entry, not the first, and wraps from the last entry back to
    // the first.
    for (const char* next : {"Dance_Idle", "Dance_BowDown", "Dance_Waving", "Dance_Idle"}) {
        fairy->PlayNextInBundle(Bundle::Dances, false);
        EXPECT_EQ(Playing(), next);
    }
    std::map<std::string, int> times;
    for (int i = 0; i < 400; i++) {
        fairy->PlayRandomInBundle(Bundle::Dances, false);
        const std::string picked = Playing();
        times[picked]++;
        // Repeating must play the clip just picked and not draw again, which would often give the
        // other dance.
        fairy->RepeatLastAnimationInBundle(Bundle::Dances, false);
        ASSERT_EQ(Playing(), picked);
    }
    EXPECT_EQ(times["Dance_Idle"], 0);
    // Dance_Waving has 100 of 400 weight units, so 400 draws give about 100. The standard
    // deviation is near 9, which makes 35 a margin of about four deviations.
    EXPECT_NEAR(times["Dance_Waving"], 100, 35);
}

TEST_F(FairyAnimationsTest, NewSequenceReplacesThePreviousOne) {
    int first = 0, second = 0;
    // No frame passes before the second sequence starts, so the first is cut off at once and its
    // callback must stay silent for the whole test.
    fairy->PlaySequence({Name::Dance_Waving}, [&] { first++; });
    fairy->PlaySequence({Name::Dance_JumpMirk, Name::Dance_BowDown}, [&] { second++; });
    Advance(2);
    // After two seconds the sequence has moved on to its second clip but has not ended; the
    // callback belongs to the end of the whole list, not to each clip.
    EXPECT_EQ(Playing(), "Dance_BowDown");
    EXPECT_EQ(second, 0);
    Advance(2);
    EXPECT_EQ(first, 0);
    EXPECT_EQ(second, 1);
}

TEST_F(FairyAnimationsTest, MissingAnimationIsLoggedAndCountsAsEnded) {
    std::vector<std::string> told;
    const int listener = Log::Listen([&](const LogLine& line) { told.push_back(line.text); });
    // Empty moves make both the lookup by name and the lookup by bundle fail.
    fairy->moves = std::make_shared<FairyGirlMoves>();
    int ended = 0;
    fairy->PlayAnimation(Name::Dance_Waving, 0, [&] { ended++; });
    // Time passes after each request so that its end can be reported before the next one begins.
    Advance(0.1);
    fairy->PlayRandomInBundle(Bundle::Dances, [&] { ended++; });
    Advance(0.1);
    // The listener holds a reference to the local list, so it has to be removed before the test
    // returns.
    Log::StopListening(listener);
    EXPECT_EQ(ended, 2);
    EXPECT_THAT(told, testing::IsSupersetOf({"Animation does not exist: Dance_Waving", "Missing References",
                                             "Bundle not defined: Dances"}));
}

TEST_F(FairyAnimationsTest, FairysSparklesMatchHerCurrentMovement) {
    // Positions in the particles list of the Fairy/Figure template; reordering that list breaks
    // this test.
    constexpr int FLYING = 0, GLITTER = 1;
    fairy->PlayAnimation(Name::Movement_FlyLeft, true);
    // A hair colour clip is no movement, so it must not end the flying sparkles.
    fairy->PlayAnimation(Name::HairColoring_HairGreen, false);
    EXPECT_TRUE(Shows(FLYING));
    fairy->PlayAnimation(Name::Interactions_BlowSparklesLeft, false);
    EXPECT_TRUE(Shows(GLITTER) && !Shows(FLYING));
    fairy->PlayAnimation(Name::Idle_Standing, true);
    EXPECT_FALSE(Shows(GLITTER));
}

}  // namespace
