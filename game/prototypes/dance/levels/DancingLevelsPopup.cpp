#include "game/prototypes/dance/levels/DancingLevelsPopup.h"

#include "game/core/flow/Scenes.h"
#include "game/core/popups/PopupsManager.h"

namespace PadDance {

static PerRun<bool> areLevelsWanted{false};

void DancingLevelsPopup::OpenInNextRoom() {
    areLevelsWanted = true;
}

// All there is to the scene that the menu opens.
class WayToLevels : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override {
        DancingLevelsPopup::OpenInNextRoom();
        Scene::Load(Scenes::Room);
    }
};

// Beside the hidden popup. That shares its type with the shop's preview, so it is asked for by its class.
class LevelsOpener : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override {
        if (std::exchange(*areLevelsWanted, false))
            PopupsManager::TryShowPopup<DancingLevelsPopup>(Popups::DancingMinigameLevelSelect);
    }
};

}  // namespace PadDance
