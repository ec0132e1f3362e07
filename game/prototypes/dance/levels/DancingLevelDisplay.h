// The list of levels, with four in a row. A level shows a star for each life that was left at its last win. A level
// that was won without a mistake has a badge, which flies to the ribbon bar when the list is opened the next time.
#pragma once

#include "engine/ui/Button.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/prototypes/dance/DancingLevelData.h"
#include "game/prototypes/dance/levels/BarController.h"
#include "game/prototypes/dance/levels/DancingLevelsPopup.h"

namespace PadDance {

class DancingLevelDisplayItem : public Component {
public:
    DancingLevelData data;
    std::vector<Needed<Image>> stars;
    Needed<Image> greyedOut;
    Needed<SceneObject> perfect;
    Needed<Button> button;
    Needed<Label> number;  // starts at 1, while `data.level` starts at 0
    Needed<SceneObject> padlock;
    AUTHORED(Component, data, stars, greyedOut, perfect, button, number, padlock)

    void Setup(int currentLevel);
    void Disable();
    void TryGiveAward();
    void Load();
    OPERATIONS(Load)

private:
    Sequence Awarding();
    std::string ClaimedKey() const { return "PerfectClaimed" + std::to_string(data.level); }
};

class DancingLevelDisplay : public Singleton<DancingLevelDisplay> {
public:
    std::shared_ptr<Artwork> star;  // the image of a star that was won
    Needed<PersistantDataLoad> carrierPrefab;
    Needed<DancingLevelsPopup> popup;
    Needed<Rectangle> content;  // the content of the list; its children are the levels
    Needed<BarController> ribbonBar;
    AUTHORED(Singleton, star, carrierPrefab, popup, content, ribbonBar)

    static int GetCurrentLevel();
    void SetupDisplays();
    // The player's dancer is a random adult pet of the room, but not of the opponent's type.
    void StartLevel(DancingLevelData data);
    Sequence MoveToLevel(Ref<DancingLevelDisplayItem> item);

protected:
    void OnStart() override { SetupDisplays(); }
};

}  // namespace PadDance
