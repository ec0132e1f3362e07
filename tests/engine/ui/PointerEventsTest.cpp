/*
 * Checks which object hears a press, release, click or drag. The listeners write their events into
 * `diary`, and a case compares the whole text, so a missing, extra or misplaced event fails. A
 * case supplies canvas objects, world objects and the path of the fingers; the parameterised test
 * builds the scene, runs the path and also expects that no touch is left over. Press, Move and
 * Lift run frames themselves, because the order of events depends on what arrives in which frame.
 */
#include "engine/ui/PointerEvents.h"

#include <functional>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Touches.h"
#include "tests/TestRun.h"

namespace {

std::string diary;

void Note(const Component& component, std::string_view what) {
    if (!diary.empty()) diary += ", ";
    diary += component.Object()->Name() + " " + std::string(what);
}

}  // namespace

// Records its events. If `vanishes` is set, its object is destroyed when it is pressed.
class PressListener : public Component,
                      public IPointerDownHandler,
                      public IPointerUpHandler,
                      public IPointerClickHandler {
public:
    bool vanishes = false;
    AUTHORED(Component, vanishes)

    void OnPointerDown(const PointerEvent&) override {
        // The event is noted before the object is destroyed, because Note reads the name from the
        // object.
        Note(*this, "down");
        if (vanishes) Object()->Destroy();
    }
    void OnPointerUp(const PointerEvent&) override { Note(*this, "up"); }
    void OnPointerClick(const PointerEvent&) override { Note(*this, "click"); }
};

class ClickListener : public Component, public IPointerClickHandler {
public:
    AUTHORED(Component)
    void OnPointerClick(const PointerEvent&) override { Note(*this, "click"); }
};

class DragListener : public Component, public IDragHandler {
public:
    AUTHORED(Component)
    void OnBeginDrag(const PointerEvent&) override { Note(*this, "begins"); }
    // Writes nothing, so that the diary does not depend on how many frames a drag lasts.
    void OnDrag(const PointerEvent&) override {}
    void OnEndDrag(const PointerEvent&) override { Note(*this, "ends"); }
};

namespace {

struct PathCase {
    // This becomes part of the test's name, so it must be unique and hold only letters, digits and
    // underscores.
    const char* name;
    const char* objects;  // the children of the test's canvas, as JSON; the window has 2048 × 1536 pixels
    // Objects outside the canvas, as JSON. Unless it is empty, the text must end with a comma,
    // since the canvas follows it in the same array.
    const char* world;
    std::function<void()> path;
    const char* heard;
};

// The count must not be negative, since the loop stops only at zero.
void Frames(int count) {
    while (count--) Frame::Run(1 / 60.f);
}
void Press(Vector2 at, int finger = 1) {
    Touches::Press(finger, at);
    Frames(1);
}
void Move(Vector2 to, int finger = 1) {
    Touches::Move(finger, to);
    Frames(1);
}
// The first frame ends the touch and the second removes it from Touches::All(), which must be
// empty when the path is done.
void Lift(Vector2 at, int finger = 1) {
    Touches::Lift(finger, at);
    Frames(2);
}
void Tap(Vector2 at) {
    Press(at);
    Lift(at);
}

constexpr Vector2 CENTRE{1024, 768}, LEFT{924, 768}, OUTSIDE{100, 100};

class PointerEventsTest : public TestRun, public testing::WithParamInterface<PathCase> {
protected:
    PointerEventsTest() {
        Screen::SetSize(2048, 1536);
        // The diary is a global and would otherwise still hold the events of the previous case.
        diary.clear();
    }
};

TEST_P(PointerEventsTest, TouchIsHandledByTheFrontmostObjectOrOneOfItsParents) {
    Scene::Build(std::string(R"({"objects": [{"name": "Camera", "tags": ["MainCamera"], "Camera": {}},)") +
                 GetParam().world + R"({"name": "Canvas", "Canvas": {}, "children": [)" + GetParam().objects + "]}]}");
    Frames(1);
    GetParam().path();
    EXPECT_EQ(diary, GetParam().heard);
    EXPECT_TRUE(Touches::All().empty());
}

// This is a macro because the compiler joins neighbouring string literals but not constants. The
// area spans 824 to 1224 across, so LEFT at 924 hits it and misses a centred child of 100 units,
// which starts at 974.
#define AREA R"("Rectangle": {"size": [400, 400]}, "Image": {})"
constexpr auto BUTTON_WITH_TRIGGER = R"({"name": "Button", )" AREA R"(, "PressListener": {}, "children": [
    {"name": "Trigger", "Rectangle": {"size": [100, 100]}, "Image": {}, "PressListener": {}}]})";
// The row listens to presses but not to drags, so a drag goes on to its parent, the list.
constexpr auto ROWS = R"({"name": "List", )" AREA R"(, "DragListener": {}, "children": [
    {"name": "Row", "Rectangle": {"size": [100, 100]}, "Image": {}, "PressListener": {}}]})";
constexpr auto TWO =
    R"({"name": "Left", "at": [-100, 0], "Rectangle": {"size": [100, 100]}, "Image": {}, "PressListener": {}},
    {"name": "Right", "at": [100, 0], "Rectangle": {"size": [100, 100]}, "Image": {}, "PressListener": {}})";
