/*
 * Picks the most promising recipe, shows it in the bubble and passes taps on its parents to the
 * listeners of `OnHintClick`. `Init` must supply the recipes first; `TryShowOrUpdateHint` then
 * chooses one, draws it and starts the growing animation of `PopupBase`. `OnUpdate` ends a hint
 * that is out of date and brings the bubble back after a cool-down. `currentlyShownHint` points
 * into `matchingData`, so the list must not change while a hint is set.
 */
#include "game/minigames/matching/PopupMatchingHint.h"

#include "engine/system/Clock.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"

static AnimalLifeTypes StageOf(const UnicornSpawnData& pet) {
    return PlayerDataManager::GetAnimalLifeType(pet.unicornType);
}

static bool IsOwned(const UnicornSpawnData& pet) {
    return PlayerDataManager::AnimalExists(pet.unicornType);
}

static bool AreParentsOwned(const MatchingData& recipe) {
    return IsOwned(*recipe.unicorn1) && IsOwned(*recipe.unicorn2);
}

static int ScoreOf(const UnicornSpawnData& parent) {
    const AnimalLifeTypes stage = StageOf(parent);
    if (stage == AnimalLifeTypes::Null) return -1;
    return stage == AnimalLifeTypes::Egg ? 1 : stage == AnimalLifeTypes::Adult ? 3 : 2;
}

// A recipe has the highest priority if both parents are adults. Two eggs count more than one adult without a partner,
// since eggs only need time to grow up.
static int PriorityOf(const MatchingData& recipe) {
    // Two adults give (3 + 3) * 2 = 12 and two eggs (1 + 1) * 2 = 4, but an adult with a missing
    // partner of stage `Null` gives only (3 - 1) * 1 = 2.
    return (ScoreOf(*recipe.unicorn1) + ScoreOf(*recipe.unicorn2)) * (AreParentsOwned(recipe) ? 2 : 1);
}

// --- A parent in the bubble

void MergeHintAnimal::OnCreate() {
    AnimatableButton::OnCreate();
    AddTriggerAction(this, [this] { NotifyMachineAboutClickedAnimal(); });
}

// A large family doesn't fit into the room. If the pet isn't there, brings it to `x`. Returns null if the player has no
// grown pet of this type, or if it sleeps elsewhere.
static BaseAnimalBehaviour* FindOrBring(UnicornTypes type, float x) {
    if (BaseAnimalBehaviour* pet = AnimalController::FindAnimalByType(type)) return pet;
    const bool isGrownUp = PlayerDataManager::GetAnimalLifeType(type) == AnimalLifeTypes::Adult;
    if (!isGrownUp || PlayerDataManager::IsZumbleAsleep(type)) return nullptr;
    AnimalController::TeleportAnimal(type, Surroundings::Type(), {x, 0, Surroundings::MinZ()});
    return AnimalController::FindAnimalByType(type);
}

// Tapping the seat in `MatchingMachinePod` ends up here too, so both ways obey the same
// conditions.
void MergeHintAnimal::NotifyMachineAboutClickedAnimal() {
    BaseAnimalBehaviour* pet = FindOrBring(DisplayingType, Object()->Position().x);
    if (!pet || pet->IsSleeping() || pet->IsTooBusyToCome()) return;
    if (pet->State() != AnimalState::Dragging) OnHintClick(*pet, targetPod);
}

// --- The bubble

void PopupMatchingHint::Init(std::vector<MatchingData> recipes) {
    // Cleared before the list is replaced, since the pointer would otherwise refer to a destroyed
    // recipe.
    currentlyShownHint = nullptr;
    matchingData = std::move(recipes);
    popupType = PopupType::Hint;
    TryShowHint();
}

void PopupMatchingHint::AddPodHintCallback(Referable* owner,
                                           const std::function<void(BaseAnimalBehaviour&, Pod)>& callback) {
    for (const auto& parent : suggestedAnimals) parent->OnHintClick.Add(owner, callback);
}

const MatchingData* PopupMatchingHint::BestRecipe() const {
    const MatchingData* best = nullptr;
    // Recipes whose child the player already owns are skipped. Only a higher priority replaces the
    // choice, so the first of several equal recipes wins. Null remains if no recipe has a new
    // child.
    for (const MatchingData& recipe : matchingData)
        if (!IsOwned(*recipe.result) && (!best || PriorityOf(recipe) > PriorityOf(*best))) best = &recipe;
    return best;
}

