// A column of cheat buttons for testers at the right edge of the screen, visible only while the testers' console is
// open. At first, only the button that shows the others is visible.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

// clang-format off
enum class Cheats {
    FreeAnimals, UnlockAllToys, SkipTimers, Add20Coins, ToggleUI, GetBoombox, ChangeCheatsState, AddTune, SpawnTrash,
    ClearTrash,
};
// clang-format on

class CheatsManager : public Component {
public:
    // The testers' buttons, from top to bottom. Must contain `ChangeCheatsState`, else testers can't hide the buttons
    // again.
    std::vector<Cheats> cheatsInScene;
    AUTHORED(Component, cheatsInScene)

protected:
    void OnUpdate() override;

private:
    struct CheatHandle {
        std::string name;
        std::function<void()> OnClick;
    };

    CheatHandle HandleOf(Cheats cheat);
    void Draw(Cheats cheat, size_t slot);

    bool cheatsEnabled = false;
};
