/*
 * Runs a complete jump for one pet of each body kind and records it frame by frame. Init chooses
 * the body and the playback speed, then PerformJump is called once per frame until its callback
 * reports the landing. The recorded clips, airborne frames and greatest height are compared after
 * that.
 */
#include "engine/scene/Template.h"
#include "game/pets/figures/JumpingUnicorn.h"
#include "tests/TestRun.h"

using JumpingUnicornTest = TestRun;

TEST_F(JumpingUnicornTest, JumpBeginsAndEndsWithASquat) {
    for (const auto& [type, body, target] : {std::tuple{UnicornTypes::SmallMint, "Small", Vector3(4, 0, 0)},
                                             {UnicornTypes::TallEmo, "Tall", Vector3(0)},
                                             {UnicornTypes::PegasieBee, "Flying", Vector3(-2, 0, 1)}}) {
        auto* pet = Template::Find("Pets/Jumping")->Copy()->Get<JumpingUnicorn>();
        pet->Init(type, 2);
        EXPECT_EQ(pet->GetInChildren<Figure>()->Object()->Name(), body);
        const auto playing = [&] { return pet->AnimList()->Skeleton()->Tracks().Current(0); };
        EXPECT_EQ(playing()->speed, 2);

        std::vector<std::string> clips;
        int framesInAir = 0;
        float top = 0;
        bool finished = false;
        // The limit of 100 frames turns a jump that never lands into a failure instead of an
        // endless loop.
        for (int frame = 0; frame < 100 && !finished; frame++) {
            pet->PerformJump(
                pet->Object()->Position(), target, [&] { finished = true; }, false);
            // Only changes of clip are recorded, so a clip that lasts many frames appears once
            // while the second squat still counts.
            if (clips.empty() || clips.back() != playing()->Name()) clips.push_back(playing()->Name());
            framesInAir += pet->State() == JumpState::InAir;
            top = std::max(top, pet->Object()->Position().y);
            Advance(0);
        }
        EXPECT_TRUE(finished);
        EXPECT_EQ(clips, (std::vector<std::string>{"squat", "air", "squat", "idle 1"}));
        EXPECT_NEAR(framesInAir, 30, 1);
        EXPECT_NEAR(top, 1, 0.01);
        EXPECT_EQ(pet->Object()->Position(), target);
        // Landing brings the speed of 2 given to Init back to 1.
        EXPECT_EQ(playing()->speed, 1);
    }
}
