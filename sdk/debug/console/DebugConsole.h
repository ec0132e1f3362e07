// The testers' console, over every scene. Seven taps at the top of the screen bring a field, the right code in it opens
// the window, and it stays open from run to run until "close" is typed. Other packages add their tabs, commands and
// versions here; without a console that does nothing.
//
// No code opens it unless its digest is set: `--set consoleDigest=…`. As long as there is none, the taps bring nothing:
// children touch what lies there, too.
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

// Gets the whole entered text, and answers by logging.
using CommandCallback = std::function<void(const std::string& enteredText)>;

class DebugConsole : public Component {
public:
    struct BuiltInTab {
        std::string name;
        Ref<SceneObject> content;
        RECORD(name, content)
    };

    Needed<Console> console;
    Needed<SceneObject> consoleContainer, input;  // the second holds the field
    Needed<TextField> input_field;
    Needed<Label> txtGameInfo;
    std::vector<BuiltInTab> tabs;
    AUTHORED(Component, console, consoleContainer, input, input_field, txtGameInfo, tabs)

    static constexpr SavedKey<int> KEY_SAVED_STATE{"debug_console_enabled"};
    static constexpr int CLICK_THRESHOLD = 7;
    static constexpr int INPUT_ACTIVATION_LIMIT = 15;  // seconds

    static DebugConsole* Instance();
    // The game shows its cheats only then.
    static bool ConsoleOpen();
    inline static PerRun<Event<>> OnShow;
    inline static PerRun<Event<>> OnHide;

    // --- For other packages
    // The copy of the template, which runs only while its tab is the chosen one; none without a console.
    static SceneObject* AddTab(const std::string& name, const SceneObject& tab);
    static void RemoveTab(const std::string& name);
    // Takes the place of a command of this name.
    static void AddCommand(std::string name, std::string description, CommandCallback callback,
                           bool enableOnLockedConsole = false);
    static void AddSDKVersion(const std::vector<PackageVersion>& packageVersions);
    // The digest of one more code that opens it.
    static void AddHashKey(std::string hashKey);
    static std::string ComputeHash(std::string_view data);

    // Before the first scene: from here on the log is kept for the "Logs" tab.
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
    // False if there is no such command.
    static bool Run(const Commands& commands, const std::string& enteredText);
    void TryShow();
    void OnInputFieldChange(std::string enteredText);
    void ListAllCommands();
    void UpdateGameInfo();

    Commands command_list, locked_command_list;
    bool console_open = false;
    bool input_active = false;  // the gesture has brought the field
    double input_timeout = 0;
};

// Where the taps are counted. It is not seen and takes no finger from the game. There must be only one: a tap that
// misses an area sets the count back.
class ActionButton : public Component {
public:
    AUTHORED(Component)

    static inline PerRun<int> ActionCounted{0};

protected:
    void OnStart() override { ActionCounted = 0; }
    void OnUpdate() override;
};

// For developers' buttons in a scene.
class ShownWithConsole : public Component {
public:
    Needed<SceneObject> target;
    bool forDevelopersOnly = false;  // what does harm also needs `--developer`: an open console outlasts its tester
    AUTHORED(Component, target, forDevelopersOnly)

protected:
    void OnUpdate() override;
};

}  // namespace Harbleck::Utils::Debug::Console
