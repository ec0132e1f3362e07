// A sign with a pet's name in an activity. The sign must be hidden in the scene file, since it is only shown if the
// player has named the pet. The template templates/Naming/Tag contains such a sign.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/naming/WriteName.h"

class NameTag : public Component {
public:
    Needed<Label> nameLabel;
    float width = 1.8f;  // largest width of the name, in units
    AUTHORED(Component, nameLabel, width)

    void InitNameTag(UnicornTypes type) {
        WriteName(*nameLabel, PlayerDataManager::GetName(type), width);
        Object()->SetShown(!nameLabel->Text().empty());
    }
};
