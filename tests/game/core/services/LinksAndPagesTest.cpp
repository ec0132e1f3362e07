// Tests for links that open the game, for the promotion panel and for the privacy notice.
#include "engine/app/App.h"
#include "game/core/services/CrossPromoLoader.h"
#include "game/core/services/DeepLinkManager.h"
#include "game/core/services/HandlePrivacyPolicy.h"
#include "sdk/browser/VemraInAppBrowser.h"
#include "tests/sdk/core/save/SavedRuns.h"

using LinksAndPagesTest = SavedRuns;

TEST_F(LinksAndPagesTest, OnlyALinkWithTheParameterIntroOpensTheIntroScene) {
    const char* scene = R"({"objects": [{"name": "Links", "DeepLinkManager": {}}]})";
    // This first link has no parameter, so it already counts as one of the failures below.
    App::Start("zumbles://open", false);
    Scene::Build(scene);
    // What counts is the text between the first and the second question mark, in exactly this
    // spelling. "a?b?Intro" gives "b" and fails, while "?Intro?b" gives "Intro" and works.
    const std::pair<const char*, bool> links[] = {
        {"zumbles://open?intro", false}, {"Intro", false}, {"a?b?Intro", false}, {"a?Intro", true}, {"?Intro?b", true}};
    for (const auto& [link, leadsThere] : links) {
        // Leaves the intro scene that a previous link may have opened, so each link is judged on
        // its own.
        Scene::Build(scene);
        App::OpenLink(link);
        Advance(0);
        EXPECT_EQ(Scene::ActiveName() == "Intro", leadsThere) << link;
    }
    // Three links of the list and the one from the start fail, which makes 4.
    EXPECT_EQ(Count("DeepLink did not open successfully: "), 4);
    EXPECT_EQ(Count("DeepLink opened successfully: Intro"), 2);
}

TEST_F(LinksAndPagesTest, PromotionPanelStaysHiddenInEveryScene) {
    // Called before any panel exists, which must be possible as well.
    CrossPromoLoader::HidePromoPanel();
    for (int scene = 0; scene < 2; scene++) {
        Scene::Build(R"({"objects": [{"name": "Panel", "PanelAdController": {}}]})");
        CrossPromoLoader::HidePromoPanel();
        Advance(0.1);
        EXPECT_EQ(Scene::Find<PanelAdController>()->State(), PanelAdController::STATE_DISABLED);
    }
}

TEST_F(LinksAndPagesTest, PrivacyNoticeIsShownWithoutANetwork) {
    auto& browser = Harbleck::IABrowser::VemraInAppBrowser::Instance();
    std::vector<std::string> opened;
    browser.BrowserStartedLoadingEvent.Add([&](const std::string& url) { opened.push_back(url); });
    auto* buttons = SceneObject::Make("Buttons")->Add<HandlePrivacyPolicy>();
    buttons->urlAndroid = "https://store.example/";
    Device::This().SetNetwork(NetworkKind::Local);
    // Without a policy link of its own, the button opens the address in urlAndroid. Once the link
    // is set, it takes precedence.
    buttons->ShowPrivoPrivacyPolicy();
    buttons->privoPrivacyPolicyLink = "https://outside.example/";
    buttons->ShowPrivoPrivacyPolicy();
    EXPECT_FALSE(Scene::FindByName("PrivacyPolicyPopup"));
    // Without a network no page is opened, so the list keeps its two addresses and the built-in
    // popup appears instead.
    Device::This().SetNetwork(NetworkKind::None);
    buttons->ShowPrivoPrivacyPolicy();
    Advance(0.1);
    EXPECT_TRUE(Scene::FindByName("PrivacyPolicyPopup"));
    EXPECT_THAT(opened, testing::ElementsAre("https://store.example/", "https://outside.example/"));
}
