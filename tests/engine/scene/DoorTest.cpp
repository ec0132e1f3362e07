// A small scene with components like the game's: when its door has opened, a lamp lights up and a pet enters.
#include "engine/scene/Colored.h"
#include "engine/scene/SceneEvent.h"
#include "engine/scene/Tween.h"
#include "tests/TestRun.h"

enum class Rooms { Garden, Kitchen };

class Lamp : public Component, public IColored {
public:
    Color color = CLEAR;
    AUTHORED(Component, color)

    Color GetColor() const override { return color; }
    void SetColor(Color value) override { color = value; }
};

class Door : public Component {
public:
    Rooms target = Rooms::Garden;
    Ref<Lamp> lamp;
    SceneEvent OnKnock;
    AUTHORED(Component, target, lamp, OnKnock)

    Event<Door&> OnOpened;
    bool isOpen = false;

    void Open() { Start(Opening()); }
    OPERATIONS(Open)

private:
    // The lamp's tween is started but not awaited. It and the pause run side by side, so the lamp
    // is fully lit after 0.3 seconds and the door is open after 0.5, not 0.8.
    Sequence Opening() {
        Tween::Alpha(lamp, 1, 0.3f);
        co_await 0.5;
        // Set before the event, so that its handlers already see an open door.
        isOpen = true;
        OnOpened(*this);
    }
};

class Resident : public Component {
public:
    Ref<Door> door;
    AUTHORED(Component, door)
    std::string diary;

protected:
    void OnCreate() override { diary = "created"; }
    // Registered under `this`, which is the key that `OnDisable` uses to remove it again.
    void OnEnable() override { door->OnOpened.Add(this, &Resident::GoIn); }
    void OnDisable() override { door->OnOpened.Remove(this); }
    void OnStart() override { diary += ", started"; }

private:
    void GoIn(Door& opened) { diary += ", went to the " + std::string(NameOf(opened.target)); }
};

// The pet refers to a door that comes later in the text. The lamp's colour ends in 00, an alpha of
// zero, so it starts out invisible.
constexpr auto STREET = R"({"objects": [
    {"name": "Pet", "Resident": {"door": "House/Door"}},
    {"name": "House", "at": [2, 0, 0], "children": [
        {"name": "Door", "at": [1, 0], "Door": {
            "target": "Kitchen", "lamp": "Lamp", "OnKnock": [{"target": ".", "call": "Open"}]}},
        {"name": "Lamp", "Lamp": {"color": "#FFD16600"}}
    ]}
]})";

using DoorTest = TestRun;

TEST_F(DoorTest, KnockingOnTheDoorLetsThePetEnterTheKitchen) {
    Scene::Build(STREET);
    auto* door = Scene::Find<Door>();
    auto* pet = Scene::Find<Resident>();
    // The house's x of 2 plus the door's own 1.
    EXPECT_EQ(door->Object()->Position(), Vector3(3, 0, 0));
    EXPECT_EQ(pet->diary, "created");

    door->OnKnock();
    // Between the end of the lamp's tween at 0.3 and the opening at 0.5.
    Advance(0.35);
    EXPECT_EQ(door->lamp->color.a, 1);
    EXPECT_FALSE(door->isOpen);
    Advance(0.2);
    EXPECT_EQ(pet->diary, "created, started, went to the Kitchen");
}

TEST_F(DoorTest, DoorStopsOpeningWhenItIsHidden) {
    Scene::Build(STREET);
    auto* door = Scene::Find<Door>();
    door->Open();
    Advance(0.1);
    door->Object()->Hide();
    // Showing the door again must not resume the sequence that hiding it has stopped.
    door->Object()->Show();
    Advance(1);
    EXPECT_FALSE(door->isOpen);
}
