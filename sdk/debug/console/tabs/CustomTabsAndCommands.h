// An example to copy: how a package adds a tab and a command to the debug console. The game doesn't use it.
#pragma once

#include "sdk/core/VemraLogger.h"
#include "sdk/debug/console/DebugConsole.h"

namespace Harbleck::Base::Samples {

class CustomTabsAndCommands : public Component {
public:
    Needed<SceneObject> tab;
    AUTHORED(Component, tab)

protected:
    void OnStart() override {
        using Utils::Debug::Console::DebugConsole;
        DebugConsole::AddTab("TAB_NAME", *tab);
        DebugConsole::AddCommand("cmd_name", "Changes some variable", ChangeValue, false);
    }

private:
    static void ChangeValue(const std::string& enteredText) {
        if (std::ranges::count(enteredText, ' ') != 1) return VemraLogger::Log("This command uses 1 argument");
        // Example code: use the command's argument here.
    }
};

}  // namespace Harbleck::Base::Samples
