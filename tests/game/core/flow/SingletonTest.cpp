// Which of several instances of a service survives, and which one is found.
#include "game/core/flow/Singleton.h"

#include "tests/TestRun.h"

// Must be placed in a scene: with none there, `Instance` returns null.
class Chimney : public Singleton<Chimney> {
    AUTHORED(Singleton)
};
// Unlike `Chimney`, this one is created on demand by `Instance` when the scene has none.
class Butler : public MonoSingleton<Butler> {
    AUTHORED(MonoSingleton)
};
enum class Houses { Small, Tall };
class House : public Multiton<Houses, House> {
public:
    Houses kind = Houses::Small;
    AUTHORED(Multiton, kind)

protected:
    // Registers the object under its key. `kind` must already hold the value from the scene here,
    // or every house would count as `Small`.
    void OnCreate() override { AddInstance(kind); }
};

using SingletonTest = TestRun;

TEST_F(SingletonTest, SecondInstanceDestroysItself) {
    Scene::Build(R"({"objects": [{"name": "first", "Chimney": {}}, {"name": "second", "Chimney": {}}]})");
    // The superfluous instance is gone after the next frame.
    Advance(0);
    EXPECT_EQ(Chimney::Instance()->Object()->Name(), "first");
    EXPECT_FALSE(Scene::FindByName("second"));
    Scene::FindByName("first")->DestroyNow();
    EXPECT_FALSE(Chimney::Instance());
    // Destroying the first instance must clear the shared pointer, or the third would be taken for
    // a duplicate and removed.
    Scene::Build(R"({"name": "third", "Chimney": {}})");
    EXPECT_EQ(Chimney::Instance()->Object()->Name(), "third");
}

TEST_F(SingletonTest, MissingInstanceIsCreatedOnlyOnce) {
    Scene::Build(R"({"name": "house"})");
    Butler* butler = Butler::Instance();
    ASSERT_TRUE(butler);
    EXPECT_EQ(butler->Object()->Name(), "Butler");
    EXPECT_EQ(Butler::Instance(), butler);
    butler->Object()->DestroyNow();
    // Once its instance has been destroyed, the service is not created again on demand, but one
    // placed in a scene is accepted.
    EXPECT_FALSE(Butler::Instance());
    Scene::Build(R"({"name": "placed", "Butler": {}})");
    EXPECT_TRUE(Butler::Instance());
}

TEST_F(SingletonTest, FirstInstanceForEachKeyIsKept) {
    EXPECT_TRUE(House::GetAllInstances().empty());
    Scene::Build(R"({"objects": [{"name": "a", "House": {}}, {"name": "b", "House": {"kind": "Tall"}},
                                 {"name": "c", "House": {"kind": "Tall"}}]})");
    Advance(0);
    EXPECT_EQ(House::GetInstance(Houses::Tall)->Object()->Name(), "b");
    // Houses a and b remain under `Small`, the default, and `Tall`. House c repeats b's key and is
    // removed.
    EXPECT_EQ(House::GetAllInstances().size(), 2u);
    EXPECT_FALSE(Scene::FindByName("c"));
}
