/*
 * Plays taps, swipes and typing on controls and checks their state, their events and the sizes
 * that layouts give them. The tests build their controls from JSON inside one canvas, send input
 * through Touches or Typing and let frames pass with Advance, because touches are handled only
 * when a frame runs. Event handlers write to counters or vectors, which show how often an event
 * was raised and with what value. Positions count from the lower left corner, so MIDDLE hits
 * whatever lies at the canvas's centre.
 */
#include <gmock/gmock.h>

#include "engine/draw/Screen.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Touches.h"
#include "tests/TestRun.h"

namespace {

// Shows a canvas of 2048 × 1536 units, where a unit is a pixel.
class ControlsTest : public TestRun {
protected:
    ControlsTest() { Screen::SetSize(2048, 1536); }

    // The text is pasted into a JSON array: several objects need commas between them and none
    // after the last. The frame afterwards arranges the layouts before a test measures them.
    static void Build(const std::string& objects) {
        Scene::Build(R"({"name": "Canvas", "Canvas": {}, "children": [)" + objects + "]}");
        Advance(0);
    }
    // Both calls come before the same frame, but a touch never begins and ends in one frame, so
    // the wait must span at least two.
    static void Tap(Vector2 at) {
        Touches::Press(1, at);
        Touches::Lift(1, at);
        Advance(0.05);
    }
    // Moves a finger with constant speed, frame by frame.
    static void Swipe(Vector2 from, Vector2 by, int frames) {
        Touches::Press(1, from);
        Advance(0);
        for (int i = 1; i <= frames; i++) {
            // Computing each place from the start keeps rounding errors from adding up. A swipe by
            // 100 in 10 frames moves 10 per frame and arrives exactly where the finger is lifted.
            Touches::Move(1, from + by * float(i) / float(frames));
            Advance(0);
        }
        Touches::Lift(1, from + by);
        Advance(0);
    }
    template <class T>
    static T* Find(std::string_view name) {
        return Scene::FindByName(name)->Get<T>();
    }
};

constexpr auto BUTTON = R"({"name": "Group", "Rectangle": {}, "CanvasGroup": {}, "children": [
    {"name": "Button", "Rectangle": {"size": [100, 100]}, "Image": {}, "Button": {
        "OnClick": [{"target": "Lamp", "call": "Show"}]}}]},
    {"name": "Lamp", "shown": false, "at": [500, 0]})";
constexpr Vector2 MIDDLE{1024, 768};

TEST_F(ControlsTest, HandlerAddedDuringAClickIsNotCalledUntilTheNextClick) {
    Build(BUTTON);
    Button* button = Find<Button>("Button");
    int first = 0, second = 0;
    button->OnClick.Add([&] {
        first++;
        // Clear removes the handler that is running, yet the next line still uses its captures, so
        // the event must keep it alive until it returns.
        button->OnClick.Clear();
        button->OnClick.Add([&] { second++; });
    });
    Tap(MIDDLE);
    EXPECT_TRUE(Scene::FindByPath("Canvas/Lamp")->IsShown());
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 0);
    Tap(MIDDLE);
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 1);
}

TEST_F(ControlsTest, DisabledButtonsDoNotReactAndLookDisabled) {
    Build(BUTTON);
    Button* button = Find<Button>("Button");
    int clicks = 0;
    button->OnClick.Add([&] { clicks++; });
    // The wait lets the fade to the disabled colour finish before the tint is compared. The first
    // reason is undone before the second is set, so each must block the tap alone.
    const auto expectDead = [&] {
        Advance(0.2);
        EXPECT_EQ(button->State(), ControlState::Disabled);
        EXPECT_EQ(Find<Image>("Button")->Tint(), button->colors.disabled);
        Tap(MIDDLE);
        EXPECT_EQ(clicks, 0);
    };
    button->SetInteractable(false);
    expectDead();
    button->SetInteractable(true);
    Find<CanvasGroup>("Group")->interactive = false;
    expectDead();
    Find<CanvasGroup>("Group")->interactive = true;
    button->SetOn(false);
    Tap(MIDDLE);
    EXPECT_EQ(clicks, 0);
    button->SetOn(true);
    Tap(MIDDLE);
    EXPECT_EQ(clicks, 1);
    Advance(0.2);
    EXPECT_EQ(Find<Image>("Button")->Tint(), WHITE);
}

