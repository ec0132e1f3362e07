/*
 * Decides when each hint plays its hand. A hint first counts its wait and then its repeat
 * interval, and asks `HintManager` for permission when both are over. The manager shares one busy
 * time among all hints, and a hint that plays restarts the interval of every hint of its type.
 */
#include "game/world/menus/Hint.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/touch/InputManager.h"
#include "game/core/widgets/HintHand.h"
#include "game/world/World.h"

// Changes the interval by up to two seconds, so that several hints don't play in step.
static float Jittered(float interval) {
    return interval + float(Random::Shared().Int(-2, 2));
}

void Hint::OnStart() {
    finalRepeatInterval = Jittered(repeatInterval);
}

void Hint::Init(HintType newType, float interval, float wait) {
    if (interval != 0) finalRepeatInterval = Jittered(interval);
    if (wait != 0) waitTime = wait;
    type = newType;
    repeatIntervalTimer = repeatInterval;
}

void Hint::ResetRepeatTimer() {
    repeatIntervalTimer = 0;
    finalRepeatInterval = Jittered(repeatInterval);
}

void Hint::DestroyHint() {
    state = HintState::Destroy;
    Destroy();
}

// No hints while touches are disabled, or while a tutorial shows its own hand.
static bool MayShowHand() {
    return InputManager::IsInputEnabled() && std::ranges::none_of(Scene::FindAll<HintHand>(), &HintHand::IsPresent);
}

void Hint::EndTap() {
    animator->SetOn(false);
    for (SceneObject* hand : Object()->Children()) hand->Hide();
}

void Hint::OnUpdate() {
    // Both timers stand still meanwhile, since they advance only below.
    if (!MayShowHand()) return EndTap();
    if (state != HintState::Enable || type == HintType::HintOther) return;
    // Once over, the wait stays over until `ResetWaitTimer` is called.
    if ((waitTimer += Clock::DeltaTime()) < waitTime) return;
    // With a `repeatInterval` of 10, the limit lies between 8 and 12 seconds.
    if ((repeatIntervalTimer += Clock::DeltaTime()) < finalRepeatInterval) return;
    // A refused hint waits a whole interval again instead of asking in each frame.
    if (!HintManager::CanShowHint(*this)) return ResetRepeatTimer();
    animator->SetOn(true);
    animator->Play(animationClip);
    HintManager::ResetHintTimers(type);
}

bool HintManager::CanShowHint(const Hint& hint) {
    HintManager* manager = Instance();
    const SceneObject* target = hint.Object()->Parent();
    if (!manager || Clock::Time() < manager->busyUntil || !target || !World::ObjectIsInCameraView(*target))
        return false;
    // Asking also reserves the time: after a yes at 20 seconds with a `showTime` of 4, every hint
    // is refused until 24.
    manager->busyUntil = Clock::Time() + manager->showTime;
    return true;
}

void HintManager::ResetHintTimers(HintType type) {
    for (Hint* hint : Scene::FindAll<Hint>())
        if (hint->type == type) hint->ResetRepeatTimer();
}
