// Components are notified when their object becomes visible or invisible, with and without a GPU.
#include "engine/draw/Graphics.h"
#include "engine/draw/Sprite.h"
#include "tests/engine/draw/PictureRun.h"

// Records "in" when its object becomes visible, and "out" when it becomes invisible.
class Watcher : public Component, public ISeen {
public:
    AUTHORED(Component)
    std::string heard;
    // `endsWhenSeen` makes the object destroy itself inside its own notification.
    bool wasSeenAtStart = false, endsWhenSeen = false;

    void OnBecameVisible() override {
        heard += "in ";
        if (endsWhenSeen) Object()->DestroyNow();
    }
    void OnBecameInvisible() override { heard += "out "; }

protected:
    // The answer is kept from this moment, because later frames can change it.
    void OnStart() override { wasSeenAtStart = Get<Renderer>()->IsSeen(); }
};

// A view of 10 × 10 units. Layer 1 is only drawn by the second camera, which looks at x = 100.
class SeenTest : public PictureRun {
protected:
    // `place` is a JSON array. Every call builds a new scene, so both pointers have to be fetched
    // again.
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
    // The pass without a GPU closes the graphics first, and the second pass opens them again
    // through `Ready`.
    for (const bool hasCard : {false, true}) {
        if (hasCard)
            ASSERT_TRUE(Graphics::Ready());
        else
            Graphics::Close();
        Start("[20, 0, 0]");
        auto* sprite = thing->Get<Sprite>();
        auto* camera = Camera::Main();
        // Each step continues from the state that the previous one left. The main camera sees 5
        // units to each side and the other one x from 95 to 105, so the jump from -4 to 98 changes
        // the camera but not the visibility. Later, with the main camera at 50, the view ends at
        // 55 and misses the sprite at 56, until a half height of 7 moves the edge to 57.
        const Step STEPS[] = {
            {"the sprite starts out of view", [] {}, ""},
            {"the sprite moves into view", [&] { thing->SetX(4); }, "in "},
            {"the sprite moves within the view", [&] { thing->SetX(-4); }, ""},
            {"the sprite jumps into the second camera's view", [&] { thing->SetX(98); }, ""},
            {"the sprite moves out of view", [&] { thing->SetX(50); }, "out "},
            {"the camera moves to the sprite", [&] { camera->Object()->SetX(50); }, "in "},
            {"the sprite becomes transparent and has no size", [&] { sprite->SetAlpha(0), thing->SetLocalScale(0); },
             ""},
            {"the sprite is switched off", [&] { sprite->SetOn(false); }, "out "},
            {"the sprite is switched on", [&] { sprite->SetOn(true); }, "in "},
            {"the sprite is switched off and on within a frame", [&] { sprite->SetOn(false), sprite->SetOn(true); },
             ""},
            {"the sprite's parent is hidden", [&] { thing->Parent()->Hide(); }, "out "},
            {"the sprite's parent is shown", [&] { thing->Parent()->Show(); }, "in "},
            {"the sprite moves just beyond the edge of the view", [&] { thing->SetX(56); }, "out "},
            {"the camera zooms out", [&] { camera->halfHeight = 7; }, "in "},
            {"the camera leaves out the sprite's layer", [&] { camera->layers = {3}; }, "out "},
            {"the sprite changes to the camera's layer", [&] { thing->SetLayer(3); }, "in "},
            {"the camera is switched off", [&] { camera->SetOn(false); }, "out "},
        };
        bool isSeen = false;
        for (const Step& step : STEPS) {
            watcher->heard.clear();
            step.change();
            // Visibility is compared from frame to frame, so switching off and on before this call
            // reports nothing.
            Advance(0);
            EXPECT_EQ(watcher->heard, step.heard) << step.what << (hasCard ? ", with a GPU" : "");
            // An empty text means no change, so the state from the last report still applies.
            if (!step.heard.empty()) isSeen = step.heard == "in ";
            EXPECT_EQ(sprite->IsSeen(), isSeen) << step.what;
        }
        // Finding out what is visible must not open the graphics by itself.
        EXPECT_EQ(Graphics::IsOpen(), hasCard);
    }
}

TEST_F(SeenTest, StartCallbackCanAskWhetherTheObjectIsOnScreen) {
    // `Show` runs the first frame, and visibility must be known in it before `OnStart` is called.
    Start("[1, 0, 0]");
    EXPECT_TRUE(watcher->wasSeenAtStart);
    Start("[20, 0, 0]");
    EXPECT_FALSE(watcher->wasSeenAtStart);
}

TEST_F(SeenTest, RendererMayDestroyItselfWhenItBecomesVisible) {
    Start("[20, 0, 0]");
    int parents = 0;
    // The watcher destroys the object in its own callback, after which the sprite's event must no
    // longer be raised, so the count stays 0.
    thing->Get<Sprite>()->OnBecameVisible.Add([&](Renderer&) { parents++; });
    watcher->endsWhenSeen = true;
    thing->SetX(0);
    Advance(0.1);
    // `thing` and `watcher` point to destroyed objects by now, so the check goes by name.
    EXPECT_EQ(Scene::FindByName("Thing"), nullptr);
    EXPECT_EQ(parents, 0);
}
