// A door that leads to another scene when the player drops a pet on it. This class stores whether the door is open and
// which pet is passing through. A derived class animates the pet in `BeginTransition` and then calls
// `FinishTransition`.
#pragma once

#include "game/core/save/WorldTypes.h"
#include "game/pets/AnimalSelection.h"
#include "game/world/RoomThing.h"
#include "game/world/ScaleByZ.h"

class RoomEntrance : public Component, public IRoomThing {
public:
    bool unlockedByDefault = false;
    RoomType targetRoom = RoomType::Undefined;
    Needed<HoverFeedback> feedback;
    AUTHORED(Component, unlockedByDefault, targetRoom, feedback)

    // --- Lock. The saved state applies to all doors that lead to the same room.
    bool IsUnlocked() const { return isUnlocked; }
    void SetUnlocked(bool unlocked);  // isn't saved, unlike `Unlock`
    void Unlock();
    static bool IsEntranceUnlocked(RoomType type);
    static void UnlockEntrance(RoomType type);

    // --- The pet that is passing through. Meanwhile, the door doesn't swell for other pets.
    BaseAnimalBehaviour* Animal() const;
    void SetAnimal(BaseAnimalBehaviour* pet);
    virtual void BeginTransition(BaseAnimalBehaviour& pet);
    virtual void FinishTransition();

    // --- The pet that rides the lift to the other room. For activities, `AnimalSelection` stores the pet.
    static void SelectEntranceAnimal(const AnimalSelectionData& data) { selectedType = data; }
    static std::optional<AnimalSelectionData> TryGetSelectedAnimal() { return *selectedType; }
    static void ClearSelectedAnimal() { selectedType = std::nullopt; }

    ThingKind Kind() const override { return ThingKind::Door; }
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;

protected:
    void OnCreate() override;

    bool IsOpenAndFree() const { return isUnlocked && !Animal(); }

private:
    bool isUnlocked = false;
    Ref<BaseAnimalBehaviour> animal;
    static inline PerRun<std::optional<AnimalSelectionData>> selectedType{std::nullopt};
};
