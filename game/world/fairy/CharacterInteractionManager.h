// Directs the little scenes of the fairy girl and a pet: it draws one, brings the two side by side and plays its steps.
// It holds the pet from beginning to end. If either of them is taken away meanwhile, the other is free at once.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/pets/fairy/FairyInteraction.h"
#include "game/world/fairy/FairyGirlBehaviour.h"

class CharacterInteractionManager : public Singleton<CharacterInteractionManager>, public IPetHolder {
public:
    std::vector<std::shared_ptr<FairyInteractionWithUnicorn>> fairyUnicornInteractions;
    AUTHORED(Singleton, fairyUnicornInteractions)

    // For two who both `CanInteractWithChar`. False if the room has no scenes, and then nobody moves.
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
    // Each gives the length of what it has begun.
    float PlayFairysPart(const FairyInteractionStep& step);
    float PlayPetsPart(const FairyInteractionStep& step);
    void ChangeHairColor();

    bool HoldsPet() const;
    void EndScene();

    std::shared_ptr<FairyInteractionWithUnicorn> selectedInteractionType;  // none between two scenes
    Ref<FairyGirlBehaviour> fairy;                                         // none once her part is over
    Ref<BaseAnimalBehaviour> pet;
    Direction petFacing = Direction::Left;
    SequenceHandle steps;
};
