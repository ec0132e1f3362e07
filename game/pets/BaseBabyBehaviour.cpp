#include "game/pets/BaseBabyBehaviour.h"

#include "engine/physics/TouchShape.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/Saveable.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalController.h"
#include "game/pets/Surroundings.h"

// Keys in the saved game. The pet's id replaces the `*`.
static constexpr SavedKey<int> HATCHING_TAPS{"tapToHatchCounter*"}, MEALS{"feedToGrowCounter*"};
static constexpr SavedKey<AnimalBabyState> BABY_STATES{"babyState*", AnimalBabyState::CanInteract};
static constexpr SavedKey<AnimalBabyStatus> BABY_STATUSES{"babyStatus*", AnimalBabyStatus::Idle};
static constexpr SavedKey<std::string> BABY_TYPES{"babyType*"};
static constexpr SavedKey<bool> HATCHING_EGGS{"EggHatching*"};

void BaseBabyBehaviour::OnCreate() {
    AnimalController::AddBaby(this);
    Object()->SetLocalScale(0);
    mindBubble->SetParentTouchable(this);
}

void BaseBabyBehaviour::OnDestroy() {
    AnimalController::RemoveBaby(this);
    if (timer) timer->Object()->Destroy();  // the timer isn't a child of the egg, so destroy it separately
}

void BaseBabyBehaviour::SetAnimalData(const AnimalData& record) {
    data = record;
    animator->TryPlayCustomAnimation(data.type);
    Object()->SetY(Surroundings::FloorHeight(Object()->Position().z));
    tapToHatchCounter = std::clamp(HATCHING_TAPS[data.id](), 0, tapToHatchCount);
    feedToGrowCounter = std::clamp(MEALS[data.id](), 0, feedToGrowCount);
    state = BABY_STATES[data.id]();
    status = BABY_STATUSES[data.id]();
    LoadAnimalLifetype();
}

void BaseBabyBehaviour::LoadAnimalLifetype() {
    PlayerDataManager::SetAnimalLifeType(data.type, data.lifeType);
    if (data.lifeType == AnimalLifeTypes::Adult) {
        GrowUp();
    } else {
        Saveable::SavePosition(NameOf(data.type), Position());
        SetSkin();
        IsNewborn() ? Hatch() : BeginEgg();
    }
    BABY_TYPES[data.id].Set(std::string(NameOf(data.lifeType)));
}

// If there is no egg skin for a type, the egg gets the skin of another type of the same category.
void BaseBabyBehaviour::SetSkin() {
    // One skin for each `UnicornCategory`.
    static constexpr const char* FALLBACKS[] = {"smallBlue", "tallPinky", "pegasieAngel"};
    try {
        animator->SetSkinName(AnimalData::GetUnicornSkinNameByType(data.type, false));
    } catch (const std::exception& error) {
        Log::Error(error.what());
        const UnicornCategory category = AnimalData::GetUnicornCategoryFromUnicornType(data.type);
        if (category != UnicornCategory::Null) animator->SetSkinName(FALLBACKS[int(category)]);
    }
}

// --- The egg

void BaseBabyBehaviour::BeginEgg() {
    ParticlesPlayer::PlayParticlesSimple(eggEffect, Position());
    SoundController::PlaySound(Sounds::AnimalEggAppear);
    animator->PlayAnimation(BabyAnimation::EggIdle, true, Direction::Neutral);
    UpdateTimer();
}

// The player can open a new egg immediately, so its timer has a duration of 0.
void BaseBabyBehaviour::UpdateTimer() {
    if (IsNewborn() || !timer) return;
    DateTime start = Clock::Now();
    if (HATCHING_EGGS[data.id]()) {
        state = AnimalBabyState::CanInteract;
        // If the player has set the clock back, the saved start is in the future. The timer must not start later than
        // now.
        start = std::min(start, PlayerDataManager::GetEggStartHatchTime(data.id));
    } else {
        PlayerDataManager::SetEggStartHatchTime(data.id, start);
        PlayerDataManager::SetEggEndHatchTime(data.id, start);
        HATCHING_EGGS[data.id].Set(true);
    }
    timer->SetTime(start, start);
}

void BaseBabyBehaviour::RemoveTimer() {
    if (!IsNewborn() && timer) timer->Skip();
}

void BaseBabyBehaviour::UpdateEgg() {
    if (timer && timer->IsDone()) {
        timer->Hide();
        state = AnimalBabyState::CanGrow;
    }
    if (state != AnimalBabyState::CanGrow) return;
    if (tapToHatchCounter >= tapToHatchCount) {
        SoundController::PlaySound(Sounds::EggHatch);
        mindBubble->Hide();
        data.lifeType = AnimalLifeTypes::Newborn;
        return LoadAnimalLifetype();
    }
    if (currentTap == tapToHatchCounter) return;
    // Choose the looping clip that shows the cracks of all taps so far.
    currentTap = tapToHatchCounter;
    animator->PlayAnimation(animator->GetAnimation(BabyAnimation::EggClick, currentTap), true, Direction::Neutral);
}

