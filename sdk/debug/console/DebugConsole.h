// The debug console for testers, available in every scene. Seven taps at the top of the screen open a text field, and
// the right code then opens the console. It stays open, even after a restart, until "close" is entered. Other packages
// can add their own tabs and commands.
//
// The option `consoleDigest` sets the code, as a SHA-512 digest. Without a code, the taps have no effect,
// since children also touch the top of the screen.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/system/PerRun.h"
#include "engine/ui/TextField.h"
#include "sdk/core/PackageVersions.h"
#include "sdk/core/save/SavedKey.h"
#include "sdk/debug/console/Console.h"

namespace Harbleck::Utils::Debug::Console {

// Executes a command. `enteredText` also contains the command's name.
using CommandCallback = std::function<void(const std::string& enteredText)>;

class DebugConsole : public Component {
public:
    struct BuiltInTab {
        std::string name;
        Ref<SceneObject> content;
        RECORD(name, content)
    };

    Needed<Console> console;
    Needed<SceneObject> consoleContainer, input;  // `input` contains the text field
    Needed<TextField> input_field;
    Needed<Label> txtGameInfo;
    std::vector<BuiltInTab> tabs;
    AUTHORED(Component, console, consoleContainer, input, input_field, txtGameInfo, tabs)

    static constexpr SavedKey<int> KEY_SAVED_STATE{"debug_console_enabled"};
    static constexpr int CLICK_THRESHOLD = 7;
    static constexpr int INPUT_ACTIVATION_LIMIT = 15;  // seconds until the text field closes if no code is entered

    static DebugConsole* Instance();
    // The game shows its cheat buttons only while the console is open.
    static bool ConsoleOpen();
    inline static PerRun<Event<>> OnShow;
    inline static PerRun<Event<>> OnHide;

    // --- For other packages
    // Adds a copy of `tab`, which is active only while it is selected. Returns the copy, or null if there is no
    // console.
    static SceneObject* AddTab(const std::string& name, const SceneObject& tab);
    static void RemoveTab(const std::string& name);
    // Replaces an existing command with this name.
    static void AddCommand(std::string name, std::string description, CommandCallback callback,
                           bool enableOnLockedConsole = false);
    static void AddSDKVersion(const std::vector<PackageVersion>& packageVersions);
    // Adds a code that opens the console. `hashKey` is the result of `ComputeHash` for this code.
    static void AddHashKey(std::string hashKey);
    static std::string ComputeHash(std::string_view data);

    // Must be called before the first scene. From then on, log lines are kept for the tab "Logs".
    static void RegisterLogs();

    void Show();
    void Close();
    void ShowUnlockField();
    void UpdateLastAdInfo(std::string_view adNetwork, std::string_view adType, bool rewardGiven);

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    struct DebugConsoleCommand {
        std::string command, description;
        CommandCallback commandCallback;
    };
    using Commands = std::vector<DebugConsoleCommand>;

    static void HandleLogs(const LogLine& line);
    // Runs the command with which the text begins. Returns false if there is no such command.
    static bool Run(const Commands& commands, const std::string& enteredText);
    void TryShow();
    void OnInputFieldChange(std::string enteredText);
    void ListAllCommands();
    void UpdateGameInfo();

    Commands command_list, locked_command_list;
    bool console_open = false;
    bool input_active = false;
    double input_timeout = 0;
};

// An invisible area where several taps in a row open the console. Use only one, since two areas would reset each
// other's count.
class ActionButton : public Component {
public:
    AUTHORED(Component)

    static inline PerRun<int> ActionCounted{0};

protected:
    void OnStart() override { ActionCounted = 0; }
    void OnUpdate() override;
};

// Shows developers' buttons in a scene while the console is open.
class ShownWithConsole : public Component {
public:
    Needed<SceneObject> target;
    // Set for dangerous buttons. These also require the option `--developer`, since a tester may leave the console
    // open.
    bool forDevelopersOnly = false;
    AUTHORED(Component, target, forDevelopersOnly)

protected:
    void OnUpdate() override;
};

}  // namespace Harbleck::Utils::Debug::Console
