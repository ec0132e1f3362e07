// One day of the journey. The child repeatedly looks at the room and takes one small step of the most important chore.
// It doesn't plan any further ahead, so unexpected events can't confuse it. The day ends when there is nothing left to
// do, or after 20 minutes.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/core/save/PlayerDataManager.h"
#include "trials/Child.h"
#include "trials/journey/Diary.h"

namespace Journey {

class Day {
public:
    Day(Child& child, Diary& diary) : child(child), diary(diary) {}

    // Plays one of the simulated player's days, beginning with the splash screen.
    void Play();

private:
    // A chore in a room. `step` does a small part of it, or returns false if there is nothing to do.
    struct Chore {
        const char* name;
        bool (Day::*step)();
    };
    static const Chore CHORES[];

    void AdmireTheWelcome();
    // Does one chore and returns its name; null if there was nothing to do.
    const char* DoAChore();
    // Saves a screenshot with this name and a diary entry, unless the journey already has this screenshot.
    void Remember(const std::string& picture);

    // --- Chores inside the rooms (Home.cpp)
    bool FollowTheLesson();
    bool ClosePopup();
    bool EndTheDance();
    bool WatchAShow();
    bool OpenBoxes();
    bool RaiseTheYoung();
    bool TakeDailyGift();
    bool BuyAnEgg();
    bool Match();
    bool FeedAPet();
    bool TryAToy();
    bool TidyUp();
    bool WaitForTheYoung();

    // --- Chores that lead out of a room (Outings.cpp)
    void PlayActivity();
    bool TryAnActivity();
    bool WinAToy();
    bool WinTrophies();
    bool HuntTunes();
    bool BuyArcadeToys();
    bool TakeTheLift();
    bool IsNew(Scenes scene) const { return !diary.HasBeenIn(Scene::NameOf(int(scene))); }
    void CarryInto(SceneObject& door);
    void SeatDancers();
    void PlayForATune(SceneObject& locked);
    void AwaitDeparture(double seconds);

    Child& child;
    Diary& diary;
    bool hasFed = false;
};

}  // namespace Journey