// The pet is nearer to the camera and has no listener, so a touch on it is heard by nobody, not
// even by the door behind it.
constexpr auto PET_BEFORE_DOOR = R"({"name": "Pet", "at": [0, 0, -1], "TouchBox": {"size": [2, 2]}},
    {"name": "Door", "TouchBox": {"size": [4, 4]}, "ClickListener": {}},)";

// The up event goes to the pressed object even if the finger has left it; a click needs the finger
// to be still over it. An offset of 5 still clicks, whereas 9 begins a drag: the row then gets its
// up event first and no click, though the finger comes back. Each kind of event looks for its own
// handler, so Handle, which only drags, leaves the click to its parent Pad.
const PathCase PATHS[] = {
    {"TriggerOnAButtonsChild", BUTTON_WITH_TRIGGER, "", [] { Tap(CENTRE); }, "Trigger down, Trigger up, Trigger click"},
    {"ButtonBesideItsTrigger", BUTTON_WITH_TRIGGER, "", [] { Tap(LEFT); }, "Button down, Button up, Button click"},
    {"SlipsOntoTheTrigger", BUTTON_WITH_TRIGGER, "", [] { Press(LEFT), Move(CENTRE), Lift(CENTRE); },
     "Button down, Button up"},
    {"EachKindFindsItsOwn", R"({"name": "Pad", )" AREA R"(, "ClickListener": {}, "children": [
         {"name": "Handle", "Rectangle": {"size": [100, 100]}, "Image": {}, "DragListener": {}}]})",
     "", [] { Tap(CENTRE); }, "Pad click"},
    {"RowTapped", ROWS, "", [] { Tap(CENTRE); }, "Row down, Row up, Row click"},
    {"RowHeldByAShakyFinger", ROWS, "", [] { Press(CENTRE), Move(CENTRE + 5.f), Lift(CENTRE + 5.f); },
     "Row down, Row up, Row click"},
    {"ListDraggedByARow", ROWS, "", [] { Press(CENTRE), Move(CENTRE + 9.f), Move(CENTRE), Lift(CENTRE); },
     "Row down, Row up, List begins, List ends"},
    {"TransparentImageOverAToy",
     R"({"name": "Veil", "Rectangle": {"size": [400, 400]}, "Image": {"color": [1, 1, 1, 0]}})", PET_BEFORE_DOOR,
     [] { Tap(CENTRE); }, ""},
    {"ImageThatLetsFingersThrough",
     R"({"name": "Veil", "Rectangle": {"size": [2000, 1500]}, "Image": {"catchesTouches": false}})", PET_BEFORE_DOOR,
     [] {
         // This point is beside the pet, which is 2 units wide, but still on the door, which is 4
         // wide.
         Tap({1024 + 230, 768});
     },
     "Door click"},
    {"PetBeforeTheDoor", "", PET_BEFORE_DOOR, [] { Tap(CENTRE); }, ""},
    {"ReleasedOutside", TWO, "", [] { Press(LEFT), Lift(OUTSIDE); }, "Left down, Left up"},
    {"ReleasedOverAnother", TWO, "", [] { Press(LEFT), Lift(LEFT + Vector2(200, 0)); }, "Left down, Left up"},
    {"FocusLost", ROWS, "",
     [] { Press(CENTRE), Touches::CancelAll(), Frames(2), Press(CENTRE), Move(LEFT), Touches::CancelAll(), Frames(2); },
     "Row down, Row up, Row down, Row up, List begins, List ends"},
    {"DestroyedByItsOwnPress", R"({"name": "Back", )" AREA R"(, "PressListener": {}},
        {"name": "Gift", )" AREA R"(, "PressListener": {"vanishes": true}})",
     "", [] { Tap(CENTRE); }, "Gift down"},
    {"HiddenWhilePressed", TWO, "",
     [] {
         Press(LEFT);
         // Once hidden, the object gets neither the up event nor the click.
         Scene::FindByName("Left")->Hide();
         Lift(LEFT);
     },
     "Left down"},
    {"TwoFingers", TWO, "", [] { Press(LEFT, 1), Press(LEFT + Vector2(200, 0), 2), Lift(LEFT, 1), Lift(OUTSIDE, 2); },
     "Left down, Right down, Left up, Left click, Right up"},
    {"TapWithinOneFrame", TWO, "", [] { Touches::Press(1, LEFT), Touches::Lift(1, LEFT), Frames(3); },
     "Left down, Left up, Left click"},
    {"ClippedAway",
     R"({"name": "View", "Rectangle": {"size": [100, 100]}, "Clip": {}, "children": [
         {"name": "Big", )" AREA R"(, "PressListener": {}}]})",
     "", [] { Tap(LEFT), Tap(CENTRE); }, "Big down, Big up, Big click"},
};

INSTANTIATE_TEST_SUITE_P(Paths, PointerEventsTest, testing::ValuesIn(PATHS),
                         [](auto& info) { return info.param.name; });

}  // namespace
