/*
 * Drops treats from dispensers and reuses the treats that are hidden. A spawner takes a treat from
 * the pool, holds it motionless at its spawn point and keeps it in a queue. A tap releases the
 * front treat and starts a cooldown, and the end of the cooldown brings the next treat. `Init`
 * must come before the first tap, because it finds the pool that this later spawn uses.
 */
#include "game/prototypes/catch/Treats.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/prototypes/catch/CatchTheFigureController.h"

namespace CatchTheFigure {

FigureType Figure::GetRandomFigure() {
    // Relies on the order of the enum: starting at `Candy` leaves out `None`, and a type added
    // after `Watermelon` would not be drawn.
    return FigureType(Random::Shared().Int(int(FigureType::Candy), int(FigureType::Watermelon) + 1));
}

// Hiding a treat is what makes it available again, since the pool reuses inactive treats. The flag
// is cleared so that its next use doesn't begin as already landed.
void Figure::Hide() {
    wasOnTheGround = false;
    Object()->Hide();
}

void Figure::SetStatic() {
    // A reused treat can still have the speed and spin of its last fall.
    rb->SetVelocity(Vector3(0));
    rb->SetAngularVelocity(Vector3(0));
    rb->SetKinematic(true);
}

void Figure::MakeFall(float force) {
    // Must come before the impulse, because a kinematic body doesn't react to impulses.
    rb->SetKinematic(false);
    rb->AddImpulse({0, -force, 0});
}

void Figure::PlayCollectEffect() const {
    SoundController::PlaySound(collectSound, {.volume = 0.5f, .x = Object()->Position().x});
    ParticlesPlayer::PlayParticlesSimple(collectParticles, Object()->Position());
}

void Figure::OnTriggerEnter(const Contact& contact) {
    // The same tag has two roles: a trigger with it removes the treat, while a solid contact,
    // handled below, only records the landing.
    if (contact.other.Object()->HasTag(GROUND_TAG)) Hide();
}

void Figure::OnContactBegin(const Contact& contact) {
    if (contact.other.Object()->HasTag(GROUND_TAG)) wasOnTheGround = true;
}

Figure* FigurePool::GetFigure(FigureType type) {
    for (const auto& figure : spawnedFigures) {
        // This compares the treat's own type, but the search below uses the type of the list
        // entry. Each template must therefore have the same type as its entry, else its copies are
        // not found again.
        if (figure->type != type || figure->IsActive()) continue;
        figure->Show();
        return figure;
    }
    const auto info = std::ranges::find(figures, type, &FigureInfo::type);
    if (info != figures.end()) return spawnedFigures.emplace_back(Copy(info->prefab, Object()));
    Log::Error("Figure " + std::string(NameOf(type)) + " not found in figure pool.");
    return nullptr;
}

void FigureSpawner::Init(std::vector<FigureType> types) {
    figurePool = CatchTheFigureController::CatchTheFigureInstance()->figurePool;
    availableFigs = std::move(types);
    SpawnFigure();
}

FigureType FigureSpawner::GetRandomAvailableFigure() const {
    if (!availableFigs.empty()) return RandomHelper::GetRandom(availableFigs);
    Log::Warning("Figure types not defined.");
    return Figure::GetRandomFigure();
}

void FigureSpawner::SpawnFigure() {
    Figure* figure = figurePool->GetFigure(GetRandomAvailableFigure());
    // Without a treat the queue stays empty. The next tap then releases nothing, but its cooldown
    // still leads to another attempt.
    if (!figure) return;
    figure->Object()->SetPosition(spawnPoint->Position());
    figure->Object()->SetLocalTurn(0);
    figure->SetStatic();
    figures.push(figure);
}

void FigureSpawner::ReleaseFigure() {
    if (figures.empty()) return;
    figures.front()->MakeFall(shootForce);
    figures.pop();
}

void FigureSpawner::OnTouch(const TouchRef&) {
    if (cooldownTimer > 0) return;
    cooldownTimer = COOL_DOWN_TIMER;
    ReleaseFigure();
    SoundController::PlaySound(Sounds::Pop);
    if (!picture) return;
    picture->SetLocalScale({1.15f, 0.8f, 1});
    // The squashed image recovers in the same 0.4 seconds as the cooldown, so it is back in shape
    // when the next treat appears.
    Tween::Scale(picture, 1, COOL_DOWN_TIMER, {.ease = Ease::OutBack});
}

void FigureSpawner::OnUpdate() {
    // The first test makes this happen once per tap: with 0.05 left and a frame of 0.1 seconds,
    // the timer becomes -0.05 and later frames skip the spawn.
    if (cooldownTimer > 0 && (cooldownTimer -= Clock::DeltaTime()) <= 0) SpawnFigure();
}

}  // namespace CatchTheFigure
