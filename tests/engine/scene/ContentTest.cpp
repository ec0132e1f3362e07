// Scene files: mistakes are reported with their place, and copies of objects are complete.
#include <nlohmann/json.hpp>

#include "engine/scene/SceneEvent.h"
#include "engine/scene/TreeReader.h"
#include "engine/system/Files.h"
#include "tests/TestRun.h"

enum class Colours { Red, Blue };

// A record inside a list inside a component. Its reference checks that reading and copying also
// reach fields at this depth.
struct Price {
    int coins = 1;
    Ref<SceneObject> purse;
    RECORD(coins, purse)
};

// Has one field of each kind that the tests need: an enum, a list of records, references to a
// component and to an object, and an event.
class Shelf : public Component {
public:
    Colours colour = Colours::Red;
    std::vector<Price> prices;
    Ref<Shelf> next;
    Ref<SceneObject> lamp;
    SceneEvent OnSold;
    // Not listed in `AUTHORED`, so it is absent from the names that the first error message
    // offers. It only counts what `Sell` was told.
    int sold = 0;
    AUTHORED(Component, colour, prices, next, lamp, OnSold)

    void Sell(int count) { sold += count; }
    void Empty() { sold = 0; }
    // Makes both methods callable by name from an event in a scene file. `Sell` has a parameter,
    // so its entry must also give a constant under "with".
    OPERATIONS(Sell, Empty)
};

using ContentTest = TestRun;

TEST_F(ContentTest, MistakeInASceneFileIsReportedWithItsPlace) {
    // Each text holds one mistake. The message begins with the source name "x" and then names each
    // level down to the mistake; list entries appear by index from 0, so the second price is
    // "prices > 1".
    const struct {
        const char *json, *message;
    } CASES[] = {
        {R"({"name": "a", "Shelf": {"color": "Red"}})",
         "x > a > Shelf: there is no \"color\" here; there are on, colour, prices, next, lamp, OnSold"},
        {R"({"name": "a", "Shelf": {"colour": "Green"}})",
         "x > a > Shelf > colour: expected one of Red, Blue, found \"Green\""},
        {R"({"name": "a", "Shelf": {"prices": [{"coins": 1}, {"coins": "2"}]}})",
         "x > a > Shelf > prices > 1 > coins: expected a whole number, found \"2\""},
        {R"({"name": "a", "Shelves": {}})",
         "x > a > Shelves: there is no component of this name; is AUTHORED missing in its class?"},
        {R"({"name": "a", "children": [{"name": "b", "Shelf": {"next": "c"}}]})",
         "x > a > b > Shelf > next: there is no object \"c\" from here outwards"},
        {R"({"name": "a", "children": [{"name": "b", "Shelf": {"next": "a"}}]})",
         "x > a > b > Shelf > next: \"a\" has no Shelf"},
        {R"({"name": "a", "Shelf": {"lamp": "@Lamp"}})", "x > a > Shelf > lamp: there is no template \"Lamp\""},
        {R"({"name": "a", "Shelf": {"OnSold": [{"target": ".", "call": "Buy"}]}})",
         "x > a > Shelf > OnSold > 0: there is no operation \"Buy\"; there are SetShown, Show, Hide, Destroy, SetOn, "
         "Sell, "
         "Empty"},
        {R"({"name": "a", "Shelf": {"OnSold": [{"target": ".", "call": "Sell"}]}})",
         "x > a > Shelf > OnSold > 0: \"Sell\" takes a constant"},
        {R"({"name": "a", "sacle": 1})",
         "x > a: there is no \"sacle\" here; there are name, template, at, turn, scale, shown, tags, layer, children, "
         "changes"},
        {R"({"name": 7})", "x > (no name) > name: expected a text, found 7"},
        {R"({"name": "a", "turn": "left"})", "x > a > turn: expected [x, y, z] or [x, y], found \"left\""},
    };
    for (const auto& [json, message] : CASES) {
        try {
            // Must throw. If it returns, the next line records a failure and the loop goes on with
            // the other cases.
            TreeReader::ReadText(json, "x");
            ADD_FAILURE() << "no error was reported for " << json;
        } catch (const ContentError& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}

TEST_F(ContentTest, FaultyTemplateIsNotReportedAsMissing) {
    const auto folder = Files::NewTemporaryFolder();
    Files::Write(folder / "templates/Faulty.json", R"({"name": "a", "Shelves": {}})");
    // This template contains itself. Reading it must end with an error instead of nesting without
    // end.
    Files::Write(folder / "templates/Mirror.json", R"({"name": "a", "children": [{"template": "Mirror"}]})");
    Assets::SetFolder(folder);
    // The first two files exist but cannot be used, and the third does not exist. The messages
    // must keep these two situations apart. Only the first entry spells out `std::pair`, from
    // which the type of the list follows.
    for (const auto& [path, message] : {std::pair{"Faulty", "x > b: there is a fault in the template \"Faulty\""},
                                        {"Mirror", "x > b: there is a fault in the template \"Mirror\""},
                                        {"Missing", "x > b: there is no template \"Missing\""}}) {
        try {
            TreeReader::ReadText(R"({"name": "b", "template": ")" + std::string(path) + "\"}", "x");
            ADD_FAILURE() << "no error was reported for the template " << path;
        } catch (const ContentError& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
    Files::Delete(folder);
}

TEST_F(ContentTest, ReferencesWithinACopiedObjectPointIntoTheCopy) {
    // "first" refers to its sibling "second", which is inside the shop and is copied along, and to
    // "lamp", which is outside and is not. The purse makes the outside reference once more from
    // within a list.
    Scene::Build(R"({"objects": [{"name": "lamp"}, {"name": "shop", "children": [
        {"name": "first", "Shelf": {"colour": "Blue", "prices": [{"coins": 7, "purse": "lamp"}], "next": "second", "lamp": "lamp",
                                    "OnSold": [{"target": "second", "call": "Sell", "with": 3}]}},
        {"name": "second", "Shelf": {}}]}]})");
    SceneObject* shop = Scene::FindByPath("shop");
    SceneObject* copy = shop->Copy();
    auto* first = copy->Child("first")->Get<Shelf>();
    auto* second = copy->Child("second")->Get<Shelf>();
    EXPECT_EQ(first->colour, Colours::Blue);
    EXPECT_EQ(first->prices.at(0).coins, 7);
    EXPECT_EQ(first->prices.at(0).purse, Scene::FindByPath("lamp"));
    // Must be the copy's own "second", while the lamp is still the one that the original uses.
    EXPECT_EQ(first->next, second);
    EXPECT_EQ(first->lamp, Scene::FindByPath("lamp"));
    // Runs the authored call `Sell(3)`. The count must rise in the copy's "second" and stay 0 in
    // the original's, which shows that the event's target was redirected too.
    first->OnSold();
    EXPECT_EQ(second->sold, 3);
    EXPECT_EQ(shop->Child("second")->Get<Shelf>()->sold, 0);
}