bool PopupMatchingHint::IsSomethingWithGrownParents(int atLeast) const {
    const auto isGrown = [](const auto& parent) { return StageOf(*parent) == AnimalLifeTypes::Adult; };
    return std::ranges::any_of(matchingData, [&](const MatchingData& recipe) {
        // Each grown parent counts as 1, so one adult and one egg give 1, which is enough for
        // `CanMatchOptional` but not for `CanMatch`.
        return !IsOwned(*recipe.result) && isGrown(recipe.unicorn1) + isGrown(recipe.unicorn2) >= atLeast;
    });
}

bool PopupMatchingHint::DoesCurrentlyShownEggExist() const {
    return currentlyShownHint && IsOwned(*currentlyShownHint->result);
}

void PopupMatchingHint::TryShowHint() {
    if (state != PopupState::CoolDown) TryShowOrUpdateHint(false);
}

void PopupMatchingHint::TryShowOrUpdateHint(bool ignoreVisualUpdateIfSame) {
    const MatchingData* best = BestRecipe();
    if (!best) return Hide(false);
    const bool staysAsItIs = ignoreVisualUpdateIfSame && best == currentlyShownHint;
    // With a limit of 0 seconds, an unchanged optional hint closes at the next update in `Active`;
    // a complete hint ignores the limit. `Hide` resets `currentlyShownHint` to null, so a hidden
    // recipe counts as new and grows again.
    activeTime = staysAsItIs ? 0 : MAX_ACTIVE_TIME;
    ShowPictures(*best);  // needed even for an unchanged hint, since a parent may have hatched
    if (!staysAsItIs) Show();
    popupType = AreParentsOwned(*best) ? PopupType::Hint : PopupType::OptionalHint;
    currentlyShownHint = best;
}

void PopupMatchingHint::ShowPictures(const MatchingData& recipe) {
    suggestedAnimals.at(0)->DisplayingType = recipe.unicorn1->unicornType;
    suggestedAnimals.at(1)->DisplayingType = recipe.unicorn2->unicornType;
    ShowParent(*hintObject->animal1, *recipe.unicorn1);
    ShowParent(*hintObject->animal2, *recipe.unicorn2);
    hintObject->result->SetPicture(recipe.result->Egg());
}

void PopupMatchingHint::ShowParent(Sprite& sprite, const UnicornSpawnData& parent) const {
    // A parent that the player doesn't own yet is also drawn as an egg. One that has hatched but
    // isn't adult already gets the grown picture.
    const bool isEgg = !IsOwned(parent) || StageOf(parent) == AnimalLifeTypes::Egg;
    sprite.SetPicture(isEgg ? parent.Egg() : parent.GrownUp());
    SceneObject* picture = sprite.Object();
    picture->SetLocalScale(isEgg ? eggSpriteSize : animalSpriteSize);
    const Vector3 place = picture->LocalPosition();
    picture->SetLocalPosition({place.x, isEgg ? eggPosY : animalPosY, place.z});
}

void PopupMatchingHint::Hide(bool instant) {
    activeTimer = 0;
    PopupBase::Hide(instant);
    currentlyShownHint = nullptr;
}

void PopupMatchingHint::BeginCoolDown() {
    Hide(true);
    coolDownTimer = 0;
    // Set last, because `Hide` has just made the state `Inactive`, and `TryShowHint` only holds
    // back during `CoolDown`.
    state = PopupState::CoolDown;
}

void PopupMatchingHint::OnUpdate() {
    if (state == PopupState::Active) {
        // `&&` keeps the timer still for a complete hint, which therefore doesn't time out.
        const bool isOver = popupType == PopupType::OptionalHint && (activeTimer += Clock::DeltaTime()) >= activeTime;
        if (isOver || DoesCurrentlyShownEggExist()) Hide(false);
    } else if (state == PopupState::CoolDown) {
        if ((coolDownTimer += Clock::DeltaTime()) >= coolDownTime) TryShowOrUpdateHint(false);
    } else {
        PopupBase::OnUpdate();
    }
}
