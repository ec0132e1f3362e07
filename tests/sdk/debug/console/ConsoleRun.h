// Base class for tests of the testers' console: the real console, operated by touches and keys.
#pragma once

#include "engine/app/Aim.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "engine/system/Setting.h"
#include "engine/ui/Touches.h"
#include "sdk/core/Harbleck.h"
#include "sdk/debug/console/ContentText.h"
#include "sdk/debug/console/DebugConsole.h"
#include "tests/sdk/core/ads/ScriptedNetworks.h"

using Harbleck::Utils::Debug::SDKDebug;
using namespace Harbleck::Utils::Debug::Console;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

// Gives each test a running game with the real console in it, and helpers that touch, type and
// read like a tester. The constructor starts the game and adds the console, and `ComeBack` does
// the same again for a later run. The helpers find objects by name and then advance the time, so
// that the console has reacted before the test goes on.
class ConsoleRun : public Harbleck::AdRuns {
protected:
    static constexpr const char* CODE = "open sesame";
    // Fits the screen size set in `AddConsole`: the middle of the width of 1280, and 20 short of
    // the height of 720.
    static constexpr Vector2 GESTURE{640, 700};

    ConsoleRun() { ComeBack(); }

    static void AddConsole() {
        Screen::SetSize(1280, 720);
        // The setting holds only the hash of the code, and it is set before the console is
        // created.
        SettingBase::Set("consoleDigest", DebugConsole::ComputeHash(CODE));
        DebugConsole::RegisterLogs();
        Template::Find("Debug/Console")->Copy(Harbleck::Harbleck::Instance()->Object());
        Advance(0);
    }
    // Starts the game again with the console. No configuration is loaded until the test applies one.
    void ComeBack(const Prepare& prepare = {}) {
        // The game has to run first, because the console is attached to the object of its
        // `Harbleck` instance.
        Run(prepare);
        AddConsole();
    }

    static Console& Window() { return *DebugConsole::Instance()->console; }
    static bool FieldShows() { return DebugConsole::Instance()->input->IsShown(); }

    // The same finger is pressed and lifted within one frame, and 0.06 seconds follow each tap, so
    // three taps take 0.18 seconds.
    static void Tap(Vector2 at, int times = 1) {
        for (; times > 0; times--) {
            Touches::Press(1, at);
            Touches::Lift(1, at);
            Advance(0.06);
        }
    }
    static void Tap(const SceneObject& object) { Tap(Aim::At(object).value()); }
    static void Tap(const std::string& name) {
        const SceneObject* object = Aim::Find(name);
        // A failed assertion leaves only this method. The test is marked as failed but goes on.
        ASSERT_TRUE(object) << name;
        Tap(*object);
    }
    static void Enter(const std::string& text, const std::string& field = "Input") {
        // The tap comes first, because the typed keys go to the field that has the focus. The old
        // text is then removed, so the new one isn't added to it.
        Tap(field);
        Aim::Find(field)->Get<TextField>()->SetText("");
        Typing::Text(text);
        Typing::Key(TypingKey::Enter);
        Advance(0);
    }
    static void Open(const std::string& tab = "") {
        // Opens the console directly, without the gesture. An empty tab name leaves the choice of
        // the tab alone.
        DebugConsole::Instance()->Show();
        DebugConsole::Instance()->ShowUnlockField();
        Advance(0);
        if (!tab.empty()) Tap("Button-" + tab);
    }

    static std::string TextOf(const std::string& name) { return Aim::Find(name)->GetInChildren<Label>()->Text(); }
    static std::vector<LogEntry*> RowsOf(const std::string& tab) {
        return Window().Content<ContentText>(tab)->List()->GetAllInChildren<LogEntry>(true);
    }
};
