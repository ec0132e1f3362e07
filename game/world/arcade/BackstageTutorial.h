// The lesson of the first visit: how friends are fetched into this room. The pet that came down thinks of another one,
// a hand leads to the shop and there to that pet; then the same once more. All of them dance, and a new egg appears.
//
// It saves nothing before its end, so a lesson that was quit begins anew at the next visit.
#pragma once

#include "game/core/widgets/HintHand.h"
#include "game/world/arcade/ArcadeRoomExit.h"

class BackstageTutorial : public Component {
public:
    Needed<ArcadeRoomExit> exit;
    Needed<SceneObject> animalMoveTarget1;                      // where the pet walks from the lift
    Needed<SceneObject> hintHandInitSpawn, hintHandTargetShop;  // the hand's way to the shop button
    float step1WaitTime = 1;                                    // seconds the pet thinks before the hand comes
    Needed<HintHand> hintHand;
    bool testModeOn = false;  // at every visit, and always with the same two friends
    AUTHORED(Component, exit, animalMoveTarget1, hintHandInitSpawn, hintHandTargetShop, step1WaitTime, hintHand,
             testModeOn)

    void BeginTutorial(UnicornTypes type, std::function<void()> onComplete);
    Event<> OnComplete;

    // Two different grown pets beside the one that arrives; fewer if the player has no more.
    static std::vector<UnicornTypes> TrySetTutorialZumbles(UnicornTypes arriving);

private:
    Sequence Teaching(UnicornTypes arriving);
    Sequence Fetching(UnicornTypes type, Vector3 place, float thinkTime);
    Sequence PointingAtShop();
    void PointAt(Ref<SceneObject> icon);
    void EndTutorial();

    // One thing at a time is waited for: `Signal()` is the callback that ends `co_await Signalled()`.
    std::function<void()> Signal();
    Until Signalled();

    std::vector<Ref<BaseAnimalBehaviour>> tutorialZumbles;  // the one that arrived stands first
    bool isSignalled = false;
};
