// The hand that now and then invites the player to tap an egg or a gift box. One plays at a time, and only where it is
// seen; in a scene without a HintManager none does.
#pragma once

#include "engine/draw/Animator.h"
#include "game/core/flow/Singleton.h"

enum class HintType { HintTapEgg, HintTapGift, HintOther };
enum class HintState { Disable, Enable, Destroy };

// On a child of what it points at.
class Hint : public Component {
public:
    HintType type = HintType::HintTapEgg;
    HintState state = HintState::Enable;
    float waitTime = 5;  // before the first interval begins
    float repeatInterval = 10;
    Needed<Animator> animator;
    std::string animationClip;
    AUTHORED(Component, type, state, waitTime, repeatInterval, animator, animationClip)

    // It plays as soon as its wait is over. A time of 0 leaves the authored one.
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
    float showTime = 4;  // from one hint to the next, at least
    AUTHORED(PrivateSingleton, showTime)

    // Who is told yes has the turn.
    static bool CanShowHint(const Hint& hint);
    static void ResetHintTimers(HintType type);

private:
    double busyUntil = 0;
};