// --- The newborn

void BaseBabyBehaviour::Hatch() {
    if (timer) timer->Hide();
    if (tapHint) tapHint->Hide();
    if (BABY_TYPES[data.id]() == NameOf(AnimalLifeTypes::Newborn)) return WakeAsSaved();
    ChangeStatus(AnimalBabyStatus::Idle);
    ChangeState(AnimalBabyState::ShowAffection);
    AnalyticsTracker::TrackHatchedZumble(data.type);
    // Show the heart and the stars only when the shell breaks, which is some time after the clip's start.
    animator->PlayAnimation(BabyAnimation::EggHatch, false, Direction::Neutral);
    animator->AddToPlaySequence(animator->GetAnimation(BabyAnimation::BabyIdle), true);
    CallLater(shellBurstTime, [this] {
        mindBubble->Show(MindBubbleState::Heart, 1.5f);
        ParticlesPlayer::PlayParticlesSimple(FXStarExplosion, Position());
    });
}

// Restores the saved state of a newborn. If the save is damaged, the newborn is hungry or asleep, so that it can still
// grow up.
void BaseBabyBehaviour::WakeAsSaved() {
    const AnimalBabyState saved = state;
    const bool isAtMeals = saved != AnimalBabyState::CanGrow && saved != AnimalBabyState::ShowAffection;
    const bool isNapping = status == AnimalBabyStatus::Sleep || status == AnimalBabyStatus::Eat;
    if (!isAtMeals)
        ChangeStatus(AnimalBabyStatus::Idle);
    else
        ChangeStatus(isNapping ? AnimalBabyStatus::Sleep : AnimalBabyStatus::Hungry);
    ChangeState(isAtMeals ? AnimalBabyState::CanInteract : saved);
}

void BaseBabyBehaviour::UpdateNewborn() {
    if (state == AnimalBabyState::CanInteract) return UpdateMeals();
    if (state != AnimalBabyState::ShowAffection) return;
    affectionTimer += Clock::DeltaTime();
    if (affectionTimer <= affectionTime) return;
    ChangeState(AnimalBabyState::CanInteract);
    ChangeStatus(AnimalBabyStatus::Hungry);
}

bool BaseBabyBehaviour::WillDrinkAgain() const {
    if (!IsNewborn() || state == AnimalBabyState::CanGrow) return false;
    const bool isLastMeal = status == AnimalBabyStatus::Eat && Surroundings::IsFirstVisit();
    return CanEat() || (feedToGrowCounter < feedToGrowCount && !isLastMeal);
}

// The newborn drinks milk, burps and naps repeatedly until it has had enough. During the player's first visit a single
// meal is sufficient.
void BaseBabyBehaviour::UpdateMeals() {
    if (eatState != AnimalBabyEatState::Hungry) eatStateTimer -= Clock::DeltaTime();
    if (eatStateTimer > 0) return;
    if (eatState == AnimalBabyEatState::Eating) {
        animator->PlayAnimation(BabyAnimation::BabyEatEnd, false, Direction::Neutral);
        eatState = AnimalBabyEatState::EatingEnd;
        eatStateTimer = 2;
    } else if (eatState == AnimalBabyEatState::EatingEnd) {
        Surroundings::IsFirstVisit() ? NewbornCanGrow() : ChangeStatus(AnimalBabyStatus::Sleep);
    } else if (eatState == AnimalBabyEatState::Sleep) {
        if (feedToGrowCounter >= feedToGrowCount) return NewbornCanGrow();
        eatState = AnimalBabyEatState::None;
        ChangeStatus(AnimalBabyStatus::Hungry);
    }
}

void BaseBabyBehaviour::NewbornCanGrow() {
    ChangeState(AnimalBabyState::CanGrow);
    ChangeStatus(AnimalBabyStatus::Idle);
    eatState = AnimalBabyEatState::None;
}

// True during the tutorial, and until the player has a grown pet.
static bool IsPlayerNew() {
    return Surroundings::IsFirstVisit() || PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult) == 0;
}

void BaseBabyBehaviour::ChangeState(AnimalBabyState next) {
    state = next;
    BABY_STATES[data.id].Set(next);
    if (!IsNewborn() || next != AnimalBabyState::CanGrow) return;
    mindBubble->Show(MindBubbleState::Growup);
    Surroundings::MilkMayBeWanted();
    if (tapHint && IsPlayerNew()) tapHint->Show();
}

