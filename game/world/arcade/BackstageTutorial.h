// The lesson during the first visit: it shows how to call friends into this room. The pet that has arrived thinks of
// another one, and a hand points to the shop and then to that pet. This happens twice. Then all of them dance, and a
// new egg appears.
//
// Nothing is saved before the end, so an interrupted lesson restarts at the next visit.
#pragma once

#include "game/core/widgets/HintHand.h"
#include "game/world/arcade/ArcadeRoomExit.h"

class BackstageTutorial : public Component {
public:
    Needed<ArcadeRoomExit> exit;
    Needed<SceneObject> animalMoveTarget1;                      // where the pet walks after its arrival
    Needed<SceneObject> hintHandInitSpawn, hintHandTargetShop;  // start and end of the hand's slide to the shop
    float step1WaitTime = 1;                                    // seconds before the hand appears
    Needed<HintHand> hintHand;
    bool testModeOn = false;  // for tests: runs at every visit, always with the same two friends
    AUTHORED(Component, exit, animalMoveTarget1, hintHandInitSpawn, hintHandTargetShop, step1WaitTime, hintHand,
             testModeOn)

    void BeginTutorial(UnicornTypes type, std::function<void()> onComplete);
    Event<> OnComplete;

    // Two other grown pets, or fewer if the player doesn't have more.
    static std::vector<UnicornTypes> TrySetTutorialZumbles(UnicornTypes arriving);

private:
    Sequence Teaching(UnicornTypes arriving);
    Sequence Fetching(UnicornTypes type, Vector3 position, float thinkTime);
    Sequence PointingAtShop();
    void PointAt(Ref<SceneObject> icon);
    void EndTutorial();

    // For waiting for one event at a time: pass `Signal()` as its callback, then `co_await Signalled()`.
    std::function<void()> Signal();
    Until Signalled();

    std::vector<Ref<BaseAnimalBehaviour>> tutorialZumbles;  // the first one is the pet that has arrived
    bool isSignalled = false;
};
