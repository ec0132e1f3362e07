// The list of levels, four in a row. A level shows a star for each heart that was left at its last win; one that was
// won with all three has a badge, which flies to the ribbon bar when it is first seen.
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
    Needed<Label> number;  // children count from 1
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
    std::shared_ptr<Artwork> star;  // a lit one
    Needed<PersistantDataLoad> carrierPrefab;
    Needed<DancingLevelsPopup> popup;
    Needed<Rectangle> content;  // of the list: its children are the levels
    Needed<BarController> ribbonBar;
    AUTHORED(Singleton, star, carrierPrefab, popup, content, ribbonBar)

    static int GetCurrentLevel();
    void SetupDisplays();
    // With any grown pet of the room that doesn't look like the opponent.
    void StartLevel(DancingLevelData data);
    Sequence MoveToLevel(Ref<DancingLevelDisplayItem> item);

protected:
    void OnStart() override { SetupDisplays(); }
};

}  // namespace PadDance