TEST_F(ContentTest, EveryFieldOfEveryComponentIsCopied) {
    for (const ComponentClass* kind : ComponentClass::All()) {
        // Classes without a `make` function cannot be instantiated here and are skipped.
        if (!kind->make) continue;
        const auto original = kind->make(), copy = kind->make();
        // Wraps a component as a function that shows its fields to a visitor. It holds the
        // component by reference, so the component must outlive it.
        const auto fields = [](Component& component) {
            return [&component](FieldVisitor& visitor) { component.VisitFields(visitor); };
        };
        CopyFields(fields(*copy), fields(*original));
        // Both sides are written as JSON and compared as a whole, so no component needs a
        // comparison of its own. A failure names the component class.
        Json before, after;
        WriteFields(before, fields(*original));
        WriteFields(after, fields(*copy));
        EXPECT_EQ(before, after) << kind->name;
    }
}

TEST_F(ContentTest, CurrentSceneStaysLoadedWhenLoadingANewSceneFails) {
    Scene::Build(R"({"name": "old"})");
    // The unknown component makes `Build` throw, and the old scene must still be there afterwards.
    EXPECT_THROW(Scene::Build(R"({"name": "new", "Nothing": {}})"), ContentError);
    EXPECT_TRUE(Scene::FindByPath("old"));
    // Capturing starts before `Load` because this mistake arrives as a logged message and not as
    // an exception. The frame run by `Advance` gives the load time to be carried out and to fail.
    testing::internal::CaptureStderr();
    Scene::Load("NoSuchScene");
    Advance(0);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("There is no scene \"NoSuchScene\""), std::string::npos);
    EXPECT_TRUE(Scene::FindByPath("old"));
}