// A list of ten rows, each 100 units high, in a view that is 400 units high.
constexpr auto LIST = R"({"name": "List", "Rectangle": {"size": [400, 400]}, "Image": {}, "Clip": {},
    "ScrollView": {"content": "Content", "verticalBar": "Bar"}, "children": [
        {"name": "Content", "Rectangle": {"anchorMin": [0, 1], "anchorMax": [1, 1], "pivot": [0.5, 1]},
         "VerticalLayout": {"align": "Stretch"}, "SizeFitter": {}},
        {"name": "Bar", "Scrollbar": {"handle": "Handle"}, "children": [{"name": "Handle", "Rectangle": {}}]}]})";

// The content hangs from the top edge of the view, so its anchored y is the distance scrolled: 0
// at the top and 1000 - 400 = 600 at the end of ten rows.
class ListTest : public ControlsTest {
protected:
    ListTest() {
        Build(LIST);
        list = Find<ScrollView>("List");
        content = Find<Rectangle>("Content");
        Fill(10);
        Advance(0);
    }
    static void Fill(int rows) {
        for (int i = 0; i < rows; i++) {
            SceneObject* row = SceneObject::Make("Row", Scene::FindByName("Content"));
            row->Add<Rectangle>()->SetSize({10, 100});
            row->Add<Image>();
            row->Add<Button>();
        }
    }
    ScrollView* list;
    Rectangle* content;
};

TEST_F(ListTest, ListFollowsTheFingerAndKeepsGliding) {
    EXPECT_EQ(content->Size(), Vector2(400, 1000));
    // A position of 1 is the top and 0 the bottom. The view shows 400 of 1000 units, so the
    // scrollbar's size is 0.4.
    EXPECT_EQ(list->Position(), Vector2(0, 1));
    EXPECT_NEAR(Find<Scrollbar>("Bar")->Size(), 0.4, 0.001);

    int moves = 0;
    list->OnMoved.Add([&](Vector2) { moves++; });
    Swipe(MIDDLE, {30, 100}, 10);
    EXPECT_NEAR(content->AnchoredPosition().y, 100, 15);
    EXPECT_EQ(content->AnchoredPosition().x, 0);
    const float lifted = content->AnchoredPosition().y;
    Advance(0.2);
    EXPECT_GT(content->AnchoredPosition().y, lifted + 20);
    Touches::Press(1, MIDDLE);
    Advance(0.1);
    const float held = content->AnchoredPosition().y;
    Advance(0.5);
    EXPECT_EQ(content->AnchoredPosition().y, held) << "the list still glides though a finger holds it";
    Touches::Lift(1, MIDDLE);
    Advance(0.1);
    // Ten frames of dragging and a short glide stay within 30. Were the event raised while the
    // list is held still, 0.6 seconds at 60 frames a second would add 36.
    EXPECT_LE(moves, 30);
    EXPECT_GE(moves, 10);
}

TEST_F(ListTest, ListStopsAtItsEnds) {
    list->SetPosition({0, 0});
    EXPECT_EQ(content->AnchoredPosition().y, 600);
    // The finger pulls 300 beyond the end; two seconds later the content must rest at 600 again.
    Swipe(MIDDLE, {0, 300}, 5);
    Advance(2);
    EXPECT_EQ(content->AnchoredPosition().y, 600);

    Swipe(MIDDLE, {0, -100}, 3);
    content->SetAnchoredPosition({0, 50});
    Advance(1);
    EXPECT_EQ(content->AnchoredPosition().y, 50) << "the list still glides after code has set its position";

    // The mouse has to be over the list first, because the call that turns the wheel passes no
    // position.
    Touches::Move(Touches::MOUSE, MIDDLE);
    Touches::TurnWheel({0, -1});
    Advance(0);
    EXPECT_GT(content->AnchoredPosition().y, 100);
    list->SetOn(false);
    const float off = content->AnchoredPosition().y;
    Swipe(MIDDLE, {0, 100}, 5);
    EXPECT_EQ(content->AnchoredPosition().y, off);
}

