// A pet's name on a little sign in an activity. It is there only for a pet that was given one, so it is authored
// hidden: templates/Naming/Tag is ready for use.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/naming/WriteName.h"

class NameTag : public Component {
public:
    Needed<Label> nameLabel;
    float width = 1.8f;  // that the name may take
    AUTHORED(Component, nameLabel, width)

    void InitNameTag(UnicornTypes type) {
        WriteName(*nameLabel, PlayerDataManager::GetName(type), width);
        Object()->SetShown(!nameLabel->Text().empty());
    }
};
