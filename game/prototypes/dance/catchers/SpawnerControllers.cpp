/*
 * Launches items at random spawners from a coroutine that runs until `Stop` or until there are no
 * spawners. `Begin` ends the previous run, lets the subclass prepare its spawners, hands the
 * callbacks to each spawner and only then starts the coroutine. Subclasses also choose the speed
 * and size of the waves.
 */
#include "game/prototypes/dance/catchers/SpawnerControllers.h"

#include "engine/scene/Maths.h"
#include "engine/system/Log.h"
#include "game/core/utility/RandomHelper.h"

namespace Catchers {

static constexpr float DEFAULT_SPAWN_DELAY = 4, DEFAULT_SPAWN_PAUSE = 1, REST_AFTER_WAVE = 1;

void SpawnerController::Begin(int level, const std::function<void()>& pointCallback,
                              const std::function<void(bool)>& suddenEndCallback) {
    Stop();
    currentLevel = level;
    if (!PrepareSpawners()) return;
    for (const auto& spawner : spawners)
        spawner->Begin(DEFAULT_SPAWN_PAUSE / float(level), crowd, pointCallback, suddenEndCallback);
    isSpawning = true;
    spawning = Start(Spawning());
}

void SpawnerController::Stop() {
    spawning.Stop();
    for (const auto& spawner : spawners) spawner->Stop();
}

Sequence SpawnerController::Spawning() {
    // Level 1 waits 3.5 seconds and level 4 waits 2. From level 6 on, the wait stays at 1 second.
    const float targetWaitTime = std::max(DEFAULT_SPAWN_DELAY - 0.5f * float(currentLevel), 1.f);
    while (!spawners.empty()) {
        co_await targetWaitTime;
        DancingV3Spawner* spawner = RandomHelper::GetRandom(spawners);
        if (Random::Shared().Int(0, 2) == 0 || !spawner->canSpawnWaves) {
            spawner->Spawn(true);
            // Skips the rest below, so only a wave is followed by an additional second.
            continue;
        }
        const Flight wave = PickWave();
        // Both items get the same speed and size and differ only in sine and cosine, which keeps
        // them a quarter of a wave apart.
        for (const SpawnableTravel travel : {SpawnableTravel::Sin, SpawnableTravel::Cos})
            spawner->Spawn({wave.velocity, travel, wave.waveSize}, true);
        co_await REST_AFTER_WAVE;
    }
}

Flight DancingV4SpawnerController::PickWave() const {
    return {.velocity = 3, .waveSize = Random::Shared().Float(1, 2)};
}

bool DancingV5SpawnerController::PrepareSpawners() {
    for (const auto& old : std::exchange(spawners, {})) old->Object()->Destroy();
    for (int i = 0; i < currentLevel; i++) {
        // Three spawners get the shares 0, 0.5 and 1. A single one stands in the middle, which
        // also avoids dividing by 0.
        const float share = currentLevel == 1 ? 0.5f : float(i) / float(currentLevel - 1);
        const float x = Maths::Lerp(leftSpawnPadding->Position().x, rightSpawnPadding->Position().x, share);
        spawners.emplace_back(
            CopyAt(spawnerPrefab, {x, Object()->Position().y, spawnerPrefab->Object()->Position().z}));
    }
    if (isSpawning) Log::Info("Already spawning");
    return !isSpawning;
}

Flight DancingV5SpawnerController::PickWave() const {
    // With the default multiplier of 0.5, waves move at 0.5 in level 1 and at 1.5 in level 3.
    return {.velocity = waveMoveSpeedLevelMultiplier * float(currentLevel),
            .waveSize = RandomHelper::GetRandom(waveSizeMinMax.Keys()).value};
}

}  // namespace Catchers
