// The console's log tabs with their rows and badges, and the separate log of the SDK's services.
#include "engine/app/Desktop.h"
#include "engine/system/Background.h"
#include "sdk/debug/console/ConfirmationDialogPopup.h"
#include "tests/sdk/debug/console/ConsoleRun.h"

class LogsTest : public ConsoleRun {
protected:
    // The default for place is worked out where Say is called, so a log row names the test's line
    // and not this helper's. Lines said from different places therefore count as different.
    static void Say(const std::string& text, LogKind kind = LogKind::Log, Log::Place place = Log::Place::current()) {
        Log::Write(kind, text, "", "", place);
        // The empty step runs a frame, in which the console takes up the new line.
        Advance(0);
    }
    static std::optional<Color> Badge() {
        const Image* badge = Window().warningImage;
        // No value means that the badge is switched off. Its own switch is read, so a hidden
        // parent makes no difference.
        return badge->Object()->IsShownItself() ? std::optional(badge->GetColor()) : std::nullopt;
    }
};

TEST_F(LogsTest, OnlyTheNewestLinesAreKept) {
    // Writes ten lines more than either log may hold, so that the first ten must be dropped.
    // Standard error is captured to keep thousands of lines out of the test output.
    const auto flood = [](const std::string& word) {
        testing::internal::CaptureStderr();
        for (size_t i = 0; i < SDKDebug::MOST_MESSAGES + 10; i++) {
            Log::Info(word + std::to_string(i));
            SDKDebug::Log(SDKDebug::VemraAds, word + std::to_string(i));
        }
        Advance(0);
        testing::internal::GetCapturedStderr();
    };
    // This error is pushed out by the flood before the console opens, which is why the badge must
    // be off below.
    Log::Error("The oldest");
    flood("closed ");
    const auto waiting = SDKDebug::TakeLogs();
    EXPECT_EQ(waiting.size(), SDKDebug::MOST_MESSAGES);
    EXPECT_EQ(waiting.front().Message(), "closed 10");
    Open();
    EXPECT_FALSE(Badge());
    EXPECT_THAT(RowsOf("Logs").front()->FullText(), StartsWith("closed 10\n"));
    flood("open ");
    EXPECT_EQ(RowsOf("Logs").size(), SDKDebug::MOST_MESSAGES);
    for (const char* tab : {"Logs", "SDK Debugging Logs"}) {
        Open(tab);
        // Opening a tab reduces its rows to the newest 50. The last one is number 2009, which is
        // MOST_MESSAGES + 9 with a limit of 2000.
        ASSERT_EQ(RowsOf(tab).size(), 50u);
        EXPECT_THAT(RowsOf(tab).back()->FullText(), StartsWith("open 2009\n"));
    }
}

TEST_F(LogsTest, ListScrollsToNewRowsUnlessTheUserHasScrolledAway) {
    Open("Logs");
    ScrollView* view = Window().Logs()->scrollRect;
    // Enough rows are needed to overfill the view, or there would be nothing to scroll.
    for (int i = 0; i < 30; i++) Say(std::to_string(i));
    Advance(0.1);
    EXPECT_NEAR(view->Position().y, 0, 0.001);
    // Position 0 is the bottom of the list and 1 its top. Moving to the top stands for the user
    // scrolling away, and the next row must not pull the list back down.
    view->SetPosition({0, 1});
    Say("more");
    Advance(0.1);
    EXPECT_NEAR(view->Position().y, 1, 0.001);
}

TEST_F(LogsTest, RepeatedLinesAreCountedInOneRow) {
    Open("Logs");
    const size_t before = RowsOf("Logs").size();
    // All three calls come from one line of code, so they share a row with the counter at 3. The
    // call below has the same text but another place, and so it starts a second row.
    for (int i = 0; i < 3; i++) Say("again");
    EXPECT_EQ(RowsOf("Logs").back()->counter_text->Text(), "3");
    Say("again");
    EXPECT_EQ(RowsOf("Logs").size(), before + 2);

    std::string umlauts;
    // Each umlaut takes more than one byte in UTF-8, so this tells a limit in characters from one
    // in bytes. 99 characters are shown as they are. From 100 on, the first 100 are kept and dots
    // follow, even if nothing was cut. Of several lines, a folded row shows just the first.
    for (int i = 0; i < 99; i++) umlauts += "ä";
    const std::pair<std::string, std::string> CASES[] = {
        {umlauts, umlauts}, {umlauts + "ö", umlauts + "ö..."}, {umlauts + "öü", umlauts + "ö..."}, {"a\nb", "a"}};
    for (const auto& [said, shown] : CASES) {
        Say(said);
        EXPECT_EQ(RowsOf("Logs").back()->text->Text(), shown);
    }

    // The layout needs a moment before the folded height can be measured.
    Advance(0.1);
    LogEntry* row = RowsOf("Logs").back();
    const float folded = row->Get<Rectangle>()->Height();
    // A tap unfolds the row, which then shows all lines and the place in the code, and grows to
    // more than three times its height.
    Tap(*row->Object());
    EXPECT_THAT(row->text->Text(), StartsWith("a\nb\nLogsTest.cpp:"));
    EXPECT_GT(row->Get<Rectangle>()->Height(), 3 * folded);
    Tap(*row->Object()->Child("Copy"));
    EXPECT_EQ(Desktop::Clipboard(), row->FullText());
    EXPECT_EQ(row->copy_button_text->Text(), "Coppied!");
    // The button's answer is temporary: after three seconds its old label must be back.
    Advance(3);
    EXPECT_EQ(row->copy_button_text->Text(), "Copy");
}