void BaseBabyBehaviour::ChangeStatus(AnimalBabyStatus next) {
    status = next;
    BABY_STATUSES[data.id].Set(next);
    const auto play = [this](BabyAnimation animation, bool loop) {
        return animator->PlayAnimation(animation, loop, Direction::Neutral);
    };
    Random& chance = Random::Shared();
    switch (next) {
        case AnimalBabyStatus::Sleep:
            play(BabyAnimation::BabySleep, true);
            animator->AddToPlaySequence(animator->GetAnimation(BabyAnimation::BabySleepEnd), false,
                                        chance.Float(minSleepTime, maxSleepTime));
            animator->AddToPlaySequence(animator->GetAnimation(BabyAnimation::BabyIdle), true);
            eatState = AnimalBabyEatState::Sleep;
            eatStateTimer = chance.Float(minSleepTime, maxSleepTime);
            return;
        case AnimalBabyStatus::Idle:
            play(IsNewborn() ? BabyAnimation::BabyIdle : BabyAnimation::EggIdle, true);
            return;
        case AnimalBabyStatus::Hungry:
            mindBubble->Show(MindBubbleState::BabyEat);
            play(BabyAnimation::BabyIdle, true);
            Surroundings::MilkMayBeWanted();
            return;
        case AnimalBabyStatus::Eat:
            mindBubble->Show(MindBubbleState::Happy);
            SoundController::PlaySound(Sounds::BabyEating, {.x = Position().x});
            MEALS[data.id].Set(++feedToGrowCounter);
            // Save `Sleep` instead of `Eat`, so that a newborn whose meal is interrupted by leaving the game is asleep
            // at the next visit.
            BABY_STATUSES[data.id].Set(AnimalBabyStatus::Sleep);
            Surroundings::MilkMayBeWanted();
            play(BabyAnimation::BabyEat, true);
            eatState = AnimalBabyEatState::Eating;
            eatStateTimer = 6;
    }
}

void BaseBabyBehaviour::GrowUp() {
    BaseAnimalBehaviour* pet = AnimalController::SpawnAdult(Position(), data.type, false, true);
    SoundController::PlaySound(Sounds::AnimalBirthday);
    if (pet) Surroundings::PetHasGrownUp(*pet);
    AnimalController::OnNewAnimalAdded();
    Surroundings::BurstOfStars(Position());
    Object()->Destroy();
}

// --- Eggs and newborns

void BaseBabyBehaviour::OnUpdate() {
    if (scale < 1) {
        scale = std::min(1.f, scale + 4 * Clock::DeltaTime());
        Object()->SetLocalScale(scale * AnimalController::SceneScaleMultiplier());
    }
    tapToHatchCooldown -= Clock::DeltaTime();
    if (data.type == UnicornTypes::None) return;
    IsNewborn() ? UpdateNewborn() : UpdateEgg();
}

// A newborn that can't grow up yet only bounces when it is tapped.
void BaseBabyBehaviour::AnswerTap() {
    SoundController::PlaySound(Sounds::AnimalConversation, {.x = Position().x});
    const float size = AnimalController::SceneScaleMultiplier();
    Object()->SetLocalScale(size * Vector3(1.12f, 0.84f, 1));
    Tween::Scale(Object(), size, 0.7f, {.ease = Ease::OutElastic});
}

void BaseBabyBehaviour::OnTouch(const TouchRef&) {
    if (IsNewborn() && isVisible && state != AnimalBabyState::CanGrow) return AnswerTap();
    if (!AwaitsTap()) return;
    if (IsNewborn()) {
        data.lifeType = AnimalLifeTypes::Adult;
        return LoadAnimalLifetype();
    }
    SoundController::PlaySound(Sounds::EggCrack);
    ParticlesPlayer::PlayParticlesSimple(eggEffect, Position());
    if (tapToHatchCooldown > 0) return;
    tapToHatchCooldown = 0.5f;
    HATCHING_TAPS[data.id].Set(++tapToHatchCounter);
}

void BaseBabyBehaviour::Show(bool visible) {
    if (visible == std::exchange(isVisible, visible)) return;
    const auto setAlpha = [this](float alpha) {
        for (Renderer* part : Object()->GetAllInChildren<Renderer>(true)) part->SetAlpha(alpha);
    };
    Tween::Cancel(fade);
    setAlpha(0);
    if (visible) fade = Tween::Value(this, 0.f, 1.f, fadeTime, setAlpha);
    for (TouchShape* shape : Object()->GetAllInChildren<TouchShape>()) shape->SetOn(visible);
}
