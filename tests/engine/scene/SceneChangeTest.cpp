// Which scene opens when several are requested in one frame or loaded in the background.
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "tests/TestRun.h"

class SceneChangeTest : public TestRun {
protected:
    // Writes three small scene files and a list that names two of them, so Garden is number 0,
    // Kitchen is number 1, and Cellar can be opened by name but has no number.
    SceneChangeTest() {
        std::filesystem::create_directories(folder / "scenes");
        std::filesystem::create_directories(folder / "data");
        std::ofstream(folder / "data/Scenes.json") << R"({"scenes": ["Garden", "Kitchen"]})";
        for (const std::string name : {"Garden", "Kitchen", "Cellar"})
            std::ofstream(folder / "scenes" / (name + ".json")) << R"({"objects": [{"name": "In )" << name << "\"}]}";
        Assets::SetFolder(folder);
    }
    ~SceneChangeTest() override { std::filesystem::remove_all(folder); }

    // The process id keeps test processes that run at the same time out of each other's folder.
    const std::filesystem::path folder = testing::TempDir() + "scenes-of-" + std::to_string(getpid());
};

TEST_F(SceneChangeTest, LastValidRequestDecidesWhichSceneOpens) {
    EXPECT_EQ(Scene::ActiveName(), "");
    EXPECT_EQ(Scene::ActiveNumber(), -1);
    // Outlives the case that fills it, because a later case releases the waiting scene and the
    // checks after the loop read it.
    std::shared_ptr<SceneLoading> held;
    // Each case starts in the scene that the one before it left open, so their order matters. The
    // seventh expects Kitchen because the sixth opened it and the held Garden must not replace it.
    const struct {
        const char* what;
        std::function<void()> ask;
        std::string name;
        int number;
    } CASES[] = {
        {"a scene is requested by its number", [] { Scene::Load(1); }, "Kitchen", 1},
        {"a scene that has no number", [] { Scene::Load("Cellar"); }, "Cellar", -1},
        {"two scenes are requested in one frame", [] { Scene::Load(1), Scene::Load(0); }, "Garden", 0},
        {"unknown scenes are requested after a known one", [] { Scene::Load(1), Scene::Load("Attic"), Scene::Load(7); },
         "Kitchen", 1},
        {"an unknown scene is requested in the background", [] { Scene::Load(0), Scene::LoadInBackground(7); },
         "Garden", 0},
        {"a scene is loaded in the background", [] { Scene::LoadInBackground(1); }, "Kitchen", 1},
        {"a scene loaded in the background may not open yet",
         [&] { (held = Scene::LoadInBackground(0))->mayActivate = false; }, "Kitchen", 1},
        {"another scene is requested while one waits in the background", [] { Scene::Load("Cellar"); }, "Cellar", -1},
        {"the scene in the background is allowed to open too late", [&] { held->mayActivate = true; }, "Cellar", -1},
    };
    for (const auto& [what, ask, name, number] : CASES) {
        const std::string before = Scene::ActiveName();
        ask();
        EXPECT_EQ(Scene::ActiveName(), before) << what << ": the scene has changed before the end of the frame";
        Advance(0.1);
        EXPECT_EQ(Scene::ActiveName(), name) << what;
        EXPECT_EQ(Scene::ActiveNumber(), number) << what;
        EXPECT_TRUE(Scene::FindByName("In " + name)) << what;
    }
    // Cellar opened while Garden was held back, so Garden's loading stays at 0.9 and is not done,
    // even though mayActivate was set afterwards.
    EXPECT_FLOAT_EQ(held->progress, 0.9f);
    EXPECT_FALSE(held->done);
}

TEST_F(SceneChangeTest, ActiveSceneCanBeReloaded) {
    int changed = 0, built = 0;
    Scene::OnActiveSceneChanged->Add([&] { changed++; });
    Scene::OnSceneBuilt->Add([&] { built++; });
    Scene::Load("Garden");
    Advance(0);
    // The reference turns false once its object is destroyed, which shows that Reload leaves the
    // old scene alive until the next frame.
    const Ref<SceneObject> old = Scene::FindByName("In Garden");
    Scene::Reload();
    EXPECT_TRUE(old);
    Advance(0);
    EXPECT_FALSE(old);
    EXPECT_TRUE(Scene::FindByName("In Garden"));
    // The first load and the reload count once each, although the active name is the same after
    // both.
    EXPECT_EQ(changed, 2);
    EXPECT_EQ(built, 2);
}
