// Tests for the testers' console: opening and closing it, its commands, and tabs and commands that other packages add.
#include "engine/system/Clock.h"
#include "engine/system/Startup.h"
#include "sdk/debug/console/DebugErrorText.h"
#include "sdk/debug/console/tabs/CustomTabsAndCommands.h"
#include "tests/sdk/debug/console/ConsoleRun.h"

using DebugConsoleTest = ConsoleRun;

TEST_F(DebugConsoleTest, SevenTapsInARowOpenTheCodeField) {
    // Each character is one tap: x lands on the gesture point, a dot elsewhere. In "xxxxxx.x"
    // seven x taps are made, but the stray one breaks the row. "xxx.xxxxxxx" opens the field
    // because seven follow in a row after the stray tap.
    const std::pair<std::string_view, bool> CASES[] = {
        {"xxxxxx", false}, {"xxxxxxx", true}, {"xxxxxx.x", false}, {"xxx.xxxxxxx", true}, {".......", false}};
    for (const auto& [taps, brings] : CASES) {
        for (const char tap : taps) Tap(tap == 'x' ? GESTURE : Vector2(100, 300));
        EXPECT_EQ(FieldShows(), brings) << taps;
        // The third case expects no field right after one that opened it, so each case has to
        // start from a closed console.
        DebugConsole::Instance()->Close();
    }
    // A closed console may leave no object under the gesture point, where it would catch touches
    // meant for the game.
    EXPECT_TRUE(Pointers::ObjectsAt(GESTURE).empty());

    SettingBase::Set("consoleDigest", "");
    Tap(GESTURE, 7);
    EXPECT_FALSE(FieldShows()) << "without a configured code, the code field must not open";
}

TEST_F(DebugConsoleTest, LockedConsoleAcceptsOnlyTheCodeAndThePerformanceCommand) {
    // The first word decides: "performance now" runs although the console is locked, while the
    // leading blank in " performance" makes the entry count as a wrong code. Except for the code
    // itself, entries never open the console, not even "help" or "close", which are commands once
    // it is open.
    const struct {
        const char* text;
        bool opens, fieldStays;
    } CASES[] = {{CODE, true, true},
                 {"Open sesame", false, false},
                 {"", false, false},
                 {"help", false, false},
                 {"close", false, false},
                 {"performance now", false, true},
                 {" performance", false, false}};
    for (const auto& [text, opens, fieldStays] : CASES) {
        // The gesture is repeated because the previous case ended with a closed field.
        Tap(GESTURE, 7);
        Enter(text);
        EXPECT_EQ(DebugConsole::ConsoleOpen(), opens) << text;
        EXPECT_EQ(FieldShows(), fieldStays) << text;
        DebugConsole::Instance()->Close();
    }
    // The pop-up came from the "performance now" case and must outlive the closing at the end of
    // that case and the next one.
    EXPECT_TRUE(Scene::FindByName("PerformancePopUp"));
}

TEST_F(DebugConsoleTest, AdditionalPasswordsOpenTheDebugConsole) {
    // With an empty digest the main code is void, so just the added keys can open the console.
    SettingBase::Set("consoleDigest", "");
    // Of the five keys the last is refused, with a single message in the log. That is why "5"
    // fails below while "4" still works.
    for (const char* code : {"1", "2", "3", "4", "5"}) DebugConsole::AddHashKey(DebugConsole::ComputeHash(code));
    EXPECT_EQ(Count("Can`t add more than 5 hashKeys"), 1);
    // A refused entry hides the field, so the next round can start with the gesture without
    // calling Close. "4" has to come last because it leaves the console open. The empty entry must
    // not match the empty digest.
    for (const std::string code : {CODE, "", "5", "4"}) {
        Tap(GESTURE, 7);
        Enter(code);
        EXPECT_EQ(DebugConsole::ConsoleOpen(), code == "4") << code;
    }
}

TEST_F(DebugConsoleTest, CodeFieldClosesAfterFifteenSecondsAndForgetsItsText) {
    int hidden = 0;
    DebugConsole::OnHide->Add([&] { hidden++; });
    // The game runs at five times its speed to show that the field's lifetime doesn't shrink with
    // the time scale.
    Clock::SetTimeScale(5);
    Tap(GESTURE, 7);
    Tap("Input");
    // The right code is typed but not submitted, so the console must stay locked when the time
    // runs out.
    Typing::Text(CODE);
    Advance(14.5);
    EXPECT_TRUE(FieldShows());
    // This completes the 15 seconds. The field, the console and the keyboard must all be off, and
    // OnHide must have been raised just once.
    Advance(0.5);
    EXPECT_FALSE(FieldShows() || DebugConsole::ConsoleOpen() || Typing::IsOn());
    EXPECT_EQ(DebugConsole::Instance()->input_field->Text(), "");
    EXPECT_EQ(hidden, 1);
}

TEST_F(DebugConsoleTest, OpenConsoleIsOpenAgainAtTheNextStart) {
    Tap(GESTURE, 7);
    Enter(CODE);
    // More than the 15 seconds of the code field pass here: once the code is accepted, that limit
    // no longer applies.
    Advance(16);
    EXPECT_TRUE(FieldShows());
    ComeBack();
    EXPECT_THAT(ContentText::GetContentText(false), HasSubstr("Bundle ID: "));
    EXPECT_THAT(TextOf("GameInfo"), HasSubstr("v:1.2.3\nScene ID: test\nCurrent time: "));
    // A frame of zero length has no finite rate, and the text has to show 0 for it.
    Frame::Run(0);
    EXPECT_THAT(TextOf("GameInfo"), testing::EndsWith("   FPS: 0"));
    // Closing is remembered as well, so the next start finds the console locked. The words after
    // "close" don't matter.
    Enter("close it now");
    ComeBack();
    EXPECT_FALSE(DebugConsole::ConsoleOpen() || FieldShows());
}

