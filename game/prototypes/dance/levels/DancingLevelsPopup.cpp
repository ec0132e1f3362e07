#include "game/prototypes/dance/levels/DancingLevelsPopup.h"

#include "game/core/flow/Scenes.h"
#include "game/core/popups/PopupsManager.h"

namespace PadDance {

static PerRun<bool> areLevelsWanted{false};

void DancingLevelsPopup::OpenInNextRoom() {
    areLevelsWanted = true;
}

// The only component of scenes/DancingLevels.json. It loads the main room and opens the levels there.
class WayToLevels : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override {
        DancingLevelsPopup::OpenInNextRoom();
        Scene::Load(Scenes::Room);
    }
};

// Opens the popup with the levels when the main room starts, if `OpenInNextRoom` was called before. The shop's preview
// of dance moves has the same popup type, so this popup must be found by its class.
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
