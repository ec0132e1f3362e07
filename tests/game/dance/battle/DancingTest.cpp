// The dance battle's reaction to taps. Level 2 begins with the sequences "hop, twirl" and "sway, twirl, sway".
#include "engine/scene/Template.h"
#include "engine/system/Clock.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/MusicController.h"
#include "game/dance/battle/stage/DanceGameMusic.h"
#include "tests/game/dance/battle/BattleRun.h"

namespace DancingMinigameV2 {

// Plays level 2 or nearby states of the battle and compares the pets' clips, the move icons, the
// music layers and the coins with what each tap should cause. Some tests tap through the scene,
// while others enter it without starting and drive a controller directly. Clips and layers are
// compared by name, so renaming them in the content breaks these tests.
class BattleDancingTest : public BattleRun {
protected:
    static constexpr const char *HOP = "dance jump 1", *SWAY = "dance spot 1", *TWIRL = "dance jump 3";
    static constexpr CharacterType HERS = CharacterType::Player, RIVAL = CharacterType::Opponent;

    static int Icons() { return int(Scene::FindAll<MoveIcon>().size()); }
    static float StarSize() { return Part("Stage/Finale/Star")->LocalScale().x; }
    // Names are joined without a separator in the order in which the scene returns the layers. A
    // layer that plays at volume 0 is left out, so an empty result means silence.
    static std::string HeardLayers() {
        std::string heard;
        for (const Soundtrack* layer : Scene::FindAll<Soundtrack>())
            if (layer->audioSource->IsPlaying() && layer->audioSource->volume > 0) heard += layer->Object()->Name();
        return heard;
    }
    // Measures game time, not real time, and is accurate to about one frame, since Await checks
    // the flag between frames. The move must be started before its end can be detected.
    double SecondsToDance(const MoveRef& move) {
        bool danced = false;
        const double start = Clock::Time();
        game->charactersController->PlayerShowAnimation(move);
        game->charactersController->DetectPlayerAnimationCompleted([&] { danced = true; });
        EXPECT_TRUE(Await([&] { return danced; }));
        return Clock::Time() - start;
    }
};

TEST_F(BattleDancingTest, PetRepeatsTheSequenceThatItsOpponentShows) {
    Start();
    EXPECT_EQ(ClipOf(RIVAL), HOP);
    EXPECT_EQ(Icons(), 2);
    // The first of two moves is now done: the player's pet dances it, its icon disappears and the
    // opponent shows the second move.
    TapRight();
    EXPECT_EQ(ClipOf(HERS), HOP);
    EXPECT_EQ(ClipOf(RIVAL), TWIRL);
    EXPECT_EQ(Icons(), 1);

    TapRight();
    Advance(1);
    EXPECT_FALSE(Due()) << "the next button is due while the player's pet still dances the last move";
    // This tap comes too early and must be ignored, so the pet goes on with its twirl instead of
    // shaking.
    Press("Hud/Buttons/Move1");
    EXPECT_EQ(ClipOf(HERS), TWIRL);

    TapRight();
    // One of the three moves was already right. The wrong tap costs that progress, so three icons
    // are back.
    TapWrong();
    EXPECT_EQ(ClipOf(HERS), "shake");
    EXPECT_EQ(ClipOf(RIVAL), TWIRL);
    EXPECT_EQ(Icons(), 3);
    EXPECT_EQ(Due()->GetButtonID(), 2);
    Advance(1.3);
    EXPECT_EQ(ClipOf(HERS), "idle 1");
    EXPECT_FALSE(Part("Hud/Hint")->IsShown()) << "the tutorial's hint is shown in a normal level";
}

TEST_F(BattleDancingTest, DanceMoveEndsAfterAllRepeatsUnlessACustomTimeIsSet) {
    Enter();
    CharactersController& dancers = *game->charactersController;
    dancers.SetOpponentShowNextMove();
    const auto move = std::make_shared<Move>();  // by default, the animation of a move lasts 2 seconds
    move->animationSpeed = 4;
    move->repeatCount = 2;
    // A 2-second clip at speed 4 takes 0.5 seconds. It is played once plus two repeats: 3 * 0.5 =
    // 1.5.
    EXPECT_NEAR(SecondsToDance(move), 1.5, 0.15);

    // At speed 10, the 2-second clip takes 0.2 seconds. It is played twice, since a move lasts at least 0.3 seconds.
    move->animationSpeed = 10;
    move->repeatCount = 0;
    EXPECT_NEAR(SecondsToDance(move), 0.4, 0.05);

    // When the move is started again after 1 second, its custom time also starts again.
    move->useCustomTime = true;
    move->animationTime = 1.5f;
    dancers.PlayerShowAnimation(move);
    Advance(1);
    EXPECT_NEAR(SecondsToDance(move), 1.5, 0.05);

    // If both pets dance, the callback runs only once, when the slower pet has finished.
    int calls = 0;
    dancers.SetCharactersMoveTogether();
    dancers.PlayerShowAnimation(move);
    dancers.DetectPlayerAnimationCompleted([&] { calls++; });
    // A second callback is refused with an error while the first is waiting. If it ran as well,
    // calls would become 11.
    dancers.DetectPlayerAnimationCompleted([&] { calls += 10; });
    expectedErrors = {"Already detecting player animation on completed"};
    Advance(1);
    // The opponent starts 1 second after the player's pet, so their 1.5-second moves end at 1.5
    // and 2.5 seconds. At 2 seconds one pet still dances and the callback must not have run.
    Dancer(RIVAL).PlayAnimation(move);
    Advance(1);
    EXPECT_EQ(calls, 0);
    Advance(4);
    EXPECT_EQ(calls, 1);
}

TEST_F(BattleDancingTest, BothPetsDanceTogetherInTheFinale) {
    Start();
    EXPECT_EQ(HeardLayers(), "GrooveTune");
    TapRight(FreestyleTaps());
    // The star is measured before the finale, so that later sizes can be given as a number of
    // steps above it.
    const float small = StarSize(), step = game->epicMoment->effects->increaseInterval;
    Advance(2);
    EXPECT_EQ(HeardLayers(), "GrooveAnthem");
    EXPECT_LT(Camera::Main()->halfHeight, 5);

    TapRight(2);
    EXPECT_EQ(ClipOf(HERS), SWAY);
    EXPECT_EQ(ClipOf(RIVAL), SWAY);
    EXPECT_EQ(HeardLayers(), "GrooveAnthemGlitter");
    TapRight(2);
    EXPECT_FLOAT_EQ(StarSize(), small + 3 * step);
    TapWrong();
    EXPECT_FLOAT_EQ(StarSize(), small + 2 * step);
    EXPECT_NE(Part("Stage/Finale/Star")->Position().x, 0) << "the star does not shake after a wrong tap";

    // The finale of this level has six moves. Four were right, but the wrong tap took one back, so
    // three more are needed.
    TapRight(3);
    Advance(3);
    EXPECT_EQ(HeardLayers(), "GrooveTune");
    EXPECT_EQ(Camera::Main()->halfHeight, 5);
}

TEST_F(BattleDancingTest, MusicLayersAreSilentWhileMusicIsOff) {
    PlayerDataManager::SetIsMusicOn(false);
    Start();
    // One tap more than the freestyle phase needs, so the silence is checked in the finale, where
    // the layers change.
    TapRight(FreestyleTaps() + 1);
    EXPECT_EQ(HeardLayers(), "");
    const auto layers = Scene::FindAll<Soundtrack>();
    // Layers of different lengths would drift apart when they repeat.
    for (const Soundtrack* layer : layers) EXPECT_EQ(layer->audioClip->Length(), layers[0]->audioClip->Length());
}

TEST_F(BattleDancingTest, MusicOfTheBattleReplacesThatOfTheMenu) {
    const auto* music = Template::Find("Services/MusicController")->Copy()->Get<MusicController>();
    MusicController::PlaySoundtrack(Track::Intro);
    Advance(1);
    // Without this check, the test would also pass if the menu's music had never started.
    ASSERT_TRUE(music->sourceMusic->IsPlaying());
    Enter();
    Advance(0.3);
    EXPECT_FALSE(music->sourceMusic->IsPlaying());
    EXPECT_EQ(HeardLayers(), "GrooveTune");
}

TEST_F(BattleDancingTest, CoinsStayVisibleUntilTheyAreCollected) {
    Start(10);
    TapRight(AllTaps());
    Advance(3.6);
    const auto coins = Scene::FindAll<ClickableCoin>();
    // Handmade levels pay 8 coins plus their number, so level 10 pays 18.
    ASSERT_EQ(coins.size(), 18u);
    for (const ClickableCoin* coin : coins) EXPECT_TRUE(Camera::Main()->Sight().Contains(coin->Object()->Position()));
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 0);

