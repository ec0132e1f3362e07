/*
 * Animates items in two ways: floating is left to tweens that start on creation and run until
 * `CancelFloating`, while the coin's pictures and the flying items advance in `OnUpdate` by the
 * time since the last frame.
 */
#include "game/minigames/jumper/JumperItems.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"

namespace Jumper {

static constexpr float ANIMATE_SPEED = 10;  // frames of the coin's animation per second

void JumperFloatingItem::OnCreate() {
    if (isFloating) Float();
}

void JumperFloatingItem::Float() {
    const TweenOptions forEver{.ease = Ease::InOutSine, .rounds = -1, .thereAndBack = true};
    // The duration covers the way up and back, so a `floatSpeed` of 2 gives 4 seconds.
    Tween::MoveLocalY(sr->Object(), sr->Object()->LocalPosition().y + 0.2f, 2 * floatSpeed, forEver);
    if (srShadow) Tween::Alpha(srShadow, std::max(0.f, srShadow->GetColor().a - 0.2f), 2 * floatSpeed, forEver);
}

void JumperFloatingItem::CancelFloating(bool hideSprites) {
    for (Sprite* sprite : {sr.Get(), srShadow.Get()}) {
        if (!sprite) continue;
        Tween::Cancel(sprite->Object());
        sprite->SetOn(!hideSprites);
    }
}

void JumperCoinV2::OnCreate() {
    JumperFloatingItem::OnCreate();
    IncreaseIndex();
}

void JumperCoinV2::IncreaseIndex() {
    // Wraps to 0 after the last picture, and also if the list is empty or has one picture.
    if (++currentSpriteIndex >= coinSprites.size()) currentSpriteIndex = 0;
}

void JumperCoinV2::OnUpdate() {
    currentTime += Clock::DeltaTime();
    // Changes the picture at most once per frame, after at least 0.1 seconds.
    if (currentTime < 1 / ANIMATE_SPEED || coinSprites.empty()) return;
    currentTime = 0;
    sr->SetPicture(coinSprites[currentSpriteIndex]);
    IncreaseIndex();
}

void JumperFlyingItem::OnUpdate() {
    Object()->SetLocalPosition(Object()->LocalPosition() + speed * Clock::DeltaTime());
}

}  // namespace Jumper
