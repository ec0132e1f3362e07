// Touches in a room: which object receives them, what scrolls the room, and that every touch ends.
#include "engine/app/Script.h"
#include "engine/draw/Screen.h"
#include "engine/physics/TouchShape.h"
#include "engine/system/Log.h"
#include "engine/system/Setting.h"
#include "engine/ui/Touches.h"
#include "game/core/touch/ITappable.h"
#include "game/core/touch/InteractiveObject.h"
#include "tests/TestRun.h"

// Keeps a reference to each touch it receives, so that tests can still read the position, gesture
// and state of a touch after it has moved or ended.
class Toucher : public Component, public ITouchable {
public:
    AUTHORED(Component)
    std::vector<TouchRef> touches;
    void OnTouch(const TouchRef& touch) override { touches.push_back(touch); }
};

// Disappears when touched. As an ICollectable it gets the touch even if another object lies in
// front of it.
class Sock : public Component, public ICollectable {
public:
    AUTHORED(Component)
    void OnTouch(const TouchRef&) override { Object()->Destroy(); }
};

// Marks an object whose touches also scroll the room. Without it, the object keeps the touch to
// itself, as the pet does.
class ToyMark : public Component, public IScrollsRoom {
public:
    AUTHORED(Component)
};

// Stands in for the camera's movement and counts how often a drag begins. The count doesn't go
// down, so IsDragging stays true after the first drag and tests compare counts before and after a
// touch.
class Scroller : public Component, public ICameraMover {
public:
    AUTHORED(Component)
    int drags = 0;
    void BeginDragging(const TouchRef&) override { drags++; }
    bool IsDragging() const override { return drags > 0; }
    // Accepts the whole step, as this room has no edges that would shorten it.
    float MovePosition(float x) override {
        Object()->SetX(Object()->Position().x + x);
        return x;
    }
};

// The events that objects have received, such as "doll down, doll up".
PerRun<std::string> diary;
void Write(const Component& who, const char* what) {
    *diary += (diary->empty() ? "" : ", ") + who.Object()->Name() + " " + what;
}

// Writes down what an InteractiveObject is told, so that a test can check the order of press,
// release and click.
class Doll : public InteractiveObject {
public:
    AUTHORED(InteractiveObject)

protected:
    void OnTouchBegin(Vector3) override { Write(*this, "down"); }
    void OnTouchEnd(Vector3) override { Write(*this, "up"); }
    void OnClick(Vector3) override { Write(*this, "clicked"); }
};

class Lamp : public Component, public ITappable {
public:
    AUTHORED(Component)

protected:
    void OnTap() override { Write(*this, "tapped"); }
};

// Fails on purpose, to show that one broken handler doesn't keep other fingers from being handled.
class Cactus : public Component, public ITouchable {
public:
    AUTHORED(Component)
    void OnTouch(const TouchRef&) override { throw std::runtime_error("ouch"); }
};

class Jar : public DraggableObject {
public:
    AUTHORED(DraggableObject)

protected:
    void OnCreate() override {
        // The base class does its own work first in each of these overrides, and the diary entry
        // follows.
        DraggableObject::OnCreate();
        OnItemReturned.Add(this, [this] { Write(*this, "home"); });
    }
    void BeginDragging(Vector3 point) override {
        DraggableObject::BeginDragging(point);
        Write(*this, "taken");
    }
    void EndDragging() override {
        DraggableObject::EndDragging();
        Write(*this, "let go");
    }
};

// In this room, a unit is 100 pixels, and (0, 0) is in the middle of the window.
constexpr auto ROOM = R"({"objects": [
    {"name": "camera", "tags": ["MainCamera"], "at": [0, 0, -10], "Camera": {"halfHeight": 3.6}, "Scroller": {}},
    {"name": "input", "InputManager": {"gameCamera": "camera"}},
    {"name": "pet", "at": [-2, 0], "Toucher": {}, "children": [{"name": "shape", "TouchBox": {}}]},
    {"name": "wall", "at": [2, 2], "TouchBox": {}},
    {"name": "toy", "at": [2, 0], "Toucher": {}, "ToyMark": {}, "TouchBox": {}},
    {"name": "sock", "at": [2.4, 0.4, 5], "Sock": {}, "TouchCircle": {"radius": 0.1}},
    {"name": "arrow", "at": [-5, 3], "NavBtn": {"speed": -4}, "TouchBox": {}},
    {"name": "doll", "at": [-2, -2], "Doll": {}, "TouchBox": {}},
    {"name": "duck", "at": [-4, -2], "Doll": {}, "TouchBox": {}},
    {"name": "lamp", "at": [4.5, -2], "Lamp": {}, "TouchBox": {"size": [2, 1]}},
    {"name": "hidden sock", "at": [5.2, -2, 5], "Sock": {}, "TouchCircle": {"radius": 0.1}},
    {"name": "cactus", "at": [5, 2], "Cactus": {}, "TouchBox": {}},
    {"name": "jar", "at": [0, -2, 1], "Jar": {"detectType": "VemraTouch", "returnSpeed": 10}, "TouchBox": {}}
]})";