    // Coins lie in the world, while Tap expects pixels, so the camera converts the position.
    Tap(Camera::Main()->ToScreen(coins[0]->Object()->Position()));
    Advance(1);
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 1);
    Await([] { return Shows("Win"); });
    // Only one coin was tapped. The others must have been added without a tap by the time the
    // popup is shown.
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 18);
    EXPECT_EQ(SavedData::GetInt("CoinsNotAdded"), 0);
    EXPECT_FALSE(Scene::Find<CoinsExplosion>());
}

TEST_F(BattleDancingTest, RandomDanceSequenceMixesDifferentMovesIfPossible) {
    Enter();
    for (int round = 0; round < 20; round++) {
        const Moves moves = game->movesSequence->GenerateMovesSequence(2, 2);
        // The ids 1 and 2 add up to 3 in either order, while two equal ids give an even sum.
        EXPECT_EQ(moves.at(0)->id + moves.at(1)->id, 1 + 2);
    }
    // With a single move to choose from, repeats can't be avoided, and the sequence must still get
    // its full length.
    EXPECT_EQ(game->movesSequence->GenerateMovesSequence(3, 1).size(), 3u);
}

TEST_F(BattleDancingTest, PulsatingButtonCanBeClickedOnItsEdge) {
    Start();
    MoveButton* due = Due();
    ASSERT_TRUE(Await([&] { return due->Object()->LocalScale().x > 1.15f; }));
    // Moves right pixel by pixel until the point 4 pixels further on is outside, which leaves the
    // touch just inside the border of the enlarged button.
    Vector2 edge = due->Object()->Position();
    while (due->Get<Rectangle>()->Covers(edge + Vector2(4, 0))) edge.x++;
    int clicks = 0;
    due->OnButtonClick.Add(nullptr, [&](int) { clicks++; });
    // The finger stays down for 0.2 seconds while the button pulsates, so its border may move
    // under the finger. The click must still count once.
    Touches::Press(0, edge);
    Advance(0.2);
    Touches::Lift(0, edge);
    Advance(0.1);
    EXPECT_EQ(clicks, 1);
}

TEST_F(BattleDancingTest, EndlessDanceSequenceIgnoresButtonTaps) {
    Enter();
    auto* endless = game->Object()->Add<InfinityMoveSequence>();
    // The component is added at run time, so it has to be given the controllers of the scene by
    // hand.
    endless->movesPanelsController = game->movesSequence->movesPanelsController;
    endless->movesButtonsController = game->movesButtonsController;
    endless->StartWorking(4, game->movesSequence->allMoves);
    Advance(0.5);
    EXPECT_EQ(Scene::FindAll<MoveButton>().size(), 5u);
    for (const MoveButton* button : Scene::FindAll<MoveButton>()) Tap(button->Object()->Position());
    EXPECT_EQ(Icons(), 4);
    // The battle was entered but not started, and the taps must not start it.
    EXPECT_EQ(game->State(), GameState::Idle);
}

}  // namespace DancingMinigameV2
