/*
 * Moves bars towards their value over several frames. GlidingBar does the smoothing and passes
 * each step to Show, which the derived bars implement; the particle bar adds an effect at its tip.
 */
#include "game/core/widgets/ProgressBars.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"

void ProgressBarWithParticles::OnCreate() {
    ProgressBar::OnCreate();
    initPos = lerpFrom->LocalPosition();
    targetPos = lerpTo->LocalPosition();
    targetPs->Object()->SetLocalPosition(initPos);
}

void ProgressBarWithParticles::OnUpdate() {
    if (isChanged && value > 0) {
        targetPs->Play();
        isPlayingParticles = true;
        curTime = 0;
        targetPs->Object()->SetLocalPosition(Maths::Lerp(initPos, targetPos, value));
    } else if (isPlayingParticles && (value == 0 || (curTime += Clock::DeltaTime()) >= PARTICLE_IDLE_TIME)) {
        isPlayingParticles = false;
        targetPs->Stop();
    }
    ProgressBar::OnUpdate();
}

void GlidingBar::SetFraction(float target) {
    targetFrac = std::clamp(target, 0.f, 1.f);
    isUpdating = true;
}
void GlidingBar::OnUpdate() {
    if (!isUpdating) return;
    currentFrac = Maths::SmoothDamp(currentFrac, targetFrac, currentVelocity, 1 / fillSpeed, Clock::DeltaTime());
    Show(currentFrac);
    // The speed decides, not the distance, so updates end once the bar has come to rest.
    if (std::abs(currentVelocity) <= FILL_SPEED_STOP) isUpdating = false;
}

void GenericProgressBar::Show(float fraction) {
    Vector3 full = initMaskLocalPos;
    full.x = maskTargetLocalX;
    // Only x changes: from -2 to 0, a fraction of 0.25 gives -1.5.
    mask->SetLocalPosition(Maths::Lerp(initMaskLocalPos, full, fraction));
}