TEST_F(ListTest, ListArrangesNewRowsInTheSameFrame) {
    list->SetPosition({0, 0});
    // The loop runs over a copy, so that destroying a row cannot disturb it.
    for (SceneObject* row : std::vector(content->Object()->Children())) row->Destroy();
    Fill(5);
    Advance(0);
    EXPECT_EQ(content->Height(), 500);
    // Five rows leave only 500 - 400 = 100 to scroll, so the old 600 is cut down to 100.
    EXPECT_EQ(content->AnchoredPosition().y, 100);
    Fill(5);
    // No frame has run since Fill, so SetPosition must itself take the new rows into account to
    // reach 600.
    list->SetPosition({0, 0});
    EXPECT_EQ(content->AnchoredPosition().y, 600);
    EXPECT_EQ(content->Object()->Children().front()->Get<Rectangle>()->Size(), Vector2(400, 100));
    EXPECT_EQ(content->Object()->Children().front()->Get<Image>()->Bounds().width, 400);
    content->Object()->Children().front()->Get<Rectangle>()->SetWidth(300);
    EXPECT_EQ(content->Object()->Children().front()->Get<Image>()->Bounds().width, 300);

    // A moved row keeps its position until the list is arranged again.
    Rectangle* row = content->Object()->Children()[2]->Get<Rectangle>();
    Advance(0);
    row->SetAnchoredPosition({1, 2});
    Advance(0.1);
    EXPECT_EQ(row->AnchoredPosition(), Vector2(1, 2));
    content->Object()->Children()[0]->Hide();
    Layout::Run();
    EXPECT_EQ(content->Height(), 900);
    // With the first row hidden this one is the second: its top is at -100 and its centre at -150,
    // while 200 is half the width.
    EXPECT_EQ(row->AnchoredPosition(), Vector2(200, -150));
}

TEST_F(ControlsTest, NestedLayoutsNeedOnlyOnePass) {
    Build(
        R"({"name": "Outer", "Rectangle": {"size": [500, 0]}, "VerticalLayout": {"spacing": 10, "padding": {"top": 5}},
              "SizeFitter": {}, "children": [
        {"name": "Head", "Rectangle": {"size": [100, 40]}},
        {"name": "Grid", "Rectangle": {}, "SizeFitter": {"width": true},
         "GridLayout": {"columns": 3, "cellSize": [50, 60], "spacing": [5, 10]}, "children": [
             {"name": "A", "Rectangle": {}}, {"name": "B", "Rectangle": {}}, {"name": "C", "Rectangle": {}},
             {"name": "D", "Rectangle": {}}, {"name": "E", "shown": false, "Rectangle": {}}]}]})");
    // Three columns make 3 × 50 + 2 × 5 = 160 and two rows make 2 × 60 + 10 = 130. Outer adds 5 +
    // 40 + 10 to that height and gets 185. Build advances only once, so Grid must have its size
    // before Outer is measured.
    EXPECT_EQ(Find<Rectangle>("Grid")->Size(), Vector2(160, 130));
    EXPECT_EQ(Find<Rectangle>("Outer")->Size(), Vector2(500, 185));
    // Outer reaches 92.5 above and below 768, and Grid ends at its lower edge. D is the first cell
    // of the lower row.
    EXPECT_EQ(Find<Rectangle>("D")->Bounds(), (Rect{1024 - 80, 768 - 92.5f, 50, 60}));
}

constexpr auto FIELD =
    R"({"name": "Field", "Rectangle": {"size": [400, 60]}, "Image": {}, "TextField": {"label": "Text"},
    "children": [{"name": "Text", "Label": {}}]})";

class TextFieldTest : public ControlsTest {
protected:
    TextFieldTest() {
        Build(FIELD);
        field = Find<TextField>("Field");
        // Clearing the text and hiding the field inside the handler could both end the editing
        // again, which must not raise a second event.
        field->OnEndEdit.Add([this](std::string text) {
            ends.push_back(text);
            field->SetText("");
            field->Object()->Hide();
        });
        Tap(MIDDLE);
    }
    TextField* field;
    std::vector<std::string> ends;
};

TEST_F(TextFieldTest, CursorMovesByWholeCharacters) {
    // In UTF-8 the second character takes two bytes and the third one three, so a cursor that
    // moved by bytes would break them. The five bullets below stand for a, <, b, > and the euro
    // sign.
    Typing::Text("a\u00e4\u20ac");
    Typing::Key(TypingKey::Left);
    Typing::Key(TypingKey::Backspace);
    Typing::Text("<b>");
    EXPECT_EQ(field->Text(), "a<b>\u20ac");
    EXPECT_EQ(Find<Label>("Text")->Text(), "a<b>|\u20ac");
    field->password = true;
    Typing::Key(TypingKey::End);
    EXPECT_EQ(Find<Label>("Text")->Text(), "\u2022\u2022\u2022\u2022\u2022|");
}

