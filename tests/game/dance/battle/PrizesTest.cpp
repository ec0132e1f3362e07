// The popup after a won battle, and the presentation of a prize.
#include "game/dance/battle/rewards/PopupDancingWin.h"
#include "game/dance/battle/rewards/WinPopup.h"
#include "tests/game/dance/battle/BattleRun.h"

namespace DancingMinigameV2 {

// Wins real battles and follows the prize from the win popup to the shop, which presents it, and
// on to the next level, back to the popup or out of the battle. The last test does without the
// battle and connects the two popups on a small board of its own.
class BattlePrizesTest : public BattleRun {
protected:
    static bool ShopIsOpen() { return Shows("ShopPopups/Shop"); }
};

TEST_F(BattlePrizesTest, PrizeAppearsWhicheverButtonIsPressed) {
    for (const bool closesEarly : {false, true}) {
        for (const std::string button : {"Present/Box", "Next", "Home"}) {
            SCOPED_TRACE(button + (closesEarly ? ", prize closed early" : ""));
            // Loads the scene again and sets the progress back, so all six combinations start from
            // a won level 1.
            Win(1);
            EXPECT_EQ(Reward::Instance()->GetDanceMoveIndex(), 6);
            Press("Popups/Win/" + button);
            Advance(0.7);
            ASSERT_TRUE(ShopIsOpen());
            EXPECT_EQ(game->State(), GameState::Idle);
            if (closesEarly) Press("Popups/ShopPopups/Shop/Awning/Close");
            // After the tap on Close no more time is allowed, so the shop must be closed already.
            // Otherwise it has 4 seconds to close by itself.
            ASSERT_TRUE(Await([] { return !ShopIsOpen(); }, closesEarly ? 0 : 4));

            EXPECT_EQ(game->GetLevel(), button == "Next" ? 2 : 1);
            EXPECT_EQ(game->State() == GameState::End, button == "Home");
            // Next and Home are carried out once the prize has been shown, while opening the
            // present only leads back to the win popup. There the present must be gone and Next
            // must still work.
            ASSERT_EQ(Shows("Win"), button == "Present/Box");
            if (!Shows("Win")) continue;
            EXPECT_FALSE(Shows("Win/Present"));
            Advance(0.6);
            Press("Popups/Win/Next");
            EXPECT_EQ(game->GetLevel(), 2);
        }
    }
}

TEST_F(BattlePrizesTest, WinningALevelWithoutAPrizeLeadsDirectlyToTheNextLevel) {
    Win(11);
    EXPECT_FALSE(Shows("Win/Present"));
    EXPECT_FALSE(Reward::Instance()->ContainsReward());
    // The reference is used again after Next, which therefore must not destroy the popup's
    // objects.
    const SceneObject& star = *Part("Popups/Win/Middle/Star");
    Advance(1);
    EXPECT_NEAR(star.LocalPosition().y, 0, 1);

    Press("Popups/Win/Next");
    // Next puts the star back above its place and makes it transparent, ready to fall again after
    // another win.
    EXPECT_GT(star.LocalPosition().y, 100);
    EXPECT_EQ(star.Get<Image>()->GetColor().a, 0);
    EXPECT_TRUE(Tween::IsTweening(Part("Popups/Win/Rays"))) << "the rays must continue to turn for the next win";
    Advance(2.5);
    EXPECT_EQ(game->GetLevelText(), "Level 12");
}

TEST_F(BattlePrizesTest, WinPopupReturnsAfterThePrizeWasShown) {
    Scene::Build(R"({"objects": [{"name": "Board", "Canvas": {}, "CanvasGroup": {},
        "DancingMinigameV2::WinPopup": {"popupRenderer": "Present", "present": "Present", "winPopupGroup": ".",
                                        "rewardGiftAnimation": "."},
        "DancingMinigameV2::ShowRewardPopup": {"popupObject": "Shop",
            "movesMenu": {"tab": "Shop/MovesTab", "menuButtonRenderer": "Shop/Awning/MovesButton"},
            "formationsMenu": {"tab": "Shop/FormationsTab", "menuButtonRenderer": "Shop/Awning/FormationsButton"}},
        "children": [{"name": "Present", "Rectangle": {}, "Image": {}}, {"template": "Shop/Shop"}]}]})");
    auto* board = Scene::Find<WinPopup>();
    ShowRewardPopup& panel = *board->rewardGiftAnimation;
    // Both rounds use the same board, so the second also shows that the first left the popups in a
    // usable state.
    for (const bool cutShort : {false, true}) {
        board->SetWinPopupWithReward({"FormationW", "Zigzag"});
        board->PresentClick();
        Advance(1);
        // The win popup is only faded out while the prize is presented, and has to be fully
        // visible again afterwards.
        EXPECT_EQ(board->winPopupGroup->alpha, 0);
        EXPECT_TRUE(panel.formationsMenu.tab->IsShowingReward());
        if (cutShort) panel.StopRewardAnimation();
        // Stopping the presentation must bring the popup back within 0.8 seconds, while the full
        // one gets 3 more seconds.
        Advance(cutShort ? 0.8 : 3);
        EXPECT_EQ(board->winPopupGroup->alpha, 1);
        EXPECT_FALSE(board->present->IsShown());
        EXPECT_EQ(panel.popupObject->LocalScale().x, 0);
    }
}

}  // namespace DancingMinigameV2
