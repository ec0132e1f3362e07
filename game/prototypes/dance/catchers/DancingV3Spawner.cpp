/*
 * Launches randomly chosen items and turns each catch into a point, a lost level or nothing.
 * `Begin` connects the callbacks and sets the spawner aiming, a launch holds it still, and a timer
 * can set it aiming again. A caught item comes back through `CatchProjectile`, which reports the
 * point before it sends the item to the crowd.
 */
#include "game/prototypes/dance/catchers/DancingV3Spawner.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"

namespace Catchers {

void DancingV3Spawner::Begin(float pauseTime, DancingV4Crowd* crowdRef, std::function<void()> pointEarnCallback,
                             std::function<void(bool)> levelEndCallback) {
    // Removes earlier callbacks, else a second `Begin` would report each point twice.
    Stop();
    spawnPauseTime = pauseTime;
    crowd = crowdRef;
    OnPointEarned.Add(std::move(pointEarnCallback));
    OnLevelEnd.Add(std::move(levelEndCallback));
    currentState = SpawnerState::Aiming;
}

void DancingV3Spawner::Stop() {
    OnPointEarned.Clear();
    OnLevelEnd.Clear();
    currentState = SpawnerState::Idle;
}

void DancingV3Spawner::End(bool success) {
    isEnded = true;
    currentState = SpawnerState::Idle;
    OnLevelEnd(success);
}

void DancingV3Spawner::OnUpdate() {
    if (currentState != SpawnerState::Aiming) return;
    // Time counts only while aiming, so a flying spawner continues from the height where it
    // stopped.
    currentPassedTime += Clock::DeltaTime();
    if (type != SpawnerType::Flying || !ground || !ceiling) return;
    // Swings between 0 and 1 without going negative. At speed 1, the way from ground to ceiling
    // takes about 1.57 seconds.
    const float height = std::abs(std::sin(currentPassedTime * transformMovementSpeed));
    Object()->SetY(Maths::Lerp(ground->Position().y, ceiling->Position().y, height));
}

// --- Launching

void DancingV3Spawner::Spawn(bool continueMovement) {
    Spawn({.velocity = Random::Shared().Float(minSpawnableSpeed, maxSpawnableSpeed)}, continueMovement);
}

void DancingV3Spawner::Spawn(Flight flight, bool continueMovement) {
    currentState = SpawnerState::Spawning;
    SpawnProjectileOneShot(flight);
    if (!continueMovement) return;
    // An older timer would otherwise end the new pause too early.
    pause.Stop();
    pause = CallLater(spawnPauseTime, [this] {
        // The spawner may have been stopped during the pause, and must then stay idle.
        if (currentState == SpawnerState::Spawning) currentState = SpawnerState::Aiming;
    });
}

void DancingV3Spawner::SpawnProjectileOneShot(Flight flight) {
    const Spawnables* picked = PickSpawnable();
    if (!picked) return;
    DancingV3Spawnable* item = CopyAt(picked->spawnable, Object()->Position());
    item->OnCatch.Add(this, &DancingV3Spawner::CatchProjectile);
    item->Initialize(flight, spawnPauseTime);
}

const Spawnables* DancingV3Spawner::PickSpawnable() const {
    int totalWeight = 0;
    for (const Spawnables& entry : spawnables) totalWeight += entry.probability;
    int lot = Random::Shared().Int(0, totalWeight);
    // With weights 1 and 3 the total is 4: a lot of 0 picks the first entry, and 1 to 3 pick the
    // second. An empty list picks nothing, and no item is launched.
    for (const Spawnables& entry : spawnables)
        if ((lot -= entry.probability) < 0) return &entry;
    return nullptr;
}

void DancingV3Spawner::CatchProjectile(DancingV3Spawnable& item) {
    // Items already in flight can still be caught after `End`, but no longer count.
    if (isEnded || item.effect == SpawnableEffect::Magnet) return;
    if (item.effect == SpawnableEffect::Death) return End(false);

    OnPointEarned();
    const CrowdMember* nearest = crowd ? crowd->GetClosestMember(item.Object()->Position()) : nullptr;
    if (!nearest) return item.Object()->Destroy();
    // The member is copied because the dance starts later, when a pointer into the crowd's list
    // might no longer be valid.
    item.FlyToCharacter(nearest->memberSpine->Object()->Position(),
                        [member = *nearest] { DancingV4Crowd::PickADance(member); });
}

}  // namespace Catchers
