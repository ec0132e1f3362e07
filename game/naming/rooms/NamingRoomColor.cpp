/*
 * Spreads the favourite colour over the balls and lamps of the room. The room picks a random shade
 * of the colour's gradient for each ball, while every lamp gets the same data. Loading a record
 * paints at once; a new choice fades from the colours that are currently shown.
 */
#include "game/naming/rooms/NamingRoomColor.h"

#include "engine/draw/Hsv.h"
#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"

namespace PetNaming {

void NamingRoomColor::Paint(FavoriteColor color, bool animate) {
    // Only larger balls make a sound, since all of them together would be too loud.
    constexpr float LOUD_FROM_SCALE = 2.4f;
    const FavoriteColorData* data = NamingDatabase::GetColorData(color);
    // `std::exchange` stores the new colour and returns the old one, so painting the same colour
    // again changes nothing and the balls keep their shades. A colour without data returns earlier
    // and leaves `lastColor` as it was.
    if (!data || std::exchange(lastColor, color) == color) return;
    for (ColorDisplay* display : colorDisplays) {
        const Color shade = data->brushGradient.At(Random::Shared().Float(0, 1));
        const bool isBig = display->Object()->LocalScale().x > LOUD_FROM_SCALE;
        display->SetColor(shade, Random::Shared().Float(0, 0.2f), isBig, animate);
    }
    for (LavaLamp* lamp : lavaLamps) lamp->SetColor(*data, animate);
}

// --- Balls

void ColorDisplay::SetColor(Color color, float delay, bool playSfx, bool animate) {
    Tween::Cancel(Object());
    if (!animate) return Paint(color);
    // The wobble waits for the same delay as the fade, so that both start together.
    CallLater(delay, [this, playSfx] { Wobble(playSfx); });
    const auto paint = [this](Color between) { Paint(between); };
    Tween::Value(this, sr->GetColor(), color, colorChangeTime, paint, {.ease = Ease::InSine, .delay = delay});
}

void ColorDisplay::Paint(Color color) {
    sr->SetColor(color);
    const Hsv ball = Hsv::Of(color);
    // The shadow is more saturated and much darker than the ball. A ball with saturation 0.5 and
    // value 0.8 gets a shadow with 0.8 and 0.2; the limits stop the results at 1 and 0.
    const Hsv shadow{Maths::Lerp(ball.hue, Hsv::Of(shadowTint).hue, tintPercentage),
                     std::min(ball.saturation + 0.3f, 1.f), std::max(ball.value - 0.6f, 0.f)};
    srShadow->SetColor(shadow.ToColor());
}

void ColorDisplay::Wobble(bool playSfx) {
    if (!animator) return;
    if (playSfx)
        SoundController::PlaySound(sfx, {.volume = Random::Shared().Float(0.4f, 0.8f), .x = Object()->Position().x});
    animator->Play(animName);
}

// --- Lava lamps

void LavaLamp::SetColor(const FavoriteColorData& data, bool animate) {
    // Pass only fields of the lamp as `tint`, since the tween goes on writing to it after this
    // method has returned. Each step repaints with all four current colours, so the fades can run
    // side by side.
    const auto fade = [&](Color& tint, Color to) {
        Tween::Value(this, tint, to, animate ? 1 : 0, [this, &tint](Color between) {
            tint = between;
            Paint();
        });
    };
    Tween::Cancel(Object());
    fade(bgLightColor, data.bgLightColor);
    fade(bgDarkColor, data.bgDarkColor);
    fade(bubblesLightColor, data.lavaBubbleColor);
    fade(bubblesDarkColor, data.bgDarkColor);
}

void LavaLamp::Paint() {
    SkeletonPose& pose = skeleton->Pose();
    const auto tint = [&](const std::string& name, Color light, Color dark) {
        const int slot = pose.Data().Slot(name);
        if (slot < 0) return;
        // Keeps the slot's own alpha, so that tinting doesn't undo a transparency set by the
        // skeleton.
        pose.SetSlotColor(slot, light.WithAlpha(pose.SlotColor(slot).a));
        pose.SetSlotDark(slot, dark);
    };
    tint(background, bgLightColor, bgDarkColor);
    for (const std::string& bubble : lavaBubbles) tint(bubble, bubblesLightColor, bubblesDarkColor);
}

}  // namespace PetNaming