TEST_F(DebugConsoleTest, CommandsWriteTheirAnswersToTheLog) {
    // The sample component brings the command 'cmd_name', which the answer to "help" has to list
    // after the built-in ones.
    SceneObject::Make("Package")->Add<Harbleck::Base::Samples::CustomTabsAndCommands>()->tab =
        Template::Find("Debug/Tab");
    Open();
    // A null answer means that no row may be added. Names are case-sensitive, so "Help" is
    // unknown, and the message repeats just the first word. A leading blank leaves the first word
    // empty, which is passed over in silence. Each blank separates, so the two in "cmd_name  1"
    // yield an empty argument besides the "1", one too many.
    const std::pair<const char*, const char*> CASES[] = {
        {"help",
         "List of all available commands:\n'performance' - Enables performance graph\n'close' - Closes console\n"
         "'help' - List of all commands\n'cmd_name' - Changes some variable"},
        {"Help me", "Command 'Help' not found, use 'help' to get all commands"},
        {" help", nullptr},
        {"cmd_name 1", nullptr},
        {"cmd_name  1", "This command uses 1 argument"}};
    for (const auto& [entered, answer] : CASES) {
        const size_t before = RowsOf("Logs").size();
        Enter(entered);
        // The bool adds 1 for an expected answer and 0 for null. In the null case the next line
        // compares with an empty prefix, which fits whatever row is last.
        ASSERT_EQ(RowsOf("Logs").size(), before + bool(answer)) << entered;
        EXPECT_THAT(RowsOf("Logs").back()->FullText(), StartsWith(answer ? answer : ""));
    }

    std::string heard;
    // Adding a command under an existing name replaces the built-in one. The handler gets the
    // entry as typed, with its double and trailing blanks.
    DebugConsole::AddCommand("help", "", [&](const std::string& text) { heard = text; });
    Enter("help  me ");
    EXPECT_EQ(heard, "help  me ");
}

TEST_F(DebugConsoleTest, TabAddedToTheDebugConsoleOpensWhenItsButtonIsTapped) {
    const Ref<SceneObject> own = DebugConsole::AddTab("Own", *Template::Find("Debug/Tab"));
    Open("Logs");
    EXPECT_FALSE(own->IsShown());
    Tap("Button-Own");
    EXPECT_TRUE(own->IsShown());
    EXPECT_FALSE(Scene::FindByName("Tab-Logs"));
    // Tapping "Tabs" hides the tab buttons together with the open tab, and the middle of the
    // screen must then be free for touches.
    Tap("Tabs");
    EXPECT_FALSE(own->IsShown() || Scene::FindByName("Button-Own"));
    EXPECT_TRUE(Pointers::ObjectsAt({640, 360}).empty());

    // Removing a name that was never added must do nothing.
    DebugConsole::RemoveTab("Nothing");
    DebugConsole::RemoveTab("Own");
    // The removed tab is gone only after a frame has run; then the reference held in the test
    // turns false too.
    Advance(0);
    EXPECT_FALSE(own || Window().GetButtonForTab("Own"));

    // After this start there is no console to take additions: AddTab returns an empty reference,
    // and the other two calls just have to return without failing.
    StartAgain();
    EXPECT_FALSE(DebugConsole::AddTab("Own", *Template::Find("Debug/Tab")));
    DebugConsole::AddCommand("lost", "", {});
    DebugConsole::AddSDKVersion({{"Lost", "1", {}}});
}

TEST_F(DebugConsoleTest, ComponentsOfOnePackageShareARowInTheVersionList) {
    struct TwoLines : IOnPackageVersionAdd {
        std::vector<PackageVersion> OnPackageVersionAdd() override { return {{"A", "1", {}}, {"B", "2", {}}}; }
    };
    // The offers are made inside the restart, so that they are in place when the console gathers
    // its versions.
    ComeBack([] {
        Offers<IOnPackageVersionAdd>::Add<TwoLines>();
        Offers<IOnPackageVersionAdd>::Add<BasePackageVersions>();
    });
    // There are two providers and so two rows, although the first provider returns two versions.
    // Both of its lines must stand in the same row.
    ASSERT_EQ(RowsOf("Versions").size(), 2u);
    EXPECT_EQ(RowsOf("Versions")[0]->FullText(), "A: 1 \nB: 2 \n");
}

TEST_F(DebugConsoleTest, ErrorTextIsShownOnlyWithAnOpenConsole) {
    using Harbleck::Utils::Debug::DebugErrorText;
    DebugErrorText::Show("Look!");
    // Without an open console, Show doesn't even create the object.
    EXPECT_FALSE(Scene::Find<DebugErrorText>());
    Open();
    DebugErrorText::Show("Look!");
    // Closing the console leaves a text that is already running alone; DebugErrorText::Close is
    // what stops it.
    Enter("close");
    EXPECT_TRUE(Scene::Find<DebugErrorText>()->IsRunning());
    DebugErrorText::Close();
    EXPECT_FALSE(Harbleck::Harbleck::Instance()->Get<DebugErrorText>()->IsRunning());
}
