/*
 * Runs the fall of the boombox as one timed sequence and shows its type as an icon.
 * `InitRandomReward` has to come first, since it sets the type and hides the object that
 * `ShowReward` shows again.
 */
#include "game/dance/floor/DanceFloorBoomboxReward.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/core/sound/MusicController.h"

void DanceFloorBoomboxReward::InitRandomReward() {
    anim->SetBoomboxType(GetRandomBoombox());
    Object()->Hide();
}

void DanceFloorBoomboxReward::ShowReward(std::function<void()> onBoomboxLanded, std::function<void()> onBoomboxPlay) {
    Object()->Show();
    Start(Falling(std::move(onBoomboxLanded), std::move(onBoomboxPlay)));
}

// The callbacks are taken by value because the sequence goes on long after `ShowReward` has
// returned.
Sequence DanceFloorBoomboxReward::Falling(std::function<void()> onBoomboxLanded, std::function<void()> onBoomboxPlay) {
    constexpr float FALL_HEIGHT = 15;
    Object()->SetPosition(targetPos + Vector3(0, FALL_HEIGHT, 0));
    Object()->SetLocalScale(targetScale);
    co_await appearDelay;

    // The music stops as the fall begins, and the boombox stays off until it has landed and
    // `hoverTime` has passed.
    MusicController::PlaySoundtrack(Track::None);
    SoundController::PlaySound(appearSound);
    anim->PlayAnimation(BoomboxAnimation::Off, true, 0);
    Tween::Move(Object(), targetPos, moveTime, {.ease = Ease::OutBounce});
    co_await moveTime;

    onBoomboxLanded();
    Tween::Alpha(lightRays, 0, hoverTime, {.ease = Ease::InSine});
    co_await hoverTime;

    lightRays->Object()->Hide();
    anim->PlayAnimation(BoomboxAnimation::On, true, 0);
    onBoomboxPlay();
}

// --- The icon

void DanceFloorBoomboxIcon::SetBoomboxImage(BoomboxType type) {
    const auto picture = OfBoombox(type, flowerBoombox, fluffyBoombox, unicornBoombox);
    if (!picture) return Log::Error("Sprite for boombox " + std::string(NameOf(type)) + " not defined.");
    img1->SetPicture(picture);
    img2->SetPicture(picture);
}

void DanceFloorBoomboxIcon::ScaleTo(Vector3 scale, float seconds) {
    // `Appear` and `Hide` can follow each other quickly, so the earlier scaling is stopped before
    // the new one starts from the current size.
    Tween::Cancel(Object());
    Tween::Scale(Object(), scale, seconds, {.ease = Ease::InSine});
}
