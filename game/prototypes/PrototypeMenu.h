// The menu of the prototype games, which have no entrance in the rooms. With `--developer`, the welcome screen has a
// button that opens this menu.
#pragma once

#include "game/core/popups/BackgroundOverlay.h"
#include "game/core/sound/MusicController.h"
#include "game/core/widgets/AnimatableButton.h"

inline constexpr std::string_view PROTOTYPE_MENU = "PrototypeMenu";  // name of the scene

// The buttons of the menu. Most of them have the name of the scene that they open.
// clang-format off
enum class MGPrototypesActions {
    DancingV2, DancingV3, DancingV4, DancingV5, ClearData,
    FlyingPrototype, HillRunner, SequenceGame, CatchTheFigure, MG_BOUNCYBALLZ, FightGame,
    DancingLevels,
};
// clang-format on

struct MGTarget {
    Needed<AnimatableButton> btn;
    MGPrototypesActions targetAction = MGPrototypesActions::DancingV2;
    RECORD(btn, targetAction)
};

// Shows the button of a game only if its scene exists. The button that erases all saved data is only shown to
// developers.
class MGScreenController : public Component {
public:
    std::vector<MGTarget> targets;
    Needed<BackgroundOverlay> overlay;
    AUTHORED(Component, targets, overlay)

    void PerformAction(const MGTarget& target);
    void GoToWelcomeScreen();
    OPERATIONS(GoToWelcomeScreen)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void Open(std::string sceneName);

    bool isLoading = false;
};

// For prototypes without a minigame controller: fades the scene in, plays the music, and returns to the menu when the
// player presses the back key.
class PrototypeScene : public Component {
public:
    Track music = Track::Jumper;
    AUTHORED(Component, music)

    void GoToMenu();
    OPERATIONS(GoToMenu)

protected:
    void OnStart() override;
    void OnUpdate() override;
};
