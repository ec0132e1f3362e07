// The hint bubble over the matching machine. It shows which two pets to match next, and the egg that they create.
// Tapping one of the two pets calls it to its pod.
#pragma once

#include "engine/draw/Sprite.h"
#include "game/core/widgets/AnimatableButton.h"
#include "game/economy/MatchingHintData.h"
#include "game/minigames/matching/PopupBase.h"

class BaseAnimalBehaviour;

enum class Pod { First, Second };
// `Hint`: the player has both suggested pets. `OptionalHint`: a pet is still missing.
enum class PopupType { Hint, OptionalHint };

// A button with a pet. Tapping it calls the pet into the matching machine.
class MergeHintAnimal : public AnimatableButton, public IScrollsRoom {
public:
    Pod targetPod = Pod::First;
    AUTHORED(AnimatableButton, targetPod)

    UnicornTypes DisplayingType = UnicornTypes::None;
    Event<BaseAnimalBehaviour&, Pod> OnHintClick;
    // Calls the pet into the matching machine, unless it is asleep or busy. A pet that isn't in the room comes, too.
    void NotifyMachineAboutClickedAnimal();

protected:
    void OnCreate() override;
};

class MatchingHintObject : public Component {
public:
    Needed<Sprite> animal1, animal2, result;
    AUTHORED(Component, animal1, animal2, result)
};

class PopupMatchingHint : public PopupBase {
public:
    static constexpr float MAX_ACTIVE_TIME = 10;  // seconds until an optional hint disappears

    std::vector<Ref<MergeHintAnimal>> suggestedAnimals;  // the two pets that the player should match
    Needed<MatchingHintObject> hintObject;
    float coolDownTime = 10;
    Vector3 eggSpriteSize{0.17f, 0.17f, 1}, animalSpriteSize{0.2f, 0.2f, 1};
    float eggPosY = 3.69f, animalPosY = 3.775f;
    AUTHORED(PopupBase, suggestedAnimals, hintObject, coolDownTime, eggSpriteSize, animalSpriteSize, eggPosY,
             animalPosY)

    void Init(std::vector<MatchingData> recipes);
    void AddPodHintCallback(Referable* owner, const std::function<void(BaseAnimalBehaviour&, Pod)>& callback);

    // Suggests two pets to combine next, even during the cool-down. With `ignoreVisualUpdateIfSame`, a hint that hasn't
    // changed stays without a new animation, or disappears if the player doesn't have both pets.
    void TryShowOrUpdateHint(bool ignoreVisualUpdateIfSame);
    // Suggests two pets for the matching machine, except during the cool-down after `BeginCoolDown`.
    void TryShowHint();
    void Hide(bool instant) override;
    // Hides the bubble for `coolDownTime` seconds. It then appears automatically.
    void BeginCoolDown();

    const MatchingData* CurrentlyShownHint() const { return currentlyShownHint; }
    PopupType Type() const { return popupType; }
    bool DoesCurrentlyShownEggExist() const;
    // True if both parents of a new egg are adults. For `CanMatchOptional`, one adult parent is enough.
    bool CanMatch() const { return IsSomethingWithGrownParents(2); }
    bool CanMatchOptional() const { return IsSomethingWithGrownParents(1); }

protected:
    void OnUpdate() override;

private:
    const MatchingData* BestRecipe() const;
    bool IsSomethingWithGrownParents(int atLeast) const;
    void ShowPictures(const MatchingData& recipe);
    void ShowParent(Sprite& sprite, const UnicornSpawnData& parent) const;

    std::vector<MatchingData> matchingData;
    const MatchingData* currentlyShownHint = nullptr;
    PopupType popupType = PopupType::Hint;
    float activeTime = MAX_ACTIVE_TIME, activeTimer = 0, coolDownTimer = 0;
};
