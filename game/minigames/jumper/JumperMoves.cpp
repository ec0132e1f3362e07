// The movements of the pet in the jumping game: jumps, landings and falls, and flights with the trampoline or the
// guitar.
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/ui/Touches.h"
#include "game/core/utility/MathHelper.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/jumper/JumperControllerV2.h"

namespace Jumper {

static constexpr float GRAVITY = -8, BOTTOM_BOUND = -25;
// The flying guitar rises to this height above the pet's new platform. The pet jumps off after this share of the
// flight.
static constexpr float ROCKET_OFFSET = 2.5f, JUMP_OFF_SHARE = 0.94f;

static Direction Facing(Vector3 from, Vector3 to) {
    return to.x > from.x ? Direction::Right : Direction::Left;
}

SceneObject& JumperControllerV2::Animal() const {
    return *animalController->Object();
}

// --- Touches

void JumperControllerV2::CheckForTouchInput() {
    for (const Touch& touch : Touches::All()) {
        // A touch on the back button must not start a jump. If the pet then fell, the button would disappear while it
        // is pressed.
        if (touch.phase != TouchPhase::Began || uiController->IsOnOtherButton(touch.position)) continue;
        const float x = gameCamera->ToWorld(Vector3(touch.position, 0)).x;
        GoInADirection(x > GetXPosInGrid(tower.AnimalX()) ? 1 : -1);
    }
}

void JumperControllerV2::CheckForQueuedInput() {
    if (queuedInput != 0) GoInADirection(std::exchange(queuedInput, 0));
}

void JumperControllerV2::GoInADirection(int direction) {
    if (jumperState != JumperState::GAMEPLAY) return;
    if (isJumping) {
        if (jumpTimer > JUMP_DURATION / 2) queuedInput = direction;
        return;
    }
    if (!tower.Jump(direction)) return;
    uiController->TryRemoveStartText();
    SoundController::PlaySound(Preset().jumpSounds);
    StartJump(Animal().Position());
}

// --- Jumps. While the pet is jumping, `tower` already contains its position after the jump.

Vector3 JumperControllerV2::LandingPlace() const {
    const JumperPlatformV2* platform = TargetPlatform();
    const JumperPowerUp* powerUp = platform ? platform->PowerUp() : nullptr;
    const Vector3 place = powerUp ? powerUp->AnimalJumpPos() : PlaceOf(tower.AnimalY(), tower.AnimalX());
    return {place.x, place.y, Animal().Position().z};
}

void JumperControllerV2::StartJump(Vector3 from) {
    if (currentPlatform) currentPlatform->hasAnimal = false;
    isJumping = true;
    jumpTimer = 0;
    jumpStart = from;
    jumpEnd = LandingPlace();
    animalController->PlayAnimation(ZumbleAnimation::BodyInTheAir, true, Facing(jumpStart, jumpEnd));
}

// Moves the pet along the arc of its jump. Returns true when the pet has arrived.
bool JumperControllerV2::AdvanceJump(float height) {
    jumpTimer += Clock::DeltaTime() * Preset().jumpSpeed;
    const float share = std::min(jumpTimer / activeJumpDuration, 1.f);
    Animal().SetPosition(MathHelper::Parabola(jumpStart, jumpEnd, height, share));
    return share == 1;
}

void JumperControllerV2::UpdateJump() {
    const bool isThrown = activeJumpDuration != JUMP_DURATION;
    if (AdvanceJump(isThrown ? currentPowerUp.powerupJumpHeight : Preset().jumpHeight)) OnJumpEnd();
}

void JumperControllerV2::OnJumpEnd() {
    uiController->SetTextScore(tower.Score());
    SaveHighScore();
    isJumping = false;
    activeJumpDuration = JUMP_DURATION;

    JumperPlatformV2* platform = TargetPlatform();
    if (platform && platform->PowerUp()) return ExecutePowerUp(*platform->PowerUp());
    if (!platform || platform->isFake) {
        tower.RemovePlatformUnderAnimal();
        return Failed(true);
    }

    platform->RemoveItem();
    const PlatformItem item = tower.TakeItem();
    if (item == PlatformItem::Coin) AddCoin();
    if (item == PlatformItem::Gift) {
        TakeGift();
        SoundController::PlaySound(Sounds::AnimalYaaYY);
        SoundController::PlaySound(Preset().giftCollectedSound);
    }
    currentPlatform = platform;
    platform->hasAnimal = true;
    animalController->PlayAnimation(ZumbleAnimation::BodySquat, [this] {
        if (!isJumping && !fell) animalController->PlayAnimation(ZumbleAnimation::BodyIdle01, true, Direction::Neutral);
    });
}

void JumperControllerV2::AddCoin() {
    CoinsBar::AddCoins(1, Animal().Position());
    coinsCollected++;
    customSource->clip = clipCoin;
    customSource->Play();
}

// --- Falling, and continuing the game

bool JumperControllerV2::OnPlatformCollapse(JumperPlatformV2& platform) {
    if (currentPlatform != &platform || isJumping) return false;
    Failed(true);
    return true;
}

void JumperControllerV2::UpdateFall() {
    const float y = Animal().Position().y;
    if (y <= BOTTOM_BOUND) return;
    velocityFall += Clock::DeltaTime() * GRAVITY;
    Animal().SetY(y + velocityFall * Preset().fallSpeed * Clock::DeltaTime());
}

// Lets the pet jump to its new platform. The jump starts `jumpStartOffset` below the pet's current position.
void JumperControllerV2::ResetToPlatform(float jumpStartOffset) {
    jumperState = JumperState::GAMEPLAY;
    fell = false;
    velocityFall = 0;
    queuedInput = 0;
    uiController->SetBackButtonState(true);
    uiController->SetJumpButtonStatus(true);
    StartJump(Animal().Position() - Vector3(0, jumpStartOffset, 0));
}

// --- Power-ups

void JumperControllerV2::ExecutePowerUp(JumperPowerUp& powerUp) {
    currentPowerUp = powerUp.powerupInfo;
    powerUp.PlayEffects();
    if (powerUp.Type() == JumperPowerUpType::Guitar)
        return void(Start(DoRocketJump(static_cast<JumperPowerUpGuitar*>(&powerUp))));

    tower.SkipTrampolineRows(currentPowerUp.powerupSkipDistance);
    activeJumpDuration = currentPowerUp.powerupSkipDuration;
    ResetToPlatform(0);
}

Sequence JumperControllerV2::DoRocketJump(Ref<JumperPowerUpGuitar> guitar) {
    jumperState = JumperState::USING_GUITAR;
    guitar->Object()->SetParent(gridPlatformParent);
    tower.BeginFlight(currentPowerUp.powerupSkipDistance);
    StartJump(Animal().Position());
    animalController->PlayAnimation(ZumbleAnimation::BodyInTheAirWithGuitar, true, Facing(jumpStart, jumpEnd));

    const Vector3 target = PlaceOf(tower.AnimalY(), tower.AnimalX());
    const float seconds = currentPowerUp.powerupSkipDuration;
    const int camera =
        Tween::MoveY(gameCamera->Object(), target.y + Preset().jumperCamOffset, seconds, {.ease = Ease::InOutSine});
    Tween::Move(guitar->Object(), target + Vector3(0, ROCKET_OFFSET, guitar->Object()->Position().z), seconds);
    for (float flown = 0; flown <= JUMP_OFF_SHARE * seconds; flown += Clock::DeltaTime()) {
        Animal().SetPosition(Vector3(Vector2(guitar->AnimalJumpPos()), jumpEnd.z));
        co_await NextFrame();
    }

    tower.FinishFlight();
    guitar->StopEffects([guitar] { guitar->Object()->Destroy(); });
    co_await JumpOutOfGuitar();

    Tween::Cancel(camera);
    cameraGoalY = std::max(cameraGoalY, jumpEnd.y + Preset().jumperCamOffset);
    RepositionUpdate();
    jumperState = JumperState::GAMEPLAY;
    // `OnJumpEnd` may start another flight, so nothing may follow this call.
    OnJumpEnd();
}

Sequence JumperControllerV2::JumpOutOfGuitar() {
    jumpStart = Animal().Position();
    do co_await NextFrame();
    while (!AdvanceJump(0.6f * Preset().jumpHeight));
}

}  // namespace Jumper
