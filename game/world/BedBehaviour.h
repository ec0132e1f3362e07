// A bed with several seats. Pets that are dropped on it or walk into it fall asleep, and sleep longer the more pets the
// player has. A pet that was asleep when the player left the room is still asleep at the next visit, unless its time is
// over.
#pragma once

#include "engine/audio/Voice.h"
#include "game/core/flow/Timer.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/CoolDownTimer.h"
#include "game/world/RoomThing.h"
#include "game/world/ScaleByZ.h"

class BedBehaviour : public Component,
                     public ITouchable,
                     public IContactHandler,
                     public ICoolsDown,
                     public IPetHolder,
                     public IRoomThing {
public:
    std::vector<Ref<Timer>> timers;  // for each seat, the time until the pet wakes up
    std::vector<Ref<SceneObject>> animalPositions;
    int bedType = 0;  // must be different for each bed, because it is part of the names of saved values
    Ref<HoverFeedback> hoverFeedback;
    AUTHORED(Component, timers, animalPositions, bedType, hoverFeedback)

    // Lets the pet jump into the first free seat. `isDropped`: the player has dropped the pet on the bed, so it jumps
    // from the air. Returns false if the pet doesn't go to bed.
    bool TakeIn(BaseAnimalBehaviour* pet, bool isDropped);
    bool IsSeatEmpty(int seat) const { return !seats[seat].pet; }
    BaseAnimalBehaviour* Sleeper(int seat) const { return seats[seat].pet; }
    std::vector<UnicornTypes> SavedSleepers() const;  // the pets that slept here when the room was left
    static int GetSleepTime();                        // in seconds

    void OnTouch(const TouchRef&) override {}
    void OnTriggerEnter(const Contact& contact) override;
    std::string CoolDownKind() const override { return "Bed"; }
    void LetGo(BaseAnimalBehaviour& pet) override;
    ThingKind Kind() const override { return ThingKind::Bed; }
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    struct Seat {
        Ref<BaseAnimalBehaviour> pet;
        Vector3 startPos{0};
        Voice snoring;
        std::optional<UnicornTypes> petType;  // remembers the sleeping pet's type in case the pet is destroyed
    };

    void RestoreSeat(int seat);
    bool Resume(int seat, BaseAnimalBehaviour& pet);
    bool BeginEquip(int seat, BaseAnimalBehaviour& pet, bool isDropped, bool isRestored);
    void LieDown(int seat);
    void FinalizeEquip(int seat);
    void BeginRemove(int seat);
    void FinalizeRemove(int seat);
    void UpdateSeat(int seat);
    void Vacate(int seat);
    void TryEnableHoverFeedback();
    Vector3 ExitOf(int seat) const;

    std::vector<Seat> seats;
    bool isInitialized = false;
};
