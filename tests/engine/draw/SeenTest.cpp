// Components are notified when their object becomes visible or invisible, with and without a GPU.
#include "engine/draw/Graphics.h"
#include "engine/draw/Sprite.h"
#include "tests/engine/draw/PictureRun.h"

// Records "in" when its object becomes visible, and "out" when it becomes invisible.
class Watcher : public Component, public ISeen {
public:
    AUTHORED(Component)
    std::string heard;
    bool wasSeenAtStart = false, endsWhenSeen = false;

    void OnBecameVisible() override {
        heard += "in ";
        if (endsWhenSeen) Object()->DestroyNow();
    }
    void OnBecameInvisible() override { heard += "out "; }

protected:
    void OnStart() override { wasSeenAtStart = Get<Renderer>()->IsSeen(); }
};

// A view of 10 × 10 units. Layer 1 is only drawn by the second camera, which looks at x = 100.
class SeenTest : public PictureRun {
protected:
    void Start(const std::string& place, const std::string& more = "") {
        Show(R"({"name": "Far", "at": [100, 0, 0], "Camera": {}},
                {"name": "Parent", "children": [{"name": "Thing", "at": )" +
             place + more + R"(, "Watcher": {}, "Sprite": {}}]})");
        thing = Scene::FindByName("Thing");
        watcher = thing->Get<Watcher>();
    }
    SceneObject* thing = nullptr;
    Watcher* watcher = nullptr;
};

TEST_F(SeenTest, EachChangeOfVisibilityIsReportedOnce) {
    struct Step {
        std::string what;
        std::function<void()> change;
        std::string heard;
    };
    for (const bool hasCard : {false, true}) {
        if (hasCard)
            ASSERT_TRUE(Graphics::Ready());
        else
            Graphics::Close();
        Start("[20, 0, 0]");
        auto* sprite = thing->Get<Sprite>();
        auto* camera = Camera::Main();
        const Step STEPS[] = {
            {"out of view", [] {}, ""},
            {"walks in", [&] { thing->SetX(4); }, "in "},
            {"stays", [&] { thing->SetX(-4); }, ""},
            {"jumps into the other view", [&] { thing->SetX(98); }, ""},
            {"walks out", [&] { thing->SetX(50); }, "out "},
            {"the camera follows", [&] { camera->Object()->SetX(50); }, "in "},
            {"clear and without size", [&] { sprite->SetAlpha(0), thing->SetLocalScale(0); }, ""},
            {"switched off", [&] { sprite->SetOn(false); }, "out "},
            {"switched on", [&] { sprite->SetOn(true); }, "in "},
            {"off and on within a frame", [&] { sprite->SetOn(false), sprite->SetOn(true); }, ""},
            {"hidden parent", [&] { thing->Parent()->Hide(); }, "out "},
            {"shown again", [&] { thing->Parent()->Show(); }, "in "},
            {"at the rim", [&] { thing->SetX(56); }, "out "},
            {"zoomed out", [&] { camera->halfHeight = 7; }, "in "},
            {"a layer that the camera leaves out", [&] { camera->layers = {3}; }, "out "},
            {"on that layer", [&] { thing->SetLayer(3); }, "in "},
            {"the camera goes off", [&] { camera->SetOn(false); }, "out "},
        };
        bool isSeen = false;
        for (const Step& step : STEPS) {
            watcher->heard.clear();
            step.change();
            Advance(0);
            EXPECT_EQ(watcher->heard, step.heard) << step.what << (hasCard ? ", with a card" : "");
            if (!step.heard.empty()) isSeen = step.heard == "in ";
            EXPECT_EQ(sprite->IsSeen(), isSeen) << step.what;
        }
        EXPECT_EQ(Graphics::IsOpen(), hasCard);
    }
}

TEST_F(SeenTest, OnStartAlreadyKnowsWhetherTheObjectIsVisible) {
    Start("[1, 0, 0]");
    EXPECT_TRUE(watcher->wasSeenAtStart);
    Start("[20, 0, 0]");
    EXPECT_FALSE(watcher->wasSeenAtStart);
}

TEST_F(SeenTest, RendererMayDestroyItselfWhenItBecomesVisible) {
    Start("[20, 0, 0]");
    int parents = 0;
    thing->Get<Sprite>()->OnBecameVisible.Add([&](Renderer&) { parents++; });
    watcher->endsWhenSeen = true;
    thing->SetX(0);
    Advance(0.1);
    EXPECT_EQ(Scene::FindByName("Thing"), nullptr);
    EXPECT_EQ(parents, 0);
}
