/*
 * Puts the fans below this object into a mood with a matching sound, and lets a timer bring them
 * back to idle.
 */
#include "game/minigames/basketball/BasketballCrowd.h"

#include "engine/scene/SceneObject.h"
#include "game/core/sound/SoundController.h"

namespace Basketball {

TrackClip BasketballFanAnimations::GetAnimation(FanAnimation name, int) {
    return {name == FanAnimation::Happy ? happy : name == FanAnimation::Sad ? sad : idle, 0};
}

void BasketballCrowd::React(CrowdState mood, FanAnimation animation, const std::shared_ptr<SoundClip>& sound,
                            float volume) {
    // A second score in the same mood ends here, so it neither repeats the sound nor extends the
    // two seconds.
    if (std::exchange(state, mood) == mood) return;
    PlayFanAnimations(animation);
    SoundController::PlaySound(sound, {.volume = volume});
    // Drops the calm-down still pending from the previous mood, which would otherwise cut this one
    // short.
    StopSequences();
    CallLater(2, [this] { CalmDown(); });
}

void BasketballCrowd::CalmDown() {
    state = CrowdState::Idle;
    PlayFanAnimations(FanAnimation::Idle);
}

void BasketballCrowd::PlayFanAnimations(FanAnimation animation) {
    for (auto* fan : Object()->GetAllInChildren<BasketballFanAnimations>()) fan->PlayAnimation(animation, true);
}

}  // namespace Basketball
