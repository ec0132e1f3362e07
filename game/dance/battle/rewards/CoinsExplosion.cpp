/*
 * Scatters coins and pays them out as they reach the coins bar. The controller creates explosions,
 * each explosion creates its coins, and each coin then goes from lying to moving to collected by
 * itself. A touch or the final collecting starts a coin's flight through the same Click.
 * SaveAsUnderWay books the coins as not yet saved, and each arriving coin turns its own share into
 * real coins, so both must be based on the same number of coins.
 */
#include "game/dance/battle/rewards/CoinsExplosion.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/ui/Touches.h"
#include "game/core/utility/RandomHelper.h"
#include "game/economy/CoinsBar.h"

namespace DancingMinigameV2 {

void ClickableCoin::Initialize(float speed, Vector3 scale, std::shared_ptr<SoundClip> sound) {
    movementSpeed = speed;
    moveScale = scale;
    coinsSound = std::move(sound);
    state = State::Lying;
}

void ClickableCoin::Click() {
    // A sliding finger can hit the same coin in several frames, and the final collecting clicks
    // all coins again. Only the first click counts, so a coin is paid once.
    if (state != State::Lying) return;
    state = State::Moving;
    // Physics must no longer move the coin, or it would work against the flight. Without its
    // collider, the coin also no longer takes part in touch checks.
    rb->SetKinematic(true);
    coinCollider->SetOn(false);
    Object()->SetLocalScale(moveScale);
}

void ClickableCoin::OnUpdate() {
    if (state != State::Moving) return;
    const Vector3 purse = CoinsBarPosition();
    const Vector3 next = Maths::MoveTowards(Object()->Position(), purse, movementSpeed * Clock::DeltaTime());
    Object()->SetPosition(next);
    if (next == purse) Arrive();
}

// Returns the world position of the coins bar, which changes whenever the camera moves.
Vector3 ClickableCoin::CoinsBarPosition() const {
    const Rectangle* bar = CoinsBar::GetRectTransform();
    // Without a bar or a camera, the coin is already at its target, so it arrives at once and is
    // still paid.
    if (!bar || !Camera::Main()) return Object()->Position();
    return {Vector2(Camera::Main()->ToWorld(bar->Object()->Position())), Object()->Position().z};
}

void ClickableCoin::Arrive() {
    // Set before the count below, so this coin is included: the first one plays at pitch 1.04, the
    // fifth at 1.2.
    state = State::Collected;
    CoinsBar::RemoveNotSavedCoins(coinValue);
    CoinsBar::AddCoins(coinValue);
    // The coins arrive almost together, so the sound is quiet, and its pitch rises a little with each coin.
    const auto arrived =
        std::ranges::count_if(Object()->Parent()->GetAllInChildren<ClickableCoin>(true), &ClickableCoin::IsCollected);
    SoundController::PlaySound(coinsSound, {.volume = 0.4f, .pitch = 1 + 0.04f * float(arrived)});
    // Hidden rather than destroyed, because the explosion still asks each coin whether it is
    // collected.
    Object()->Hide();
}

// --- One explosion

void CoinsExplosion::Explosion(int coinsCount) {
    if (positions.empty()) positions.push_back(Object());
    // Each place is used once before any is repeated. With 3 places and 5 coins, the first three
    // coins land on different places and the last two on random ones.
    const auto freeFirst = ListUtility::Shuffle(positions);
    for (int i = 0; i < coinsCount; i++) {
        const Ref<SceneObject>& place = i < std::ssize(freeFirst) ? freeFirst[i] : RandomHelper::GetRandom(positions);
        ClickableCoin* coin = CopyAt(coinPrefab, place->Position(), Object());
        coin->Initialize(coinsMoveSpeed, moveCoinsScale, coinsSound);
        coin->rb->AddExplosion(expForce, Object()->Position(), expRadius);
        coins.push_back(coin);
    }
}

void CoinsExplosion::MoveCoinsToCoinBar() {
    for (const auto& coin : coins) coin->Click();
}

// Also true without coins, so an empty explosion doesn't hold up the collecting.
bool CoinsExplosion::IsCollected() const {
    return std::ranges::all_of(coins, [](const auto& coin) { return coin->IsCollected(); });
}

// --- All explosions

void CoinsExplosionController::SaveAsUnderWay(int coinsCount) const {
    // Takes the value from the prefab, since the coins needn't exist yet: 5 coins worth 10 each
    // book 50.
    CoinsBar::AddNotSavedCoins(coinsCount * explosionPrefab->coinPrefab->coinValue);
}

void CoinsExplosionController::Explosion(int coinsCount) {
    // Coins added now would miss the click that starts their flight, and the collecting would wait
    // for them without end.
    if (collecting.IsRunning()) return Log::Error("Coins moving to the coins bar, new explosion not allowed");
    spawnedExplosions.push_back(CopyAt(explosionPrefab, GetNewExplosionPosition(), Object()));
    spawnedExplosions.back()->Explosion(coinsCount);
}

// The first explosion is in the middle, further ones alternate between left and right.
Vector3 CoinsExplosionController::GetNewExplosionPosition() const {
    constexpr float EXPLOSIONS_OFFSET = 1;
    const int count = int(spawnedExplosions.size());
    Vector3 position = Object()->Position();
    // The distance grows with the count: the second explosion is at x = -1, the third at 2, the
    // fourth at -3.
    if (count > 0) position.x = float(count % 2 ? -count : count) * EXPLOSIONS_OFFSET;
    return position;
}

bool CoinsExplosionController::HasExplosions() const {
    if (spawnedExplosions.empty()) Log::Error("Coins explosions not spawned");
    return !spawnedExplosions.empty();
}

void CoinsExplosionController::CoinsClicksAllowed(bool allowed) {
    if (HasExplosions()) coinsClicksAllowed = allowed;
}

// Checks all touches in each frame, so that the player can also collect coins by sliding a finger over them.
void CoinsExplosionController::OnUpdate() {
    constexpr float REACH = 100;
    const Camera* camera = coinsClicksAllowed ? Camera::Main() : nullptr;
    if (!camera) return;
    for (const Touch& touch : Touches::All()) {
        const auto hits = Physics::Ray(camera->ToWorld({touch.position, 0}), {0, 0, 1}, REACH);
        if (hits.empty() && touch.phase == TouchPhase::Began) Log::Info("Collider not detected");
        // Coins that lie behind one another are all collected by the same touch.
        for (const RayHit& hit : hits)
            if (auto* coin = hit.shape->GetInParents<ClickableCoin>()) coin->Click();
    }
}

void CoinsExplosionController::MoveCoinsToCoinsBar() {
    if (HasExplosions() && !collecting.IsRunning()) collecting = Start(Collecting());
}

Sequence CoinsExplosionController::Collecting() {
    coinsClicksAllowed = false;
    for (const auto& burst : spawnedExplosions) burst->MoveCoinsToCoinBar();
    // The explosions own the flying coins, so they must stay until the last coin has arrived.
    co_await Until([this] {
        return std::ranges::all_of(spawnedExplosions, [](const auto& burst) { return burst->IsCollected(); });
    });
    // The list is emptied as well, so the next explosion starts in the middle again.
    for (const auto& burst : std::exchange(spawnedExplosions, {})) burst->Object()->Destroy();
}

}  // namespace DancingMinigameV2
