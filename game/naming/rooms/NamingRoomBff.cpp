/*
 * Seats the best friend at once when a record is loaded, and lets a new one drop in when the
 * choice changes. Both ways end in `Sit`, which sets the face and the pose.
 */
#include "game/naming/rooms/NamingRoomBff.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"

namespace PetNaming {

void NamingRoomBff::OnCreate() {
    // Every drop is measured from these values, so one that is interrupted in the air can't shift
    // the seat or shrink the friend for good.
    seat = guest->Object()->LocalPosition();
    friendScale = guest->Object()->LocalScale();
}

void NamingRoomBff::Init(const NamingData& record) {
    if (record.bff == UnicornTypes::None) return;
    guest->Init(record.bff);
    Sit(Animations::Talk);
}

Sequence NamingRoomBff::Changing(NamingData record) {
    constexpr float DROP_HEIGHT = 1.4f;
    SoundController::PlaySound(Sounds::Poof, {.x = poofParticles->Object()->Position().x});
    poofParticles->Play();

    SceneObject* figure = guest->Object();
    Tween::Cancel(figure);
    guest->Init(record.bff);
    figure->SetLocalScale(0);
    figure->SetLocalPosition(seat + Vector3(0, DROP_HEIGHT, 0));
    Tween::Scale(figure, friendScale, 0.2f, {.ease = Ease::OutSine});
    // The delay equals the time of the scaling: the friend grows in the air for 0.2 seconds, then
    // falls until 0.4. The cups rattle at 0.3, during the fall.
    Tween::MoveLocalY(figure, seat.y, 0.2f, {.ease = Ease::OutBack, .delay = 0.2f});
    Sit(Animations::Surprise);
    co_await 0.3;

    for (ClatterEffect* cup : teacups) cup->PlayEffect();
    Sit(Animations::Talk);
    SoundController::PlaySound(Sounds::AnimalConversation, {.volume = 0.2f, .x = guest->Position().x});
}

void NamingRoomBff::Sit(Animations face) {
    UnicornAnimations* animations = guest->CurrentAnimations();
    if (!animations) return;
    animations->PlayAnimation(face, true);
    animations->PlayAnimation(Animations::Sit, true, Direction::Left);
}

}  // namespace PetNaming
