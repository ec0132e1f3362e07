/*
 * Forgets a pet that is taken away and reopens the drop area for the next.
 */
#include "game/pets/MachinePod.h"

#include "game/pets/BaseAnimalBehaviour.h"

BaseAnimalBehaviour* MachinePod::Animal() const {
    return dynamic_cast<BaseAnimalBehaviour*>(EquippedObject.Get());
}

void MachinePod::LetGo(BaseAnimalBehaviour&) {
    EquippedObject = nullptr;
    boxCol->SetOn(true);
}