class TouchTest : public TestRun {
protected:
    TouchTest() {
        // The camera shows 3.6 units above and below its middle, so 720 pixels make 7.2 units,
        // which gives the 100 pixels per unit that Pixel and the scripts rely on.
        Screen::SetSize(1280, 720);
        Scene::Build(ROOM);
        Advance(0);
    }
    // For example, the pet at (-2, 0) is at pixel (440, 360). Pixels count upwards, so y = -2
    // becomes 160.
    static Vector2 Pixel(float x, float y) { return {640 + x * 100, 360 + y * 100}; }
    static void Tap(float x, float y) {
        // Press and lift come before the same frame, so even a tap shorter than a frame must be
        // noticed.
        Touches::Press(1, Pixel(x, y));
        Touches::Lift(1, Pixel(x, y));
        Advance(0.1);
    }
    static Toucher& Who(const char* name) { return *Scene::FindByPath(name)->Get<Toucher>(); }
    static int Drags() { return Scene::Find<Scroller>()->drags; }
};

TEST_F(TouchTest, TouchReachesTheFrontmostObject) {
    // The numbers are the touches and drags that one tap adds. The wall has no handler but still
    // stops the touch, so the room behind it doesn't scroll.
    const struct {
        const char* what;
        Vector2 at;
        size_t pet, toy;
        int scrolls;
    } CASES[] = {
        {"a pet is tapped through the shape of its child object", {-2, 0}, 1, 0, 0},
        {"a toy is tapped, which also scrolls the room", {2, 0}, 0, 1, 1},
        {"a wall without a touch handler is tapped", {2, 2}, 0, 0, 0},
        {"the empty floor is tapped", {0, 1}, 0, 0, 1},
    };
    for (const auto& [what, at, pet, toy, scrolls] : CASES) {
        // The room is kept for all cases, so only the differences count.
        const size_t petBefore = Who("pet").touches.size(), toyBefore = Who("toy").touches.size();
        const int before = Drags();
        Tap(at.x, at.y);
        EXPECT_EQ(Who("pet").touches.size() - petBefore, pet) << what;
        EXPECT_EQ(Who("toy").touches.size() - toyBefore, toy) << what;
        EXPECT_EQ(Drags() - before, scrolls) << what;
    }
}

TEST_F(TouchTest, TapCollectsAnItemBehindAToy) {
    Tap(2.4f, 0.4f);
    EXPECT_FALSE(Scene::FindByName("sock"));
    EXPECT_TRUE(Who("toy").touches.empty());
}

TEST_F(TouchTest, TapThatPicksUpASockDoesNotAlsoTapTheLamp) {
    // The lamp is 2 units wide around x = 4.5 and so covers x = 5.2, where the sock lies behind
    // it. The first tap takes the sock alone, and the second reaches the lamp because the sock is
    // gone.
    Tap(5.2f, -2);
    EXPECT_FALSE(Scene::FindByName("hidden sock"));
    EXPECT_EQ(*diary, "");
    Tap(5.2f, -2);
    EXPECT_EQ(*diary, "lamp tapped");
}

