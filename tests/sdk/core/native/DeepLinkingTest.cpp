// Deep links: from the text of a link to its handler.
#include "engine/app/App.h"
#include "engine/system/JsonText.h"
#include "engine/system/PerRun.h"
#include "sdk/core/SDKDebug.h"
#include "sdk/core/native/DeepLinkingManager.h"
#include "tests/sdk/core/save/SavedRuns.h"

namespace Harbleck {

// Opens links in a small scene and checks which handler runs and with which values. A link passes
// from App to DeepLinkingManager, which needs a controller with the link's authority and an
// enabled entry for its route, and then calls the matching ShopLinks method, with an Offer filled
// from the parameters if it takes one. The handlers append to this string, and Open() takes the
// text and leaves it empty, so each check sees only its own link. StartWith must run first,
// because it starts the app and shows the router.
static PerRun<std::string> opened;

class ShopLinks : public Component, public IDeepLinkController {
public:
    AUTHORED(Component)

private:
    // The values combine as bits: "Red, Blue" in a link gives 1 + 2 = 3, which has no name of its
    // own.
    enum class Paint { None = 0, Red = 1, Blue = 2 };
    struct Offer {
        std::string item;
        int count = 0;
        double price = 0;
        bool gift = false;
        Paint paint = Paint::None;
        std::vector<std::string> tags;
        std::vector<int> sizes;
        // A link must use these names for its parameters, in the same case. Their order is also
        // the order in the JSON that the tests compare.
        RECORD(item, count, price, gift, paint, tags, sizes)
    };

    DLControllerAttribute Mark() const override { return {.authority = "shop"}; }
    std::vector<RouteMethodInstance> Routes() override {
        // In StartWith, cellar has no enabled entry for android, while attic has an entry but no
        // handler here, so neither may open.
        return {Route("offer/", &ShopLinks::Open), Route("", &ShopLinks::Enter), Route("cellar", &ShopLinks::Enter),
                Route("broken", &ShopLinks::Break)};
    }
    void Open(const Offer& offer) { *opened += ToJson(offer); }
    // Both controllers have the authority shop, so the object's name tells which of them got the
    // link.
    void Enter() { *opened += Object()->Name(); }
    void Break() { throw std::runtime_error("rude"); }
};

namespace {
class DeepLinkingTest : public SavedRuns {
protected:
    void StartWith(const std::string& launchLink) {
        App::Start(launchLink, false);
        // The router starts hidden so that its configuration can be set before Show() activates
        // it.
        Scene::Build(R"({"objects": [
            {"name": "First", "Harbleck::ShopLinks": {}}, {"name": "Second", "Harbleck::ShopLinks": {}},
            {"name": "Router", "shown": false, "Harbleck::DeepLinkingManager": {"controllers": ["First", "Second"]}}]})");
        auto* router = Scene::Find<DeepLinkingManager>(true);
        const auto link = [](bool enabled, const char* route) {
            return DeepLinkData{enabled, "Zumbles", "SHOP", route};
        };
        router->deepLinkConfig = std::make_shared<DeepLinkConfigObject>();
        // Only the first of these entries is in force: the second is switched off and the third is
        // for ios. The route cellar is enabled only in those two, so it must stay closed.
        router->deepLinkConfig->platformDeepLinkData = {
            {true,
             "android",
             {link(true, "/offer/"), link(true, ""), link(true, "broken"), link(true, "attic"), link(false, "cellar")}},
            {false, "android", {link(true, "cellar")}},
            {true, "ios", {link(true, "cellar")}}};
        router->Object()->Show();
    }
    // Counts the lines that contain this text in the game's log and in the debug console's log.
    int Count(std::string_view text) {
        // Adds the console's messages to lines, where later calls find them again. TakeLogs must
        // hand out each message once, else a second Count would find it twice.
        for (const auto& message : Utils::Debug::SDKDebug::TakeLogs()) lines.push_back(message.Message());
        return SavedRuns::Count(text);
    }
    static std::string Open(const std::string& link) {
        App::OpenLink(link);
        Advance(0);
        return std::exchange(*opened, "");
    }
};