TEST_F(TextFieldTest, PressingEnterRaisesTheEndEditEventOnlyOnce) {
    EXPECT_TRUE(Typing::IsOn());
    Typing::Text("open");
    Typing::Key(TypingKey::Enter);
    Advance(0.1);
    EXPECT_THAT(ends, testing::ElementsAre("open"));
    EXPECT_FALSE(Typing::IsOn());
}

TEST_F(TextFieldTest, TouchElsewhereEndsEditing) {
    Typing::Text("12");
    // The field spans 824 to 1224 across, so this tap hits it and editing goes on.
    Tap(MIDDLE);
    EXPECT_TRUE(ends.empty());
    Tap({100, 100});
    EXPECT_THAT(ends, testing::ElementsAre("12"));
}

TEST_F(TextFieldTest, EscapeRestoresThePreviousText) {
    Typing::Text("12");
    Typing::Key(TypingKey::Escape);
    // Escape raises the event as well, but without the typed 12.
    EXPECT_THAT(ends, testing::ElementsAre(""));
}

TEST_F(ControlsTest, DropDownReportsOnlyChoicesOfTheUser) {
    Build(R"({"name": "Choice", "Rectangle": {"size": [200, 50]}, "Image": {}, "children": [
            {"name": "Text", "Label": {}},
            {"name": "List", "shown": false, "at": [0, -25], "Rectangle": {"size": [200, 0], "pivot": [0.5, 1]},
             "VerticalLayout": {}, "SizeFitter": {}, "children": [
                {"name": "Row", "Rectangle": {"size": [200, 50]}, "Image": {}, "Button": {}, "Label": {}}]}],
            "DropDown": {"label": "Text", "list": "List", "options": ["Red", "Green", "Blue"]}},
        {"name": "Below", "at": [0, -100], "Rectangle": {"size": [200, 200]}, "Image": {}})");
    DropDown* choice = Find<DropDown>("Choice");
    std::vector<int> told;
    choice->OnChanged.Add([&](int value) { told.push_back(value); });
    choice->SetValueSilently(1);
    EXPECT_EQ(Find<Label>("Text")->Text(), "Green");
    EXPECT_TRUE(told.empty());
    for (int round = 0; round < 2; round++) {
        // This tap opens the list, whose top is at y = 743. The next one, at 768 - 150 = 618,
        // falls into the third row, from 593 to 643. Below lies there too and is a later sibling,
        // so the open list must take the touch before it. In the second round Blue is already
        // chosen, and no event follows.
        Tap(MIDDLE);
        Tap(MIDDLE - Vector2(0, 150));
    }
    EXPECT_THAT(told, testing::ElementsAre(2));
    EXPECT_EQ(Find<Label>("Text")->Text(), "Blue");
    EXPECT_EQ(Pointers::Under(MIDDLE - Vector2(0, 150)), Scene::FindByName("Below"));
}

TEST_F(ControlsTest, ProgressBarLooksFullBeforeItsOnDoneEventIsRaised) {
    Build(R"({"name": "Bar", "Rectangle": {"size": [200, 50]}, "Image": {},
              "ProgressBar": {"fill": ".", "label": "."}, "Label": {}})");
    // The dots in the JSON name the bar's own object, which holds both the image and the label.
    ProgressBar* bar = Find<ProgressBar>("Bar");
    int done = 0;
    bar->OnDone.Add([&] { done++; });
    bar->SetValue(0.5f);
    Advance(0);
    EXPECT_EQ(Find<Image>("Bar")->Fill(), 0.5f);
    EXPECT_EQ(Find<Label>("Bar")->Text(), "50%");
    // A value beyond 1 completes the bar too. The next frame must still pass without the event,
    // which follows within a tenth of a second.
    bar->SetValue(2);
    Advance(0);
    EXPECT_EQ(done, 0);
    Advance(0.1);
    EXPECT_EQ(done, 1);
}

}  // namespace
