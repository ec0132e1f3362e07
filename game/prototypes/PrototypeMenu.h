// The menu of the games that no door leads to, and the ways there and back. With `--developer` the welcome screen has a
// button for it.
#pragma once

#include "game/core/popups/BackgroundOverlay.h"
#include "game/core/sound/MusicController.h"
#include "game/core/widgets/AnimatableButton.h"

inline constexpr std::string_view PROTOTYPE_MENU = "PrototypeMenu";  // the scene

// All but ClearData are named like the scene that they open; DancingV2 is the dance battle.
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

// A game's button is there as soon as its scene is; the one that erases everything only for developers.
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

// For a game that has no minigame frame to do this: opens the curtain, plays music, and lets the back key lead to the
// menu.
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
