// The dance floor: for 30 seconds the player picks moves and formations, and up to five dancers follow. Then a boombox
// falls from the sky as a reward.
//
// The dancers are those that the player seated on the dance floor in the main room (room/DanceFloor.h). If there are
// fewer than two, adult pets are chosen instead.
#pragma once

#include <map>

#include "game/core/flow/BaseActivityController.h"
#include "game/dance/effects/SequenceCompletedText.h"
#include "game/dance/floor/DanceFloorBoomboxReward.h"
#include "game/dance/floor/DanceFloorDancer.h"
#include "game/dance/floor/DanceFloorData.h"
#include "game/dance/floor/DanceFloorEffects.h"
#include "game/dance/floor/DanceFloorTimer.h"
#include "game/dance/floor/MoveSelectButton.h"
#include "game/dance/floor/ScrollViewButton.h"

namespace Disco {

// Where a dancer stands at the end of the dance, and in which direction it looks.
struct DanceFloorEndData {
    Vector3 position{0};
    Direction direction = Direction::Neutral;
    RECORD(position, direction)
};

class DanceFloorController : public BaseActivityController {
public:
    // --- The stage
    std::vector<Ref<DanceFloorDancer>> dancers;
    Needed<JumperAnimalController> unicornPrefab;
    Needed<FairyGirlAnimationsData> fairyGirlPrefab;
    Needed<DanceFloorEffects> effects;
    Needed<SequenceCompletedText> textEffects;
    // --- The menus
    std::vector<MoveData> danceMoves;
    std::vector<FormationData> danceFormations;
    Needed<MoveSelectButton> moveBtnPrefab, formationBtnPrefab;
    Needed<ScrollViewButton> movesScroller, formationsScroller;
    // --- The time
    Needed<SceneObject> countdownFade;
    Needed<Label> countdownText;
    std::vector<std::string> texts;
    float lastTextSizeMultiplier = 1.2f;
    std::shared_ptr<SoundClip> countdownSfx;
    Needed<DanceFloorTimer> timer;
    // --- The reward
    Needed<DanceFloorBoomboxIcon> boomboxIcon;
    Needed<DanceFloorBoomboxReward> boombox;
    std::vector<DanceFloorEndData> endData;  // one for each dancer
    SoundClips winSfx, surprisedSfx;
    Needed<Particles> confettiParticles;
    AUTHORED(BaseActivityController, dancers, unicornPrefab, fairyGirlPrefab, effects, textEffects, danceMoves,
             danceFormations, moveBtnPrefab, formationBtnPrefab, movesScroller, formationsScroller, countdownFade,
             countdownText, texts, lastTextSizeMultiplier, countdownSfx, timer, boomboxIcon, boombox, endData, winSfx,
             surprisedSfx, confettiParticles)

    static constexpr float DANCE_TIME = 30;

    // --- The selected dancers; kept when the scene changes
    static void SelectUnicorn(int index, UnicornTypes type) { (*selectedUnicorns)[index] = type; }
    static void RemoveSelectedUnicorn(int podIndex) { selectedUnicorns->erase(podIndex); }
    static void SetFairyJoined(bool joined) { fairyJoined = joined; }
    static void ClearSelectedData();

    void ExitGame() override;

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    static int DancerCount() { return int(selectedUnicorns->size()) + fairyJoined; }
    void SelectGrownPets();
    int SpreadSelection();
    void PlaceDancers();
    void BuildMenus();
    MoveSelectButton* AddButton(const ScrollViewButton& menu, const Ref<MoveSelectButton>& prefab,
                                const MoveItemData& item);
    Sequence CountingDown();

    bool TogglePick(Ref<MoveSelectButton>& picked, MoveSelectButton& button);
    void PickMove(MoveSelectButton& button, const MoveData& move);
    void PickFormation(MoveSelectButton& button, const FormationData& formation);
    void ApplyFormation(const FormationData& formation);
    void Applaud();
    void GiveHint();
    void ShowDeveloperButtons();

    void GiveReward();
    void OnBoomboxLanded();
    void OnBoomboxPlay();
    void EndActivity();
    void PlayCheerSfx(bool allSfx) const;
    void PlayMusic(bool instantFade) const;
    bool IsOver() const { return goHome || givingReward; }

    // The selected pets. The key is the number of the pet's seat in the main room, and later that of its place on the
    // dance floor.
    using Selection = std::map<int, UnicornTypes>;
    static inline PerRun<Selection> selectedUnicorns{Selection()};
    static inline PerRun<bool> fairyJoined{false}, showAllDanceMoves{false};

    Ref<MoveSelectButton> selectedMoveBtn, selectedFormationBtn;
    bool goHome = false, givingReward = false, isDevOptionsOn = false;
    float inactivityTimer = 0;  // seconds until the next hint; 0 if no hint is planned
    Ref<ScrollViewButton> lastNotifiedScroller;
    int clickCounter = 0;  // moves and formations that the player has selected since the last hint
};

}  // namespace Disco
