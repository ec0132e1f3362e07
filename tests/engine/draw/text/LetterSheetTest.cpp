// Letters are drawn once into large textures, called pages, which the next scene reuses.
#include "engine/scene/Scene.h"
#include "tests/engine/draw/PictureRun.h"

namespace {

class LetterSheetTest : public PictureRun {
protected:
    static std::string PictureOfScene(const std::string& name, const std::string& text) {
        Scene::Build(R"({"objects": [{"name": "Camera", "at": [0, 0, -10], "Camera": {}},
                                     {"name": "Text", "Label": {"size": 2000, "text": ")" +
                         text + R"("}}]})",
                     name);
        Advance(0);
        return Drawing::TakePicture()->ToPng();
    }
};

// The letters are so large that each text fills several cached textures. All of them must be cleared when the scene
// changes.
TEST_F(LetterSheetTest, LetterTexturesAreClearedForANewScene) {
    Screen::SetSize(128, 128);
    const std::string text = "<mspace=0.03em>ABCDEFGHIJ";
    const std::string onFreshPages = PictureOfScene("first", text);
    EXPECT_TRUE(PictureOfScene("second", "<mspace=0.03em>ZYXWVUTSRQPONMLKJzyxwvutsrqponm") != onFreshPages);
    EXPECT_TRUE(PictureOfScene("third", text) == onFreshPages);
}

}  // namespace
