// Finding objects by class, interface, name, tag and path.
#include "engine/scene/ClassList.h"
#include "tests/TestRun.h"

class IEdible {
public:
    virtual ~IEdible() = default;
};
// IEdible does not derive from Component, so Apple shows whether a look-up by interface finds the
// component that implements it.
class Apple : public Component, public IEdible {
public:
    AUTHORED(Component)
};
class Basket : public Component {
public:
    AUTHORED(Component)
};

class LookUpTest : public TestRun {
protected:
    LookUpTest() {
        // Green comes before Red and is hidden, so a search that takes the first match tells by
        // its result whether hidden objects were included.
        Scene::Build(R"({"objects": [
            {"name": "Basket", "Basket": {}, "children": [
                {"name": "Green", "shown": false, "tags": ["sour"], "Apple": {}},
                {"name": "Red", "tags": ["sweet"], "Apple": {}}]},
            {"name": "Stone", "tags": ["sour"]}
        ]})");
        basket = Scene::FindByPath("Basket");
        green = Scene::FindByPath("Basket/Green");
        red = Scene::FindByPath("Basket/Red");
        stone = Scene::FindByPath("Stone");
    }
    SceneObject *basket, *green, *red, *stone;
};

TEST_F(LookUpTest, HiddenObjectsAreFoundOnlyOnRequest) {
    EXPECT_EQ(basket->GetInChildren<IEdible>(), red->Get<IEdible>());
    // With true, hidden Green wins as the first child; without it the search passes on to Red.
    EXPECT_EQ(basket->GetInChildren<IEdible>(true), green->Get<IEdible>());
    EXPECT_EQ(red->GetInParents<Basket>(), basket->Get<Basket>());
    EXPECT_EQ(stone->GetInParents<Basket>(), nullptr);
    EXPECT_EQ(Scene::FindAll<IEdible>().size(), 1u);
    EXPECT_EQ(Scene::FindAll<IEdible>(true).size(), 2u);
    EXPECT_EQ(Scene::FindByName("Green"), nullptr);
    // Green carries the same tag but is hidden, so Stone is the match until Show makes it two.
    EXPECT_EQ(Scene::FindByTag("sour"), stone);
    green->Show();
    EXPECT_EQ(Scene::FindByName("Green"), green);
    EXPECT_EQ(Scene::FindAllByTag("sour").size(), 2u);
}

TEST_F(LookUpTest, ObjectWithAnyListedComponentMatchesTheClassList) {
    ClassList classes;
    // An empty list matches nothing, rather than everything.
    EXPECT_FALSE(classes.IsCarriedBy(*red));
    classes.Add<IEdible>();
    EXPECT_TRUE(classes.IsCarriedBy(*red));
    EXPECT_FALSE(classes.IsCarriedBy(*basket)) << "the class of a child object must not count";
    classes.Add<Basket>();
    EXPECT_TRUE(classes.IsCarriedBy(*basket));
    EXPECT_FALSE(classes.IsCarriedBy(*stone));
}
