// The bubble over the matching machine: which two pets to try next, and whose egg they would make. A tap on one of the
// two sends that pet to its pod.
#pragma once

#include "engine/draw/Sprite.h"
#include "game/core/widgets/AnimatableButton.h"
#include "game/economy/MatchingHintData.h"
#include "game/minigames/matching/PopupBase.h"

class BaseAnimalBehaviour;

enum class Pod { First, Second };
// A hint stays until its egg is there. An optional one needs a pet that the player lacks, and goes by itself.
enum class PopupType { Hint, OptionalHint };

// One of the two parents in the bubble.
class MergeHintAnimal : public AnimatableButton, public IScrollsRoom {
public:
    Pod targetPod = Pod::First;
    AUTHORED(AnimatableButton, targetPod)

    UnicornTypes DisplayingType = UnicornTypes::None;
    Event<BaseAnimalBehaviour&, Pod> OnHintClick;
    // Nothing unless that pet is grown, in this room, awake and able to come.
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
    static constexpr float MAX_ACTIVE_TIME = 10;  // of an optional hint

    std::vector<Ref<MergeHintAnimal>> suggestedAnimals;  // the first parent, the second
    Needed<MatchingHintObject> hintObject;
    float coolDownTime = 10;
    // How the picture of a parent hangs, as an egg and grown up.
    Vector3 eggSpriteSize{0.17f, 0.17f, 1}, animalSpriteSize{0.2f, 0.2f, 1};
    float eggPosY = 3.69f, animalPosY = 3.775f;
    AUTHORED(PopupBase, suggestedAnimals, hintObject, coolDownTime, eggSpriteSize, animalSpriteSize, eggPosY,
             animalPosY)

    void Init(std::vector<MatchingData> recipes);
    void AddPodHintCallback(Referable* owner, const std::function<void(BaseAnimalBehaviour&, Pod)>& callback);

    // Opens with the best recipe, and ends a rest. With the flag, a recipe that is shown already doesn't open anew, and
    // goes at once if it is an optional one.
    void TryShowOrUpdateHint(bool ignoreVisualUpdateIfSame);
    // The same, unless it rests.
    void TryShowHint();
    void Hide(bool instant) override;
    // It rests, and then opens by itself.
    void BeginCoolDown();

    const MatchingData* CurrentlyShownHint() const { return currentlyShownHint; }
    PopupType Type() const { return popupType; }
    bool DoesCurrentlyShownEggExist() const;
    // Whether some pet that the player lacks has two grown parents; at least one.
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
