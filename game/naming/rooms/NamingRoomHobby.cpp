/*
 * Shows the hobby on a screen with two images, the current one and the new one that the mask
 * uncovers. A change lights the screen, wipes, hands the new picture to the first image and dims
 * the screen again.
 */
#include "game/naming/rooms/NamingRoomHobby.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"
#include "game/naming/NamingDatabase.h"

namespace PetNaming {

void NamingRoomHobby::OnCreate() {
    initMaskPos = mask->LocalPosition();
    hobbySr2->SetColor(hobbyColor.on);
    Light(false, 0);
}

void NamingRoomHobby::Init(const NamingData& record) {
    hobbySr1->SetPicture(NamingDatabase::GetHobbyIconSprite(record.hobby));
    hobbySr2->SetPicture(hobbySr1->Picture());
}

Sequence NamingRoomHobby::Changing(NamingData record) {
    constexpr float LIGHT_TIME = 0.1f, WIPE_TIME = 1, WIPE_WAY = 3;
    Light(true, LIGHT_TIME);
    co_await LIGHT_TIME;

    // An interrupted wipe may have left the mask halfway down. It must be back up before the
    // second image changes, or part of the new picture would show too early.
    RaiseMask();
    hobbySr2->SetPicture(NamingDatabase::GetHobbyIconSprite(record.hobby));
    SoundController::PlaySound(sfx, {.volume = 0.5f, .x = mask->Position().x});
    Tween::MoveLocalY(mask, initMaskPos.y - WIPE_WAY, WIPE_TIME);
    co_await WIPE_TIME;

    // The first image must have the new picture before the mask goes up, or the old hobby would
    // reappear.
    hobbySr1->SetPicture(hobbySr2->Picture());
    RaiseMask();
    co_await 0.3;
    Light(false, LIGHT_TIME);
}

void NamingRoomHobby::Light(bool on, float time) {
    const auto fade = [&](Sprite& sprite, const OnOffColor& color) {
        Tween::Cancel(sprite.Object());
        Tween::Tint(&sprite, on ? color.on : color.off, time);
    };
    fade(*hobbySr1, hobbyColor);
    fade(*displaySr, displayColor);
}

void NamingRoomHobby::RaiseMask() {
    Tween::Cancel(mask);
    mask->SetLocalPosition(initMaskPos);
}

}  // namespace PetNaming