TEST_F(TouchTest, SwipeMustBeginRightAfterThePress) {
    Touches::Press(1, Pixel(-2, 0));
    Advance(0);
    const TouchRef touch = Who("pet").touches.at(0);
    // The finger moves in the first frame after the press, which makes it a swipe. The second
    // finger below rests for 0.1 s first, and its gesture stays None.
    Touches::Move(1, Pixel(-1.5, 0));
    Advance(0.1);
    EXPECT_EQ(touch->gesture, TouchGesture::Swipe);
    EXPECT_NEAR(touch->pos.x, -1.5, 1e-3);
    EXPECT_TRUE(touch->active);

    Touches::Lift(1, Pixel(-1.5, 0));
    Touches::Press(2, Pixel(-2, 0));
    Advance(0.1);
    Touches::Move(2, Pixel(0, 0));
    Advance(0.1);
    EXPECT_EQ(Who("pet").touches.at(1)->gesture, TouchGesture::None)
        << "a finger that moves too late after the press must not swipe";
    EXPECT_FALSE(touch->active);
}

TEST_F(TouchTest, LiftingTheFingerEndsATouchEvenWhileInputIsDisabled) {
    Touches::Press(1, Pixel(-2, 0));
    Advance(0);
    const TouchRef touch = Who("pet").touches.at(0);
    InputManager::DisableInput();
    Touches::Lift(1, Pixel(-2, 0));
    Advance(0.1);
    // The old touch must neither come back to life nor jump to this position: it has ended, and
    // its x stays at -2.
    Touches::Press(1, Pixel(2, 2));  // the same finger at another position
    Advance(0.1);
    InputManager::EnableInput();
    Advance(0.1);
    EXPECT_FALSE(touch->active);
    EXPECT_NEAR(touch->pos.x, -2, 1e-3);
}

TEST_F(TouchTest, ExceptionInATouchHandlerDoesNotAffectOtherTouches) {
    std::string logged;
    const int listener = Log::Listen([&](const LogLine& line) { logged += line.text; });
    Touches::Press(1, Pixel(5, 2));
    Touches::Press(2, Pixel(-2, 0));
    Advance(0.1);
    // The listener writes to a local string, so it is removed as soon as the touches are over.
    Log::StopListening(listener);
    EXPECT_NE(logged.find("cactus"), logged.npos) << logged;
    EXPECT_EQ(Who("pet").touches.size(), 1u);
}

TEST_F(TouchTest, EachTouchIsLoggedWithTheComponentsThatHandleIt) {
    SettingBase::Set("shapes", "true");
    std::vector<std::string> lines;
    const int listener = Log::Listen([&](const LogLine& line) { lines.push_back(line.text); });
    for (const Vector2 at : {Vector2(-2, 0), {2, 0}, {2, 2}, {0, 1}}) Tap(at.x, at.y);
    InputManager::DisableInput();
    // A tap is logged even while input is off, with the reason why no component is told of it.
    Tap(-2, 0);
    Log::StopListening(listener);
    SettingBase::Set("shapes", "false");
    EXPECT_EQ(lines, (std::vector<std::string>{
                         "Finger 1 at 440, 360 touches pet/shape. Taken by Toucher on pet",
                         "Finger 1 at 840, 360 touches toy. Taken by Scroller on camera, Toucher on toy",
                         "Finger 1 at 840, 560 touches wall. No component is told of it",
                         "Finger 1 at 640, 460 touches nothing. Taken by Scroller on camera",
                         "Finger 1 at 440, 360 touches pet/shape. No component is told of it: input is switched off",
                     }));
}

TEST_F(TouchTest, DraggedObjectFliesHomeWhenItIsReleased) {
    auto* jar = Scene::Find<Jar>();
    int returned = 0;
    jar->OnItemReturned.Add([&] { returned++; });
    // Gripped 0.2 units beside its middle. The jar keeps this offset, so a finger at x = 3.2 holds
    // it at x = 3, and its depth of 1 doesn't change.
    Touches::Press(1, Pixel(0.2f, -2));
    Advance(0);
    Touches::Move(1, Pixel(3.2f, 0));
    Advance(0.1);
    EXPECT_NEAR(glm::distance(jar->Object()->Position(), Vector3(3, 0, 1)), 0, 1e-3);
    Touches::Lift(1, Pixel(3.2f, 0));
    Advance(0.1);
    EXPECT_FALSE(jar->IsReturned());
    // Must not interrupt the flight. The way home is sqrt(3 * 3 + 2 * 2) = 3.6 units, which takes
    // 0.36 s at speed 10: the jar is still under way after 0.1 s and has arrived after 0.6 s.
    jar->draggingEnabled = false;
    Advance(0.5);
    EXPECT_EQ(jar->Object()->Position(), Vector3(0, -2, 1));
    EXPECT_EQ(returned, 1);

    for (const bool isDraggable : {false, true}) {
        jar->draggingEnabled = isDraggable;
        Touches::Press(1, Pixel(0, -2));
        Advance(0.1);
        EXPECT_EQ(jar->IsDragging(), isDraggable);
        Touches::Lift(1, Pixel(0, -2));
        Advance(0.1);
    }
    // The last round left dragging enabled for the jar, so it is the general switch that prevents
    // the drag here.
    InteractiveObject::DisableInput();
    Touches::Press(1, Pixel(0, -2));
    Advance(0.1);
    EXPECT_FALSE(jar->IsDragging());
}