TEST_F(DeepLinkingTest, LinkCallsItsHandlerWithItsParameters) {
    StartWith("zumbles://shop");
    // The link that started the app is opened once the router is shown, and only by the first
    // controller.
    EXPECT_EQ(std::exchange(*opened, ""), "First");
    // The whole JSON of an untouched Offer. Finding it proves that no parameter was accepted,
    // whereas the other cases compare only a part.
    const std::string empty = R"({"item":"","count":0,"price":0.0,"gift":false,"paint":0,"tags":[],"sizes":[]})";
    const std::pair<const char*, std::string> cases[] = {
        {"zumbles://shop/offer?count=3&item=a%20b", R"("item":"a b","count":3,)"},
        {"ZUMBLES://Shop//offer//?price=1.5?gift=TRUE", R"("price":1.5,"gift":true,)"},
        {"zumbles://shop/offer?item=1=2&count=#paint=Red",
         R"("item":"1=2","count":0,"price":0.0,"gift":false,"paint":0)"},
        {"zumbles://shop/offer?paint=Blue&tags=x;y;;z", R"("paint":2,"tags":["x","y","","z"])"},
        {"zumbles://shop/offer?paint=Red,%20Blue", R"("paint":3,)"},
        {"zumbles://shop/offer?Count=3", empty},
        {"zumbles://shop/offer?count=many&paint=Red,Pink&sizes=1;2", empty},
    };
    for (const auto& [link, values] : cases) EXPECT_THAT(Open(link), testing::HasSubstr(values)) << link;
    // All three failures come from the last link: "many" isn't a number, Pink isn't a Paint, and
    // sizes can't be read from a link. The empty count= in an earlier link gives 0 without an
    // error.
    EXPECT_EQ(Count("cannot be converted"), 3);
    EXPECT_EQ(Count("[DeepLinking] Error! Provided parameter count cannot be converted to int. \nFull message: "), 1);

    // These cover closed and unknown routes, a route in the wrong case, another scheme, a port, a
    // parameter given twice, a handler that throws, and malformed text. The correct link
    // afterwards shows that the router still works.
    for (const char* link :
         {"zumbles://shop/cellar", "zumbles://shop/attic", "zumbles://shop/Offer", "other://shop", "zumbles://shop:1/",
          "zumbles://shop/offer?count=1&count=2", "zumbles://shop/broken", "shop/offer", "://", "zumbles://[", ""})
        EXPECT_EQ(Open(link), "") << link;
    EXPECT_EQ(Open("zumbles://shop/"), "First");
}

TEST_F(DeepLinkingTest, RouterKeepsWorkingAfterABadLinkAndASceneChange) {
    StartWith("no link at all");
    DeepLinkingManager* router = DeepLinkingManager::Instance();
    // None of these three is accepted: null, a controller that is registered already, and an
    // object without the attribute.
    router->RegisterController(nullptr);
    router->RegisterController(Scene::Find<ShopLinks>());
    router->RegisterController(router);
    EXPECT_EQ(Count("Cannot register a null controller"), 1);
    EXPECT_EQ(Count("controller of type 'Harbleck::ShopLinks' already registered"), 1);
    EXPECT_EQ(Count("is missing DLControllerAttribute"), 1);

    // With the first controller gone, the second takes over without being registered again.
    Scene::FindByName("First")->Destroy();
    EXPECT_EQ(Open("zumbles://shop"), "Second");
    // The router survives the change of scene and its Copy is removed, but the old controllers are
    // gone. Third stays out of reach until it is registered by hand, because no router lists it.
    Scene::Build(
        R"({"objects": [{"name": "Third", "Harbleck::ShopLinks": {}}, {"name": "Copy", "Harbleck::DeepLinkingManager": {}}]})");
    EXPECT_EQ(Open("zumbles://shop"), "");
    ASSERT_THAT(Scene::FindAll<DeepLinkingManager>(), testing::ElementsAre(router));
    router->RegisterController(Scene::Find<ShopLinks>());
    EXPECT_EQ(Open("zumbles://shop"), "Third");
}
}  // namespace
}  // namespace Harbleck
