// Compiles and runs the toy that the README shows as an example.
#include <regex>

#include "engine/draw/Camera.h"
#include "engine/scene/TreeReader.h"
#include "engine/ui/Touches.h"
#include "tests/game/FurnishedRoom.h"

static std::string TextOf(const std::string& file) {
    return Assets::ReadText("../" + file);
}

// ReadmeToy.h is a copy of the README's example `ToyGong`, with another class name.
static std::string Renamed(const std::string& text) {
    return std::regex_replace(text, std::regex("ToyGong"), "ReadmeToy");
}

// Returns the README's first code block in this language, without the indentation of the list around it.
static std::string Printed(const std::string& language) {
    const std::string readme = TextOf("README.md"), fence = "```" + language;
    const size_t begin = readme.find(fence) + fence.size();
    const std::string block = readme.substr(begin, readme.find("```", begin) - begin);
    return std::regex_replace(block, std::regex("\n   "), "\n").substr(1);
}

using ReadmeTest = FurnishedRoom;

TEST_F(ReadmeTest, ExampleToyReactsToATouch) {
    EXPECT_EQ(Renamed(Printed("cpp")), TextOf("tests/readme/ReadmeToy.h"));

    Enter();
    const Vector3 place = Camera::Main()->Object()->Position() * Vector3(1, 1, 0) + Vector3(-4, 2, -9);
    const std::string picture = std::regex_replace(Renamed(Printed("json")), std::regex("Toys/Gong"), "Room/Shadow");
    SceneObject* gong = TreeReader::ReadText(picture, "README.md")->CopyAt(place);
    Touches::Press(0, Camera::Main()->ToScreen(place));
    Advance(0.1);
    Touches::Lift(0, Camera::Main()->ToScreen(place));
    Advance(0.1);
    EXPECT_GT(gong->Scale().x, 1.2f);
}
