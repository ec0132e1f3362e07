// An egg and the newborn that hatches from it. The player taps the egg until it hatches, feeds the newborn until it
// wants to grow up, and taps it once more: then a grown pet replaces it. Every step is saved.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/flow/Timer.h"
#include "game/pets/AnimalData.h"
#include "game/pets/IRoomCharacter.h"
#include "game/pets/MindBubble.h"
#include "game/pets/figures/UnicornAnimations.h"

enum class AnimalBabyStatus { Sleep, Idle, Hungry, Eat };
enum class AnimalBabyState { CantInteract, CanInteract, CanGrow, ShowAffection };
enum class AnimalBabyEatState { Hungry, Eating, EatingEnd, Sleep, None };

class BaseBabyBehaviour : public Component, public IAwaitsTap, public IRoomCharacter, public ISkippableEgg {
public:
    Ref<Timer> timer;
    int tapToHatchCount = 3, feedToGrowCount = 2;
    float minSleepTime = 10, maxSleepTime = 20;
    float affectionTime = 3, fadeTime = 0.5f;
    float shellBurstTime = 0.62f;  // seconds from the start of the hatching clip until the shell breaks
    Ref<Particles> FXStarExplosion, eggEffect;
    Needed<MindBubble> mindBubble;
    Needed<NewbornUnicornAnimations> animator;
    // A hand that shows where to tap: over the egg, and for new players also over a newborn that wants to grow up.
    Ref<SceneObject> tapHint;
    AUTHORED(Component, timer, tapToHatchCount, feedToGrowCount, minSleepTime, maxSleepTime, affectionTime, fadeTime,
             shellBurstTime, FXStarExplosion, eggEffect, mindBubble, animator, tapHint)

    void SetAnimalData(const AnimalData& data);
    const AnimalData& Data() const { return data; }
    bool IsNewborn() const { return data.lifeType == AnimalLifeTypes::Newborn; }
    AnimalBabyState State() const { return state; }
    AnimalBabyStatus Status() const { return status; }
    bool HasEaten() const { return feedToGrowCounter > 0; }
    bool WillDrinkAgain() const;

    void UpdateTimer();
    void RemoveTimer();
    void NewbornCanGrow();
    // Fades the egg or newborn in, or hides it immediately.
    void Show(bool visible);

    void OnTouch(const TouchRef& touch) override;
    bool AwaitsTap() const override { return state == AnimalBabyState::CanGrow && isVisible; }
    RoomCharacterType GetRoomCharacterType() const override { return RoomCharacterType::BabyAnimal; }
    Vector3 Position() const override { return Object()->Position(); }
    bool CanEat() const override { return status == AnimalBabyStatus::Hungry; }
    void Eat(FoodType) override { ChangeStatus(AnimalBabyStatus::Eat); }

    UnicornTypes PetType() const override { return data.type; }
    int PetNumber() const override { return data.id; }
    Timer* HatchTimer() const override { return timer; }

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void LoadAnimalLifetype();
    void GrowUp();
    void AnswerTap();
    void Hatch();
    void WakeAsSaved();
    void BeginEgg();
    void UpdateEgg();
    void UpdateNewborn();
    void UpdateMeals();
    void ChangeState(AnimalBabyState state);
    void ChangeStatus(AnimalBabyStatus status);
    void SetSkin();

    AnimalData data;
    AnimalBabyStatus status = AnimalBabyStatus::Idle;
    AnimalBabyState state = AnimalBabyState::CanInteract;
    AnimalBabyEatState eatState = AnimalBabyEatState::Hungry;
    float eatStateTimer = 0, tapToHatchCooldown = 0, affectionTimer = 0, scale = 0;
    int tapToHatchCounter = 0, feedToGrowCounter = 0;
    int currentTap = -1;  // value of `tapToHatchCounter` when the egg's cracks were last updated; -1: never
    bool isVisible = true;
    int fade = -1;  // id of the tween that fades the egg or newborn in
};
