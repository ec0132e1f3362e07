// A pet's name on a little sign in an activity. It is there only for a pet that was given one, so it is authored
// hidden: templates/Naming/Tag is ready for use.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"
#include "game/core/save/PlayerDataManager.h"

class NameTag : public Component {
public:
    Needed<Label> nameLabel;
    AUTHORED(Component, nameLabel)

    void InitNameTag(UnicornTypes type) {
        nameLabel->SetText(PlayerDataManager::GetName(type));
        Object()->SetShown(!nameLabel->Text().empty());
    }
};
