// Base class for the controllers of activities such as dressing up, naming and the minigames. The player leaves every
// activity in the same way: the back key or a button calls `ExitActivity`, the screen fades to black, and the last room
// is loaded.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/core/flow/Singleton.h"

enum class ActivityCharacterType { Unicorn, FairyGirl };

class BaseActivityController : public Singleton<BaseActivityController> {
public:
    Scenes scene = Scenes::HarbleckIntro;  // the scene that contains this activity
    ActivityCharacterType characterType = ActivityCharacterType::Unicorn;
    AUTHORED(Singleton, scene, characterType)

    // Returns the current scene's activity if it is of class T, otherwise null:
    // `BaseActivityController::Running<DressUpController>()`.
    template <class T>
    static T* Running() {
        return dynamic_cast<T*>(Instance());
    }

    // Leaves the activity: calls `ExitGame`, fades to black, and calls `GoToRoom`.
    void ExitActivity();
    // Restarts the activity. When the player leaves the restarted activity, the room from which the player first came
    // is loaded.
    void ReloadScene();

    // Called when the player leaves the activity, also by the home buttons of a minigame's popups. Plays a click sound
    // and starts the room's music.
    virtual void ExitGame();
    virtual void GoToRoom();
    virtual void LoadScene(Scenes target, bool reload);
    OPERATIONS(ExitActivity, ReloadScene, ExitGame, GoToRoom)

protected:
    void OnStart() override;
    void OnUpdate() override;

    bool noAds = false;
    double startTime = 0;  // game time at which the activity started, in seconds

private:
    bool isLeaving = false;  // true once the player has left; prevents a second tap from loading another scene
};
