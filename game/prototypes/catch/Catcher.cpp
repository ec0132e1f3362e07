/*
 * Walks a pet from its start point to its end point, shows its wish in a bubble, and judges the
 * treats that touch it. The owner calls `InitUnicorn` first, then sets the state, the gait and the
 * wish. While the state is `Moving`, `OnUpdate` brings the pet closer to the end and then sets
 * `End` itself. A treat leads to `Correct` or `Incorrect`, which change the face and raise the
 * event for the owner.
 */
#include "game/prototypes/catch/Catcher.h"

#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/styling/UnicornSkinController.h"

namespace CatchTheFigure {

void CatcherMindBubble::OnCreate() {
    // The size set in the scene is kept as the target of `Appear`, before the bubble is shrunk to
    // nothing.
    initScale = Object()->LocalScale();
    Object()->SetLocalScale(0);
}

void CatcherMindBubble::Show(FigureType type) {
    const FigureType before = std::exchange(currentFigure, type);
    // The same wish again leaves the bubble and its running animation alone.
    if (before == type) return;
    Tween::Cancel(Object());
    if (before == FigureType::None) return Appear();
    // A bubble with another picture shrinks first, so the picture changes while it can't be seen.
    Tween::Scale(Object(), 0, HIDE_TIME, {.then = [this] { Appear(); }});
}

void CatcherMindBubble::Appear() {
    SetSprite(currentFigure);
    Tween::Scale(Object(), initScale, APPEAR_TIME, {.ease = Ease::OutBack});
}

void CatcherMindBubble::Hide() {
    currentFigure = FigureType::None;
    Tween::Cancel(Object());
    Tween::Scale(Object(), 0, HIDE_TIME);
}

void CatcherMindBubble::SetSprite(FigureType type) {
    // The figure's number is the index, so this list must keep the order of `FigureType`, with the
    // empty picture for `None` first.
    const std::shared_ptr<Artwork> byType[] = {nullptr, candy, carrot, cupcake, watermelon};
    sr->SetPicture(byType[int(type)]);
}

void Catcher::InitUnicorn(UnicornTypes type, Vector3 start, Vector3 end) {
    startPos = start;
    endPos = end;
    auto* skin = anim->Get<UnicornSkinController>();
    skin->Initialize();
    skin->SetSkinWithClothes(type, true);
    PlayDefaultFaceAnimation();
}

void Catcher::SetState(CatcherState state) {
    this->state = state;
    // `Start` and `End` put the pet right on their point. `Moving` leaves it where it is, so it
    // has to be set to `Start` before a new walk.
    if (state != CatcherState::Moving) Object()->SetPosition(state == CatcherState::Start ? startPos : endPos);
}

void Catcher::SetMovement(CatcherMovement movement) {
    using enum ZumbleAnimation;
    constexpr struct {
        float speed;
        ZumbleAnimation body, wings;
    } GAITS[] = {{NORMAL_MOVE_SPEED, BodyWalk03, WingIdle},
                 {SLOW_MOVE_SPEED, BodyWalk01, WingIdle},
                 {FAST_MOVE_SPEED, BodyRun, WingIdleRun}};
    // The movement's number selects the row, so the rows must keep the order of `CatcherMovement`.
    const auto& gait = GAITS[int(movement)];
    moveSpeed = gait.speed;
    anim->PlayAnimation(gait.body, true, int(AnimationTrack::Body));
    if (unicornCategory == UnicornCategory::Flying) anim->PlayAnimation(gait.wings, true, int(AnimationTrack::Wings));
}

void Catcher::SetTargetFigure(FigureType type) {
    targetFigure = type;
    type == FigureType::None ? mindBubble->Hide() : mindBubble->Show(type);
}

void Catcher::OnUpdate() {
    if (state != CatcherState::Moving) return;
    Object()->SetPosition(Maths::MoveTowards(Object()->Position(), endPos, moveSpeed * Clock::DeltaTime()));
    const Vector3 rest = endPos - Object()->Position();
    // This is the squared distance, so the walk ends about 0.03 from the end point, and `SetState`
    // closes the gap.
    if (glm::dot(rest, rest) <= 0.001f) SetState(CatcherState::End);
}

void Catcher::OnTriggerEnter(const Contact& contact) {
    // A pet without a wish, such as one that has just been served, takes nothing and makes no
    // mistakes.
    if (targetFigure == FigureType::None || !contact.other.Object()->HasTag("Trash")) return;
    Figure* figure = contact.other.Get<Figure>();
    if (!figure || !figure->IsActive()) return;
    if (figure->type == targetFigure) {
        figure->Hide();
        figure->PlayCollectEffect();
        Correct();
    } else if (!figure->WasOnTheGround()) {
        Incorrect();
    }
}

void Catcher::Correct() {
    SoundController::PlaySound(Sounds::AnimalHappy);
    MakeFace(ZumbleAnimation::FaceHappy02);
    OnCorrect(*this);
}

void Catcher::Incorrect() {
    // While this is set, a wrong treat causes neither a sad face nor an event, so the bar isn't
    // emptied.
    if (ignoreIncorrect) return;
    MakeFace(ZumbleAnimation::FaceSad);
    OnIncorrect(*this);
}

void Catcher::MakeFace(ZumbleAnimation face) {
    // The face is played once, and the callback then brings back the neutral one, which repeats.
    anim->PlayAnimation(face, int(AnimationTrack::Face), [this] { PlayDefaultFaceAnimation(); });
}

void Catcher::PlayDefaultFaceAnimation() {
    anim->PlayAnimation(ZumbleAnimation::FaceNeutral, true, int(AnimationTrack::Face));
}

}  // namespace CatchTheFigure
