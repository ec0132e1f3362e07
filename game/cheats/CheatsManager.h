// A column of buttons for testers at the right edge of the screen, there only while the debug console is open. Each
// scene names its own; one of them should be ChangeCheatsState, which alone shows at first and folds the column.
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
    std::vector<Cheats> cheatsInScene;  // from the top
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
