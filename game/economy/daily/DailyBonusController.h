// The board of seven days that the intro shows before the room, with the egg that they mend. What is claimed is saved
// at the tap (DailyBonus.h); all that follows is only show, and may be broken off.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/motion/DanceUIParticle.h"
#include "game/core/popups/BackgroundOverlay.h"
#include "game/economy/daily/DailyBonusAnimations.h"
#include "game/economy/daily/DailyBonusWidgets.h"

class DailyBonusController : public Singleton<DailyBonusController> {
public:
    Needed<AnimatableButton> claimButton, exitBtn;
    Needed<BackgroundOverlay> overlay;
    Needed<DailyBonusContainer> boardContainer;
    Needed<DailyBonusAnimations> eggAnim;
    Needed<SceneObject> eggGlow;   // holds the egg on the board
    Needed<SceneObject> boardObj;  // holds it while it moves by itself
    std::vector<Ref<DailyBonusDayButton>> buttons;
    std::vector<int> coinsAmount;
    SoundClips appearSfx;  // one for each day, and one for the glow
    std::shared_ptr<SoundClip> boardAppearSfx, introEggSfx, collectSound, completeSound;
    Needed<DanceUIParticle> particles;  // at the day that is claimed
    std::vector<Ref<Particles>> completeParticles;
    Vector3 centerPos{0, -300, 0}, eggPosInGlow{0, -182, 0}, eggScale{0.212f, 0.212f, 1};
    AUTHORED(Singleton, claimButton, exitBtn, overlay, boardContainer, eggAnim, eggGlow, boardObj, buttons, coinsAmount,
             appearSfx, boardAppearSfx, introEggSfx, collectSound, completeSound, particles, completeParticles,
             centerPos, eggPosInGlow, eggScale)

    // The scene has a board, and there is something to claim.
    static bool IsDailyBonusAvailable();
    // Raised once a claim has been shown to its end, not when the board is only closed; then nobody listens any more.
    inline static PerRun<Event<>> OnClaimComplete;
    // The callback takes the place of all who listened before. Nothing without a board.
    static void ShowPanel(std::function<void()> onClaimComplete);

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    void Open();
    Sequence Opening();
    Sequence OpeningForTheFirstTime();
    Sequence DealingDays(double gap, float glowTime);
    void PutEgg(SceneObject* parent, Vector3 place);
    void OfferButtons();

    void Claim();
    Sequence CompletingClaim(int day);
    Sequence Finale();
    void TellOfClaim();
    void Close();

    SequenceHandle openSequence;
    bool finaleFollows = false;  // the last day was claimed since the board opened
};
