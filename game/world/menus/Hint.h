// A hand that occasionally invites the player to tap an egg or a gift box. Only one hint plays at a time, and only if
// its object is on the screen. Without a `HintManager` in the scene, there are no hints.
#pragma once

#include "engine/draw/Animator.h"
#include "game/core/flow/Singleton.h"

enum class HintType { HintTapEgg, HintTapGift, HintOther };
enum class HintState { Disable, Enable, Destroy };

// Shows a hand that invites the player to tap the parent of this object.
class Hint : public Component {
public:
    HintType type = HintType::HintTapEgg;
    HintState state = HintState::Enable;
    float waitTime = 5;  // seconds before the first hint; `ResetWaitTimer` starts them again
    float repeatInterval = 10;
    Needed<Animator> animator;
    std::string animationClip;
    AUTHORED(Component, type, state, waitTime, repeatInterval, animator, animationClip)

    // The first hint plays as soon as the wait is over. If `interval` or `wait` is 0, the value of the scene file is
    // used.
    void Init(HintType newType, float interval, float wait);
    void Enable() { state = HintState::Enable; }
    void Disable() { state = HintState::Disable; }
    void ResetWaitTimer() { waitTimer = 0; }
    void ResetRepeatTimer();
    void DestroyHint();
    OPERATIONS(Enable, Disable, ResetWaitTimer, ResetRepeatTimer, DestroyHint)

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override { EndTap(); }

private:
    void EndTap();

    float waitTimer = 0, repeatIntervalTimer = 0, finalRepeatInterval = 10;
};

class HintManager : public PrivateSingleton<HintManager> {
public:
    float showTime = 4;  // shortest time between the starts of two hints, in seconds
    AUTHORED(PrivateSingleton, showTime)

    // Returns true if this hint may play now. All other hints then have to wait.
    static bool CanShowHint(const Hint& hint);
    static void ResetHintTimers(HintType type);

private:
    double busyUntil = 0;
};
