#include "game/prototypes/flying/FlyingGameManager.h"

#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/prototypes/PrototypeMenu.h"
#include "game/prototypes/flying/Obstacles.h"
#include "game/prototypes/flying/PowerUps.h"

namespace Flying {

// Distances between two obstacles, coins or power-ups, as multiples of the distance between clouds.
constexpr float OBSTACLE_STEPS = 4.1f, COIN_STEPS = 5.1f, POWER_UP_STEPS = 7.8f;
constexpr float POWER_UP_SPEED = 0.7f, NEAR_CLOUD_SPEED = 1.2f;
constexpr float PROTECTION_SECONDS = 3, BLINK_SECONDS = 0.24f, PANEL_SECONDS = 0.2f;

void ScrollAcrossScript::Init(float multiplier, float timeUntilDestroy, std::shared_ptr<Artwork> sprite) {
    if (isCloud) Get<Sprite>()->SetPicture(std::move(sprite));
    this->multiplier = multiplier;
    this->timeUntilDestroy = timeUntilDestroy;
    initialized = true;
}

void ScrollAcrossScript::OnUpdate() {
    if (!initialized) return;
    const float speed = FlyingGameManager::Instance()->scrollingSpeed * multiplier;
    Object()->SetX(Object()->Position().x - speed * Clock::DeltaTime());
    if ((timeUntilDestroy -= Clock::DeltaTime()) <= 0) Object()->Destroy();
}

void FlyingGameManager::OnCreate() {
    Singleton::OnCreate();
    uiPanel->SetLocalScale(0);
}

void FlyingGameManager::OnStart() {
    initialPosition = Camera::Main()->Object()->LocalPosition();
    FitToScreen();
    const float spacing = screen.width / (scrollingSpeed * spawningTimeStep * spawningTimeStep);
    for (float i = 0; i < screen.width / scrollingSpeed; i++) SpawnClouds(-i * spacing);
}

void FlyingGameManager::OnDestroy() {
    if (IsInstance()) Clock::SetTimeScale(1);
    Singleton::OnDestroy();
}

void FlyingGameManager::FitToScreen() {
    screen = Camera::Main()->Sight();
    for (size_t i = 0; i < bounds.size(); i++) {
        bounds[i]->Object()->SetPosition({screen.Center().x, i == 0 ? screen.Max().y : screen.y, 0});
        bounds[i]->size = {screen.width, 0.5f};
    }
}

void FlyingGameManager::OnUpdate() {
    // After the window was resized, measure the screen again, but not while the camera shakes.
    const bool isCameraAtRest = Camera::Main()->Object()->LocalPosition() == initialPosition;
    if (isCameraAtRest && Camera::Main()->Sight().width != screen.width) FitToScreen();

    if (IsDue(cloudTimer, 1)) SpawnClouds();
    Shake();
    if (gameEnded) return;

    if (IsDue(obstacleTimer, OBSTACLE_STEPS))
        Spawn(RandomHelper::GetRandom(obstacles), 1, GetTimeToCrossTheScreen(1))->Get<ObstacleInitialization>()->Init();
    if (IsDue(coinTimer, COIN_STEPS)) Spawn(coinPrefab, 1, GetTimeToCrossTheScreen(1) / 2);
    if (IsDue(powerUpTimer, POWER_UP_STEPS)) TrySpawnPowerUp();

    gameTimer += Clock::DeltaTime();
    if (gameTimer >= maxGameTime) return GameWon();
    scrollingSpeed = baseScrollingSpeedMultiplier * std::max(10 * speedCurve.At(gameTimer / maxGameTime), 1.f);
}

// --- Spawning

bool FlyingGameManager::IsDue(float& timer, float steps) {
    timer += Clock::DeltaTime() * scrollingSpeed;
    if (timer <= steps * spawningTimeStep) return false;
    timer = 0;
    return true;
}

// Returns twice the time that an object needs to cross the screen at the current speed, since the game may slow down.
float FlyingGameManager::GetTimeToCrossTheScreen(float multiplier) const {
    return (screen.width + 3 * spawnOffset.x + 2) / (scrollingSpeed * multiplier * 0.5f);
}

// Adds clouds at the upper and the lower edge, some behind the pet and some in front of it.
void FlyingGameManager::SpawnClouds(float shift) {
    for (const auto& [multiplier, z] : {std::pair{1.f, 1.f}, {NEAR_CLOUD_SPEED, -1.f}})
        for (const float y : {screen.y, screen.Max().y})
            CopyAt(cloudPrefab, Vector3(screen.Max().x + shift, y, z) + spawnOffset, Object())
                ->Init(multiplier, GetTimeToCrossTheScreen(multiplier), RandomHelper::GetRandom(cloudSprites));
}

SceneObject* FlyingGameManager::Spawn(const Ref<ScrollAcrossScript>& prefab, float multiplier, float lifetime) {
    const float reach = (screen.height - 1) / 2;
    const Vector3 place(screen.Max().x, screen.Center().y + Random::Shared().Float(-reach, reach), 0);
    ScrollAcrossScript* thing = CopyAt(prefab, place + spawnOffset, Object());
    thing->Init(multiplier, lifetime);
    return thing->Object();
}

void FlyingGameManager::TrySpawnPowerUp() {
    if (Random::Shared().Float(0, 100) > spawnChance) return;
    int sum = 0;
    for (const PowerUp& powerUp : powerUps) sum += powerUp.weight;
    int lot = Random::Shared().Int(0, sum + 1);
    const auto drawn = std::ranges::find_if(powerUps, [&](const PowerUp& one) { return (lot -= one.weight) <= 0; });
    if (drawn != powerUps.end()) Spawn(drawn->prefab, POWER_UP_SPEED, GetTimeToCrossTheScreen(POWER_UP_SPEED));
}

// --- Collisions

void FlyingGameManager::CoinCollected(SceneObject* object) {
    coinText->SetText(std::to_string(++coinAmount));
    coinEffect->CopyAt(object->Position());
    SoundController::PlaySound(Sounds::EarnCoin);
    object->Destroy();
}

void FlyingGameManager::PowerUpCollected(SceneObject* object) {
    object->Get<BasePowerUp>()->ApplyPowerUp();
    powerUpEffect->CopyAt(object->Position());
    SoundController::PlaySound(Sounds::MachineApprove);
    object->Destroy();
}

void FlyingGameManager::HitObstacle() {
    // Ignore a second hit in the same physics step: the first one has already made the layers ignore each other.
    if (gameEnded || Physics::LayersIgnoreEachOther(PLAYER_LAYER, OBSTACLE_LAYER)) return;
    SoundController::PlaySound(Sounds::MachineNegative);
    RemoveLife();
    if (lives == 0) return EndGame();
    NewEffect()->Keep(
        PROTECTION_SECONDS, [this] { Protect(true); }, [this] { Protect(false); });
}

// Makes the pet flash on and off while it is protected from obstacles. If it were semi-transparent, the parts of its
// skeleton would be visible through each other.
void FlyingGameManager::Protect(bool isProtected) {
    Physics::IgnoreLayers(PLAYER_LAYER, OBSTACLE_LAYER, isProtected);
    const bool isHidden = isProtected && std::fmod(Clock::RealTime(), BLINK_SECONDS) < BLINK_SECONDS / 3;
    flyer->SetAlpha(isHidden ? 0 : 1);
}

void FlyingGameManager::AddLife() {
    if (lives < int(hearts.size())) hearts[lives++]->Show();
}

void FlyingGameManager::RemoveLife() {
    if (lives > 0) hearts[--lives]->Hide();
}

TemporaryEffect* FlyingGameManager::NewEffect() {
    return temporaryPowerUp->Copy(Object())->Get<TemporaryEffect>();
}

// Uses real time, so that the shaking also ends while game time is stopped behind the end panel.
void FlyingGameManager::Shake() {
    const Vector3 offset = shakeDuration > 0 ? Random::Shared().InSphere(shakeMagnitude) : Vector3(0);
    Camera::Main()->Object()->SetLocalPosition(initialPosition + offset);
    shakeDuration = std::max(0.f, shakeDuration - Clock::UnscaledDeltaTime() * dampingSpeed);
}

// --- The end

void FlyingGameManager::GameWon() {
    SoundController::PlaySound(Sounds::BasketBallWin);
    wonOrnament->Show();
    EndGame();
}

void FlyingGameManager::EndGame() {
    gameEnded = true;
    Clock::SetTimeScale(0);
    uiPanel->Show();
    portrait->Init(flyer->Type());
    ShowUI(true);
}

void FlyingGameManager::ShowUI(bool state, std::function<void()> onComplete) {
    coinTextEnd->SetText(std::to_string(coinAmount));
    Tween::Cancel(uiPanel.Get());
    Tween::Scale(uiPanel, state ? 1.f : 0.f, PANEL_SECONDS, {.unscaled = true, .then = std::move(onComplete)});
}

void FlyingGameManager::GoBackPress() {
    ShowUI(false, [] { Scene::Load(PROTOTYPE_MENU); });
}

void FlyingGameManager::TryAgainPress() {
    ShowUI(false, Scene::Reload);
}

}  // namespace Flying
