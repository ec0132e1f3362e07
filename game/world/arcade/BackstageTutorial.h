// The tutorial during the first visit to the arcade room. It teaches the player to call pets into the room: a thought
// bubble shows a pet, and a hand points to the shop, where the player must choose this pet. At the end, a new egg
// appears.
//
// Nothing is saved before the end, so an interrupted tutorial restarts at the next visit.
#pragma once

#include "game/core/widgets/HintHand.h"
#include "game/world/arcade/ArcadeRoomExit.h"

class BackstageTutorial : public Component {
public:
    Needed<ArcadeRoomExit> exit;
    Needed<SceneObject> animalMoveTarget1;                      // where the pet walks after its arrival
    Needed<SceneObject> hintHandInitSpawn, hintHandTargetShop;  // start and end of the hand's slide to the shop
    float step1WaitTime = 1;                                    // seconds before the hint hand appears
    Needed<HintHand> hintHand;
    bool testModeOn = false;  // for tests: runs the tutorial at every visit
    AUTHORED(Component, exit, animalMoveTarget1, hintHandInitSpawn, hintHandTargetShop, step1WaitTime, hintHand,
             testModeOn)

    void BeginTutorial(UnicornTypes type, std::function<void()> onComplete);
    Event<> OnComplete;

    // Chooses up to two grown pets that the player will call into the room during the tutorial.
    static std::vector<UnicornTypes> TrySetTutorialZumbles(UnicornTypes arriving);

private:
    Sequence Teaching(UnicornTypes arriving);
    Sequence Fetching(UnicornTypes type, Vector3 position, float thinkTime);
    Sequence PointingAtShop();
    void PointAt(Ref<SceneObject> icon);
    void EndTutorial();

    // To wait for a callback, pass `Signal()` as the callback, then `co_await Signalled()`. Wait for one callback at a
    // time.
    std::function<void()> Signal();
    Until Signalled();

    std::vector<Ref<BaseAnimalBehaviour>> tutorialZumbles;  // the pets in the room, in the order of their arrival
    bool isSignalled = false;
};
