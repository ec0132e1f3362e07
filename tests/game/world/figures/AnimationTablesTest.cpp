// The tables that map the states of toys and machines to their clips.
#include <set>

#include "game/world/figures/ArcadeAnimations.h"
#include "game/world/figures/ToyAnimations.h"
#include "tests/TestRun.h"

// Builds a small scene from inline data, in which each table assigns clip names to its states, and
// checks the clips that the tables return or play. Lookups by state are tested apart from
// playback, which runs on the skeletons of the hammer and the karaoke machine.
class AnimationTablesTest : public TestRun {
protected:
    AnimationTablesTest() {
        Scene::Build(R"({"objects": [
            {"name": "Hammer", "Figure": {"skeleton": "SingleLockedBox"}, "HammerToyAnimations": {"idle": "eager", "win": "freed"}},
            {"name": "Karaoke", "Figure": {"skeleton": "SingleLockedBox"}, "KaraokeAnimations": {"song2": "freed"}},
            {"name": "Mannequin", "MannequinAnimations": {"poses": ["a", "b", "c"]}},
            {"name": "Rope", "JumpRopeAnimations": {"idleAnims": {"anims": ["hang"]}, "activeAnims": {"anims": ["low", "high"]},
                "idleEndAnims": {"anims": ["start"]}, "activeEndAnims": {"anims": ["stop"]}}}]})");
        Advance(0);
    }
};

TEST_F(AnimationTablesTest, CallerGetsTheAnimationForEachToyState) {
    auto* rope = Scene::Find<JumpRopeAnimations>();
    EXPECT_EQ(rope->GetAnimation(ToyAnimation::Idle).name, "hang");
    // An index beyond the end of the list must still give a clip: 7 with two clips gives the
    // second one.
    EXPECT_EQ(rope->GetAnimation(ToyAnimation::Active, 7).name, "high");
    EXPECT_EQ(rope->GetAnimation(ToyAnimation::IdleEnd).name, "start");
    EXPECT_EQ(rope->GetAnimation(ToyAnimation::ActiveEnd).name, "stop");
    // A value outside the enumeration gives an animation without a name instead of failing.
    EXPECT_EQ(Scene::Find<HammerToyAnimations>()->GetAnimation(HammerToyAnimation(9)).name, "");

    auto* mannequin = Scene::Find<MannequinAnimations>();
    std::set<std::string> poses;
    // If the three poses are equally likely, the chance that 60 draws miss one of them is below
    // one in a billion.
    for (int i = 0; i < 60; i++) poses.insert(mannequin->GetAnimation(MannequinAnimation::RandomPose).name);
    EXPECT_EQ(poses.size(), 3u);
    // With no poses left there is nothing to draw from, and the result must be an animation
    // without a name.
    mannequin->poses.clear();
    EXPECT_EQ(mannequin->GetAnimation(MannequinAnimation::RandomPose).name, "");
}

TEST_F(AnimationTablesTest, SkippedClipShowsItsLastPose) {
    auto* hammer = Scene::Find<HammerToyAnimations>();
    bool isCalled = false;
    hammer->PlayAnimation(HammerToyAnimation::Idle, 0, [&] { isCalled = true; });
    // Jumps to the end of the winning clip, so the toy looks as if it had already been played.
    // This replaces the idle clip, whose callback must then stay silent, even after the 3 seconds
    // below.
    hammer->SetAnimationStateComplete(HammerToyAnimation::Win, 0);
    const EntryRef shown = hammer->Skeleton()->Tracks().Current(0);
    EXPECT_EQ(shown->Name(), "freed");
    EXPECT_NEAR(shown->Time(), shown->Length(), 0.01);
    Advance(3);
    EXPECT_FALSE(isCalled);
}

TEST_F(AnimationTablesTest, KaraokeAnimationContinuesWhileInvisible) {
    const EntryRef song = Scene::Find<KaraokeAnimations>()->PlayAnimation(KaraokeAnimation::Song2, false, 0);
    Advance(0.5);
    // A clip that pauses while it is out of sight would still be at 0 here.
    EXPECT_NEAR(song->Time(), 0.5, 0.05);
}
