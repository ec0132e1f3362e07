// Plays the short scenes of the fairy girl with a pet: chooses a scene, places the two next to each other and plays its
// steps. It holds the pet during the whole scene. If one of them is taken away, the other one is released immediately.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/pets/fairy/FairyInteraction.h"
#include "game/world/fairy/FairyGirlBehaviour.h"

class CharacterInteractionManager : public Singleton<CharacterInteractionManager>, public IPetHolder {
public:
    std::vector<std::shared_ptr<FairyInteractionWithUnicorn>> fairyUnicornInteractions;
    AUTHORED(Singleton, fairyUnicornInteractions)

    // `CanInteractWithChar` must be true for both. Returns false without any change if the room has no scenes.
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
    // Both functions return the length of the animation that they have started.
    float PlayFairysPart(const FairyInteractionStep& step);
    float PlayPetsPart(const FairyInteractionStep& step);
    void ChangeHairColor();

    bool HoldsPet() const;
    void EndScene();

    std::shared_ptr<FairyInteractionWithUnicorn> selectedInteractionType;  // null while no scene is running
    Ref<FairyGirlBehaviour> fairy;                                         // null after her part has ended
    Ref<BaseAnimalBehaviour> pet;
    Direction petFacing = Direction::Left;
    SequenceHandle steps;
};
