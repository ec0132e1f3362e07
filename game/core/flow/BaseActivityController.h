// Base class of the controllers of activities: dress-up, naming, every minigame. All of them are left in the same way,
// by the back key or by a button that calls `ExitActivity`: the screen fades to black, and the player returns to the
// last room.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/core/flow/Singleton.h"

enum class ActivityCharacterType { Unicorn, FairyGirl };

class BaseActivityController : public Singleton<BaseActivityController> {
public:
    Scenes scene = Scenes::HarbleckIntro;  // the scene of the activity
    ActivityCharacterType characterType = ActivityCharacterType::Unicorn;
    AUTHORED(Singleton, scene, characterType)

    // The activity of the current scene if it belongs to this class:
    // `BaseActivityController::Running<DressUpController>()`.
    template <class T>
    static T* Running() {
        return dynamic_cast<T*>(Instance());
    }

    // Leaves the activity: calls `ExitGame`, fades to black, and calls `GoToRoom`.
    void ExitActivity();
    // Restarts the activity. The player will still return to the same room.
    void ReloadScene();

    // The steps of leaving, for activities that need to do more. `ExitGame` plays a click and the room's music, and is
    // also called by the popups at the end of a game.
    virtual void ExitGame();
    virtual void GoToRoom();
    virtual void LoadScene(Scenes target, bool reload);
    OPERATIONS(ExitActivity, ReloadScene, ExitGame, GoToRoom)

protected:
    void OnStart() override;
    void OnUpdate() override;

    bool noAds = false;    // whether items that an advert would unlock are open; always true after `OnStart`
    double startTime = 0;  // in game time

private:
    Sequence Loading(Scenes target, bool reload);

    bool isLeaving = false;  // prevents loading a second scene if the player taps again
};
