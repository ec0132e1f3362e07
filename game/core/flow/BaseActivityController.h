// What leads an activity: dress-up, naming, each minigame. All of them are left in the same way, by the back key or by
// a button that calls `ExitActivity`: the screen turns black, and the player is back in the room he came from.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/core/flow/Singleton.h"

enum class ActivityCharacterType { Unicorn, FairyGirl };

class BaseActivityController : public Singleton<BaseActivityController> {
public:
    Scenes scene = Scenes::HarbleckIntro;  // the activity's own
    ActivityCharacterType characterType = ActivityCharacterType::Unicorn;
    AUTHORED(Singleton, scene, characterType)

    // The activity of the open scene if it is of this class: `BaseActivityController::Running<DressUpController>()`.
    template <class T>
    static T* Running() {
        return dynamic_cast<T*>(Instance());
    }

    // The whole way out.
    void ExitActivity();
    // Begins the activity anew; the room to return to stays the same.
    void ReloadScene();

    // The steps of the way out, for activities that have more to do there.
    virtual void ExitGame();  // sounds; also called by the popups at the end of a game
    virtual void GoToRoom();
    virtual void LoadScene(Scenes target, bool reload);
    OPERATIONS(ExitActivity, ReloadScene, ExitGame, GoToRoom)

protected:
    void OnStart() override;
    void OnUpdate() override;

    bool noAds = false;    // what an advert would open is open; set at the start
    double startTime = 0;  // game time

private:
    Sequence Loading(Scenes target, bool reload);

    bool isLeaving = false;  // only one scene is loaded, however often somebody asks
};
