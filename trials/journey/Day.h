// One day of the journey. Again and again the child looks round and does a small step of the most pressing thing; it
// keeps no plan, so nothing that the game does in between can put it out. With nothing left to do it goes to bed.
#pragma once

#include "game/core/flow/Scenes.h"
#include "game/core/save/PlayerDataManager.h"
#include "trials/Child.h"
#include "trials/journey/Diary.h"

namespace Journey {

class Day {
public:
    Day(Child& child, Diary& diary) : child(child), diary(diary) {}

    // From the splash on.
    void Play();

private:
    // What there is to do in a room. Each answers false, at once, if it is not due.
    struct Chore {
        const char* name;
        bool (Day::*step)();
    };
    static const Chore CHORES[];

    void AdmireTheWelcome();
    // The name of what it did; none if all is done.
    const char* DoAChore();
    // Into the album and the diary, the first time only.
    void Remember(const std::string& picture);

    // --- At home (Home.cpp)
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

    // --- Going out (Outings.cpp)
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
