// `Reward`, the object that carries a prize of the dance battle to the main room.
#include "game/dance/moves/Reward.h"

#include "tests/TestRun.h"

using RewardCarrierTest = TestRun;

TEST_F(RewardCarrierTest, LastWonMoveAndFormationReachTheNextScene) {
    Scene::Build(R"({"objects": [{"name": "Reward", "Reward": {}}]})");
    EXPECT_FALSE(Reward::Instance()->ContainsReward());
    for (const char* item : {"Jump1", "FormationArrow", "Stay4"}) Reward::Instance()->SetReward({item, ""});

    Scene::Build(R"({"objects": [{"name": "Reward", "Reward": {}}, {"template": "Dance/Formations"}]})");
    Advance(0.1);
    EXPECT_EQ(Reward::Instance()->GetDanceMoveIndex(), 14);
    EXPECT_EQ(Reward::Instance()->GetDanceFormation()->name, "Arrow");
}
