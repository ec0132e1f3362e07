// A pet's name on a canvas. It is only shown for adult pets that the player has named.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/naming/WriteName.h"

class NameTagUI : public Component {
public:
    Needed<Label> nameLabel;
    AUTHORED(Component, nameLabel)

    void InitTag(UnicornTypes type) {
        const bool isGrown = PlayerDataManager::GetAnimalLifeType(type) == AnimalLifeTypes::Adult;
        WriteName(*nameLabel, isGrown ? PlayerDataManager::GetName(type) : "");
        Object()->SetShown(!nameLabel->Text().empty());
    }
};
