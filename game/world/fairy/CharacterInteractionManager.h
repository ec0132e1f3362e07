// Plays short interactions of the fairy girl with a pet: chooses one at random, brings the fairy girl and the pet
// together, and plays the steps of the interaction. If the fairy girl or the pet is taken away, the other one is
// released immediately.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/pets/fairy/FairyInteraction.h"
#include "game/world/fairy/FairyGirlBehaviour.h"

class CharacterInteractionManager : public Singleton<CharacterInteractionManager>, public IPetHolder {
public:
    std::vector<std::shared_ptr<FairyInteractionWithUnicorn>> fairyUnicornInteractions;
    AUTHORED(Singleton, fairyUnicornInteractions)

    // Starts an interaction. `CanInteractWithChar` must be true for the fairy girl and for the pet. Returns false if
    // the room has no interactions.
    static bool TryInteract(FairyGirlBehaviour& fairy, BaseAnimalBehaviour& pet);

    void LetGo(BaseAnimalBehaviour&) override;

protected:
    void OnUpdate() override;

private:
    struct Places {
        Vector3 fairy, pet;
    };
    Places PlacesFor(Direction facing, bool isPetHandled) const;
    void BringTogether();
    void PetHasLanded();

    Sequence InteractionSequence();
    // `PlayFairysPart` and `PlayPetsPart` start the animations of a step and return how many seconds these take.
    float PlayFairysPart(const FairyInteractionStep& step);
    float PlayPetsPart(const FairyInteractionStep& step);
    void ChangeHairColor();

    bool HoldsPet() const;
    void EndScene();

    std::shared_ptr<FairyInteractionWithUnicorn> selectedInteractionType;  // null while no interaction is running
    Ref<FairyGirlBehaviour> fairy;  // null if the fairy girl has already left the pet
    Ref<BaseAnimalBehaviour> pet;
    Direction petFacing = Direction::Left;
    SequenceHandle steps;
};
