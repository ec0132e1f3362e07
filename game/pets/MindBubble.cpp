/*
 * Opens a bubble over a character, keeps it up and closes it again. The Show functions and Hide
 * only set the type, the picture and `isShowing`; OnUpdate then lets the size follow smoothly. The
 * type decides whether the bubble pulsates or bobs, takes touches and closes by itself. It must be
 * set before the picture, because SetImage places the icon of a ZumbleHint higher.
 */
#include "game/pets/MindBubble.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/Surroundings.h"

namespace {
constexpr float FLOAT_SIZE = 0.03f, FLOAT_VELOCITY = 5;
constexpr float CONST_MAX_SIZE = 90;  // icons are scaled so that their longer side has this many pixels
}  // namespace

void MindBubble::OnCreate() {
    initLocalPos = Object()->LocalPosition();
    if (iconPlaceholder) initPlaceholderLocalPos = iconPlaceholder->Object()->LocalPosition();
    // The bubble must start closed and untouchable here, since OnUpdate does nothing before the
    // first Show.
    Object()->SetLocalScale(0);
    if (auto* area = Get<TouchShape>()) area->SetOn(false);
}

void MindBubble::SetBubbleType(MindBubbleState state) {
    using enum MindBubbleState;
    if (state == BabyEat) bubleType = MindBubbleType::Feed;
    if (state == AdultEat || state == Boombox) bubleType = MindBubbleType::AdultFeed;
    if (state == Growup) bubleType = MindBubbleType::GrowUp;
    if (state == Love || state == Heart || state == Happy) bubleType = MindBubbleType::Communicate;
}

void MindBubble::Begin(float time) {
    displayTimer = 0;
    customTime = time == 0 ? displayTime : time;
    isShowing = true;
}

void MindBubble::Show(MindBubbleState state, float time, bool postcard) {
    SetBubbleType(state);
    Begin(time);
    // The list of icons may be shorter than the enum; a state beyond its end has no icon.
    const auto icon = size_t(state) < icons.size() ? icons[size_t(state)] : nullptr;
    // A wish for music or food shows the boombox or food that the player currently has.
    if (state == MindBubbleState::Boombox && Surroundings::BoomboxAtHand())
        SetImage(Surroundings::BoomboxAtHand());
    else if (state == MindBubbleState::AdultEat && Surroundings::FoodAtHand())
        SetImage(Surroundings::FoodAtHand());
    else if (state == MindBubbleState::BabyEat)
        SetImage(icon, 1);  // the milk's image already has the right size
    else
        SetImage(icon);
    if (iconPlaceholder) iconPlaceholder->Object()->SetShown(!postcard);
    if (goPostcard) goPostcard->SetShown(postcard);
    if (goPostcard && postcard) SoundController::PlaySound(Sounds::AnimalYaaYY);
}

void MindBubble::ShowRandomEmoji(float time) {
    bubleType = MindBubbleType::Communicate;
    Begin(time);
    if (!communicateIcons.empty()) SetImage(communicateIcons[Random::Shared().Int(0, int(communicateIcons.size()))]);
}

void MindBubble::ShowCustom(std::shared_ptr<Artwork> picture, float time) {
    bubleType = MindBubbleType::ZumbleHint;
    Begin(time);
    SetImage(picture);
}

void MindBubble::Hide() {
    isShowing = false;
    displayTimer = 0;
}

void MindBubble::SetImage(const std::shared_ptr<Artwork>& picture) {
    // A picture of 180 x 60 gets the scale 90 / 180 = 0.5 and appears as 90 x 30. Null leaves the
    // previous picture in place.
    if (picture) SetImage(picture, CONST_MAX_SIZE / std::max(picture->Width(), picture->Height()));
}

void MindBubble::SetImage(const std::shared_ptr<Artwork>& picture, float size) {
    if (!iconPlaceholder) return;
    iconPlaceholder->SetPicture(picture);
    SceneObject* icon = iconPlaceholder->Object();
    icon->SetLocalScale({size, size, 1});
    const float lift = bubleType == MindBubbleType::ZumbleHint ? 0.1f : 0;
    icon->SetLocalPosition(initPlaceholderLocalPos + Vector3(0, lift, 0));
}

void MindBubble::OnUpdate() {
    if (!isShowing && scale == 0) return;
    const float seconds = Clock::DeltaTime(), time = float(Clock::Time());
    const bool isHint = isShowing && bubleType == MindBubbleType::ZumbleHint;
    const bool asksToGrow = isShowing && bubleType == MindBubbleType::GrowUp;
    float target = isShowing ? maxScale : 0;
    // With the default values the target swings between 1.75 and 2.25, about once in 1.6 s.
    if (asksToGrow) target += pulsateScale * std::sin(time * pulsateFrequency);
    scale = Maths::SmoothDamp(scale, target, scaleVelocity, smoothTime, seconds);
    // SmoothDamp only creeps towards 0. The exact 0 is needed for the early return above, which
    // ends the updates of a closed bubble.
    if (!isShowing && scale < 1e-3f) scale = 0;
    Object()->SetLocalScale(scale);

    // Without a hint the target is the initial height, so a bubble that was bobbing settles back
    // to it.
    const float height = initLocalPos.y + (isHint ? FLOAT_SIZE * std::sin(time * FLOAT_VELOCITY) : 0);
    Vector3 position = Object()->LocalPosition();
    position.y = Maths::SmoothDamp(position.y, height, floatVelocity, smoothTime, seconds);
    Object()->SetLocalPosition(position);
    const bool takesMilk = isShowing && bubleType == MindBubbleType::Feed;
    // `isShowing` is part of all three conditions, so a bubble that is still shrinking no longer
    // takes touches.
    if (auto* area = Get<TouchShape>()) area->SetOn(isHint || asksToGrow || takesMilk);

    // The other types ignore `customTime`: they stay until Hide is called or another bubble
    // replaces them.
    const bool endsByItself = bubleType == MindBubbleType::AdultFeed || bubleType == MindBubbleType::Communicate;
    displayTimer += seconds;
    if (isShowing && endsByItself && displayTimer >= customTime) Hide();
}

void MindBubble::OnTouch(const TouchRef& touch) {
    // Without a parent, or with one that isn't touchable, the touch has no effect.
    if (auto* touchable = dynamic_cast<ITouchable*>(parentTouchable.Get())) touchable->OnTouch(touch);
}
