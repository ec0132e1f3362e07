#include "game/pets/CoolDownTimer.h"

#include "engine/system/Clock.h"

// Overlapping cool-downs share one timer, which starts with the first of them.
void CoolDownTimer::StartTimer(SceneObject* object, std::optional<float> customTime) {
    assignedTime = customTime.value_or(time);
    timerObject = object;
}

void CoolDownTimer::Complete() {
    timerObject = nullptr;
    timer = 0;
}

void CoolDownTimer::OnUpdate() {
    if (!timerObject) return Complete();  // the object may have been destroyed during the cool-down
    timer += Clock::DeltaTime();
    if (timer >= assignedTime) Complete();
}

bool CoolDownTimer::IsCoolDownCompleteForObject(SceneObject* object) const {
    if (!timerObject || !object) return true;
    for (const ICoolsDown* cooling : timerObject->GetAll<ICoolsDown>())
        for (const ICoolsDown* wanted : object->GetAll<ICoolsDown>())
            if (cooling->CoolDownKind() == wanted->CoolDownKind()) return false;
    return true;
}
