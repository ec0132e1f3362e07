// Tests for adverts that are drawn as objects of a scene, such as billboards.
#include "engine/app/App.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Collider.h"
#include "sdk/core/ads/PanelAdController.h"
#include "sdk/core/ads/TestAds.h"
#include "tests/sdk/core/ads/ScriptedNetworks.h"

namespace Harbleck {
namespace {
using testing::ElementsAre;
using SceneAdsTest = AdRuns;

// Plays out adverts that belong to a scene against the scripted networks 7 and 17. Run comes first
// because it creates the networks; the scene is built from JSON before or after Configure, as the
// case needs. Taps, game time and the back key then drive the adverts, and the outcome is read
// from the scene objects, from what the networks heard and from the results of Show.
TEST_F(SceneAdsTest, InGameAdvertIgnoresTapsWhileInteractionIsDisabled) {
    Run();
    Configure(At("in_game", Ad(7, "in_game")));
    Scene::Build(R"({"objects": [{"name": "stray", "Harbleck::InGameAdUnitClickHandler": {}},
        {"name": "unit", "Harbleck::InGameAdUnit": {"Placeholder": "board"}, "children": [
            {"name": "board", "Sprite": {}, "TouchBox": {}, "Harbleck::InGameAdUnitClickHandler": {}}]}]})");
    auto* unit = Scene::Find<InGameAdUnit>();
    SceneObject* board = unit->Placeholder;
    EXPECT_EQ(unit->ActiveService(), seven.get());
    EXPECT_EQ(AdServices::State(), AdServices::STATE_ENABLED);
    EXPECT_FALSE(unit->Show() || board->Get<Renderer>()->IsOn());

    int taps = 0;
    unit->InteractEvent.Add([&](InGameAdUnit&) { taps++; });
    const auto tap = [](SceneObject* object) { object->Get<InGameAdUnitClickHandler>()->OnPointerClick({}); };
    // This handler has no unit above it, so its tap must pass without effect. Of the four taps
    // only the third counts: the second comes while clicks are switched off, the last while
    // InteractableUnit is false.
    tap(Scene::FindByName("stray"));
    unit->SetHandleClick(false);
    EXPECT_FALSE(board->Get<Collider>()->IsOn());
    // The tap calls the handler directly and so bypasses the collider; it must be refused even
    // then.
    tap(board);
    unit->SetHandleClick(true);
    tap(board);
    unit->InteractableUnit = false;
    tap(board);
    EXPECT_EQ(taps, 1);

    AdServices::AddInGameAdUnit(*unit);
    unit->Object()->Hide();
    AdServices::RemoveInGameAdUnit(*unit);
    // The unit is hidden by now, so a network that marks it as showing must not bring it back from
    // Disabled.
    unit->SetShowing(*seven);
    EXPECT_EQ(unit->CurrentState(), InGameAdUnit::State::Disabled);
    EXPECT_THAT(seventeen->heard, ElementsAre("unit", "no unit"));
}

TEST_F(SceneAdsTest, PanelAdvertSlidesAwayWithItsScene) {
    Run();
    Configure(At("start_panel", Ad(7, "panel")));
    Scene::Build(R"({"objects": [{"name": "a", "PanelAdController": {"animationOnClose": true}},
                                 {"name": "b", "PanelAdController": {"autoClose": false}}]})");
    Advance(1);
    EXPECT_FALSE(seven->ad_showing);
    Scene::Build(R"({"name": "next"})");
    // Only `a` leads to a call, with animation; `b` has autoClose off and adds nothing.
    EXPECT_THAT(seven->heard, ElementsAre("slide away"));
}

TEST_F(SceneAdsTest, SdkUsesRealAdNetworksIfNoTestControllerExists) {
    Run();
    Configure(At("reward_coins", Ad(7, "video")));
    AdServices::SetupTestAds();
    EXPECT_EQ(Count("there is no TestAdsController"), 1);
    EXPECT_EQ(AdServices::UniqueAds().at(0)->ad_service, seven.get());
}

TEST_F(SceneAdsTest, TestAdvertIsShownUntilAButtonOrTheBackKeyEndsIt) {
    // Both networks refuse to load, so an advert that gets shown can come only from the test
    // controller.
    Run([&] { seven->loading = seventeen->loading = Does::Refuses; });
    Scene::Build(R"({"name": "tests", "Harbleck::TestAdsController": {"test_ad_template": "@Services/TestAd"}})");
    Configure(At("reward_coins", Ad(7, "video")) + "," + At("timed_gift", Ad(17, "video")) + "," +
              At("scene_banner", Ad(7, "banner")));
    AdServices::SetupTestAds();
    Advance(0.4);
    EXPECT_FALSE(Show());
    Advance(0.2);
    EXPECT_THAT(pulse, ElementsAre("loaded Test ads video 1"));
    EXPECT_FALSE(Show(AdLocation::KEYWORD_TIMED_GIFT) || Show(AdLocation::KEYWORD_SCENE_BANNER));

    AdServices::SetupTestAds();  // the second setup keeps the advert that the first one has loaded
    for (const auto& [seconds, completes] : {std::pair{0.1, true}, {8, false}, {11, false}}) {
        ASSERT_TRUE(Show());
        Advance(seconds);
        auto* card = Scene::Find<TestAdsReferences>();
        ASSERT_TRUE(card);
        EXPECT_EQ(card->textAdLocationName->Text() + " " + card->textAdTypeName->Text(), "reward_coins video");
        // A completed card gets both calls; the second must be ignored, or results would hold an
        // extra false.
        if (completes) card->Get<TestAdsEvents>()->CloseCompleted();
        card->Get<TestAdsEvents>()->CloseNotCompleted();
        Advance(0.7);
        EXPECT_FALSE(Scene::Find<TestAdsReferences>());
    }
    ASSERT_TRUE(Show());
    Advance(0.1);
    App::PressBack();
    Advance(0.7);
    EXPECT_FALSE(Scene::Find<TestAdsReferences>());
    // Closing as not completed gives false after 8 seconds but true after 11, so a long enough
    // view counts as completed.
    EXPECT_THAT(results, ElementsAre(true, false, true, false));
    EXPECT_EQ(AdServices::shown->total_shown, 4);
}

}  // namespace
}  // namespace Harbleck