TEST_F(LogsTest, BadgeStaysRedAfterAnErrorEvenIfAWarningFollows) {
    Open("Logs");
    Say("careful", LogKind::Warning);
    EXPECT_EQ(Badge(), YELLOW);
    Window().GetButtonForTab("General")->ShowWarning(YELLOW, false);
    Say("broken", LogKind::Error);
    EXPECT_EQ(Badge(), RED);
    // The colour can rise from yellow to red but not fall back, so a later warning can't cover up
    // an error.
    Say("careful", LogKind::Warning);
    EXPECT_EQ(Badge(), RED);
    Tap("ClearIndicator");
    EXPECT_FALSE(Badge());
    // Clearing also forgets the red; otherwise this warning would not turn the button yellow.
    Say("careful again", LogKind::Warning);
    EXPECT_EQ(Window().GetButtonForTab("Logs")->WarningColor(), YELLOW);

    Tap("ClearWarning");
    Tap("Pause");
    EXPECT_EQ(TextOf("Pause"), "Continue Logs");
    // While the log is paused, even an error raises no warning on the tab, and its text is missing
    // from the collected content.
    Say("unheard", LogKind::Error);
    EXPECT_FALSE(Window().GetButtonForTab("Logs")->WarningEnabled());
    EXPECT_THAT(ContentText::GetContentText(false), testing::Not(HasSubstr("unheard")));
}

TEST_F(LogsTest, SavingTheLogReportsSuccessOrFailure) {
    // The time is fixed because the file name contains it. It is given in the local zone, which
    // the name uses as well.
    Clock::SetNow(*DateTime::Of(2024, 6, 1, 10, 30, 0, DateTime::Zone::Local));
    Open("Logs");
    Say("worth keeping");
    // Saving runs in the background. Its end has to be awaited, and then a short step is needed
    // for the message to reach the log.
    const auto save = [] {
        Tap("SaveLogs");
        Background::WaitForAll();
        Advance(0.05);
    };
    Files::SetFaults([](std::string_view, const Path& file) {
        // Only the log file is made to fail; writes of other files during the test still work.
        if (file.string().find("_logs") != std::string::npos) throw FileError("The disk is full");
    });
    save();
    EXPECT_EQ(Count("Logs could not be saved"), 1);
    EXPECT_EQ(Count("Logs were saved in: "), 0);
    Files::SetFaults({});
    // With the fault removed the same button succeeds, so one failure doesn't block later
    // attempts.
    save();
    EXPECT_EQ(Count("Logs were saved in: "), 1);
    const Path file = Files::DataFolder() / ("_" + Device::This().applicationId + "_10:30_logs.txt");
    EXPECT_THAT(Files::Read(file).value_or(""), HasSubstr("worth keeping\n"));
}

TEST_F(LogsTest, ServiceLogIsHiddenUntilATesterSwitchesLoggingOn) {
    SDKDebug::InitDebugService(SDKDebug::Mdn11);
    // This line is logged before the switch is on. It must be hidden but kept, as it appears once
    // the tester flips the switch.
    SDKDebug::LogFormattedString(SDKDebug::Mdn11, "{0} of {1}", {"1", "2"});
    // This service was never initialised and so gets no switch. Its lines never show up in the
    // tab, and GetContentText returns them just when called with true.
    SDKDebug::Log(SDKDebug::Kidoz, "has no switch");
    const auto shown = [] {
        // Opening the tab again in each call makes it list the lines under the current switch
        // settings.
        Open("SDK Debugging Logs");
        std::vector<std::string> texts;
        for (const LogEntry* row : Scene::FindAll<LogEntry>()) texts.push_back(row->text->Text());
        return texts;
    };
    EXPECT_THAT(shown(), ElementsAre());
    Open("SDK Debugging");
    Tap(*Aim::Find("Service-Mdn11")->Child("Switch"));
    // Log leaves braces as they are; placeholders are filled in by LogFormattedString alone.
    SDKDebug::Log(SDKDebug::Mdn11, "{0} stays");
    EXPECT_THAT(shown(), ElementsAre("1 of 2", "{0} stays"));
    EXPECT_THAT(ContentText::GetContentText(true), HasSubstr("has no switch"));
    EXPECT_THAT(ContentText::GetContentText(false), testing::Not(HasSubstr("has no switch")));

    // The switch is stored in the saved data, so test mode is still on for this service after the
    // restart.
    StartAgain();
    EXPECT_EQ(SavedData::GetInt("SDKDebugging_Mdn11_enabled"), 1);
    EXPECT_TRUE(SDKDebug::IsServiceInTestMode(SDKDebug::Mdn11));
    EXPECT_FALSE(SDKDebug::IsServiceInTestMode(SDKDebug::Kidoz));
}

TEST_F(LogsTest, ConfirmationDialogReportsOnlyOneAnswer) {
    Open("Logs");
    auto* dialog =
        Template::Find("Debug/Confirmation")->Copy(Window().Logs()->Object())->Get<ConfirmationDialogPopup>();
    std::string answers;
    for (const char* button : {"Cancel", "Confirm"}) {
        dialog->Present(
            "Sure?", "No", "Yes", [&] { answers += "n"; }, [&] { answers += "y"; });
        Tap(button);
        EXPECT_FALSE(dialog->Object()->IsShown());
    }
    // The dialog was already answered, so this direct call must not reach the handler again.
    // Otherwise the answers would read "nyy".
    dialog->Confirm();
    EXPECT_EQ(answers, "ny");
}
