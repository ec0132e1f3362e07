/*
 * Implements what the rooms share: changing the displayed value after a delay, hiding the scenery,
 * and moving along x. A new change first stops the sequences of the previous one, so the
 * subclasses' `Changing` must cope with being cut off at any wait.
 */
#include "game/naming/rooms/NamingRoom.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Canvas.h"

namespace PetNaming {

void NamingRoom::PlayEffect(const NamingData& record, float delay) {
    StopSequences();
    Start(ChangingAfter(record, delay));
}

// Takes the record by value, because the sequence goes on after `PlayEffect` has returned and the
// caller's record may be gone.
Sequence NamingRoom::ChangingAfter(NamingData record, float delay) {
    co_await delay;
    co_await Changing(record);
}

void NamingRoom::SetInView(bool inView) {
    if (inView == scenery->IsShownItself()) return;
    scenery->SetShown(inView);
    if (inView) OnComingIntoView();
}

// Leaves `TargetX` alone, so that a dragged room still knows where to return.
void NamingRoom::ChangePosition(float x) {
    Tween::Cancel(move);
    Object()->SetX(x);
}

void NamingRoom::MoveTo(float x, float time) {
    TargetX = x;
    Tween::Cancel(move);
    move = Tween::MoveX(Object(), x, time, {.ease = Ease::OutSine});
}

bool NamingRoom::IsTweening() const {
    return Tween::IsRunning(move);
}

void NamingPlatform::OnCreate() {
    Canvas::OnResized->Add(this, &NamingPlatform::Place);
    Place();
}

void NamingPlatform::Place() {
    Vector3 place = Object()->LocalPosition();
    place.x = Screen::Aspect() > wideAspect ? rightPosX : leftPosX;
    Object()->SetLocalPosition(place);
}

}  // namespace PetNaming