TEST_F(TouchTest, OnlyATapOrALongPressClicksAnObject) {
    // Scripts use window pixels: 440 160 is the doll, 240 160 the duck, 640 160 the jar. Moving 40
    // pixels on the lamp still counts as a tap, but 60 pixels scroll the room, and a return to the
    // starting point doesn't turn scrolling back into a tap. The rows share one room, so the jar's
    // rows wait 1 s for it to get home: its longest way, 7.2 units, takes 0.72 s.
    const struct {
        const char* what;
        const char* script;
        const char* noticed;
    } ROWS[] = {
        {"a tap", "tap 440 160", "doll down, doll up, doll clicked"},
        {"a long press", "press 440 160 \n wait 3 \n lift", "doll down, doll up, doll clicked"},
        {"a swipe away", "drag 440 160 to 440 560 in 0.1", "doll down, doll up"},
        {"the jar is dragged and returns to its place", "drag 640 160 to 1100 500 in 0.5 \n wait 1",
         "jar taken, jar let go, jar home"},
        {"two fingers",
         "finger 1 press 440 160 \n wait 0.1 \n finger 2 press 240 160 \n wait 0.1 \n finger 1 lift \n wait 0.1 \n "
         "finger 2 lift",
         "doll down, duck down, doll up, doll clicked, duck up, duck clicked"},
        {"a tap with a small movement", "drag 1080 160 to 1120 160 in 0.1", "lamp tapped"},
        {"a finger that scrolls the room together with the lamp", "drag 1030 160 to 1090 160 in 0.1", ""},
        {"a finger that scrolls the room away and back",
         "press 1080 160 \n wait 0.1 \n move 600 160 \n wait 0.1 \n move 1080 160 \n wait 0.1 \n lift", ""},
        {"a finger that leaves the window", "press 640 160 \n wait 0.1 \n move -80 160 \n wait 0.1 \n lift \n wait 1",
         "jar taken, jar let go, jar home"},
    };
    for (const auto& [what, script, noticed] : ROWS) {
        diary->clear();
        Script fingers(script, what);
        // The first step has length 0, so that the script's first command runs before any time
        // passes. After that, script and game both advance by one frame of 1/60 s.
        for (double passed = 0; !fingers.IsOver(); passed = 1 / 60.0) {
            fingers.Advance(passed);
            Advance(0);
        }
        Advance(0.1);
        EXPECT_EQ(*diary, noticed) << what;
    }
}

TEST_F(TouchTest, ArrowScrollsTheRoomWhileItIsPressed) {
    const SceneObject* camera = Scene::FindByName("camera");
    Touches::Press(1, Pixel(-5, 3));
    Advance(1);
    // The arrow's speed is -4 units per second, so one second moves the camera from 0 to -4.
    EXPECT_NEAR(camera->Position().x, -4, 0.1);
    Touches::Lift(1, Pixel(-5, 3));
    Advance(0.1);
    // Read 0.1 s after the release, when scrolling must have ended; from then on the position may
    // not change at all.
    const float x = camera->Position().x;
    Advance(0.5);
    EXPECT_EQ(camera->Position().x, x);
}

TEST_F(TouchTest, FingerHeldDuringASceneChangeTouchesNothingInTheNewScene) {
    Touches::Press(1, Pixel(-2, -2));
    Advance(0.1);
    Scene::Build(ROOM);
    // Removes what the old doll wrote when it was pressed. The finger is still down, but the new
    // doll must hear nothing of it, not even its release, while a fresh tap works as usual.
    diary->clear();
    Advance(0.1);
    Touches::Lift(1, Pixel(-2, -2));
    Advance(0.1);
    EXPECT_EQ(*diary, "");
    Tap(-2, -2);
    EXPECT_EQ(*diary, "doll down, doll up, doll clicked");
}
