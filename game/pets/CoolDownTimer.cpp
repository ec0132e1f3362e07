#include "game/pets/CoolDownTimer.h"

#include "engine/system/Clock.h"

// The time counted so far stays: a new cool-down within an old one ends the sooner.
void CoolDownTimer::StartTimer(SceneObject* object, std::optional<float> customTime) {
    assignedTime = customTime.value_or(time);
    timerObject = object;
}

void CoolDownTimer::Complete() {
    timerObject = nullptr;
    timer = 0;
}

void CoolDownTimer::OnUpdate() {
    if (!timerObject) return Complete();  // or it was destroyed meanwhile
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
