// A bed with several seats. Pets that are dropped on it or walk into it fall asleep, and sleep longer the more pets the
// player has. A sleeping pet is still there at the next visit if its time isn't over.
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
    std::vector<Ref<Timer>> timers;  // one for each seat
    std::vector<Ref<SceneObject>> animalPositions;
    int bedType = 0;  // part of the saved keys, so unique for each bed
    Ref<HoverFeedback> hoverFeedback;
    AUTHORED(Component, timers, animalPositions, bedType, hoverFeedback)

    // Uses the first free seat. A dropped pet is already in the air, so its jump starts there.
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
        std::optional<UnicornTypes> petType;  // type of the pet in this seat; still set after the pet was destroyed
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
