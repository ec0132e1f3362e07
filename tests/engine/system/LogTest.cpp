// Tests the log: its listeners, its file, and the place in the code that is written with each message.
#include "engine/system/Log.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/system/CallStack.h"
#include "engine/system/Files.h"
#include "engine/system/LogTerminal.h"
#include "engine/system/PerRun.h"

using testing::AllOf;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::MatchesRegex;
using testing::Not;

// Collects the lines that reach a listener. The listener holds a pointer to this object, so it
// must be gone before the object is; the reset in the destructor runs while the members still
// exist.
class LogTest : public testing::Test {
public:
    LogTest() {
        PerRunBase::ResetAll();
        listener = Log::Listen([this](const LogLine& line) { heard.push_back(line); });
    }
    ~LogTest() override { PerRunBase::ResetAll(); }
    // The attribute keeps the compiler from merging this method into its callers, since a test
    // looks for its name in the place of an error.
    [[gnu::noipa]] void Complain(LogKind kind) { Log::Write(kind, "oh"); }

protected:
    std::vector<LogLine> heard;
    int listener = 0;

    std::vector<std::string> Texts() {
        std::vector<std::string> texts;
        // Takes the lines out while reading them, so each call returns only what was heard since
        // the last one.
        for (const LogLine& line : std::exchange(heard, {})) texts.push_back(line.text);
        return texts;
    }
};

TEST_F(LogTest, ListenerMayLogWithoutBeingCalledRecursively) {
    Log::Listen([](const LogLine& line) {
        if (line.text == "a") Log::Info("echo");
        if (line.text == "b") throw std::runtime_error("stumbled");
    });
    std::thread([] { Log::Info("a"); }).join();
    Log::Warning("b");
    // Writing only stores the lines, even from another thread; listeners hear them when
    // TellListeners is called.
    EXPECT_THAT(Texts(), ElementsAre());
    Log::TellListeners();
    EXPECT_THAT(Texts(), ElementsAre("a", "b"));
    Log::TellListeners();
    // What a listener logs, and the exception it throws, become new lines for the next round. If
    // they were delivered at once, a listener that logs could call itself without end.
    EXPECT_THAT(Texts(), ElementsAre("echo", "stumbled"));
    Log::StopListening(listener);
    Log::Info("c");
    Log::TellListeners();
    EXPECT_THAT(Texts(), ElementsAre());
}

TEST_F(LogTest, LogLineNamesItsSceneAndPlaceInTheCode) {
    Log::SetScene("Room");
    for (int i = 0; i < 2; i++) Complain(LogKind::Log);
    for (int i = 0; i < 2; i++) Complain(LogKind::Error);
    // Changed before the lines are delivered, so the scene must have been stored when each line
    // was written.
    Log::SetScene("Splash");
    Log::TellListeners();
    ASSERT_EQ(heard.size(), 4u);
    EXPECT_EQ(heard[0].scene, "Room");
    // An ordinary message names only its file and line. An error, checked below, also lists the
    // methods that led to it.
    EXPECT_THAT(heard[0].place, MatchesRegex("LogTest.cpp:[0-9]+\n"));
    EXPECT_EQ(heard[1].place, heard[0].place);
    EXPECT_EQ(heard[3].place, heard[2].place);
    EXPECT_THAT(heard[2].place, HasSubstr("LogTest::Complain\n"));
    EXPECT_THAT(heard[2].place, Not(HasSubstr("/")));
    EXPECT_THAT(heard[2].place, EndsWith("\n"));
}

TEST_F(LogTest, ErrorOnceFunctionLogsTheSameErrorOnlyOnce) {
    const Path file = Files::Home() / "log.txt";
    Log::SetFile(file);
    for (int i = 0; i < 3; i++) Log::ErrorOnce("no such clip");
    // The pattern has to match the whole text, so a second line with the same error would fail
    // here.
    EXPECT_THAT(*Files::Read(file), MatchesRegex("[0-9:.]+ Error: no such clip\n"));
    // Setting the file again begins an empty one and keeps the previous contents as
    // "log-before.txt".
    Log::SetFile(file);
    EXPECT_EQ(Files::Read(file), "");
    EXPECT_THAT(*Files::Read(Files::Home() / "log-before.txt"), HasSubstr("no such clip"));
}

TEST_F(LogTest, PlayersTerminalShowsOnlyWarningsAndErrors) {
    const Path file = Files::Home() / "log.txt";
    Log::SetFile(file);
    LogTerminal::ShowTroubleOnly();
    testing::internal::CaptureStderr();
    Log::Info("all is well");
    Log::Warning("nearly full");
    EXPECT_THAT(testing::internal::GetCapturedStderr(), MatchesRegex("[0-9:.]+ Warning: nearly full\n"));
    // The terminal leaves out the first message, but the file gets both.
    EXPECT_THAT(*Files::Read(file), AllOf(HasSubstr("all is well"), HasSubstr("nearly full")));
}

TEST_F(LogTest, TextFromOutsideCannotForgeALogLineOrControlTheTerminal) {
    const Path file = Files::Home() / "log.txt";
    Log::SetFile(file);
    Log::Info("Link a\n10:00:00.000 Error: b\r\x1b[2J\u009b2J ä\t1");
    EXPECT_THAT(*Files::Read(file), EndsWith(" Log: Link a\n    10:00:00.000 Error: b??[2J?2J ä\t1\n"));
}

namespace Toys {
struct Swing {
    // A template, because its arguments appear in the compiler's name for the function and must
    // not end up in the owner or the method.
    template <class T>
    [[gnu::noipa]] static std::vector<Call> Push(T) {
        return CallStack();
    }
};
}  // namespace Toys

TEST_F(LogTest, CallStackContainsTheNamespaceTheClassAndTheMethod) {
    const std::vector<Call> calls = Toys::Swing::Push(std::vector<int>());
    ASSERT_FALSE(calls.empty());
    // The first entry is the function that asked for the stack, not CallStack itself.
    EXPECT_EQ(calls[0].space, "Toys");
    EXPECT_EQ(calls[0].owner, "Swing");
    EXPECT_EQ(calls[0].method, "Push");
}
