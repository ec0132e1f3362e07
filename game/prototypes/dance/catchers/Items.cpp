/*
 * Carries an item from its launch to its catch or removal. `Initialize` starts the growth, whose
 * end switches the item to flying. From then on, each update either detects a tap or moves the
 * item. Taps and collisions with a catcher both lead to `HandleCatch`, where `currentState`
 * decides whether they still count.
 */
#include "game/prototypes/dance/catchers/Items.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/sound/SoundController.h"
#include "game/core/touch/InputManager.h"
#include "game/prototypes/dance/catchers/DancingCatcher.h"

namespace Catchers {

void DancingV3Spawnable::Initialize(Flight flight, float appearSeconds) {
    colliderEvents->RegisterTriggerEvent<DancingCatcher>(TriggerEvent::TriggerEnter, this, [this] { HandleCatch(); });
    this->flight = flight;
    appearDuration = appearSeconds;
    phase = 0;
    Object()->SetLocalScale(0);
    ChangeState(SpawnableState::Appearing);
}

void DancingV3Spawnable::ChangeState(SpawnableState state) {
    currentState = state;
    // Without this, a growth still running when the item is caught would later set the state to
    // Flying.
    Tween::Cancel(Object());
    if (state != SpawnableState::Appearing) return;
    Tween::Scale(Object(), 1, appearDuration,
                 {.ease = Ease::InSine, .then = [this] { currentState = SpawnableState::Flying; }});
}

void DancingV3Spawnable::OnUpdate() {
    if (currentState == SpawnableState::Flying) IsTapped() ? HandleCatch() : MoveStep();
}

bool DancingV3Spawnable::IsTapped() const {
    constexpr float CLICK_HITBOX = 0.5f;  // square of the largest distance between a touch and the item
    if (triggerMethod != SpawnableTriggerMethod::Touch && triggerMethod != SpawnableTriggerMethod::CatchOrTouch)
        return false;
    Vector3 finger;
    if (!InputManager::GetTouchWorld(finger)) return false;
    // Drops the depth, so only x and y count. A touch 0.7 away gives 0.49 and hits; 0.8 away gives
    // 0.64 and misses.
    const Vector2 way(finger - Object()->Position());
    return glm::dot(way, way) < CLICK_HITBOX;
}

void DancingV3Spawnable::Travel(int axis, float end) {
    Vector3 place = Object()->Position();
    if (flight.travel == SpawnableTravel::Straight) {
        place[axis] -= flight.velocity * Clock::DeltaTime();
    } else {
        // With a `waveSize` of 2, the phase grows by 1.5 radians per second and the item advances
        // at half its velocity. The size must not be 0.
        phase += Clock::DeltaTime() / flight.waveSize * 3;
        place[axis] -= flight.velocity / flight.waveSize * Clock::DeltaTime();
        // Set rather than added, so the wave swings around coordinate 0 of the other axis,
        // wherever the item was launched.
        place[1 - axis] = flight.waveSize * (flight.travel == SpawnableTravel::Sin ? std::sin(phase) : std::cos(phase));
    }
    Object()->SetPosition(place);
    if (place[axis] <= end) Object()->Destroy();
}

// Called when the item is tapped and when it touches the player's pet. Only the first call counts.
void DancingV3Spawnable::HandleCatch() {
    if (currentState != SpawnableState::Appearing && currentState != SpawnableState::Flying) return;
    // Must precede `OnCatch`: a handler may call `FlyToCharacter`, whose state and tweens this
    // call would otherwise undo.
    ChangeState(SpawnableState::Idle);
    OnCatch(*this);
    PlayCatchEffects();
}

void DancingV3Spawnable::FlyToCharacter(Vector3 target, std::function<void()> callback) {
    constexpr float SECONDS = 0.4f;
    // The particles appear at the item's position, so the item is destroyed last. `callback` must
    // not be empty, since calling it would throw.
    const auto arrive = [this, callback = std::move(callback)] {
        PlayCatchParticles();
        callback();
        Object()->Destroy();
    };
    ChangeState(SpawnableState::FlyingToCharacter);
    Tween::Scale(Object(), 0, SECONDS, {.ease = Ease::InCubic});
    Tween::Move(Object(), target, SECONDS, {.ease = Ease::InCubic, .then = arrive});
}

void BurstingSpawnable::PlayCatchEffects() {
    SoundController::PlaySound(catchSound);
    PlayCatchParticles();
}

void BurstingSpawnable::PlayCatchParticles() {
    ParticlesPlayer::PlayParticlesSimple(deathParticles, Object()->Position());
}

}  // namespace Catchers
