/*
 * Carries a pet down a slide into a ball pool, in two phases divided by slideTimer. Until slideFor
 * the pet follows the seat; after that it wades around the pool's centre. BeginEquip resets the
 * timer and the pivot for each ride.
 */
#include "game/world/toys/ToyBallPitSlide.h"

#include "engine/system/Clock.h"
#include "game/pets/BaseAnimalBehaviour.h"

void ToyBallPitSlide::OnStart() {
    MakeBalls(ballSpawnPos->Position(), ballSpawnPos, poolSnapPos);
    for (const auto& ball : Balls()) ball->returnAutomatically = true;
    startPlace = toySnapPivot->LocalPosition();
    startAngles = toySnapPivot->LocalAngles();
}

void ToyBallPitSlide::BeginEquip() {
    slideTimer = 0;
    if (animator) animator->Play("Rest");  // the last ride may have been interrupted on the slide
    toySnapPivot->SetLocalPosition(startPlace);
    toySnapPivot->SetLocalAngles(startAngles);
    BallPool::BeginEquip();
}

void ToyBallPitSlide::EndEquip() {
    BallPool::EndEquip();
    Rider()->PlayAnimation(Animations::Slide, true, Direction::Right);
    Rider()->PlaySound(Sounds::SlideDown, 0.7f, true, true);
    Rider()->SetKinematic(true);  // otherwise the pet wouldn't push the balls aside
    if (animator) animator->Play("BallPitSlide");
}

void ToyBallPitSlide::EquippedUpdate() {
    if (slideTimer >= slideFor) return Wade(poolSnapPos->Position() - Vector3(0, wadingDepth, 0), {-1, 1});
    SeatHolder();
    slideTimer += Clock::DeltaTime();
    // True in a single frame, as the timer stops growing after it, so the balls are pushed once
    // per ride here.
    if (slideTimer >= slideFor) PushBalls();
}
